/*
 * Counts one reward up from zero on its label, or hides the row.
 */
#include "match/panels/result/RewardCounter.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {

REFLECT(RewardCounter, Base(Component), icon, amountText)

void RewardCounter::CountUpTo(std::optional<int> amount) {
    // Comes before the early return too, so an older count stops writing even when the row is now
    // hidden.
    Tweens::KillAll(this);
    SetActive(amount.has_value());
    if (!amount) return;
    // A lost match costs cups, and that amount brings its own sign.
    const auto show = [this](int value) { amountText->SetText((value < 0 ? "" : "+") + PersianNumber(value)); };
    // Zero is not negative, so a count towards -8 opens as +0 and loses the plus at -1.
    show(0);
    Tweens::FromTo(this, 0, *amount, 3, show).SetEase(Ease::OutCubic);
}

void RewardCounter::SetIcon(const Sprite& sprite) {
    icon->SetSprite(sprite);
}

}  // namespace dezaz::match
