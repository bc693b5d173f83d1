#pragma once

#include "engine/scene/Component.h"
#include "foundation/app/GameEvent.h"
#include "foundation/locator/Service.h"
#include "server/request/RequestList.h"

namespace dezaz::server {

struct SequentialDownloadEvent : foundation::GameEvent {};

// "current" is the request just started, which is also the number of those finished.
struct SequentialOneDownloadFinishedEvent : SequentialDownloadEvent {
    SequentialOneDownloadFinishedEvent(int current, int count) : current(current), count(count) {}
    int current, count;
};

struct SequentialDownloadProgressEvent : SequentialDownloadEvent {
    SequentialDownloadProgressEvent(int current, int count, int progress)
        : current(current), count(count), progress(progress) {}
    int current, count, progress;
};

struct SequentialDownloadCompletEvent : SequentialDownloadEvent {
    explicit SequentialDownloadCompletEvent(int count) : count(count) {}
    int count;
};

// Sends its registered requests one after another and tells the event bus how far it is. A failure ends the run.
class SequentialRequestManager final : public Component, public foundation::Service, private RequestList {
public:
    using RequestList::RegisterRequestQuery;

    // Always from the first request.
    void StartRequsts();
    // Also true after a run that a failure stopped.
    bool HasAnyDownload() const { return hasDownload; }

private:
    void DoRequest();
    void DownloadProgress(int progress);
    void NextRequest();
    void Complete();
    int Count() const { return static_cast<int>(requestQuery.size()); }

    int currentRequest = 0;
    bool hasDownload = false;
};

}  // namespace dezaz::server
