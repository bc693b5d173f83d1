/*
 * Declares a popup button that ConfirmPopupView creates and sets up, and that callers may then
 * give a price through the pointer they get back.
 */
#pragma once

#include <string>

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Button;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::rooms {

enum class ButtonType { Primary, Secondary };

class ConfirmPopupButtonView final : public Component {
public:
    void Setup(std::string text, Action action, ButtonType type);
    void SetPrice(int amount, std::string_view currency);
    // Lets the popup's back key press the button as a tap would.
    void Click();

private:
    REFLECTED(ConfirmPopupButtonView)

    Ref<Button> button_;
    Ref<Image> image_;
    Ref<Label> labelText_;
    Ref<SceneObject> currencyContainer_;
    Ref<Image> currencyIcon_;
    Ref<Label> currencyLabel_;
};

}  // namespace dezaz::rooms
