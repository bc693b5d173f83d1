#pragma once

namespace dezaz {

// What a component wishes for along one axis. A negative value means no wish.
struct SizeWish {
    float minimum = -1;
    float preferred = -1;
    float flexible = -1;
};

// A component that has a say in its object's size. It calls MarkLayoutStale on the object when a wish changes.
class ILayoutElement {
public:
    virtual ~ILayoutElement() = default;

    virtual SizeWish WidthWish() = 0;
    // Widths are settled first, since wrapped text grows taller as it narrows.
    virtual SizeWish HeightWish(float width) = 0;
    // Of several wishes on one object the one of highest priority counts.
    virtual int LayoutPriority() const { return 0; }
};

}  // namespace dezaz
