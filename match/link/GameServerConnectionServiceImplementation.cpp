/*
 * Offers the game server link as one shared service around client_. Send adds the ids of match and
 * client to a request and passes it to SendPacket, which reports failure instead of throwing.
 * Connects use the configured address or the stored one and meet in ConnectTo. Disconnect commands
 * and changes of account arrive as events and close the link.
 */
#include "match/link/GameServerConnectionServiceImplementation.h"

#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "realtime/voice/DisconnectedFromGameCommand.h"

namespace dezaz::match {
namespace {

using SharedLink = GameServerConnectionServiceImplementation;

struct GameServerConnectionServiceInstaller final : foundation::AbstractSingleServiceInstaller {
    void Install() override {
        // A second installation keeps the existing service, and with it the open connection and
        // the match's ids.
        if (!foundation::ServiceLocator::TryFind<SharedLink>()) RegisterService(std::make_shared<SharedLink>());
    }
};
REGISTER_INSTALLER(GameServerConnectionServiceInstaller)

}  // namespace

GameServerConnection& GameServerConnectionFactory(std::string host, int port, std::string accessToken) {
    SharedLink& link = foundation::ServiceLocator::Find<SharedLink>();
    // Every caller gets the same service, so the last configuration wins. It takes effect at the
    // next connect and leaves an open link alone.
    link.Configure(std::move(host), port, std::move(accessToken));
    return link;
}

GameServerConnectionServiceImplementation::GameServerConnectionServiceImplementation() {
    foundation::Events().Register(this);
}

void GameServerConnectionServiceImplementation::Configure(std::string host, int port, std::string accessToken) {
    configuredHost_ = std::move(host);
    configuredPort_ = port;
    configuredAccessToken_ = std::move(accessToken);
}

Task<> GameServerConnectionServiceImplementation::Send(Message request) {
    // Read anew for each request, so it carries the ids last stored by a match token or
    // SetMatchId.
    const GeneralGameRequestModel ids{.matchGuid = client_.matchId, .requesterGuid = client_.clientToken};
    // A request that is itself a GeneralGameRequestModel has the ids in its own body; any other
    // gets them beside it, as sender.
    if (auto* ownEnvelope = request.Edit<GeneralGameRequestModel>()) {
        *ownEnvelope = ids;
    } else {
        request.sender = std::make_shared<GeneralGameRequestModel>(ids);
    }
    // The match screen takes taps until the loss of the link has led out of it.
    if (!SendPacket(request)) Log::Warning("[GameServer] {} was not sent: there is no connection", request.Name());
    co_return;
}

bool GameServerConnectionServiceImplementation::SendPacket(const Message& packet) {
    // The test comes first because SendDataToServer throws without a connection. A failure during
    // the send itself also gives false.
    return IsConnected() && RunLoggingFailure([&] { client_.SendDataToServer(packet); });
}

Task<> GameServerConnectionServiceImplementation::ConnectAsync() {
    // Both parts are needed: a configured host with port 0 falls back to the stored address and
    // port together.
    const bool isConfigured = !IsBlank(configuredHost_) && configuredPort_ > 0;
    return isConfigured ? ConnectTo(configuredHost_, configuredPort_) : ConnectToStoredAddress();
}

void GameServerConnectionServiceImplementation::Connect() {
    // The task is let go, so the caller learns of the outcome only through the events of client_.
    ConnectToStoredAddress();
}

Task<> GameServerConnectionServiceImplementation::ConnectToStoredAddress() {
    return ConnectTo(data::Field<data::GameServerIp>().value, data::Field<data::GameServerPort>().value);
}

Task<> GameServerConnectionServiceImplementation::ConnectTo(std::string host, int port) {
    Log::Info("game server ip: {} port: {}", host, port);
    // The stored token follows renewals and changes of account; a configured one goes stale.
    const std::string& stored = data::Field<data::AccessToken>().value;
    // The bool is dropped because client_ announces success or failure itself. The configured
    // token serves only while no stored one exists.
    co_await client_.ConnectAsync(host, port, stored.empty() ? configuredAccessToken_ : stored);
}

void GameServerConnectionServiceImplementation::SetMatchId(std::string_view matchId) {
    const std::optional<std::string> guid = ParseGuid(matchId);
    // A bad id fails the call and leaves the old one in place, whereas a bad match token from the
    // server is only logged.
    Expect(guid, "The match's id is no GUID");
    client_.matchId = *guid;
}

// Does not wait for the disconnect, which may take up to a second more to say its farewell.
void GameServerConnectionServiceImplementation::OnEvent(const foundation::GameEvent& event, Object*) {
    // The server knows a link by the account that opened it.
    if (event.Is<realtime::DisconnectedFromGameCommand>() || event.Is<foundation::AccountChanged>()) DisconnectAsync();
}

}  // namespace dezaz::match
