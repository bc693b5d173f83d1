#pragma once

#include <string>

namespace dezaz::meta {

// The component of the main menu through which the player goes to watch a match.
class SpectatorEntry {
public:
    virtual ~SpectatorEntry() = default;
    virtual void JoinAsSpectator(const std::string& matchId) = 0;
};

}  // namespace dezaz::meta
