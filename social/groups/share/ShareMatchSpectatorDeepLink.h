#pragma once

#include "engine/scene/Component.h"

namespace dezaz::social {

// Offers a link by which others can watch the player's last match.
class ShareMatchSpectatorDeepLink final : public Component {
public:
    void OpenJoinSpectatorPopup();
    static std::string GenerateJoinSpectatorDeepLink();
};

}  // namespace dezaz::social
