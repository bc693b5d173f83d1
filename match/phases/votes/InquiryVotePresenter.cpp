/*
 * Runs the inquiry vote from its announcement to its result. A live opening sets the title and the
 * timer and offers the player a button whose tap sends the request; accepted votes come back as
 * raised hands. Hands and button are both registered under InquiryVoteState, so cleaning that
 * state clears them together. The result is then stored in the model and shown in a popup, which a
 * button can open again.
 */
#include "match/phases/votes/InquiryVotePresenter.h"

#include "engine/templates/Instantiate.h"
#include "match/board/votes/InquiryResultViews.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/link/contract/DayRequests.h"
#include "match/phases/PhaseAnnouncerViewManager.h"

namespace dezaz::match {

void InquiryVotePresenter::Listen(Handlers& handlers) {
    using Accepted = AcceptedInquiryVoteResponse;
    handlers.Live<InquiryVoteAnnouncementResponse>(&InquiryVotePresenter::Announce)
        .IgnoreCatchUp<InquiryVoteAnnouncementResponse>()
        .Live<InquiryVotingResponse>(&InquiryVotePresenter::OpenVote)
        .IgnoreCatchUp<InquiryVotingResponse>()
        .CatchUp<Accepted>([this](const Accepted& vote) {
            // A message that is caught up on also lists the hands raised before it. The
            // registration for both cases adds the voter the message itself is about.
            for (int id : vote.acceptedInquiryVotes) RaiseHand(id, InquiryVoteState);
        })
        .Both<Accepted>([this](const Accepted& vote) { RaiseHand(vote.voterId, InquiryVoteState); })
        .Both<InquiryVoteResultAnnouncementResponse>(&InquiryVotePresenter::ShowResult)
        .Both<InquiryVoteDidNotReachMinimumVotesResponse>([this] {
            // Too few votes also end the vote, so the raised hands and the offered button have to
            // go here as they do with a result.
            Clean({InquiryVoteState});
            Header().SetTitle("برای استعلام، تعداد رای ها کافی نبود.");
        });
}

void InquiryVotePresenter::Announce() {
    Play(Sound::InquiryRequestSoundAsset);
    Announcer().PresentPhaseAnnouncerAsyncWithAnimationContent(Banner::InquiryVoteAnnouncement);
}

void InquiryVotePresenter::OpenVote(const InquiryVotingResponse& voting) {
    Header().SetTitle("شروع رای گیری استعلام");
    StartTimer(voting.StartTime, voting.EndTime);
    OfferMyVote({InquiryVoteState}, [this] { scene.Send(InquiryVoteDemandRequest{}); });
}

// Runs live and on catching up, so a player who returns after the vote still gets the counts, the
// popup and the button.
void InquiryVotePresenter::ShowResult(const InquiryVoteResultAnnouncementResponse& result) {
    Clean({InquiryVoteState});
    Model().AddGameStateAttribute(
        InquiryVoteResultAttribute{result.CitizenCount, result.DezazCount, result.IndependentCount});
    OpenResultPopup(result);
    // The lambda keeps its own copy of the result, because the reference passed in need not
    // outlive this call while the button may be tapped much later.
    scene.Get<InquiryResultButtonView>().SetOnInputAction(Bind(this, [this, result] { OpenResultPopup(result); }));
}

void InquiryVotePresenter::OpenResultPopup(const InquiryVoteResultAnnouncementResponse& result) {
    // The button can lead here while an earlier popup is still open. Closing that one first keeps
    // two from lying on top of each other.
    if (resultPopup_) resultPopup_->ClosePopup();
    resultPopup_ = Instantiate<InquiryResultPopupView>(scene.PopupLayer());
    resultPopup_->SetCitizenCount(result.CitizenCount);
    resultPopup_->SetDezazCount(result.DezazCount);
    resultPopup_->SetWizardCount(result.IndependentCount);
    resultPopup_->SetHeaderTitle(Format("اخرین استعلام روز {0}", result.DayNumber));
    resultPopup_->OpenPopup();
    resultPopup_->ShowContent();
    scene.Ui().RegisterViewToGetClean(InquiryVoteResultAnnouncementState, resultPopup_);
}

}  // namespace dezaz::match
