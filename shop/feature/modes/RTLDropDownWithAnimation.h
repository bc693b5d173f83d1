#pragma once

#include "engine/base/Signal.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class Button;
class CanvasGroup;
class Label;
}  // namespace dezaz

namespace dezaz::shop::packages {

struct ShopModeRTLDropDownItem {
    std::string title;
    std::string slug;
};

// Shows the chosen option, and on a tap a list of the others. The first option is the default.
class RTLDropDownWithAnimation final : public Component {
public:
    // Closes the list and goes back to the default, without a report.
    void ResetDropDown();

    Signal<const std::string&> slugChosen;

private:
    REFLECTED(RTLDropDownWithAnimation)

    void OnCreated() override { ResetDropDown(); }
    void ToggleDropdown();
    void SelectOption(const ShopModeRTLDropDownItem& option);
    void ShowAsSelected(const ShopModeRTLDropDownItem& selected);

    Ref<CanvasGroup> dropdownContainer;
    Ref<Button> optionTemplate;
    Ref<Label> selectedText;
    std::vector<ShopModeRTLDropDownItem> options;
    float animationDuration = 0.25f;
    Tween animation_;
    bool isOpen_ = false;
};

}  // namespace dezaz::shop::packages
