/*
 * Opens the day's votes on screen by answering server messages with a title, a sound, a banner and
 * the cleaning of views left by earlier states. A live announcement of the defence vote runs the
 * whole sequence, while one that is caught up on goes straight to the step that sets the model and
 * the title. Both ways share that step, so a client that joins late ends in the same voting state
 * without sound or banner.
 */
#include "match/phases/votes/AnnounceStartVotingPresenter.h"

#include "match/board/votes/PlayerSelectors.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/VoteResponses.h"
#include "match/phases/PhaseAnnouncerViewManager.h"
#include "match/scene/SFXViewManager.h"

namespace dezaz::match {

// The mid-day message has two registrations: the cleaning runs live and on catching up, the banner
// and the silencing run live only.
void AnnounceStartVotingPresenter::Listen(Handlers& handlers) {
    handlers.Live<DefenseVotingAnnouncementResponse>(&AnnounceStartVotingPresenter::AnnounceFirstVote)
        .CatchUp<DefenseVotingAnnouncementResponse>(&AnnounceStartVotingPresenter::OpenVote)
        .Live<SecondVoteEliminationPhaseAnnounceResponse>([this] {
            Play(Sound::SecondVotePhaseSoundAsset);
            Header().SetTitle("رای گیری نهایی");
        })
        .Both<MidDayEliminationVoteAnnouncementResponse>(
            [this] { Clean({DaySpeakingState, GameMasterModeMessagesState}); })
        .Live<MidDayEliminationVoteAnnouncementResponse>(&AnnounceStartVotingPresenter::AnnounceMidDaySleep);
}

void AnnounceStartVotingPresenter::AnnounceDefenseSpeech() {
    Play(Sound::StartDefendingSoundAsset);
}

void AnnounceStartVotingPresenter::PresentTitle(int playerLogicalId) {
    Clean({PlayerDefendSpeakState});
    Header().SetTitle(Format("میریم برای رای گیری بازیکن{0}", SeatNumber(playerLogicalId)));
}

Task<> AnnounceStartVotingPresenter::AnnounceFirstVote() {
    OpenVote();
    // Taken after OpenVote has set its title, so that a later title, and not this vote's own,
    // counts as overtaking it.
    const TitleTicket ticket = Header().TakeTicket();
    // The banner's task is not awaited, so the reset and the sound do not wait for its animation.
    Announcer().PresentPhaseAnnouncerAsyncWithAnimationContent(Banner::AnnounceStartVoting);
    scene.Get<GameMasterPlayerSelectorViewManager>().ResetSelection();
    co_await Play(Sound::FirstVotePhaseSoundAsset);
    // The wait for the sound leaves room for another phase to begin. Cleaning then could take away
    // speaking views that belong to that newer phase.
    if (!Header().IsOvertaken(ticket)) Clean({DaySpeakingState});
}

void AnnounceStartVotingPresenter::OpenVote() {
    Clean({GameMasterModeMessagesState, DaySpeakingState, GameMasterActionPermissionGrantedState});
    Model().Set(VotingStateAttribute{true});
    Header().SetTitle("آغاز رای گیری");
}

Task<> AnnounceStartVotingPresenter::AnnounceMidDaySleep() {
    Announcer().PresentPhaseAnnouncerAsyncWithAnimationContent(Banner::MidDaySleep);
    // An empty sequence silences whatever effect is playing.
    co_await scene.Get<SFXViewManager>().PlayMultipleSound({});
    Clean({DaySpeakingState});
}

}  // namespace dezaz::match
