#pragma once

#include "engine/ui/input/PointerEvent.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Image;
}

namespace dezaz::match {

// Reserves a speech, or cancels that, when it is held long enough. Only the server's answer turns its face.
class SpeechAbilityView final : public UnityView, public IPressHandler {
public:
    void Setup(Action reserve, Action cancel, Action toast);
    void ShowMasterSpeechReservation() { ShowFace(/*isReserved=*/false); }
    void ShowMasterCancelSpeechReservation() { ShowFace(/*isReserved=*/true); }
    void SetEnabled(bool isEnabled);
    void ResetView() override;

    void OnPointerDown(PointerEvent&) override;
    void OnPointerUp(PointerEvent&) override { CancelHold(); }

private:
    REFLECTED(SpeechAbilityView)

    void ShowFace(bool isReserved);
    Routine Hold(Action action);
    void CancelHold();

    Ref<Image> speechHoldArea, cancelSpeechArea, loadingImage;
    Color disabledColor;
    float holdDuration = 1;
    RoutineHandle holdRoutine_;
    Action speechReservationAction_, cancelSpeechReservationAction_, toastAction_;
    bool isEnabled_ = false;
    bool isReserved_ = false;
};

}  // namespace dezaz::match
