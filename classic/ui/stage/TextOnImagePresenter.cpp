/*
 * Writes a number in Persian digits on a plate and, in the same call, shows or hides the object.
 */
#include "classic/ui/stage/TextOnImagePresenter.h"

#include "classic/ui/PresenterUtilities.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(TextOnImagePresenter, Base(Component), background, label)

void TextOnImagePresenter::Setup(Sprite plate) {
    background->SetSprite(std::move(plate));
}

// The label gets its new text even when state is false.
void TextOnImagePresenter::SetNumber(bool state, int number) {
    SetActive(state);
    label->SetText(PresenterUtility::ConvertToPersianNumber(number));
}

}  // namespace dezaz::classic
