#pragma once

#include <optional>
#include <string>

namespace dezaz::foundation {

// Whether one match engine is offered, and to which builds.
struct MatchEngineOffer {
    bool IsActive = false;
    std::string ButtonText;
    int MaximumVersion = 0;
    int MinimumVersion = 0;
};

struct GameModeOffer {
    std::string GameServerMode;
    std::optional<MatchEngineOffer> ClientAuthoritative;
    std::optional<MatchEngineOffer> ServerAuthoritative;
};

struct GameConfigDto {
    std::optional<GameModeOffer> GodMode;
    std::optional<GameModeOffer> NormalMode;
};

}  // namespace dezaz::foundation
