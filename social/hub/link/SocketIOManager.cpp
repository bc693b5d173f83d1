/*
 * Holds a Socket.IO connection and turns its named events into typed signals. ConnectToSocket goes
 * through Open, which replaces the old connection, registers the handlers and then connects. The
 * server's answers lead from OnConnect to OnConnectedCallback, where isConnected_ goes up and the
 * waiting messages leave. A refused token leads through OnSocketError to one renewal and back to
 * Open. Emit reads isConnected_ to choose between the socket and unsent_, which outlives a single
 * connection.
 */
#include "social/hub/link/SocketIOManager.h"

#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/net/socketio/SocketIoManager.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/toast/ToastController.h"
#include "server/account/SignInRequests.h"
#include "social/hub/tabs/CreateTabComponent.h"

namespace dezaz::social {

namespace {

void TellOfFriend(const std::string& news, const JsonNode& data) {
    foundation::Toast(news + ChatUser::Read(data["sender"]).profileName, 2);
    CreateTabComponent::Rebuild(Identifiers::CreateTab::Friends, {.FollowsAChange = true});
}

}  // namespace

SocketIOManager& SocialSocket() {
    return foundation::ServiceLocator::Find<SocketIOManager>();
}

// Both are defined here because the unique_ptr member needs the full SocketIoManager type, which
// the header only declares.
SocketIOManager::SocketIOManager() = default;
SocketIOManager::~SocketIOManager() = default;

void SocketIOManager::OnEvent(const foundation::GameEvent& event, Object*) {
    if (event.Is<foundation::MetaSceneWasLoaded>()) ConnectToSocket();
    if (event.Is<foundation::AccountChanged>()) {
        DisconnectSocket();
        // The queue survives DisconnectSocket, so a change of account has to clear it, or the next
        // player would send the messages of the last one.
        unsent_.clear();
        mySocketId_.clear();
    }
}

void SocketIOManager::ConnectToSocket() {
    mayRenewToken_ = true;
    Open(data::Field<data::AccessToken>().value);
}

void SocketIOManager::Open(const std::string& accessToken) {
    const std::vector<std::string> address = Split(data::Field<data::SocketIP>().value, "/");
    if (address.size() < 4) return;
    DisconnectSocket();
    socketManager_ = std::make_unique<SocketIoManager>(
        address[0] + "//" + address[2], SocketIoOptions{.autoConnect = false, .query = {{"token", accessToken}}});
    socket_ = &socketManager_->GetSocket("/" + address[3]);
    socket_->connected.Connect(this, &SocketIOManager::OnConnect);
    socket_->connectFailed.Connect(this, &SocketIOManager::OnSocketError);
    socket_->disconnected.Connect(this, [this](const std::string&) { isConnected_ = false; });
    RegisterServerEvents();
    RegisterGroupEvents();
    // Comes last, with autoConnect off, so that the handlers are in place before the first event
    // can arrive.
    socketManager_->Open();
}

void SocketIOManager::DisconnectSocket() {
    socketManager_.reset();
    // With this down, Emit queues instead of reaching for a socket whose manager is gone.
    isConnected_ = false;
}

void SocketIOManager::On(const char* event, Callback<const JsonNode&> handler) {
    // Reading and emitting both run inside the guarded call, and the arguments of a signal's Emit
    // are built first, so a payload that throws while being read reaches no listener.
    socket_->On(event,
                [handler](const SocketIoEvent& heard) { RunLoggingFailure([&] { handler(heard.Argument()); }); });
}

void SocketIOManager::RegisterServerEvents() {
    On("connected", [this](const JsonNode& data) { OnConnectedCallback(data); });
    On("subscribe", [this](const JsonNode&) {
        isSubscribed_ = true;
        OnSubscribed.Emit();
    });
    On("error", [](const JsonNode&) { Log::Warning("The social service reported an error"); });
    On("get_chat", [this](const JsonNode& data) {
        OnGetChat.Emit(SocketChatMessageModel::ReadLive(data, ChatUser::Read(data["sender"]).AsSender(), false));
    });
    On("chat", [this](const JsonNode& data) {
        OnChat.Emit(server::GetString(data, "recipient"), SocketChatMessageModel::ReadLive(data, OwnSender(), true));
    });
    On("friendly_match_invited",
       [this](const JsonNode& data) { OnFriendlyMatchInvited.Emit(FriendlyInvitation::Read(data["invitation"])); });
    On("friend_request_received", [](const JsonNode& data) { TellOfFriend("دریافت درخواست دوستی از طرف ", data); });
    On("friend_request_accepted", [](const JsonNode& data) { TellOfFriend("قبول درخواست دوستی از طرف ", data); });
}

void SocketIOManager::RegisterGroupEvents() {
    // The inner lambda refers to the signal member itself, not to this helper's parameter, so it
    // stays valid after the method returns.
    const auto forward = [this](const char* name, auto read, auto& signal) {
        On(name, [read, &signal](const JsonNode& data) { signal.Emit(read(data)); });
    };
    On("join_rooms", [this](const JsonNode&) { OnJoinRoom.Emit(); });
    forward("get_chat__group", SocketGroupMessageModel::ReadOthers, OnGetChatGroup);
    forward("chat__group", SocketGroupMessageModel::ReadOwn, OnChatGroup);
    forward("new_member", SocketGroupMessageModel::ReadNotice, OnGroupNotice);
    forward("group_leveled_up", SocketGroupMessageModel::ReadNotice, OnGroupNotice);
    forward("group_player_donated", SocketGroupMessageModel::ReadNotice, OnGroupNotice);
    forward("member_left", SocketGroupMessageModel::ReadDeparture, OnGroupNotice);
    forward("group_kicked", SocketGroupMessageModel::ReadDeparture, OnGroupNotice);
    forward("group_invited", GroupMembershipEvent::Read, OnGroupInvited);
    forward("group_join_request", GroupMembershipEvent::Read, OnGroupJoinRequest);
    forward("group_request_accepted", GroupMembershipEvent::Read, OnGroupRequestAccepted);
    forward("group_game_lobby_created", GroupLobbyEvent::Read, OnGroupGameLobbyCreated);
    forward("group_game_started", GroupLobbyEvent::Read, OnGroupGameStarted);
    forward("group_game_lobby_deleted", GroupLobbyEvent::Read, OnGroupLobbyClosed);
}

void SocketIOManager::OnConnect() {
    mayRenewToken_ = true;
    isSubscribed_ = false;
    // Goes straight to the socket, because isConnected_ may still be down until the server's
    // "connected" event, and Emit would then queue the request.
    socket_->Emit("subscribe", {JsonNode{{"room", "single"}}});
    OnConnected.Emit();
}

void SocketIOManager::OnConnectedCallback(const JsonNode& data) {
    mySocketId_ = ToText(server::GetInt(data, "data"));
    isConnected_ = true;
    // The flag must be up before this loop, or Emit would put the messages back into the queue.
    // They leave in their old order, ahead of whatever the listeners of OnIdentified send.
    for (auto& [event, argument] : std::exchange(unsent_, {})) Emit(event, std::move(argument));
    OnIdentified.Emit();
}

void SocketIOManager::OnSocketError(const std::string& message) {
    // Other errors leave the permission untouched, since the exchange runs only for a refused
    // token. A second refusal in a row finds it false and ends here.
    if (message != "NOT AUTHORIZED" || !std::exchange(mayRenewToken_, false)) return;
    Log::Warning("OnSocketError : {}", message);
    // A logout or a newer connection may come before the answer.
    const Callback<const std::string&> reopen =
        Bind(socketManager_.get(), [this](const std::string& token) { Open(token); });
    std::make_shared<server::RefreshTokenRequest>(data::Field<data::RefreshToken>().value,
                                                  data::Field<data::DeviceID>().value)
        ->SendRequest([reopen](const auto& reply) { reopen(reply.GetAccessToken()); },
                      [reopen](const std::string&) {
                          Log::Warning("SocketIoManger : OnFailure");
                          reopen(data::Field<data::AccessToken>().value);
                      });
}

void SocketIOManager::Emit(std::string event, JsonNode data) {
    if (isConnected_) {
        socket_->Emit(event, {std::move(data)});
    } else {
        unsent_.emplace_back(std::move(event), std::move(data));
    }
}

void SocketIOManager::JoinRooms(const std::vector<int>& groupIds) {
    if (!groupIds.empty()) Emit("join_rooms", {{"rooms", JsonNode::Array({groupIds.begin(), groupIds.end()})}});
}

}  // namespace dezaz::social
