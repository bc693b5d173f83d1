/*
 * Sends the support package requests and stores a successful reply in one of three caches, which
 * callers read through the getters once their onComplete runs. Fetch does the sending and storing;
 * FetchUnderOverlay wraps it with the loading overlay. A failed request leaves the cache as it
 * was.
 */
#include "meta/supporters/older/SupporterManager.h"

#include "data/services/loading/LoadingOverlay.h"
#include "engine/base/Bind.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "meta/supporters/older/SupportPackageRequests.h"

namespace dezaz::meta {

PLAIN_INSTALLER(SupporterManager_ServiceInstaller, SupporterManager)

SupporterManager& Supporters() {
    return foundation::ServiceLocator::Find<SupporterManager>();
}

template <class Request>
void SupporterManager::Fetch(std::shared_ptr<Request> request, SupporterResponse& cache, Action onComplete,
                             Action onFail) {
    // The cache is held by reference until the reply comes, so it has to be a member and not a
    // local.
    const auto keep = [&cache, onComplete](const SupporterResponse& reply) {
        // Written before onComplete runs, since the callbacks read the getters. Just the
        // SupporterResponse part of the reply is copied.
        cache = reply;
        Call(onComplete);
    };
    request->SetHandleError(false);
    request->SendRequest(Bind(this, keep), server::IgnoringReply(onFail));
}

template <class Request>
void SupporterManager::FetchUnderOverlay(std::shared_ptr<Request> request, SupporterResponse& cache, Action onComplete,
                                         Action onFail) {
    data::Overlay().StartShowingLoadingOverlay();
    // Both outcomes go through AfterOverlay, so that a failure does not leave the overlay up.
    Fetch(request, cache, data::AfterOverlay(onComplete), data::AfterOverlay(onFail));
}

void SupporterManager::GetSupportersRowDataFromServer(Action onComplete, Action onFail) {
    Fetch(std::make_shared<GetSupportersDataRequest>(), supporterShownDataCache_, onComplete, onFail);
}

void SupporterManager::GetSpecificSupporterRowDataFromServer(int playerId, Action onComplete, Action onFail) {
    FetchUnderOverlay(std::make_shared<GetSpecificSupporterDataRequest>(playerId), specificSupporterShownDataCache_,
                      onComplete, onFail);
}

void SupporterManager::GetSelfSupporterPackageFromServer(Action onComplete, Action onFail) {
    FetchUnderOverlay(std::make_shared<GetSelfSupporterRequest>(), selfSupporterShownDataCache_, onComplete, onFail);
}

void SupporterManager::PostSupporterPackageToServer(Action onComplete, Action onFail, int packageId,
                                                    const SupporterRowData& supporterRowData, bool visible) {
    // The player's own cache is not touched: it keeps the package as it was before the post until
    // GetSelfSupporterPackageFromServer fetches it anew.
    FetchUnderOverlay(std::make_shared<PostSupporterDataRequest>(packageId, supporterRowData, visible),
                      specificSupporterShownDataCache_, onComplete, onFail);
}

}  // namespace dezaz::meta
