/*
 * Works through requestQuery by callbacks instead of a loop: DoRequest sends the entry at
 * currentRequest, and its success leads to NextRequest, which sends the following one or completes
 * the run.
 */
#include "server/request/SequentialRequestManager.h"

#include "engine/reflect/Reflect.h"
#include "foundation/app/EventManager.h"

namespace dezaz::server {

REFLECT(SequentialRequestManager, Base(Component))

void SequentialRequestManager::StartRequsts() {
    currentRequest = 0;
    hasDownload = true;
    requestQuery.empty() ? Complete() : DoRequest();
}

void SequentialRequestManager::DoRequest() {
    const RequestQueryData& entry = requestQuery[currentRequest];
    entry.request->SetProgressCallback(Bind(this, &SequentialRequestManager::DownloadProgress));
    // The empty second action is what ends a run at a failure: currentRequest stays at the failed
    // entry and hasDownload stays true.
    entry.Send(Bind(this, &SequentialRequestManager::NextRequest), {});
}

void SequentialRequestManager::DownloadProgress(int progress) {
    if (progress == 0 || progress == 100) return;
    foundation::Events().Propagate(SequentialDownloadProgressEvent(currentRequest, Count(), progress), this);
}

void SequentialRequestManager::NextRequest() {
    // With three requests, the success of index 2 raises this to 3, so the last one is reported by
    // the completion event alone.
    if (++currentRequest >= Count()) return Complete();
    DoRequest();
    foundation::Events().Propagate(SequentialOneDownloadFinishedEvent(currentRequest, Count()), this);
}

void SequentialRequestManager::Complete() {
    foundation::Events().Propagate(SequentialDownloadCompletEvent(Count()), this);
    hasDownload = false;
}

}  // namespace dezaz::server
