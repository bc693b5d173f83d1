#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::meta::ecosystem {

// Rolls its object through its parent like a ticker.
class VerticalMarqueeScroll final : public Component {
private:
    REFLECTED(VerticalMarqueeScroll)

    void OnEnabled() override;
    void Update() override;
    float CurrentPos() const;
    void SetPos(float position);

    bool horizontal = false;
    float speed = 40;
    float loopGap = 24;
    float startDelay = 0.5f;
    bool onlyScrollWhenOverflowing = true;
    float waited_ = 0;
};

}  // namespace dezaz::meta::ecosystem
