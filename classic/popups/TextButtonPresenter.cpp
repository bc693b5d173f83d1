/*
 * Turns a button's model into a dialogue option. The sound type sets both the sound and whether
 * the press confirms; the sprite type decides whether it can be pressed.
 */
#include "classic/popups/TextButtonPresenter.h"

#include "classic/ui/ButtonEventHandler.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(TextButtonPresenter, Base(DialogueOption), image)

void TextButtonPresenter::Setup(const TextButtonModel& buttonModel, Sprite sprite, DialogueCallbackModel model,
                                Handler onPressed) {
    const ButtonSoundType sound = buttonModel.GetSoundType();
    GetObject().GetComponent<ButtonEventHandler>()->SetType(sound);
    // Confirming is whatever is neither Click nor Back, so a newly added sound type confirms
    // unless it is listed here.
    isConfirmed = sound != ButtonSoundType::Click && sound != ButtonSoundType::Back;
    image->SetSprite(std::move(sprite));
    SetupOption(buttonModel.text, std::move(model), std::move(onPressed));
    SetCanSelect(buttonModel.spriteType != ButtonSpriteType::Deactive);
}

}  // namespace dezaz::classic
