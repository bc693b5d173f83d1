#pragma once

#include <variant>

#include "classic/commands/CommandManager.h"
#include "classic/model/GameConfig.h"
#include "classic/model/GameData.h"
#include "classic/roles/RoleController.h"
#include "classic/roles/RoleInfo.h"
#include "classic/rules/DezazNightActionSelector.h"
#include "classic/rules/GameLogicController.h"
#include "classic/rules/NegotiationResultHandler.h"
#include "classic/xp/MatchActResult.h"
#include "classic/xp/PlayerVoteTracker.h"
#include "engine/base/Ref.h"

namespace dezaz::classic {

class CommandChecker;
class CommandFlow;
class CommandInvoker;
class IAbilityUsePort;
class ICommonPort;
class IGameActionProcessor;
class IMatchChannel;
class IPlayerSelectionPort;
class MatchScreenHooks;
class OnlineGamePlayStrategy;

// One client's copy of a match. The copies stay equal because all run the same commands in the same order.
class GameModel : public Object {
public:
    GameModel(int playerCount, GameConfig config, std::shared_ptr<IMatchChannel> channel = nullptr);
    ~GameModel() override;

    // The copy that the screen shows. The match's logic never asks for it: one process may hold many copies.
    static Ref<GameModel>& Instance();

    void SetPorts(std::shared_ptr<ICommonPort> common, std::shared_ptr<IPlayerSelectionPort> playerSelection,
                  std::shared_ptr<IAbilityUsePort> abilityUse);
    bool HasPorts() const { return commonPort != nullptr; }
    // These fail while the part they name is missing.
    ICommonPort& GetCommonPort() const;
    IPlayerSelectionPort& GetPlayerSelectionPort() const;
    IAbilityUsePort& GetAbilityPort() const;
    OnlineGamePlayStrategy& Strategy() const;
    CommandFlow& Flow() const;
    CommandChecker& Checker() const;
    const GameConfig& Config() const { return gameInfromationController.gameConfig; }

    void SetupCommandInvoker(CommandInvoker& invoker);
    // On the host: runs the script's first step. Without setGameFinish the results go to the server at the end.
    void StartGame(Action setGameFinish = {});
    void SetGameFinish();
    void SendResultsToServer();
    void NotifyPortsAboutChangeHost(bool state);
    void StopExecutingCommandsUntilRejoinProcessGotComplete();
    // Forgets what the device has stored of an offline match.
    static void RemoveGameData();
    std::vector<realtime::PlayerData> GetInMatchUsersData() const;
    static std::vector<realtime::PlayerData> GenerateUserData(int count);

    void SetFirstDay() { dayCounter = 1; }
    void GoToNextDay();
    float GetPartOfTheNightTime(NightNumber part) const { return Config().timersConfig.GetNightTime(part); }

    void InitializeVotes() { initialVotes = {}; }
    void InitializeFinalVotes(const Seats& inDefencePlayerIds);
    void InitializeInquiryVotes() { inquiryVoteCounter = 0; }
    // A vote that arrives twice counts once. False for a vote after a yes.
    bool AddVote(const InitialVote& vote);
    void AddVote(const FinalVote& vote);
    void AddInquiryVote(const InquiryVote& vote);
    bool IsAbleToStartInquiryVote() const;
    bool CanShowInquiryResults() const;
    void UtilizingInquiry() { ++usedInquiryCount; }

    Seats GetAvailablePlayersForMurrovane() const;
    void RecordCurse(int cursedId);

    GameData UpdateAndRetreiveGameData() const;
    // Fails, and changes nothing, when the snapshot does not describe a whole table.
    void RestoreData(const GameData& data);

    int playerCount;
    // 0 until the introduction night.
    int dayCounter = 0;
    bool isNight = false;
    bool isGameFinished = false;
    bool hasUnHandledChangeHost = false;
    TeamsideRole winnerSide = TeamsideRole::None;
    std::string clientMessage;
    // Who sits at an offline table; without them it is placeholders.
    std::vector<realtime::PlayerData> offlinePlayers;
    int offlineHostId = 0;

    VoteTable initialVotes;
    VoteTable finalVotes;
    // The yes voters of every inquiry so far; the counter tells how many of the last are the running one's.
    Seats inquiryVotes;
    int inquiryVoteCounter = 0;
    std::int16_t usedInquiryCount = 0;
    DayAnnouncementData dayAnnouncementData;
    // Whoever is host on the next morning does not charge them for leaving early once more.
    Seats outOnLastMorning;
    std::variant<MatchStatsData, GodModeMatchStatsData> matchStatsData;

    GameInformationController gameInfromationController;
    RoleController roleCardController;
    PlayerController playerController;
    GameLogicController gameLogicController;
    CommandManager commandManager;

    ThessamarInfo thessamarInfo;
    MurrovaneInfo murrovaneInfo;
    QuillardStatus quillardStatus;
    NegotiationResultHandler negotiationResultHandler;
    ModeratorEliminatedPlayersModel moderatorEliminatedPlayersModel;
    DezazNightActionSelector dezazNightActionSelector;
    FaceOffData faceOffData;
    JsonGameStateDataManager gameStateDataManager;

    classic::PlayerVoteTracker PlayerVoteTracker;
    MatchActResult MatchResultActs;

    // Never null.
    std::shared_ptr<MatchScreenHooks> screen;
    // Null while the XP system is off.
    std::shared_ptr<IGameActionProcessor> ActionProcessor;
    // Null in an offline match.
    std::shared_ptr<IMatchChannel> matchChannel;
    std::unique_ptr<OnlineGamePlayStrategy> gamePlayStrategy;

private:
    Seats CurseCandidates() const;

    std::shared_ptr<ICommonPort> commonPort;
    std::shared_ptr<IPlayerSelectionPort> playerSelectionPort;
    std::shared_ptr<IAbilityUsePort> abilityUsePort;
    Action gameFinishCallback;
};

}  // namespace dezaz::classic
