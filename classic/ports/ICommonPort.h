/*
 * Defines what the match can tell its screen to do, along with the structs that bundle the larger
 * sets of arguments. Commands go in through the calls and answers come back later through the
 * callbacks handed over with them. A match begins with InitializeGame, or is picked up from a full
 * GameData with UpdateUI. Both take a PlayerActions, so the boards and buttons can call the match
 * in either case. Many arguments are references while much of the work happens after the call has
 * returned, so an implementation copies whatever its later steps still need.
 */
#pragma once

#include "classic/commands/Payloads.h"
#include "classic/roles/RoleModel.h"
#include "data/services/sound/SoundType.h"

namespace dezaz::classic {

// Declaring these two is enough here because they are only taken by reference. An implementation
// has to include their definitions before it reads them.
class GameModel;
struct GameData;

using data::SoundType;
using Sounds = std::vector<SoundType>;

// What the boards and buttons ask and call when the local player acts.
struct PlayerActions {
    // UICommonPort hands this and the next function to the screen, which can then ask for the
    // current value instead of holding one that has gone stale.
    std::function<Roles()> getSpectatorsRole;
    std::function<int()> getLastInquiryDate;
    Callback<const std::string&> reactCallback;
    Action shotGunCarrier;
    Callback<int /*getter*/, int /*giver*/> requestChallenge;
    Callback<int /*getter*/, int /*giver*/> acceptChallenge;
    Callback<int /*sender*/, int /*getter*/, const std::string&> sendEmote;
    // Kept by UICommonPort and passed along each time the kill request button is switched on or
    // off.
    Action sendKillRequest;
    // Goes to the exit button that UpdateUI gives to a watcher, who leaves without a kill request.
    Action spectatorExitGame;
};

// A turn in which the last three speak at once.
struct HandshakeTurn {
    Seats speakers;
    bool equalHandshake = false;
};

// What HandleNight is told about the start of the night beside the command's own data.
struct NightOpening {
    Sounds soundTypes;
    Roles roles;
    int silencedId = nobody;
    RoleList roleType = RoleList::Default;
    bool amIAlive = false;
    // The one flag here that starts as true, so a caller that wants the vertigo kept has to clear
    // it.
    bool resetVertigo = true;
    bool validToQuitFromMatch = false;
};

// Everything DayAnnouncement may have to report. Ids start as nobody, flags as false and lists as
// empty, so a caller fills in just what the night has brought.
struct MorningNews {
    Seats lastNightKilledIds;
    Sounds soundTypes;
    int murrovaneId = nobody;
    bool isKilledMurrovane = false;
    bool hasDieHardInquired = false;
    Seats deadOfflines;
    Seats godKickPlayerIds;
    int dayNumber = 0;
    bool amIDead = false;
    // Without a value there is no letter at all, which is not the same as a letter with an empty
    // text.
    std::optional<std::string> kestruneLetter;
    bool doesItRevealedKestruneIsDead = false;
    int revivedId = nobody;
    Seats slaughteredIds;
};

// How the match tells its screen what happened. Every operation returns at once; one that takes a done action calls
// it exactly once, after its last step, and the next command waits for that.
class ICommonPort {
public:
    virtual ~ICommonPort() = default;

    // Set-up and end
    virtual void InitializeGame(const std::vector<PlayerModel>& players, int myId, PlayerActions actions,
                                Action onComplete) = 0;
    // Rebuilds the screen from a whole game state instead of playing the opening. UICommonPort
    // takes the seats, cards and time of day from gameData, and the last emotes and the revival
    // state from gameModel, so both must describe the same match.
    virtual void UpdateUI(GameModel& gameModel, int myId, int godId, const GameData& gameData, PlayerActions actions,
                          Action doneAction) = 0;
    // In UICommonPort this runs from dealing the cards to the start of the new day, and onComplete
    // is handed to that last step.
    virtual void HandleBlindDay(const StartGameCommandData& data, int murrovaneId, int myId, const Seats& mySides,
                                Action onComplete) = 0;
    // isIntro is passed on to the boards with the roles, while updateUI decides whether the role
    // card is shown as well.
    virtual void SetupPublicRoles(const Roles& roles, bool isIntro, bool updateUI) = 0;
    virtual void SetupRoleCardPresenter(RoleList roleType, Action doneAction) = 0;
    virtual void SetPublicRoleData(const Roles& rolesData) = 0;
    virtual void ShowPublicRoleToGod() = 0;
    // amIWon is passed beside winnerSide because the two answer different questions: one picks the
    // closing text and animation, the other the sound and the reward.
    virtual void FinishGame(TeamsideRole winnerSide, const Sounds& soundTypes, Action finish, bool amIWon) = 0;
    // Takes the same arguments as FinishGame, but leads to the game master's own continue button.
    virtual void FinishGameForGod(TeamsideRole winnerSide, const Sounds& soundTypes, Action finish, bool amIWon) = 0;

    // Time. onTimeout is due when a step's countdown has run out, or when a step starts later than its length.
    virtual void SetTimeoutCallback(Action onTimeout, std::function<bool()> amIHost) = 0;
    virtual void SetHostTimeoutCallbackStop(bool isStopHostTimer) = 0;
    virtual void StopHostTimer() = 0;
    // Changes nothing, so it can be asked at any time between the calls that start and stop the
    // timer.
    virtual bool IsHostTimerActive() const = 0;
    virtual void WaitForSeconds(float time, Action onComplete) = 0;
    virtual void StartRetryWait(float time, Action doneAction) = 0;
    virtual void UpdateChangeHostStatus(bool state) = 0;

    // The table
    virtual void PlaySound(const Sounds& soundTypes, Action doneAction) = 0;
    virtual void CloseAllPopup(float delay) = 0;
    virtual void SetAllPlayersDim() = 0;
    // isGodAct selects the cause of the exit that is recorded: a kick by day when true, an
    // ordinary exit by day when false.
    virtual void SetDead(int lastExited, bool isGodAct) = 0;
    // isDead may be left empty when it is not known, and then counts as not dead.
    virtual void SetPlayerLeaveActive(int leftPlayerId, std::optional<bool> isDead, bool state) = 0;
    virtual void ResetPlayerOptions(int kickPlayerId) = 0;
    virtual void ActivateKillRequestButton(bool state) = 0;
    virtual void UpdateTheNumberOfSpectatorsInUI(int count) = 0;

    // Speeches. onComplete gets true when the speaker ended his turn, false when its time ran out.
    virtual void ActivateVoice(const SpeakingTurn& turn, const std::optional<HandshakeTurn>& handshake,
                               Callback<bool> activateTalkAbility, Callback<bool> onComplete) = 0;
    // canGiveChallenge is a function and not a bool, so the port can read the state at the moment
    // it needs it instead of the one at the time of the call.
    virtual void AnnounceChallenge(int getter, bool amICurrentSpeaker, std::function<bool()> canGiveChallenge) = 0;
    virtual void SetAcceptChallenge(int getter) = 0;
    virtual void UpdateReacts(const std::string& react, int giverId) = 0;
    virtual void AnnounceSendEmote(const AnnounceSendEmoteCommandUIData& uiData) = 0;
    virtual void DeactiveAllEmote() = 0;

    // Votes. A vote answers 1 for yes, and 0 when its time runs out, also for a player who may not vote.
    virtual void AnnounceStartInquiryVote(bool canIVote, Action finish) = 0;
    // spentTime is the part of the step that has already gone by, so a player who comes in late
    // gets a shorter countdown and not a fresh one.
    virtual void WaitForInquiryVote(bool canIVote, float spentTime, Callback<int> finish) = 0;
    virtual void UpdateInquiryVote(int voter) = 0;
    virtual void AnnounceInquiryVoteResults(const AnnounceInquiryVoteResultsCommandData& data, int dezazDeathsCount,
                                            int kestruneDeathsCount, int cityDeathCount, Action onComplete) = 0;
    virtual void AnnounceStartVote(bool canIVote, Action finish) = 0;
    virtual void WaitForInitialVote(int toBeVoted, int nextToBeVoted, bool canIVote, float spentTime,
                                    Callback<int> finish, bool isReallyInitialVote, const Seats& inDefences) = 0;
    // Without a list the defence marks stay as they are.
    virtual void UpdateInitialVote(int voter, const std::optional<Seats>& inDefencePlayers) = 0;
    virtual void AnnounceInitialVoteResults(const Seats& inDefencePlayerIds, Action onComplete) = 0;
    virtual void AnnounceFinalVoteResults(const AnnounceFinalVoteResultsCommandData& data, bool amIAlive,
                                          bool canShowResult, Action onComplete) = 0;
    virtual void AnnounceMayorAction(const SeatMap<Seats>& finalVotes, MayorAction mayorAction, Action onComplete) = 0;
    // The seat that leaves is settled before the call: the port gets it as exitId and does not
    // draw from equalVotes itself.
    virtual void RandomExitPlayer(int exitId, const Seats& equalVotes, Action finish) = 0;
    virtual void AnnounceHandshakeSelect(SelectorSelected pair, Action finish) = 0;
    virtual void AnnounceHandshakeResult(int alonePlayer, bool isLoopResult, RoleList role, Action finish) = 0;

    // Exits and last-move cards
    virtual void ResetSpecialData() = 0;
    // Answers a card and not a seat. What the card does is announced afterwards through its own
    // call, such as AnnounceGreenPath or AnnounceSilentOfLambs.
    virtual void WaitForLastMoveCommand(float spentTime, int exitPlayerId, const std::vector<LastMove>& lastMoves,
                                        bool canSelect, Callback<LastMove> onComplete) = 0;
    virtual void AnnounceLastMove(CardChoice pair, int dayNumber, Action onComplete) = 0;
    virtual void SetVertigoOnPlayer(int vertigoPlayerId, Action onComplete) = 0;
    virtual void AnnounceGreenPath(int exitPlayerId, int greenPathPlayerId, Action onComplete) = 0;
    virtual void AnnounceRedCarpet(int exitPlayerId, int redCarpetPlayerId, Action onComplete) = 0;
    // showRole and success are separate, so the outcome of a guess can be announced without giving
    // the role away.
    virtual void AnnounceBeautifulMind(RoleGuess pair, int exitPlayerId, bool showRole, bool success,
                                       Action onComplete) = 0;
    virtual void AnnounceSilentOfLambs(int silentId, int exitPlayerId, Action onComplete) = 0;
    virtual void AnnounceIdentityDisclosure(int exitPlayerId, Action onComplete) = 0;
    virtual void AnnouncementOfTheDaysDeaths(int killedPlayer, Action doneAction) = 0;

    // Nights and mornings
    virtual void HandleIntroNightWithoutCards(const HandleIntroNightCommandData& data, Action onComplete,
                                              Action onBeginStart) = 0;
    virtual void HandleEndOfTheIntroNight(std::optional<int> cursedId, Action onComplete) = 0;
    // The next command waits for onComplete. activeDezazVoice is a second callback beside it and
    // does not end the step.
    virtual void HandleNight(const HandleNightCommandData& data, const NightOpening& opening, Action activeDezazVoice,
                             Action onComplete) = 0;
    virtual void HandleTavroskNight(int myId, const Seats& tavroskList, bool amIAlive, bool shouldShowPopup,
                                    Action activateVoiceAction, Action doneAction, float time) = 0;
    virtual void SetTavroskGlow(bool isActive, const Seats& tavroskList, const Seats& allPlayers) = 0;
    virtual void WaitForThirdPartOfTheNightActions() = 0;
    virtual void EndOfTheNight(std::optional<AbilityUse> detectiveSuccess, bool showDetectiveInquiry,
                               bool canShowCursedIcon, int cursedId, const Seats& allPlayers, Action onComplete) = 0;
    // An implementation that spreads the news over several sounds or popups has to copy it, as the
    // reference need not outlive the call.
    virtual void DayAnnouncement(const MorningNews& news, Action doneAction) = 0;

    // Single roles
    virtual void AnnounceExposingMurrovane(int murrovaneId, Action doneAction) = 0;
    virtual void AnnounceMurrovaneIsDead(int murrovaneId, Action finish) = 0;
    virtual void ClearMurrovaneCursed() = 0;
    virtual void AnnounceQuillardSelectedDezaz(int selectedId) = 0;
    virtual void AnnounceKestruneLetter(const AnnounceKestruneLetterCommandData& data, Action onComplete,
                                        bool kestruneSeemsAlive, int kestruneServerId) = 0;
    virtual void AnnounceGuardianAction(bool didSacrifice, Action onComplete) = 0;
    virtual void AnnounceEarlyBombResult(int deadPlayer, bool didBombDiffuse, int selectedPassword,
                                         bool isGuardianSacrificed, Action onComplete) = 0;
    virtual void AnnounceOfGunCarrier(Action doneAction, int gunCarrierId, BulletType bulletType) = 0;
    virtual void SetActiveGunButton(bool canUse, bool active) = 0;
    virtual void SetInteractableGunButton(bool canUse, bool interactable) = 0;
    // onChosen reports the carrier's target and is no done action.
    virtual void OpenGunCarrierAbility(const Seats& availablePlayers, Callback<int> onChosen, bool canUse) = 0;
    virtual void GunCarrierShotResult(SelectorSelected pair, BulletType bulletType, Action onComplete) = 0;
};

}  // namespace dezaz::classic
