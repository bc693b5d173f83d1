#pragma once

#include "data/assets/images/ImageCache.h"

namespace dezaz::devtools {

// An address that needs no server: the shop's pictures are looked for on the disk before they are downloaded.
inline std::string StoredPictureAddress(const std::string& spriteName) {
    const std::string address = "http://samples.invalid/" + spriteName;
    data::ImageCache::Write(Texture::Find(spriteName),
                            data::ImageCache::Folder() + data::ImageCache::FileNameOf(address));
    return address;
}

}  // namespace dezaz::devtools
