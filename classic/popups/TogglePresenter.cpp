/*
 * Fills the toggles of a dialogue and turns switching one on into a click of the base option. The
 * bullet toggle also shows its count and can't be selected at zero.
 */
#include "classic/popups/TogglePresenter.h"

#include "classic/ui/PresenterUtilities.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(TogglePresenter, Base(DialogueOption), icon, Operation(OnValueChanged))
REFLECT(GunnerTogglePresenter, Base(TogglePresenter), txtCount)

void TogglePresenter::Setup(const ToggleEntity& entity, DialogueCallbackModel model, Handler onChosen) {
    toggleId = entity.id;
    icon->SetSprite(entity.icon);
    // Without an icon the image is hidden, not left blank.
    icon->SetActive(static_cast<bool>(entity.icon));
    SetupOption(entity.title, std::move(model), std::move(onChosen));
}

void TogglePresenter::OnValueChanged(bool isOn) {
    // Switching off is no choice, so it isn't reported.
    if (isOn) OnClick();
}

void GunnerTogglePresenter::Init(int count) {
    txtCount->SetText(PresenterUtility::ConvertToPersianNumber(count));
    if (count <= 0) SetCanSelect(false);
}

}  // namespace dezaz::classic
