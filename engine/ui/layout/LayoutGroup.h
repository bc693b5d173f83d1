#pragma once

#include "engine/gfx/Padding.h"
#include "engine/reflect/Enum.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {

// Start is where reading begins: the top, and the right unless the group is leftToRight.
// Across a group, Stretch widens the children that have no size of their own and centres the others; along it,
// Stretch shares the spare room among the gaps.
enum class Align { Start, Center, End, Stretch };
REFLECT_ENUM(Align, Start, Center, End, Stretch)

// Sizes and places the active children of its object.
class LayoutGroup : public Component, public ILayoutElement {
public:
    void SetPadding(const Padding& padding) { Change(padding_, padding); }
    void SetJustify(Align justify) { Change(justify_, justify); }
    void SetLeftToRight(bool leftToRight) { Change(leftToRight_, leftToRight); }

    SizeWish WidthWish() final { return Measure(0); }
    SizeWish HeightWish(float) final { return Measure(1); }
    int LayoutPriority() const final { return layoutPriority::group; }
    // For the layout pass, once the object's own length along the axis is settled.
    virtual void Arrange(int axis) = 0;

protected:
    virtual SizeWish Measure(int axis) = 0;

    // The children that take part. The list is the group's own and lasts until the next call.
    const std::vector<SceneObject*>& Members();
    float InnerLength(int axis) const { return GetTransform().Size()[axis] - padding_.Total(axis); }
    // The offset counts from the padding, in reading direction.
    void Place(SceneObject& child, int axis, float offset, float length) const;
    static float Offset(Align align, float spare);

    template <class T>
    void Change(T& setting, const T& value) {
        if (std::exchange(setting, value) != value) GetObject().MarkLayoutStale();
    }

    Padding padding_;
    Align justify_ = Align::Start;

private:
    REFLECTED(LayoutGroup)

    bool leftToRight_ = false;
    std::vector<SceneObject*> members_;
};

}  // namespace dezaz
