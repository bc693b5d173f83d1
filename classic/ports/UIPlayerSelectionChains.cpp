// The night's choices that take two steps. The second gets the time that the first has left, if that is a second or
// more.
#include "classic/model/TimersConfig.h"
#include "classic/popups/TogglePresenter.h"
#include "classic/ports/UIPlayerSelectionPort.h"
#include "classic/rules/DezazNightActionSelector.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/PresenterUtilities.h"
#include "classic/ui/Timer.h"
#include "classic/views/ModeratorTextConfig.h"
#include "engine/base/Random.h"
#include "server/support/Utility.h"

namespace dezaz::classic {

using data::SoundType;

namespace {

// Compared with less-than, so exactly one second is still enough for a second question.
constexpr float shortestFollowUp = 1;
// Password n plays entry n - 1. The count below is taken from this list, so adding a sound also
// widens what IsWire accepts and what a time-out can draw.
constexpr SoundType wireSounds[] = {SoundType::Sim1Picked, SoundType::Sim2Picked, SoundType::Sim3Picked,
                                    SoundType::Sim4Picked};
constexpr int wireCount = std::ssize(wireSounds);

// Turns away nobody and 0, and so guards the index into wireSounds.
bool IsWire(int password) {
    return password >= 1 && password <= wireCount;
}

}  // namespace

// The first step of a chain: it reports which action was chosen, not a target. An answer that
// holds no number becomes a shot.
void UIPlayerSelectionPort::WaitForSelectNightActionAbility(float spentTime, RoleList roleType,
                                                            NightActionState nightActionState, TeamsideRole roleSide,
                                                            RoleAnswer doneAction, float timer) {
    StartStep(
        {.spentTime = spentTime,
         .time = timer,
         .onStart = [=, this] { Screen().OpenNightDialoguePopup(nightActionState, roleSide); },
         .onComplete =
             [=](const StepAnswer& code) { Call(doneAction, AnswerOr<int>(code, DezazAction::shot), roleType); }});
}

// The second step after that choice, which arrives as selectedNightAction. Sixth sense and shot
// each open their own question.
void UIPlayerSelectionPort::WaitForShotOrSixSense(float spentTime, const Seats& availablePlayersForShot, bool canAction,
                                                  const SixthSenseData& sixthSenseData, RoleAnswer doneAction,
                                                  int selectedNightAction, float timer) {
    if (!canAction) return PlaySound(SoundType::AskDezazWhenThereIsAFinalShot);
    PlaySound(SoundType::AskBrontickActions);
    if (selectedNightAction == DezazAction::sixthSense)
        return WaitForDravokSixthSenseSelect(sixthSenseData, std::move(doneAction));
    // For any other choice there is nothing to ask here. The countdown keeps the step's length,
    // and doneAction is not called.
    if (selectedNightAction != DezazAction::shot) return StartCountdown(spentTime, timer);
    Ask(
        {.dialogue = NightActionState::Dezaz,
         .side = TeamsideRole::Dezaz,
         .said = &ModeratorTextConfig::youShotSomeone},
        spentTime, availablePlayersForShot, [doneAction](int seat) { Call(doneAction, seat, RoleList::Brontick); },
        timer);
}

// Asks for a seat and then for the role that the player is thought to have. onComplete gets both,
// and is called even when no seat was chosen.
void UIPlayerSelectionPort::WaitForDravokSixthSenseSelect(const SixthSenseData& candidates, RoleAnswer onComplete) {
    const auto guess = [this, roles = candidates.roles, onComplete](int seat) {
        // Without a seat there is no role to guess, so the second step is skipped.
        if (seat < 0) return Call(onComplete, seat, RoleList::Default);
        // This step has its own length. The selector is not reset, so that the chosen player stays
        // marked while the role is guessed.
        StartStep(
            {.time = Timers().GuessRole(),
             .resetSelector = false,
             .onStart = [=, this] { Screen().GuessRolePopup(roles, seat); },
             .onComplete = [=](const StepAnswer& role) { Call(onComplete, seat, AnswerOr(role, RoleList::Default)); }});
    };
    // Read before the next step starts, since that step sets the timer anew. With 12 seconds left
    // the seat question gets 12; with 0.5 it is skipped and nobody is reported.
    const float timeLeft = Screen().timer->RemainSeconds();
    if (timeLeft < shortestFollowUp) return guess(nobody);
    Ask({NightActionState::DezazSixthSense, TeamsideRole::Dezaz}, 0, candidates.players, guess, timeLeft);
}

// Asks for a target, then for a password. doneAction is called only when both were given; the
// other endings report nothing.
void UIPlayerSelectionPort::WaitForSelectToAttachBomb(float spentTime, const Seats& availablePlayers, float fullTime,
                                                      DateTime commandPropagationTime, Callback<int, int> doneAction,
                                                      float timer) {
    const auto arm = [=, this](int seat) {
        // Counted from when the command was sent, not from this step. With a fullTime of 30 and 12
        // seconds gone, 18 are left for the password; with 29.5 gone there is no second question.
        const float timeLeft = fullTime - server::Utility::GetSecondDiff(commandPropagationTime);
        if (seat < 0 || timeLeft < shortestFollowUp) return;
        PlaySound(SoundType::AskBomberToChoosePassword);
        AskForWire(0, timeLeft, [=, this](int password) {
            if (!IsWire(password)) return;
            UpdateModerator(Format(Texts().youSelectedPassword, PresenterUtility::ConvertToPersianNumber(password)));
            Call(doneAction, seat, password);
        });
    };
    // The marks are kept because the target should remain visible while the password is being
    // chosen.
    Ask({.dialogue = NightActionState::BomberAskAction,
         .side = TeamsideRole::Dezaz,
         .sound = SoundType::AskActionsBomber,
         .said = &ModeratorTextConfig::youTargetedSomeone,
         .keepsMarks = true},
        spentTime, availablePlayers, arm, timer);
}

void UIPlayerSelectionPort::WaitForSelectToChoosePassword(float spentTime, bool canSelect, Answer onComplete,
                                                          float fullTime) {
    // A negative value stands for the length of the early midday sleep.
    if (fullTime < 0) fullTime = Timers().EarlyMidDaySleep();
    if (!canSelect) return StartCountdown(spentTime, fullTime);
    // Unlike the bomber's question, this one passes on every answer. Just the sound depends on a
    // valid password.
    AskForWire(spentTime, fullTime, [this, onComplete](int password) {
        if (IsWire(password)) PlaySound(wireSounds[password - 1]);
        Call(onComplete, password);
    });
}

// Shared by the one who sets the password and the one who guesses it.
void UIPlayerSelectionPort::AskForWire(float spentTime, float time, Answer onComplete) {
    // A password is drawn in advance as the time-out answer, so silence still gives one. The upper
    // argument is one past the last password: 5 with four sounds.
    StartStep({.spentTime = spentTime,
               .time = time,
               .onTimeoutData = Random::Range(1, wireCount + 1),
               .onStart = [this] { Screen().OpenGunnerNightDialoguePopup(NightActionState::Bomber); },
               .onComplete = [onComplete](const StepAnswer& wire) { Call(onComplete, AnswerOr(wire, nobody)); }});
}

// An empty letter is passed on too; only the moderator's line differs. Two of the parameters are
// ignored, and the step's length comes from timer.
void UIPlayerSelectionPort::WaitForKestruneLetter(float spentTime, float, DateTime,
                                                  Callback<const std::string&> doneAction, float timer) {
    WriteMessage(
        spentTime, timer, [this] { UpdateModerator("نامه بنویس"); },
        [this, doneAction](const std::string& letter) {
            UpdateModerator(letter.empty() ? " نامه ای ننوشتی " : " نامه رو نوشتی ");
            Call(doneAction, letter);
        });
}

// Asks for a player, then for the kind of bullet. Without a seat the chain stops, and doneAction
// is not called.
void UIPlayerSelectionPort::WaitForGivingGun(NightStateType, float spentTime, const Seats& availablePlayers,
                                             int blankGunCountCurrent, int realGunCountCurrent,
                                             Callback<int, BulletType> doneAction, float timer) {
    const auto load = [=, this](int seat) {
        if (seat < 0) return;
        // Whether the gunner chose himself is settled here, because the second question no longer
        // knows the seat.
        AskForBullet(blankGunCountCurrent, realGunCountCurrent, seat == GetMyId(),
                     [=](BulletType bullet) { Call(doneAction, seat, bullet); });
    };
    Ask({.dialogue = NightActionState::Gunner,
         .sound = SoundType::AskActionsGunner,
         .said = &ModeratorTextConfig::youTargetedSomeone,
         .keepsMarks = true},
        spentTime, availablePlayers, load, timer);
}

void UIPlayerSelectionPort::AskForBullet(int blankCount, int realCount, bool isForMyself,
                                         Callback<BulletType> onComplete) {
    // Taken before the new step replaces the timer. The two questions thus share one span of time.
    const float timeLeft = Screen().timer->RemainSeconds();
    if (timeLeft < shortestFollowUp) return;
    // Run for the popup's toggles. Each gets the stock of its own bullet, and the cast to a
    // reference throws if a toggle is of another type.
    const auto stock = [=](TogglePresenter& toggle) {
        const bool isReal = toggle.GetToggleId() == ToggleId::RealBullet;
        dynamic_cast<GunnerTogglePresenter&>(toggle).Init(isReal ? realCount : blankCount);
        // A gunner may give himself a blank but not a real bullet. It comes after Init, so that
        // Init cannot undo it.
        if (isReal && isForMyself) toggle.SetCanSelect(false);
    };
    const auto open = [this, stock] {
        PlaySound(SoundType::BlankBulletGunner);
        Screen().OpenGunnerNightDialoguePopup(NightActionState::GunnerBulletsType, stock);
    };
    StartStep({.time = timeLeft,
               .onTimeoutData = nobody,
               .onStart = open,
               .onComplete = [onComplete](const StepAnswer& kind) {
                   // The toggle's answer is used directly as the number of the BulletType, so the
                   // two numberings must stay in step.
                   Call(onComplete, static_cast<BulletType>(AnswerOr(kind, nobody)));
               }});
}

}  // namespace dezaz::classic
