#pragma once

#include <map>

#include "data/assets/images/ImageCache.h"
#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "engine/gfx/Sprite.h"
#include "foundation/locator/Service.h"

namespace dezaz::data {

// Pictures that the backend names by address. Each is downloaded once and then served from memory or from disk.
class ImageLoadManager final : public Object, public foundation::Service {
public:
    // Exactly one of the two callbacks runs; for a cached picture before this returns.
    void SetImage(const std::string& url, Callback<const Texture&> doneCallback, bool hasLoading = false,
                  Action onFail = {});
    // Never fails: the sprite is absent when the picture cannot be had.
    Task<Sprite> TryDownloadImageFromURL(const std::string& url);

    bool IsTextureInCachedFromUrl(const std::string& url) const;
    static std::string GetHashNameFromUrl(std::string_view url) { return ImageCache::FileNameOf(url); }

    // The cache's files, through memory. A missing or broken file gives none.
    Texture LoadTextureToFile(const std::string& fileName);
    void SaveTextureToFile(const Texture& texture, const std::string& fileName);

    // Memory alone.
    void SaveTextureInCache(const std::string& fileName, const Texture& texture) {
        textureFileNameMapper_[fileName] = texture;
    }
    bool IsTextureInCached(const std::string& fileName) const { return textureFileNameMapper_.contains(fileName); }
    Texture GetTextureFromCache(const std::string& fileName) const;

    static Sprite CreateSpriteFromTexture(const Texture& texture) { return Sprite(texture); }
    // Any picture file; none when it is missing or broken.
    static Texture LoadTexture(const std::string& path);
    // The largest square in the middle.
    static Texture LoadCenterSqureTexture(const Texture& texture);
    static Texture LoadCenterSqureTexture(const std::string& path) { return LoadCenterSqureTexture(LoadTexture(path)); }

private:
    void TryToDownloadPic(const std::string& url, Callback<const Texture&> doneCallback, Action onFail);
    void LogDownloadCount() const;

    std::string path_ = ImageCache::Folder();
    int currentDownloadCount_ = 0;
    std::map<std::string, Texture> textureFileNameMapper_;
};

}  // namespace dezaz::data
