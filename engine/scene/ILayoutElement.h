#pragma once

namespace dezaz {

// What a component wishes for along one axis. A negative value means no wish.
struct SizeWish {
    float minimum = -1;
    float preferred = -1;
    float flexible = -1;
    float maximum = -1;

    constexpr float Clamp(float length) const {
        return maximum >= 0 && length > maximum ? maximum : length < minimum ? minimum : length;
    }
};

// Texts and pictures have priority 0.
namespace layoutPriority {
inline constexpr int group = 1, ownSize = 2, overruling = 3;
}

// What the layout pass remembers of an object until the object turns stale.
struct LayoutMemo {
    SizeWish wishes[2];
    bool isKnown[2] = {};
    bool hasLength[2] = {};
    bool isIgnored = false;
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
    virtual bool IsIgnoredByLayout() const { return false; }
};

}  // namespace dezaz
