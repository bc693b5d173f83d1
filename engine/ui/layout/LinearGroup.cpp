/*
 * Measures and arranges children in one line along axis_. Along it, lengths add up and the
 * difference between room and wishes is shared out; across it, the longest child counts and each
 * child is fitted on its own. Both steps read the wishes kept by the layout pass, so measuring and
 * arranging agree.
 */
#include "engine/ui/layout/LinearGroup.h"

#include <algorithm>

#include "engine/reflect/Reflect.h"
#include "engine/ui/layout/Layout.h"

namespace dezaz {

REFLECT(LinearGroup, Base(LayoutGroup), align_, spacing_, expand_)
REFLECT(Row, Base(LinearGroup))
REFLECT(Column, Base(LinearGroup))

SizeWish LinearGroup::Measure(int axis) {
    const std::vector<SceneObject*>& members = Members();
    const bool isAlong = axis == axis_;
    float minimum = 0, preferred = 0;
    for (SceneObject* child : members) {
        const SizeWish& wish = Layout::WishOf(*child, axis);
        minimum = isAlong ? minimum + wish.minimum : std::max(minimum, wish.minimum);
        preferred = isAlong ? preferred + wish.preferred : std::max(preferred, wish.preferred);
    }
    const float fixed = padding_.Total(axis) + (isAlong ? Gaps(members.size()) : 0);
    return {minimum + fixed, preferred + fixed};
}

void LinearGroup::Arrange(int axis) {
    axis == axis_ ? ArrangeAlong() : ArrangeAcross();
}

SizeWish LinearGroup::WishAlong(SceneObject& child) const {
    const SizeWish& wish = Layout::WishOf(child, axis_);
    // A child with a maximum, such as one of fixed size, keeps its wish. The others start from 0
    // with at least one share, so their content no longer affects the split.
    if (!expand_ || wish.maximum >= 0) return wish;
    return {0, 0, std::max(wish.flexible, 1.f)};
}

void LinearGroup::ArrangeAlong() {
    const std::vector<SceneObject*>& members = Members();
    const float room = InnerLength(axis_) - Gaps(members.size());
    SizeWish sum{0, 0, 0};
    for (SceneObject* child : members) {
        const SizeWish wish = WishAlong(*child);
        sum = {sum.minimum + wish.minimum, sum.preferred + wish.preferred, sum.flexible + wish.flexible};
    }

    float spare = room - sum.preferred;
    const float perFlexible = spare > 0 && sum.flexible > 0 ? spare / sum.flexible : 0;
    // The part of the way from preferred to minimum that each child must go. With room 270 and
    // wishes of 40 (fixed) and 500 (minimum 0) it is 270 / 500 = 0.54, which leaves the second
    // child 230. At 1 the minimums are reached and the rest overflows.
    const float shrinking =
        spare < 0 && sum.preferred > sum.minimum ? Clamp01(spare / (sum.minimum - sum.preferred)) : 0;
    // What neither flexing nor shrinking used up, for the gaps or for justify.
    spare += shrinking * (sum.preferred - sum.minimum) - perFlexible * sum.flexible;

    // Needs two members, as the spare room is divided by the number of gaps.
    const bool spreads = justify_ == Align::Stretch && members.size() > 1 && spare > 0;
    const float gap = spacing_ + (spreads ? spare / (members.size() - 1) : 0);
    float offset = spreads ? 0 : Offset(justify_, spare);
    for (SceneObject* child : members) {
        const SizeWish wish = WishAlong(*child);
        const float share = Lerp(wish.preferred, wish.minimum, shrinking) + wish.flexible * perFlexible;
        const float length = wish.Clamp(share);
        // A child cut short by its maximum is centred in its share; the rest of the share is not
        // given to the others.
        Place(*child, axis_, offset + (share - length) / 2, length);
        offset += share + gap;
    }
}

void LinearGroup::ArrangeAcross() {
    const int axis = 1 - axis_;
    const float room = InnerLength(axis);
    for (SceneObject* child : Members()) {
        const SizeWish wish = Layout::WishOf(*child, axis);
        // hasLength is filled in by the WishOf call above. A child without any wish fills the room
        // instead of vanishing at length 0.
        const bool fills = align_ == Align::Stretch || wish.flexible > 0 || !child->GetLayoutMemo().hasLength[axis];
        // The clamp comes last, so a maximum holds even when filling, and a minimum may exceed the
        // room.
        const float length = wish.Clamp(fills ? room : std::min(wish.preferred, room));
        Place(*child, axis, Offset(align_, room - length), length);
    }
}

}  // namespace dezaz
