/*
 * Stands in for the screen that all players share, for an agent who shows nothing. Announcements
 * and interface updates discard their data: those given a completion callback run it before
 * returning, and the rest do nothing. The requests that set a timeout, wait, vote or speak are
 * declared here without a body. Since a callback runs on the caller's stack, a chain of
 * announcements can run nested, one inside the other, and code after such a call may find the game
 * already further on.
 */
#pragma once

#include "classic/agents/AIPortController.h"
#include "classic/ports/ICommonPort.h"

namespace dezaz::classic {

// Adds no fields to the base. The inherited constructors take the model, the options and the
// optional mind, so this port is built from the same arguments as the agent's other ports and
// shares the host timer and mind with them.
class AICommonPort : public AIPortController, public ICommonPort {
public:
    using AIPortController::AIPortController;

    void SetTimeoutCallback(Action onTimeout, std::function<bool()> amIHost) override;
    void SetHostTimeoutCallbackStop(bool isStopHostTimer) override;
    void StopHostTimer() override;
    // An agent given no timer has a null Timer(), and the first test turns that into a plain false
    // before the pointer is used.
    bool IsHostTimerActive() const override { return Timer() && Timer()->IsActive(); }
    void WaitForSeconds(float time, Action onComplete) override;
    // A retry wait is an ordinary wait under another name. The action is moved on because it is
    // not needed here again.
    void StartRetryWait(float time, Action doneAction) override { WaitForSeconds(time, std::move(doneAction)); }
    void ActivateVoice(const SpeakingTurn& turn, const std::optional<HandshakeTurn>& handshake,
                       Callback<bool> activateTalkAbility, Callback<bool> onComplete) override;
    void AnnounceChallenge(int getter, bool amICurrentSpeaker, std::function<bool()> canGiveChallenge) override;
    void WaitForInquiryVote(bool canIVote, float spentTime, Callback<int> finish) override;
    void WaitForInitialVote(int toBeVoted, int nextToBeVoted, bool canIVote, float spentTime, Callback<int> finish,
                            bool isReallyInitialVote, const Seats& inDefences) override;
    void WaitForLastMoveCommand(float spentTime, int exitPlayerId, const std::vector<LastMove>& lastMoves,
                                bool canSelect, Callback<LastMove> onComplete) override;
    void OpenGunCarrierAbility(const Seats& availablePlayers, Callback<int> onChosen, bool canUse) override;

    // With nothing to show, these are over at once.
    void InitializeGame(const std::vector<PlayerModel>&, int, PlayerActions, Action onComplete) override {
        // The method returns nothing, so running the callback is the one sign it gives that the
        // setup is over. The player list and actions are not kept.
        Call(onComplete);
    }
    // The model arrives as a mutable reference but is neither read nor changed here.
    void UpdateUI(GameModel&, int, int, const GameData&, PlayerActions, Action doneAction) override {
        Call(doneAction);
    }
    void HandleBlindDay(const StartGameCommandData&, int, int, const Seats&, Action onComplete) override {
        Call(onComplete);
    }
    void SetupRoleCardPresenter(RoleList, Action doneAction) override { Call(doneAction); }
    void FinishGame(TeamsideRole, const Sounds&, Action finish, bool) override { Call(finish); }
    void FinishGameForGod(TeamsideRole, const Sounds&, Action finish, bool) override { Call(finish); }
    // No time is let pass for the length of the sounds; doneAction has run by the time the call
    // returns.
    void PlaySound(const Sounds&, Action doneAction) override { Call(doneAction); }
    void AnnounceStartInquiryVote(bool, Action finish) override { Call(finish); }
    // The results are not remembered. A lively agent takes what it weighs from the model when a
    // question comes, so dropping the announcement costs it no knowledge.
    void AnnounceInquiryVoteResults(const AnnounceInquiryVoteResultsCommandData&, int, int, int,
                                    Action onComplete) override {
        Call(onComplete);
    }
    void AnnounceStartVote(bool, Action finish) override { Call(finish); }
    void AnnounceInitialVoteResults(const Seats&, Action onComplete) override { Call(onComplete); }
    void AnnounceFinalVoteResults(const AnnounceFinalVoteResultsCommandData&, bool, bool, Action onComplete) override {
        Call(onComplete);
    }
    void AnnounceMayorAction(const SeatMap<Seats>&, MayorAction, Action onComplete) override { Call(onComplete); }
    // No seat is drawn here. The seat and the list are ignored, and finish carries no result back.
    void RandomExitPlayer(int, const Seats&, Action finish) override { Call(finish); }
    void AnnounceHandshakeSelect(SelectorSelected, Action finish) override { Call(finish); }
    void AnnounceHandshakeResult(int, bool, RoleList, Action finish) override { Call(finish); }
    void AnnounceLastMove(CardChoice, int, Action onComplete) override { Call(onComplete); }
    void SetVertigoOnPlayer(int, Action onComplete) override { Call(onComplete); }
    void AnnounceGreenPath(int, int, Action onComplete) override { Call(onComplete); }
    void AnnounceRedCarpet(int, int, Action onComplete) override { Call(onComplete); }
    void AnnounceBeautifulMind(RoleGuess, int, bool, bool, Action onComplete) override { Call(onComplete); }
    void AnnounceSilentOfLambs(int, int, Action onComplete) override { Call(onComplete); }
    void AnnounceIdentityDisclosure(int, Action onComplete) override { Call(onComplete); }
    void AnnouncementOfTheDaysDeaths(int, Action doneAction) override { Call(doneAction); }
    // Of the two actions only onComplete runs. The last one is left unnamed and dropped, so its
    // effect does not take place for an agent.
    void HandleIntroNightWithoutCards(const HandleIntroNightCommandData&, Action onComplete, Action) override {
        Call(onComplete);
    }
    void HandleEndOfTheIntroNight(std::optional<int>, Action onComplete) override { Call(onComplete); }
    // Two actions come in here as well, but this time the first is dropped and the last one
    // reports the end. Mixing them up would still compile, since both have the same type.
    void HandleNight(const HandleNightCommandData&, const NightOpening&, Action, Action onComplete) override {
        Call(onComplete);
    }
    // The callback that counts is the second of the two actions, followed by a float that is
    // ignored, so no delay is applied.
    void HandleTavroskNight(int, const Seats&, bool, bool, Action, Action doneAction, float) override {
        Call(doneAction);
    }
    void EndOfTheNight(std::optional<AbilityUse>, bool, bool, int, const Seats&, Action onComplete) override {
        Call(onComplete);
    }
    void DayAnnouncement(const MorningNews&, Action doneAction) override { Call(doneAction); }
    void AnnounceExposingMurrovane(int, Action doneAction) override { Call(doneAction); }
    void AnnounceMurrovaneIsDead(int, Action finish) override { Call(finish); }
    void AnnounceKestruneLetter(const AnnounceKestruneLetterCommandData&, Action onComplete, bool, int) override {
        Call(onComplete);
    }
    void AnnounceGuardianAction(bool, Action onComplete) override { Call(onComplete); }
    void AnnounceEarlyBombResult(int, bool, int, bool, Action onComplete) override { Call(onComplete); }
    // The callback comes first in this signature, before the ignored seat and bullet type.
    void AnnounceOfGunCarrier(Action doneAction, int, BulletType) override { Call(doneAction); }
    void GunCarrierShotResult(SelectorSelected, BulletType, Action onComplete) override { Call(onComplete); }

    // From here to the end of the class the overrides take no callback. Nothing is told when they
    // finish, so an empty body is a complete answer. A new override that does take one belongs
    // with the group above and has to run it.
    void SetupPublicRoles(const Roles&, bool, bool) override {}
    void SetPublicRoleData(const Roles&) override {}
    void ShowPublicRoleToGod() override {}
    void UpdateChangeHostStatus(bool) override {}
    void CloseAllPopup(float) override {}
    void SetAllPlayersDim() override {}
    void SetDead(int, bool) override {}
    void SetPlayerLeaveActive(int, std::optional<bool>, bool) override {}
    void ResetPlayerOptions(int) override {}
    void ActivateKillRequestButton(bool) override {}
    void UpdateTheNumberOfSpectatorsInUI(int) override {}
    void SetAcceptChallenge(int) override {}
    void UpdateReacts(const std::string&, int) override {}
    void AnnounceSendEmote(const AnnounceSendEmoteCommandUIData&) override {}
    void DeactiveAllEmote() override {}
    void UpdateInquiryVote(int) override {}
    void UpdateInitialVote(int, const std::optional<Seats>&) override {}
    void ResetSpecialData() override {}
    void SetTavroskGlow(bool, const Seats&, const Seats&) override {}
    // No countdown starts here and nothing is held up, whatever the name suggests: the call
    // returns at once.
    void WaitForThirdPartOfTheNightActions() override {}
    void ClearMurrovaneCursed() override {}
    // Unlike AnnounceMayorAction, this announcement brings no callback, so there is nothing to
    // run.
    void AnnounceQuillardSelectedDezaz(int) override {}
    void SetActiveGunButton(bool, bool) override {}
    void SetInteractableGunButton(bool, bool) override {}
};

}  // namespace dezaz::classic
