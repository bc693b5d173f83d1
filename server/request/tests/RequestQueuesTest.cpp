/*
 * Runs the same three requests through two ways of sending a list and checks what a refusal in the
 * middle does to the rest. The callbacks of all the requests write into one string, so a single
 * comparison proves both the outcome and the order. The manager that works in sequence stops and
 * can be started again, while the other goes on to the end and keeps no hold on the list.
 */
#include "server/request/GeneralRequest.h"
#include "server/request/SequentialRequestManager.h"
#include "server/request/UnityServerMultiConnectionManager.h"
#include "server/request/testing/BackendTest.h"
#include "server/request/testing/EventRecorder.h"

namespace dezaz::server {
namespace {

class RequestQueuesTest : public BackendTest {
protected:
    void RegisterThree(auto& queue) {
        for (const std::string path : {"/a", "/b", "/c"}) {
            backend.AnswerAlways(path, {});
            const auto request = std::make_shared<GeneralRequest>();
            request->DumpRequestContentDirectly({}, path, HTTPRequestType::GET);
            // Only the first request is watched, and weakly, so that the watching does not itself
            // keep it alive.
            if (first.expired()) first = request;
            queue.RegisterRequestQuery(
                request, [=, this](const auto&) { heard += path; }, [this](const auto&) { heard += "!"; });
        }
    }

    std::string heard;
    std::weak_ptr<GeneralRequest> first;
};

TEST_F(RequestQueuesTest, TheSequentialManagerStopsAtAFailureAndStartsAnew) {
    EventRecorder events;
    events.onEvent = [&](const foundation::GameEvent& event, Object*) {
        if (const auto* one = event.As<SequentialOneDownloadFinishedEvent>()) heard += ToText(one->current);
        if (const auto* all = event.As<SequentialDownloadCompletEvent>()) heard += Format("={}", all->count);
    };
    SequentialRequestManager queue;
    RegisterThree(queue);
    backend.AnswerOnce("/b", standin::Reply::Refusal(500));
    queue.StartRequsts();
    AwaitReplies();
    // /a succeeds and is counted as 1, /b is refused and adds the "!", and /c is not asked. The
    // exchange empties the string for the second run.
    EXPECT_EQ(std::exchange(heard, ""), "/a1!");
    EXPECT_TRUE(queue.HasAnyDownload());

    queue.StartRequsts();
    AwaitReplies();
    // The second start begins at /a again, not at the refused /b.
    EXPECT_EQ(heard, "/a1/b2/c=3");
    EXPECT_FALSE(queue.HasAnyDownload());
}

TEST_F(RequestQueuesTest, TheMultiConnectionManagerGoesOnAndLetsGoOfItsList) {
    UnityServerMultiConnectionManager manager;
    {
        RequestList list;
        RegisterThree(list);
        backend.AnswerOnce("/b", standin::Reply::Refusal(500));
        // The list dies with this block, before the replies are awaited, so the sending must not
        // depend on it.
        manager.StartRequsts(list);
    }
    AwaitReplies();
    EXPECT_EQ(heard, "/a!/c");
    EXPECT_TRUE(first.expired());
}

}  // namespace
}  // namespace dezaz::server
