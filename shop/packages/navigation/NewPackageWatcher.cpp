/*
 * Tracks how long each card with a dot stays sufficiently in view, then reports its notification
 * as seen and hides the dot. Watch collects the dots from the scroll content and has to be called
 * again when the cards change; Update does the timing.
 */
#include "shop/packages/navigation/NewPackageWatcher.h"

#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/ScrollView.h"
#include "meta/notifications/LiveNotifyResponseCache.h"
#include "shop/packages/navigation/Visibility.h"
#include "shop/packages/views/AttributeViews.h"
#include "shop/packages/views/ShopPackageUnityView.h"

namespace dezaz::shop::packages {

REFLECT(NewPackageWatcher, Base(Component), scrollRect, durationToCountNotificationAsSeen,
        visiblePartToCountNotificationAsSeen)

void NewPackageWatcher::Watch() {
    targets_.clear();
    for (auto* dot : scrollRect->Content().GetComponentsInChildren<NotificationBadgeUnityViewAttribute>()) {
        // The time is kept for the dot but measured on the whole card around it, so each dot must
        // sit below a ShopPackageUnityView.
        targets_.push_back({&dot->GetObject().GetComponentInParent<ShopPackageUnityView>()->GetObject(), dot});
    }
}

void NewPackageWatcher::Update() {
    for (ShopNotificationTarget& target : targets_) {
        if (!target.dot || !HasBeenSeen(target)) continue;
        meta::LiveNotifications().MarkNotificationAsSeen(target.dot->notificationIdentifier);
        target.dot->SetActivationState(false);
    }
    // Erasing waits until the loop is over, because it moves the elements. It also drops dots that
    // were destroyed or are inactive for another reason.
    std::erase_if(targets_,
                  [](const ShopNotificationTarget& target) { return !target.dot || !target.dot->IsActive(); });
}

bool NewPackageWatcher::HasBeenSeen(ShopNotificationTarget& target) const {
    if (VisibleShare(*target.card, scrollRect->Viewport()) < visiblePartToCountNotificationAsSeen) {
        // The time in view must be unbroken: with a duration of 1, two looks of 0.7 with a gap
        // between them do not count.
        target.visibleSince.reset();
        return false;
    }
    if (!target.visibleSince) target.visibleSince = Time::Now();
    return Time::Now() - *target.visibleSince >= durationToCountNotificationAsSeen;
}

}  // namespace dezaz::shop::packages
