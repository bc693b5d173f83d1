#pragma once

#include <string>

#include "engine/gfx/Sprite.h"

// What the shared item views need to know of the shop's model.
namespace dezaz::shop {

class Item {
public:
    virtual ~Item() = default;
    virtual std::string Identifier() const = 0;
};

class ImageAsset {
public:
    virtual ~ImageAsset() = default;
    virtual std::string GetIdentifier() const = 0;
    virtual Sprite GetSprite() const = 0;
};

class AnimationAsset {
public:
    virtual ~AnimationAsset() = default;
    virtual std::string GetIdentifier() const = 0;
};

// A place where views are put.
class ViewPlacement {
public:
    virtual ~ViewPlacement() = default;
};

}  // namespace dezaz::shop
