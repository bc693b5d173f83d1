/*
 * Puts the season's icon, title and count of unclaimed rewards on the home page, and leads from
 * there to the main page. TryCreate fills the indicator and subscribes it to the service's changes
 * and to game events. When the main menu has loaded, the introduction is offered, and after a
 * short delay coins fly to the icon for the last progress made.
 */
#include "meta/seasonpass/menu/SeasonPassIndicator.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "data/store/DataFields.h"
#include "engine/base/Random.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Badge.h"
#include "foundation/startup/GameStartupEvents.h"
#include "meta/seasonpass/SeasonPassService.h"
#include "meta/seasonpass/items/SeasonArt.h"
#include "meta/seasonpass/menu/SeasonNotices.h"
#include "meta/seasonpass/page/Popup_SeasonPassMainPage.h"

namespace dezaz::meta::season {
namespace {

// One coin flies for each full five points: 23 points give 4 coins, fewer than 5 give none, and
// 200 or more give 40.
constexpr int pointsOfACoin = 5, mostCoins = 40;
constexpr float secondsBeforeFlight = 2;

Vec2 RandomPointInCircle(float radius) {
    // The square root spreads the points evenly over the area. A random value of 0.25 gives half
    // the radius, and the circle within that holds just a quarter of the area; without the root
    // the coins would crowd at the centre.
    const float angle = Random::Range(0.f, 2 * std::numbers::pi_v<float>),
                distance = radius * std::sqrt(Random::Value());
    return {distance * std::cos(angle), distance * std::sin(angle)};
}

}  // namespace

REFLECT(SeasonPassIndicator, title, iconSprite, unclaimedTiers, spawnPoint, seasonPassProgressCurrency,
        spawnNoiseRadius, moveToButtonDuration, Operation(OpenSeasonPassMainPage))

void SeasonPassIndicator::TryCreate(SceneObject& parent) {
    // The season is dereferenced in the next line, so this test has to come first.
    if (!SeasonPass().IsAnySeasonPassActive()) return;
    const SeasonPassUIData& ui = SeasonPass().RetrieveSeasonPass()->ui;
    auto* indicator = Instantiate<SeasonPassIndicator>(parent);
    indicator->title->SetText(ui.metaIconTitle);
    ShowSeasonPicture(indicator->iconSprite, ui.iconImageUrl);
    // Called once by hand, as the signal connected next tells of later changes.
    indicator->ShowUnclaimedRewards();
    SeasonPass().changed.Connect(indicator, &SeasonPassIndicator::ShowUnclaimedRewards);
    foundation::Events().Register(indicator);
}

void SeasonPassIndicator::OnEvent(const foundation::GameEvent& event, Object*) {
    if (!event.As<foundation::MainMenuLoaded_GameStartupEvent>() || !SeasonPass().IsAnySeasonPassActive()) return;
    IntroduceSeasonOnce(*SeasonPass().RetrieveSeasonPass());
    RunAfter(secondsBeforeFlight, [this] {
        // The amount is read when the delay is over, not when the menu loads.
        const int coins = std::min(SeasonPass().LastProgressAmount() / pointsOfACoin, mostCoins);
        for (int released = 0; released < coins; ++released) ReleaseCoin();
    });
}

void SeasonPassIndicator::ShowUnclaimedRewards() {
    unclaimedTiers->SetCount(static_cast<int>(data::Field<data::SeasonPassUnclaimedRewardAmount>().value));
}

void SeasonPassIndicator::OpenSeasonPassMainPage() {
    Popup_SeasonPassMainPage::Open();
}

// The coin waits up to half a second, so that the coins leave one by one, then grows, flies to the
// icon and is destroyed there. Its target is the icon's position less the spawn point's, because
// the coin moves relative to the spawn point.
void SeasonPassIndicator::ReleaseCoin() {
    Image* picture = Instantiate<Image>(seasonPassProgressCurrency, spawnPoint);
    ShowSeasonPicture(picture, SeasonPass().CurrencyImageUrl());
    SceneObject& coin = picture->GetObject();
    coin.GetTransform().SetAnchoredPosition(RandomPointInCircle(spawnNoiseRadius));
    // In the indicator's own space, since the page may slide away meanwhile.
    const Vec2 target = iconSprite->GetTransform().LocalPosition() - spawnPoint->GetTransform().LocalPosition();
    Sequence(&coin)
        .AppendInterval(Random::Range(0.f, 0.5f))
        .Append(Tweens::Scale(coin, 1.f, 0.15f).SetEase(Ease::InBack))
        .Append(Tweens::AnchoredMove(coin, target, moveToButtonDuration).SetEase(Ease::InOutQuad))
        .AppendCallback([this, &coin] {
            // Destroying the coin comes last, since the sequence running this callback is bound to
            // it.
            Pulse();
            coin.Destroy();
        });
}

void SeasonPassIndicator::Pulse() {
    SceneObject& icon = iconSprite->GetObject();
    // Coins may land while an earlier punch is still running. Stopping it and restoring the scale
    // lets each punch start from the normal size, so that they do not add up.
    Tweens::KillAll(&icon);
    icon.GetTransform().SetScale(1);
    Tweens::PunchScale(icon, {0.2f, 0.2f}, 0.3f);
}

}  // namespace dezaz::meta::season
