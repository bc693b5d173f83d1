/*
 * Puts a cached sponsor's picture on screen when the component starts. The position chosen in the
 * scene selects a pair of stored settings, a flag and an address; SponsoredContent.cpp writes
 * those of the splash and loading screens. If the flag, the address or the cached file doesn't
 * yield a picture, the scene object is left untouched.
 */
#include "meta/sponsors/ADPresenter.h"

#include "data/assets/images/ImageLoadManager.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/device/KeyValueStore.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::meta {

REFLECT(ADPresenter, aDPosition, aDObject, aDPlaceImage)

void ADPresenter::OnStart() {
    constexpr int usualPlace = 10;
    switch (aDPosition) {
        case ADLocation::None: Log::Info("AD Position Not Set"); break;
        case ADLocation::SplashScreen:
            if (ShowCachedPicture("IsSplashScreenADActive", "ImageUrl")) {
                const auto place = ParseInt(Device::Preferences().GetString("ImagePlace"));
                // The place is stored as text. Text that is no number gives 10, and "-3" gives 0.
                aDObject->SetSiblingIndex(std::max(0, place.value_or(usualPlace)));
            }
            break;
        case ADLocation::LoadingScreen: ShowCachedPicture("IsLoadingScreenADActive", "ImageLoadingUrl"); break;
        case ADLocation::GameplayScreen: ShowCachedPicture("IsGameScreenADActive", "ImageGameUrl"); break;
    }
}

bool ADPresenter::ShowCachedPicture(const char* activeKey, const char* urlKey) {
    if (Device::Preferences().GetInt(activeKey) != 1) return false;
    // The shared loader may not be installed this early.
    const auto loader = std::make_shared<data::ImageLoadManager>();
    // The file's name is derived from the address, so the picture is found only under the very
    // address it was cached with.
    const Sprite picture(
        loader->LoadTextureToFile(loader->GetHashNameFromUrl(Device::Preferences().GetString(urlKey))));
    if (!picture) return false;
    aDPlaceImage->SetSprite(picture);
    aDObject->SetActive(true);
    return true;
}

}  // namespace dezaz::meta
