/*
 * A dialogue option drawn as a text button, whose sprite the caller picks while text and state
 * come from the model.
 */
#pragma once

#include "classic/popups/DialogueOption.h"

namespace dezaz {
class Image;
}

namespace dezaz::classic {

class TextButtonPresenter final : public DialogueOption {
public:
    void Setup(const TextButtonModel& buttonModel, Sprite sprite, DialogueCallbackModel model, Handler onPressed);

private:
    REFLECTED(TextButtonPresenter)

    Ref<Image> image;
};

}  // namespace dezaz::classic
