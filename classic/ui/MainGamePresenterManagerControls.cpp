// The local player's controls, and what the screen passes on to the table.

#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/boards/WizardCursedPresenter.h"
#include "classic/boards/options/PlayerOptionContents.h"
#include "classic/lastmove/LastMoveCardPresenterController.h"
#include "classic/model/GameModel.h"
#include "classic/model/MicrophoneManager.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/Timer.h"
#include "classic/ui/hud/EmotionPresenter.h"
#include "classic/ui/hud/FooterPresenter.h"
#include "classic/ui/hud/MicrophonePresenter.h"
#include "classic/ui/stage/SpeakerOptionsPresenter.h"
#include "classic/ui/stage/StagePresenter.h"
#include "classic/views/InGameStaticConfigs.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::classic {
namespace {

// Looked up at each use, so no reference to the service is held between calls.
MicrophoneManager& Microphones() {
    return foundation::ServiceLocator::Find<MicrophoneManager>();
}

// The action is copied into the confirm handler, so replacing the stored callback later does not
// change a question that is already open. The second handler is empty: declining leaves the match
// as it was.
void AskBeforeLeaving(const char* title, const char* question, Action leave) {
    data::OpenMessagePopup().Setup(title, question, "!#", "!#", [leave] { Call(leave); }, [] {});
}

}  // namespace

void MainGamePresenterManager::SetSpeakerOptionsActive(const SpeakingTurn& turn, bool state,
                                                       const std::optional<HandshakeTurn>& handshake) {
    // With state false the test stops before the service is asked, so a speaker whose turn ends is
    // passed on as not muted.
    const auto isMuted = [state](int id) { return state && Microphones().CheckMutePlayerState(id); };
    // Goes by the turn's single current speaker; the handshake branch below then corrects the
    // result for its own speakers, so it has to come after.
    ShowControlsForTurn(turn, state);
    if (handshake) {
        for (const int id : handshake->speakers) {
            // Handshake speakers have no successor, hence nobody as the next one.
            Boards().OnSpeakerChangeState(id, nobody, state, isMuted(id));
            Boards().CanMute(id, false);
        }
        const bool amISpeaking = state && Contains(handshake->speakers, Boards().GetMyId());
        if (!amISpeaking) SetSpeakerOptionState(false);
        stagePresenter->footerPresenter->SetMyTurnFooterActivate(amISpeaking);
    } else {
        Boards().OnSpeakerChangeState(turn.currentSpeakerId, turn.nextSpeakerId, state, isMuted(turn.currentSpeakerId));
    }
    // Runs when a speech ends as well as when it begins, and touches the ordinary microphone
    // picture, not the god's.
    UpdateMicrophoneState(true);
}

// Sets the footer, then exactly one set of controls: the god's, the speaker's own or the
// listener's. The early returns make the order of the tests matter.
void MainGamePresenterManager::ShowControlsForTurn(const SpeakingTurn& turn, bool state) {
    const int godId = Model().playerController.GetGodId();
    const bool isMyTurn = turn.currentSpeakerId == Boards().GetMyId();
    FooterPresenter& footer = *stagePresenter->footerPresenter;
    Boards().AmIWatching() ? footer.SetSpectatorFooter() : footer.SetMyTurnFooterActivate(isMyTurn && state);
    // Tested before isMyTurn, because the god can be the current speaker too and would otherwise
    // get the ordinary options. When another player speaks, his set is switched off and the
    // emotion controls are left alone.
    if (Boards().GetMyId() == godId) return godSpeakerOptionsPresenter->SetActive(isMyTurn && state);
    if (isMyTurn) return SetSpeakerOptionState(state);
    // Listeners may not challenge the god, whatever the turn allows. With god 9 and me as player
    // 3, speaker 5 leaves canChallenge as it is, while speaker 9 forces it to false.
    emotionPresenter->SetState(state, turn.canEmotion, turn.canChallenge && turn.currentSpeakerId != godId);
}

void MainGamePresenterManager::ResetAllVoiceStateOptions() {
    // Raised before anything else, so that an action run by the timer below already sees the new
    // number and plans made for the old step count as stale.
    ++stepNumber_;
    Boards().ResetAllVoiceStateOptions();
    SetSpeakerOptionState(false);
    godSpeakerOptionsPresenter->SetActive(false);
    SetEmotionActive(false);
    // Watchers keep the spectator footer that ShowControlsForTurn gave them.
    if (!Boards().AmIWatching()) stagePresenter->footerPresenter->SetMyTurnFooterActivate(false);
    // Comes last because it can run the done action: controls which that action brings up would be
    // hidden again by the lines above if they followed it.
    timer->StopGeneralTimer(/*invokeDoneAction=*/true);
}

void MainGamePresenterManager::SetSkipActive(bool state) {
    speakerOptionsPresenter->SetSkipActive(state);
}

void MainGamePresenterManager::SetMuteSpeakerActive(bool state) {
    speakerOptionsPresenter->SetMuteSpeakerActive(state);
}

void MainGamePresenterManager::SetMuteGodSpeakerActive(bool state) {
    godSpeakerOptionsPresenter->SetMuteSpeakerActive(state);
}

void MainGamePresenterManager::SetSpeakerOptionState(bool state) {
    speakerOptionsPresenter->SetActive(state);
}

// One flag drives both settings, so false also hides the speaker options as a whole.
void MainGamePresenterManager::SetOnlyMicActive(bool state) {
    speakerOptionsPresenter->SetOnlyMicActive(state);
    SetSpeakerOptionState(state);
}

void MainGamePresenterManager::SetEmotionActive(bool state) {
    emotionPresenter->SetActive(state);
}

void MainGamePresenterManager::UpdateMicrophoneState(bool isOn) {
    GetMicrophonePresenter().SetMicState(isOn);
}

void MainGamePresenterManager::UpdateGodMicrophoneState(bool isOn) {
    GetGodMicrophonePresenter().SetMicState(isOn);
}

MicrophonePresenter& MainGamePresenterManager::GetMicrophonePresenter() const {
    return speakerOptionsPresenter->GetMicrophonePresenter();
}

MicrophonePresenter& MainGamePresenterManager::GetGodMicrophonePresenter() const {
    return godSpeakerOptionsPresenter->GetMicrophonePresenter();
}

// The boards take the glow as art, so the type is turned into it here.
void MainGamePresenterManager::ActivePlayersGlow(const Seats& availablePlayers, PlayerGlowType playerGlow, bool state) {
    Boards().SetPlayersGlowActive(availablePlayers, Art().GetPlayerGlow(playerGlow), state);
}

void MainGamePresenterManager::DeactivePlayersGlow() {
    Boards().DeactivePlayersGlow();
}

// The two flags are independent: state concerns the candidates' boards, canIVote only the local
// player's button. A vote can thus be shown on the table to someone who may not take part.
void MainGamePresenterManager::SetVoteOptionsActive(int toBeVoted, int nextToBeVoted, bool state, bool canIVote) {
    Boards().SetVoteOptionsActive(toBeVoted, nextToBeVoted, state);
    votePresenter->SetActive(canIVote);
}

void MainGamePresenterManager::SetInquiryVoteOptionsActive(bool canIVote) {
    votePresenter->SetActive(canIVote);
}

void MainGamePresenterManager::SetAllLastMoveFeaturesDeactive() {
    vertigoStateObject->SetActive(false);
    Boards().ClearLastMoveFeatures();
}

void MainGamePresenterManager::CheckLastMoveCardsRemainsOnTable() {
    lastMoveCardPresenterController->CheckLastMoveCardsRemainsOnTable(LastMove::Default);
}

void MainGamePresenterManager::SetNight(bool isNight) {
    stagePresenter->SetNight(isNight);
}

void MainGamePresenterManager::SetDiscardTouches(bool state) {
    footerDiscard->SetActive(state);
    hudDiscard->SetActive(state);
}

void MainGamePresenterManager::InitialDisplayCurseOnWizardPlayer(int wizardId) {
    // A negative id means there is no such player, and is ruled out before the lookup. A lookup
    // that finds no board is ignored as well.
    const PlayerInfoPresenter* board = wizardId < 0 ? nullptr : Boards().GetPlayerPresenter(wizardId);
    if (board) _wizardCursedPresenter->InitialDisplay(board->GetCursePlace());
}

void MainGamePresenterManager::SetWizardCurseOnThePlayer(int playerId) {
    const PlayerInfoPresenter* board = playerId < 0 ? nullptr : Boards().GetPlayerPresenter(playerId);
    if (board) _wizardCursedPresenter->MoveToTarget(board->GetCursePlace());
}

void MainGamePresenterManager::DestroyCurse() {
    _wizardCursedPresenter->Destroy();
}

void MainGamePresenterManager::CloseAllPopup(float delay) {
    foundation::Popups().CloseAllPopups(delay);
}

void MainGamePresenterManager::CloseAllClosablePopup() {
    foundation::Popups().CloseAllClosablePopup(0);
}

void MainGamePresenterManager::ActivateKillRequestButton(Action callback, bool state) {
    // The callback is replaced even when the button is being hidden, so hiding it with an empty
    // action also drops the old one.
    killRequestCallback = std::move(callback);
    killRequestButton->SetActive(state);
}

void MainGamePresenterManager::ActivateExitSpectatorButton(Action callback, bool state) {
    spectatorExitGame = std::move(callback);
    spectatorExitGameButton->SetActive(state);
}

// The button is up while the vote is only being announced, when no step is there to take the answer.
void MainGamePresenterManager::OnVote() {
    // dataSent is true before the first step and again once an answer has been handed over, so a
    // press outside a step ends here. The timer test also turns away a press when no countdown is
    // running.
    if (dataSent || !timer->IsTimerActive()) return;
    SendWithoutStopTimer(yesVote, Handover::AtOnce);
    votePresenter->SetActive(false);
}

void MainGamePresenterManager::OnSkipVoice() {
    StopTimer(true, Handover::AtOnce);
}

void MainGamePresenterManager::OnChangeMicrophoneState() {
    // The picture is set from what the service returns, so no second copy of the on/off state has
    // to be kept in step.
    UpdateMicrophoneState(Microphones().ChangeState());
}

void MainGamePresenterManager::OnGodChangeMicrophoneState() {
    // Switches through the same service as the player's button; only the picture that is updated
    // differs.
    UpdateGodMicrophoneState(Microphones().ChangeState());
}

void MainGamePresenterManager::OnUseGun() {
    Boards().SendRequestOpenGunCarrierAbility();
}

void MainGamePresenterManager::SendKillRequest() {
    // The stored callback is copied, not moved, so the button still works after the question has
    // been declined.
    AskBeforeLeaving(data::DialogTexts::title_exitMatch, data::DialogTexts::message_exitMatch, killRequestCallback);
}

void MainGamePresenterManager::SpectatorExitGame() {
    AskBeforeLeaving(data::DialogTexts::title_exit_spectator, data::DialogTexts::message_exit_spectator,
                     spectatorExitGame);
}

}  // namespace dezaz::classic
