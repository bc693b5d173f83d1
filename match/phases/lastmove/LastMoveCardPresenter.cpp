/*
 * Plays the draw of a last-move card for the whole table. Draw clears what an earlier draw left,
 * flies the cards to the leaving player's seat and opens the picker on his own device. Reveal
 * closes the picker, shows the card to all and puts the table back in order. Both begin with
 * EndPicking, which raises step_, and after each wait they compare it with their own copy, so an
 * overtaken message stops there.
 */
#include "match/phases/lastmove/LastMoveCardPresenter.h"

#include "engine/async/Tasks.h"
#include "engine/async/Waits.h"
#include "engine/base/Log.h"
#include "engine/templates/Instantiate.h"
#include "match/assets/AuthoredAssets.h"
#include "match/board/seats/PoppingMarks.h"
#include "match/board/seats/SeatFurniture.h"
#include "match/board/seats/Seats.h"
#include "match/panels/MatchPanels.h"
#include "match/phases/PhaseAnnouncerViewManager.h"
#include "match/phases/lastmove/LastMoveCardPickerView.h"
#include "match/phases/lastmove/LastMoveDistributeCardView.h"

namespace dezaz::match {
namespace {

constexpr float secondsBetweenLaunches = 0.5f;
constexpr float secondsOfFlight = 0.2f;
// Used for the timer, the card's own showing and the wait before clearing, so that the three end
// together.
constexpr float revealToAllSeconds = 10;
constexpr float notUsedBannerSeconds = 5;
// The picker has room for no more, whatever the server says.
constexpr int mostLastMoveCards = 9;

// Pairs the card type in the server's messages with the one by which the pictures are found. A
// type without a row here gets an empty face.
constexpr std::pair<LastMoveCardType, LastMoveCardTypeEnum> lastMoveCardKinds[] = {
    {LastMoveCardType::BeautifulMind, LastMoveCardTypeEnum::BeautifulMindCard},
    {LastMoveCardType::IdentityDisclosure, LastMoveCardTypeEnum::IdentityDisclosureCard},
    {LastMoveCardType::SilenceOfLambs, LastMoveCardTypeEnum::SilenceOfLambsCard},
    {LastMoveCardType::FaceOff, LastMoveCardTypeEnum::FaceOffTypeCard},
    {LastMoveCardType::GreenPath, LastMoveCardTypeEnum::GreenPathCard},
};

}  // namespace

void LastMoveCardPresenter::Listen(Handlers& handlers) {
    handlers.Live<LastMoveCardAnnouncement>(&LastMoveCardPresenter::Draw)
        .CatchUp<LastMoveCardAnnouncement>([this] { Clean({VoteResultAnnouncementState, VotingTurnState}); })
        .Live<LastMoveCardSelectionResultResponse>(&LastMoveCardPresenter::Reveal)
        .CatchUp<LastMoveCardSelectionResultResponse>([this] {
            // The showing is over on catch-up, so only its traces are removed, with the step
            // raised before the cards go.
            EndPicking();
            Clean({PlayerSilenceState});
            ClearTheCards();
        })
        .Live<NotUsedLastCardMoveResponse>([this] {
            Announcer().PresentPhaseAnnouncerAsyncWithCustomTitle(notUsedBannerSeconds,
                                                                  "از کارت حرکت آخر استفاده نکرد!");
        })
        .IgnoreCatchUp<NotUsedLastCardMoveResponse>();
}

Task<> LastMoveCardPresenter::Draw(LastMoveCardAnnouncement draw) {
    EndPicking();
    ClearTheCards();
    // Read after EndPicking has raised it, or this draw would take itself for an old one.
    const int step = step_;
    const int count = std::clamp(draw.CardCount, 1, mostLastMoveCards);
    const double secondsLeft = (draw.EndTime - MatchScene::Now()).TotalSeconds();
    // Sets aside 0.7 seconds a card for the flights: with 20 seconds left and 5 cards the picker
    // gets 16.5. It never goes below zero when the message comes late.
    const double pickerSeconds = std::max(0.0, secondsLeft - count * (secondsBetweenLaunches + secondsOfFlight));
    Clean({VoteResultAnnouncementState, VotingTurnState});
    StartTimer(draw.StartTime, draw.EndTime);
    Header().SetTitle("انتخاب کارت حرکت آخر");

    auto* tableItem = scene.Get<PlayerTableItemViewFactory>().TryGetView<TableItemView>(draw.PlayerToChooseCard);
    // Remembered only if it was showing, so that ClearTheCards doesn't bring out an item that was
    // hidden before.
    if (tableItem && tableItem->IsShown()) (hiddenTableItem_ = tableItem)->HideWithAnimation();
    co_await FlyCardsTo(draw.PlayerToChooseCard, count);
    if (step != step_) co_return;

    Play(Sound::LastMoveCardAnnounceSoundAsset);
    // Everybody sees the cards fly, but only the leaving player may pick.
    if (draw.PlayerToChooseCard != Me()) co_return;
    picker_ = Instantiate<LastMoveCardPickerView>(scene.PopupLayer());
    picker_->Show(count, FaceOf(draw.LastMoveCardType), static_cast<float>(pickerSeconds));
}

Task<> LastMoveCardPresenter::FlyCardsTo(int playerId, int count) {
    auto* place = Table().GetOrCreate<LastMoveCardFrontPlacementView>(playerId);
    if (!place) co_return;
    const int step = step_;
    const Vec2 target = place->GetCardsViewPlacement().GetTransform().WorldPosition();
    // All cards exist before the first one flies, and they wait in the layer until their turn.
    for (int index = 0; index < count; ++index) {
        cards_.push_back(Instantiate<LastMoveDistributeCardView>(scene.Get<MatchPanels>().cards));
    }
    std::vector<Task<>> flights;
    // The step is checked before each launch because ClearTheCards may have emptied the list
    // during the pause, and the index would then point past its end.
    for (int index = 0; index < count && step == step_; ++index) {
        flights.push_back(cards_[index]->MoveToTarget(target, secondsOfFlight));
        co_await Seconds(secondsBetweenLaunches);
    }
    // The last card may still be turning when its pause is over.
    co_await WhenAll(std::move(flights));
}

Task<> LastMoveCardPresenter::Reveal(LastMoveCardSelectionResultResponse result) {
    EndPicking();
    const int step = step_;
    const DateTime now = MatchScene::Now();
    Header().SetTitle("کارت حرکت آخر انتخاب شد");
    StartTimer(now, now.AddSeconds(revealToAllSeconds));
    // Not after the wait, when it could take away the silence that this very card brings.
    Clean({PlayerSilenceState});
    // Any card will do, as the face comes from the message. There are none if the draw wasn't seen
    // live.
    if (!cards_.empty()) cards_.back()->ShowCard(FaceOf(result.LastMoveCardType), revealToAllSeconds);
    co_await Seconds(revealToAllSeconds);
    // A newer draw has already cleared these cards and may have laid out its own, which must stay.
    if (step == step_) ClearTheCards();
}

void LastMoveCardPresenter::EndPicking() {
    ++step_;
    // Only the leaving player has a picker, and it may have closed by itself.
    if (picker_) picker_->ClosePopup();
}

void LastMoveCardPresenter::ClearTheCards() {
    // The list is emptied as it is taken, so a second call finds nothing to reset.
    for (const auto& card : std::exchange(cards_, {})) card->ResetView();
    if (const auto item = std::exchange(hiddenTableItem_, {})) item->ShowWithAnimation();
}

CardFace LastMoveCardPresenter::FaceOf(LastMoveCardType card) const {
    for (const auto& [type, kind] : lastMoveCardKinds) {
        const LastMoveCardAsset* asset = scene.Assets<LastMoveCardAssetContainer>().FindAsset(kind);
        if (type == card && asset) return {asset->sprite, asset->title};
    }
    Log::Warning("[LastMoveCard] The card {} has no picture", card);
    // An empty face lets the draw go on without a picture.
    return {};
}

}  // namespace dezaz::match
