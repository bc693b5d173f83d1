/*
 * Works out an object's size and placement from its anchors, pivot and offsets and from its
 * parent. size_ is derived: the part of the parent between the anchors, plus sizeDelta_. Changes
 * to either go through RefreshSize, which passes a new size on to stretched children and to the
 * components, while LocalToWorld is worked out up to the root on each call.
 */
#include "engine/scene/Transform.h"

#include <cmath>

#include "engine/scene/Component.h"

namespace dezaz {
namespace {

float DegreesOf(Vec2 direction) {
    return std::atan2(direction.y, direction.x) * 180 / pi;
}

}  // namespace

void Transform::CopyFrom(const Transform& other) {
    anchorMin_ = other.anchorMin_;
    anchorMax_ = other.anchorMax_;
    pivot_ = other.pivot_;
    anchoredPosition_ = other.anchoredPosition_;
    sizeDelta_ = other.sizeDelta_;
    ownSize_ = other.ownSize_;
    scale_ = other.scale_;
    rotation_ = other.rotation_;
    // size_ is not copied, since it depends on this object's own parent.
    RefreshSize();
}

void Transform::SetAnchors(Vec2 min, Vec2 max) {
    if (anchorMin_ == min && anchorMax_ == max) return;
    anchorMin_ = min;
    anchorMax_ = max;
    RefreshSize();
}

void Transform::SetPivot(Vec2 pivot) {
    if (std::exchange(pivot_, pivot) != pivot) object_.MarkLayoutStale();
}

void Transform::SetAnchoredPosition(Vec2 position) {
    if (std::exchange(anchoredPosition_, position) != position) object_.MarkLookChanged();
}

void Transform::SetSizeDelta(Vec2 sizeDelta) {
    if (sizeDelta_ == sizeDelta) return;
    for (const int axis : {0, 1}) {
        // An axis that does not change keeps its own length: going from (100, 30) to (120, 30)
        // sets only the width.
        if (sizeDelta_[axis] != sizeDelta[axis]) ownSize_[axis] = sizeDelta[axis];
    }
    sizeDelta_ = sizeDelta;
    RefreshSize();
}

void Transform::SetOwnLength(int axis, float length) {
    ImposeLength(axis, length);
    if (std::exchange(ownSize_[axis], length) != length) object_.MarkLayoutStale();
}

void Transform::ForgetOwnLength(int axis) {
    ownSize_[axis] = -1;
    object_.MarkLayoutStale();
}

// Solves the sum in RefreshSize for sizeDelta_: with a parent 400 wide and anchors 0 and 1, a
// length of 300 needs -100. Unlike SetOwnLength it leaves ownSize_ alone.
void Transform::ImposeLength(int axis, float length) {
    if (size_[axis] == length) return;
    sizeDelta_[axis] = length - AnchorExtent()[axis];
    RefreshSize();
}

// Needs a parent. If that is 400 wide, with anchors and pivot at 0.5, an edge of 10 and a length
// of 100, the anchor is 200 and the position 10 + 50 - 200 = -140.
void Transform::ImposeSpan(int axis, float edge, float length) {
    ImposeLength(axis, length);
    const float anchor = Lerp(anchorMin_[axis], anchorMax_[axis], pivot_[axis]) * ParentTransform()->size_[axis];
    const float position = edge + length * pivot_[axis] - anchor;
    if (std::exchange(anchoredPosition_[axis], position) != position) object_.MarkLookChanged();
}

// Both are measured from the anchors: 10 and -10 with a pivot of 0.5 give position 0 and a size
// delta of -20, an inset of 10 on either side.
void Transform::SetOffsets(Vec2 min, Vec2 max) {
    SetAnchoredPosition(min + (max - min) * pivot_);
    SetSizeDelta(max - min);
}

void Transform::SetSize(Vec2 size) {
    SetSizeDelta(size - AnchorExtent());
}

void Transform::SetScale(Vec2 scale) {
    if (std::exchange(scale_, scale) != scale) object_.MarkLookChanged();
}

void Transform::SetRotation(float degrees) {
    if (std::exchange(rotation_, degrees) != degrees) object_.MarkLookChanged();
}

float Transform::WorldRotation() const {
    return DegreesOf(LocalToWorld().xAxis);
}

void Transform::SetWorldPosition(Vec2 position) {
    const Transform* parent = ParentTransform();
    SetLocalPosition(parent ? parent->WorldToLocal().Apply(position) : position);
}

Affine Transform::LocalToWorld() const {
    const Transform* parent = ParentTransform();
    return parent ? parent->LocalToWorld() * LocalToParent() : LocalToParent();
}

void Transform::SetLocalToWorld(const Affine& placement) {
    const Transform* parent = ParentTransform();
    const Affine local = parent ? parent->WorldToLocal() * placement : placement;
    // Lengths are never negative, so a mirroring, seen by the negative determinant, goes into the
    // y scale. Axes (-1, 0) and (0, 1) become a half turn with scale (1, -1).
    const bool mirrored = local.xAxis.x * local.yAxis.y < local.xAxis.y * local.yAxis.x;
    SetLocalPosition(local.origin);
    SetRotation(DegreesOf(local.xAxis));
    SetScale({local.xAxis.Length(), local.yAxis.Length() * (mirrored ? -1 : 1)});
}

const Transform* Transform::ParentTransform() const {
    return object_.Parent() ? &object_.Parent()->GetTransform() : nullptr;
}

Vec2 Transform::AnchorExtent() const {
    const Transform* parent = ParentTransform();
    return parent ? parent->size_ * (anchorMax_ - anchorMin_) : Vec2{};
}

Vec2 Transform::AnchorPoint() const {
    const Transform* parent = ParentTransform();
    if (!parent) return {};
    // Measured from the parent's pivot: in a parent 400 wide with pivot 0.5, anchors at 0 give
    // -200.
    return parent->size_ * (anchorMin_ + (anchorMax_ - anchorMin_) * pivot_ - parent->pivot_);
}

void Transform::RefreshSize() {
    // Marked even where the size stays the same, since new anchors can still move the rectangle.
    object_.MarkLookChanged();
    const Vec2 size = AnchorExtent() + sizeDelta_;
    if (std::exchange(size_, size) == size) return;
    object_.MarkLayoutStale();
    for (SceneObject* child : object_.Children()) {
        Transform& inner = child->GetTransform();
        // A child with equal anchors takes nothing from this size, so its own stays.
        if (inner.anchorMin_ != inner.anchorMax_) inner.RefreshSize();
    }
    // Comes last, so that a component finds the stretched children already resized.
    for (const auto& component : object_.Components()) component->OnRectChanged();
}

}  // namespace dezaz
