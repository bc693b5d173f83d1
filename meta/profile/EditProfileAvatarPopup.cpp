/*
 * Lets the player try avatars on the card and then confirm or cancel the choice. Setup comes first
 * and stores the callbacks; a pick is remembered and passed to the preview at once, while the
 * server hears of it only on confirmation. Leaving by OnBack reports that nothing was applied.
 */
#include "meta/profile/EditProfileAvatarPopup.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/user/services/UserModelUpdateNotifiers.h"
#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/UiSound.h"
#include "server/account/UserAccountManager.h"
#include "server/screens/SignupSignInSelectAvatarController.h"

namespace dezaz::meta {

REFLECT(EditProfileAvatarPopup, signupSignInSelectAvatarController, confirmAvatar, Operation(OnConfirmButtonClick))

void EditProfileAvatarPopup::Setup(Preview preview, Action cancel, Done done, std::function<bool()> canChangeAvatar) {
    foundation::PlayUiSound(data::SoundType::ClosePopup);
    // The pick of an edit that was cancelled must not be confirmed in this one.
    avatarID.clear();
    setAvatarTemp = std::move(preview);
    onCancel = std::move(cancel);
    doneAction = std::move(done);
    // The same condition decides below whether the controller is told to disable its confirm
    // button.
    confirmAvatar->SetActive(doneAction != nullptr);
    signupSignInSelectAvatarController->Setup(Bind(this, &EditProfileAvatarPopup::SetCurrentSelectedAvatarId),
                                              std::move(canChangeAvatar));
    // Until a pick there is nothing to confirm, and the button should not look as if there were.
    if (doneAction) signupSignInSelectAvatarController->SetConfirmButtonActive(false);
}

void EditProfileAvatarPopup::SetCurrentSelectedAvatarId(const std::string& avatarId, bool isOwnedAvatar) {
    avatarID = avatarId;
    Call(setAvatarTemp, avatarId, isOwnedAvatar);
}

void EditProfileAvatarPopup::ShowAsCurrent(const std::string& avatarId) {
    signupSignInSelectAvatarController->ShowAsCurrent(avatarId);
}

void EditProfileAvatarPopup::OnBack() {
    // The done action hears of the cancelled edit before onCancel runs.
    Call(doneAction, false, "");
    Call(onCancel);
}

void EditProfileAvatarPopup::OnConfirmButtonClick() {
    // Setup clears the pick, so confirming does nothing until an avatar is chosen.
    if (avatarID.empty()) return;
    foundation::PlayUiSound(data::SoundType::ButtonClick);
    data::Overlay().StartShowingLoadingOverlay();
    // The pick is copied, so the done action gets the avatar that was sent even if another is
    // picked before the reply.
    const auto apply = [this, chosen = avatarID] { Call(doneAction, true, chosen); };
    // The done action runs only on success. A failure shows a toast and keeps avatarID, so the
    // same pick can be confirmed again.
    foundation::ServiceLocator::Find<server::UserAccountManager>().ChangeAvatarIDAndProfileName(
        "", avatarID, data::AfterOverlay(Bind(this, apply)),
        data::AfterOverlay(&data::UserModelUpdateFailureNotifier::FireErrorToastMessage));
}

}  // namespace dezaz::meta
