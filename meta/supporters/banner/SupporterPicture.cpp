/*
 * Puts a downloaded picture on an image, which shows its original sprite until the download
 * arrives or when there is no address.
 */
#include "meta/supporters/banner/SupporterPicture.h"

#include "data/assets/images/ImageLoadManager.h"
#include "engine/base/Bind.h"
#include "engine/graphics/Image.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::meta {
namespace {

struct WantedPicture final : Component {
    std::optional<Sprite> fallback;
    std::string url;
};

}  // namespace

void ShowSupporterPicture(Image& image, const std::string& url) {
    auto& wanted = image.GetObject().EnsureComponent<WantedPicture>();
    // Taken on the first call only, since later the image may hold a downloaded picture.
    if (!wanted.fallback) wanted.fallback = image.GetSprite();
    wanted.url = url;
    image.SetSprite(*wanted.fallback);
    if (url.empty()) return;
    foundation::ServiceLocator::Find<data::ImageLoadManager>().SetImage(
        url, Bind(&image, [&image, &wanted, url](const Texture& texture) {
            // A slow answer for an earlier address must not replace the picture asked for since.
            if (wanted.url == url) image.SetSprite(Sprite(texture));
        }));
}

}  // namespace dezaz::meta
