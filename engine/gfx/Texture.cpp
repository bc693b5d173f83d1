#include "engine/gfx/Texture.h"

#include <map>
#include <mutex>
#include <thread>

#include "engine/base/Files.h"
#include "engine/base/Format.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/gfx/ImageCodec.h"

namespace dezaz {

struct Texture::Data {
    std::string name;
    TileKey key;
    PixelRect bounds;
    Bitmap pixels;
    std::string undecoded;
    std::once_flag decoding;

    void Decode() {
        if (undecoded.empty()) return;
        if (Result<Bitmap> decoded = DecodeImage(std::exchange(undecoded, {}))) {
            pixels = std::move(*decoded);
        } else {
            Log::Error("The sprite {} cannot be shown: {}", name, decoded.Message());
        }
    }
};

struct Texture::Library {
    std::map<std::string, std::weak_ptr<Data>, std::less<>> builtIn;
    uint64_t madeCount = 0;
    std::jthread decoder;
};

Texture::Texture(Bitmap pixels, std::string name) {
    const TileKey key = TileKey::Of("made", ++Global<Library>().madeCount);
    data_.reset(new Data{std::move(name), key, pixels.Bounds(), std::move(pixels)});
}

Texture Texture::Find(std::string_view name) {
    auto& builtIn = Global<Library>().builtIn;
    Texture texture;
    if (const auto known = builtIn.find(name); known != builtIn.end()) texture.data_ = known->second.lock();
    // Servers name sprites too, and must not reach other files through them.
    if (texture || name.empty() || name.find("..") != std::string_view::npos) return texture;

    std::optional<std::string> file = ReadFile(Format("{}/sprites/{}.png", AssetsFolder(), name));
    if (!file) return texture;
    const TileKey key = TileKey::Of("built in", name);
    texture.data_.reset(new Data{std::string(name), key, ImageBounds(*file), {}, std::move(*file)});
    builtIn[std::string(name)] = texture.data_;
    return texture;
}

Result<Texture> Texture::Decode(std::string_view bytes, std::string name) {
    Result<Bitmap> pixels = DecodeImage(bytes);
    if (!pixels) return pixels.GetFailure();
    return Texture(std::move(*pixels), std::move(name));
}

// An earlier list is given up: what is left of it is decoded when it is drawn.
void Texture::DecodeAhead(std::vector<Texture> textures) {
    Global<Library>().decoder = std::jthread([textures = std::move(textures)](std::stop_token stop) {
        for (const Texture& texture : textures) {
            if (!stop.stop_requested()) RunLoggingFailure([&] { texture.Pixels(); });
        }
    });
}

const Texture::Data& Texture::DataOrBlank() const {
    static const Data blank;
    return data_ ? *data_ : blank;
}

const std::string& Texture::Name() const {
    return DataOrBlank().name;
}

PixelRect Texture::Bounds() const {
    return DataOrBlank().bounds;
}

TileKey Texture::Key() const {
    return DataOrBlank().key;
}

const Bitmap& Texture::Pixels() const {
    if (data_) std::call_once(data_->decoding, &Data::Decode, *data_);
    return DataOrBlank().pixels;
}

Texture Texture::Cropped(const PixelRect& region) const {
    return Texture(Pixels().Cropped(region), Name());
}

std::string Texture::EncodePng() const {
    return dezaz::EncodePng(Pixels());
}

}  // namespace dezaz
