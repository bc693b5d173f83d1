/*
 * Settles the sizes and positions of stale object trees in two passes, all widths first and then
 * all heights, because the height of wrapped content depends on its width. Wishes are gathered
 * from the children upwards on demand and kept in each object's memo; lengths are then handed down
 * from parent to child. The stale flag steers both passes and is cleared at the end of the second.
 */
#include "engine/ui/layout/Layout.h"

#include <algorithm>
#include <climits>
#include <cmath>

#include "engine/loop/Engine.h"
#include "engine/scene/Scene.h"
#include "engine/ui/layout/LayoutGroup.h"

namespace dezaz {
namespace {

// One number of a wish, as the source of highest priority so far has given it.
struct RankedLength {
    float value = -1;
    int priority = INT_MIN;

    // A negative number is no offer. On equal priority the earlier offer stays, so the order of
    // the components decides.
    void Offer(float offered, int offeredPriority) {
        if (offered >= 0 && offeredPriority > priority) *this = {offered, offeredPriority};
    }
};

ILayoutElement* EnabledLayoutElement(Component& component) {
    return component.IsEnabled() ? component.AsLayoutElement() : nullptr;
}

// Merges the object's own size and the wishes of its enabled components into one memo entry. A
// group among them asks for its children's wishes in turn. For axis 1 the object's width must
// already be settled.
void GatherWish(SceneObject& object, int axis) {
    LayoutMemo& memo = object.GetLayoutMemo();
    const Transform& transform = object.GetTransform();
    RankedLength minimum, preferred, flexible, maximum;
    // On a spread axis the own length does not count, so -1 is offered and refused.
    preferred.Offer(transform.IsSpread(axis) ? -1 : transform.OwnLength(axis), layoutPriority::ownSize);
    memo.isIgnored = false;
    for (const auto& component : object.Components()) {
        ILayoutElement* element = EnabledLayoutElement(*component);
        if (!element) continue;
        // Read before the skip below, so that an element whose wish is not needed can still take
        // the object out of its parent's group.
        memo.isIgnored |= element->IsIgnoredByLayout();
        const int priority = element->LayoutPriority();
        // Content that cannot change the size is not even measured.
        if (priority < layoutPriority::ownSize && preferred.priority >= layoutPriority::ownSize) continue;
        const SizeWish wish = axis == 0 ? element->WidthWish() : element->HeightWish(transform.Size().x);
        minimum.Offer(wish.minimum, priority);
        // Whole units keep sums exact: a text given a hair less than it asked for would wrap.
        preferred.Offer(
            priority < layoutPriority::group && wish.preferred > 0 ? std::ceil(wish.preferred) : wish.preferred,
            priority);
        flexible.Offer(wish.flexible, priority);
        maximum.Offer(wish.maximum, priority);
    }

    const bool isFixed = preferred.priority >= layoutPriority::ownSize;
    // Content can wrap to get narrower, but nothing makes it lower.
    if (axis == 1 && minimum.value < 0) minimum.value = preferred.value;
    // A fixed size is its own minimum, does not flex and, unless made flexible, is its own
    // maximum. An overruling element outranks these offers and can still loosen any of them.
    if (isFixed) minimum.Offer(preferred.value, layoutPriority::ownSize);
    if (isFixed) flexible.Offer(0, layoutPriority::ownSize);
    if (isFixed && flexible.value == 0)
        maximum.Offer(std::max(minimum.value, preferred.value), layoutPriority::ownSize);
    SizeWish& wish = memo.wishes[axis];
    wish = {std::max(minimum.value, 0.f), 0, std::max(flexible.value, 0.f), maximum.value};
    // The maximum beats the minimum: a text 180 high under a maximum of 40 ends with a minimum of
    // 40. The preferred length is clamped last, as it needs both limits.
    if (wish.maximum >= 0) wish.minimum = std::min(wish.minimum, wish.maximum);
    wish.preferred = wish.Clamp(preferred.value);
    // Tells a wish for 0 from no wish at all, which the clamped numbers no longer show.
    memo.hasLength[axis] = preferred.value >= 0 || minimum.value >= 0;
    memo.isKnown[axis] = true;
}

void FitToWish(SceneObject& object, int axis) {
    Transform& transform = object.GetTransform();
    if (transform.IsSpread(axis)) return;
    // Asked for first, because gathering the wish also fills in the hasLength read next.
    const float length = Layout::WishOf(object, axis).preferred;
    if (object.GetLayoutMemo().hasLength[axis]) transform.ImposeLength(axis, length);
}

LayoutGroup* EnabledGroupOf(const SceneObject& object) {
    LayoutGroup* group = object.Children().empty() ? nullptr : object.GetComponent<LayoutGroup>();
    return group && group->IsEnabled() ? group : nullptr;
}

bool NeedsLayout(const SceneObject& object) {
    return object.IsLayoutStale() && object.IsActiveSelf();
}

// Expects the object's own length on this axis to be final. Children that no group places take
// their own wish before their insides are settled; unchanged or hidden branches are skipped.
void SettleInside(SceneObject& object, int axis) {
    LayoutGroup* group = EnabledGroupOf(object);
    if (group) group->Arrange(axis);
    for (int index = 0; index < object.ChildCount(); ++index) {
        SceneObject& child = *object.Children()[index];
        if (!NeedsLayout(child)) continue;
        if (!group || !Layout::TakesPart(child)) FitToWish(child, axis);
        SettleInside(child, axis);
    }
    // The width pass leaves the flag set, or the height pass would skip this branch.
    if (axis == 1) object.ClearLayoutStale();
}

void SettleTree(SceneObject& top) {
    for (const int axis : {0, 1}) {
        FitToWish(top, axis);
        SettleInside(top, axis);
    }
}

const FrameStep layoutStep(FramePhase::Layout, [] { Layout::Now(); });

}  // namespace

void Layout::Now() {
    for (SceneObject* root : Scene::Roots()) {
        if (NeedsLayout(*root)) SettleTree(*root);
    }
}

// A hidden branch is left out of its parent's pass, so it gets one of its own: screens are measured before they show.
void Layout::Now(SceneObject& object) {
    // Ancestors go first, up to the root, since their lengths decide the room here. An active
    // child is then covered by the pass of its parent.
    if (object.Parent()) Now(*object.Parent());
    const bool beginsPass = !object.Parent() || !object.IsActiveSelf();
    if (beginsPass && object.IsLayoutStale()) SettleTree(object);
}

const SizeWish& Layout::WishOf(SceneObject& object, int axis) {
    if (!object.GetLayoutMemo().isKnown[axis]) GatherWish(object, axis);
    return object.GetLayoutMemo().wishes[axis];
}

// Whether the object is ignored is known only once a wish has been gathered, so the width's is
// fetched if need be.
bool Layout::TakesPart(SceneObject& object) {
    if (!object.IsActiveSelf() || object.IsBeingDestroyed()) return false;
    const LayoutMemo& memo = object.GetLayoutMemo();
    if (!memo.isKnown[0]) GatherWish(object, 0);
    return !memo.isIgnored;
}

}  // namespace dezaz
