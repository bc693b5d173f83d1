#pragma once

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

enum class SetupLobby { Group, FriendlyMatch };

// The way into a private match, from its lobby to the match scene.
class FriendlyMatchJoinFlowHandlerService : public foundation::Service {
public:
    virtual void TryJoinALobby(SetupLobby setupLobby, int lobbyId, Action onAllowedToJoinLobby,
                               Action onNotAllowedToJoinLobby) = 0;
    // The lobby in OpenedUsingLobbyDeepLink.
    virtual void TryJoinLobbyWithDeepLink() = 0;
    virtual void CheckIfCanUserRejoinAFriendlyMatch(Action onAllowed, Action onNotAllowed) = 0;
    virtual void PrepareTheGameplayToRejoin() = 0;
    virtual void RejoinPreviousFriendlyMatch(Action onRejoinComplete, Action onRejoinFail) = 0;
    virtual void ChangeSceneToGameScene() = 0;
};

}  // namespace dezaz::meta
