#pragma once

#include "engine/templates/Template.h"
#include "match/panels/dialogs/PopupButtonView.h"
#include "match/roles/abilities/GameplayPopupView.h"

namespace dezaz::match {

// A question with a row of choices above its buttons, such as a bomb's passwords. A choice does not close it.
class TogglesPopupView final : public GameplayPopupView {
public:
    PopupButtonView& AddToggle(Action onClick);

private:
    REFLECTED(TogglesPopupView)

    Ref<SceneObject> togglesHolder;
    Template toggleTemplate;
};

// A kind of gun, and how many of them are left.
class GunnerGiveGunToggleButtonView final : public PopupButtonView {
public:
    void SetCountText(int guns);
    // Takes no presses, without looking disabled.
    void SetClickInteractable(bool takesPresses);

private:
    REFLECTED(GunnerGiveGunToggleButtonView)

    Ref<Label> count;
};

}  // namespace dezaz::match
