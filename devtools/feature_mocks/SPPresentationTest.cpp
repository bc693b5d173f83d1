/*
 * Runs the season pass on a season built in code, with mocked answers for the reward and profile
 * requests. OnStart registers the answers, hands the season to the season service and connects
 * ShowScore to the service's change signal, so the label follows the progress. Update reads two
 * keys, and the same actions are also offered as reflected operations.
 */
#include "classic/popups/Popup_MatchResult.h"
#include "devtools/console/Keys.h"
#include "devtools/feature_mocks/MockedServerConnection.h"
#include "devtools/ingame/SampleRosters.h"
#include "engine/graphics/Label.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/seasonpass/SeasonPassService.h"
#include "meta/seasonpass/page/Popup_SeasonPassMainPage.h"

namespace dezaz::devtools {
namespace {

namespace MockedSeasonPassFactory {

using namespace meta::season;

// The third value grows by 200 with each step, from 200 at step 0 to 1000 at step 4, in keeping
// with the tutorial text. The reward's id is the step, so the free and the paid tier of one step
// share it.
Tier CreateTier(Plan plan, int step, CurrencyReward reward) {
    return {step, plan, 200 * (step + 1), {.id = step, .items = {std::move(reward)}}};
}

// Adding the local offset makes the remainder the seconds since local midnight, while the result
// itself stays in UTC. At 22:30 local time the remainder is 81000, so 5400 seconds are added.
// Exactly at midnight it is 0 and a whole day is added.
DateTime NextLocalMidnight() {
    constexpr std::int64_t day = 86400;
    const std::int64_t intoTheDay = (Time::UtcNow() + Time::LocalOffset()).ToUnixSeconds() % day;
    return Time::UtcNow() + TimeSpan::FromSeconds(day - intoTheDay);
}

Season CreateSeasonPass() {
    Season season{
        .model = {.id = 1, .name = "test_seasonpass", .start = Time::UtcNow(), .finish = NextLocalMidnight()}};
    // Five steps give ten tiers, the free one before the paid one. Coins go from 100 to 500 and
    // gems from 150 to 750.
    for (int step = 0; step <= 4; ++step) {
        season.model.tiers.push_back(CreateTier(Plan::Free, step, {1, "coin", 100 * (step + 1)}));
        season.model.tiers.push_back(CreateTier(Plan::Paid, step, {2, "gem", 150 * (step + 1)}));
    }
    season.ui.iconImageUrl = season.ui.currencyImageUrl = SamplePictureAddress("icons/gift");
    season.ui.tutorialPage = {"فصل آزمایشی", "با هر ۲۰۰ امتیاز یک مرحله باز می‌شود."};
    return season;
}

}  // namespace MockedSeasonPassFactory

}  // namespace

// A small season whose claims all succeed. Space shows a won match's result, and the up arrow adds points.
struct SPPresentationTest final : Component {
    void OnStart() override {
        MockedServerConnection::Answer("/api/season_pass/1/reward/");
        MockedServerConnection::AnswerOwnProfile();
        meta::season::SeasonPass().Hold(MockedSeasonPassFactory::CreateSeasonPass());
        // The connection is made after Hold, so the label's first text comes from the direct call
        // below.
        meta::season::SeasonPass().changed.Connect(this, &SPPresentationTest::ShowScore);
        ShowScore();
    }

    void Update() override {
        if (IsPressed(Key::Space)) ShowMatchResult();
        if (IsPressed(Key::Up)) Progress();
    }

    void OpenPass() { meta::season::Popup_SeasonPassMainPage::Open(); }
    // From a score of 0, four calls reach the first tier's 200.
    void Progress() { meta::season::SeasonPass().Progress(50); }
    void ShowScore() {
        // The season is dereferenced at once, so OnStart has to hand it over before the first
        // call.
        score->SetText(Format("Score: {}", meta::season::SeasonPass().RetrieveSeasonPass()->model.score));
    }

    void ShowMatchResult() {
        if (auto* popup = foundation::Popups().OpenPopup<classic::Popup_MatchResult>())
            popup->Setup({.isWin = true, .myRole = classic::RoleList::Doctor, .rewards = {.seasonPassPoints = 22}}, {});
    }

    Ref<Label> score;
};

REFLECT(SPPresentationTest, score, Operation(OpenPass), Operation(Progress), Operation(ShowMatchResult))

}  // namespace dezaz::devtools
