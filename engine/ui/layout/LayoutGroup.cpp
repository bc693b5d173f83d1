/*
 * Gives groups their list of members and turns offsets in reading direction into positions in the
 * parent.
 */
#include "engine/ui/layout/LayoutGroup.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/layout/Layout.h"

namespace dezaz {

REFLECT(LayoutGroup, Base(Component), padding_, justify_, leftToRight_)

const std::vector<SceneObject*>& LayoutGroup::Members() {
    members_.clear();
    for (SceneObject* child : GetObject().Children()) {
        if (Layout::TakesPart(*child)) members_.push_back(child);
    }
    return members_;
}

// Vertical places count from the bottom, so offsets from the top are mirrored, as are those from
// the right. With an inner width of 280, offset 0 and length 40 give 240.
void LayoutGroup::Place(SceneObject& child, int axis, float offset, float length) const {
    const float mirrored = InnerLength(axis) - offset - length;
    const float edge = axis == 1 ? padding_.bottom + mirrored : padding_.left + (leftToRight_ ? offset : mirrored);
    child.GetTransform().ImposeSpan(axis, edge, length);
}

// Stretch centres here. A negative spare overhangs both sides when centred.
float LayoutGroup::Offset(Align align, float spare) {
    return align == Align::Start ? 0 : align == Align::End ? spare : spare / 2;
}

}  // namespace dezaz
