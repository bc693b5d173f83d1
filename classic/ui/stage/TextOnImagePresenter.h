/*
 * Declares a widget of a background image and a label; both references must be filled before Setup
 * or SetNumber runs, since these use them without a check.
 */
#pragma once

#include "data/services/widgets/BasePresenter.h"
#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::classic {

// A number on a plate.
class TextOnImagePresenter final : public data::BasePresenter {
public:
    void Setup(Sprite plate);
    void SetNumber(bool state, int number);

private:
    REFLECTED(TextOnImagePresenter)

    Ref<Image> background;
    Ref<Label> label;
};

}  // namespace dezaz::classic
