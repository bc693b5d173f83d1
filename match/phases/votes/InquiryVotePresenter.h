#pragma once

#include "match/link/contract/InquiryResponses.h"
#include "match/phases/votes/VotePresenter.h"

namespace dezaz::match {

class InquiryResultPopupView;

// The players vote on whether to be told how many of each side there are.
class InquiryVotePresenter final : public VotePresenter {
public:
    using VotePresenter::VotePresenter;

    void Listen(Handlers& handlers) override;

private:
    void Announce();
    void OpenVote(const InquiryVotingResponse& voting);
    void ShowResult(const InquiryVoteResultAnnouncementResponse& result);
    void OpenResultPopup(const InquiryVoteResultAnnouncementResponse& result);

    Ref<InquiryResultPopupView> resultPopup_;
};

}  // namespace dezaz::match
