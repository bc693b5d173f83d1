#pragma once

#include "data/assets/resolution/Assets.h"

namespace dezaz::data {

// One gesture of one hand, as the hand views show it.
struct HandViewModel {
    HandGesture gesture = HandGesture::Like;
    Sprite sprite;
    std::shared_ptr<const SkeletonData> skeleton;
    std::string animationName;
    std::optional<Material> spineMaterial;
};

}  // namespace dezaz::data
