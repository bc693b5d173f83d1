/*
 * Holds the state of one match and answers the rules' questions about votes, inquiries and curses.
 * The steps of the match run in a flow reached through the strategy, while the model keeps the
 * counters, the vote tables and the controllers of players and cards. Ports and strategy are not
 * constructor arguments, so they must be in place before a call that needs them.
 * UpdateAndRetreiveGameData and RestoreData are the two ends of one path: the first gathers the
 * state into a snapshot, the second checks one and writes it back.
 */
#include "classic/model/GameModel.h"

#include "classic/commands/CommandInvoker.h"
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/flow/CommandFlow.h"
#include "classic/ports/IAbilityUsePort.h"
#include "classic/ports/ICommonPort.h"
#include "classic/ports/MatchScreenHooks.h"
#include "classic/session/IMatchChannel.h"
#include "engine/base/Global.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"

namespace dezaz::classic {
namespace {

constexpr int matchResultsOpCode = 6969;

// Turns a use that comes too early into a failure that names the part, instead of a null
// dereference.
template <class Pointer>
auto& Present(const Pointer& part, std::string_view name) {
    Expect(part, "The match has no {} yet", name);
    return *part;
}

// Distinct seats, all in range, and as many of them as the table has: together these mean that
// each seat is described exactly once. At a table of 10, ten records with seat 4 twice fail at the
// second 4, and nine good records fail on the count.
bool DescribesWholeTable(const GameData& data, SeatRange seats) {
    const PlayerControllerData& table = data.playerData;
    Seats described;
    for (const PlayerModelData& record : table.players) {
        const int seat = record.playerData.userId;
        const RoleList role = record.roleModelData.roleType;
        // Default is let through before CanBeDealt is asked, so a player without a role does not
        // spoil the snapshot.
        if (!seats.Has(seat) || Contains(described, seat) || (role != RoleList::Default && !CanBeDealt(role)))
            return false;
        described.push_back(seat);
    }
    // EnumName is empty for a number that names no state, which catches a gameState read from bad
    // data.
    return data.gameModelData.playerCount == seats.count && std::ssize(described) == seats.count &&
           seats.Has(table.firstSpeakerId) && !EnumName(data.gameState).empty();
}

}  // namespace

// The controllers receive the model while it is still being built, so their constructors must not
// rely on members that come later.
GameModel::GameModel(int seats, GameConfig config, std::shared_ptr<IMatchChannel> channel)
    : playerCount(seats),
      gameInfromationController{.gameConfig = std::move(config)},
      roleCardController(*this),
      playerController(*this, seats),
      gameLogicController(*this),
      negotiationResultHandler(playerController),
      screen(std::make_shared<MatchScreenHooks>()),
      matchChannel(std::move(channel)) {
    // The element type is spelled out because the records have different types and meet only in
    // their base. A record left out of this list is not registered with gameStateDataManager.
    for (IGameStateData* record : std::initializer_list<IGameStateData*>{
             &thessamarInfo, &murrovaneInfo, &quillardStatus, &negotiationResultHandler,
             &moderatorEliminatedPlayersModel, &dezazNightActionSelector, &faceOffData})
        gameStateDataManager.Register(*record);
}

GameModel::~GameModel() = default;

Ref<GameModel>& GameModel::Instance() {
    struct ShownMatch {
        Ref<GameModel> model;
    };
    // The local type gives this pointer a global slot of its own. The slot is returned by
    // reference, so callers can also set or clear the shown match.
    return Global<ShownMatch>().model;
}

void GameModel::SetPorts(std::shared_ptr<ICommonPort> common, std::shared_ptr<IPlayerSelectionPort> playerSelection,
                         std::shared_ptr<IAbilityUsePort> abilityUse) {
    commonPort = std::move(common);
    playerSelectionPort = std::move(playerSelection);
    abilityUsePort = std::move(abilityUse);
}

ICommonPort& GameModel::GetCommonPort() const {
    return Present(commonPort, "ports");
}

IPlayerSelectionPort& GameModel::GetPlayerSelectionPort() const {
    return Present(playerSelectionPort, "ports");
}

IAbilityUsePort& GameModel::GetAbilityPort() const {
    return Present(abilityUsePort, "ports");
}

OnlineGamePlayStrategy& GameModel::Strategy() const {
    return Present(gamePlayStrategy, "strategy");
}

// Flow and Checker both pass through Strategy, so neither works until a strategy has been set.
CommandFlow& GameModel::Flow() const {
    return Strategy().GetCommandFlow();
}

CommandChecker& GameModel::Checker() const {
    return Strategy().commandChecker;
}

// Binds the invoker to this very model, not to Instance(), which may hold a different match or
// none.
void GameModel::SetupCommandInvoker(CommandInvoker& invoker) {
    invoker.gameModel = this;
}

void GameModel::StartGame(Action setGameFinish) {
    // The callback and the winner are set before the flow starts, so that its steps find nothing
    // left from an earlier run.
    gameFinishCallback = std::move(setGameFinish);
    winnerSide = TeamsideRole::None;
    Flow().Run(FlowStep::SetupGame);
}

void GameModel::SetGameFinish() {
    // A callback replaces the sending of results: whoever passed one to StartGame has to see to
    // them.
    if (gameFinishCallback) return Call(gameFinishCallback);
    SendResultsToServer();
}

void GameModel::SendResultsToServer() {
    // A match without a channel has nobody to report to, and this is not an error.
    if (!matchChannel) return;
    Log::Info("Sending Results To Server...");
    // The visitor is compiled for each kind of statistics the variant can hold, so a new kind
    // needs a ToJson of its own.
    const JsonNode results = std::visit([](const auto& stats) { return ToJson(stats); }, matchStatsData);
    matchChannel->SendMatchState(matchResultsOpCode, results.Dump());
}

// Needs all three ports, hence SetPorts has to come first.
void GameModel::NotifyPortsAboutChangeHost(bool state) {
    GetCommonPort().UpdateChangeHostStatus(state);
    GetPlayerSelectionPort().UpdateChangeHostStatus(state);
    GetAbilityPort().UpdateChangeHostStatus(state);
}

void GameModel::StopExecutingCommandsUntilRejoinProcessGotComplete() {
    Strategy().rejoinHandler.AwaitSnapshot();
}

void GameModel::RemoveGameData() {
    // Overwrites the saved list with an empty text; the key itself remains, so a reader must test
    // the text and not the key's presence.
    Device::Preferences().SetString("GameCommandListSaveOffline", "");
}

std::vector<realtime::PlayerData> GameModel::GetInMatchUsersData() const {
    // A channel takes precedence over offlinePlayers, and invented players fill the table when
    // there is neither.
    if (matchChannel) return matchChannel->GetInMatchUsersData();
    return offlinePlayers.empty() ? GenerateUserData(playerCount) : offlinePlayers;
}

std::vector<realtime::PlayerData> GameModel::GenerateUserData(int count) {
    std::vector<realtime::PlayerData> users;
    // Seat 0 gets the text "1", in line with the seat numbers shown to players.
    for (int seat = 0; seat < count; ++seat)
        users.push_back(
            {"?????", seat, "SampleUUID", ToText(seat + 1), seat + 2, realtime::ClanData{"Qss", 2, "player"}});
    return users;
}

void GameModel::GoToNextDay() {
    ++dayCounter;
    // A silence lasts until the day changes: expired, unlike nobody, marks one that is over.
    playerController.SetSilenceId(expired, -1);
    playerController.SetAllChallengeState(true);
}

void GameModel::InitializeFinalVotes(const Seats& inDefencePlayerIds) {
    // Must run before the final votes come in, because a vote is counted just for a defendant who
    // has a row here. Rows of an earlier ballot are dropped.
    finalVotes.clear();
    for (const int defendant : inDefencePlayerIds) finalVotes[defendant] = {};
}

bool GameModel::AddVote(const InitialVote& vote) {
    Expect(vote.IsSound({playerCount}), "No vote of seat {} on seat {}", vote.voter, vote.votedOn);
    // The first vote on a seat creates its row, and resize fills it with zeros; later calls leave
    // the row as it is. At a table of 10, a yes of seat 3 on seat 7 sets entry 3 of row 7 to 1.
    std::vector<int>& votes = initialVotes[vote.votedOn];
    votes.resize(playerCount);
    // A returning player's countdown ends in a no, which must not take back his yes.
    if (votes[vote.voter] == yesVote) return false;
    votes[vote.voter] = vote.vote;
    // True means that the vote was stored, even if it was a no over a no. A second yes gives
    // false.
    return true;
}

void GameModel::AddVote(const FinalVote& vote) {
    // A defendant who has been kicked since has no row any more.
    if (!finalVotes.Find(vote.votedAgainst)) return;
    // A voter counts once per defendant but may stand in the rows of several. A vote against
    // nobody finds no row and has already been dropped.
    Seats& voters = finalVotes[vote.votedAgainst];
    if (!Contains(voters, vote.voter)) voters.push_back(vote.voter);
}

void GameModel::AddInquiryVote(const InquiryVote& vote) {
    // inquiryVotes keeps earlier inquiries too, and its last inquiryVoteCounter entries are the
    // current one. With {2, 5, 3} and a counter of 1, seat 3 cannot vote again but seat 5 can,
    // giving {2, 5, 3, 5} and a counter of 2. The counter must not exceed the length of the list,
    // or the range would begin before it.
    if (vote.vote != yesVote ||
        Contains(Seats(inquiryVotes.end() - inquiryVoteCounter, inquiryVotes.end()), vote.voter))
        return;
    inquiryVotes.push_back(vote.voter);
    ++inquiryVoteCounter;
}

bool GameModel::IsAbleToStartInquiryVote() const {
    // Zero or one inquiry may have been used, the day must be at least 2, and a count of twelve in
    // the game still refuses.
    return usedInquiryCount <= 1 && dayCounter >= 2 && playerController.GetInGameCount() < 12;
}

bool GameModel::CanShowInquiryResults() const {
    // Half of the players, rounded up: 5 votes are enough for 10 players as well as for 9, and 11
    // need 6.
    return inquiryVoteCounter >= (playerController.GetInGameCount() + 1) / 2;
}

// Leaving out the Murrovane's seat, not the local one, gives the same list on every copy.
Seats GameModel::CurseCandidates() const {
    Seats candidates = playerController.GetInGamePlayerIds();
    RemoveFirst(candidates, playerController.GetPlayerIdByRole(RoleList::Murrovane));
    return candidates;
}

Seats GameModel::GetAvailablePlayersForMurrovane() const {
    Seats available = playerController.TryRemoveGodFromList(CurseCandidates());
    std::erase_if(available, [this](int seat) { return Contains(playerController.exposedRolePlayers, seat); });
    // Exposed players are out for good, but cursed ones are removed from a copy, so that the
    // fuller list is still at hand. With seats 1 and 4 available and both already cursed, the
    // result is 1 and 4 again.
    Seats uncursed = available;
    std::erase_if(uncursed, [this](int seat) { return Contains(murrovaneInfo.cursedListOfMurrovane, seat); });
    // Deaths may leave only players who have had their turn, and he must not be left without a choice.
    return uncursed.empty() ? available : uncursed;
}

void GameModel::RecordCurse(int cursedId) {
    // Passes the wide list, with exposed players included, and not the narrowed choice offered to
    // the Murrovane.
    murrovaneInfo.SetCursedOfMurrovane(CurseCandidates(), cursedId);
}

GameData GameModel::UpdateAndRetreiveGameData() const {
    // The first group is filled by position, in the order of GameModelData's members. Swapping the
    // two flags would compile without complaint.
    return {.gameModelData = {playerCount, isGameFinished, clientMessage, dayCounter, isNight, usedInquiryCount},
            .playerData = playerController.UpdateData(),
            .partyCardData = {roleCardController.GetShuffledRoles()},
            .lastMoveModelData = playerController.lastMoveModel,
            .gameState = Checker().GetCurrentGameState()};
}

void GameModel::RestoreData(const GameData& data) {
    // Comes before the first assignment, so that a refused snapshot does not leave the match half
    // overwritten. The table's size is compared and not restored: the model must already have been
    // built for as many seats.
    Expect(DescribesWholeTable(data, {playerCount}), "The snapshot is not one of a table of {}", playerCount);
    isGameFinished = data.gameModelData.isGameFinished;
    clientMessage = data.gameModelData.clientMessage;
    dayCounter = data.gameModelData.dayCounter;
    usedInquiryCount = data.gameModelData.usedInquiryCount;
    roleCardController.RestoreData(data.partyCardData.shuffledRoleCards);
    playerController.RestoreData(data.playerData);
    playerController.lastMoveModel = data.lastMoveModelData;
    // Needs the strategy, which therefore has to be set before a snapshot is restored.
    Checker().SetCurrentGameState(data.gameState);
}

}  // namespace dezaz::classic
