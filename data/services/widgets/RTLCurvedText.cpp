/*
 * Arches a label by handing it a bend function, and does so on enabling, on each update and from
 * SetCurve, but only when the height has changed.
 */
#include "data/services/widgets/RTLCurvedText.h"

#include "engine/base/Utf8.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(RTLCurvedText, Base(Component), curve, curveStrength, curveLengthCoefficient, Operation(SetCurve))

void RTLCurvedText::SetCurve(float value) {
    curveStrength = value;
    WarpNow();
}

void RTLCurvedText::WarpNow() {
    const Ref rtlText = GetObject().GetComponent<Label>();
    // With strength 5 and coefficient 1, twenty letters give 5 * 20 / 1 = 100.
    const float height = curveStrength * static_cast<float>(Utf16Length(rtlText->Text())) / curveLengthCoefficient;
    // Bending anew would keep a still screen redrawing.
    if (std::exchange(shownHeight_, height) == height) return;
    rtlText->SetBend([height, shape = curve](float across) { return height * shape.Evaluate(across); });
}

}  // namespace dezaz::data
