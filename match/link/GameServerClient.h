#pragma once

#include "engine/async/Promise.h"
#include "foundation/app/EventManager.h"
#include "match/link/ConnectionManager.h"
#include "match/link/api/Message.h"
#include "match/link/contract/LinkMessages.h"

namespace dezaz::match {

// How the question for running matches fails.
struct InvalidGuidException : Error {
    InvalidGuidException() : Error("The client has no id") {}
};
struct HostUnreachable : Error {
    HostUnreachable() : Error("The game server is not connected") {}
};
struct RequestTimeoutException : Error {
    RequestTimeoutException() : Error("The game server has not answered") {}
};

// The client's end of the link. It answers what concerns the link itself, opens the match's scene when the server
// hands out a token, and gives all else to the PresenterRegistry.
class GameServerClient final : public Object, public foundation::EventListener {
public:
    GameServerClient();

    bool IsConnected() const { return connection_.IsConnected(); }
    // True at once when it is connected. Fails for an empty host or a port that cannot be.
    Task<bool> ConnectAsync(std::string host, int port, std::string authToken);
    Task<> DisconnectAsync() { return connection_.DisconnectAsync(); }
    // As it is. Throws without a connection.
    void SendDataToServer(const Message& message);
    Task<RunningMatchesResponse> QueryRunningMatchesAsync(std::string clientId);

    static bool IsInMatchScene();
    // From a match token until its scene has loaded.
    bool IsEnteringMatch() const { return isEnteringMatch_; }

    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

    // Every request carries these two. They outlast the connection.
    std::string matchId = zeroGuid;
    std::string clientToken = zeroGuid;
    // A server that makes matches itself has made one.
    Signal<const FakeMatchMade&> fakeMatchMade;

private:
    void OnReceived(const std::string& bytes);
    bool TakeLinkMessage(const Message& message);
    void NoteStartOrCancel(const Message& message);
    void EnterMatch(const ClientMatchToken& token);
    void OnSceneLoaded(const std::string& name);
    void OnDisconnected(DisconnectedReason reason);

    ConnectionManager connection_;
    Promise<RunningMatchesResponse> runningMatches_;
    bool isEnteringMatch_ = false;
};

}  // namespace dezaz::match
