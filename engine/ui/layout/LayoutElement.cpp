/*
 * Stores the settings of a LayoutElement and marks the layout stale only when a value differs, so
 * repeating a setting asks for no new pass.
 */
#include "engine/ui/layout/LayoutElement.h"

#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(LayoutElement, Base(Component), minWidth_, minHeight_, preferredWidth_, preferredHeight_, flexibleWidth_,
        flexibleHeight_, maxWidth_, maxHeight_, ignoreLayout_)
REFLECT(Spacer, Base(Component))

void LayoutElement::SetIgnoreLayout(bool ignore) {
    if (std::exchange(ignoreLayout_, ignore) != ignore) GetObject().MarkLayoutStale();
}

// Takes both lengths together, so one call marks the object once at most.
void LayoutElement::Change(float& width, float& height, Vec2 size) {
    if (Vec2{width, height} == size) return;
    width = size.x;
    height = size.y;
    GetObject().MarkLayoutStale();
}

}  // namespace dezaz
