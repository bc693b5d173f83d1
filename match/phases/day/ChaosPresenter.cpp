/*
 * Runs the round in which several players talk at once and then choose whom to shake hands with.
 * An announcement opens the speaking, live after a banner and on catch-up only if time is left.
 * The handshake prompt or a pick ends it, and the outcome clears the marks of the picks. Speaking
 * waits across banners and timers, so each wait keeps the round number it began with and does
 * nothing more once round_ has moved on.
 */
#include "match/phases/day/ChaosPresenter.h"

#include "engine/async/Waits.h"
#include "engine/base/Lists.h"
#include "match/board/seats/Cosmetics.h"
#include "match/board/seats/SeatFigures.h"
#include "match/board/seats/Seats.h"
#include "match/board/turns/OwnMicrophone.h"
#include "match/board/turns/PlayerSpeakView.h"
#include "match/link/contract/DayRequests.h"
#include "match/phases/PhaseAnnouncerViewManager.h"
#include "match/roles/abilities/TargetPrompt.h"

namespace dezaz::match {

void ChaosPresenter::Listen(Handlers& handlers) {
    handlers.Live<ChaosStartedAnnouncementResponse>(&ChaosPresenter::Announce)
        .CatchUp<ChaosStartedAnnouncementResponse>(&ChaosPresenter::CatchUp)
        .LiveAndUntil<ChaosHandshakingResponse>(&ChaosHandshakingResponse::EndTime, &ChaosPresenter::AskForHandshake)
        .Both<ChaosHandshakeSelectResponse>(&ChaosPresenter::ShowPick)
        .Both<ChaosHandshakingResultResponse>(&ChaosPresenter::ShowOutcome);
}

Task<> ChaosPresenter::Announce(ChaosStartedAnnouncementResponse chaos) {
    Clean({DayLastMoveCardState, PlayerSilenceState});
    const int round = BeginRound();
    const DateTime bannerStart = MatchScene::Now();
    co_await Announcer().PresentPhaseAnnouncerAsyncWithImageContent(Banner::ChaosHasStarted);
    // Moves the start by as long as the banner took, while the end stays: after a banner of 3
    // seconds a start at 12:00:00 becomes 12:00:03, and the countdown covers just the time that is
    // left.
    chaos.StartTime = chaos.StartTime + (MatchScene::Now() - bannerStart);
    // A handshake prompt or a pick may have come during the banner, and then the speaking must not
    // open any more.
    if (round == round_) LetThemSpeak(chaos, round);
}

void ChaosPresenter::CatchUp(const ChaosStartedAnnouncementResponse& chaos) {
    Clean({PlayerSilenceState});
    if (chaos.EndTime >= MatchScene::Now()) LetThemSpeak(chaos, BeginRound());
}

int ChaosPresenter::BeginRound() {
    Clean({ChaosHandshakingResultState});
    Header().SetTitle("صحبت همزمان بازیکنان");
    // The caller keeps the new number to compare after its waits.
    return ++round_;
}

Task<> ChaosPresenter::LetThemSpeak(ChaosStartedAnnouncementResponse chaos, int round) {
    const bool isMine = Contains(chaos.InChaosPlayers, Me());
    // Those who only listen get no timer.
    if (isMine) StartTimer(chaos.StartTime, chaos.EndTime);
    for (int id : chaos.InChaosPlayers) {
        if (id == noPlayer) co_return;
        ShowSpeaker(id, chaos);
    }
    auto& microphone = scene.Get<OwnMicrophone>();
    isMine ? microphone.ShowButton(ChaosSpeakingState) : microphone.HideButton();
    // Measured from now to the server's end time, so that a late start or a catch-up shortens the
    // wait and not the moment it ends.
    co_await Seconds((chaos.EndTime - MatchScene::Now()).TotalSeconds());
    if (round == round_) EndSpeaking();
}

void ChaosPresenter::ShowSpeaker(int playerId, const ChaosStartedAnnouncementResponse& chaos) {
    const Ref<PlayerSpeakView> ring = Table().GetOrCreate<PlayerSpeakView>(playerId);
    if (!ring) return;
    // Registered under the state that EndSpeaking cleans, which is how the ring goes away again.
    scene.Ui().RegisterViewToGetClean(ChaosSpeakingState, ring);
    ring->ShowView();
    ring->SetMuteAction({});
    LoadCosmetic(scene.Assets<SpeakerItemAssetContainer>(),
                 CosmeticUrl(Model(), playerId, CosmeticItemsType::SpeakerItem), ring, &PlayerSpeakView::SetSpeaker);
    // The rings of the others show who speaks, but only the player's own ring carries his
    // microphone and a countdown.
    if (playerId != Me()) return;
    scene.Get<OwnMicrophone>().Attach(*ring);
    ring->StartCountdown(chaos.StartTime, chaos.EndTime);
}

void ChaosPresenter::EndSpeaking() {
    // Makes a LetThemSpeak that still waits skip its own ending, so it can't clear the rings of a
    // later round.
    ++round_;
    Clean({ChaosSpeakingState});
}

void ChaosPresenter::AskForHandshake(const ChaosHandshakingResponse& prompt) {
    EndSpeaking();
    Clean({InGameReportState});
    const bool isMine = Contains(prompt.CandidatePlayers, Me());
    Header().SetTitle(isMine ? "شهروند خود را انتخاب فرمایید" : "بازیکنان در حال دست دادن هستند");
    // Serves for both confirming and running out of time, so the server gets an answer in either
    // case.
    const auto shake = Bind(this, [this](int target) { scene.Send(ChaosHandshakingSelectionRequest{{}, target}); });
    scene.Get<TargetPrompt>().Open({.popup = GameplayPopupIdentifier::ChaosHandshakePopup,
                                    .availablePlayers = prompt.CandidatePlayers,
                                    .window = {prompt.StartTime, prompt.EndTime},
                                    .onConfirm = shake,
                                    .onTimeout = shake});
}

void ChaosPresenter::ShowPick(const ChaosHandshakeSelectResponse& pick) {
    EndSpeaking();
    Header().SetTitle(
        Format("بازیکن شماره {0}، بازیکن{1} را انتخاب کرد", SeatNumber(pick.VoterId), SeatNumber(pick.CandidateId)));
    if (auto* mark = Table().GetOrCreate<ChaosHandshakingResultView>(pick.VoterId)) {
        // The mark stays through the other picks, until the outcome or the next round cleans this
        // state.
        scene.Ui().RegisterViewToGetClean(ChaosHandshakingResultState, mark);
        mark->Show();
        mark->SetNumber(SeatNumber(pick.CandidateId));
    }
}

void ChaosPresenter::ShowOutcome(const ChaosHandshakingResultResponse& outcome) {
    Clean({ChaosHandshakingResultState});
    Header().SetTitle(outcome.IsOver ? "توافق حاصل شد!" : "توافق صورت نگرفت! مجددا گفتگو کنید");
    if (!outcome.IsOver) Announcer().PresentPhaseAnnouncerAsyncWithAnimationContent(Banner::ChaosShouldBeRepeated);
}

}  // namespace dezaz::match
