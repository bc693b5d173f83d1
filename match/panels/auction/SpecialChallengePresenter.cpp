/*
 * Turns the auction's messages into changes on the icon and the popup, and sends the player's bid.
 * An opening resets the state, accepted bids move ownerId_ and priceOptions_ on, and a win or an
 * end closes the auction. The handlers update these fields first, because Owner, Price and the
 * wallet lookup read them when the views are refreshed. Live messages animate and make sounds,
 * while catching up mostly sets the result directly. The popup is made on the first tap of an
 * auction and kept, open or closed, until the auction ends or another opens.
 */
#include "match/panels/auction/SpecialChallengePresenter.h"

#include "engine/templates/Instantiate.h"
#include "match/board/MatchTable.h"
#include "match/board/seats/SeatLabels.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/contract/DayRequests.h"
#include "match/panels/auction/SpecialChallengeCounters.h"
#include "match/panels/auction/SpecialChallengeIconView.h"
#include "match/panels/auction/SpecialChallengeTexts.h"
#include "match/panels/auction/SpecialChallengeWallet.h"
#include "match/panels/dialogs/ToastViewManager.h"
#include "match/scene/SFXViewManager.h"

namespace dezaz::match {
namespace {

namespace Texts = SpecialChallengeTexts;

// How many auctions a player sees with the fuller description.
constexpr int introductionOpenLimit = 3;
constexpr float auctionToastSeconds = 3;

void ShowAuctionToast(MatchScene& scene, const SpecialChallengeText& text) {
    scene.Get<ToastViewManager>().Show(text.Get(), auctionToastSeconds);
}

// A reason without a text of its own falls through to the general failure message.
const SpecialChallengeText& TextOfRefusal(CannotBuySpecialChallengeReason reason) {
    using enum CannotBuySpecialChallengeReason;
    switch (reason) {
        case AuctionClosed: return Texts::toastAuctionClosed;
        case IsMutedByPsychiatrist: return Texts::toastMutedByPsychiatrist;
        case AlreadyBought: return Texts::toastAlreadyBought;
        case InsufficientBidCredit: return Texts::toastInsufficientFunds;
        case SomeBodyElseOnTheDeal: return Texts::toastSomeoneElseProcessing;
        case YourBidProcessing: return Texts::toastBidProcessing;
        default: return Texts::toastFailed;
    }
}

std::string AuctionDescription() {
    const int limit = SpecialChallengeRemoteConfigCache::GetIntroductionLimit().value_or(introductionOpenLimit);
    // The opening has already been counted when the player taps. With a limit of 3, the counts 1,
    // 2 and 3 give the introduction and 4 gives the later text.
    const bool isNew = auctionOpenCount.Get() <= limit;
    return (isNew ? Texts::introductionDescriptionFirstTimes : Texts::introductionDescriptionLaterTimes).Get();
}

}  // namespace

// A refusal is explained only when it arrives live, since a toast about an old attempt would make
// no sense while catching up.
void SpecialChallengePresenter::Listen(Handlers& handlers) {
    handlers.Paced(&SpecialChallengePresenter::ApplyAuctionOpened)
        .Paced(&SpecialChallengePresenter::ApplyBidAccepted)
        .Paced(&SpecialChallengePresenter::ApplyAuctionWon)
        .Paced(&SpecialChallengePresenter::ApplyAuctionEnded)
        .Both<UpdateInventoryResponse>(&SpecialChallengePresenter::ApplyInventory)
        .Live<CannotBuySpecialChallengeResponse>(&SpecialChallengePresenter::ExplainRefusal)
        .IgnoreCatchUp<CannotBuySpecialChallengeResponse>()
        .Both<SpecialChallengeSpeakingResponse>([this] {
            if (popup_) popup_->ClosePopup();
        });
}

void SpecialChallengePresenter::ApplyAuctionOpened(const SpecialChallengeAuctionOpenedResponse& opened, Pace pace) {
    isAuctionOpen_ = true;
    ownerId_ = noPlayer;
    priceOptions_ = opened.initialPriceOptions;
    // An opening met while catching up is not counted, so rejoining a match does not use up the
    // introductions.
    if (pace == Pace::Live) auctionOpenCount.Increment();
    // The pointer is cleared as the object goes, so later checks of popup_ do not meet a destroyed
    // popup.
    if (popup_) std::exchange(popup_, nullptr)->GetObject().Destroy();

    // Icon() creates the icon if needed, so it must come before the direct uses of icon_.
    Icon().SetState(SpecialChallengeIconState::Empty);
    icon_->SetClickAction(Bind(this, &SpecialChallengePresenter::OnIconClicked));
    icon_->Show();
}

void SpecialChallengePresenter::ApplyBidAccepted(const SpecialChallengeBidAcceptedResponse& bid, Pace pace) {
    // The options being replaced are the price this bid was made at, which is what the coins drain
    // for. The new ones are the price of the next bid.
    const std::vector<Currency> spent = std::exchange(priceOptions_, bid.nextChallengePriceOptions);
    const int previousOwner = std::exchange(ownerId_, bid.newOwnerPlayerId);
    Icon().SetState(SpecialChallengeIconState::Owned);
    if (pace == Pace::Live) {
        PlayBidEffects(previousOwner, spent);
    } else {
        icon_->SetOwnerSeatNumber(OwnerSeatNumber());
    }

    if (!IsPopupOpen()) return;
    // Only the first bid turns gold into purple. Later ones find it purple already.
    if (previousOwner == noPlayer) popup_->SetTheme(SpecialChallengePopupTheme::Purple, pace);
    popup_->SetOwnerInfo(Owner(), pace);
    popup_->SetPrice(Price(), pace);
    popup_->SetInventory(SpecialChallengeWallet::HoldingsFor(priceOptions_), pace);
}

void SpecialChallengePresenter::PlayBidEffects(int previousOwner, const std::vector<Currency>& spent) {
    const Seats& seats = scene.Get<Seats>();
    const std::optional<int> seatNumber = OwnerSeatNumber();
    // Without a seat to start from or a number to carry, there is no comet and the badge changes
    // at once.
    if (const auto* numberView = seats.Find<PlayerNumberView>(ownerId_); numberView && seatNumber) {
        icon_->PlayBidEffectFromSeat(*numberView, *seatNumber);
    } else {
        icon_->SetOwnerSeatNumber(seatNumber);
    }

    const int me = seats.Me();
    // Someone without a seat sees the comet but gets no message about winning or losing the turn.
    if (me == noPlayer) return;
    // Tested before the previous owner, so a player who follows their own bid is told of the new
    // turn and not of being outbid.
    if (ownerId_ == me) {
        ShowAuctionToast(scene, Texts::toastYouWon);
        if (IsPopupOpen()) popup_->PlayCurrencyDrainToIcon(*icon_, spent);
        // Not tied to the popup being open: it may have hidden itself while the bid was under way,
        // and would show the processing state when opened again.
        if (popup_) popup_->SetBuyProcessing(false);
    } else if (previousOwner == me) {
        ShowAuctionToast(scene, Texts::toastYouWereOutbid);
        if (const auto* seat = seats.Find<PlayerInfoParentView>(me)) icon_->PlayOutbidStingOnSeat(*seat);
        if (IsPopupOpen()) popup_->PlayOutbidRecoil();
        scene.Get<SFXViewManager>().PlayUISound(SFXViewManager::Sound::SpecialChallengeOutbidLoss);
    }
}

void SpecialChallengePresenter::ApplyAuctionWon(const SpecialChallengeAuctionWonResponse& won, Pace pace) {
    isAuctionOpen_ = false;
    ownerId_ = won.winnerPlayerId;
    Icon().SetState(SpecialChallengeIconState::Finalised);
    // Also cancels a comet's pending number, so an earlier bidder cannot land on the badge after
    // the sale.
    icon_->SetOwnerSeatNumber(OwnerSeatNumber());
    icon_->SetClickAction({});

    const bool isLive = pace == Pace::Live;
    const bool haveIWon = ownerId_ == scene.Me();
    if (isLive && haveIWon) icon_->PlayFinalisedWinFeedback();
    if (!IsPopupOpen()) return;
    if (isLive && !haveIWon) popup_->PlayLossDip();
    // Green also closes the popup: after its animation when live, straight away when catching up.
    popup_->SetTheme(SpecialChallengePopupTheme::Green, pace);
}

void SpecialChallengePresenter::ApplyAuctionEnded(const SpecialChallengeAuctionEndedResponse&, Pace pace) {
    isAuctionOpen_ = false;
    // Asked before the popup is destroyed, and silent if the bubble had already hidden itself.
    if (IsPopupOpen()) scene.Get<SFXViewManager>().PlayUISound(SFXViewManager::Sound::SpecialChallengeBubbleOut);
    if (popup_) std::exchange(popup_, nullptr)->GetObject().Destroy();
    // Uses icon_ directly, since Icon() would create an icon merely to hide it.
    if (!icon_) return;
    icon_->SetClickAction({});
    if (pace == Pace::Live) {
        icon_->Hide();
    } else {
        icon_->SetVisibility(false);
    }
}

void SpecialChallengePresenter::ApplyInventory(const UpdateInventoryResponse& update) {
    // The wallet is updated even without a popup, and before its holdings are read below.
    SpecialChallengeWallet::ApplyServerInventory(update.newInventory);
    if (!popup_) return;
    // A closed popup takes the amounts without animation, as nobody would see them count.
    const Pace pace = popup_->IsOpen() ? Pace::Live : Pace::FastForward;
    popup_->SetInventory(SpecialChallengeWallet::HoldingsFor(priceOptions_), pace);
}

void SpecialChallengePresenter::ExplainRefusal(const CannotBuySpecialChallengeResponse& refusal) {
    ShowAuctionToast(scene, TextOfRefusal(refusal.reason));
    // Bid switched the processing state on, and a refusal has to release it just as an accepted
    // bid does.
    if (popup_) popup_->SetBuyProcessing(false);
}

void SpecialChallengePresenter::OnIconClicked() {
    if (!isAuctionOpen_) return;
    // The popup counts as open until its closing animation ends, so a tap during that time does
    // not reopen it.
    if (IsPopupOpen()) return popup_->ClosePopup();
    if (!popup_) popup_ = Instantiate<SpecialChallengePopupView>(scene.PopupLayer());
    // Setup runs before OpenPopup and on every opening, so a reused popup shows the current owner,
    // price and holdings.
    popup_->Setup({
        .MyInventoryCurrencies = SpecialChallengeWallet::HoldingsFor(priceOptions_),
        .CurrentPrice = Price(),
        .DescriptionText = AuctionDescription(),
        .ShortTitleText = Texts::shortTitle.Get(),
        .Owner = Owner(),
        .OnBuyClicked = Bind(this, &SpecialChallengePresenter::Bid),
        .OnInsufficientFundsClicked = Bind(this, [this] { ShowAuctionToast(scene, Texts::toastInsufficientFunds); }),
    });
    popup_->OpenPopup();
    scene.Get<SFXViewManager>().PlayUISound(SFXViewManager::Sound::SpecialChallengeBubbleIn);
}

void SpecialChallengePresenter::Bid() {
    // Nothing else changes here. Owner and price move on when the server's answer reaches
    // ApplyBidAccepted.
    popup_->SetBuyProcessing(true);
    scene.Send(BidOnSpecialChallengeRequest{});
}

// Whether the player may bid can change between any two messages.
SpecialChallengeIconView& SpecialChallengePresenter::Icon() {
    if (!icon_) icon_ = Instantiate<SpecialChallengeIconView>(scene.Get<MatchTable>().tableTop);
    const Seats& seats = scene.Get<Seats>();
    // The game master and eliminated players can watch the icon but not use it.
    icon_->SetParticipating(!seats.AmIGameMaster() && !seats.IsEliminated(seats.Me()));
    return *icon_;
}

std::optional<SpecialChallengeOwner> SpecialChallengePresenter::Owner() const {
    const auto* player = scene.Model().Read<PlayerVisualAttributesContainer>().Find(ownerId_);
    // With noPlayer or an unknown id there is no owner, which makes Setup choose the gold theme
    // and empties the badge.
    return player ? std::optional(SpecialChallengeOwner{player->Number, player->Name}) : std::nullopt;
}

std::optional<int> SpecialChallengePresenter::OwnerSeatNumber() const {
    const std::optional<SpecialChallengeOwner> owner = Owner();
    return owner ? std::optional(owner->seatNumber) : std::nullopt;
}

}  // namespace dezaz::match
