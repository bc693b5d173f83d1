/*
 * Shows the StartGame banner for either kind of start message when it comes live; a replayed one
 * has no handler here.
 */
#include "match/phases/PhaseAnnouncerPresenter.h"

#include "match/link/contract/StartResponses.h"
#include "match/phases/PhaseAnnouncerViewManager.h"

namespace dezaz::match {

void PhaseAnnouncerPresenter::Listen(Handlers& handlers) {
    // The banner's task is dropped, so handling the message does not wait for it.
    const auto announce = [this] { Announcer().PresentPhaseAnnouncerAsyncWithAnimationContent(Banner::StartGame); };
    handlers.Live<StartGameSuccessResponseModel>(announce).Live<GameMasterModeStartGameSuccessResponseModel>(announce);
}

}  // namespace dezaz::match
