/*
 * Puts one GameServerClient behind two interfaces, the one that sends requests and the one that
 * watches over the connection, so that whoever holds either acts on the same link. Both bases
 * declare ConnectAsync, and the single override here answers for both. Calls for state and
 * disconnecting go straight to the client. As an event listener the object also hears the
 * application's events.
 */
#pragma once

#include "match/link/GameServerClient.h"
#include "match/link/api/GameServerConnection.h"
#include "match/link/api/GameServerConnectionService.h"

namespace dezaz::match {

// The one link of the process, shared by matchmaking, the rooms and the match.
class GameServerConnectionServiceImplementation final : public Object,
                                                        public GameServerConnectionService,
                                                        public GameServerConnection,
                                                        public foundation::EventListener {
public:
    GameServerConnectionServiceImplementation();

    // From now on ConnectAsync takes this address instead of the stored one.
    void Configure(std::string host, int port, std::string accessToken);

    Task<> Send(Message request) override;
    Task<> ConnectAsync() override;
    void Connect() override;
    void Connect(std::string ip, int port) override { ConnectTo(std::move(ip), port); }
    void SetMatchId(std::string_view matchId) override;
    Task<> DisconnectAsync() override { return client_.DisconnectAsync(); }
    // Points at a member, so it is never null here, belongs to this object and must not outlive
    // it.
    GameServerClient* GetClient() override { return &client_; }

    bool IsConnected() const override { return client_.IsConnected(); }
    // Does not wait for the link to close: the task is dropped.
    void Disconnect() override { DisconnectAsync(); }
    bool SendPacket(const Message& packet) override;

    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    Task<> ConnectTo(std::string host, int port);
    Task<> ConnectToStoredAddress();

    GameServerClient client_;
    std::string configuredHost_;
    int configuredPort_ = 0;
    std::string configuredAccessToken_;
};

}  // namespace dezaz::match
