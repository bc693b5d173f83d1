#pragma once

#include "data/assets/resolution/Assets.h"
#include "engine/graphics/animation/SkeletonGraphic.h"

namespace dezaz::match {

struct HandItemAsset;

// One gesture of a player's hand cosmetic. Until it is given a hand it shows that of its template.
class HandGraphic final : public SkeletonGraphic {
public:
    // A hand without this gesture changes nothing.
    void SetHand(const HandItemAsset& hand);
    void PlayGesture(Playback playback);

    data::HandGesture gesture = data::HandGesture::Like;
};

}  // namespace dezaz::match
