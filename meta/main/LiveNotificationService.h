#pragma once

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

// Tells of what is new in the shop. Without it the shop's tab has no badge.
class LiveNotificationService : public foundation::Service {
public:
    virtual void RequestLiveNotifications(Action onReceived) = 0;
    virtual int CountUnseenBadges() const = 0;
};

}  // namespace dezaz::meta
