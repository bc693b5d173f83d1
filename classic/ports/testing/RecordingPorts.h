/*
 * Lets tests drive game code through three of its ports with no screen or clock. A question goes
 * through Ask, which adds its name to asked; the Note overloads then append details to that entry
 * or turn the callback into reply_. A test reads asked and calls Reply, which hands two numbers to
 * the stored callback. Overrides with empty bodies drop their callbacks, so whatever waits on
 * those does not go on by itself. One reply_ serves the whole object, so a new question with a
 * callback replaces an unanswered one.
 */
#pragma once

#include "classic/ports/IAbilityUsePort.h"
#include "classic/ports/ICommonPort.h"
#include "classic/ports/IPlayerSelectionPort.h"

namespace dezaz::classic {

// Writes down what the player is asked, such as "WaitForSelectToHeal [0 2 3]", and leaves the answer to the test.
// What is merely shown goes nowhere.
class RecordingPorts final : public IAbilityUsePort, public IPlayerSelectionPort, public ICommonPort {
public:
    // Answers the latest question. The second number serves those that take two.
    void Reply(int first = 0, int second = 0) { Call(std::exchange(reply_, {}), first, second); }

    // In order of arrival, and not trimmed by this class. A test may clear it between questions:
    // that leaves the pending reply alone, and Ask adds its entry before it touches the last one.
    std::vector<std::string> asked;

    // Reply() without numbers answers no here, since 0 becomes false and any other number true.
    void WaitForDeadAnnounceInquiry(float, Callback<bool> reply, float) override {
        Ask("WaitForDeadAnnounceInquiry", reply);
    }
    void UpdateChangeHostStatus(bool) override {}
    void WaitForMayorAction(float, const Seats& seats, bool, bool, Callback<int> reply) override {
        Ask("WaitForMayorAction", seats, reply);
    }
    // Of the two callbacks the second is kept. The one that takes a float is dropped, so a test
    // cannot trigger it through Reply.
    void WaitForGuardianAction(float, bool, bool, int, DateTime, Callback<float>, Callback<int> reply) override {
        Ask("WaitForGuardianAction", reply);
    }
    // The second number is the one written. There is no callback, so a question asked before stays
    // open and Reply still answers it.
    void StartTimer(float, float time) override { Ask(Format("StartTimer {}", time)); }

    void WaitForSilentOfLambsSelect(float, const Seats& seats, Answer reply, float) override {
        Ask("WaitForSilentOfLambsSelect", seats, reply);
    }
    void WaitForGreenPathSelect(float, const Seats& seats, Answer reply, float) override {
        Ask("WaitForGreenPathSelect", seats, reply);
    }
    void WaitForRedCarpetSelect(float, const Seats& seats, Answer reply, float) override {
        Ask("WaitForRedCarpetSelect", seats, reply);
    }
    void WaitForVertigoSelect(float, const Seats& seats, Answer reply, float) override {
        Ask("WaitForVertigoSelect", seats, reply);
    }
    void WaitForSelectToHeal(float, const Seats& seats, Answer reply, float) override {
        Ask("WaitForSelectToHeal", seats, reply);
    }
    void WaitForSelectToInquire(float, const Seats& seats, Answer reply, float) override {
        Ask("WaitForSelectToInquire", seats, reply);
    }
    void WaitForSelectToSilence(float, const Seats& seats, Answer reply, float) override {
        Ask("WaitForSelectToSilence", seats, reply);
    }
    void WaitForSelectToFinalShot(float, const Seats& seats, Answer reply, float) override {
        Ask("WaitForSelectToFinalShot", seats, reply);
    }
    void WaitForSelectToDisableAbility(float, const Seats& seats, Answer reply, float) override {
        Ask("WaitForSelectToDisableAbility", seats, reply);
    }
    void WaitForSelectToNegotiatePlayer(float, const Seats& seats, Answer reply, float) override {
        Ask("WaitForSelectToNegotiatePlayer", seats, reply);
    }
    void WaitForSelectToRevive(float, const Seats& seats, Answer reply, float) override {
        Ask("WaitForSelectToRevive", seats, reply);
    }
    void WaitForFinalVote(float, const Seats& seats, bool, Answer reply, float) override {
        Ask("WaitForFinalVote", seats, reply);
    }
    void WaitForBeautifulMindSelect(float, const Seats& seats, bool, int, RoleAnswer reply, float) override {
        Ask("WaitForBeautifulMindSelect", seats, reply);
    }
    void WaitForHandshake(float, const Seats& seats, Answer reply, int, bool, float) override {
        Ask("WaitForHandshake", seats, reply);
    }
    // Both lists are written in the order of the arguments: seats {1, 2} and more {5} give
    // "WaitForSelectToSnipe [1 2] [5]".
    void WaitForSelectToSnipe(float, const Seats& seats, const Seats& more, Answer reply, float) override {
        Ask("WaitForSelectToSnipe", seats, more, reply);
    }
    void WaitForSelectToDezazTarget(float, const Seats& seats, bool, Answer reply, bool, float) override {
        Ask("WaitForSelectToDezazTarget", seats, reply);
    }
    void WaitForSelectKestruneTarget(float, const Seats& seats, bool, Answer reply, float) override {
        Ask("WaitForSelectKestruneTarget", seats, reply);
    }
    void WaitForSelectMurrovaneTarget(float, const Seats& seats, bool, Answer reply, float, bool) override {
        Ask("WaitForSelectMurrovaneTarget", seats, reply);
    }
    void WaitForSelectTavrosk(float, bool hasLimitExceeded, const Seats& seats, Answer reply, float) override {
        Ask("WaitForSelectTavrosk", hasLimitExceeded, seats, reply);
    }
    void WaitForShotOrSixSense(float, const Seats& seats, bool, const SixthSenseData&, RoleAnswer reply, int,
                               float) override {
        Ask("WaitForShotOrSixSense", seats, reply);
    }
    // Takes two numbers: Reply(2, 5) calls reply with 2 and 5.
    void WaitForSelectToAttachBomb(float, const Seats& seats, float, DateTime, Callback<int, int> reply,
                                   float) override {
        Ask("WaitForSelectToAttachBomb", seats, reply);
    }
    // The dialogue is written; the role list and the side are not, so a test cannot check those
    // through asked.
    void WaitForSelectNightActionAbility(float, RoleList, NightActionState dialogue, TeamsideRole, RoleAnswer reply,
                                         float) override {
        Ask("WaitForSelectNightActionAbility", dialogue, reply);
    }
    // Reply carries numbers and this callback wants text, so it is wrapped in an Action that
    // writes a fixed word. Whatever numbers the test passes are ignored.
    void WaitForKestruneLetter(float, float, DateTime, Callback<const std::string&> write, float) override {
        Ask("WaitForKestruneLetter", Action([write] { write("SixSense"); }));
    }
    void WaitForSelectToChoosePassword(float, bool, Answer reply, float) override {
        Ask("WaitForSelectToChoosePassword", reply);
    }
    void WaitForGivingGun(NightStateType, float, const Seats& seats, int, int, Callback<int, BulletType> reply,
                          float) override {
        Ask("WaitForGivingGun", seats, reply);
    }
    // Written without its action, which is dropped: Reply does not close the popup but goes to the
    // last question that had a callback, if that is still open. The popups below work alike.
    void ShowDisableAbilityPopup(float, Action, float) override { Ask("ShowDisableAbilityPopup"); }
    void ShowSuccessfulNegotiationPopupForCitizen(float, Action, float) override {
        Ask("ShowSuccessfulNegotiationPopupForCitizen");
    }
    void ShowSuccessfulNegotiationPopupForDezaz(float, Action, float) override {
        Ask("ShowSuccessfulNegotiationPopupForDezaz");
    }
    void ShowFailedfulNegotiationPopupForDezaz(float, Action, float) override {
        Ask("ShowFailedfulNegotiationPopupForDezaz");
    }
    void NotifyQuillardModeratorElimination(float, Action, float) override {
        Ask("NotifyQuillardModeratorElimination");
    }
    void AnnounceEarlyMidDaySleep(Action) override { Ask("AnnounceEarlyMidDaySleep"); }
    void AnnounceGettingAliveToRevivedPlayer() override { Ask("AnnounceGettingAliveToRevivedPlayer"); }
    void ChangeGodPanelState(GodState) override {}

    void InitializeGame(const std::vector<PlayerModel>&, int, PlayerActions, Action) override {}
    void UpdateUI(GameModel&, int, int, const GameData&, PlayerActions, Action) override {}
    void HandleBlindDay(const StartGameCommandData&, int, int, const Seats&, Action) override {}
    void SetupPublicRoles(const Roles&, bool, bool) override {}
    void SetupRoleCardPresenter(RoleList, Action) override {}
    void SetPublicRoleData(const Roles&) override {}
    void ShowPublicRoleToGod() override {}
    void FinishGame(TeamsideRole, const Sounds&, Action, bool) override {}
    void FinishGameForGod(TeamsideRole, const Sounds&, Action, bool) override {}
    // Neither the timeout action nor its condition is kept, so no host timeout fires here, and
    // IsHostTimerActive answers false at any time.
    void SetTimeoutCallback(Action, std::function<bool()>) override {}
    void SetHostTimeoutCallbackStop(bool) override {}
    void StopHostTimer() override {}
    bool IsHostTimerActive() const override { return false; }
    // Drops its action, unlike StartRetryWait below: what a caller defers through this call does
    // not happen.
    void WaitForSeconds(float, Action) override {}
    // Keeps the action, so a test reads the length of the wait from asked and ends it at once with
    // Reply().
    void StartRetryWait(float time, Action done) override { Ask(Format("StartRetryWait {}", time), done); }
    void PlaySound(const Sounds&, Action) override {}
    void CloseAllPopup(float) override {}
    void SetAllPlayersDim() override {}
    void SetDead(int, bool) override {}
    void SetPlayerLeaveActive(int, std::optional<bool>, bool) override {}
    void ResetPlayerOptions(int) override {}
    void ActivateKillRequestButton(bool) override {}
    void UpdateTheNumberOfSpectatorsInUI(int) override {}
    // Two callbacks have the same type; the last is the one that Reply reaches. The turns are not
    // written.
    void ActivateVoice(const SpeakingTurn&, const std::optional<HandshakeTurn>&, Callback<bool>,
                       Callback<bool> reply) override {
        Ask("ActivateVoice", reply);
    }
    void AnnounceChallenge(int, bool, std::function<bool()>) override {}
    void SetAcceptChallenge(int) override {}
    void UpdateReacts(const std::string&, int) override {}
    void AnnounceSendEmote(const AnnounceSendEmoteCommandUIData&) override {}
    void DeactiveAllEmote() override {}
    void AnnounceStartInquiryVote(bool, Action) override {}
    // The reply is kept even when canIVote is false, so a test that plays a voter should look at
    // the flag in the entry first.
    void WaitForInquiryVote(bool canIVote, float, Callback<int> reply) override {
        Ask("WaitForInquiryVote", canIVote, reply);
    }
    void UpdateInquiryVote(int) override {}
    void AnnounceInquiryVoteResults(const AnnounceInquiryVoteResultsCommandData&, int, int, int, Action) override {}
    void AnnounceStartVote(bool, Action) override {}
    void WaitForInitialVote(int, int, bool canIVote, float, Callback<int> reply, bool, const Seats&) override {
        Ask("WaitForInitialVote", canIVote, reply);
    }
    void UpdateInitialVote(int, const std::optional<Seats>&) override {}
    void AnnounceInitialVoteResults(const Seats&, Action) override {}
    void AnnounceFinalVoteResults(const AnnounceFinalVoteResultsCommandData&, bool, bool, Action) override {}
    void AnnounceMayorAction(const SeatMap<Seats>&, MayorAction, Action) override {}
    void RandomExitPlayer(int, const Seats&, Action) override {}
    void AnnounceHandshakeSelect(SelectorSelected, Action) override {}
    void AnnounceHandshakeResult(int, bool, RoleList, Action) override {}
    void ResetSpecialData() override {}
    // The moves on offer are not written, so a test has to know them itself; Reply's number is
    // cast to LastMove.
    void WaitForLastMoveCommand(float, int, const std::vector<LastMove>&, bool, Callback<LastMove> reply) override {
        Ask("WaitForLastMoveCommand", reply);
    }
    void AnnounceLastMove(CardChoice, int, Action) override {}
    void SetVertigoOnPlayer(int, Action) override {}
    void AnnounceGreenPath(int, int, Action) override {}
    void AnnounceRedCarpet(int, int, Action) override {}
    void AnnounceBeautifulMind(RoleGuess, int, bool, bool, Action) override {}
    void AnnounceSilentOfLambs(int, int, Action) override {}
    void AnnounceIdentityDisclosure(int, Action) override {}
    void AnnouncementOfTheDaysDeaths(int, Action) override {}
    void HandleIntroNightWithoutCards(const HandleIntroNightCommandData&, Action, Action) override {}
    void HandleEndOfTheIntroNight(std::optional<int>, Action) override {}
    void HandleNight(const HandleNightCommandData&, const NightOpening&, Action, Action) override {}
    void HandleTavroskNight(int, const Seats&, bool, bool, Action, Action, float) override {}
    void SetTavroskGlow(bool, const Seats&, const Seats&) override {}
    void WaitForThirdPartOfTheNightActions() override {}
    void EndOfTheNight(std::optional<AbilityUse>, bool, bool, int, const Seats&, Action) override {}
    void DayAnnouncement(const MorningNews&, Action) override {}
    void AnnounceExposingMurrovane(int, Action) override {}
    void AnnounceMurrovaneIsDead(int, Action) override {}
    void ClearMurrovaneCursed() override {}
    void AnnounceQuillardSelectedDezaz(int) override {}
    void AnnounceKestruneLetter(const AnnounceKestruneLetterCommandData&, Action, bool, int) override {}
    void AnnounceGuardianAction(bool, Action) override {}
    void AnnounceEarlyBombResult(int, bool, int, bool, Action) override {}
    void AnnounceOfGunCarrier(Action, int, BulletType) override {}
    void SetActiveGunButton(bool, bool) override {}
    void SetInteractableGunButton(bool, bool) override {}
    // Leaves no entry and drops the callback, so this choice cannot be answered through Reply.
    void OpenGunCarrierAbility(const Seats&, Callback<int>, bool) override {}
    void GunCarrierShotResult(SelectorSelected, BulletType, Action) override {}

private:
    // The entry must be pushed before the details are noted, since the Note overloads write to
    // asked.back(). The fold over the comma runs them from left to right. Without a callback among
    // the details reply_ stays as it was.
    template <class... Details>
    void Ask(std::string question, const Details&... details) {
        asked.push_back(std::move(question));
        (Note(details), ...);
    }

    // Seats {0, 2, 3} add " [0 2 3]"; the blank goes before each seat but the first. An empty list
    // still adds " []", so a question without candidates differs from one that has no list.
    void Note(const Seats& seats) {
        std::string list;
        for (const int seat : seats) list += (list.empty() ? "" : " ") + ToText(seat);
        asked.back() += " [" + list + "]";
    }
    void Note(bool flag) { asked.back() += " " + ToText(flag); }
    void Note(NightActionState dialogue) { asked.back() += " " + ToText(dialogue); }
    // Both numbers are ignored. The action is captured by copy because the test replies after the
    // port call has returned.
    void Note(Action done) {
        reply_ = [done](int, int) { done(); };
    }
    // For callbacks of one argument; the second number is ignored. The cast turns the int into
    // what the callback takes, such as bool or an enum, so a test passes enum values as their
    // numbers.
    template <class First>
    void Note(Callback<First> reply) {
        reply_ = [reply](int first, int) { reply(static_cast<First>(first)); };
    }
    // Reply(4, 1) on a Callback<int, BulletType> passes 4 as it is and 1 cast to BulletType.
    template <class Second>
    void Note(Callback<int, Second> reply) {
        reply_ = [reply](int first, int second) { reply(first, static_cast<Second>(second)); };
    }

    // Reply empties this before it calls the old value, so a callback that asks the next question
    // can store a new reply here. Emptied afterwards, that new one would be lost.
    Callback<int, int> reply_;
};

}  // namespace dezaz::classic
