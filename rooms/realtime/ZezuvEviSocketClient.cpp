/*
 * Keeps one Socket.IO connection to the match hub and remembers the room it should be in. Connect
 * returns a task that OnConnected resolves or OnDown rejects, and callers that arrive in between
 * share it. The remembered room outlives a dropped connection, so each new connection starts by
 * joining it again. Incoming room events go through the reader to the public events.
 */
#include "rooms/realtime/ZezuvEviSocketClient.h"

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/net/http/Url.h"

namespace dezaz::rooms {
namespace {

constexpr int reconnectionAttempts = 10;
constexpr int reconnectionDelayMilliseconds = 2000;

// The largest delay equals the first and there is no random part, so the wait stays at 2000 ms
// instead of growing: ten attempts spend about 20 seconds waiting.
SocketIoOptions OptionsFor(const std::string& token) {
    Expect(!IsBlank(token), "token is null");
    return {.autoConnect = false,
            .headers = {{"Authorization", token}},
            .reconnectionAttempts = reconnectionAttempts,
            .reconnectionDelayMilliseconds = reconnectionDelayMilliseconds,
            .reconnectionDelayMaxMilliseconds = reconnectionDelayMilliseconds,
            .randomizationFactor = 0};
}

}  // namespace

ZezuvEviSocketClient::ZezuvEviSocketClient(std::string_view serverUrl, const std::string& token)
    : manager_(serverUrl, OptionsFor(token)), socket_(manager_.GetSocket("/match_hub")) {
    socket_.connected.Connect(this, &ZezuvEviSocketClient::OnConnected);
    socket_.disconnected.Connect(this, &ZezuvEviSocketClient::OnDown);
    socket_.connectFailed.Connect(this, &ZezuvEviSocketClient::OnDown);
    manager_.reconnectAttempted.Connect(
        [](int attempt) { Log::Info("[ZezuvEviSocket] Reconnect attempt {}/{}.", attempt, reconnectionAttempts); });
    manager_.reconnectFailed.Connect(
        [] { Log::Error("[ZezuvEviSocket] Reconnect failed after {} attempt(s).", reconnectionAttempts); });
    // The server's "join_room" confirms the client's message of the same name.
    socket_.On("join_room", Bind(this, [this](const SocketIoEvent&) { events.RoomJoined.Emit(); }));
    for (const std::string& name : RoomEventReader::EventNames()) {
        socket_.On(name,
                   Bind(this, [this](const SocketIoEvent& event) { reader_.Read(event.name, event.Argument()); }));
    }
}

std::string ZezuvEviSocketClient::ResolveRealtimeBaseUrl(const std::string& baseUrl, const std::string& socketUrl) {
    if (!IsBlank(socketUrl)) return socketUrl;
    const std::optional<Url> backend = Url::Parse(baseUrl);
    Expect(backend, "The backend's address is not absolute");
    // Keeps only the scheme and the host of the backend; its path and port are dropped in favour
    // of port 3000.
    return Format("{}://{}:3000", backend->scheme, backend->host);
}

Task<> ZezuvEviSocketClient::Connect() {
    if (IsConnected()) return {};
    if (!connecting_) connecting_.emplace();
    // Taken before the socket starts, because OnConnected and OnDown empty connecting_, perhaps
    // before Connect returns.
    const Task<> connected = connecting_->GetTask();
    socket_.Connect();
    return connected;
}

void ZezuvEviSocketClient::Disconnect(bool leaveRoom) {
    // Comes first because LeaveRoom can only tell the server while the connection is up. Without
    // leaveRoom the room stays remembered, and the next connection joins it again.
    if (leaveRoom) LeaveRoom(LastJoinedRoomId());
    // Cleared before the socket goes down, so that OnDown finds no promise to reject for a
    // deliberate disconnect.
    connecting_.reset();
    socket_.Disconnect();
    manager_.Close();
    reader_.ResetMatchMadeHandling();
}

void ZezuvEviSocketClient::JoinRoom(const std::string& roomId) {
    Expect(!IsBlank(roomId), "Room id is required.");
    reader_.ResetMatchMadeHandling();
    // Every connection begins with a join of the remembered room, so that one has been sent on this connection.
    const bool isSame = EqualsIgnoringCase(std::exchange(lastJoinedRoomId_, roomId), roomId);
    if (!IsConnected())
        return Log::Info("[ZezuvEviSocket] Queued join for lobby id {} until the socket reconnects.",
                         Log::OneLine(roomId));
    isSame ? events.RoomJoined.Emit() : SendJoin();
}

void ZezuvEviSocketClient::LeaveRoom(const std::string& roomId) {
    if (IsBlank(roomId)) return;
    if (IsConnected()) socket_.Emit("leave_room", {JsonNode{{"lobby_id", roomId}}});
    // Leaving another room than the remembered one must not stop the rejoin after a reconnect.
    if (EqualsIgnoringCase(lastJoinedRoomId_, roomId)) lastJoinedRoomId_.clear();
    reader_.ResetMatchMadeHandling();
}

void ZezuvEviSocketClient::OnConnected() {
    Log::Trace("[ZezuvEviSocket] Connected.");
    // Sent before the waiting callers resume, so that their own messages follow the join.
    if (!lastJoinedRoomId_.empty()) SendJoin();
    if (const auto waiting = std::exchange(connecting_, {})) waiting->Resolve();
}

void ZezuvEviSocketClient::OnDown(const std::string& reason) {
    Log::Info("[ZezuvEviSocket] Disconnected: {}", Log::OneLine(reason));
    // The promise is moved out before it is rejected, so a caller that retries at once gets a new
    // one. A drop after a successful connect has nobody waiting.
    if (const auto waiting = std::exchange(connecting_, {}))
        waiting->Reject("اتصال به سرور اتاق‌ها برقرار نشد.");
}

void ZezuvEviSocketClient::SendJoin() {
    socket_.Emit("join_room", {JsonNode{{"lobby_id", lastJoinedRoomId_}}});
}

}  // namespace dezaz::rooms
