/*
 * Maps a picture's address to a file name and reads or writes that file. Reading tells a missing
 * file, which is silent, from a broken one, which is logged and removed.
 */
#include "data/assets/images/ImageCache.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/device/Device.h"

namespace dezaz::data {
namespace {

// Earlier installations named their files by exactly this hash of the UTF-16 units, so it must never change.
std::int32_t HashOfUrl(std::string_view url) {
    // Two running hashes: units at even positions go into the first, those at odd positions into
    // the second. Unsigned arithmetic lets them wrap around.
    std::uint32_t hashes[] = {5381, 5381};
    size_t position = 0;
    const auto mix = [&](char32_t unit) {
        std::uint32_t& hash = hashes[position++ % 2];
        hash = (hash * 33) ^ unit;
    };
    // Anything from a NUL character on is left out of the hash.
    for (const char32_t point : DecodeUtf8(url.substr(0, url.find('\0')))) {
        if (point < 0x10000) {
            mix(point);
        } else {
            // A point above 0xFFFF counts as two units, its surrogate pair: 0x1F600 gives 0xD83D
            // and 0xDE00.
            mix(0xD800 + ((point - 0x10000) >> 10));
            mix(0xDC00 + (point & 0x3FF));
        }
    }
    // The result is signed, so a file name may begin with a minus.
    return static_cast<std::int32_t>(hashes[0] + hashes[1] * 1566083941u);
}

}  // namespace

std::string ImageCache::Folder() {
    return Device::DataFolder() + "/Save/";
}

std::string ImageCache::FileNameOf(std::string_view url) {
    return Format("{}.png", HashOfUrl(url));
}

Texture ImageCache::Read(const std::string& path) {
    const std::optional<std::string> bytes = ReadFile(path);
    if (!bytes) return {};
    const Result<Texture> texture = Texture::Decode(*bytes);
    if (texture) return *texture;
    Log::Warning("[ImageCache] Dropping a broken file: {}", texture.Message());
    RemovePath(path);
    return {};
}

void ImageCache::Write(const Texture& texture, const std::string& path) {
    if (const Result<> written = WriteFileAtomically(path, texture.EncodePng()); !written) {
        Log::Error("[ImageCache] Could not keep a picture: {}", written.Message());
    }
}

}  // namespace dezaz::data
