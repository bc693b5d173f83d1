#pragma once

#include <set>
#include <vector>

#include "engine/base/Object.h"

namespace dezaz::match {

class MatchScene;

// Whom this client hears. Nobody is heard who has not been named, and no dead player at all.
class AudiblePlayers final : public Object {
public:
    explicit AudiblePlayers(MatchScene& scene) : scene_(scene) {}

    void AddToRoster(const std::vector<int>& ids) { roster_.insert(ids.begin(), ids.end()); }
    // For a new turn or phase: it also ends the mute that the player has set himself.
    void UnmuteOnlyThesePlayers(const std::vector<int>& ids);
    // Tells whether the speaker is muted now. Taking the mute back lets nobody be heard whom the phase forbids.
    bool ToggleOwnMute(int speaker);
    // For a voice service that may have forgotten.
    void Reapply() const;

private:
    MatchScene& scene_;
    std::set<int> roster_;
    std::set<int> allowed_;
    int mutedByMe_ = -1;
};

}  // namespace dezaz::match
