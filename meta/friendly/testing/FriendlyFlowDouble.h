#pragma once

#include "meta/friendly/FriendlyMatchJoinFlowHandlerService.h"

namespace dezaz::meta {

// A friendly flow that does nothing; a test overrides what it watches.
struct FriendlyFlowDouble : FriendlyMatchJoinFlowHandlerService {
    void TryJoinALobby(SetupLobby, int, Action, Action) override {}
    void TryJoinLobbyWithDeepLink() override {}
    void CheckIfCanUserRejoinAFriendlyMatch(Action, Action) override {}
    void PrepareTheGameplayToRejoin() override {}
    void RejoinPreviousFriendlyMatch(Action, Action) override {}
    void ChangeSceneToGameScene() override {}
};

}  // namespace dezaz::meta
