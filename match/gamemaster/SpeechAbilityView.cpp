/*
 * Turns a press held for holdDuration into a reservation or its cancellation. A press starts a
 * routine that fills the loading image frame by frame and calls the action at the end; letting go
 * earlier stops it and calls the toast action instead.
 */
#include "match/gamemaster/SpeechAbilityView.h"

#include "engine/async/Waits.h"
#include "engine/graphics/Image.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::match {

REFLECT(SpeechAbilityView, Base(UnityView), speechHoldArea, cancelSpeechArea, loadingImage, disabledColor, holdDuration)

void SpeechAbilityView::Setup(Action reserve, Action cancel, Action toast) {
    speechReservationAction_ = std::move(reserve);
    cancelSpeechReservationAction_ = std::move(cancel);
    toastAction_ = std::move(toast);
    CancelHold();
}

void SpeechAbilityView::ShowFace(bool isReserved) {
    isReserved_ = isReserved;
    speechHoldArea->SetActive(!isReserved);
    cancelSpeechArea->SetActive(isReserved);
}

// Leaves a running hold alone; ResetView stops that as well.
void SpeechAbilityView::SetEnabled(bool isEnabled) {
    isEnabled_ = isEnabled;
    speechHoldArea->SetColor(isEnabled ? Color{1, 1, 1, 1} : disabledColor);
}

void SpeechAbilityView::ResetView() {
    SetEnabled(false);
    CancelHold();
}

void SpeechAbilityView::OnPointerDown(PointerEvent&) {
    if (!isEnabled_) return;
    CancelHold();
    // The action is picked at the press, so a face that turns during the hold does not change what
    // this hold does.
    holdRoutine_ = StartRoutine(Hold(isReserved_ ? cancelSpeechReservationAction_ : speechReservationAction_));
}

Routine SpeechAbilityView::Hold(Action action) {
    loadingImage->SetActive(true);
    for (const double start = Time::Now(); Time::Now() - start < holdDuration;) {
        loadingImage->SetFillAmount((Time::Now() - start) / holdDuration);
        co_await NextFrame();
    }
    loadingImage->SetActive(false);
    Call(action);
}

void SpeechAbilityView::CancelHold() {
    // A routine still running means that the hold was cut short. After a completed hold the
    // release finds none, and no toast is called.
    if (holdRoutine_.IsRunning()) Call(toastAction_);
    holdRoutine_.Stop();
    loadingImage->SetActive(false);
}

}  // namespace dezaz::match
