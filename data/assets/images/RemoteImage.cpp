/*
 * Hands the address to the ImageLoadManager and sets the sprite when the texture comes, which for
 * a cached picture is before the call returns.
 */
#include "data/assets/images/RemoteImage.h"

#include "data/assets/images/ImageLoadManager.h"
#include "engine/base/Bind.h"
#include "engine/graphics/Image.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {

void ShowRemoteImage(Image& image, const std::string& url) {
    if (url.empty()) return;
    foundation::ServiceLocator::Find<ImageLoadManager>().SetImage(
        url, Bind(&image, [&image](const Texture& texture) { image.SetSprite(Sprite(texture)); }));
}

}  // namespace dezaz::data
