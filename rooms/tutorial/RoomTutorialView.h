#pragma once

#include <vector>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "rooms/tutorial/RoomTutorialStep.h"

namespace dezaz {
class CanvasGroup;
class Label;
}  // namespace dezaz

namespace dezaz::rooms {

class RoomTutorialTargetElevation;

// Draws the tour's present step over the room screens: the dimming, the lifted target, the tooltip, and panels that
// swallow every touch but the one that the step waits for. It follows the tour by itself for as long as it exists.
class RoomTutorialView final : public Component {
private:
    REFLECTED(RoomTutorialView)
    void OnCreated() override;
    void OnDestroyed() override;
    void LateUpdate() override;

    void ShowStep(const RoomTutorialStep& step);
    void HideStep();
    Routine Present();
    void PlayEntrance();
    // Around the target as it stands now, since screens slide and lists are laid out while a step is shown.
    void Place();
    // The target is in the tooltip's space.
    void PointTailAt(const Rect& target, RoomTutorialPlacement side);
    void DrawConnector(const Rect& target, const Rect& tooltip);
    void ShowButtons(bool hasTarget);
    void Surround(const Rect& hole, const std::vector<Ref<SceneObject>>& panels);
    void Lift(SceneObject& target);
    Rect BoundsOf(const SceneObject& object) const;
    Rect TargetBounds() const;
    void OnContinuePressed();
    Routine ContinueUnlessEnded(RoomTutorialStepId id);
    void Skip();

    Ref<SceneObject> overlay_;
    std::vector<Ref<SceneObject>> blocker_;
    // Without it, only the steps with a spotlight dim the screen, by the panels around their target.
    Ref<SceneObject> dimOverlay_;
    Ref<SceneObject> spotlight_;
    std::vector<Ref<SceneObject>> spotlightPanel_;
    Ref<SceneObject> highlightFrame_;
    Ref<SceneObject> connectorLine_;
    Ref<SceneObject> tooltipRoot_;
    Ref<CanvasGroup> bubble_;
    Ref<SceneObject> tail_;
    Ref<Label> titleText_;
    Ref<Label> bodyText_;
    Ref<SceneObject> continueTour_;
    Ref<SceneObject> skipTour_;
    bool alwaysShowNavigationButtons_ = true;
    bool showConnectorLine_ = false;
    float connectorLineThickness_ = 4;
    float tooltipWidth_ = 860;
    float largeTooltipWidth_ = 1000;
    float lobbyRoomCanvasTooltipScale_ = 1.5f;
    float targetGap_ = 36;
    Vec2 highlightPadding_{24, 18};
    Vec2 blockerHolePadding_{6, 6};
    float tooltipIntroDuration_ = 0.18f;
    float continueFallbackDelay_ = 0.75f;
    float targetBoundsWaitTimeout_ = 1.5f;

    const RoomTutorialStep* step_ = nullptr;
    std::vector<Ref<RoomTutorialTargetElevation>> elevatedTargets_;
    RoutineHandle presenting_;
    RoutineHandle fallback_;
    Tween entrance_;
};

}  // namespace dezaz::rooms
