#include "foundation/ui/BasePopup.h"

#include "engine/base/Log.h"
#include "engine/loop/MainThread.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/BasePopupAnimation.h"
#include "foundation/ui/PopupRegistry.h"
#include "foundation/ui/PresenterUtility.h"
#include "foundation/ui/toast/ToastController.h"

namespace dezaz::foundation {

REFLECT(BasePopup, Base(Page), isBackgroundClickable, Optional(backgroundButton), openDelay_, Operation(Dismiss),
        Operation(OnComingSoonClick))
REFLECT(Popup_DefaultPrefab, Base(BasePopup), Operation(ClosePopup))

void BasePopup::OnCreated() {
    if (isBackgroundClickable && backgroundButton) backgroundButton->onClick.Connect(this, &BasePopup::Dismiss);
}

void BasePopup::OnEnabled() {
    PopupRegistry::Register(this);
    if (auto* animation = GetPopupAnimation()) {
        animation->StartOpenAnimation(Bind(this, [this] { Call(onOpen_); }), openDelay_);
    }
}

void BasePopup::OnDisabled() {
    PopupRegistry::Unregister(this);
    // The close animation dies with the popup's activity. Left half closed, it would keep the back key and the queue.
    if (!closeActions_.empty()) MainThread::Post(Bind(this, &BasePopup::FinishClosing));
}

void BasePopup::Close(Action onClose, float closeDelay) {
    closeActions_.push_back(std::move(onClose));
    auto* animation = GetPopupAnimation();
    if (!animation || !IsActive()) return FinishClosing();
    if (closeActions_.size() == 1) animation->StartCloseAnimation(Bind(this, &BasePopup::FinishClosing), closeDelay);
}

void BasePopup::FinishClosing() {
    if (closeActions_.empty()) return;
    // A callback that fails must not leave an invisible popup in front of the screen.
    for (const Action& action : std::exchange(closeActions_, {})) RunLoggingFailure([&] { Call(action); });
    Page::Close();
}

// The key would cut the animation short, and with it the callbacks that wait for its end.
void BasePopup::Back() {
    if (closeActions_.empty()) Page::Back();
}

void BasePopup::OnOpenAction(Action onOpen, float openDelay) {
    onOpen_ = std::move(onOpen);
    openDelay_ = openDelay;
}

BasePopup* BasePopup::DisableBackgroundClose() {
    if (backgroundButton) backgroundButton->SetInteractable(false);
    return this;
}

void BasePopup::SetMaxScale() {
    if (auto* animation = GetPopupAnimation()) animation->SetMaxScale(PresenterUtility::ScreenShapeScale());
}

void BasePopup::OnComingSoonClick() {
    Toast(comingSoonText);
}

BasePopupAnimation* BasePopup::GetPopupAnimation() const {
    return GetObject().GetComponent<BasePopupAnimation>();
}

}  // namespace dezaz::foundation
