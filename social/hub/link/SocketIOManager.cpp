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

constexpr std::pair<const char*, Signal<const JsonNode&> SocketIOManager::*> groupEvents[] = {
    {"join_rooms", &SocketIOManager::OnJoinRoom},
    {"get_chat__group", &SocketIOManager::OnGetChatGroup},
    {"chat__group", &SocketIOManager::OnChatGroup},
    {"new_member", &SocketIOManager::OnNewMember},
    {"member_left", &SocketIOManager::OnMemberLeft},
    {"group_kicked", &SocketIOManager::OnGroupKiked},
    {"group_leveled_up", &SocketIOManager::OnGroupLeveledUp},
    {"group_player_donated", &SocketIOManager::OnGroupPlayerDonated},
    {"group_invited", &SocketIOManager::OnGroupInvited},
    {"group_join_request", &SocketIOManager::OnGroupJoinRequest},
    {"group_request_accepted", &SocketIOManager::OnGroupRequestAccepted},
    {"group_game_lobby_created", &SocketIOManager::OnGroupGameLobbyCreated},
    {"group_game_started", &SocketIOManager::OnGroupGameStarted},
    {"group_game_lobby_deleted", &SocketIOManager::OnGroupLobbyClosed},
};

SocketChatMessageModel ReadLiveMessage(const JsonNode& data, data::SocialChatMessageSender sender, bool isMine) {
    const std::string id = server::GetString(data, "id");
    Expect(!id.empty(), "A message has no id");
    return {{id, server::GetString(data, "message"), server::GetDateTime(data, "date"), std::move(sender), isMine}};
}

void TellOfFriend(const std::string& news, const JsonNode& data) {
    foundation::Toast(news + ChatUser::Read(data["sender"]).profileName, 2);
    CreateTabComponent::Rebuild(Identifiers::CreateTab::Friends, {.FollowsAChange = true});
}

}  // namespace

SocketIOManager& SocialSocket() {
    return foundation::ServiceLocator::Find<SocketIOManager>();
}

SocketIOManager::SocketIOManager() = default;
SocketIOManager::~SocketIOManager() = default;

void SocketIOManager::OnEvent(const foundation::GameEvent& event, Object*) {
    if (event.Is<foundation::MetaSceneWasLoaded>()) ConnectToSocket();
    if (event.Is<foundation::AccountChanged>()) {
        DisconnectSocket();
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
    socketManager_->Open();
}

void SocketIOManager::DisconnectSocket() {
    socketManager_.reset();
    isConnected_ = false;
}

void SocketIOManager::RegisterServerEvents() {
    const auto on = [this](const char* name, Callback<const JsonNode&> handler) {
        socket_->On(name,
                    [handler](const SocketIoEvent& event) { RunLoggingFailure([&] { handler(event.Argument()); }); });
    };
    on("connected", [this](const JsonNode& data) { OnConnectedCallback(data); });
    on("subscribe", [this](const JsonNode&) { OnSubscribed.Emit(); });
    on("error", [](const JsonNode&) { Log::Warning("The social service reported an error"); });
    on("get_chat", [this](const JsonNode& data) {
        OnGetChat.Emit(ReadLiveMessage(data, ChatUser::Read(data["sender"]).AsSender(), false));
    });
    on("chat", [this](const JsonNode& data) {
        const data::SocialChatMessageSender me{mySocketId_, data::Field<data::ProfileName>().value,
                                               data::Field<data::AvatarID>().value};
        OnChat.Emit(server::GetString(data, "recipient"), ReadLiveMessage(data, me, true));
    });
    on("friendly_match_invited",
       [this](const JsonNode& data) { OnFriendlyMatchInvited.Emit(FriendlyInvitation::Read(data["invitation"])); });
    on("friend_request_received", [](const JsonNode& data) { TellOfFriend("دریافت درخواست دوستی از طرف ", data); });
    on("friend_request_accepted", [](const JsonNode& data) { TellOfFriend("قبول درخواست دوستی از طرف ", data); });
    for (const auto& event : groupEvents) {
        on(event.first, [this, signal = event.second](const JsonNode& data) { (this->*signal).Emit(data); });
    }
}

void SocketIOManager::OnConnect() {
    mayRenewToken_ = true;
    socket_->Emit("subscribe", {JsonNode{{"room", "single"}}});
    OnConnected.Emit();
}

void SocketIOManager::OnConnectedCallback(const JsonNode& data) {
    mySocketId_ = ToText(server::GetInt(data, "data"));
    isConnected_ = true;
    for (auto& [event, argument] : std::exchange(unsent_, {})) Emit(event, std::move(argument));
    OnIdentified.Emit();
}

void SocketIOManager::OnSocketError(const std::string& message) {
    if (message != "NOT AUTHORIZED" || !std::exchange(mayRenewToken_, false)) return;
    Log::Warning("OnSocketError : {}", message);
    // A logout or a newer connection may come before the answer.
    const auto reopen = Bind(socketManager_.get(), [this](const std::string& token) { Open(token); });
    std::make_shared<server::RefreshTokenRequest>(data::Field<data::RefreshToken>().value,
                                                  data::Field<data::DeviceID>().value)
        ->SendRequest([reopen = reopen](const auto& reply) mutable { reopen(reply.GetAccessToken()); },
                      [reopen = reopen](const std::string&) mutable {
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
