#pragma once

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::meta {

// Advertises a running discount in the popups that offer the game modes.
class DiscountBannerUnityView final : public Component {
public:
    // With the picture and texts of the match configuration; without those it stays hidden.
    void SetShown(bool isShown);
    void SetBannerImage(Sprite sprite) { bannerImage->SetSprite(std::move(sprite)); }
    void SetUpperText(std::string text) { upperText->SetText(std::move(text)); }
    void SetLowerText(std::string text) { lowerText->SetText(std::move(text)); }

private:
    REFLECTED(DiscountBannerUnityView)

    Ref<Image> bannerImage;
    Ref<Label> upperText;
    Ref<Label> lowerText;
};

}  // namespace dezaz::meta
