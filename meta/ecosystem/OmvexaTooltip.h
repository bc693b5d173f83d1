#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::meta::ecosystem {

// A note that pops up and goes by itself.
class OmvexaTooltip final : public Component {
public:
    // A blank text leaves the template's.
    void Configure(const std::string& text, float seconds = usualSeconds);
    void Show();

private:
    REFLECTED(OmvexaTooltip)

    static constexpr float usualSeconds = 3;

    Ref<Label> note;
    float holdSeconds = usualSeconds;
    float fadeOutSeconds = 0.2f;
    Tween showing_;
};

}  // namespace dezaz::meta::ecosystem
