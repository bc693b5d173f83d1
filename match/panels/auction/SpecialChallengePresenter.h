#pragma once

#include "match/bootstrap/MatchPresenter.h"
#include "match/link/contract/ChallengeResponses.h"
#include "match/panels/auction/SpecialChallengePopupView.h"

namespace dezaz::match {

// The auction for the day's last speaking turn: its icon on the table, the bubble in which the player bids, and the
// wallet as the server reports it after each bid.
class SpecialChallengePresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;
    void Listen(Handlers& handlers) override;

private:
    void ApplyAuctionOpened(const SpecialChallengeAuctionOpenedResponse& opened, Pace pace);
    void ApplyBidAccepted(const SpecialChallengeBidAcceptedResponse& bid, Pace pace);
    void ApplyAuctionWon(const SpecialChallengeAuctionWonResponse& won, Pace pace);
    void ApplyAuctionEnded(const SpecialChallengeAuctionEndedResponse& ended, Pace pace);
    void ApplyInventory(const UpdateInventoryResponse& update);
    void ExplainRefusal(const CannotBuySpecialChallengeResponse& refusal);
    void PlayBidEffects(int previousOwner, const std::vector<Currency>& spent);

    void OnIconClicked();
    void Bid();

    SpecialChallengeIconView& Icon();
    bool IsPopupOpen() const { return popup_ && popup_->IsOpen(); }
    std::optional<SpecialChallengeOwner> Owner() const;
    std::optional<int> OwnerSeatNumber() const;
    Currency Price() const { return priceOptions_.empty() ? Currency{} : priceOptions_.front(); }

    Ref<SpecialChallengeIconView> icon_;
    Ref<SpecialChallengePopupView> popup_;
    bool isAuctionOpen_ = false;
    int ownerId_ = noPlayer;
    // The price of the next bid, in each currency that is accepted.
    std::vector<Currency> priceOptions_;
};

}  // namespace dezaz::match
