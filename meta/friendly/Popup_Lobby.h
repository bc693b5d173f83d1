#pragma once

#include "foundation/ui/BasePopup.h"
#include "meta/friendly/FriendlyMatchJoinFlowHandlerService.h"

namespace dezaz::meta {

// The lobby of a private match.
class Popup_Lobby : public foundation::BasePopup {
public:
    virtual void Setup(SetupLobby setupLobby) = 0;
};

}  // namespace dezaz::meta
