/*
 * Passes the player's tag, or null, from whoever has it to the registered listeners.
 */
#include "data/user/tags/PlayerTag.h"

#include "engine/base/Lists.h"

namespace dezaz::data {

void PlayerTagProfileDataPropagator::Register(PlayerTagDataPropagatorSecondaryPort* listener) {
    listeners_.emplace_back(listener);
}

void PlayerTagProfileDataPropagator::UnRegister(PlayerTagDataPropagatorSecondaryPort* listener) {
    RemoveFirst(listeners_, listener);
}

void PlayerTagProfileDataPropagator::PropagateData(const PlayerTagProfileData* tagData) const {
    // Going over a copy lets a listener register or unregister during its call without upsetting
    // the loop.
    for (const auto& listener : std::vector(listeners_)) {
        if (listener) listener->PropagateData(tagData);
    }
}

}  // namespace dezaz::data
