#pragma once

#include "engine/reflect/Enum.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
}  // namespace dezaz

namespace dezaz::meta {

enum class ADLocation { None, SplashScreen, LoadingScreen, GameplayScreen };
REFLECT_ENUM(ADLocation, None, SplashScreen, LoadingScreen, GameplayScreen)

// Shows the sponsor's picture that an earlier visit to the home page has cached. It never downloads.
class ADPresenter final : public Component {
private:
    REFLECTED(ADPresenter)

    void OnStart() override;
    bool ShowCachedPicture(const char* activeKey, const char* urlKey);

    ADLocation aDPosition = ADLocation::None;
    Ref<SceneObject> aDObject;
    Ref<Image> aDPlaceImage;
};

}  // namespace dezaz::meta
