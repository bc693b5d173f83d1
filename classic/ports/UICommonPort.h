/*
 * Turns match events into what the player sees and hears: overlays, moderator texts, sounds, marks
 * on the boards and timed pauses. Most steps take a continuation (onComplete, finish or
 * doneAction) that hands control back once the step has been shown, so a caller chains steps by
 * passing the next one in. A night runs from HandleNight to StartNight. A morning runs from
 * DayAnnouncement through StartNewDay, TellRevival and TellDeaths to TellNightEvents, and the
 * Insomnia card reuses StartNewDay without the news.
 */
#pragma once

#include "classic/ports/ICommonPort.h"
#include "classic/ports/UIPortController.h"

namespace dezaz::classic {

// Shows on the match screen what the commands tell. Its source files follow the stages of a match.
class UICommonPort final : public UIPortController, public ICommonPort {
public:
    explicit UICommonPort(MainGamePresenterManager& screen);

    using UIPortController::PlaySound;

    // Set-up and end
    void InitializeGame(const std::vector<PlayerModel>& players, int myId, PlayerActions actions,
                        Action onComplete) override;
    void UpdateUI(GameModel& gameModel, int myId, int godId, const GameData& gameData, PlayerActions actions,
                  Action doneAction) override;
    void HandleBlindDay(const StartGameCommandData& data, int murrovaneId, int myId, const Seats& mySides,
                        Action onComplete) override;
    void SetupPublicRoles(const Roles& roles, bool isIntro, bool updateUI) override;
    void SetupRoleCardPresenter(RoleList roleType, Action doneAction) override;
    void SetPublicRoleData(const Roles& rolesData) override;
    void ShowPublicRoleToGod() override;
    void FinishGame(TeamsideRole winnerSide, const Sounds& soundTypes, Action finish, bool amIWon) override;
    void FinishGameForGod(TeamsideRole winnerSide, const Sounds& soundTypes, Action finish, bool amIWon) override;

    // Time
    void SetTimeoutCallback(Action onTimeout, std::function<bool()> amIHost) override;
    void SetHostTimeoutCallbackStop(bool isStopHostTimer) override;
    void StopHostTimer() override;
    bool IsHostTimerActive() const override;
    void WaitForSeconds(float time, Action onComplete) override;
    void StartRetryWait(float time, Action doneAction) override;
    void UpdateChangeHostStatus(bool state) override;

    // The table
    void PlaySound(const Sounds& soundTypes, Action doneAction) override;
    void CloseAllPopup(float delay) override;
    void SetAllPlayersDim() override;
    void SetDead(int lastExited, bool isGodAct) override;
    void SetPlayerLeaveActive(int leftPlayerId, std::optional<bool> isDead, bool state) override;
    void ResetPlayerOptions(int kickPlayerId) override;
    void ActivateKillRequestButton(bool state) override;
    void UpdateTheNumberOfSpectatorsInUI(int count) override;

    // Speeches
    void ActivateVoice(const SpeakingTurn& turn, const std::optional<HandshakeTurn>& handshake,
                       Callback<bool> activateTalkAbility, Callback<bool> onComplete) override;
    void AnnounceChallenge(int getter, bool amICurrentSpeaker, std::function<bool()> canGiveChallenge) override;
    void SetAcceptChallenge(int getter) override;
    void UpdateReacts(const std::string& react, int giverId) override;
    void AnnounceSendEmote(const AnnounceSendEmoteCommandUIData& uiData) override;
    void DeactiveAllEmote() override;

    // Votes
    void AnnounceStartInquiryVote(bool canIVote, Action finish) override;
    void WaitForInquiryVote(bool canIVote, float spentTime, Callback<int> finish) override;
    void UpdateInquiryVote(int voter) override;
    void AnnounceInquiryVoteResults(const AnnounceInquiryVoteResultsCommandData& data, int dezazDeathsCount,
                                    int kestruneDeathsCount, int cityDeathCount, Action onComplete) override;
    void AnnounceStartVote(bool canIVote, Action finish) override;
    void WaitForInitialVote(int toBeVoted, int nextToBeVoted, bool canIVote, float spentTime, Callback<int> finish,
                            bool isReallyInitialVote, const Seats& inDefences) override;
    void UpdateInitialVote(int voter, const std::optional<Seats>& inDefencePlayers) override;
    void AnnounceInitialVoteResults(const Seats& inDefencePlayerIds, Action onComplete) override;
    void AnnounceFinalVoteResults(const AnnounceFinalVoteResultsCommandData& data, bool amIAlive, bool canShowResult,
                                  Action onComplete) override;
    void AnnounceMayorAction(const SeatMap<Seats>& finalVotes, MayorAction mayorAction, Action onComplete) override;
    void RandomExitPlayer(int exitId, const Seats& equalVotes, Action finish) override;
    void AnnounceHandshakeSelect(SelectorSelected pair, Action finish) override;
    void AnnounceHandshakeResult(int alonePlayer, bool isLoopResult, RoleList role, Action finish) override;

    // Exits and last-move cards
    void ResetSpecialData() override;
    // lastMoves feeds both the popup and the random pick that stands in when time runs out.
    // onComplete gets LastMove::Default when the step yields no card.
    void WaitForLastMoveCommand(float spentTime, int exitPlayerId, const std::vector<LastMove>& lastMoves,
                                bool canSelect, Callback<LastMove> onComplete) override;
    // dayNumber matters only for the Insomnia card, which opens another day at once. With other
    // cards the result is shown, and onComplete follows after a pause.
    void AnnounceLastMove(CardChoice pair, int dayNumber, Action onComplete) override;
    // Changes only the overlay text. Passing nobody says that no one was selected.
    void SetVertigoOnPlayer(int vertigoPlayerId, Action onComplete) override;
    // nobody is an accepted target here and for the red carpet: the overlay then says that no one
    // was selected, and no waiting time is added.
    void AnnounceGreenPath(int exitPlayerId, int greenPathPlayerId, Action onComplete) override;
    void AnnounceRedCarpet(int exitPlayerId, int redCarpetPlayerId, Action onComplete) override;
    // success decides the fate of exitPlayerId. A right guess completes without a death, while a
    // wrong or empty one marks the player as a day death before onComplete runs.
    void AnnounceBeautifulMind(RoleGuess pair, int exitPlayerId, bool showRole, bool success,
                               Action onComplete) override;
    // The exiting player is marked dead whether or not someone was silenced, and onComplete
    // follows that.
    void AnnounceSilentOfLambs(int silentId, int exitPlayerId, Action onComplete) override;
    // Reveals the role only. Marking the player as dead is not part of this step, so the caller
    // has to arrange it separately.
    void AnnounceIdentityDisclosure(int exitPlayerId, Action onComplete) override;
    void AnnouncementOfTheDaysDeaths(int killedPlayer, Action doneAction) override;

    // Nights and mornings
    void HandleIntroNightWithoutCards(const HandleIntroNightCommandData& data, Action onComplete,
                                      Action onBeginStart) override;
    void HandleEndOfTheIntroNight(std::optional<int> cursedId, Action onComplete) override;
    // activeDezazVoice runs once the opening sounds have ended and before the exits of the day are
    // shown. onComplete comes last, after the wait in StartNight.
    void HandleNight(const HandleNightCommandData& data, const NightOpening& opening, Action activeDezazVoice,
                     Action onComplete) override;
    // time delays only living players on tavroskList. For everyone else doneAction runs at once
    // and activateVoiceAction is not called.
    void HandleTavroskNight(int myId, const Seats& tavroskList, bool amIAlive, bool shouldShowPopup,
                            Action activateVoiceAction, Action doneAction, float time) override;
    // An empty tavroskList means that allPlayers is used instead, so a caller can reset the scale
    // of every seat without knowing the list.
    void SetTavroskGlow(bool isActive, const Seats& tavroskList, const Seats& allPlayers) override;
    // Returns immediately and takes no continuation; it just switches the mic-only display off.
    void WaitForThirdPartOfTheNightActions() override;
    // Of the arguments, only cursedId and onComplete have an effect, and cursedId is shown to the
    // god alone.
    void EndOfTheNight(std::optional<AbilityUse> detectiveSuccess, bool showDetectiveInquiry, bool canShowCursedIcon,
                       int cursedId, const Seats& allPlayers, Action onComplete) override;
    // doneAction runs after the revival, the deaths and the night's events have all been told, in
    // that order.
    void DayAnnouncement(const MorningNews& news, Action doneAction) override;

    // Single roles
    void AnnounceExposingMurrovane(int murrovaneId, Action doneAction) override;
    void AnnounceMurrovaneIsDead(int murrovaneId, Action finish) override;
    void ClearMurrovaneCursed() override;
    void AnnounceQuillardSelectedDezaz(int selectedId) override;
    void AnnounceKestruneLetter(const AnnounceKestruneLetterCommandData& data, Action onComplete,
                                bool kestruneSeemsAlive, int kestruneServerId) override;
    void AnnounceGuardianAction(bool didSacrifice, Action onComplete) override;
    void AnnounceEarlyBombResult(int deadPlayer, bool didBombDiffuse, int selectedPassword, bool isGuardianSacrificed,
                                 Action onComplete) override;
    void AnnounceOfGunCarrier(Action doneAction, int gunCarrierId, BulletType bulletType) override;
    void SetActiveGunButton(bool canUse, bool active) override;
    void SetInteractableGunButton(bool canUse, bool interactable) override;
    void OpenGunCarrierAbility(const Seats& availablePlayers, Callback<int> onChosen, bool canUse) override;
    void GunCarrierShotResult(SelectorSelected pair, BulletType bulletType, Action onComplete) override;

private:
    // Declared ahead because the members below take it by const reference, for which an incomplete
    // type is enough. Code that reads its fields needs the full definition first.
    struct Speech;

    // Everything StartNewDay needs to open a day. It is filled with designated initializers, which
    // must follow the order of declaration, so moving a field breaks those initializers. Fields
    // left out keep their defaults: Insomnia sets no revivedId and no slaughteredIds, so nobody is
    // revived and nobody slaughtered.
    struct NewDay {
        // The blind day has none.
        int dayNumber = -1;
        // Enables the kill request button at the start of the day, but only if MayLeave() agrees.
        bool amIDead = false;
        std::string moderatorMessage;
        // Told after slaughteredIds. The cause of exit is Day for Insomnia and Night otherwise.
        Seats deadIds;
        // nobody skips the revival scene, though the marks of those already dead are still brought
        // up to date.
        int revivedId = nobody;
        Seats slaughteredIds;
        // Marks a day that follows another day without a night. It changes the cause of the deaths
        // and stops the timer before the day begins.
        bool isInsomnia = false;
        // Handed on to the final delay in TellDeaths.
        bool stopTimer = false;
    };

    void TakeActions(const PlayerActions& actions);
    void ShowTimeOfDay(bool isNight, int dayNumber);
    bool AmIGod() const;
    // Whether the local player, once dead, can no longer be brought back.
    bool MayLeave() const;
    void StartIntroNight(const Roles& playerRoles, Action onComplete);
    void ShowEnd(TeamsideRole winnerSide, const Sounds& soundTypes, bool amIWon, SceneObject& continueButton);

    void ResetUIDataForActivateVoice();
    void SetUIDataForActivateVoice(const Speech& speech);
    void OfferGun(const Speech& speech);
    std::string SpeechText(const Speech& speech) const;
    void MyTurnSpeak(Action startNewSpeaker, const std::string& text);
    void StartNewSpeaker(const Speech& speech);
    void EndSpeech(const Speech& speech, const StepAnswer& result);

    void ShowVoteCard(const std::string& text, bool canIVote, Action onClosed);
    void StartShowFinalData(const SeatMap<Seats>& finalVotes, Action doneAction);
    void ShowFinalVoteOnModerator(std::vector<std::pair<int, Seats>> untold, Action doneAction);

    // Shared by the green path and the red carpet, which differ in the feature shown and in the
    // waiting time.
    void AnnounceCardTarget(int playerId, OpCode feature, float seconds, Action onComplete);

    void StartNight(RoleList roleType, bool amIAlive, int dayNumber, Action onComplete);
    // Opens a day for both the morning and the Insomnia card. onComplete runs after the revival,
    // the deaths and the moderator's message.
    void StartNewDay(const NewDay& day, Action onComplete);
    void TellRevival(int revivedId, Action onComplete);
    void TellDeaths(const NewDay& day, Action onComplete);
    // withFarewell adds the farewell music when the murrovane was killed. It is false when a
    // Quillard finding was announced just before.
    void TellNightEvents(const MorningNews& news, bool withFarewell, Action doneAction);
    // Returns the seat to announce as the Quillard's finding, or nobody if there is none to tell.
    int QuillardFinding() const;

    Action sendKillRequest;
    Action spectatorExitGame;
};

}  // namespace dezaz::classic
