/*
 * Lets an agent take the place of the screens on which a person picks players, roles and numbers.
 * The Wait methods count down and answer through their callback, while the popup methods only
 * start the countdown and report that they are done. A caller has to be ready for the callback to
 * run before the call returns, after a pause if the agent is lively, or not at all if a script
 * tells him to stay silent.
 */
#pragma once

#include "classic/agents/AIPortController.h"
#include "classic/ports/IPlayerSelectionPort.h"

namespace dezaz::classic {

// Has no fields of its own. The base keeps a reference to the model, so the port must not be used
// once the model is gone.
class AIPlayerSelectionPort final : public AIPortController, public IPlayerSelectionPort {
public:
    using AIPortController::AIPortController;

    void WaitForSilentOfLambsSelect(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                    float timer) override;
    void WaitForGreenPathSelect(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                float timer) override;
    void WaitForRedCarpetSelect(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                float timer) override;
    void WaitForVertigoSelect(float spentTime, const Seats& availablePlayers, Answer doneAction, float timer) override;
    void WaitForSelectToHeal(float spentTime, const Seats& availablePlayers, Answer doneAction, float timer) override;
    void WaitForSelectToInquire(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                float timer) override;
    void WaitForSelectToSilence(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                float timer) override;
    void WaitForSelectToFinalShot(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                  float timer) override;
    // The default depends only on the order of the list, so an agent with neither mind nor script
    // gives the same answer each time for the same offer.
    void WaitForSelectToDisableAbility(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                       float timer) override;
    void WaitForSelectToNegotiatePlayer(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                        float timer) override;
    void WaitForSelectToRevive(float spentTime, const Seats& availablePlayers, Answer doneAction, float timer) override;
    // The last three inputs other than the callback have no influence: the vote is the same
    // whoever stands in defence and whether or not he may vote.
    void WaitForFinalVote(float spentTime, const Seats& inDefensePlayers, bool canIVote, Answer doneAction,
                          float timer) override;
    // The exposed flag and the selector's seat do not affect the guess.
    void WaitForBeautifulMindSelect(float spentTime, const Seats& availablePlayers, bool murrovaneIsExposed,
                                    int selectorId, RoleAnswer doneAction, float timer) override;
    // With canSelect false the callback never runs, so the caller needs another way to end the
    // step, such as the timeout.
    void WaitForHandshake(float spentTime, const Seats& availablePlayers, Answer doneAction, int voter, bool canSelect,
                          float timer) override;
    // Takes two lists because the agent first decides which side to aim at and then draws a seat
    // from that side alone.
    void WaitForSelectToSnipe(float spentTime, const Seats& citizens, const Seats& dezazes, Answer doneAction,
                              float timer) override;
    void WaitForSelectToDezazTarget(float spentTime, const Seats& availablePlayers, bool canAction, Answer doneAction,
                                    bool isDrHalvenor, float timer) override;
    void WaitForSelectKestruneTarget(float spentTime, const Seats& availablePlayers, bool canAction, Answer onComplete,
                                     float timer) override;
    void WaitForSelectMurrovaneTarget(float spentTime, const Seats& availablePlayers, bool canAction, Answer onComplete,
                                      float timer, bool sendInstantly) override;
    // Going over the limit does not cancel the question; it still leads to an answer, drawn from
    // an empty offer.
    void WaitForSelectTavrosk(float spentTime, bool hasLimitExceeded, const Seats& availablePlayers, Answer doneAction,
                              float timer) override;
    // The callback receives a seat and a role together. With neither mind nor script these are
    // nobody and RoleList::Default.
    void WaitForShotOrSixSense(float spentTime, const Seats& availablePlayersForShot, bool canAction,
                               const SixthSenseData& sixthSenseData, RoleAnswer doneAction, int selectedNightAction,
                               float timer) override;
    // The callback takes the seat first and the bomb's number second. Both are plain integers, so
    // the compiler will not notice if they are swapped.
    void WaitForSelectToAttachBomb(float spentTime, const Seats& availablePlayers, float fullTime,
                                   DateTime commandPropagationTime, Callback<int, int> doneAction,
                                   float timer) override;
    // Although it uses the same callback type as the requests for a seat and a role, the first
    // value here is an action code.
    void WaitForSelectNightActionAbility(float spentTime, RoleList roleType, NightActionState nightActionState,
                                         TeamsideRole roleSide, RoleAnswer doneAction, float timer) override;
    // The text is a temporary that lasts only as long as the callback, so a receiver that wants to
    // keep it has to copy it.
    void WaitForKestruneLetter(float spentTime, float fullTime, DateTime commandPropagationTime,
                               Callback<const std::string&> doneAction, float timer) override;
    // fullTime plays the part that timer plays elsewhere, and defaultTimer is accepted for it too.
    void WaitForSelectToChoosePassword(float spentTime, bool canSelect, Answer onComplete, float fullTime) override;
    void WaitForGivingGun(NightStateType nightState, float spentTime, const Seats& availablePlayers,
                          int blankGunCountCurrent, int realGunCountCurrent, Callback<int, BulletType> doneAction,
                          float timer) override;
    // The popups all go through Notice: the game moves on at once while the countdown may still be
    // running.
    void ShowDisableAbilityPopup(float spentTime, Action doneAction, float timer) override {
        Notice(spentTime, doneAction, timer);
    }
    void ShowSuccessfulNegotiationPopupForCitizen(float spentTime, Action doneAction, float timer) override {
        Notice(spentTime, doneAction, timer);
    }
    void ShowSuccessfulNegotiationPopupForDezaz(float spentTime, Action doneAction, float timer) override {
        Notice(spentTime, doneAction, timer);
    }
    void ShowFailedfulNegotiationPopupForDezaz(float spentTime, Action doneAction, float timer) override {
        Notice(spentTime, doneAction, timer);
    }
    void NotifyQuillardModeratorElimination(float spentTime, Action doneAction, float timer) override {
        Notice(spentTime, doneAction, timer);
    }
    // No times are passed in, so no countdown is started and Notice is not used.
    void AnnounceEarlyMidDaySleep(Action onComplete) override { Call(onComplete); }

    // These last overrides have no callback to run and no state to update.
    void AnnounceGettingAliveToRevivedPlayer() override {}
    void ChangeGodPanelState(GodState) override {}
    void UpdateChangeHostStatus(bool) override {}

private:
    // The callback comes by reference, but Respond copies it when the answer is delayed, so it
    // need not outlive the call.
    void PickAtRandom(Question question, float spentTime, const Seats& offered, const Answer& doneAction,
                      float timer) const;
    // Asks no question, which is why it takes neither a Question nor a list.
    void Notice(float spentTime, const Action& doneAction, float timer) const;
};

}  // namespace dezaz::classic
