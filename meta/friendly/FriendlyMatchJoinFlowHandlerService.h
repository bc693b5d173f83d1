#pragma once

#include <optional>

#include "engine/base/Result.h"
#include "foundation/app/EventManager.h"
#include "meta/friendly/SetupLobby.h"
#include "meta/matchentry/MatchJoinFlowHandlerService.h"

namespace dezaz::classic {
class CustomMatch;
class LobbyNakamaModel;
}  // namespace dezaz::classic

namespace dezaz::realtime {
class NakamaManager;
}

namespace dezaz::meta {

using FriendlyMatchJoinFlowState = MatchJoinFlowState;

// The way into a private lobby, out of it, and from it into the match.
class FriendlyMatchJoinFlowHandlerService final : public Object,
                                                  public foundation::Service,
                                                  public foundation::EventListener {
public:
    // These two run under the overlay and call exactly one of the actions. A failure is explained to the player and
    // leaves nothing behind. After a success the caller must open Popup_Lobby, so do not bind that action.
    Task<> TryToCreateAFriendlyLobby(SetupLobby setupLobby, Action onAllowed, Action onNotAllowed);
    Task<> TryJoinALobby(SetupLobby setupLobby, int lobbyId, Action onAllowed, Action onNotAllowed);
    // The lobby in OpenedUsingLobbyDeepLink. It opens the screen itself.
    Task<> TryJoinLobbyWithDeepLink();

    // Null while the player is in no lobby.
    classic::CustomMatch* Lobby() const { return customMatch.get(); }
    static bool AmIOwnerOfALobby();
    // Ends the session too.
    void LeaveLobby();
    void ChangeSceneToGameScene();

    // These three are about the match in LastFriendlyMatchID.
    static Task<> CheckIfCanUserRejoinAFriendlyMatch(Action onAllowed, Action onNotAllowed);
    void PrepareTheGameplayToRejoin();
    void RejoinPreviousFriendlyMatch(Action onRejoinComplete, Action onRejoinFail);

    static realtime::RoomPlayerData ConvertToRoomPlayerData(const realtime::PlayerData& player) {
        return {player.playerName, player.avatarId, player.userId, player.uuid, player.clanData};
    }
    FriendlyMatchJoinFlowState GetJoinFlowState() const { return state_; }
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

    // Of the next lobby: whether each player pays a share, or the owner all.
    bool IsFriendlyMatchShared = false;

private:
    // A step on the way into a lobby. It fails with one of the codes of LobbyRefusals.h.
    using Step = Task<Result<>>;

    // FriendlyLobbyRoads.cpp
    Step Travel(std::function<Step()> road, Action onAllowed, Action onNotAllowed);
    void Interrupt(const char* code);
    static Step GetFriendlyMatchTypes();
    Step CreateLobby(SetupLobby kind);
    Step CheckIfUserCanCreateFriendlyLobbyRequest();
    Step HandleLobbyCreation(SetupLobby kind);
    Step JoinLobby(SetupLobby kind, int lobbyId);
    Step EnterRoom(Callback<Action /*onEntered*/> enter);

    void PrepareTheGameplayAndRequestToJoinToNakama(Action doneAction);
    void SetRoomData(const std::string& matchData);
    void SetUpSession();
    bool HasSession() const;
    void OnLobbyEnded(const char* message);
    void OnMatchFindFail(const std::string& source);
    Task<> DeleteSession();

    FriendlyMatchJoinFlowState state_ = FriendlyMatchJoinFlowState::NotStarted;
    bool isOnRoad_ = false;
    // What ends the road under way at its next step.
    std::optional<Failure> interruption_;
    std::vector<std::string> allServers;
    std::vector<realtime::RoomPlayerData> retrievedRoomData;
    // Until the match scene takes it over.
    Ref<realtime::NakamaManager> session_;
    std::shared_ptr<classic::LobbyNakamaModel> lobyyNakamaModel;
    std::shared_ptr<classic::CustomMatch> customMatch;
};

// The one in the service locator.
FriendlyMatchJoinFlowHandlerService& FriendlyFlow();

}  // namespace dezaz::meta
