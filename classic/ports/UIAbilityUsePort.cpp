/*
 * Runs the decision steps of the die-hard, the mayor and the guardian. Each method describes its
 * step with a length, a start action and a completion action, and leaves the countdown to the base
 * class. The start action plays the moderator's sounds and opens the dialogue; the completion
 * action turns the result into the value the match expects. Follow-up work is put behind
 * AfterLastSound where it must not cut into the speech.
 */
#include "classic/ports/UIAbilityUsePort.h"

#include "classic/model/TimersConfig.h"
#include "classic/ports/PortsStaticTexts.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/PresenterUtilities.h"
#include "classic/views/ModeratorTextConfig.h"
#include "server/support/Utility.h"

namespace dezaz::classic {

using data::SoundType;

void UIAbilityUsePort::WaitForDeadAnnounceInquiry(float spentTime, Callback<bool> doneAction, float) {
    const auto ask = [this] {
        PlaySound(SoundType::AskActionsDiehard);
        Screen().OpenNightDialoguePopup(NightActionState::Diehard, TeamsideRole::Citizen);
    };
    // Silence counts as a no: the timeout yields false, and AnswerOr falls back to false as well.
    StartStep({.spentTime = spentTime,
               .onTimeoutData = false,
               .onStart = ask,
               .onComplete = [doneAction](const StepAnswer& answer) { Call(doneAction, AnswerOr(answer, false)); }});
}

void UIAbilityUsePort::WaitForMayorAction(float spentTime, const Seats& availablePlayers, bool canAction, bool amIMayor,
                                          Callback<int> doneAction) {
    // Captures by value, because the step goes on after this method has returned and its arguments
    // are gone.
    const auto wake = [=, this] {
        PlaySound(SoundType::WakeupMayor);
        AfterLastSound([=, this] { AskMayor(canAction, amIMayor); });
    };
    // Holds the decision back until the confirmation has been heard, so the next command does not
    // start over it.
    const auto confirm = [this, doneAction](int decision) {
        PlaySound(SoundType::StoryTellerConfirm);
        AfterLastSound([=] { Call(doneAction, decision); });
    };
    // The other players wait three seconds longer than the mayor. If he has 20 seconds they count
    // 23, which leaves time for his answer to arrive before their own countdown ends.
    SelectPlayer({.spentTime = spentTime,
                  .availablePlayers = availablePlayers,
                  .time = Timers().WaitForMayor() + (amIMayor ? 0.f : 3.f),
                  .onStart = wake,
                  .onComplete = confirm});
}

// The role is checked before canAction, so a player who is not the mayor gets the waiting line
// whatever canAction says. The dialogue opens when both flags are true.
void UIAbilityUsePort::AskMayor(bool canAction, bool amIMayor) {
    PlaySound(SoundType::AskActionsMayor);
    if (!amIMayor) return UpdateModerator(PortsStaticTexts::WaitingForMayorsDecision);
    if (!canAction) return UpdateModerator(PortsStaticTexts::YouCannotUseYourAbility);
    UpdateModerator(PortsStaticTexts::YouCanUseYourAbility);
    Screen().OpenNightDialoguePopup(NightActionState::MayorDecision, TeamsideRole::Citizen);
}

// Takes one of three ways: a bare countdown for a player who cannot select, the bomb's password
// for one who is to see it, or the question itself.
void UIAbilityUsePort::WaitForGuardianAction(float spentTime, bool canSelect, bool showPassword, int password,
                                             DateTime commandPropagationTime, Callback<float> showPasswordUI,
                                             Callback<int> onComplete) {
    // Here -1 means that the guardian steps in, unlike in IPlayerSelectionPort, where -1 stands
    // for nobody. The -2 is what the match receives for no sacrifice.
    constexpr int intervenes = -1, noSacrifice = -2;
    const float length = Timers().EarlyMidDaySleep();
    if (!canSelect) return StartCountdown(spentTime, length);
    if (showPassword) {
        return UpdateTextOverlay(
            Format(Texts().bombPasswordForGuardian, PresenterUtility::ConvertToPersianNumber(password)),
            [=] { Call(showPasswordUI, length); });
    }

    const auto onDecided = [=, this](const StepAnswer& answer) {
        if (answer == StepAnswer(intervenes)) {
            PlaySound(SoundType::GuardianIntervenes);
            // The time left is worked out when the sound has ended and not when the answer came.
            // With a length of 30 and 12 seconds since the command went out, the password screen
            // gets 18.
            AfterLastSound(
                [=] { Call(showPasswordUI, length - server::Utility::GetSecondDiff(commandPropagationTime)); });
        } else if (answer == StepAnswer(noSacrifice)) {
            PlaySound(SoundType::NoSacrificeGuardian);
            // The plus sign turns the constant into a plain int value, so Call is not bound to the
            // local name.
            AfterLastSound([=] { Call(onComplete, +noSacrifice); });
        } else {
            // A step that ends without either decision counts as no sacrifice too, but without the
            // sound.
            Call(onComplete, +noSacrifice);
        }
    };
    PlaySounds({SoundType::WakeupGuardian, SoundType::AskActionsGuardian});
    StartStep(
        {.spentTime = spentTime,
         .time = length,
         .onStart = [this] { Screen().OpenNightDialoguePopup(NightActionState::Guardian, TeamsideRole::Citizen); },
         .onComplete = onDecided});
}

}  // namespace dezaz::classic
