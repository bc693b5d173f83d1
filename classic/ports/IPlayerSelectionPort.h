/*
 * Defines how the match puts a choice before the local player, and the notices shown when there is
 * nothing to choose. A WaitFor call hands over the permitted seats, the seconds already spent and
 * the length of the step, and the result comes back through its callback. That result is a seat, a
 * seat with a role, password or bullet type, or a text. The match keeps the rules on its own side,
 * so the port needs no knowledge of who may be chosen or why.
 */
#pragma once

#include <string>

#include "classic/model/Enums.h"
#include "engine/base/Action.h"
#include "engine/base/DateTime.h"

namespace dezaz::classic {

// As the length of a step: the port picks its own.
inline constexpr float defaultTimer = -1;

// Travels with WaitForShotOrSixSense beside the seats that may be shot, so the seats open to a
// guess can differ from those open to a shot.
struct SixthSenseData {
    Seats players;
    Roles roles;
};

// How the match asks the local player to choose. The match decides who may be chosen; the port runs the countdown,
// of which spentTime seconds have already passed on the host, and answers a seat, or -1 for nobody.
class IPlayerSelectionPort {
public:
    using Answer = Callback<int>;
    using RoleAnswer = Callback<int, RoleList>;

    virtual ~IPlayerSelectionPort() = default;

    // The answer can arrive long after this call has returned, so an implementation copies
    // availablePlayers if it still needs the list. The same holds for the calls below. With a
    // timer of 20 and a spentTime of 5, the player has 15 seconds left; a timer of defaultTimer
    // leaves the 20 to the port.
    virtual void WaitForSilentOfLambsSelect(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                            float timer) = 0;
    virtual void WaitForGreenPathSelect(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                        float timer) = 0;
    virtual void WaitForRedCarpetSelect(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                        float timer) = 0;
    virtual void WaitForVertigoSelect(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                      float timer) = 0;
    virtual void WaitForSelectToHeal(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                     float timer) = 0;
    virtual void WaitForSelectToInquire(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                        float timer) = 0;
    virtual void WaitForSelectToSilence(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                        float timer) = 0;
    virtual void WaitForSelectToFinalShot(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                          float timer) = 0;
    virtual void WaitForSelectToDisableAbility(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                               float timer) = 0;
    virtual void WaitForSelectToNegotiatePlayer(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                                float timer) = 0;
    virtual void WaitForSelectToRevive(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                       float timer) = 0;

    // The right to vote is a flag of its own, so the call can also be made for a player who may
    // not vote while the list still names everyone in defence.
    virtual void WaitForFinalVote(float spentTime, const Seats& inDefensePlayers, bool canIVote, Answer doneAction,
                                  float timer) = 0;
    // A guess needs two parts, so the callback carries the role beside the seat.
    virtual void WaitForBeautifulMindSelect(float spentTime, const Seats& availablePlayers, bool murrovaneIsExposed,
                                            int selectorId, RoleAnswer doneAction, float timer) = 0;
    virtual void WaitForHandshake(float spentTime, const Seats& availablePlayers, Answer doneAction, int voter,
                                  bool canSelect, float timer) = 0;
    // The seats come split by side, but the answer is a single seat. It does not say which list it
    // was taken from, so the match has to work that out again if it matters.
    virtual void WaitForSelectToSnipe(float spentTime, const Seats& citizens, const Seats& dezazes, Answer doneAction,
                                      float timer) = 0;
    virtual void WaitForSelectToDezazTarget(float spentTime, const Seats& availablePlayers, bool canAction,
                                            Answer doneAction, bool isDrHalvenor, float timer) = 0;
    virtual void WaitForSelectKestruneTarget(float spentTime, const Seats& availablePlayers, bool canAction,
                                             Answer onComplete, float timer) = 0;
    virtual void WaitForSelectMurrovaneTarget(float spentTime, const Seats& availablePlayers, bool canAction,
                                              Answer onComplete, float timer, bool sendInstantly) = 0;
    virtual void WaitForSelectTavrosk(float spentTime, bool hasLimitExceeded, const Seats& availablePlayers,
                                      Answer doneAction, float timer) = 0;

    // One callback serves both the shot and the guess, which is why it has a role beside the seat.
    virtual void WaitForShotOrSixSense(float spentTime, const Seats& availablePlayersForShot, bool canAction,
                                       const SixthSenseData& sixthSenseData, RoleAnswer doneAction,
                                       int selectedNightAction, float timer) = 0;
    // Answers the seat and the password.
    virtual void WaitForSelectToAttachBomb(float spentTime, const Seats& availablePlayers, float fullTime,
                                           DateTime commandPropagationTime, Callback<int, int> doneAction,
                                           float timer) = 0;
    // Answers one of the dezaz team's action codes instead of a seat.
    virtual void WaitForSelectNightActionAbility(float spentTime, RoleList roleType, NightActionState nightActionState,
                                                 TeamsideRole roleSide, RoleAnswer doneAction, float timer) = 0;
    // Answers a text instead of a seat. fullTime and commandPropagationTime allow the time left to
    // be worked out at a later moment, as the length less the seconds since the command went out.
    virtual void WaitForKestruneLetter(float spentTime, float fullTime, DateTime commandPropagationTime,
                                       Callback<const std::string&> doneAction, float timer) = 0;
    // There are no seats to choose from: the number answered is the password. The length of the
    // step comes in as fullTime, in place of the timer the other calls take.
    virtual void WaitForSelectToChoosePassword(float spentTime, bool canSelect, Answer onComplete, float fullTime) = 0;
    // The gun counts come along because the answer names the kind of bullet as well as the seat
    // that gets it.
    virtual void WaitForGivingGun(NightStateType nightState, float spentTime, const Seats& availablePlayers,
                                  int blankGunCountCurrent, int realGunCountCurrent,
                                  Callback<int, BulletType> doneAction, float timer) = 0;

    // Notices, which run the night's countdown in place of a choice.
    virtual void ShowDisableAbilityPopup(float spentTime, Action doneAction, float timer) = 0;
    // Like the other notices, this one calls doneAction without a value, so the match learns that
    // the time is over and nothing more.
    virtual void ShowSuccessfulNegotiationPopupForCitizen(float spentTime, Action doneAction, float timer) = 0;
    virtual void ShowSuccessfulNegotiationPopupForDezaz(float spentTime, Action doneAction, float timer) = 0;
    virtual void ShowFailedfulNegotiationPopupForDezaz(float spentTime, Action doneAction, float timer) = 0;
    virtual void NotifyQuillardModeratorElimination(float spentTime, Action doneAction, float timer) = 0;

    virtual void AnnounceEarlyMidDaySleep(Action onComplete) = 0;
    virtual void AnnounceGettingAliveToRevivedPlayer() = 0;
    virtual void ChangeGodPanelState(GodState state) = 0;
    // The three ports all have this call. UIAbilityUsePort and UICommonPort just set a flag and
    // pass nothing on, so a change of host has to be told to each port.
    virtual void UpdateChangeHostStatus(bool state) = 0;
};

}  // namespace dezaz::classic
