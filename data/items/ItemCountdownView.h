#pragma once

#include "engine/base/DateTime.h"
#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::data {

struct LoanItemExpiry {
    DateTime EndTime;
};

// Either may be absent.
struct TimerVisual {
    Sprite Banner;
    Sprite Icon;
};

// The time that is left of a loan, in its largest unit. Hidden until it begins.
class ItemCountdownView final : public Component {
public:
    void Begin(const LoanItemExpiry& expiry, const TimerVisual& timer);

private:
    REFLECTED(ItemCountdownView)

    void Update() override;

    Ref<Image> banner;
    Ref<Image> icon;
    Ref<Label> timeLeft;
    LoanItemExpiry expiry_;
};

}  // namespace dezaz::data
