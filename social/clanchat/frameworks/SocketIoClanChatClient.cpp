/*
 * Keeps a clan's chat session fed from a Socket.IO connection. Connect fetches a socket token,
 * stores it and hands over to ConnectTo, which opens the connection and registers the handlers;
 * once connected, JoinRoom asks for the clan's room. Events then pass through On, which filters
 * and unwraps them, to the mapper and on into the session. Opening and closing both raise
 * generation_, so that a token reply which arrives after either is dropped. Failures that cannot
 * be retried end in Close, after which Open may be called again.
 */
#include "social/clanchat/frameworks/SocketIoClanChatClient.h"

#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/request/Send.h"
#include "server/support/Redaction.h"

namespace dezaz::social::clanchat {

namespace {

// These events share one handler in RegisterHandlers, and the name goes to the mapper with the
// envelope. A notification that is not listed here gets no handler.
constexpr const char* notificationEventNames[] = {
    "user_joined",   "user_left",       "user_kicked",      "name_changed",         "join_changed",
    "tag_submitted", "tag_extended",    "tag_revoked",      "tag_expired",          "asset_selected",
    "user_promoted", "join_req_accept", "join_req_decline", "ownership_transferred"};

struct ClanChatSocketTokenResponse {
    explicit ClanChatSocketTokenResponse(const JsonNode& reply) : token(reply["token"].AsString()) {}
    std::string token;
};

struct GetClanChatSocketTokenRequest final : server::GeneralPurposeMainServerRequest<ClanChatSocketTokenResponse> {
    explicit GetClanChatSocketTokenRequest(const std::string& endpoint)
        : GeneralPurposeMainServerRequest(Get(endpoint)) {}
};

}  // namespace

// Reads both fields at the time of the call, so the token that Connect has just stored is
// included. The incoming payload is not used.
JsonNode ClanChatSocketAuthenticator::GetAuthPayload(const JsonNode&) const {
    return {{"authorization", data::Field<data::AccessToken>().value},
            {"additional_token", data::Field<data::ClanChatSocketAdditionalToken>().value}};
}

// The ports must outlive this client: chat_ is a reference to them, and the mapper gets their id
// factory through std::ref.
SocketIoClanChatClient::SocketIoClanChatClient(ChatSocketTransportConfiguration configuration, const ChatPorts& ports)
    : configuration_(std::move(configuration)),
      chat_(ports),
      mapper_(ChatRestMessageMapper(std::ref(ports.createClientMessageId))),
      selfKickNotificationHandler_(ports.currentParticipantId) {}

bool SocketIoClanChatClient::Open(std::string clanId) {
    if (isOpen_ || !chat_.isHistoryReceivingActive()) return false;
    // Set before Connect, because giving up there resets it through Close. Set afterwards, it
    // could mark a failed opening as open.
    isOpen_ = true;
    clanId_ = std::move(clanId);
    selfKickNotificationHandler_.BeginSocketLifecycle();
    Connect();
    return true;
}

void SocketIoClanChatClient::Close() {
    isOpen_ = false;
    // Makes a Connect that still waits for its token stop when it resumes, so it cannot open a
    // connection after the closing.
    ++generation_;
    connection_.reset();
}

Task<> SocketIoClanChatClient::Connect() {
    // The number of this attempt. For example, the first Open makes it 1 and a Close makes it 2;
    // the reply to attempt 1 then finds 2 and is dropped.
    const int generation = ++generation_;
    hasConnectedOnce_ = false;
    connection_.reset();
    const auto reply = co_await server::Send<GetClanChatSocketTokenRequest>(configuration_.tokenEndpoint);
    // Comes before the checks for failure, since giving up on an outdated reply would close the
    // newer connection.
    if (generation != generation_) co_return;
    if (!reply) co_return GiveUp("Socket token request failed: " + server::RedactBody(reply.Message()));
    if (IsBlank(reply->token)) co_return GiveUp("Socket token response did not contain token.");
    if (IsBlank(data::Field<data::AccessToken>().value))
        co_return GiveUp("Opening clan socket failed: Access token is missing.");
    // Must be stored before ConnectTo, which gets its headers from the authenticator, and that
    // reads this field.
    data::Field<data::ClanChatSocketAdditionalToken>().SetValue(reply->token);
    ConnectTo(data::Field<data::ClanChatSocketUrl>().value);
}

// The whole address opens the connection, while its path selects the socket on it: an address
// ending in "/clan" gives the socket "/clan".
void SocketIoClanChatClient::ConnectTo(const std::string& address) {
    const std::optional<Url> url = Url::Parse(address);
    if (!url) return GiveUp("Opening clan socket failed: The configuration has no address for it.");
    SocketIoOptions options;
    const JsonNode tokens = ClanChatSocketAuthenticatorConfig().GetAuthenticator()->GetAuthPayload({});
    // The tokens travel as connection headers, each under the name that the authenticator gave it.
    for (const auto& [name, token] : tokens.Members()) options.headers[name] = token.AsString();
    connection_ = std::make_unique<SocketIoManager>(address, std::move(options));
    socket_ = &connection_->GetSocket(url->path);
    RegisterHandlers(*socket_);
}

void SocketIoClanChatClient::RegisterHandlers(SocketIoSocket& socket) {
    On(socket, configuration_.messageCreatedEventName, [this](const JsonNode& envelope) {
        const auto message = mapper_.MapMessage(envelope, configuration_.messageCreatedEventName);
        if (message) chat_.session.ReceiveLiveConfirmed(*message);
    });
    On(socket, configuration_.messageUpdatedEventName, [this](const JsonNode& envelope) {
        const auto message = mapper_.MapMessage(envelope, configuration_.messageUpdatedEventName);
        if (message) chat_.session.ReplaceConfirmed(*message);
    });
    // A deletion needs just the id of the message, so no message is mapped.
    On(socket, configuration_.messageDeletedEventName, [this](const JsonNode& envelope) {
        chat_.session.RemoveConfirmed(mapper_.MapDeletedMessageId(envelope, configuration_.messageDeletedEventName));
    });
    for (const char* event : notificationEventNames) {
        On(socket, event, [this, event](const JsonNode& envelope) {
            // Goes first, because a notification that this handler takes must not also appear in
            // the timeline. The captured event name stays valid after the loop, as it points to a
            // string literal.
            if (selfKickNotificationHandler_.TryHandle(envelope)) return;
            if (const auto message = mapper_.MapNotification(envelope, event))
                chat_.session.ReceiveLiveConfirmed(*message);
        });
    }
    // Registered on the socket directly, not through On, so that errors are logged even while
    // history is not being received, and without being read as an envelope.
    socket.On("error", [](const SocketIoEvent& event) {
        Log::Error("[ClanChat] Clan socket event error: {}", server::RedactBody(event.arguments.Dump()));
    });
    socket.connected.Connect(this, [this, &socket] { JoinRoom(socket); });
    socket.connectFailed.Connect(this, &SocketIoClanChatClient::OnConnectFailed);
    socket.disconnected.Connect(this, [this](const std::string& reason) {
        Log::Info("[ClanChat] Clan socket disconnected: {}", reason);
        // The one kind of loss after which the connection does not come back by itself.
        if (reason == "io server disconnect") Close();
    });
}

// Wraps a handler with what the chat events share: they are dropped while history receiving is
// inactive, and the envelope is unwrapped first. An Error from reading or handling is logged here,
// so one malformed event does not stop later ones.
void SocketIoClanChatClient::On(SocketIoSocket& socket, const std::string& event, EnvelopeHandler handle) {
    socket.On(event, [this, handle = std::move(handle)](const SocketIoEvent& received) {
        if (!chat_.isHistoryReceivingActive()) return;
        try {
            handle(ChatSocketMessageMapper::ReadEnvelope(received.Argument()));
        } catch (const Error& failure) {
            Log::Error("[ClanChat] Invalid clan socket event: {}", failure.what());
        }
    });
}

// Runs at each connect, so the room is requested again after a reconnect. Joined is emitted after
// that request, so what its listeners do comes later than the request to join.
void SocketIoClanChatClient::JoinRoom(SocketIoSocket& socket) {
    Log::Trace("[ClanChat] Clan socket connected: {}", generation_);
    hasConnectedOnce_ = true;
    socket.Emit(configuration_.joinRoomEventName, {JsonNode{{"clan_id", clanId_}}});
    Joined.Emit();
}

void SocketIoClanChatClient::OnConnectFailed(const std::string& reason) {
    Log::Error("[ClanChat] Clan socket error: {}", Log::OneLine(server::RedactText(reason)));
    // A server that was not reached is tried again by the connection; a refusal comes over an open one.
    if (!connection_->IsOpen()) return;
    // Refused before these tokens ever worked, so fetching another would risk an endless loop of
    // refusals.
    if (!hasConnectedOnce_) return Close();
    // The tokens worked before, so a new one is fetched. Connect clears hasConnectedOnce_, and a
    // second refusal in a row therefore closes.
    Connect();
}

void SocketIoClanChatClient::GiveUp(std::string_view reason) {
    Log::Error("[ClanChat] {}", reason);
    Close();
}

}  // namespace dezaz::social::clanchat
