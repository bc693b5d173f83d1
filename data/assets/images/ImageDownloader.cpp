/*
 * Turns an address into a sprite by trying memory, then the cache folder, then the network. Load
 * normalises the address first, and LoadImage does the rest under the file name made from it.
 * Failures end in an absent sprite.
 */
#include "data/assets/images/ImageDownloader.h"

#include "data/assets/images/ImageCache.h"
#include "data/assets/online/Download.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/net/http/Url.h"

namespace dezaz::data {
namespace {

// Checks the status and type before decoding, so that the log tells a refused request from a reply
// that is no picture.
Result<Texture> TextureOfReply(const HttpReply& reply) {
    Log::Info("HTTP Code: {0}", reply.status);
    if (!reply.Succeeded())
        return Failure{Format("Request failed | Code: {0} | Error: {1}", reply.status, reply.error)};
    // Other success codes, such as 204, are refused too.
    if (reply.status != 200) return Failure{Format("Invalid HTTP code: {0}", reply.status)};
    Log::Info("Content-Type: {}", reply.contentType);
    if (!reply.contentType.starts_with("image/")) return Failure{"Response is not image data"};
    if (Result<Texture> texture = Texture::Decode(reply.body)) return texture;
    return Failure{"Texture decode failed"};
}

}  // namespace

ImageDownloader& ImageDownloader::Get() {
    auto& instance = Global<Ref<ImageDownloader>>();
    if (!instance) {
        SceneObject& object = SceneObject::Create("ImageDownloader");
        object.KeepAcrossScenes();
        instance = &object.AddComponent<ImageDownloader>();
    }
    return *instance;
}

// The one instance holds one callback: a new one replaces the last and stays for later loads.
// Returning the instance lets Load follow in the same expression.
ImageDownloader& ImageDownloader::OnError(Callback<const std::string&> action) {
    onError_ = std::move(action);
    return *this;
}

// Takes the address by value, since the caller's string may be gone when the coroutine resumes.
Task<Sprite> ImageDownloader::Load(std::string url) {
    if (const std::optional<std::string> absolute = Url::Normalize(url)) co_return co_await LoadImage(*absolute);
    Call(onError_, url.empty() ? "URL is null or empty." : "URL format is invalid.");
    co_return Sprite();
}

void ImageDownloader::SaveTextureToFile(const Texture& texture, const std::string& path) {
    ImageCache::Write(texture, path);
}

Task<Sprite> ImageDownloader::LoadImage(std::string url) {
    const std::string name = ImageCache::FileNameOf(url);
    if (textureCache_.contains(name)) co_return Sprite(textureCache_.at(name));
    // A picture found on disk also goes into memory, so the next load of it reads no file.
    if (const Texture stored = ImageCache::Read(ImageCache::Folder() + name))
        co_return Sprite(textureCache_[name] = stored);
    const Result<Texture> downloaded = TextureOfReply(co_await Download(url));
    if (!downloaded) Log::Error("{}", downloaded.Message());
    co_return Sprite(downloaded.ValueOr({}));
}

}  // namespace dezaz::data
