/*
 * Finds a picture by its address in three steps: the tasks in loads_, the image cache's folder,
 * then the network. A failure to get it ends in an empty sprite, which the next Load for that
 * address takes as a reason to fetch again.
 */
#include "shop/packages/assets/ShopImageDownloader.h"

#include "data/assets/images/ImageCache.h"
#include "data/assets/online/Download.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/net/http/Url.h"

namespace dezaz::shop::packages {

ShopImageDownloader& ShopImageDownloader::Get() {
    return Global<ShopImageDownloader>();
}

Task<Sprite> ShopImageDownloader::Load(const std::string& url) {
    const auto known = loads_.find(url);
    // A running task is shared, and a finished one is reused only if it holds a sprite. IsDone is
    // asked first, so Get is not called on a running task.
    if (known != loads_.end() && (!known->second.IsDone() || known->second.Get())) return known->second;
    // The key is the address as given, before Normalize, so two spellings of one address have
    // separate entries.
    return loads_[url] = Fetch(url);
}

Task<Sprite> ShopImageDownloader::Fetch(std::string url) {
    const std::optional<std::string> address = Url::Normalize(url);
    if (!address) {
        if (!url.empty()) Log::Warning("URL format is invalid.");
        co_return Sprite();
    }
    const std::string path = data::ImageCache::Folder() + data::ImageCache::FileNameOf(*address);
    if (const Texture stored = data::ImageCache::Read(path)) co_return Sprite(stored);

    const HttpReply reply = co_await data::Download(*address);
    const Result<Texture> texture = reply.Succeeded() ? Texture::Decode(reply.body) : Failure{reply.error};
    if (!texture) {
        Log::Warning("Download failed: {}", texture.Message());
        co_return Sprite();
    }
    data::ImageCache::Write(*texture, path);
    co_return Sprite(*texture);
}

}  // namespace dezaz::shop::packages
