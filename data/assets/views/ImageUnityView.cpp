#include "data/assets/views/ImageUnityView.h"

#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::data {

REFLECT(ImageUnityView, Base(Component), content, loadingIcon, icon)

void ImageUnityView::SetImage(Sprite sprite) {
    icon->SetSprite(std::move(sprite));
}

void ImageUnityView::ShowLoading() {
    loadingIcon->SetActive(true);
    icon->SetActive(false);
    // Reused list cells come here again and again, and would pile up endless tweens.
    spin_.Kill();
    loadingIcon->GetTransform().SetRotation(0);
    spin_ =
        Tweens::Rotate(*loadingIcon, -360, 1, Tweens::Turn::AsGiven).SetEase(Ease::InOutBack).SetLoops(Tween::endless);
}

void ImageUnityView::HideLoading() {
    spin_.Kill();
    loadingIcon->SetActive(false);
    icon->SetActive(true);
}

}  // namespace dezaz::data
