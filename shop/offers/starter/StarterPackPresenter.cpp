/*
 * Brings the starter packs to the player's notice on the home page. On start, while a pack is on
 * offer, it either queues the popup for its first showing or looks for a pack to remind of, and
 * then plans the offline notifications. The menu icon is set up separately and removes itself
 * through a routine that watches the container. Two stored fields remember what has already been
 * shown.
 */
#include "shop/offers/starter/StarterPackPresenter.h"

#include <cmath>

#include "data/analytics/notifications/OfflineNotificationHandler.h"
#include "data/store/DataFields.h"
#include "data/store/RecordFields.h"
#include "engine/async/Waits.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/PopupPriorities.h"
#include "shop/feature/catalogue/ShopConfigurationProvider.h"
#include "shop/offers/starter/Popup_StarterPack.h"
#include "shop/offers/starter/StarterPackContainer.h"

namespace dezaz::shop::offers {
namespace {

constexpr float secondsBeforeOpening = 1;

std::string StarterPackIconName() {
    return packages::ShopConfiguration().GetShopConfiguration()["config"]["starter_pack_icon_name"].AsString(
        "بسته های شروع");
}

Popup_StarterPack* OpenStarterPackPopup() {
    auto* popup = foundation::Popups().OpenPopup<Popup_StarterPack>();
    if (popup) popup->Setup();
    return popup;
}

void QueueFirstOpening() {
    if (data::Field<data::IsThisUsersFirstGameplaySession>().GetBool()) return;
    // The popup waits its turn among others instead of opening over them, so Setup and the funnel
    // event run only when it really comes up.
    foundation::Popups().EnqueuePopup<Popup_StarterPack>(
        foundation::popup_priorities::starterPack, [](Popup_StarterPack& popup) {
            popup.Setup();
            foundation::Events().Propagate(foundation::micro_events::StarterPackPopUpFunnel(), &popup);
        });
}

// Only the pack that ends next is considered, in its last day, and once.
std::optional<int> TakePackageToRemindOf() {
    const StarterPackPackage* soonest = nullptr;
    // Bought packs take part in this search. If one of them ends first, the check after the loop
    // gives up, even when an unbought pack ends shortly after. Of two packs with the same end the
    // earlier in the list wins.
    for (const StarterPackPackage& package : StarterPacks().Packages()) {
        if (!package.IsPackageAvailableForPurchase()) continue;
        if (!soonest || package.finishTime < soonest->finishTime) soonest = &package;
    }
    // Exactly 24 hours left is still too early; 23 hours, about 0.96 of a day, is not.
    if (!soonest || !soonest->IsOnOffer() || soonest->TimeLeft().TotalDays() >= 1) return std::nullopt;
    auto& field = data::Field<data::HasSeenStarterPackPackageReminderPopupDictionaryDto>();
    std::map<int, bool> reminded = field.value.value_or(std::map<int, bool>());
    // An id that is not in the map yet is added as false, so the first call gets false and goes
    // on. Every later one gets true and stops here, with nothing to save.
    if (std::exchange(reminded[soonest->id], true)) return std::nullopt;
    field.SetValue(reminded);
    return soonest->id;
}

void SetOfflineNotification() {
    auto& notifications = foundation::ServiceLocator::Find<data::OfflineNotificationHandlerStarterPack>();
    for (const StarterPackPackage& package : StarterPacks().Packages()) {
        // Rounded up to whole hours, so 6000 seconds, about 1.67 hours, become 2.
        if (package.IsOnOffer())
            notifications.SetNotification(static_cast<int>(std::ceil(package.TimeLeft().TotalHours())));
    }
}

Routine RemoveWhenNothingIsOnOffer(Ref<SceneObject> icon) {
    while (StarterPacks().HasAnyOnOffer()) co_await Seconds(1);
    // Comes up to a second after the last pack was bought, ran out or was cleared with the
    // account.
    icon->Destroy();
}

}  // namespace

REFLECT(StarterPackPresenter, starterPackMainMenuIcon)

void StarterPackPresenter::OnStart() {
    if (!StarterPacks().HasAnyOnOffer()) return;
    // The mark is saved before the delay, not when the popup opens. A start that takes this branch
    // skips the reminder, so the two never come together.
    if (auto& hasSeen = data::Field<data::HasSeenStarterPackPopup>(); !hasSeen.value) {
        hasSeen.SetValue(true);
        RunAfter(secondsBeforeOpening, QueueFirstOpening);
    } else if (const std::optional<int> packageId = TakePackageToRemindOf()) {
        // The id is copied into the action, because OnStart has long returned when it runs.
        RunAfter(secondsBeforeOpening, [packageId] {
            if (auto* popup = OpenStarterPackPopup()) popup->OpenReminderForStarterPack(*packageId);
        });
    }
    SetOfflineNotification();
}

void StarterPackPresenter::TrySetStarterPackMenuIcon(SceneObject& parent) {
    if (!StarterPacks().HasAnyOnOffer()) return;
    auto* icon = Instantiate<Button>(starterPackMainMenuIcon, parent);
    icon->GetObject().GetComponentInChildren<Label>()->SetText(StarterPackIconName());
    icon->SetListener(this, OpenStarterPackPopup);
    icon->StartRoutine(RemoveWhenNothingIsOnOffer(&icon->GetObject()));
}

}  // namespace dezaz::shop::offers
