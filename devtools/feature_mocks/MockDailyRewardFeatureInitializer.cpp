/*
 * Makes two random reward tracks, puts them as JSON text into the data cache field and opens the
 * popup on what DailyRewardService gives back. The claim address is taught to the mocked
 * connection at creation, so a claim made later succeeds. The drawing itself waits until the
 * reflected operation is run.
 */
#include "data/store/DataFields.h"
#include "devtools/feature_mocks/MockedServerConnection.h"
#include "engine/base/Random.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/rewards/daily/DailyRewardService.h"
#include "meta/rewards/daily/Popup_DailyReward.h"

namespace dezaz::devtools {
namespace {

// The currency's name also decides the reward's type.
JsonNode RandomDailyPackage(int day) {
    const JsonNode currency{
        {"id", Random::Range(1000, 9999)}, {"type", 0}, {"name", Random::Range(0, 2) ? "Gem" : "coin"}};
    const JsonNode item{{"currency", currency}, {"amount", Random::Range(1, 100) * 10}};
    return {{"step", day}, {"reward_package", {{"name", "package_01"}, {"items", JsonNode::Array({item})}}}};
}

// The last step lies one below the current level: the streak at level 4 of 7 gets last_step 3, and
// level 1 gets 0. There is one package for each day from 1 to finalLevel.
JsonNode RandomDailyTrack(meta::DailyRewardType type, int currentLevel, int finalLevel) {
    JsonNode packages;
    for (int day = 1; day <= finalLevel; ++day) packages.Add(RandomDailyPackage(day));
    return {{"last_step", currentLevel - 1},
            {"daily_reward_definition", {{"type", static_cast<int>(type)}, {"number_of_steps", finalLevel}}},
            {"daily_reward_set", {{"id", static_cast<int>(type)}, {"packages", packages}}}};
}

}  // namespace

// The daily reward on tracks that are drawn anew for each opening. They lie in the mocks' store, not the player's.
struct MockDailyRewardFeatureInitializer final : Component {
    void OnCreated() override { MockedServerConnection::Answer("/api/daily_reward/claim/"); }

    void InitializeDailyRewards() {
        const JsonNode tracks =
            JsonNode::Array({RandomDailyTrack(meta::DailyRewardType::Streak, 4, 7),
                             RandomDailyTrack(meta::DailyRewardType::Milestone, Random::Range(1, 30), 30)});
        // The tracks must be in the field before Rewards() is asked for below.
        data::Field<data::DailyRewardDataCache>().SetValue(tracks.Dump());
        // Without a popup the new tracks still stay in the field.
        if (auto* popup = foundation::Popups().OpenPopup<meta::Popup_DailyReward>())
            popup->Setup(meta::DailyRewardService::Rewards());
    }
};

REFLECT(MockDailyRewardFeatureInitializer, Operation(InitializeDailyRewards))

}  // namespace dezaz::devtools
