#pragma once

#include "engine/gfx/Texture.h"

namespace dezaz {

// A texture or a region of one, or none. Cheap to copy. One pixel is one design unit.
class Sprite {
public:
    Sprite() = default;
    explicit Sprite(Texture texture) : texture_(std::move(texture)), region_(texture_.Bounds()) {}
    Sprite(Texture texture, const PixelRect& region)
        : texture_(std::move(texture)), region_(region.Intersection(texture_.Bounds())) {}

    // A built-in sprite such as "icons/coin", or none.
    static Sprite Find(std::string_view name) { return Sprite(Texture::Find(name)); }

    explicit operator bool() const { return !region_.IsEmpty(); }
    bool operator==(const Sprite&) const = default;

    const std::string& Name() const { return texture_.Name(); }
    const Texture& GetTexture() const { return texture_; }
    const PixelRect& Region() const { return region_; }
    Vec2 Size() const { return {static_cast<float>(region_.width), static_cast<float>(region_.height)}; }
    TileKey Key() const { return texture_.Key().With(region_.x, region_.y, region_.width, region_.height); }

    Bitmap Bake(int width, int height) const {
        const std::shared_ptr<const Bitmap> pixels = texture_.Pixels();
        return region_ == pixels->Bounds() ? pixels->Resized(width, height)
                                           : pixels->Cropped(region_).Resized(width, height);
    }

private:
    Texture texture_;
    PixelRect region_;
};

}  // namespace dezaz
