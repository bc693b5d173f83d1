// How the player changes his avatar and his name on his own card.
#include "classic/ui/DissolveSkeletonGraphicView.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Bind.h"
#include "engine/graphics/Label.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/UiSound.h"
#include "meta/profile/EditProfileAvatarPopup.h"
#include "meta/profile/Popup_EditProfileName.h"
#include "meta/profile/Popup_Profile.h"
#include "server/account/UserAccountManager.h"
#include "shop/inventory/api/InventoryMain.h"

namespace dezaz::meta {
namespace {

// Passes a funnel step on during the player's first session and drops it in later ones.
void ReportFirstSessionStep(const foundation::GameEvent& step, Object* sender) {
    if (data::Field<data::IsThisUsersFirstGameplaySession>().GetBool()) foundation::Events().Propagate(step, sender);
}

}  // namespace

void Popup_Profile::Setup(Callback<const std::string&> setCurrentSelectedAvatarId) {
    constexpr char presetAvatar[] = "1";
    // One path for the preset and for later picks: the card shows the avatar and the callback
    // hears its id.
    auto choose = Bind(this, [this, setCurrentSelectedAvatarId](const std::string& avatarId, bool isOwned) {
        SetAvatar(avatarId, isOwned);
        Call(setCurrentSelectedAvatarId, avatarId);
    });
    itsMe = true;
    foundation::PlayUiSound(data::SoundType::OpenPopup);
    for (const auto& section :
         {velkorId, standing, footer, myPlayerSection, otherPlayersSection, dataSection, reportOption}) {
        section->SetActive(false);
    }
    editAvatarSection->SetActive(true);
    if (backButton) backButton->SetActive(false);
    // Called directly, so the listener has a choice even if the player never picks: with "1"
    // preset and "3" tapped it hears "1", then "3".
    choose(presetAvatar, true);
    profileName->SetText("");
    // No handlers for cancel or confirm: a pick takes effect as soon as it is made.
    editProfileAvatarPopup->Setup(choose, {}, {}, [this] { return CanChangeAvatar(); });
    editProfileAvatarPopup->ShowAsCurrent(presetAvatar);
}

bool Popup_Profile::CanChangeAvatar() const {
    return avatarSpine->CanSetNewDataAsset();
}

// dataSection and editAvatarSection swap places, and OnEditAvatarButtonClick reads the first to
// tell which state holds. The inventory button returns only if there is an inventory.
void Popup_Profile::GoToEditAvatarState(bool state) {
    isEditingAvatar_ = state;
    footer->SetActive(!state);
    inventoryButton->SetActive(!state && inventory_);
    dataSection->SetActive(!state);
    editAvatarSection->SetActive(state);
}

void Popup_Profile::OnEditAvatarButtonClick(bool closeOnConfirm) {
    // A hidden data section means the choice is already open: this press leaves it and drops the
    // preview.
    if (!dataSection->IsActiveSelf()) {
        SetAvatar(currentAvatarId, true);
        return GoToEditAvatarState(false);
    }
    // Undoes the preview but does not leave the editing state; that is up to done.
    const auto cancel = [this] {
        ReportFirstSessionStep(foundation::micro_events::BackButtonAvatarSelectionFunnel(), this);
        SetAvatar(currentAvatarId, true);
    };
    const auto done = [this, closeOnConfirm](bool apply, const std::string& avatarId) {
        // Stored before either exit, so a later cancel returns to the confirmed avatar and not to
        // the former one.
        if (apply) currentAvatarId = avatarId;
        // Just a confirmed choice closes the card; an abandoned one returns to it even with
        // closeOnConfirm.
        if (apply && closeOnConfirm) return Dismiss();
        GoToEditAvatarState(false);
    };
    GoToEditAvatarState(true);
    ReportFirstSessionStep(foundation::micro_events::AvatarSelectionFunnel(), this);
    editProfileAvatarPopup->Setup(Bind(this, &Popup_Profile::SetAvatar), Bind(this, cancel), Bind(this, done),
                                  [this] { return CanChangeAvatar(); });
}

void Popup_Profile::OnBackPressed() {
    isEditingAvatar_ ? editProfileAvatarPopup->OnBack() : BackButtonOnclick();
}

void Popup_Profile::OpenInventory() {
    inventory_->Present();
}

void Popup_Profile::Back() {
    // Peels off one layer at a press: the open inventory, then the avatar choice, then the card.
    if (inventory_ && inventory_->IsOpen()) return inventory_->Close();
    isEditingAvatar_ ? editProfileAvatarPopup->OnBack() : BasePopup::Back();
}

void Popup_Profile::OnEditNameButtonClick() {
    // Runs with the price the server has sent. The overlay comes down before the card is tested,
    // so it cannot stay up when the card was closed while waiting.
    const auto askForName = [card = Ref(this)](int cost) {
        data::Overlay().StopShowingLoadingOverlay();
        if (!card) return;
        if (auto* popup = foundation::Popups().OpenPopup<Popup_EditProfileName>()) popup->Setup(cost);
    };
    const auto apologize = [] {
        data::OpenMessagePopup().Setup({.Title = "خطا",
                                        .Content = "اشکال در برقراری ارتباط با سرور. مجددا تلاش کنید",
                                        .ConfirmButtonAction = [] {}});
    };
    data::Overlay().StartShowingLoadingOverlay();
    foundation::ServiceLocator::Find<server::UserAccountManager>().SendGetChangeProfileRequest(
        askForName, data::AfterOverlay(Bind(this, apologize)));
}

}  // namespace dezaz::meta
