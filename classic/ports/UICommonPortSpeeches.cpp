// Speaking turns, challenges and reactions.

#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/boards/emotes/EmoteMotionPresenter.h"
#include "classic/model/GameModel.h"
#include "classic/ports/UICommonPort.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/hud/EmotionPresenter.h"
#include "classic/ui/hud/FooterPresenter.h"
#include "classic/ui/hud/MicrophonePresenter.h"
#include "classic/ui/stage/SpeakerOptionsPresenter.h"
#include "classic/ui/stage/StagePresenter.h"
#include "classic/views/ModeratorTextConfig.h"

namespace dezaz::classic {

// Everything one turn needs until its end. It is copied into the callbacks, because they run after
// ActivateVoice has returned and its arguments are gone.
struct UICommonPort::Speech {
    SpeakingTurn turn;
    // When set, it takes precedence over the flags in turn: the length, the text and the timer are
    // all chosen by it first.
    std::optional<HandshakeTurn> handshake;
    Callback<bool> activateTalkAbility;
    Callback<bool> onComplete;
    // Whether this client has the floor, fixed when the turn is announced.
    bool canISpeak = false;
    // The timer's value for this kind of turn, plus the write time added in ActivateVoice.
    float length = 0;
};

// Leads one turn from announcement to timer: it clears the last turn, sets up the controls,
// announces the speaker and then lets StartNewSpeaker open the timed step, whose end goes to
// EndSpeech. onComplete gets true when the speaker ended the turn himself.
void UICommonPort::ActivateVoice(const SpeakingTurn& turn, const std::optional<HandshakeTurn>& handshake,
                                 Callback<bool> activateTalkAbility, Callback<bool> onComplete) {
    // A handshake is tested first, so a turn that is also marked as a challenge still gets the
    // handshake's length.
    const float length = handshake          ? Timers().HandshakeSpeak()
                         : turn.isChallenge ? Timers().ChallengeSpeak()
                                            : Timers().NormalSpeak();
    // A handshake can have several speakers, so there it is a question of being on the list. In
    // other turns one id has to match.
    const Speech speech = {turn,
                           handshake,
                           std::move(activateTalkAbility),
                           std::move(onComplete),
                           handshake ? Contains(handshake->speakers, GetMyId()) : turn.currentSpeakerId == GetMyId(),
                           length + GetWriteTime(1)};
    Screen().CloseAllClosablePopup();
    // The last turn's time-out would otherwise end this one while it is being announced.
    StopHostTimer();
    // Emotes are for the audience that is still playing: not for the moderator, for watchers or
    // for players who are out, and not during a defence or a handshake.
    if (!handshake && !turn.isDefence && !AmIGod() && !Boards().AmIWatching() && Model().playerController.AmIInGame())
        Boards().ActivateAllEmoteOptions();
    // The reset has to come before the two calls below, since it could otherwise switch off what
    // they have just set up for this turn.
    ResetUIDataForActivateVoice();
    SetUIDataForActivateVoice(speech);
    OfferGun(speech);

    // A quick speaker may be done before a slow screen has announced him.
    const auto start = [this, speech, step = Screen().StepNumber()] {
        // The number is taken when the announcement starts. If it was 7 then and the screen is at
        // 8 when the callback arrives, the turn is already past and must not get a timer.
        if (step == Screen().StepNumber()) StartNewSpeaker(speech);
    };
    const std::string text = SpeechText(speech);
    // Both branches end in start. The speaker gets it from his overlay's callback, the others
    // after a plain delay, so clients need not reach it at the same moment.
    speech.canISpeak ? MyTurnSpeak(start, text) : Delay(GetWriteTime(2.5f), start);
    UpdateModerator(text);
}

// Shared with WaitForInitialVote, so whatever is added here also runs before each vote on a
// player.
void UICommonPort::ResetUIDataForActivateVoice() {
    Boards().SetAcceptChallenge(nobody, false);
    Screen().ResetAllVoiceStateOptions();
    Screen().CheckLastMoveCardsRemainsOnTable();
    Screen().SetMuteSpeakerActive(true);
    Screen().SetMuteGodSpeakerActive(true);
    // With nobody, the method skips the moderator's line and the next-speaker mark and just passes
    // the value to the boards.
    SetAcceptChallenge(nobody);
    Boards().ClearHandshakeSelect();
}

// Three cases that exclude each other: a handshake turns the last-move features off and leaves the
// music alone, one's own turn stops the music, and listening to another starts it.
void UICommonPort::SetUIDataForActivateVoice(const Speech& speech) {
    Screen().SetSkipActive(!speech.handshake);
    if (speech.handshake) return Screen().SetAllLastMoveFeaturesDeactive();
    if (speech.canISpeak) return StopMusic();
    // The check keeps the music running from one listener's turn to the next instead of starting
    // it over.
    if (!IsPlayAlready(SoundType::SpeakingMusic)) PlayMusic(SoundType::SpeakingMusic, 0.3f);
}

// The host takes a shot during the day's ordinary turns only.
void UICommonPort::OfferGun(const Speech& speech) {
    const PlayerController& players = Model().playerController;
    const bool haveIGun = players.gunCId == GetMyId() && players.AmIInGame();
    // The first argument is true even for players without a gun, so that a button left over from
    // an earlier turn is hidden as well.
    SetActiveGunButton(true, haveIGun && !speech.handshake && !speech.turn.isDefence);
    // A living carrier sees the button in a challenge but cannot press it; in a defence he does
    // not see it at all.
    SetInteractableGunButton(true, !speech.turn.isChallenge);
}

// The order decides: handshake first, then another's turn, and only then the choice between one's
// own defence and ordinary speech.
std::string UICommonPort::SpeechText(const Speech& speech) const {
    const ModeratorTextConfig& texts = Texts();
    if (speech.handshake)
        return speech.handshake->equalHandshake ? texts.repeatHandshakeVoice : texts.startHandshakeVoice;
    if (!speech.canISpeak) return About(texts.activateVoice, speech.turn.currentSpeakerId);
    return speech.turn.isDefence ? texts.yourTurnDefense : texts.yourTurnSpeak;
}

// Shows the controls before the overlay, because the overlay is given the microphone image that
// belongs to them. The turn's timer starts from the overlay's callback.
void UICommonPort::MyTurnSpeak(Action startNewSpeaker, const std::string& text) {
    SpeakerOptionsPresenter& controls =
        *(AmIGod() ? Screen().godSpeakerOptionsPresenter : Screen().speakerOptionsPresenter);
    controls.SetActive(true);
    UpdateTextOverlay(text, std::move(startNewSpeaker), controls.GetMicrophonePresenter().GetMicrophoneImage());
    Screen().stagePresenter->footerPresenter->SetMyTurnFooterActivate(true);
}

// Opens the timed part of the turn. Talking is enabled when the step starts, so the announcement
// does not use up speaking time.
void UICommonPort::StartNewSpeaker(const Speech& speech) {
    const auto giveTheFloor = [&] {
        if (speech.canISpeak) Call(speech.activateTalkAbility, true);
        Screen().SetSpeakerOptionsActive(speech.turn, true, speech.handshake);
    };
    // In a handshake, those who only listen see the time on the HUD alone. The handshake's
    // speakers, and everyone in an ordinary turn, get both timers.
    const bool isOnMyBoard = speech.handshake && speech.canISpeak;
    // The time-out answer false is what lets EndSpeech tell a turn that ran out from one that the
    // speaker closed.
    StartStep({.spentTime = speech.turn.spentTime,
               .time = speech.length,
               .onTimeoutData = false,
               .timerType = speech.handshake && !isOnMyBoard ? TimerType::HUD : TimerType::Both,
               .playerId = speech.turn.currentSpeakerId,
               .onStart = giveTheFloor,
               .onComplete = [this, speech](const StepAnswer& result) { EndSpeech(speech, result); }});
}

// The kept answer is a seat, and no yes or no, when the gun was aimed during the turn.
void UICommonPort::EndSpeech(const Speech& speech, const StepAnswer& result) {
    // Done on every client and before anything else, so that talking stops even when the rest of
    // the ending has to wait for a sound.
    Call(speech.activateTalkAbility, false);
    Boards().SetAllPlayerDim();
    Screen().SetSpeakerOptionsActive(speech.turn, false, speech.handshake);
    // An answer of another type falls back to false, so a turn whose time-out answer became a seat
    // counts as not ended by the speaker.
    const bool endedBySpeaker = AnswerOr(result, false);
    if (speech.turn.nextSpeakerId >= 0) PlaySound(SoundType::GameStagesNextPlayer);
    // Only a turn ended early with a successor waits for the sound. With next speaker 4 and true,
    // onComplete follows the sound; with 4 and false the sound plays but onComplete(false) runs at
    // once; with -1 there is no sound.
    if (!endedBySpeaker || speech.turn.nextSpeakerId < 0) return Call(speech.onComplete, endedBySpeaker);
    AfterLastSound([onComplete = speech.onComplete] { Call(onComplete, true); });
}

void UICommonPort::AnnounceChallenge(int getter, bool amICurrentSpeaker, std::function<bool()> canGiveChallenge) {
    // canGiveChallenge is asked only on the current speaker's client. A seat without a board is
    // skipped.
    if (PlayerInfoPresenter* board = Boards().GetPlayerPresenter(getter))
        board->SetRequestChallengeActive(amICurrentSpeaker && canGiveChallenge());
}

// A negative getter withdraws the earlier choice: no text and no next speaker, just the call to
// the boards.
void UICommonPort::SetAcceptChallenge(int getter) {
    if (getter >= 0) {
        UpdateModerator(About(Texts().giveChallenge, getter));
        Boards().SetNextSpeakerActive(getter);
        Screen().emotionPresenter->DeactiveChallengeOption();
    }
    Boards().SetAcceptChallenge(getter, true);
}

void UICommonPort::ResetPlayerOptions(int kickPlayerId) {
    if (PlayerInfoPresenter* board = Boards().GetPlayerPresenter(kickPlayerId)) board->SetRequestChallengeDeactive();
    Screen().SetEmotionActive(false);
}

void UICommonPort::UpdateReacts(const std::string& react, int giverId) {
    Boards().ShowReact(react, giverId);
}

void UICommonPort::AnnounceSendEmote(const AnnounceSendEmoteCommandUIData& uiData) {
    Screen().emoteMotionPresenter->SendEmote(uiData.SenderId, uiData.GetterId, uiData.EmoteName);
}

void UICommonPort::DeactiveAllEmote() {
    Boards().DeactivateAllEmoteOptions();
}

}  // namespace dezaz::classic
