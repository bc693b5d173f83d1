#pragma once

#include <memory>

#include "engine/base/Signal.h"
#include "foundation/app/EventManager.h"
#include "social/groups/api/GroupMessages.h"
#include "social/hub/link/SocialRecords.h"

namespace dezaz {
class SocketIoManager;
class SocketIoSocket;
}  // namespace dezaz

namespace dezaz::social {

// The one connection to the social service, made anew whenever the main menu has loaded.
class SocketIOManager final : public Object, public foundation::Service, public foundation::EventListener {
public:
    SocketIOManager();
    ~SocketIOManager() override;

    // Takes the place of the connection before. Does nothing without an address in the configuration.
    void ConnectToSocket();
    void DisconnectSocket();
    // What is emitted while the socket is down goes out when it is back, on a new connection too.
    void Emit(std::string event, JsonNode data);
    // The events of a group come only after this, and every connection must ask again: see OnSubscribed.
    void JoinRooms(const std::vector<int>& groupIds);

    bool Connected() const { return isConnected_; }
    bool Subscribed() const { return isConnected_ && isSubscribed_; }
    const std::string& MySocketId() const { return mySocketId_; }

    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

    // These three follow each other on every connection. From OnIdentified on it counts as connected.
    Signal<> OnConnected, OnIdentified, OnSubscribed;
    Signal<const SocketChatMessageModel&> OnGetChat;
    // The acknowledgement of the player's own message, with its recipient.
    Signal<const std::string&, const SocketChatMessageModel&> OnChat;
    Signal<const FriendlyInvitation&> OnFriendlyMatchInvited;
    Signal<> OnJoinRoom;
    // Another member's message, the acknowledgement of the player's own, and the five kinds of notice.
    Signal<const SocketGroupMessageModel&> OnGetChatGroup, OnChatGroup, OnGroupNotice;
    Signal<const GroupMembershipEvent&> OnGroupInvited, OnGroupJoinRequest, OnGroupRequestAccepted;
    Signal<const GroupLobbyEvent&> OnGroupGameLobbyCreated, OnGroupGameStarted, OnGroupLobbyClosed;

private:
    void Open(const std::string& accessToken);
    // A payload that cannot be read is dropped.
    void On(const char* event, Callback<const JsonNode&> handler);
    void RegisterServerEvents();
    void RegisterGroupEvents();
    void OnConnect();
    void OnConnectedCallback(const JsonNode& data);
    void OnSocketError(const std::string& message);

    std::unique_ptr<SocketIoManager> socketManager_;
    Ref<SocketIoSocket> socket_;
    std::vector<JsonNode::Member> unsent_;
    std::string mySocketId_;
    bool isConnected_ = false;
    bool isSubscribed_ = false;
    // Off once a renewed token is being tried, so that a refusal of that one does not go round for ever.
    bool mayRenewToken_ = false;
};

// The one in the service locator.
SocketIOManager& SocialSocket();

}  // namespace dezaz::social
