/*
 * Works through a list by index: DoRequest sends one request, and either of its callbacks leads to
 * NextRequest, which starts the following one or ends the chain.
 */
#include "server/request/UnityServerMultiConnectionManager.h"

#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/request/RequestList.h"

namespace dezaz::server {

PLAIN_INSTALLER(UnityServerMultiConnectionManager_Installer, UnityServerMultiConnectionManager)

void UnityServerMultiConnectionManager::StartRequsts(const RequestList& requestList) {
    // Copied, since the caller's list may be gone before the second request; an empty list has no
    // index 0 to send.
    if (!requestList.requestQuery.empty()) DoRequest(0, std::make_shared<RequestList>(requestList));
}

void UnityServerMultiConnectionManager::DoRequest(size_t currentRequest,
                                                  const std::shared_ptr<const RequestList>& requestList) {
    Log::Warning("{}", currentRequest);
    // The list owns the request that stores these callbacks, so they hand their share of it on rather than keep it.
    const auto baton = std::make_shared<std::shared_ptr<const RequestList>>(requestList);
    const auto goOnAfter = [&](const char* outcome) {
        return Bind(this, [this, currentRequest, baton, outcome] {
            Log::Warning(outcome);
            // Both callbacks share the baton: whichever comes first takes the list, and a second
            // call finds null and stops.
            if (const auto list = std::exchange(*baton, nullptr)) NextRequest(currentRequest, list);
        });
    };
    requestList->requestQuery[currentRequest].Send(goOnAfter("Succeed"), goOnAfter("Failed"));
}

void UnityServerMultiConnectionManager::NextRequest(size_t currentRequest,
                                                    const std::shared_ptr<const RequestList>& requestList) {
    // The increment inside this log call moves the chain on: with two requests, 0 becomes 1 and is
    // sent, then 2 ends it.
    Log::Warning("{}", ++currentRequest);
    if (currentRequest < requestList->requestQuery.size()) DoRequest(currentRequest, requestList);
}

}  // namespace dezaz::server
