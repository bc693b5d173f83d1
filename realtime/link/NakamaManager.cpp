/*
 * Keeps a connection to the realtime service and runs work over it. Connect signs in and then
 * opens the socket, and EndAttempt settles the outcome: success runs the waiting actions in order,
 * failure plans a retry while somebody waits. Messages pass through
 * HandleNakamaActivityPrequesites, which acts at once when connected and otherwise queues the
 * action and starts connecting. connectionStatus governs this, since a new attempt starts only
 * from Disconnected. Incoming states go to the router base class, and the matchmaker and presence
 * manager are wired in by SetupCallbacks.
 */
#include "realtime/link/NakamaManager.h"

#include <algorithm>
#include <cmath>

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/crypto/SecureRandom.h"
#include "engine/device/Device.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/client/Ask.h"
#include "realtime/client/RealtimeClient.h"
#include "realtime/link/FriendlyLobbyEvents.h"
#include "realtime/link/NakamaMatchPresenceManager.h"
#include "realtime/link/NakamaMatchmaker.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::realtime {
namespace {

constexpr int historyPageSize = 100;
constexpr double firstRetryPauseSeconds = 0.5;
constexpr double longestRetryPauseSeconds = 8;

void AppendStoredCommand(std::vector<std::string>& commands, const std::string& value) {
    const JsonNode object = *JsonNode::Parse(value);
    // An entry that is not an object fails the whole history read, whereas an object without a
    // text in "data" is skipped below.
    Expect(object.IsObject(), "A stored command is not a JSON object");
    // A replayed text has no sender to check, so what another member broadcast must not pass for the host's word.
    if (object["by_host"].AsString() == "false") return;
    if (object["data"].IsString()) commands.push_back(object["data"].AsString());
}

}  // namespace

// Members are built in the order of their declaration. The socket and session therefore exist when
// the two helpers receive this pointer, but the waiting actions and the socket-close callbacks do
// not yet.
NakamaManager::NakamaManager(bool isFriendly)
    : isFriendly(isFriendly),
      matchmaker_(std::make_shared<NakamaMatchmaker>(this)),
      presences_(std::make_shared<NakamaMatchPresenceManager>(this)) {
    foundation::ServiceLocator::Register(matchmaker_);
    foundation::ServiceLocator::Register(presences_);
    SetupCallbacks();
    Log::Info("[NakamaManager]: Initialized");
}

// Defined here because the header only forward-declares RealtimeClient, and unique_ptr needs the
// complete type to destroy it.
NakamaManager::~NakamaManager() = default;

void NakamaManager::SetupCallbacks() {
    socket.onClosed = Bind(this, &NakamaManager::OnSocketClosed);
    socket.onMatchState = Bind(this, &NakamaManager::OnReceivedMatchState);
    socket.onMatchPresence = Bind(this, &NakamaManager::OnReceivedMatchPresence);
    // The matchmaker hears of a match in two ways: from the socket's own event, and from a match
    // state that carries a match id, which arrives through the router's slot.
    socket.onMatchmakerMatched = Bind(matchmaker_.get(), &NakamaMatchmaker::OnReceivedMatchmakerMatched);
    matchedWithIdCallback_ = Bind(matchmaker_.get(), &NakamaMatchmaker::OnReceivedMatchmakerMatchedWithMatchId);
    RegisterMatchPresenceUpdateMessageCallback(
        Bind(presences_.get(), &NakamaMatchPresenceManager::NakamaMatchPresenceUpdateCallback));
}

Task<> NakamaManager::Connect(Callback<bool> onComplete) {
    Log::Info("[NakamaManager]: INSIDE CONNECT");
    if (connectionStatus != NakamaConnectionStatus::Disconnected) return {};
    // Set before anything is started, so a second call during the attempt returns at the check
    // above.
    connectionStatus = NakamaConnectionStatus::IsConnecting;
    // A retry that is still pausing must not connect again after this attempt. The exchange leaves
    // a fresh source behind, so tokens taken later are not cancelled from the start.
    std::exchange(retry_, {}).Cancel();
    const auto& [scheme, host, port, serverKey] = clientSettings;
    // The client is made anew for each attempt, so changed settings take effect with the next one.
    client = std::make_unique<RealtimeClient>(scheme, host, port, serverKey);

    const Promise<> ended;
    // A failed sign-in and the socket's outcome both end here. The returned task therefore says
    // that the attempt is over, not that it succeeded; onComplete carries that.
    const Reply<> end = Bind(this, [this, ended, onComplete](const Result<>& outcome) {
        ended.Resolve();
        EndAttempt(outcome, onComplete);
    });
    AuthenticateUser([this, end](const Result<Session>& signedIn) {
        // On failure the session keeps its earlier value, as it is assigned only after a
        // successful sign-in.
        if (!signedIn) return end(signedIn.GetFailure());
        session = *signedIn;
        socket.Connect(client->Url(), session, {}, end);
    });
    return ended.GetTask();
}

void NakamaManager::AuthenticateUser(Reply<Session> reply) {
    // The name gets a new random tail on each call, and the device id ends in that name, so both
    // change from one attempt to the next.
    const std::string username = GetUsernameToAuthenticate();
    const std::string deviceId = data::Field<data::DeviceID>().value + "_" + username;
    Log::Info("[NakamaManager]: AuthenticateUser: {}", username);
    client->AuthenticateDevice(deviceId, username, std::move(reply));
}

void NakamaManager::EndAttempt(const Result<>& outcome, const Callback<bool>& onComplete) {
    if (!outcome) {
        // The status has to be back at Disconnected before a retry or the callback runs, or their
        // Connect would do nothing. The failure is counted first too, because Retry reads the
        // count for its pause.
        connectionStatus = NakamaConnectionStatus::Disconnected;
        Log::Warning("[NakamaManager]: {}", outcome.Message());
        ++failedAttempts_;
        // Without a waiting action a failed attempt is not repeated; the caller learns of it
        // through onComplete.
        if (!waitingActions_.empty()) Retry(retry_.Token());
        return Call(onComplete, false);
    }
    connectionStatus = NakamaConnectionStatus::Connected;
    failedAttempts_ = 0;
    Log::Info("[NakamaManager]: Socket connected.");
    // The caller's callback runs before the waiting actions, and a failure in it does not keep
    // them from running.
    RunLoggingFailure([&] { Call(onComplete, true); });
    // The list is moved out before the loop, so an action that queues another does not alter the
    // vector being walked.
    for (const Action& action : std::exchange(waitingActions_, {})) {
        if (!IsConnected()) return;
        RunLoggingFailure(action);
    }
}

// The first retry follows in the next frame; then the pauses double.
Task<> NakamaManager::Retry(CancellationToken token) {
    // One failure gives a pause of 0, two give 0.5 seconds, three 1, four 2, five 4 and six 8. The
    // seventh would give 16 and is held at 8, as are those after it.
    const double pause = failedAttempts_ < 2 ? 0 : std::ldexp(firstRetryPauseSeconds, failedAttempts_ - 2);
    co_await RealSeconds(std::min(pause, longestRetryPauseSeconds));
    // Checked after the pause, since another Connect or KillTheSession may have cancelled the
    // token in the meantime.
    if (!token.IsCancelled()) Connect({});
}

Task<> NakamaManager::HandleNakamaActivityPrequesites(Action doneAction) {
    // With a connection the action runs before this method returns.
    if (IsConnected()) {
        Call(doneAction);
        return {};
    }
    const Promise<> done;
    // The promise is resolved after the action, so whoever awaits the task continues when the
    // action has run, not merely when the connection stands.
    waitingActions_.push_back([done, doneAction = std::move(doneAction)] {
        Call(doneAction);
        done.Resolve();
    });
    // With others waiting, an attempt is under way or due.
    if (waitingActions_.size() == 1) Connect({});
    return done.GetTask();
}

void NakamaManager::KillTheSession() {
    connectionStatus = NakamaConnectionStatus::Disconnected;
    // Emptying the list also prevents further retries, as EndAttempt plans one only while an
    // action waits. The cancellation below covers a retry that is already pausing.
    waitingActions_.clear();
    std::exchange(retry_, {}).Cancel();
    socket.Close();
    // After an earlier call, or before the first attempt, there is no client and nothing to log
    // out.
    if (!client) return;
    // The logout needs the client, so it precedes the reset. The session record itself stays, and
    // GetThisUserUID goes on returning the last id.
    if (!session.token.empty()) client->SessionLogout(session);
    client.reset();
}

void NakamaManager::OnSocketClosed() {
    // This comes first because the branches below may ask for a new connection, which would be
    // taken as standing otherwise.
    connectionStatus = NakamaConnectionStatus::Disconnected;
    Log::Warning("[NakamaManager]: Socket closed.");
    // After matchmaking is done, the in-game callback alone is told and no reconnect is started
    // here. During matchmaking the callback waits until the connection stands again. Other cases,
    // including those two without a registered callback, take the lobby's branch, which tells its
    // listener first and then reconnects.
    const NakamaMatchmakingStatus status = matchmaker_->GetMatchmakingStatus();
    if (onSocketCloseInGameCallback && status == NakamaMatchmakingStatus::Done) {
        Log::Info("[WIPER] On Socket Close Wipe");
        Call(onSocketCloseInGameCallback, false);
    } else if (onSocketCloseInMatchmakingCallback && status == NakamaMatchmakingStatus::Started) {
        HandleNakamaActivityPrequesites([this] { Call(onSocketCloseInMatchmakingCallback); });
    } else {
        Call(onSocketCloseInLobbyCallback);
        // The lobby's callback may have ended the session.
        if (client) HandleNakamaActivityPrequesites({});
    }
}

void NakamaManager::SendMessage_AsMatchState(int opCode, std::string message,
                                             std::optional<std::vector<UserPresence>> presences) {
    if (presences && presences->empty()) {
        return Log::Warning("[NakamaManager]: Dropped the message {}: its addressees are not in the match", opCode);
    }
    Log::Info("[NakamaManager]: Sending a message: {}, {} bytes", opCode, message.size());
    Log::Info("isFriendly {}", isFriendly ? "True" : "False");
    // The match id is read when the action runs, not when it is queued, so a message that waited
    // goes to the match that is current by then. The text and addressees are moved into the action
    // and live as long as it does.
    HandleNakamaActivityPrequesites([this, opCode, message = std::move(message), presences = std::move(presences)] {
        const std::string matchId = isFriendly ? matchmaker_->GetFriendlyMatchId() : matchmaker_->GetMatchID();
        socket.SendMatchState(matchId, opCode, message, presences);
    });
}

void NakamaManager::RegisterOnSocketCloseInGameCallback(Callback<bool> callback) {
    onSocketCloseInGameCallback = std::move(callback);
}

void NakamaManager::RegisterOnSocketCloseInMatchmakingCallback(Action callback) {
    onSocketCloseInMatchmakingCallback = std::move(callback);
}

void NakamaManager::RegisterOnSocketCloseInLobbyCallback(Action callback) {
    onSocketCloseInLobbyCallback = std::move(callback);
}

Task<std::string> NakamaManager::GetCurrentUTCTimeFromServer() {
    return Ask<std::string>([&](auto reply) { socket.Rpc("get_utc_time", {}, reply); });
}

Task<bool> NakamaManager::GetMatchAliveFromServer(std::string matchId) {
    const std::string payload = JsonNode{{"match_id", matchId}}.Dump();
    const auto answer = co_await Ask<std::string>([&](auto reply) { socket.Rpc("get_match_alive", payload, reply); });
    // A reply such as [{"is_alive":true}] loses its brackets in ReadRemoteReply before the field
    // is read.
    co_return server::NodeJsonExtention::GetBoolean(ReadRemoteReply(answer), "is_alive");
}

Task<std::vector<std::string>> NakamaManager::GetCommandHistoryFromServer() {
    // The stored commands lie in a collection named after the match id.
    const std::string collection = matchmaker_->GetMatchID();
    std::vector<std::string> commands;
    StoredObjectPage page;
    // The first request uses the empty cursor of a fresh page, and an empty cursor in the answer
    // ends the loop. With full pages, 250 entries take three requests of 100, 100 and 50.
    do {
        page = co_await Ask<StoredObjectPage>([&](auto reply) {
            GetClient().ListStorageObjects(session, collection, historyPageSize, page.cursor, reply);
        });
        for (const std::string& value : page.values) AppendStoredCommand(commands, value);
    } while (!page.cursor.empty());
    Log::Info("COMMANDS COUNTT : {}", commands.size());
    co_return commands;
}

RealtimeClient& NakamaManager::GetClient() const {
    // This fails again after KillTheSession, which drops the client until the next Connect.
    Expect(client, "The realtime service is not connected");
    return *client;
}

std::string NakamaManager::GetThisUserUsername() const {
    return std::string(PlayerUuidOf(session.username));
}

std::string NakamaManager::GetUsernameToAuthenticate() const {
    Log::Info(credentialSettings ? "[NakamaManager]: Username set from before."
                                 : "[NakamaManager]: Username was not set. Will choose a random one.");
    // The upper bound is exclusive: the tail has 5 to 7 characters with credentials and 4 to 7
    // without. Lacking credentials, the tail also serves as the front part, so "ab12" stands on
    // both sides of the separator.
    const std::string tail = GetRandomString(credentialSettings ? 5 : 4, 8);
    const std::string username =
        Format("{}{}{}", credentialSettings ? credentialSettings->username : tail, usernameSeparator, tail);
    Device::Preferences().SetString("nakama_username", username);
    return username;
}

std::string NakamaManager::GetRandomString(int minLength, int maxLength) {
    constexpr std::string_view alphabet = "abcdefghijklmnopqrstuvwxyz0123456789";
    std::string text(Random::Range(minLength, maxLength), ' ');
    for (char& character : text) character = Random::Pick(alphabet);
    return text;
}

std::string NakamaManager::GetDeviceIDToAuthenticate() {
    const std::string identifier = Device::Information().Describe().uniqueIdentifier;
    // A device without an identifier gets a new uuid on each call, as none is stored here.
    return identifier == DeviceDescription::noIdentifier ? NewUuid() : identifier;
}

void NakamaManager::OnReceivedMatchPresence(const MatchPresenceEvent& event) const {
    Log::Info("RECEIVED MATCH PRESENCE");
    // Only joins are handled; a departure leaves the record as it is.
    for (const UserPresence& presence : event.joins) presences_->ReplacePresenceInMatch(presence);
}

void NakamaManager::HandleMatchPresenceEvent(const MatchPresenceEvent& event) {
    if (ShouldIgnoreEvent(event) || !IsOwnerLeaving(event)) return;
    Log::Info("[Owner Left the Lobby]");
    PropagateOwnerClosedLobbyEvent();
}

bool NakamaManager::ShouldIgnoreEvent(const MatchPresenceEvent& event) const {
    // Departures matter only until matchmaking is done; after that an owner who leaves closes
    // nothing.
    return event.leaves.empty() || matchmaker_->GetMatchmakingStatus() == NakamaMatchmakingStatus::Done;
}

bool NakamaManager::IsOwnerLeaving(const MatchPresenceEvent& event) const {
    const UserPresence* owner = matchmaker_->GetMatchOwner();
    // Without a known owner the answer is false.
    return owner && std::ranges::count(event.leaves, owner->userId, &UserPresence::userId) > 0;
}

void NakamaManager::PropagateOwnerClosedLobbyEvent() {
    if (!IsConnected()) return;
    // Listeners hear of the closing before the request to leave the room is sent.
    foundation::Events().Propagate(OnLobbyClosedEvent(), this);
    socket.LeaveMatch(data::Field<data::LastFriendlyRoomName>().value, {});
}

void NakamaManager::PropagatePlayerLeftLobbyEvent(const std::string& username) {
    foundation::Events().Propagate(OnPlayerLeftLobby(username), this);
}

JsonNode ReadRemoteReply(std::string payload) {
    // Brackets are removed throughout the payload, inside nested values and texts too, so this
    // fits only a reply that holds one object without arrays or bracketed text.
    std::erase_if(payload, [](char character) { return character == '[' || character == ']'; });
    return *JsonNode::Parse(payload);
}

}  // namespace dezaz::realtime
