#pragma once

#include "data/analytics/dispatch/AnalyticsEventManager.h"
#include "foundation/app/MicroEvents.h"

// What the handlers of all services share. The handlers themselves are known only to the configuration, by name.
namespace dezaz::data {

using foundation::GameEvent;
using foundation::micro_events::AdStatus;
using foundation::micro_events::GameAdEvent;
using foundation::micro_events::ShopPurchaseSuccessEvent;

// Passes on the events that are an Event.
template <class Event, class Base = BaseAnalyticsEventHandlerConfig>
struct HandlerOf : Base {
    void Trigger(const GameEvent& gameEvent) const final {
        if (const Event* event = gameEvent.As<Event>()) Send(*event);
    }
    virtual void Send(const Event& event) const = 0;
};

// A service's identifier for each step of a rewarded video.
struct AdEventTokens {
    const std::string& TokenOf(AdStatus status) const;

    std::string requestEventID;
    std::string readyEventID;
    std::string completeEventID;
    std::string incompleteEventID;
};

void LogAdEventSent(const GameAdEvent& event);

}  // namespace dezaz::data
