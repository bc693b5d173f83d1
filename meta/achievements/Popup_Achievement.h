/*
 * Declares the popup that shows a single achievement; its labels and image are reflected
 * references, and one call to Setup fills them together.
 */
#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Image;
class Label;
class Texture;
}  // namespace dezaz

namespace dezaz::meta {

class Popup_Achievement final : public foundation::BasePopup {
public:
    void Setup(const std::string& title, const std::string& description, const Texture& achievementTexture);

private:
    REFLECTED(Popup_Achievement)

    Ref<Label> titleText, descriptionText;
    Ref<Image> achievementImage;
};

}  // namespace dezaz::meta
