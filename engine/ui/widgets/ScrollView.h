#pragma once

#include "engine/reflect/Enum.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/WidgetEvent.h"
#include "engine/ui/input/PointerEvent.h"

namespace dezaz {

enum class ScrollMovement { Elastic, Clamped, Unrestricted };
REFLECT_ENUM(ScrollMovement, Elastic, Clamped, Unrestricted)

// Moves its "content" inside the content's parent, the viewport. A drag along an axis that it does not scroll goes
// to the next view out. Content smaller than the viewport rests on the side of its pivot.
// In a group it asks for its content's size and makes do with whatever room is left.
class ScrollView : public Component, public IDragHandler, public IWheelHandler, public ILayoutElement {
public:
    SceneObject& Content() const { return *content_; }
    void SetContent(SceneObject& content) { content_ = &content; }
    SceneObject& Viewport() const { return *content_->Parent(); }

    // (0, 0) shows the content's bottom left and (1, 1) its top right. The setters lay the content out first.
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position);
    void SetHorizontalPosition(float position) { SetNormalized(0, position); }
    void SetVerticalPosition(float position) { SetNormalized(1, position); }
    // The normalised position that brings a descendant of the content as near the middle as it can come.
    Vec2 PositionOf(SceneObject& descendant) const;
    // Shifts the content, and a drag under way with it: keeps the visible rows still when others are inserted.
    void Shift(Vec2 distance);

    void StopMovement() { velocity_ = {}; }
    bool IsDragging() const { return isDragging_; }

    void OnDragPossible(PointerEvent& event) override;
    bool WantsDrag(const PointerEvent& event) const override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnWheel(PointerEvent& event) override;

    SizeWish WidthWish() override { return WishAlong(0); }
    SizeWish HeightWish(float) override { return WishAlong(1); }
    int LayoutPriority() const override { return layoutPriority::group; }

    bool horizontal = false;
    bool vertical = true;
    bool inertia = true;
    ScrollMovement movement = ScrollMovement::Elastic;
    // With the normalised position, once a frame while the content moves or changes its size.
    WidgetEvent<Vec2> onValueChanged;
    WidgetEvent<> onDragEnded;

protected:
    void OnCreated() override;
    void OnDisabled() override;

private:
    REFLECTED(ScrollView)

    // The anchored positions between which the content covers the viewport.
    struct Range {
        float low, high;
        float Nearest(float position) const { return position < low ? low : position > high ? high : position; }
    };

    void LateUpdate() override;
    bool Scrolls(int axis) const { return axis == 0 ? horizontal : vertical; }
    SizeWish WishAlong(int axis) const;
    Range RangeAlong(int axis) const;
    Vec2 Position() const { return content_->GetTransform().AnchoredPosition(); }
    void MoveTo(int axis, float position);
    void SetNormalized(int axis, float position);
    void Coast(int axis, float seconds);

    Ref<SceneObject> content_;
    Vec2 velocity_;
    bool isDragging_ = false;
    // Where the content would be if it followed the finger without resistance, less the finger's place.
    Vec2 dragOffset_;
    Vec2 lastPosition_;
    Vec2 lastSize_;
    // Only a drag or a fling may take the content past its ends; a change of size puts it back at once.
    bool isSpringing_[2] = {};
};

}  // namespace dezaz
