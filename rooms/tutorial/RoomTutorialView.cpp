/*
 * Shows the current step on screen: a tooltip with its tail, a highlight frame around the target,
 * and blocker panels that take the touches around it. StepShown stores the step and starts
 * Present, which waits for the delay and the target and then turns the tooltip on. From then on
 * LateUpdate calls Place each frame, so the parts follow a target that moves, appears or vanishes.
 * HideStep undoes this, and step_ is null while nothing is shown. The continue button either
 * presses the target itself or asks the tour to go on.
 */
#include "rooms/tutorial/RoomTutorialView.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/layout/Layout.h"
#include "rooms/service/RoomBaseAnalyticsEvents.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/tutorial/RoomTutorialTargetBinder.h"
#include "rooms/tutorial/RoomTutorialTargetElevation.h"
#include "rooms/tutorial/RoomTutorialTargetRegistry.h"
#include "rooms/tutorial/TooltipGeometry.h"

namespace dezaz::rooms {
namespace {

constexpr float tailCornerDistance = 80;

void Cover(SceneObject& object, const Rect& rect) {
    object.GetTransform().SetAnchoredPosition(rect.Center());
    object.GetTransform().SetSize(rect.Size());
}

}  // namespace

REFLECT(RoomTutorialView, Base(Component), overlay_, blocker_, Optional(dimOverlay_), spotlight_, spotlightPanel_,
        highlightFrame_, connectorLine_, tooltipRoot_, bubble_, tail_, titleText_, bodyText_, continueTour_, skipTour_,
        alwaysShowNavigationButtons_, showConnectorLine_, connectorLineThickness_, tooltipWidth_, largeTooltipWidth_,
        lobbyRoomCanvasTooltipScale_, targetGap_, highlightPadding_, blockerHolePadding_, tooltipIntroDuration_,
        continueFallbackDelay_, targetBoundsWaitTimeout_, Operation(OnContinuePressed), Operation(Skip))

void RoomTutorialView::OnCreated() {
    Tutorial().StepShown.Connect(this, &RoomTutorialView::ShowStep);
    Tutorial().StepHidden.Connect(this, &RoomTutorialView::HideStep);
    HideStep();
}

void RoomTutorialView::OnDestroyed() {
    // The room screens go with their scene, and a step that stayed behind would keep the gate shut.
    Tutorial().StepHidden.Disconnect(this);
    // StepHidden is cut off before this call, so that HideStep cannot run on parts that are being
    // destroyed.
    Tutorial().NotifyContext(RoomTutorialContext::None);
}

void RoomTutorialView::LateUpdate() {
    if (step_ && tooltipRoot_->IsActiveSelf()) Place();
}

void RoomTutorialView::ShowStep(const RoomTutorialStep& step) {
    // The step comes again when its target appears, which is followed anyway.
    if (step_ == &step) return;
    // Clears step_ and stops the former routine, so it has to come before the new step is stored.
    HideStep();
    step_ = &step;
    if (!Tutorial().IsReplay())
        RoomBaseAnalyticsEvents::Propagate(RoomBaseAnalyticsEventType::TutorialStepShown,
                                           std::string(EnumName(step.Id)));
    overlay_->SetActive(true);
    Surround({}, blocker_);
    titleText_->SetText(step.Title);
    bodyText_->SetText(ToPersianDigits(step.Body));
    const bool isLarge = step.TooltipVariant == RoomTutorialTooltipVariant::Large;
    tooltipRoot_->GetTransform().SetOwnLength(0, isLarge ? largeTooltipWidth_ : tooltipWidth_);
    tooltipRoot_->GetTransform().SetScale(Tutorial().IsInTutorialRoom() ? lobbyRoomCanvasTooltipScale_ : 1);
    presenting_ = StartRoutine(Present());
}

void RoomTutorialView::HideStep() {
    step_ = nullptr;
    presenting_.Stop();
    for (const auto& target : std::exchange(elevatedTargets_, {})) {
        if (target) target->Restore();
    }
    for (const auto& part : {overlay_, tooltipRoot_, spotlight_, highlightFrame_, connectorLine_})
        part->SetActive(false);
}

Routine RoomTutorialView::Present() {
    // At least a frame, in which the screen that has just reported itself is built.
    co_await RealSeconds(step_->ShowDelaySeconds);
    // A missing target holds the tooltip back only until this moment. After that it is shown
    // without one, and ShowButtons offers the continue button.
    const double deadline = Time::RealNow() + targetBoundsWaitTimeout_;
    while (step_->RequiresTarget && TargetBounds().IsEmpty() && Time::RealNow() < deadline) co_await NextFrame();
    tooltipRoot_->SetActive(true);
    PlayEntrance();
}

void RoomTutorialView::PlayEntrance() {
    entrance_.Kill();
    SceneObject& bubble = bubble_->GetObject();
    bubble.GetTransform().SetScale(0.96f);
    bubble_->SetAlpha(0);
    entrance_ = Sequence(this)
                    .Append(Tweens::Scale(bubble, 1, tooltipIntroDuration_).SetEase(Ease::OutBack, 1.25f))
                    .Join(Tweens::Fade(*bubble_, 1, 0.85f * tooltipIntroDuration_))
                    .InRealTime();
}

void RoomTutorialView::Place() {
    // Without this the rectangles measured below could be those from before this frame's changes.
    Layout::Now();
    const Rect target = TargetBounds();
    ShowButtons(!target.IsEmpty());
    Rect touchable;
    if (!target.IsEmpty()) {
        for (const auto* binder : RoomTutorialTargetRegistry::GetAll(step_->TargetKey)) {
            Lift(binder->InteractionArea());
            touchable = Union(touchable, BoundsOf(binder->InteractionArea()));
        }
    }
    // A step that waits for a click gets a hole in the blocker over its target; one with
    // ManualContinue gets it just when AllowTargetInteraction is set.
    const bool staysTouchable = !touchable.IsEmpty() && (step_->WaitsForTarget() || step_->AllowTargetInteraction);
    Surround(staysTouchable ? Grown(touchable, blockerHolePadding_) : Rect{}, blocker_);
    highlightFrame_->SetActive(step_->ShowSpotlight && !target.IsEmpty());
    Cover(*highlightFrame_, Grown(target, highlightPadding_));
    spotlight_->SetActive(!dimOverlay_ && highlightFrame_->IsActiveSelf());
    Surround(Grown(target, highlightPadding_), spotlightPanel_);

    Transform& tooltip = tooltipRoot_->GetTransform();
    const Vec2 size = BoundsOf(*tooltipRoot_).Size();
    const TooltipPlace place = PlaceTooltip(*step_, target, size, GetTransform().LocalRect(), targetGap_);
    tooltip.SetAnchoredPosition(place.center);
    // Follows the move above, since the target is converted into the tooltip's own space and would
    // otherwise be off by the distance moved.
    PointTailAt(tooltip.WorldToLocal().Apply(GetTransform().LocalToWorld().Apply(target)), place.side);
    connectorLine_->SetActive(showConnectorLine_ && place.side != RoomTutorialPlacement::Center);
    if (connectorLine_->IsActiveSelf()) DrawConnector(target, BoundsOf(*tooltipRoot_));
}

void RoomTutorialView::ShowButtons(bool hasTarget) {
    // A step that waits for a click hides its continue button while the target is there to be
    // clicked, and shows it when the target is missing, so that the tour does not get stuck.
    continueTour_->SetActive(alwaysShowNavigationButtons_ || !step_->WaitsForClick() || !hasTarget);
    skipTour_->SetActive(alwaysShowNavigationButtons_ || (step_->Skippable && !step_->WaitsForClick()));
}

void RoomTutorialView::DrawConnector(const Rect& target, const Rect& tooltip) {
    const auto [start, end] = ConnectorBetween(target, tooltip);
    const Vec2 way = end - start;
    Transform& line = connectorLine_->GetTransform();
    // The line is centred on the way and turned along it: from (0, 0) to (30, 40) it lies at (15,
    // 20), is 50 long and turned by about 53 degrees.
    line.SetAnchoredPosition(start + way / 2);
    line.SetSize({std::hypot(way.x, way.y), connectorLineThickness_});
    line.SetRotation(std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>);
}

void RoomTutorialView::PointTailAt(const Rect& target, RoomTutorialPlacement side) {
    using enum RoomTutorialPlacement;
    tail_->SetActive(side != Center);
    const Transform& tooltip = tooltipRoot_->GetTransform();
    const Vec2 half = tooltip.Size() / 2;
    // The axis along which the tail can slide: 1 is y, for a tooltip beside the target, 0 is x,
    // for one above or below.
    const int along = side == Left || side == Right;
    const float reach = std::max(half[along] - tailCornerDistance, 0.f);
    // The tail sits on the edge facing the target, so at the bottom of a tooltip placed on top.
    // With a half of (200, 100) and the target's centre at x 150, reach is 120 and the tail lands
    // at (120, -100).
    Vec2 position = side == Top || side == Right ? -half : half;
    position[along] = std::clamp(target.Center()[along], -reach, reach);
    tail_->GetTransform().SetAnchoredPosition(position);
}

void RoomTutorialView::Surround(const Rect& hole, const std::vector<Ref<SceneObject>>& panels) {
    const auto ring = RingAround(hole, GetTransform().LocalRect());
    // Needs a panel for each piece of the ring, in the ring's order; at() throws if there are too
    // few.
    for (size_t index = 0; index < ring.size(); ++index) Cover(*panels.at(index), ring[index]);
}

void RoomTutorialView::Lift(SceneObject& target) {
    const Rect area = GetTransform().LocalRect();
    // A target that fills the whole view stays where it is, as lifting it would cover the dimming
    // everywhere.
    if (BoundsOf(target).Intersection(area) == area) return;
    auto& elevation = target.EnsureComponent<RoomTutorialTargetElevation>();
    if (!Contains(elevatedTargets_, &elevation)) elevatedTargets_.push_back(&elevation);
    using enum RoomTutorialTargetElevation::Touches;
    const Canvas& own = *GetObject().GetComponent<Canvas>();
    elevation.Elevate(own.GetSortingLayer(), own.SortingOrder() + 1,
                      step_->WaitsForTarget() || step_->AllowTargetInteraction ? Take : Pass);
}

Rect RoomTutorialView::BoundsOf(const SceneObject& object) const {
    Rect bounds = GetTransform().WorldToLocal().Apply(object.GetTransform().WorldRect());
    // An object without a size of its own is measured by its active children, however deep.
    if (!bounds.IsEmpty()) return bounds;
    for (const SceneObject* child : object.Children()) {
        if (child->IsActiveSelf()) bounds = Union(bounds, BoundsOf(*child));
    }
    return bounds;
}

Rect RoomTutorialView::TargetBounds() const {
    if (!step_->RequiresTarget) return {};
    Rect bounds;
    for (const auto* binder : RoomTutorialTargetRegistry::GetAll(step_->TargetKey))
        bounds = Union(bounds, BoundsOf(binder->GetObject()));
    // A target wholly outside the view counts as missing; one that is partly inside keeps its full
    // bounds.
    return bounds.Intersection(GetTransform().LocalRect()).IsEmpty() ? Rect{} : bounds;
}

void RoomTutorialView::OnContinuePressed() {
    if (!step_) return;
    // Taken before the click, which may end the step at once and set step_ to null; the step
    // itself stays in the service's list.
    const RoomTutorialStep& step = *step_;
    // The target's own click opens the screen of the next step.
    if (step.WaitsForTarget() && RoomTutorialTargetRegistry::TryInvokeTargetAction(step.TargetKey)) {
        fallback_.Stop();
        fallback_ = StartRoutine(ContinueUnlessEnded(step.Id));
    } else {
        Tutorial().TryAdvance(step.Id);
    }
}

// HideStep does not stop this wait. If the click has ended the step by then, TryAdvance finds
// another one shown, or none, and leaves it alone.
Routine RoomTutorialView::ContinueUnlessEnded(RoomTutorialStepId id) {
    co_await RealSeconds(continueFallbackDelay_);
    Tutorial().TryAdvance(id);
}

void RoomTutorialView::Skip() {
    Tutorial().Skip();
}

}  // namespace dezaz::rooms
