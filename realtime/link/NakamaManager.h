#pragma once

#include <memory>

#include "engine/async/Tasks.h"
#include "foundation/locator/Service.h"
#include "realtime/client/RealtimeSocket.h"
#include "realtime/link/MatchStateRouter.h"

namespace dezaz::realtime {

class NakamaMatchmaker;
class NakamaMatchPresenceManager;
class RealtimeClient;

enum class NakamaConnectionStatus { Connected, IsConnecting, Disconnected };

struct NakamaClientSettings {
    std::string scheme;
    std::string host;
    int port = 0;
    std::string serverKey;
};

struct NakamaCredentialSettings {
    std::string username;
};

// The connection of one classic gameplay session to the realtime service. Every attempt signs in as a new account;
// the service and the other players recognise this one by the uuid at the front of the user name.
class NakamaManager final : public Object, public foundation::Service, public MatchStateRouter {
public:
    // Makes and registers the session's matchmaker and presence manager.
    explicit NakamaManager(bool isFriendly);
    ~NakamaManager() override;

    void SetClientSettings(NakamaClientSettings settings) { clientSettings = std::move(settings); }
    void SetCredentials(std::string username) { credentialSettings = NakamaCredentialSettings{std::move(username)}; }

    // One attempt. Does nothing, and calls nobody, unless the status is Disconnected.
    Task<> Connect(Callback<bool> onComplete);
    // Runs the action once a connection stands, trying for as long as it takes. Waiting actions keep their order.
    Task<> HandleNakamaActivityPrequesites(Action doneAction);
    // Drops the waiting actions, and does not count as a lost socket.
    void KillTheSession();

    // Without presences the whole match gets the message; with an empty list nobody does.
    void SendMessage_AsMatchState(int opCode, std::string message,
                                  std::optional<std::vector<UserPresence>> presences = {});

    void RegisterOnSocketCloseInGameCallback(Callback<bool /*mustWipeMatchId*/> callback);
    void RegisterOnSocketCloseInMatchmakingCallback(Action callback);
    void RegisterOnSocketCloseInLobbyCallback(Action callback);

    Task<std::string> GetCurrentUTCTimeFromServer();
    Task<bool> GetMatchAliveFromServer(std::string matchId);
    // The texts that the host broadcast, as they travelled.
    Task<std::vector<std::string>> GetCommandHistoryFromServer();

    NakamaConnectionStatus GetConnectionStatus() const { return connectionStatus; }
    bool IsConnected() const { return connectionStatus == NakamaConnectionStatus::Connected; }
    RealtimeSocket& GetSocket() { return socket; }
    // Fails before the first attempt.
    RealtimeClient& GetClient() const;
    NakamaMatchmaker& Matchmaker() const { return *matchmaker_; }
    NakamaMatchPresenceManager& Presences() const { return *presences_; }
    bool IsFriendlyMatch() const { return isFriendly; }
    const std::string& GetThisUserUID() const { return session.userId; }
    std::string GetThisUserUsername() const;

    std::string GetUsernameToAuthenticate() const;
    // The greatest length is one less than maxLength.
    static std::string GetRandomString(int minLength, int maxLength);
    static std::string GetDeviceIDToAuthenticate();

    // Keeps the records by which single players are addressed.
    void OnReceivedMatchPresence(const MatchPresenceEvent& event) const;
    // For a lobby that wants to close when its owner leaves; the connection itself never calls it.
    void HandleMatchPresenceEvent(const MatchPresenceEvent& event);
    void PropagatePlayerLeftLobbyEvent(const std::string& username);

private:
    void AuthenticateUser(Reply<Session> reply);
    void SetupCallbacks();
    void EndAttempt(const Result<>& outcome, const Callback<bool>& onComplete);
    Task<> Retry(CancellationToken token);
    void OnSocketClosed();
    bool ShouldIgnoreEvent(const MatchPresenceEvent& event) const;
    bool IsOwnerLeaving(const MatchPresenceEvent& event) const;
    void PropagateOwnerClosedLobbyEvent();

    bool isFriendly;
    NakamaConnectionStatus connectionStatus = NakamaConnectionStatus::Disconnected;
    NakamaClientSettings clientSettings;
    std::optional<NakamaCredentialSettings> credentialSettings;
    std::unique_ptr<RealtimeClient> client;
    Session session;
    RealtimeSocket socket;
    std::shared_ptr<NakamaMatchmaker> matchmaker_;
    std::shared_ptr<NakamaMatchPresenceManager> presences_;

    std::vector<Action> waitingActions_;
    int failedAttempts_ = 0;
    CancellationSource retry_;
    Callback<bool> onSocketCloseInGameCallback;
    Action onSocketCloseInMatchmakingCallback;
    Action onSocketCloseInLobbyCallback;
};

// The object in a remote call's reply, which the service wraps in brackets. Fails when there is none.
JsonNode ReadRemoteReply(std::string payload);

}  // namespace dezaz::realtime
