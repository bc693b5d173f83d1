#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz::social {

// Invites others to watch the match that the player is watching.
class Popup_ShareSpectatorDeepLink final : public foundation::BasePopup {
public:
    void Setup(std::string link) { deepLink_ = std::move(link); }

private:
    REFLECTED(Popup_ShareSpectatorDeepLink)

    void ShareLink();

    std::string installLink;
    std::string deepLink_;
};

}  // namespace dezaz::social
