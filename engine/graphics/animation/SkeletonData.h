#pragma once

#include <array>
#include <memory>

#include "engine/graphics/GraphicsCodecs.h"
#include "engine/graphics/animation/Clip.h"

namespace dezaz {

// A value for each AnimatedProperty.
struct JointPose {
    std::array<float, 6> values{0, 0, 0, 1, 1, 1};

    float& operator[](AnimatedProperty property) { return values[static_cast<int>(property)]; }
    float operator[](AnimatedProperty property) const { return values[static_cast<int>(property)]; }
    Affine ToAffine() const { return Affine::From({values[0], values[1]}, values[2], {values[3], values[4]}); }
};

// A bone, or a part: a bone that shows a sprite.
struct SkeletonJoint {
    std::string name;
    int parent = -1;
    JointPose setup;
    Sprite sprite;
    Vec2 size;
    Color color;
};

// A figure and its animations, shared by all who show it. README.md in this folder describes the format.
struct SkeletonData {
    // A built-in figure.
    static Result<std::shared_ptr<const SkeletonData>> Load(std::string_view name);
    // A figure that brings its own pictures. The atlas text may be empty.
    static Result<std::shared_ptr<const SkeletonData>> Build(std::string_view skeletonText,
                                                             std::string_view atlasText = {},
                                                             const std::vector<Texture>& textures = {});

    // -1 and null when there is none.
    int FindJoint(std::string_view jointName) const;
    const Clip* FindAnimation(std::string_view animationName) const;

    std::string name;
    Vec2 size;
    // Parents before their children, and parts in drawing order.
    std::vector<SkeletonJoint> joints;
    std::vector<Clip> animations;
};

using SkeletonDataAsset = std::shared_ptr<const SkeletonData>;

}  // namespace dezaz
