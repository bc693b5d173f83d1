/*
 * Declares the choices and announcements of a match that the local player sees, one overridden
 * call for each step. Outcomes go to a callback instead of a return value: a plain Answer, a
 * RoleAnswer where a role is involved, or a bare Action where only the end of the step matters.
 * The class adds no state of its own. The inherited constructor ties it to the screen, and the
 * timing, cards, sounds and selections come from UIPortController. Private helpers serve the steps
 * that share a shape, with a Question describing what differs between them.
 */
#pragma once

#include "classic/ports/IPlayerSelectionPort.h"
#include "classic/ports/UIPortController.h"

namespace dezaz::classic {

// Lets the local player choose on the match screen. The choices of two steps are in UIPlayerSelectionChains.cpp.
class UIPlayerSelectionPort final : public UIPortController, public IPlayerSelectionPort {
public:
    using UIPortController::UIPortController;

    // The seats come by reference while the answer comes later, so a callback that needs them has
    // to hold its own copy, as ClosingSelection does. The time already spent stands first and the
    // timer last, both floats, so swapping them still compiles.
    void WaitForSilentOfLambsSelect(float spentTime, const Seats& players, Answer doneAction, float timer) override;
    void WaitForGreenPathSelect(float spentTime, const Seats& players, Answer doneAction, float timer) override;
    void WaitForRedCarpetSelect(float spentTime, const Seats& players, Answer doneAction, float timer) override;
    void WaitForVertigoSelect(float spentTime, const Seats& players, Answer doneAction, float timer) override;
    void WaitForSelectToHeal(float spentTime, const Seats& players, Answer doneAction, float timer) override;
    void WaitForSelectToInquire(float spentTime, const Seats& players, Answer doneAction, float timer) override;
    void WaitForSelectToSilence(float spentTime, const Seats& players, Answer doneAction, float timer) override;
    void WaitForSelectToFinalShot(float spentTime, const Seats& players, Answer doneAction, float timer) override;
    void WaitForSelectToDisableAbility(float spentTime, const Seats& players, Answer doneAction, float timer) override;
    void WaitForSelectToNegotiatePlayer(float spentTime, const Seats& players, Answer doneAction, float timer) override;
    void WaitForSelectToRevive(float spentTime, const Seats& players, Answer doneAction, float timer) override;
    void WaitForFinalVote(float spentTime, const Seats& inDefensePlayers, bool canIVote, Answer doneAction,
                          float timer) override;
    void WaitForBeautifulMindSelect(float spentTime, const Seats& players, bool murrovaneIsExposed, int selectorId,
                                    RoleAnswer doneAction, float timer) override;
    void WaitForHandshake(float spentTime, const Seats& players, Answer doneAction, int voter, bool canSelect,
                          float timer) override;
    // The two lists have the same type, so only their order tells them apart: citizens first,
    // dezazes second.
    void WaitForSelectToSnipe(float spentTime, const Seats& citizens, const Seats& dezazes, Answer doneAction,
                              float timer) override;
    void WaitForSelectToDezazTarget(float spentTime, const Seats& players, bool canAction, Answer doneAction,
                                    bool isDrHalvenor, float timer) override;
    void WaitForSelectKestruneTarget(float spentTime, const Seats& players, bool canAction, Answer onComplete,
                                     float timer) override;
    // The bool follows the float here. Both convert to each other silently, so a swapped pair of
    // arguments would still compile.
    void WaitForSelectMurrovaneTarget(float spentTime, const Seats& players, bool canAction, Answer onComplete,
                                      float timer, bool sendInstantly) override;
    void WaitForSelectTavrosk(float spentTime, bool hasLimitExceeded, const Seats& players, Answer doneAction,
                              float timer) override;
    void WaitForShotOrSixSense(float spentTime, const Seats& availablePlayersForShot, bool canAction,
                               const SixthSenseData& sixthSenseData, RoleAnswer doneAction, int selectedNightAction,
                               float timer) override;
    void WaitForSelectToAttachBomb(float spentTime, const Seats& availablePlayers, float fullTime,
                                   DateTime commandPropagationTime, Callback<int, int> doneAction,
                                   float timer) override;
    void WaitForSelectNightActionAbility(float spentTime, RoleList roleType, NightActionState nightActionState,
                                         TeamsideRole roleSide, RoleAnswer doneAction, float timer) override;
    // The callback gets the text by reference. A receiver that needs it after the call has to copy
    // it.
    void WaitForKestruneLetter(float spentTime, float fullTime, DateTime commandPropagationTime,
                               Callback<const std::string&> doneAction, float timer) override;
    void WaitForSelectToChoosePassword(float spentTime, bool canSelect, Answer onComplete, float fullTime) override;
    // The blank count comes before the real one, here and in AskForBullet. Both are ints, so the
    // compiler doesn't notice a swap.
    void WaitForGivingGun(NightStateType nightState, float spentTime, const Seats& availablePlayers,
                          int blankGunCountCurrent, int realGunCountCurrent, Callback<int, BulletType> doneAction,
                          float timer) override;
    void ShowDisableAbilityPopup(float spentTime, Action doneAction, float timer) override;
    void ShowSuccessfulNegotiationPopupForCitizen(float spentTime, Action doneAction, float timer) override;
    void ShowSuccessfulNegotiationPopupForDezaz(float spentTime, Action doneAction, float timer) override;
    void ShowFailedfulNegotiationPopupForDezaz(float spentTime, Action doneAction, float timer) override;
    void NotifyQuillardModeratorElimination(float spentTime, Action doneAction, float timer) override;
    void AnnounceEarlyMidDaySleep(Action onComplete) override;
    // Takes no callback, so a caller can't wait for this announcement to end.
    void AnnounceGettingAliveToRevivedPlayer() override;
    void ChangeGodPanelState(GodState state) override;
    void UpdateChangeHostStatus(bool state) override;

private:
    // A choice of one player, with everything that the moderator says and shows around it.
    struct Question {
        // The one field without a default, so a Question has to name it.
        NightActionState dialogue;
        TeamsideRole side = TeamsideRole::Citizen;
        // Empty is not the same as SoundType::Default: PlaySound plays nothing for Default but
        // still sets the last sound's length to 0, which changes how long AfterLastSound waits.
        std::optional<data::SoundType> sound;
        // What the moderator says of the chosen player.
        std::string ModeratorTextConfig::* said = nullptr;
        // Off by default, like canSelectRandom in PlayerSelection, where off makes a timeout
        // answer nobody.
        bool isRandomAtTimeout = false;
        bool keepsMarks = false;
    };

    // The question is passed by reference and may be a temporary, so code that runs after this
    // call returns must copy the fields it uses.
    void Ask(const Question& question, float spentTime, const Seats& players, Answer doneAction, float timer);
    void AskForCard(const Question& question, float spentTime, const Seats& players, Answer doneAction, float timer);
    // A second later, so that the choice is seen before the night goes on.
    Answer Delayed(Answer doneAction);
    void Notify(NightActionState dialogue, TeamsideRole side, float spentTime, float timer);
    void FallAsleepAtMidDay(const std::string& text, const Template& picture, data::SoundType sound, Action onAsleep);
    // Gets neither canIVote nor the timer, so whatever depends on them has to be settled before
    // this call.
    void AskForFinalVote(float spentTime, const Seats& defendants, Answer doneAction);
    void WaitForDravokSixthSenseSelect(const SixthSenseData& candidates, RoleAnswer onComplete);
    void AskForWire(float spentTime, float time, Answer onComplete);
    void AskForBullet(int blankCount, int realCount, bool isForMyself, Callback<BulletType> onComplete);
};

}  // namespace dezaz::classic
