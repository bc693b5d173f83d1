/*
 * Shows the widgets in motion and lets their states be tried by hand. OnStart sets off endless
 * tweens and leaves the number list in its failed state. From then on LoadNumbers, OpenPopup and
 * ClosePopup run as reflected operations, a tap that Control::Tapped() reports sounds and counts
 * up the badge, and Update closes the popup on the Back key.
 */
#include "devtools/gallery/Gallery.h"

#include "engine/audio/AudioSource.h"
#include "engine/base/Strings.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/TimerRing.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/input/Keyboard.h"
#include "engine/ui/widgets/Badge.h"
#include "engine/ui/widgets/Control.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "engine/ui/widgets/WidgetTweens.h"

namespace dezaz::devtools {

REFLECT(Gallery, Base(Component), speaker_, tapCount_, progress_, ring_, crown_, rays_, popup_, numbers_, numbersState_,
        Operation(LoadNumbers), Operation(OpenPopup), Operation(ClosePopup))

void Gallery::OnStart() {
    Control::Tapped().Connect(this, [this](Control&) { OnTapped(); });
    Tweens::Fill(*progress_, 1, 3).SetEase(Ease::InOutSine).SetLoops(Tween::endless, LoopType::Yoyo);
    Tweens::Fill(*ring_, 0, 8).SetEase(Ease::Linear).SetLoops(Tween::endless);
    Tweens::AnchoredMoveY(*crown_, 14, 0.9f).SetEase(Ease::InOutSine).SetLoops(Tween::endless, LoopType::Yoyo);
    Tweens::Rotate(*rays_, -360, 12, Tweens::Turn::AsGiven).SetEase(Ease::Linear).SetLoops(Tween::endless);
    numbersState_->ShowFailed();
}

void Gallery::LoadNumbers() {
    // The rows come one second after the call, and the content state is shown only once the list
    // has them.
    RunAfter(1, [this] {
        numbers_->Show<SceneObject>(10'000, [](SceneObject& row, int index) {
            // The index starts at 0, so the first row reads 1 and the last, index 9,999, reads
            // 10,000.
            row.GetComponentInChildren<Label>()->SetText("ردیف " + PersianNumber(index + 1));
        });
        numbersState_->ShowContent();
    });
}

void Gallery::OnTapped() {
    speaker_->PlayOneShot(AudioClip::Find("tap"));
    tapCount_->SetCount(tapCount_->Count() + 1);
}

void Gallery::OpenPopup() {
    popup_->SetActive(true);
    SceneObject& frame = *popup_->Find("frame");
    // The scale is put back to 0.6 on each opening, or a second opening would find the frame at
    // full size and nothing would grow.
    frame.GetTransform().SetScale(0.6f);
    Tweens::Scale(frame, 1, 0.3f).SetEase(Ease::OutBack);
}

void Gallery::ClosePopup() {
    popup_->SetActive(false);
}

void Gallery::Update() {
    if (Keyboard::WentUp(Key::Back)) ClosePopup();
}

}  // namespace dezaz::devtools
