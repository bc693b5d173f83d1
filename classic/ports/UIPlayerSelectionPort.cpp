/*
 * Turns requests for a player's choice into timed questions on the screen. Most of them describe
 * themselves in a Question and go through Ask, which opens the dialogue, waits in SelectPlayer,
 * writes the moderator's reply and passes the seat on; a negative seat means that nobody was
 * chosen. Wrappers add to this path: AskForCard checks the table for left-over cards, and Delayed
 * holds the answer back for a second. Notices have no answer and use a bare timed step. The midday
 * votes first show a sleep overlay and start their step from its callback.
 */
#include "classic/ports/UIPlayerSelectionPort.h"

#include "classic/boards/PlayerInfoPresenter.h"
#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/gamemaster/MainGodPanelPresenter.h"
#include "classic/model/TimersConfig.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/Timer.h"
#include "classic/views/ModeratorTextConfig.h"

namespace dezaz::classic {

using data::SoundType;
using Dialogue = NightActionState;
using Said = ModeratorTextConfig;

// Players, times and the callback are passed separately from the question, which holds only what
// differs from role to role. The lambdas keep copies, because they run after the caller's
// arguments are gone.
void UIPlayerSelectionPort::Ask(const Question& question, float spentTime, const Seats& players, Answer doneAction,
                                float timer) {
    const auto open = [this, question] {
        // Sound and reply are both optional; a question that leaves them out is asked silently and
        // answered without a line.
        if (question.sound) PlaySound(*question.sound);
        UpdateModerator(Texts().empty);
        Screen().OpenNightDialoguePopup(question.dialogue, question.side);
    };
    const auto answer = [this, said = question.said, doneAction](int seat) {
        // said is a pointer to a member of the moderator's texts, so the text is looked up when
        // the answer comes. Without a seat no line is written, but doneAction is still called.
        if (seat >= 0 && said) UpdateModerator(About(Texts().*said, seat));
        Call(doneAction, seat);
    };
    // keepsMarks is turned round here: a question that wants the marks kept asks for no reset of
    // the selector.
    SelectPlayer({.spentTime = spentTime,
                  .availablePlayers = players,
                  .time = timer,
                  .canSelectRandom = question.isRandomAtTimeout,
                  .resetSelector = !question.keepsMarks,
                  .onStart = open,
                  .onComplete = answer});
}

void UIPlayerSelectionPort::AskForCard(const Question& question, float spentTime, const Seats& players,
                                       Answer doneAction, float timer) {
    // Has to come before the question, so that a card from an earlier last move is dealt with
    // before the new dialogue opens.
    Screen().CheckLastMoveCardsRemainsOnTable();
    Ask(question, spentTime, players, std::move(doneAction), timer);
}

// Ask writes its line before it calls the answer, so the player has a second to read it before the
// game moves on. A negative seat is held back just the same.
IPlayerSelectionPort::Answer UIPlayerSelectionPort::Delayed(Answer doneAction) {
    return [this, doneAction](int seat) { Delay(1, [=] { Call(doneAction, seat); }); };
}

// The citizens' nights

void UIPlayerSelectionPort::WaitForSelectToHeal(float spentTime, const Seats& players, Answer doneAction, float timer) {
    Ask({.dialogue = Dialogue::Doctor, .sound = SoundType::AskActionsDoctor, .said = &Said::youHealedSomeone},
        spentTime, players, doneAction, timer);
}

void UIPlayerSelectionPort::WaitForSelectToSnipe(float spentTime, const Seats& citizens, const Seats& dezazes,
                                                 Answer doneAction, float timer) {
    // Works on a copy and joins the two groups into one list, citizens first. The question itself
    // does not say which group a player came from.
    Seats players = citizens;
    players.insert(players.end(), dezazes.begin(), dezazes.end());
    Ask({.dialogue = Dialogue::Professional, .sound = SoundType::AskActionsProfessional, .said = &Said::youShotSomeone},
        spentTime, players, doneAction, timer);
}

void UIPlayerSelectionPort::WaitForSelectToInquire(float spentTime, const Seats& players, Answer doneAction,
                                                   float timer) {
    Ask({.dialogue = Dialogue::Detective,
         .sound = SoundType::AskActionsDetective,
         .said = &Said::youAskedSomeonesInquiry},
        spentTime, players, doneAction, timer);
}

void UIPlayerSelectionPort::WaitForSelectToSilence(float spentTime, const Seats& players, Answer doneAction,
                                                   float timer) {
    Ask({.dialogue = Dialogue::Psychiatrist,
         .sound = SoundType::AskActionsPsychiatrist,
         .said = &Said::youSilencedSomeone},
        spentTime, players, doneAction, timer);
}

// The limit changes what is shown, not how long it takes: both ways run a step with the same
// spentTime and timer.
void UIPlayerSelectionPort::WaitForSelectTavrosk(float spentTime, bool hasLimitExceeded, const Seats& players,
                                                 Answer doneAction, float timer) {
    if (!hasLimitExceeded) {
        return Ask(
            {.dialogue = Dialogue::Tavrosk, .sound = SoundType::AskActionTavrosk, .said = &Said::youAwakenedSomeone},
            spentTime, players, doneAction, timer);
    }
    // Whatever the step's answer is, nobody is reported, so a player past his limit cannot awaken
    // anyone.
    StartStep({.spentTime = spentTime,
               .time = timer,
               .onStart = [this] { UpdateModerator(Texts().abilityLimitExceeded); },
               .onComplete = [doneAction](const StepAnswer&) { Call(doneAction, nobody); }});
}

void UIPlayerSelectionPort::WaitForSelectToRevive(float spentTime, const Seats& players, Answer doneAction,
                                                  float timer) {
    // With no one to choose from, no dialogue opens. The countdown still runs for its full length,
    // while nobody is reported without waiting for it.
    if (players.empty()) {
        // On the host nothing else would end this part of the night.
        StartCountdown(spentTime, timer);
        return Call(doneAction, nobody);
    }
    const auto revive = [this, doneAction](int seat) {
        if (seat < 0) {
            // Ask writes a line for a real seat only, so the refusal has to be written here.
            UpdateModerator(Texts().youRevivedNoOne);
        } else if (PlayerInfoPresenter* board = Boards().GetPlayerPresenter(seat)) {
            // The dead mark goes before the revival is shown. A seat without a board skips all
            // three calls but is still reported below.
            board->SetDead(false, true);
            board->ShowRevival();
            board->DeactivateSelected();
        }
        Call(doneAction, seat);
    };
    Ask({.dialogue = Dialogue::Thessamar, .sound = SoundType::AskActionTavrosk, .said = &Said::youRevivedSomeone},
        spentTime, players, revive, timer);
}

// The nights of the dezaz and of the independents

void UIPlayerSelectionPort::WaitForSelectToDezazTarget(float spentTime, const Seats& players, bool canAction,
                                                       Answer doneAction, bool isDrHalvenor, float timer) {
    // Without the right to act just the sound plays: no question is opened and doneAction is not
    // called.
    if (!canAction) return PlaySound(SoundType::AskDezazWhenThereIsAFinalShot);
    // The values stand in the order of Question's fields: dialogue, side, sound, reply. A field
    // put in between would shift them.
    Ask({isDrHalvenor ? Dialogue::DrHalvenorShot : Dialogue::Dezaz, TeamsideRole::Dezaz, SoundType::AskActionsDezaz,
         &Said::youTargetedSomeone},
        spentTime, players, Delayed(doneAction), timer);
}

void UIPlayerSelectionPort::WaitForSelectToDisableAbility(float spentTime, const Seats& players, Answer doneAction,
                                                          float timer) {
    // The marks of earlier choices stay on the board, unlike in the other nights that do not set
    // keepsMarks.
    Ask({.dialogue = Dialogue::Magician,
         .side = TeamsideRole::Dezaz,
         .sound = SoundType::AskActionsMagician,
         .said = &Said::youCanceledAbilitySomeone,
         .keepsMarks = true},
        spentTime, players, doneAction, timer);
}

void UIPlayerSelectionPort::WaitForSelectToNegotiatePlayer(float spentTime, const Seats& players, Answer doneAction,
                                                           float timer) {
    // Neither sound nor reply is given, so after the choice the moderator's line stays empty.
    Ask({Dialogue::Pemberlow, TeamsideRole::Dezaz}, spentTime, players, doneAction, timer);
}

void UIPlayerSelectionPort::WaitForSelectKestruneTarget(float spentTime, const Seats& players, bool canAction,
                                                        Answer onComplete, float timer) {
    if (!canAction) return PlaySound(SoundType::AskDezazWhenThereIsAFinalShot);
    Ask({Dialogue::Kestrune, TeamsideRole::Independent, SoundType::AskActionsKestrune, &Said::youTargetedSomeone},
        spentTime, players, Delayed(onComplete), timer);
}

void UIPlayerSelectionPort::WaitForSelectMurrovaneTarget(float spentTime, const Seats& players, bool canAction,
                                                         Answer onComplete, float timer, bool) {
    if (!canAction) return PlaySound(SoundType::AskDezazWhenThereIsAFinalShot);
    // The curse appears as soon as the answer is there, while the answer itself is passed on a
    // second later. Delayed wraps onComplete alone, so that the picture does not wait.
    const auto curse = [this, answer = Delayed(onComplete)](int seat) {
        Screen().SetWizardCurseOnThePlayer(seat);
        answer(seat);
    };
    // Asks with the kestrune's dialogue and sound. Unlike his question, this one allows a random
    // player at time-out.
    Ask({.dialogue = Dialogue::Kestrune,
         .side = TeamsideRole::Independent,
         .sound = SoundType::AskActionsKestrune,
         .said = &Said::youTargetedSomeone,
         .isRandomAtTimeout = true},
        spentTime, players, curse, timer);
}

// Last-move cards

void UIPlayerSelectionPort::WaitForSelectToFinalShot(float spentTime, const Seats& players, Answer doneAction,
                                                     float timer) {
    // No side is named, so Question's default applies, as for the other cards.
    AskForCard({.dialogue = Dialogue::FinalShot, .said = &Said::youShotSomeone}, spentTime, players, doneAction, timer);
}

void UIPlayerSelectionPort::WaitForVertigoSelect(float spentTime, const Seats& players, Answer doneAction,
                                                 float timer) {
    AskForCard({.dialogue = Dialogue::Vertigo, .said = &Said::youGaveSomeoneVertigo}, spentTime, players, doneAction,
               timer);
}

void UIPlayerSelectionPort::WaitForSilentOfLambsSelect(float spentTime, const Seats& players, Answer doneAction,
                                                       float timer) {
    // Silence does not forfeit this card: a random choice is allowed when the time is up.
    AskForCard({.dialogue = Dialogue::SilentOfLambs, .isRandomAtTimeout = true}, spentTime, players, doneAction, timer);
}

void UIPlayerSelectionPort::WaitForGreenPathSelect(float spentTime, const Seats& players, Answer doneAction, float) {
    // The caller's timer is ignored in favour of defaultTimer; the red carpet below does the same.
    AskForCard({Dialogue::GreenPath}, spentTime, players, doneAction, defaultTimer);
}

void UIPlayerSelectionPort::WaitForRedCarpetSelect(float spentTime, const Seats& players, Answer doneAction, float) {
    AskForCard({Dialogue::RedCarpet}, spentTime, players, doneAction, defaultTimer);
}

// The player picks a seat and never a role. Seat 3 is reported with Murrovane, a negative seat
// with Default, so both values always fit together.
void UIPlayerSelectionPort::WaitForBeautifulMindSelect(float spentTime, const Seats& players, bool murrovaneIsExposed,
                                                       int, RoleAnswer doneAction, float timer) {
    const auto answer = [doneAction](int seat) {
        Call(doneAction, seat, seat < 0 ? RoleList::Default : RoleList::Murrovane);
    };
    // Whether the murrovane is already exposed changes only the dialogue, not the answer.
    AskForCard({murrovaneIsExposed ? Dialogue::BeautifulMindForCursed : Dialogue::BeautifulMindForMurrovane}, spentTime,
               players, answer, timer);
}

// Notices

void UIPlayerSelectionPort::Notify(NightActionState dialogue, TeamsideRole side, float spentTime, float timer) {
    StartStep({.spentTime = spentTime, .time = timer, .onTimeoutData = 0, .onStart = [=, this] {
                   Screen().OpenNightDialoguePopup(dialogue, side);
               }});
}

void UIPlayerSelectionPort::ShowDisableAbilityPopup(float spentTime, Action, float timer) {
    PlaySound(SoundType::EnchantedPlayer);
    Notify(Dialogue::DisableAbility, TeamsideRole::Citizen, spentTime, timer);
}

// Besides the notice, the player's own board takes on the dezaz side at once, without waiting for
// the step to end.
void UIPlayerSelectionPort::ShowSuccessfulNegotiationPopupForCitizen(float spentTime, Action, float timer) {
    Notify(Dialogue::SuccessfulNegotiationForCitizen, TeamsideRole::Citizen, spentTime, timer);
    if (auto* board = Boards().GetPlayerPresenter(GetMyId()))
        board->SetupPublicRole(RoleList::NormalDezaz, TeamsideRole::Dezaz, false);
}

void UIPlayerSelectionPort::ShowSuccessfulNegotiationPopupForDezaz(float spentTime, Action, float timer) {
    Notify(Dialogue::SuccessfulNegotiationForDezaz, TeamsideRole::Dezaz, spentTime, timer);
}

void UIPlayerSelectionPort::ShowFailedfulNegotiationPopupForDezaz(float spentTime, Action, float timer) {
    Notify(Dialogue::FailedNegotiationForDezaz, TeamsideRole::Dezaz, spentTime, timer);
}

void UIPlayerSelectionPort::NotifyQuillardModeratorElimination(float spentTime, Action, float timer) {
    Notify(Dialogue::QuillardModeratorElimination, TeamsideRole::Citizen, spentTime, timer);
}

// Opens the dialogue with no step and no timer around it, so closing it is not arranged here.
void UIPlayerSelectionPort::AnnounceGettingAliveToRevivedPlayer() {
    Screen().OpenNightDialoguePopup(Dialogue::AnnounceGettingAliveToRevivedPlayer, TeamsideRole::Citizen);
}

// The day

void UIPlayerSelectionPort::FallAsleepAtMidDay(const std::string& text, const Template& picture, SoundType sound,
                                               Action onAsleep) {
    Screen().ResetAllVoiceStateOptions();
    PlayMusic(SoundType::SecondVoteBGM, 0.2f);
    // The timer of the step before must be stopped first, or its time-out could fall into the
    // sleep.
    Screen().timer->StopHostTimer();
    UpdateTextOverlayWithSpine(text, std::move(onAsleep), picture);
    PlaySound(sound);
}

void UIPlayerSelectionPort::AnnounceEarlyMidDaySleep(Action onComplete) {
    FallAsleepAtMidDay(Texts().earlyMidDaySleep, Texts().earlyMidDaySleepImage,
                       SoundType::GameStagesStartEarlyMidDaySleep, std::move(onComplete));
    // Written after the overlay has been started, so it does not wait for the sleep to end.
    UpdateModerator(Texts().earlyMidDaySleepModerator);
}

// Voters and the others both get a step of MidDaySleep length, so the sleep lasts equally long for
// all. The timer passed in is not used.
void UIPlayerSelectionPort::WaitForFinalVote(float spentTime, const Seats& inDefensePlayers, bool canIVote,
                                             Answer doneAction, float) {
    const auto watch = [this, inDefensePlayers] {
        UpdateModerator(Texts().canNotVote);
        Boards().SetShowPlayers(false, inDefensePlayers);
    };
    // Those who may not vote still report nobody. The boards are restored first, because the
    // callback may already begin the next part of the day.
    const auto abstain = [this, doneAction](const StepAnswer&) {
        Boards().SetShowPlayers(true);
        Call(doneAction, nobody);
    };
    FallAsleepAtMidDay(Texts().midDaySleep, Texts().midDaySleepImage, SoundType::GameStagesStartMidDaySleep, [=, this] {
        // The right to vote decides which step starts, but only after the overlay; both kinds of
        // player fall asleep in the same way.
        if (canIVote) return AskForFinalVote(spentTime, inDefensePlayers, doneAction);
        StartStep({.spentTime = spentTime, .time = Timers().MidDaySleep(), .onStart = watch, .onComplete = abstain});
    });
}

// Hides and highlights when the step starts, and undoes the hiding in its answer. Keep the two in
// pairs.
void UIPlayerSelectionPort::AskForFinalVote(float spentTime, const Seats& defendants, Answer doneAction) {
    const auto open = [this, defendants] {
        UpdateModerator(Texts().waitForFinalVote);
        Boards().SetShowPlayers(false, defendants);
        Screen().ActivePlayersGlow(defendants, PlayerGlowType::Orange, true);
        Screen().OpenNightDialoguePopup(Dialogue::FinalVote, TeamsideRole::Citizen);
    };
    // The boards are restored before the vote is passed on, and the moderator's line comes last,
    // so it replaces whatever the callback may have written.
    const auto vote = [this, doneAction](int seat) {
        Boards().SetShowPlayers(true);
        Call(doneAction, seat);
        UpdateModerator(seat < 0 ? Texts().youNotVoteFinalVote : About(Texts().yourFinalVote, seat));
    };
    SelectPlayer({.spentTime = spentTime,
                  .availablePlayers = defendants,
                  .time = Timers().MidDaySleep(),
                  .onStart = open,
                  .onComplete = vote});
}

// The same step runs for the one who selects and for those who watch him, so the time is shown at
// his seat on every client.
void UIPlayerSelectionPort::WaitForHandshake(float spentTime, const Seats& players, Answer doneAction, int voter,
                                             bool canSelect, float) {
    const auto open = [=, this] {
        if (!canSelect) return UpdateModerator(About(Texts().someoneIsSelectingPlayer, voter));
        UpdateModerator(Texts().waitForHandshakeSelect);
        Screen().OpenNightDialoguePopup(Dialogue::Handshake, TeamsideRole::Citizen);
    };
    Screen().ResetAllVoiceStateOptions();
    SelectPlayer({.spentTime = spentTime,
                  .availablePlayers = canSelect ? players : Seats{},
                  .timerType = TimerType::OnPlayer,
                  .timedPlayerId = voter,
                  .canSelectRandom = true,
                  .onStart = open,
                  .onComplete = std::move(doneAction)});
}

void UIPlayerSelectionPort::ChangeGodPanelState(GodState state) {
    Screen().godPanelPresenter->ChangeGodState(state);
}

void UIPlayerSelectionPort::UpdateChangeHostStatus(bool state) {
    // Only records the state; nothing on the screen changes here.
    hasUnHandledChangeHost = state;
}

}  // namespace dezaz::classic
