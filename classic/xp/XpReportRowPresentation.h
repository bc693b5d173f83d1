#pragma once

#include "engine/base/Math.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class Label;
}

namespace dezaz::classic {

struct XpOutcomeData {
    std::string ActName;
    int Maturity = 0;
};

// An act and what it earns. It is invisible until its opening animation.
class XpReportRowPresentation final : public Component {
public:
    // Earning nothing has the colour of a loss.
    void Setup(const XpOutcomeData& outcome);
    Tween StartOpeningAnimation();

private:
    REFLECTED(XpReportRowPresentation)

    Ref<Label> act;
    Ref<Label> maturity;
    Ref<SceneObject> content;
    Color positiveMaturityColor;
    Color negativeMaturityColor;
};

}  // namespace dezaz::classic
