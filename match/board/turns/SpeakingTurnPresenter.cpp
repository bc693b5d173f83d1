/*
 * Holds what day and defence turns share: the tickets by which a waiting turn learns that it was
 * overtaken, the titles and banner, and the showing of a turn. ShowTurn replaces the ring and the
 * mark of the next speaker, and gives the speaker his skip and microphone buttons. The ring's
 * badge switches the microphone on the player's own ring and mutes the speaker on another's. Views
 * are filed under the states given to the constructor, so cleaning one of these takes them away.
 */
#include "match/board/turns/SpeakingTurnPresenter.h"

#include "engine/reflect/Reflect.h"
#include "match/board/seats/Cosmetics.h"
#include "match/board/seats/SeatMarks.h"
#include "match/board/seats/SeatMenuPresenter.h"
#include "match/board/seats/Seats.h"
#include "match/board/turns/AudiblePlayers.h"
#include "match/board/turns/OwnMicrophone.h"
#include "match/board/turns/PlayerSpeakView.h"
#include "match/board/votes/PlayerSelectors.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/api/GameServer.h"
#include "match/link/contract/DayRequests.h"
#include "match/phases/PhaseAnnouncerViewManager.h"
#include "match/scene/HeaderViewManagers.h"

namespace dezaz::match {

REFLECT(SkipTurnView, Base(ButtonView))

SpeakingTurnPresenter::SpeakingTurnPresenter(MatchScene& matchScene, std::vector<GameplayState> states)
    : MatchPresenter(matchScene), states_(std::move(states)) {
    RegisterForCleaning(*this);
    RegisterForCleaning(scene.Get<SkipTurnView>());
    RegisterForCleaning(scene.Get<MuteMicrophoneView>());
}

bool SpeakingTurnPresenter::IsMine(const PlayerTurnDto& turn) const {
    return turn.CurrentTurn == scene.Me();
}

// A turn that ends at this very moment still counts as running.
bool SpeakingTurnPresenter::IsOver(const PlayerTurnDto& turn) {
    return turn.TurnEndTime < MatchScene::Now();
}

void SpeakingTurnPresenter::SelectForGameMaster(int speaker) {
    if (!scene.Get<Seats>().AmIGameMaster()) return;
    auto& selector = scene.Get<GameMasterPlayerSelectorViewManager>();
    selector.EnableSelection();
    selector.SelectPlayerById(speaker);
}

void SpeakingTurnPresenter::SetTitle(std::string title) {
    scene.Get<HeaderTitleViewManager>().SetTitle(std::move(title));
}

void SpeakingTurnPresenter::AnnounceOthersTurn(int speaker) {
    // Ids count from 0 and titles from 1, so player 4 is announced as 5. A speaker without a seat
    // leaves the title as it was.
    if (scene.Get<Seats>().IsSeated(speaker)) SetTitle(Format("صحبت بازیکن {0}", speaker + 1));
}

Task<> SpeakingTurnPresenter::AnnounceOwnTurn(std::string title, PhaseAnnouncerAssetUniqueIdentifiers banner,
                                              PlayerTurnDto turn) {
    // Reads the current ticket rather than drawing a new one, which would outdate the caller's.
    const Ticket ticket = newestTurn_;
    SetTitle(std::move(title));
    const DateTime before = MatchScene::Now();
    co_await scene.Get<PhaseAnnouncerViewManager>().PresentPhaseAnnouncerAsyncWithImageContent(banner);
    if (!IsNewest(ticket)) co_return;
    // Measured rather than fixed. If the banner took 3 seconds of a turn from 0 to 30, the header
    // and the ring both run from 3 to 30. An overtaken turn leaves the old value.
    announcerAnimationDuration_ = MatchScene::Now() - before;
    scene.Get<HeaderTimerViewManager>().StartTimer(turn.TurnStartTime + announcerAnimationDuration_, turn.TurnEndTime);
}

void SpeakingTurnPresenter::ShowTurn(const PlayerTurnDto& turn) {
    // Hidden before ShowRing, which returns early if the new speaker has no ring and would leave
    // the old one standing.
    if (ring_) ring_->Hide();
    if (nextPlayerMark_) nextPlayerMark_->Hide();
    ShowRing(turn);
    const Seats& seats = scene.Get<Seats>();
    ShowSpeakerButtons(IsMine(turn) && !seats.IsOut(seats.Me()) && !seats.AmIGameMaster());
    scene.Get<SeatMenuPresenter>().TakeAvatarTaps();
    // Must follow ShowRing, which stores the speaker. Resetting it after the last turn makes the
    // next series open without the next-player sound.
    if (turn.NextTurn == noPlayer) lastSpokenPlayerId_ = noPlayer;
}

void SpeakingTurnPresenter::ShowRing(const PlayerTurnDto& turn) {
    const Seats& seats = scene.Get<Seats>();
    const int speaker = turn.CurrentTurn;
    const Ref<PlayerSpeakView> ring = seats.GetOrCreate<PlayerSpeakView>(speaker);
    if (!ring) return;
    RegisterForCleaning(*ring);
    ring->ShowView();
    // Set anew each time, because the seat's ring is reused and its badge needs the action that
    // fits this turn.
    if (IsMine(turn)) {
        scene.Get<OwnMicrophone>().Attach(*ring);
    } else {
        ring->SetMuteAction(
            Bind(this, [=, this] { ring->SetMuteState(scene.Get<AudiblePlayers>().ToggleOwnMute(speaker)); }));
    }
    ring->StartCountdown(turn.TurnStartTime + announcerAnimationDuration_, turn.TurnEndTime);
    LoadCosmetic(scene.Assets<SpeakerItemAssetContainer>(),
                 CosmeticUrl(scene.Model(), speaker, CosmeticItemsType::SpeakerItem), ring,
                 &PlayerSpeakView::SetSpeaker);
    ring_ = ring;
    lastSpokenPlayerId_ = speaker;

    nextPlayerMark_ = seats.GetOrCreate<NextPlayerView>(turn.NextTurn);
    if (!nextPlayerMark_) return;
    RegisterForCleaning(*nextPlayerMark_);
    nextPlayerMark_->Show();
}

void SpeakingTurnPresenter::ShowSpeakerButtons(bool isShown) {
    auto& skip = scene.Get<SkipTurnView>();
    skip.SetClickAction(Bind(this, &SpeakingTurnPresenter::Skip));
    skip.SetVisible(isShown);
    auto& microphone = scene.Get<OwnMicrophone>();
    // One state is enough here, as the constructor has filed the same button under all of them.
    isShown ? microphone.ShowButton(states_.front()) : microphone.HideButton();
}

void SpeakingTurnPresenter::RegisterForCleaning(View& view) {
    for (GameplayState state : states_) scene.Ui().RegisterViewToGetClean(state, &view);
}

void SpeakingTurnPresenter::Skip() {
    // Only asks the server; the ring and the buttons stay as they are.
    scene.Send(SkippingSpeakRequestModel{});
}

}  // namespace dezaz::match
