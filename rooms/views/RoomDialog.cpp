/*
 * Adds a sound and a short pop of the frame to the plain showing and closing of a view.
 */
#include "rooms/views/RoomDialog.h"

#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "foundation/ui/UiSound.h"

namespace dezaz::rooms {
namespace {

constexpr float dialogOpeningSeconds = 0.22f;
constexpr float dialogOpeningScale = 0.8f;

}  // namespace

REFLECT(RoomDialog, Base(View), frame_)

void RoomDialog::Show() {
    View::Show();
    foundation::PlayUiSound(data::SoundType::OpenPopup);
    // A tween left from an earlier Show would fight over the scale, so it ends before the scale
    // restarts at 0.8.
    Tweens::KillAll(frame_.Get());
    frame_->GetTransform().SetScale(dialogOpeningScale);
    Tweens::Scale(*frame_, 1, dialogOpeningSeconds).SetEase(Ease::OutBack).InRealTime();
}

void RoomDialog::Close() {
    // Asked before View::Close, which makes IsVisible false.
    if (IsVisible()) foundation::PlayUiSound(data::SoundType::ClosePopup);
    View::Close();
}

}  // namespace dezaz::rooms
