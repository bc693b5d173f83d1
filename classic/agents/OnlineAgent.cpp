/*
 * Takes one agent through a live match on a connection of his own. The constructor wires the
 * callbacks and connects; after he has joined, the room data gives him a seat, which builds his
 * copy of the game. A late agent is seated by Step instead, and asks for the state of the match.
 * From then on each Step runs his timer and then the queued commands, which a lively host holds
 * back for the screens. The flag isDone_ gathers the ways out, such as a failed connection, a
 * closing signal, or the time after the finish running out.
 */
#include "classic/agents/OnlineAgent.h"

#include "classic/agents/ScreenPace.h"
#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/model/GameDataManagers.h"
#include "classic/offline/OfflineMatch.h"
#include "classic/online/DezazNakamaModel.h"
#include "classic/xp/IXpSystemActivationService.h"
#include "classic/xp/MatchHighlights.h"
#include "engine/base/Bind.h"
#include "engine/loop/Time.h"
#include "engine/templates/Resources.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/matchentry/GameplayRequestsAndResponses.h"
#include "realtime/link/NakamaMatchPresenceManager.h"
#include "realtime/link/NakamaMatchmaker.h"
#include "server/support/EncryptionManager.h"
#include "server/support/KeyContaioner.h"

namespace dezaz::classic {

namespace signals = realtime::opcode;

void InstallOnlineAgentServices() {
    InstallOfflineMatchServices();
    foundation::InstallerRegistration::Create("XpActivationService_ServiceInstaller")->Install();
    // The lookup relies on the installer that has run just before it.
    foundation::ServiceLocator::Find<IXpSystemActivationService>().SetActivationState(true);
    server::EncryptionManager::SetKey(*Resources::Load<server::KeyContaioner>("Classic/KeyContaioner"));
}

OnlineAgent::OnlineAgent(realtime::NakamaClientSettings service, Order order)
    : order_(std::move(order)), connection_(std::make_shared<realtime::NakamaManager>(false)) {
    // Each agent gets a timer of his own, whatever the order brought along; Step and Timer() rely
    // on its being there.
    order_.options.timer = std::make_shared<HostTimer>();
    // Many agents can share a process, so none of them may leave his own matchmaker and presences
    // in the locator that all of them use.
    foundation::ServiceLocator::UnRegister(&connection_->Matchmaker());
    foundation::ServiceLocator::UnRegister(&connection_->Presences());
    connection_->SetClientSettings(std::move(service));
    connection_->SetCredentials(order_.uuid);

    // The callbacks hold a bare pointer to this agent, so he must stay at the address where he was
    // constructed.
    const auto leave = [this](const auto&...) { isDone_ = true; };
    const auto onSignal = [this](int opCode, const std::string&) { OnSignal(opCode); };
    connection_->RegisterSpecificOpcodesCallback(onSignal);
    connection_->RegisterLobbyStateCallback(onSignal);
    connection_->RegisterMatchDataRetrieveCallback([this](const std::string& text) { OnRoomData(text); });
    connection_->RegisterMatchStartFailedCallback(leave);
    connection_->RegisterOnSocketCloseInGameCallback(leave);
    connection_->Matchmaker().SetMatchMakingStatus(realtime::NakamaMatchmakingStatus::Done);
    connection_->Connect([this](bool isConnected) {
        if (!isConnected) return OnJoined(false);
        connection_->Matchmaker().JoinMatchOfID(order_.matchId, [this](bool success, bool) { OnJoined(success); });
    });
}

void OnlineAgent::OnJoined(bool success) {
    isDone_ = !success;
    if (success && order_.lobbyRecord)
        connection_->SendMessage_AsMatchState(signals::lobbyJoin, order_.lobbyRecord->ToJson().Dump());
}

void OnlineAgent::OnSignal(int opCode) {
    // The signal counts only for a host who already has his seat; for the others the game starts
    // through the host's commands.
    if (opCode == signals::startCommands && copy_ && copy_->IsHost()) Model()->StartGame();
    for (const int end :
         {signals::matchNotSetUp, signals::playersNotReady, signals::matchTerminated, signals::lobbyTerminated})
        isDone_ |= opCode == end;
}

void OnlineAgent::OnRoomData(const std::string& text) {
    const auto room = meta::GetRoomPlayersInfoResponseData::FromRoomData(text).roomPlayersProccessedData;
    std::vector<realtime::PlayerData> players;
    for (const auto& row : connection_->Presences().GetUserPresencesTable()) {
        // Joins the two sources by uuid, which the presence carries as its username. The presence
        // gives the logical id, the room data the rest; an empty row, or one without an entry in
        // the room data, is left out.
        const auto* player = FindIf(room, [&](const auto& entry) { return row && entry.uuid == row->username; });
        if (player)
            players.push_back(
                {player->profileName, row->logicalId, player->uuid, player->avatarId, player->id, player->clan});
    }
    // The seat comes first: once the others hear that his scene is ready, he needs a copy to
    // receive commands.
    TakeSeat(players);
    connection_->SendMessage_AsMatchState(signals::sceneReady, {});
}

void OnlineAgent::TakeSeat(const std::vector<realtime::PlayerData>& players) {
    const realtime::NakamaMatchPresenceManager& presences = connection_->Presences();
    const auto channel = std::make_shared<DezazNakamaModel>(*connection_);
    channel->SetPlayers(players);
    // Model() is null until this line, and the steps below need the game that it creates. The same
    // channel serves the copy in two roles.
    copy_.emplace(MakeClassicScript(), LoadShippedGameConfig(), presences.GetLobbySize(), presences.GetThisUserID(),
                  channel, channel);
    GameModel& model = *Model();
    model.playerController.amIAi = true;
    channel->Setup(model);
    FollowPresences(*channel, model);
    GiveAgentPorts(model, order_.options);
    model.ActionProcessor = std::make_shared<GameActionProcessor>(model, Bind(this, &OnlineAgent::ReportActs));
}

void OnlineAgent::ReportActs(const GameModel& model, const Outcomes& outcomes) {
    if (outcomes.empty()) return;
    const auto keys = Resources::Load<OutcomeTypeKeyConfigAdapter>("Configuration/OutcomeKeys");
    const JsonNode acts = CompileMatchHighlights(model, outcomes, keys->GetStorageDictionary());
    connection_->SendMessage_AsMatchState(signals::actsOfAgentHost, acts.Dump());
}

void OnlineAgent::Step() {
    constexpr double lingeringSeconds = 90;
    // Waits for the id from the presences, since the copy is built with it. He starts with no
    // players and a halted queue, and asks for the game data. As copy_ is then set, this happens
    // once.
    if (!copy_ && order_.isLate && connection_->Presences().GetThisUserID() >= 0) {
        TakeSeat({});
        Model()->StopExecutingCommandsUntilRejoinProcessGotComplete();
        Model()->Strategy().rejoinHandler.RequestGameData(Bind(this, [this] { isDone_ = true; }));
    }
    if (!copy_ || isDone_) return;

    // Before the queue, so that a command queued by an expired timer can still run in this frame.
    order_.options.timer->RunWhatIsDue();
    CommandManager& queue = Model()->commandManager;
    // The pause is asked about last, because the question itself starts the pause for the next
    // command and so needs one that is ready to run.
    while (queue.HasQueuedCommands() && queue.CanExecuteNextCommand() && !IsLettingScreensCatchUp())
        queue.HandleCommands();

    // Set once, at the first step that sees the finish: seen at 1000, it keeps him in the match
    // until a step after 1090.
    if (Model()->isGameFinished && !leavingTime_) leavingTime_ = Time::RealNow() + lingeringSeconds;
    isDone_ = leavingTime_ && Time::RealNow() > *leavingTime_;
}

bool OnlineAgent::IsLettingScreensCatchUp() {
    if (!order_.options.isLively || !copy_->IsHost()) return false;
    // The end is fixed when a command first comes up, and kept over the frames. A command of 6
    // seconds that comes up at 100 is held until 106; then the pause is cleared, one command
    // passes, and the next gets a pause of its own.
    if (!pauseEnd_) pauseEnd_ = Time::RealNow() + SecondsOnScreen(Model()->commandManager.NextCommand());
    if (Time::RealNow() < *pauseEnd_) return true;
    pauseEnd_.reset();
    return false;
}

}  // namespace dezaz::classic
