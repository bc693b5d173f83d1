/*
 * Answers requests for pictures from memory, then from disk, then by a download. What is found on
 * disk is copied to memory, and what is downloaded goes to both, under a name hashed from the
 * address. The task version wraps the callback version, so both take the same path.
 */
#include "data/assets/images/ImageLoadManager.h"

#include <algorithm>

#include "data/assets/images/RequestDwonloadImage.h"
#include "engine/async/Promise.h"
#include "engine/base/Bind.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/net/http/Url.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {

PLAIN_INSTALLER(ImageLoad_Installer, ImageLoadManager)

void ImageLoadManager::SetImage(const std::string& url, Callback<const Texture&> doneCallback, bool, Action onFail) {
    // A cached picture ends the call here, and onFail is not used.
    if (const Texture cached = LoadTextureToFile(GetHashNameFromUrl(url))) return Call(doneCallback, cached);
    TryToDownloadPic(url, std::move(doneCallback), std::move(onFail));
}

Task<Sprite> ImageLoadManager::TryDownloadImageFromURL(const std::string& url) {
    const Promise<Sprite> sprite;
    // No address is no error: the task is done at once with an absent sprite, and nothing is
    // logged.
    if (url.empty()) {
        sprite.Resolve();
        return sprite.GetTask();
    }
    const auto onDone = [sprite](const Texture& texture) { sprite.Resolve(CreateSpriteFromTexture(texture)); };
    const auto onFail = [sprite, url] {
        // The query is cut off to keep it out of the log.
        Log::Error("Can't download image from url: {}", Url::WithoutQuery(url));
        sprite.Resolve();
    };
    // If SetImage itself fails, its callbacks cannot be relied on to run. Resolving here keeps the
    // awaiting caller from waiting forever.
    if (!RunLoggingFailure([&] { SetImage(url, onDone, false, onFail); })) onFail();
    return sprite.GetTask();
}

// Looks at the disk alone: a picture held only in memory does not count, and the file is not
// decoded.
bool ImageLoadManager::IsTextureInCachedFromUrl(const std::string& url) const {
    return FileExists(path_ + GetHashNameFromUrl(url));
}

Texture ImageLoadManager::LoadTextureToFile(const std::string& fileName) {
    if (IsTextureInCached(fileName)) return GetTextureFromCache(fileName);
    const Texture texture = ImageCache::Read(path_ + fileName);
    if (texture) SaveTextureInCache(fileName, texture);
    return texture;
}

void ImageLoadManager::SaveTextureToFile(const Texture& texture, const std::string& fileName) {
    ImageCache::Write(texture, path_ + fileName);
    SaveTextureInCache(fileName, texture);
}

Texture ImageLoadManager::GetTextureFromCache(const std::string& fileName) const {
    return IsTextureInCached(fileName) ? textureFileNameMapper_.at(fileName) : Texture();
}

// Unlike ImageCache::Read, this leaves a broken file in place and logs nothing, as the path may
// lie outside the cache.
Texture ImageLoadManager::LoadTexture(const std::string& path) {
    const std::optional<std::string> bytes = ReadFile(path);
    return bytes ? Texture::Decode(*bytes).ValueOr({}) : Texture();
}

Texture ImageLoadManager::LoadCenterSqureTexture(const Texture& texture) {
    if (!texture) return {};
    const int side = std::min(texture.Width(), texture.Height());
    // A picture of 300 by 200 gives a side of 200, cut from x = 50 and y = 0.
    return texture.Cropped({(texture.Width() - side) / 2, (texture.Height() - side) / 2, side, side});
}

void ImageLoadManager::TryToDownloadPic(const std::string& url, Callback<const Texture&> doneCallback, Action onFail) {
    // Logged before counting, so the number leaves out the download that starts here.
    LogDownloadCount();
    ++currentDownloadCount_;
    const auto request = std::make_shared<RequestDwonloadImage>(url);
    request->SetupOnFailureAction(Bind(this, [this, onFail](const std::string&, int) {
        LogDownloadCount();
        // Both outcomes must lower the count once, or it would drift upwards.
        --currentDownloadCount_;
        Call(onFail);
    }));
    const auto onSuccess = Bind(this, [this, url, doneCallback](const Texture& texture) {
        --currentDownloadCount_;
        // The caller gets the picture first; only then is it encoded and written to disk and kept
        // in memory.
        Call(doneCallback, texture);
        SaveTextureToFile(texture, GetHashNameFromUrl(url));
    });
    request->SendRequest(onSuccess, {});
}

void ImageLoadManager::LogDownloadCount() const {
    Log::Info("[ImageLoadManager]: Downloads in flight: {}", currentDownloadCount_);
}

}  // namespace dezaz::data
