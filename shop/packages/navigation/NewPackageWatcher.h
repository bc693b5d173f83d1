#pragma once

#include <optional>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class ScrollView;
}  // namespace dezaz

namespace dezaz::shop::packages {

struct NotificationBadgeUnityViewAttribute;

// Takes the dot off a new package once the player has really looked at it.
class NewPackageWatcher final : public Component {
public:
    // The dots that are on the page now; no time that a card was in view before counts.
    void Watch();
    void Stop() { targets_.clear(); }
    // The highest of their cards, or null.
    SceneObject* FirstTarget() const { return targets_.empty() ? nullptr : targets_.front().card.Get(); }

private:
    REFLECTED(NewPackageWatcher)

    struct ShopNotificationTarget {
        Ref<SceneObject> card;
        Ref<NotificationBadgeUnityViewAttribute> dot;
        std::optional<double> visibleSince;
    };

    void Update() override;
    bool HasBeenSeen(ShopNotificationTarget& target) const;

    Ref<ScrollView> scrollRect;
    float durationToCountNotificationAsSeen = 1;
    float visiblePartToCountNotificationAsSeen = 0.6f;
    std::vector<ShopNotificationTarget> targets_;
};

}  // namespace dezaz::shop::packages
