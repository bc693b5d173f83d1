/*
 * Gathers the calls for a tab into builds and tells each waiting caller the outcome. Operation
 * queues a call that wants an answer or follows a change; a plain one during a build is dropped,
 * as that build serves it. Begin fetches, and End draws, answers and starts the next build if
 * calls have queued up.
 */
#include "social/hub/tabs/CreateTabAbstract.h"

#include "engine/base/Log.h"
#include "engine/loop/Time.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "social/hub/tabs/SocialTabList.h"

namespace dezaz::social {

void CreateTabAbstract::Operation() {
    constexpr double secondsGivenToABuild = 5;
    const bool isBusy = createStarted_ && Time::RealNow() - lastTry_ < secondsGivenToABuild;
    if (dto.BlinkUser || dto.CreateFriendTabEnded || dto.FollowsAChange) deferred_.push_back(std::exchange(dto, {}));
    if (!isBusy) Begin();
}

void CreateTabAbstract::Begin() {
    // Added to the calls of a build that outran its five seconds, so the newer build answers those
    // too.
    for (CreateTabDto& call : std::exchange(deferred_, {})) served_.push_back(std::move(call));
    createStarted_ = true;
    lastTry_ = Time::RealNow();
    if (baseFields.list) {
        baseFields.errorMessage->SetActive(false);
        if (baseFields.list->IsEmpty()) baseFields.state->ShowLoading();
    }
    const auto end = [this, kept = shared_from_this(), build = ++buildNumber_](const dezaz::Action& draw) {
        End(build, draw);
    };
    if (!baseFields.list || !RunLoggingFailure([&] { GetItems(end, [end] { end({}); }); })) end({});
}

void CreateTabAbstract::End(int build, const dezaz::Action& draw) {
    if (build != buildNumber_ || !std::exchange(createStarted_, false)) return;
    const bool isDrawn = draw && baseFields.list && RunLoggingFailure(draw);
    if (isDrawn) {
        baseFields.state->ShowContent();
    } else if (baseFields.list) {
        baseFields.list->IsEmpty() ? baseFields.state->ShowFailed() : baseFields.errorMessage->SetActive(true);
    }
    // Taken out first, because a callback may call Operation and begin another build.
    for (const CreateTabDto& call : std::exchange(served_, {})) {
        if (isDrawn && call.BlinkUser) baseFields.list->Blink(*call.BlinkUser);
        Call(call.CreateFriendTabEnded, isDrawn);
    }
    if (!deferred_.empty() && !createStarted_) Begin();
}

}  // namespace dezaz::social
