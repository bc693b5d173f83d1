#pragma once

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class Image;
}

namespace dezaz::data {

// Shows an item as a picture, and a spinner until it has arrived: ShowLoading, then SetImage and HideLoading.
class ImageUnityView : public Component {
    REFLECTED(ImageUnityView)

public:
    void Show() { content->SetActive(true); }
    void Hide() { content->SetActive(false); }
    void SetScale(float scale) { content->GetTransform().SetScale(scale); }

    void SetImage(Sprite sprite);
    void ShowLoading();
    void HideLoading();

private:
    Ref<SceneObject> content;
    Ref<SceneObject> loadingIcon;
    Ref<Image> icon;
    Tween spin_;
};

}  // namespace dezaz::data
