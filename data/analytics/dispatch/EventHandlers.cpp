/*
 * Maps the status of a rewarded ad to a service's own token, and writes the log line that the ad
 * handlers share.
 */
#include "data/analytics/dispatch/EventHandlers.h"

#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(AdEventTokens, requestEventID, readyEventID, completeEventID, incompleteEventID)

const std::string& AdEventTokens::TokenOf(AdStatus status) const {
    if (status == AdStatus::Request) return requestEventID;
    if (status == AdStatus::Ready) return readyEventID;
    // Whatever is not Request, Ready or Complete gets the incomplete token, so no status is left
    // without one.
    return status == AdStatus::Complete ? completeEventID : incompleteEventID;
}

void LogAdEventSent(const GameAdEvent& event) {
    Log::Info("Event has been Sent => status : {0}, place : {1}", EnumName(event.status), EnumName(event.place));
}

}  // namespace dezaz::data
