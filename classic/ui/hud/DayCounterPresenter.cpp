/*
 * Shows the phase of the match as a text and as an icon. The two UpdatePresenter overloads don't
 * call each other: one writes the label and its colour at once, the other turns the icon and
 * changes its sprite halfway. Setup has to come before a turn, which takes its sprites from there.
 */
#include "classic/ui/hud/DayCounterPresenter.h"

#include "classic/ui/PresenterUtilities.h"
#include "engine/base/Format.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "foundation/app/GeneralStaticTexts.h"

namespace dezaz::classic {

REFLECT(DayCounterPresenter, Base(Component), dayState, dayNumber)

void DayCounterPresenter::Setup(Sprite daySprite, Sprite nightSprite) {
    day = std::move(daySprite);
    night = std::move(nightSprite);
    dayState->SetSprite(day);
}

void DayCounterPresenter::UpdatePresenter(bool isNight, int number) {
    namespace texts = foundation::GeneralStaticTexts;
    const std::string numbered =
        Format("{} {}", isNight ? texts::Night : texts::Day, PresenterUtility::ConvertToPersianNumber(number));
    dayNumber->SetText(number < 1 ? "ناآگاهی" : numbered);
    dayNumber->SetColor(Color::Hex(isNight ? 0x80b3cd : 0xd2b123));
}

void DayCounterPresenter::UpdatePresenter(bool isNight) {
    SceneObject& icon = dayState->GetObject();
    // A turn that is cut short leaves the icon at some angle in between, so it goes back to 0
    // before the new one starts. The sprite changes at 180 degrees, and the second half brings the
    // icon upright again.
    turning_.Kill();
    icon.GetTransform().SetRotation(0);
    turning_ = Sequence(this)
                   .Append(Tweens::Rotate(icon, 180, 1, Tweens::Turn::AsGiven))
                   .AppendCallback([this, isNight] { dayState->SetSprite(isNight ? night : day); })
                   .Append(Tweens::Rotate(icon, 360, 1, Tweens::Turn::AsGiven));
}

}  // namespace dezaz::classic
