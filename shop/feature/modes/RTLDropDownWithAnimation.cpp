/*
 * Runs a drop-down that shows the chosen option as text and the remaining ones as buttons in a
 * panel that fades and scales. A reset, which also happens on creation, closes the panel and
 * builds the buttons for the default. Tapping an option toggles the panel, rebuilds the buttons
 * without that option and emits its slug. The flag isOpen_ holds the state aimed at, which the
 * running tween then catches up with.
 */
#include "shop/feature/modes/RTLDropDownWithAnimation.h"

#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::shop::packages {

REFLECT(ShopModeRTLDropDownItem, title, slug)
REFLECT(RTLDropDownWithAnimation, Base(Component), dropdownContainer, optionTemplate, selectedText, options,
        animationDuration, Operation(ToggleDropdown))

void RTLDropDownWithAnimation::ResetDropDown() {
    isOpen_ = false;
    // Killed before the values are set, or a running tween would go on changing the alpha and
    // scale given below.
    animation_.Kill();
    dropdownContainer->SetAlpha(0);
    dropdownContainer->GetTransform().SetScale(0);
    dropdownContainer->SetActive(false);
    ShowAsSelected(options.empty() ? ShopModeRTLDropDownItem() : options.front());
}

void RTLDropDownWithAnimation::ToggleDropdown() {
    isOpen_ = !isOpen_;
    // Needed for closing as well as opening, since the fade-out must stay visible; OnComplete then
    // deactivates a closed panel.
    dropdownContainer->SetActive(true);
    dropdownContainer->SetBlocksTouches(isOpen_);
    animation_.Kill();
    // Closing shrinks only the second scale component, to 0.8, while a reset leaves a scale of 0.
    // So the first opening after a reset grows from nothing, a later one from 0.8.
    animation_ =
        Sequence(this)
            .Append(Tweens::Fade(*dropdownContainer, isOpen_ ? 1 : 0, animationDuration).SetEase(Ease::InOutSine))
            .Join(Tweens::Scale(dropdownContainer->GetObject(), {1, isOpen_ ? 1 : 0.8f}, animationDuration)
                      .SetEase(Ease::InOutSine))
            .OnComplete([this] { dropdownContainer->SetActive(isOpen_); });
}

// The report comes last, since its listener may reset the drop-down.
void RTLDropDownWithAnimation::SelectOption(const ShopModeRTLDropDownItem& option) {
    // Closes the list provided it is open; called while closed, it would open it.
    ToggleDropdown();
    ShowAsSelected(option);
    slugChosen.Emit(option.slug);
}

void RTLDropDownWithAnimation::ShowAsSelected(const ShopModeRTLDropDownItem& selected) {
    selectedText->SetText(selected.title);
    dropdownContainer->GetObject().DestroyChildren();
    for (const ShopModeRTLDropDownItem& option : options) {
        // The match is by slug, so with three options and the second chosen, buttons appear for
        // the first and the third, in their order.
        if (option.slug == selected.slug) continue;
        Button& button = *Instantiate(optionTemplate, dropdownContainer);
        button.GetObject().SetName(option.slug);
        button.SetActive(true);
        button.GetObject().GetComponentInChildren<Label>(Inactive::Include)->SetText(option.title);
        button.SetListener(this, [this, option] { SelectOption(option); });
    }
}

}  // namespace dezaz::shop::packages
