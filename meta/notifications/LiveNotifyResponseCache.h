#pragma once

#include <set>

#include "engine/base/Signal.h"
#include "meta/notifications/NotifyLiveRequest.h"

namespace dezaz::meta {

// The packages that the server last called new, and which of them the player has not seen. What he has seen is kept
// on the device, by a key such as "shop:12".
class LiveNotifyResponseCache {
public:
    static std::string BuildShopPackageKey(int objectId);
    static std::string BuildAdvanceOfferShopPackageKey(int objectId);

    void Set(NotifyLiveResponse response);
    void RefreshUnseenPackages();
    void Clear();
    // A key that names no announced package is ignored.
    void MarkNotificationAsSeen(const std::string& notificationKey);

    bool HasShopPackageBadge(int packageId) const { return unseen_.contains(BuildShopPackageKey(packageId)); }
    bool HasAdvanceOfferShopPackageBadge(int packageId) const;
    int GetTotalNotificationCount() const { return static_cast<int>(unseen_.size()); }

    Signal<const NotifyLiveResponse&> Updated;

private:
    NotifyLiveResponse Current;
    std::set<std::string> unseen_;
};

// The one of this run.
LiveNotifyResponseCache& LiveNotifications();

}  // namespace dezaz::meta
