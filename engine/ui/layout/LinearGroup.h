#pragma once

#include "engine/ui/layout/LayoutGroup.h"

namespace dezaz {

// Lines its children up. Spare room goes to the flexible ones; too little is taken from those that can shrink.
class LinearGroup : public LayoutGroup {
public:
    void SetSpacing(float spacing) { Change(spacing_, spacing); }
    void SetAlign(Align align) { Change(align_, align); }
    // The children without a size of their own share the room equally.
    void SetExpand(bool expand) { Change(expand_, expand); }

    void Arrange(int axis) final;

protected:
    LinearGroup(int axis, Align align) : axis_(axis), align_(align) {}

private:
    REFLECTED(LinearGroup)

    SizeWish Measure(int axis) final;
    SizeWish WishAlong(SceneObject& child) const;
    float Gaps(size_t count) const { return count > 1 ? spacing_ * (count - 1) : 0; }
    void ArrangeAlong();
    void ArrangeAcross();

    const int axis_;
    Align align_;
    float spacing_ = 0;
    bool expand_ = false;
};

// From right to left.
class Row final : public LinearGroup {
public:
    Row() : LinearGroup(0, Align::Center) {}
};

// From the top down.
class Column final : public LinearGroup {
public:
    Column() : LinearGroup(1, Align::Stretch) {}
};

}  // namespace dezaz
