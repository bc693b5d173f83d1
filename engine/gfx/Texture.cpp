/*
 * Keeps the pixels behind texture handles within a memory budget. The handles of a picture share
 * one Data, which holds its bitmap for good if it was made from pixels, or else the means to get
 * it back: encoded bytes or the name of a built-in file. Pixels() then decodes on demand under the
 * picture's own lock and reports the use to one shared list. That list holds the strong references
 * and Data only a weak one, so a bitmap goes once it drops off the list and no caller has it. The
 * decoder thread takes the same path ahead of time.
 */
#include "engine/gfx/Texture.h"

#include <deque>
#include <map>
#include <mutex>
#include <thread>

#include "engine/base/Files.h"
#include "engine/base/Format.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/gfx/ImageCodec.h"

namespace dezaz {

namespace {

// A scene's pictures, which are decoded ahead of it, must find room.
constexpr size_t recentBytes = 32 << 20;

std::optional<std::string> ReadBuiltIn(std::string_view name) {
    return ReadFile(Format("{}/sprites/{}.png", AssetsFolder(), name));
}

size_t BytesOf(const Bitmap& pixels) {
    return sizeof(Pixel) * pixels.Width() * pixels.Height();
}

// The last used are at the back.
class RecentPixels {
public:
    void Use(const std::shared_ptr<const Bitmap>& pixels) {
        const std::lock_guard lock(mutex_);
        // Erasing and pushing moves a known bitmap to the back; only a new one adds to the sum.
        if (std::erase(kept_, pixels) == 0) bytes_ += BytesOf(*pixels);
        kept_.push_back(pixels);
        // A bitmap above the whole budget is dropped at once too, and then lives only as long as
        // its caller holds it.
        for (; bytes_ > recentBytes; kept_.pop_front()) bytes_ -= BytesOf(*kept_.front());
    }

private:
    std::mutex mutex_;
    std::deque<std::shared_ptr<const Bitmap>> kept_;
    size_t bytes_ = 0;
};

}  // namespace

struct Texture::Data {
    std::string name;
    TileKey key;
    PixelRect bounds;
    // A built-in picture has neither of the two: its file is always there to be read.
    std::shared_ptr<const Bitmap> made;
    std::string encoded;

    // One lock for each picture: two threads that want the same one decode it once, and other
    // pictures need not wait.
    std::mutex decoding;
    std::weak_ptr<const Bitmap> decoded;

    Result<Bitmap> Decode() const {
        return DecodeImage(encoded.empty() ? ReadBuiltIn(name).value_or(std::string()) : encoded);
    }

    std::shared_ptr<const Bitmap> Pixels(RecentPixels& recent) {
        // Needs no lock, since it changes only in Texture::Decode(), before the handle is given
        // out.
        if (made) return made;
        const std::lock_guard lock(decoding);
        std::shared_ptr<const Bitmap> pixels = decoded.lock();
        if (!pixels) {
            Result<Bitmap> fresh = Decode();
            if (!fresh) Log::Error("The sprite {} cannot be shown: {}", name, fresh.Message());
            // A failure is kept as an empty bitmap, so callers get no null and the error is not
            // logged at every use.
            decoded = pixels = std::make_shared<const Bitmap>(fresh ? std::move(*fresh) : Bitmap());
        }
        recent.Use(pixels);
        return pixels;
    }
};

struct Texture::Library {
    std::map<std::string, std::weak_ptr<Data>, std::less<>> builtIn;
    uint64_t madeCount = 0;
    RecentPixels recent;
    // Must stay the last member: it is destroyed first, which stops and joins the thread while the
    // list it uses still exists.
    std::jthread decoder;
};

Texture::Texture(Bitmap pixels, std::string name) {
    // A new number each time, so two textures made from equal pixels still have different keys.
    const TileKey key = TileKey::Of("made", ++Global<Library>().madeCount);
    const PixelRect bounds = pixels.Bounds();
    data_.reset(new Data{std::move(name), key, bounds, std::make_shared<const Bitmap>(std::move(pixels))});
}

Texture Texture::Find(std::string_view name) {
    auto& builtIn = Global<Library>().builtIn;
    Texture texture;
    // The map does not keep pictures alive. When the last handle is gone this gives null, and the
    // file is read anew below.
    if (const auto known = builtIn.find(name); known != builtIn.end()) texture.data_ = known->second.lock();
    // Servers name sprites too, and must not reach other files through them.
    if (texture || name.empty() || name.find("..") != std::string_view::npos) return texture;

    const std::optional<std::string> file = ReadBuiltIn(name);
    if (!file) return texture;
    // Made from the name alone, so a picture that was let go and found again has the same key.
    const TileKey key = TileKey::Of("built in", name);
    texture.data_.reset(new Data{std::string(name), key, ImageBounds(*file)});
    builtIn[std::string(name)] = texture.data_;
    return texture;
}

Result<Texture> Texture::Decode(std::string_view bytes, std::string name) {
    Result<Bitmap> pixels = DecodeImage(bytes);
    if (!pixels) return pixels.GetFailure();
    Texture texture(std::move(*pixels), std::move(name));
    // From now on its file can bring them back.
    texture.data_->encoded = bytes;
    // Must come before the next line, which takes away the strong reference that this one copies
    // from.
    texture.data_->decoded = texture.data_->made;
    Global<Library>().recent.Use(std::exchange(texture.data_->made, nullptr));
    return texture;
}

// An earlier list is given up: what is left of it is decoded when it is drawn.
void Texture::DecodeAhead(std::vector<Texture> textures) {
    auto& library = Global<Library>();
    // Assigning stops and joins the earlier thread, so the caller waits for at most the picture it
    // is decoding. The captured handles keep the pictures alive meanwhile.
    library.decoder = std::jthread([textures = std::move(textures), &recent = library.recent](std::stop_token stop) {
        for (const Texture& texture : textures) {
            if (texture && !stop.stop_requested()) RunLoggingFailure([&] { texture.data_->Pixels(recent); });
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

std::shared_ptr<const Bitmap> Texture::Pixels() const {
    return data_ ? data_->Pixels(Global<Library>().recent) : std::make_shared<const Bitmap>();
}

Texture Texture::Cropped(const PixelRect& region) const {
    // The result is a made picture, so its pixels stay in memory as long as it does.
    return Texture(Pixels()->Cropped(region), Name());
}

std::string Texture::EncodePng() const {
    return dezaz::EncodePng(*Pixels());
}

}  // namespace dezaz
