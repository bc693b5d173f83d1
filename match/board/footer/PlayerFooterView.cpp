/*
 * Slides the footer to bring an attached extension into view or out of it, and turns the handle
 * along with it.
 */
#include "match/board/footer/PlayerFooterView.h"

#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "match/board/seats/Seats.h"

namespace dezaz::match {

REFLECT(PlayerFooterView, bottomActionAnimationDuration, collapsedExtensionY)

void PlayerFooterView::AttachBottomActionExtension(SceneObject& extension, SceneObject& handle) {
    extension.SetParent(&GetObject());
    extension.GetTransform().SetAnchoredPosition({0, collapsedExtensionY});
    handle_ = &handle;
    // Needs handle_ to be set already, since without a handle the reset returns early.
    ResetView();
}

void PlayerFooterView::SetBottomActionExtensionExpanded(bool isExpanded, Pace pace) {
    if (!handle_) return;
    // The extension is a child and moves along: with collapsedExtensionY at -156 it hangs 156
    // below, and the footer rises by 156 to make up for it.
    const float y = isExpanded ? -collapsedExtensionY : 0;
    const float degrees = isExpanded ? 0 : 180;
    // A slide still running would go on to overwrite the new position.
    Tweens::KillAll(&GetObject());
    Tweens::KillAll(handle_.Get());
    if (pace == Pace::Live) {
        Tweens::AnchoredMoveY(GetObject(), y, bottomActionAnimationDuration);
        Tweens::Rotate(*handle_, degrees, bottomActionAnimationDuration);
    } else {
        GetTransform().SetAnchoredPosition({0, y});
        handle_->GetTransform().SetRotation(degrees);
    }
}

void PlayerFooterView::ResetView() {
    SetBottomActionExtensionExpanded(false, Pace::FastForward);
}

}  // namespace dezaz::match
