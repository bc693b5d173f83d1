/*
 * Starts the missing downloads before it waits for the first, so they can run side by side. The
 * tasks stay in the map, so later offers with the same address, failed ones included, share the
 * earlier result.
 */
#include "shop/offers/advanced/ALOSpriteLoadSystem.h"

#include "data/assets/images/ImageLoadManager.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::shop::offers {

Task<ALOSpriteCollection> ALOSpriteLoadSystem::LoadAllSprites(std::map<ALOPicture, std::string> urls) {
    for (const auto& [picture, url] : urls) {
        if (downloads_.contains(url)) continue;
        downloads_[url] = foundation::ServiceLocator::Find<data::ImageLoadManager>().TryDownloadImageFromURL(url);
    }
    ALOSpriteCollection sprites;
    for (const auto& [picture, url] : urls) {
        if (const Sprite sprite = co_await downloads_[url]) sprites[picture] = sprite;
    }
    co_return sprites;
}

}  // namespace dezaz::shop::offers
