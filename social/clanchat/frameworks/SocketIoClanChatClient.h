#pragma once

#include "engine/net/socketio/SocketIoManager.h"
#include "foundation/platform/sockets/SocketConfig.h"
#include "social/clanchat/application/ChatUseCase.h"
#include "social/clanchat/frameworks/ChatFeatureRuntimeConfiguration.h"
#include "social/clanchat/frameworks/ChatMessageMappers.h"
#include "social/clanchat/frameworks/ClanSelfKickNotificationHandler.h"

namespace dezaz::social::clanchat {

// The two stored tokens that the clan's socket is opened with.
class ClanChatSocketAuthenticator final : public foundation::ISocketAuthenticator {
public:
    JsonNode GetAuthPayload(const JsonNode& payload) const override;
};

struct ClanChatSocketAuthenticatorConfig final : foundation::SocketAuthenticateConfigOf<ClanChatSocketAuthenticator> {};

// Brings the clan's new, edited and deleted messages and its notifications into the session. An opening that fails
// for good counts as closed, so that the next one tries again.
class SocketIoClanChatClient final : public Object {
public:
    SocketIoClanChatClient(ChatSocketTransportConfiguration configuration, const ChatPorts& ports);

    // Whether an opening was started, which then goes on by itself.
    bool Open(std::string clanId);
    void Close();
    bool IsConnected() const { return socket_ && socket_->IsConnected(); }

    // The clan's room was joined, for the first time or again. What was written before has not come by the socket.
    Signal<> Joined;

private:
    using EnvelopeHandler = Callback<const JsonNode&>;

    Task<> Connect();
    void ConnectTo(const std::string& address);
    void RegisterHandlers(SocketIoSocket& socket);
    void On(SocketIoSocket& socket, const std::string& event, EnvelopeHandler handle);
    void JoinRoom(SocketIoSocket& socket);
    void OnConnectFailed(const std::string& reason);
    void GiveUp(std::string_view reason);

    ChatSocketTransportConfiguration configuration_;
    const ChatPorts& chat_;
    ChatSocketMessageMapper mapper_;
    ClanSelfKickNotificationHandler selfKickNotificationHandler_;
    std::unique_ptr<SocketIoManager> connection_;
    Ref<SocketIoSocket> socket_;
    std::string clanId_;
    bool isOpen_ = false;
    // With the present tokens: only then can a refusal mean that they have expired.
    bool hasConnectedOnce_ = false;
    // Counts openings and closings, by which a token that comes late is told.
    int generation_ = 0;
};

}  // namespace dezaz::social::clanchat
