#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Result.h"
#include "engine/gfx/Bitmap.h"
#include "engine/gfx/TileKey.h"

namespace dezaz {

// A shared handle to a picture that never changes, or to none. Only baking needs its pixels, so those of a picture that
// came from a file are kept while they are among the last used, and decoded again if need be.
class Texture {
public:
    Texture() = default;
    explicit Texture(Bitmap pixels, std::string name = {});

    // A built-in picture such as "icons/coin", or none. It is decoded when its pixels are first needed.
    static Texture Find(std::string_view name);
    static Result<Texture> Decode(std::string_view bytes, std::string name = {});
    // Decodes built-in pictures on another thread, so that the frame which first shows them need not.
    static void DecodeAhead(std::vector<Texture> textures);

    explicit operator bool() const { return data_ != nullptr; }
    bool operator==(const Texture&) const = default;

    const std::string& Name() const;
    int Width() const { return Bounds().width; }
    int Height() const { return Bounds().height; }
    PixelRect Bounds() const;
    // Never null.
    std::shared_ptr<const Bitmap> Pixels() const;
    TileKey Key() const;

    Texture Cropped(const PixelRect& region) const;
    std::string EncodePng() const;

private:
    struct Data;
    struct Library;

    const Data& DataOrBlank() const;

    std::shared_ptr<Data> data_;
};

}  // namespace dezaz
