/*
 * Finds a hand's animation by gesture; a gesture without an entry gives nullopt, unlike an entry
 * with an empty name.
 */
#include "data/assets/resolution/Assets.h"

#include "engine/base/Lists.h"

namespace dezaz::data {

std::optional<std::string> HandAsset::GetAnimationName(HandGesture gesture) const {
    const auto* entry =
        FindIf(gestures, [gesture](const HandGestureAnimation& each) { return each.gesture == gesture; });
    return entry ? std::optional(entry->animationName) : std::nullopt;
}

}  // namespace dezaz::data
