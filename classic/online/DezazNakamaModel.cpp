/*
 * Carries an online match over one connection. Commands leave enciphered through SendMessage and
 * arrive at the constructor's callback, which turns the sender's user id into a seat and passes
 * the text on to the listeners. The service's signals take a separate callback and are sorted by
 * opcode. Each presence table refreshes hostId before anything acts on it, and the steps reserved
 * for the host compare that id with this user's own. Steps that need the match's model are skipped
 * until Setup has supplied it.
 */
#include "classic/online/DezazNakamaModel.h"

#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/model/GameModel.h"
#include "classic/online/DezazMetaGameplayDataHolder.h"
#include "classic/online/MatchEndNotice.h"
#include "classic/ports/ICommonPort.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchPresenceManager.h"
#include "server/support/EncryptionManager.h"

namespace dezaz::classic {

REFLECT(UnHandledRejoins, Base(classic::IGameStateData), As(logicalIds, "lids"))

DezazNakamaModel::DezazNakamaModel(realtime::NakamaManager& connection)
    : realtime::BaseGameSpecificPresenceChangeHandler(&connection.Presences(), false), connection_(&connection) {
    // The first tables arrive long before the match scene makes its channel.
    if (Presences().GetHostId() >= 0) hostId = Presences().GetHostId();
    // A sender without a seat is not dropped here. Its message reaches the listeners with
    // unknownSeat, -1, and they have to decide whether to accept it.
    const auto onCommand = [this](int opCode, const std::string& text, const std::string& senderUserId) {
        const int senderSeat = Presences().ConvertUserIdToLogicalId(senderUserId).value_or(unknownSeat);
        OnTransfererRecieveMatchState(opCode, text, senderSeat);
    };
    connection.RegisterMatchStateOutsideNakamaSecondaryCallback(Bind(this, onCommand));
    connection.RegisterSpecificOpcodesCallback(Bind(this, &DezazNakamaModel::OnTransfererReceiveSpecificOpcode));
}

// The model's state manager was given a member of this object, so it has to let go of it before
// that member is destroyed. Without Setup there is nothing to undo.
DezazNakamaModel::~DezazNakamaModel() {
    if (gameModel) gameModel->gameStateDataManager.UnRegister(unHandledRejoins);
}

// Meant to be called once: the destructor unregisters from the last model given, and from no
// earlier one.
void DezazNakamaModel::Setup(classic::GameModel& model) {
    gameModel = &model;
    model.gameStateDataManager.Register(unHandledRejoins);
}

void DezazNakamaModel::SendMessage(int opCode, const std::string& message, const std::vector<int>& playerIds) {
    // The match may go on for a moment after its session was ended.
    if (!connection_) return;
    std::string enciphered = server::EncryptionManager::Encrypt(message);
    // Unset addressees mean everybody, so the list is filled only when seats were named. Seats
    // that nobody holds then give a list that is present but empty, which differs from an unset
    // one and must not be collapsed into it, or a private message would become a broadcast.
    std::optional<std::vector<realtime::UserPresence>> addressees;
    if (!playerIds.empty()) {
        addressees = Presences().ConvertUserIdsToPresences(Presences().ConvertLogicalIdsToUserIds(playerIds));
    }
    connection_->SendMessage_AsMatchState(opCode, std::move(enciphered), std::move(addressees));
}

// Unlike SendMessage, this sends the text as it is, without enciphering it, and names no
// addressees.
void DezazNakamaModel::SendMatchState(int opCode, const std::string& text) {
    if (connection_) connection_->SendMessage_AsMatchState(opCode, text);
}

void DezazNakamaModel::OnTransfererRecieveMatchState(int opCode, const std::string& rawData, int senderSeat) {
    recieveMessageListeners.Emit(opCode, rawData, senderSeat);
}

void DezazNakamaModel::AppendToListenerCallbacks(Listener listener) {
    recieveMessageListeners.Connect(std::move(listener));
}

std::vector<realtime::PlayerData> DezazNakamaModel::GetInMatchUsersData() const {
    // Players given through SetPlayers win, even when that list is empty, so an agent never
    // reaches the service lookup below.
    if (ownPlayers_) return *ownPlayers_;
    const auto& players = foundation::ServiceLocator::Find<DezazMetaGameplayDataHolder>().GetPlayersData();
    Log::Info("playerData count is {}", players.size());
    return players;
}

// For an agent the list is built from its own players in the shape the data holder uses: a userId
// of 3 gives the uuid, "3" and 3.
std::vector<realtime::UserSmallData> DezazNakamaModel::GetUsersData() const {
    if (!ownPlayers_) return foundation::ServiceLocator::Find<DezazMetaGameplayDataHolder>().GetUsersSmallData();
    std::vector<realtime::UserSmallData> users;
    for (const realtime::PlayerData& player : *ownPlayers_)
        users.push_back({player.uuid, dezaz::ToText(player.userId), player.userId});
    return users;
}

void DezazNakamaModel::RegisterSendDataToRejoinedPlayerCallback(SeatCallback action) {
    sendDataToRejoinedPlayerCallback = std::move(action);
}

void DezazNakamaModel::RegisterSendDataToJoinedSpectatorCallback(SeatCallback action) {
    sendDataToJoinedSpectatorCallback = std::move(action);
}

// The host id is settled before the handlers run, so whatever they call already sees the new host
// through GetHostId.
void DezazNakamaModel::MatchPresenceHasBeenUpdatedCallback(const Table& table) {
    LogPresenceTable(table);
    // From every table, because commands are accepted from this seat alone.
    UpdateNewHostId(realtime::HostIdOf(table.GetPresencesTable()));
    // One table takes one of the two paths, so a table that changes the host does not also go
    // through the leave and join handling. Departed spectators are dealt with after either path.
    HasHostChanged(table.GetPresencesTable()) ? HandlePresenceUpdateAfterChangeHost(table)
                                              : HandlePresenceUpdateAfterLeaveJoin(table);
    HandleLeaveSpectator(table);
    if (GetMyStatusChange() == realtime::AgentStatusChange::JustJoined) Log::Info("I HAVE JOINED");
}

void DezazNakamaModel::UpdateNewHostId(int newHostId) {
    // The exchange stores the new id and yields the old one, so the log line appears only on a
    // real change.
    if (std::exchange(hostId, newHostId) != newHostId) Log::Info("HOST ID Updated ==>>> new host id is: {}", hostId);
}

// Answers from the hostId kept here and not from the table, so during a presence update it is
// current only once UpdateNewHostId has run.
bool DezazNakamaModel::AmIHost() const {
    return hostId == Presences().GetThisUserID();
}

void DezazNakamaModel::LogPresenceTable(const Table& table) const {
    Log::Info("---------- MatchPresenceUpdate ----------");
    for (const auto& row : table.GetPresencesTable()) {
        if (row) Log::Info("prev: {} cur: {}", row->previousStatus, row->currentStatus);
    }
    Log::Info("my status: {}", GetMyStatusChange());
    Log::Info("-----------------------------------------");
}

// The model's flag is raised first, and the resend check comes last, when the host id and this
// player's own side of the change are settled. An agent skips the overlay, which is for a person
// at the screen.
void DezazNakamaModel::HandlePresenceUpdateAfterChangeHost(const Table& table) {
    Log::Warning("HOST CHANGED");
    if (gameModel) {
        gameModel->hasUnHandledChangeHost = true;
        if (!gameModel->playerController.amIAi) ManageLoadingOverlay();
    }
    HandleOwnSideOfHostChange(table);
    if (gameModel) gameModel->Strategy().messageSender.CheckResendMessageToHost();
}

// Without a countdown on screen the match would seem to hang until the new host goes on.
void DezazNakamaModel::ManageLoadingOverlay() const {
    if (gameModel->HasPorts() && !gameModel->GetCommonPort().IsHostTimerActive()) {
        data::Overlay().StartShowingLoadingOverlay();
    }
    // Comes second on purpose: in a finished match the overlay may have been started just above,
    // and it is taken down again because nobody waits for a host any more.
    if (gameModel->Checker().GetCurrentGameState() == classic::GameStates::Finish) {
        data::Overlay().StopShowingLoadingOverlay();
    }
}

// A spectator is recognised by status and not by change, so it takes the client path whatever its
// change is, unless the host case matched first. A return from offline is only logged, and other
// changes do nothing here.
void DezazNakamaModel::HandlePresenceUpdateAfterLeaveJoin(const Table& table) const {
    const realtime::AgentStatusChange change = GetMyStatusChange();
    if (change == realtime::AgentStatusChange::WasHostIsHost) {
        Log::Info("I WAS AND AM The HOST");
        HandlePresenceUpdateAsHost(table);
    } else if (change == realtime::AgentStatusChange::WasClientIsClient ||
               GetMyAgentStatus() == realtime::AgentStatus::Spectator) {
        Log::Info("I WAS AND AM A CLIENT");
        HandlePresenceUpdateAsClient(table);
    } else if (change == realtime::AgentStatusChange::WasOfflineIsClient) {
        Log::Info("I HAVE REJOINED");
    }
}

void DezazNakamaModel::OnTransfererReceiveSpecificOpcode(int opCode, const std::string& rawData) {
    // The notices are for a person.
    const bool isAgent = gameModel && gameModel->playerController.amIAi;
    // An opcode without a case is ignored. For an agent the cancellation cases do nothing at all:
    // neither the notice nor the events are raised.
    switch (opCode) {
        case realtime::opcode::startCommands: return Call(startSendingGameCommandsAction);
        case realtime::opcode::matchNotSetUp:
        case realtime::opcode::playersNotReady: return isAgent ? void() : OnMatchNotSetUp();
        case realtime::opcode::matchTerminated: return isAgent ? void() : OnMatchTerminated();
        case realtime::opcode::spectatorCount:
        case realtime::opcode::spectatorReady:
        case realtime::opcode::playerRejoined: return OnNumberSignal(opCode, rawData);
        case realtime::opcode::hostProbe:
            // Only the host may answer, because the reply itself, with its empty text, is the
            // claim that the host is alive.
            if (!AmIHost()) return;
            SendMatchState(realtime::opcode::hostIsAlive, {});
            return Log::Info("Host is alive");
    }
}

// Text that is no number is dropped before any callback runs. A spectator count ends early. With
// spectatorReady and "4", the host first calls the spectator callback with 4 and then the ready
// callback, while the others run the ready callback alone.
void DezazNakamaModel::OnNumberSignal(int opCode, const std::string& rawData) const {
    const std::optional<int> number = ParseInt(rawData);
    if (!number) return Log::Warning("[DezazNakamaModel]: Dropped the signal {}: it holds no number", opCode);
    if (opCode == realtime::opcode::spectatorCount) {
        Call(updateSpectatorCounter, *number);
        return Log::Info("====================> update spectator count {}", *number);
    }
    if (AmIHost()) {
        Call(opCode == realtime::opcode::spectatorReady ? sendDataToJoinedSpectatorCallback
                                                        : sendDataToRejoinedPlayerCallback,
             *number);
    }
    Call(readyCallbackForRejoinedPlayer);
    Log::Info("received {}", opCode);
}

void DezazNakamaModel::OnMatchNotSetUp() {
    using namespace foundation::micro_events;
    // Every player may get this signal, but MatchCanceled is raised by the host alone, so the
    // match is not reported once per player. The matchmaking event below is raised by each.
    if (AmIHost()) {
        Log::Warning("game not setup");
        foundation::Events().Propagate(MatchCanceled(), this);
    }
    foundation::Events().Propagate(MatchmakingCanceledAfterStart(), this);
    data::Overlay().StopShowingLoadingOverlay();
    ShowMatchEndNotice(data::DialogTexts::title_matchNotSetup, data::DialogTexts::message_matchNotSetup,
                       StoredMatchId::Keep);
}

void DezazNakamaModel::OnMatchTerminated() {
    using namespace foundation::micro_events;
    Log::Info("Received 185");
    data::Overlay().StopShowingLoadingOverlay();
    if (AmIHost()) {
        Log::Warning("game terminated");
        foundation::Events().Propagate(MatchCanceled(), this);
    }
    foundation::Events().Propagate(MatchmakingCanceledByNakama(), this);
    // Building this event raises the cancellation counter, so it must happen once per terminated
    // match. The other cancellation path does not count.
    foundation::Events().Propagate(MatchmakingCanceledByNakamaInSession(CalculateCanceledMatchCount()), this);
    ShowMatchEndNotice(data::DialogTexts::title_matchTerminate, data::DialogTexts::message_matchTerminate,
                       StoredMatchId::Wipe);
}

std::string DezazNakamaModel::CalculateCanceledMatchCount() {
    auto& counter = data::Field<data::CanceledMatchByNakamaCounter>();
    counter.SetValue(counter.value + 1);
    Log::Info("SAGGG: {}", counter.value);
    // The label follows the value after the increment and covers ranges: 1 gives "2TimeInSession",
    // 2 and 3 give "3TimeInSession", 4 to 8 give "5TimeInSession", and from 9 on it is
    // "10OrMoreTimeInSession".
    if (counter.value <= 0) return "1TimeInSession";
    if (counter.value == 1) return "2TimeInSession";
    if (counter.value <= 3) return "3TimeInSession";
    return counter.value <= 8 ? "5TimeInSession" : "10OrMoreTimeInSession";
}

}  // namespace dezaz::classic
