#pragma once

#include <optional>

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::match {

// One reward of the result popup.
class RewardCounter final : public Component {
public:
    // Without an amount it is hidden.
    void CountUpTo(std::optional<int> amount);
    void SetIcon(const Sprite& sprite);

private:
    REFLECTED(RewardCounter)

    Ref<Image> icon;
    Ref<Label> amountText;
};

}  // namespace dezaz::match
