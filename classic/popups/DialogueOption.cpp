/*
 * Runs one selectable line of a dialogue. Setting it up stores the text, the model and the
 * handler; a click then passes that model to the handler. The control reacts only while selection
 * is allowed and CanClickButton agrees.
 */
#include "classic/popups/DialogueOption.h"

#include "data/services/sound/AudioManager.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Control.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::classic {

REFLECT(DialogueOption, Base(Component), control, label, Operation(OnClick))

void DialogueOption::SetupOption(const std::string& text, DialogueCallbackModel model, Handler onPressed) {
    label->SetText(text);
    label->SetActive(!text.empty());
    callback = std::move(model);
    onPressed_ = std::move(onPressed);
    SetCanSelect(true);
}

void DialogueOption::SetCanSelect(bool state) {
    canSelect = state;
    Update();
}

void DialogueOption::Update() {
    control->SetInteractable(canSelect && CanClickButton());
}

void DialogueOption::OnClick() {
    auto* audio = foundation::ServiceLocator::TryFind<data::AudioManager>();
    if (audio && isConfirmed) audio->PlaySound(data::SoundType::StoryTellerConfirm, 1, 0.2f);
    // Passes a copy, so the handler may set this option up anew without changing the model it was
    // given.
    Call(onPressed_, DialogueCallbackModel(callback));
}

}  // namespace dezaz::classic
