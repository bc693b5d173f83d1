/*
 * Adds choices to a popup, each built from one template under one holder, and hands every new
 * button back so the caller can finish setting it up. The gun choice adds a count in Persian
 * digits.
 */
#include "match/roles/abilities/TogglesPopupView.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::match {

REFLECT(TogglesPopupView, Base(GameplayPopupView), togglesHolder, toggleTemplate)
REFLECT(GunnerGiveGunToggleButtonView, Base(PopupButtonView), count)

PopupButtonView& TogglesPopupView::AddToggle(Action onClick) {
    PopupButtonView& toggle = *Instantiate<PopupButtonView>(toggleTemplate, togglesHolder);
    toggle.SetOnClick(std::move(onClick));
    return toggle;
}

void GunnerGiveGunToggleButtonView::SetCountText(int guns) {
    count->SetText(PersianNumber(guns));
}

// Acts on the Button found on this view's own scene object.
void GunnerGiveGunToggleButtonView::SetClickInteractable(bool takesPresses) {
    GetObject().GetComponent<Button>()->SetEnabled(takesPresses);
}

}  // namespace dezaz::match
