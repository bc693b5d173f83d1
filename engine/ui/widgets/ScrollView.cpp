/*
 * Scrolls a content object by changing its anchored position, with dragging, wheel steps, flings
 * and a spring at the ends. RangeAlong works out the permitted positions afresh from the current
 * geometry, and the rest builds on it. Pointer events move the content at once, while LateUpdate
 * measures the speed during a drag and otherwise lets Coast carry the content on. velocity_,
 * dragOffset_ and lastPosition_ tie these together, so code that moves the content has to decide
 * what becomes of each. Apart from a few guarded methods, a content with a parent must be set
 * first.
 */
#include "engine/ui/widgets/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/input/Pointer.h"
#include "engine/ui/layout/Layout.h"

namespace dezaz {
namespace {

// In design units and seconds.
constexpr float speedKeptPerSecond = 0.12f;
// A coasting axis slower than this stops dead, as the decay alone would shrink the speed without
// ending it.
constexpr float restingSpeed = 12;
constexpr float flingingSpeed = 240;
constexpr float springRate = 16;
// At 60 frames a second the newest sample weighs 1 - exp(-(1/60) / 0.05), about 0.28.
constexpr float speedMemorySeconds = 0.05f;
constexpr float wheelNotchLength = 160;

// Follows the finger less and less, and never by more than the viewport's length.
float Resisted(float overshoot, float viewLength) {
    constexpr float give = 0.55f;
    // With a view of 1000, an overshoot of 100 shows as about 52 and one of 1000 as about 355.
    return viewLength > 0 ? overshoot * give * viewLength / (std::abs(overshoot) * give + viewLength) : 0;
}

}  // namespace

REFLECT(ScrollView, Base(Component), content_, horizontal, vertical, inertia, movement, onValueChanged, onDragEnded)

Vec2 ScrollView::NormalizedPosition() const {
    Vec2 normalized;
    for (const int axis : {0, 1}) {
        // A range of -600 to 0 with the content at -150 gives 0.25: the position falls as the
        // normalised value rises.
        const Range range = RangeAlong(axis);
        // Content that fits counts as at its lower end, so that a short list asks for its next page.
        normalized[axis] = range.high > range.low ? (range.high - Position()[axis]) / (range.high - range.low)
                                                  : Position()[axis] < range.low - 0.5f;
    }
    return normalized;
}

void ScrollView::SetNormalizedPosition(Vec2 position) {
    for (const int axis : {0, 1}) SetNormalized(axis, position[axis]);
}

Vec2 ScrollView::PositionOf(SceneObject& descendant) const {
    Layout::Now(Content());
    Vec2 middle = descendant.GetTransform().LocalRect().Center();
    // Carries the middle up through each parent into the viewport's space, where it can be
    // compared with the view's centre.
    for (const SceneObject* object = &descendant; object && object != &Viewport(); object = object->Parent()) {
        middle = object->GetTransform().LocalToParent().Apply(middle);
    }
    const Vec2 wanted = Position() + Viewport().GetTransform().LocalRect().Center() - middle;
    Vec2 normalized;
    for (const int axis : {0, 1}) {
        const Range range = RangeAlong(axis);
        // Clamped, since a row near an end cannot reach the middle.
        if (range.high > range.low) normalized[axis] = Clamp01((range.high - wanted[axis]) / (range.high - range.low));
    }
    return normalized;
}

void ScrollView::Shift(Vec2 distance) {
    content_->GetTransform().SetAnchoredPosition(Position() + distance);
    // Without these two a drag would pull the content back at its next event, and LateUpdate would
    // take the jump for finger speed.
    dragOffset_ += distance;
    lastPosition_ += distance;
}

void ScrollView::OnDragPossible(PointerEvent& event) {
    // The touch that stops a fling is not meant for the row that happens to be under it.
    if (velocity_.Length() > flingingSpeed) event.used = true;
    StopMovement();
}

bool ScrollView::WantsDrag(const PointerEvent& event) const {
    // The longer side of the way decides, and a tie counts as vertical.
    const Vec2 way = event.position - event.pressPosition;
    return content_ && Scrolls(std::abs(way.x) > std::abs(way.y) ? 0 : 1);
}

void ScrollView::OnBeginDrag(PointerEvent& event) {
    isDragging_ = true;
    dragOffset_ = Position() - event.PositionIn(Viewport());
    lastPosition_ = Position();
}

void ScrollView::OnDrag(PointerEvent& event) {
    // OnDisabled may have ended the drag already.
    if (!isDragging_) return;
    const Vec2 wanted = dragOffset_ + event.PositionIn(Viewport());
    for (const int axis : {0, 1}) {
        if (!Scrolls(axis)) continue;
        const float inside =
            movement == ScrollMovement::Unrestricted ? wanted[axis] : RangeAlong(axis).Nearest(wanted[axis]);
        const float overshoot = Resisted(wanted[axis] - inside, Viewport().GetTransform().Size()[axis]);
        MoveTo(axis, movement == ScrollMovement::Elastic ? inside + overshoot : inside);
    }
}

void ScrollView::OnEndDrag(PointerEvent&) {
    if (!std::exchange(isDragging_, false)) return;
    // Lets Coast spring an overshoot back instead of snapping it. This holds without inertia too,
    // where just the speed is dropped.
    isSpringing_[0] = isSpringing_[1] = true;
    if (!inertia) StopMovement();
    onDragEnded.Emit();
}

void ScrollView::OnWheel(PointerEvent& event) {
    if (!content_ || (!horizontal && !vertical)) return;
    const int axis = vertical ? 1 : 0;
    const Range range = RangeAlong(axis);
    // Content that fits leaves the event unused.
    if (range.high <= range.low) return;
    event.used = true;
    StopMovement();
    const float notches = axis == 1 ? event.delta.y : event.delta.y + event.delta.x;
    // A positive notch lowers the content by 160, towards showing its top, and stops at the end of
    // the range.
    MoveTo(axis, range.Nearest(Position()[axis] - notches * wheelNotchLength));
}

void ScrollView::OnCreated() {
    Pointer::MakeTouchable(GetObject());
}

// The drag ends silently: a later OnEndDrag finds isDragging_ cleared and emits nothing.
void ScrollView::OnDisabled() {
    isDragging_ = isSpringing_[0] = isSpringing_[1] = false;
    StopMovement();
}

void ScrollView::LateUpdate() {
    if (!content_) return;
    // Coast and NormalizedPosition read the content's size, so the layout has to be current first.
    if (content_->IsLayoutStale()) Layout::Now(Content());
    const float seconds = Time::RealDelta();
    if (!isDragging_) {
        for (const int axis : {0, 1}) Coast(axis, seconds);
    } else if (seconds > 0) {
        // A finger that rests before lifting brings the speed down towards zero, so the content
        // does not fly off. This has to run before lastPosition_ is renewed below.
        velocity_ =
            Lerp(velocity_, (Position() - lastPosition_) / seconds, 1 - std::exp(-seconds / speedMemorySeconds));
    }
    const Vec2 size = content_->GetTransform().Size();
    if (Position() == lastPosition_ && size == lastSize_) return;
    lastPosition_ = Position();
    lastSize_ = size;
    onValueChanged.Emit(NormalizedPosition());
}

SizeWish ScrollView::WishAlong(int axis) const {
    if (!content_) return {};
    const float preferred = Layout::WishOf(Content(), axis).preferred;
    return Scrolls(axis) ? SizeWish{0, preferred, 1} : SizeWish{.preferred = preferred};
}

ScrollView::Range ScrollView::RangeAlong(int axis) const {
    const Transform& content = content_->GetTransform();
    const Rect view = Viewport().GetTransform().LocalRect();
    const float lowerEdge = content.LocalPosition()[axis] + content.LocalRect().Min()[axis] * content.Scale()[axis];
    // Where the content's lower edge would meet the view's. Moving the content changes Position()
    // and lowerEdge alike, so the result stays put.
    const float flush = Position()[axis] + view.Min()[axis] - lowerEdge;
    const float excess = content.Size()[axis] * content.Scale()[axis] - view.Size()[axis];
    // A content of 1000 in a view of 400 has an excess of 600: flush shows its lower end, flush -
    // 600 its upper.
    if (excess > 0) return {flush - excess, flush};
    // Here excess is negative or zero: 300 in 400 with pivot 1 gives flush + 100, where the upper
    // edges meet, and pivot 0 gives flush.
    const float rest = flush - excess * content.Pivot()[axis];
    return {rest, rest};
}

void ScrollView::MoveTo(int axis, float position) {
    Vec2 moved = Position();
    moved[axis] = position;
    content_->GetTransform().SetAnchoredPosition(moved);
}

void ScrollView::SetNormalized(int axis, float position) {
    Layout::Now(Content());
    const Range range = RangeAlong(axis);
    const float target = Lerp(range.high, range.low, position);
    // Has to precede MoveTo, which changes Position(). A finger still dragging then carries on
    // from the new place.
    dragOffset_[axis] += target - Position()[axis];
    velocity_[axis] = 0;
    MoveTo(axis, target);
}

void ScrollView::Coast(int axis, float seconds) {
    if (!Scrolls(axis)) return;
    float& speed = velocity_[axis];
    const float position = Position()[axis];
    const Range range = RangeAlong(axis);
    const float inside = movement == ScrollMovement::Unrestricted ? position : range.Nearest(position);
    const float overshoot = position - inside;

    // The tolerance keeps rounding in the range from moving a view that is at rest.
    if (std::abs(overshoot) < 0.01f) {
        // A speed of 1000 falls to 120 after one second, however many frames that took.
        speed = std::abs(speed) > restingSpeed ? speed * std::pow(speedKeptPerSecond, seconds) : 0;
        // Once the content rests it may no longer spring, so a resize that leaves it outside the
        // range snaps it back in one step.
        isSpringing_[axis] = speed != 0;
        const float next = position + speed * seconds;
        MoveTo(axis, movement == ScrollMovement::Clamped && speed != 0 ? range.Nearest(next) : next);
        if (Position()[axis] != next) speed = 0;
        return;
    }
    // Closes the last half unit, which the spring alone would approach without end.
    const bool isAtRest = std::abs(overshoot) < 0.5f && std::abs(speed) < restingSpeed;
    if (movement == ScrollMovement::Clamped || !isSpringing_[axis] || isAtRest) {
        speed = 0;
        return MoveTo(axis, inside);
    }
    // A critically damped spring, solved exactly so that it is the same at any frame rate.
    const float drive = (speed + springRate * overshoot) * seconds;
    // From an overshoot of 100 at speed 0, a step of 1/16 second gives a drive of 100 and a decay
    // of about 0.37, leaving an overshoot of about 74 and a speed of about -589.
    const float decay = std::exp(-springRate * seconds);
    speed = (speed - springRate * drive) * decay;
    MoveTo(axis, inside + (overshoot + drive) * decay);
}

}  // namespace dezaz
