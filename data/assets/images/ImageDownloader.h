#pragma once

#include <map>

#include "engine/async/Task.h"
#include "engine/gfx/Sprite.h"
#include "engine/scene/Component.h"

namespace dezaz::data {

// Loads a picture by address without the request framework. It reads the ImageLoadManager's cache, but keeps
// nothing of what it downloads itself.
class ImageDownloader final : public Component {
public:
    // The one instance, which survives scene changes.
    static ImageDownloader& Get();

    // Hears of a bad address only; a failed download is just logged.
    ImageDownloader& OnError(Callback<const std::string&> action);
    // The sprite is absent when the picture cannot be had.
    Task<Sprite> Load(std::string url);
    static void SaveTextureToFile(const Texture& texture, const std::string& path);

private:
    Task<Sprite> LoadImage(std::string url);

    Callback<const std::string&> onError_;
    std::map<std::string, Texture> textureCache_;
};

}  // namespace dezaz::data
