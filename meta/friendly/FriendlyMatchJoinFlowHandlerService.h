#pragma once

#include "foundation/locator/Service.h"

namespace dezaz::meta {

// The way into a private match, from its lobby to the match scene.
class FriendlyMatchJoinFlowHandlerService : public foundation::Service {
public:
    virtual void ChangeSceneToGameScene() = 0;
};

}  // namespace dezaz::meta
