#pragma once

#include "engine/base/Math.h"

namespace dezaz {

class SceneObject;

// Where an object's rectangle lies in its parent's. The y axis points up, rotation is in degrees
// counter-clockwise, and an object's local origin is its pivot.
//
// The anchors are fractions of the parent's rectangle, (0, 0) its bottom left. The size is the anchors' extent plus
// SizeDelta; AnchoredPosition is the pivot's distance from the corresponding point between the anchors.
class Transform {
public:
    explicit Transform(SceneObject& object) : object_(object) {}
    Transform(const Transform&) = delete;
    void CopyFrom(const Transform& other);

    void SetAnchors(Vec2 min, Vec2 max);
    Vec2 Pivot() const { return pivot_; }
    void SetPivot(Vec2 pivot);
    Vec2 AnchoredPosition() const { return anchoredPosition_; }
    void SetAnchoredPosition(Vec2 position);
    Vec2 SizeDelta() const { return sizeDelta_; }
    void SetSizeDelta(Vec2 sizeDelta);

    // The corners' distances from their anchors.
    void SetOffsets(Vec2 min, Vec2 max);

    Vec2 Size() const { return size_; }
    // Keeps the anchors.
    void SetSize(Vec2 size);
    Rect LocalRect() const { return {-pivot_.x * size_.x, -pivot_.y * size_.y, size_.x, size_.y}; }
    Rect WorldRect() const { return LocalToWorld().Apply(LocalRect()); }

    // The length that code or a template last gave the axis, negative while none has. What layout imposes changes
    // the size and leaves this alone.
    float OwnLength(int axis) const { return ownSize_[axis]; }
    void SetOwnLength(int axis, float length);
    void ForgetOwnLength(int axis);
    bool IsSpread(int axis) const { return anchorMin_[axis] != anchorMax_[axis]; }
    void ImposeLength(int axis, float length);
    // The edge is the distance from the parent's left or bottom.
    void ImposeSpan(int axis, float edge, float length);

    Vec2 Scale() const { return scale_; }
    void SetScale(Vec2 scale);
    void SetScale(float scale) { SetScale({scale, scale}); }
    float Rotation() const { return rotation_; }
    void SetRotation(float degrees);
    float WorldRotation() const;

    // The pivot, seen from the parent's pivot and from the world's origin.
    Vec2 LocalPosition() const { return AnchorPoint() + anchoredPosition_; }
    void SetLocalPosition(Vec2 position) { SetAnchoredPosition(position - AnchorPoint()); }
    Vec2 WorldPosition() const { return LocalToWorld().origin; }
    void SetWorldPosition(Vec2 position);

    Affine LocalToParent() const { return Affine::From(LocalPosition(), rotation_, scale_); }
    Affine LocalToWorld() const;
    Affine WorldToLocal() const { return LocalToWorld().Inverse(); }
    void SetLocalToWorld(const Affine& placement);

private:
    friend class SceneObject;

    const Transform* ParentTransform() const;
    Vec2 AnchorExtent() const;
    Vec2 AnchorPoint() const;
    void RefreshSize();

    SceneObject& object_;
    Vec2 anchorMin_{0.5f, 0.5f}, anchorMax_{0.5f, 0.5f}, pivot_{0.5f, 0.5f};
    Vec2 anchoredPosition_, sizeDelta_, size_, ownSize_{-1, -1};
    Vec2 scale_{1, 1};
    float rotation_ = 0;
};

}  // namespace dezaz
