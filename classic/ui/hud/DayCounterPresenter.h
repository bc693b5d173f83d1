#pragma once

#include "data/services/widgets/BasePresenter.h"
#include "engine/gfx/Sprite.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::classic {

class DayCounterPresenter final : public data::BasePresenter {
public:
    void Setup(Sprite daySprite, Sprite nightSprite);
    // Writes the text. The blind day and its night have no number.
    void UpdatePresenter(bool isNight, int number);
    // Turns the sun into the moon, or back.
    void UpdatePresenter(bool isNight);

private:
    REFLECTED(DayCounterPresenter)

    Ref<Image> dayState;
    Ref<Label> dayNumber;
    Sprite day, night;
    Tween turning_;
};

}  // namespace dezaz::classic
