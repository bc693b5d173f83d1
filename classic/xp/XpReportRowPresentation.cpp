/*
 * Shows one act with its coloured amount, and opens by growing its content from nothing to full
 * size.
 */
#include "classic/xp/XpReportRowPresentation.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::classic {

REFLECT(XpReportRowPresentation, Base(Component), act, maturity, content, positiveMaturityColor, negativeMaturityColor)

void XpReportRowPresentation::Setup(const XpOutcomeData& outcome) {
    act->SetText(outcome.ActName);
    maturity->SetText(PersianNumber(outcome.Maturity));
    maturity->SetColor(outcome.Maturity < 1 ? negativeMaturityColor : positiveMaturityColor);
}

Tween XpReportRowPresentation::StartOpeningAnimation() {
    // Ends tweens still running on the content, which could otherwise go on changing the scale
    // after it is reset to zero. This lets the animation be started again at any time.
    Tweens::KillAll(content.Get());
    content->GetTransform().SetScale(0);
    return Tweens::Scale(*content, 1, 0.3f).SetEase(Ease::OutBack);
}

}  // namespace dezaz::classic
