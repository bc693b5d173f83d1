#pragma once

#include "engine/base/DateTime.h"
#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
}  // namespace dezaz

namespace dezaz::data {

class CountdownLabel;

struct LoanItemExpiry {
    DateTime EndTime;
};

// Either may be absent.
struct TimerVisual {
    Sprite Banner;
    Sprite Icon;
};

// The time that is left of a loan. Hidden until it begins.
class ItemCountdownView final : public Component {
public:
    void Begin(const LoanItemExpiry& expiry, const TimerVisual& timer);

private:
    REFLECTED(ItemCountdownView)

    Ref<Image> banner;
    Ref<Image> icon;
    Ref<CountdownLabel> timeLeft;
};

}  // namespace dezaz::data
