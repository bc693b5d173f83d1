#pragma once

#include "engine/async/Tasks.h"
#include "engine/loop/MainThread.h"
#include "foundation/app/EventManager.h"
#include "match/link/FlowSteps.h"
#include "match/matchmaking/MatchMaker.h"
#include "match/matchmaking/MatchMakingRequests.h"

namespace dezaz {
class SocketIoManager;
class SocketIoSocket;
struct SocketIoEvent;
}  // namespace dezaz

namespace dezaz::match {

class MatchMakingPage;

// Joins the backend's lobby and follows it over a socket until the match is made.
class SocketIoMatchMaker final : public Object, public MatchMaker, public foundation::EventListener {
public:
    explicit SocketIoMatchMaker(Ref<MatchMakingPage> page);
    ~SocketIoMatchMaker() override;

    Task<> Join(std::string matchType, std::string userInGameType) override;
    Task<> Leave() override;
    bool IsInMatchmaking() const override { return inMatchMaking_; }
    bool IsConnected() const override;

    void OnEvent(const foundation::GameEvent& event, Object* sender) override;
    // Absent outside a search.
    SocketIoSocket* LobbySocket() const { return socket_.Get(); }

private:
    Task<bool> ConnectSockets(CancellationToken search);
    Task<bool> ConnectLobby();
    void ListenToLobby();
    Task<> EnterLobby(std::string matchType, std::string userInGameType, CancellationToken search);
    Task<> SendLeaveRequest();

    void OnJoined(const SocketIoEvent& event);
    void OnLobbyChanged(FlowStep step, std::string_view what, const JsonNode& players, const SocketIoEvent& event);
    void OnMatchMade(const std::string& payload);
    void OnSocketLost(FlowStep step, const std::string& reason);
    void OnLinkLost();
    void OnApplicationPause();

    Task<> WatchDeadline(CancellationToken search);
    Task<> WatchSceneChange(CancellationToken join);
    void TellAndGoHome(const char* title, const char* content);
    void GoHome();

    Ref<MatchMakingPage> page_;
    std::unique_ptr<SocketIoManager> lobby_;
    Ref<SocketIoSocket> socket_;
    std::optional<Promise<bool>> connecting_;
    // From asking for the lobby's events until the first has come.
    std::optional<OutsideWork> awaitingLobby_;
    // Every leave ends the search; only the next join ends the wait for the match's scene.
    CancellationSource search_;
    CancellationSource join_;
    Task<> leaving_;
    std::optional<int> matchTypeId_;
    JoinMatchMakingResponse response_;
    bool inMatchMaking_ = false;
};

}  // namespace dezaz::match
