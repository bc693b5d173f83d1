/*
 * Runs the form for a new room. Typed text and toggles go to the view model, whose CanCreate comes
 * back by subscription to enable the confirm button. Errors are not pushed: ShowError reads the
 * current one when a field is submitted and puts it on the field it belongs to.
 */
#include "rooms/views/create/CreateRoomView.h"

#include "data/assets/resolution/AvatarSprite.h"
#include "data/services/widgets/FixedCustomRTLInputField.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Toggle.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomListNavigation.h"
#include "rooms/tutorial/RoomTutorialInputGate.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/viewmodels/OwnAvatar.h"
#include "rooms/views/PasswordRow.h"

namespace dezaz::rooms {

REFLECT(CreateRoomView, Base(RoomDialog), roomNameInput_, passwordRow_, roomImage_, confirmBtn_, isPrivateBtn_,
        Operation(OnBack), Operation(SetPrivate), Operation(SetCanJoinWithDeepLink), Operation(Confirm),
        Operation(ShowInfo))

void CreateRoomView::Initialize(const std::string& roomName, Naming naming) {
    canCreate_ = viewModel_.CanCreate.SubscribeTo([this](bool canCreate) { confirmBtn_->SetInteractable(canCreate); });

    // A field drops its error with every key, so errors are shown when the editing ends.
    roomNameInput_->OnValueChanged = [this](std::string text) { viewModel_.UpdateRoomName(std::move(text)); };
    roomNameInput_->OnSubmit = [this](const std::string&) { ShowError(); };
    passwordRow_->input->OnValueChanged = [this](std::string text) { viewModel_.UpdateRoomPassword(std::move(text)); };
    passwordRow_->input->OnSubmit = [this](const std::string&) {
        passwordInteracted_ = true;
        ShowError();
    };
    // The handlers are attached by now, so a change raised by this text can reach the view model.
    roomNameInput_->SetText(roomName);
    roomNameInput_->SetReadOnly(naming == Naming::Fixed);
    // Not awaited, so Initialize does not wait for the avatar.
    ShowOwnAvatar();
}

void CreateRoomView::OnBack() {
    Tutorial().NotifyContext(RoomTutorialContext::RoomList);
    Close();
}

Task<> CreateRoomView::ShowOwnAvatar() {
    const std::string avatarId = co_await LoadOwnAvatarId();
    roomImage_->SetSprite(data::AvatarSprite(avatarId));
}

void CreateRoomView::ShowError() {
    const ErrorMessageType error = viewModel_.ErrorMessage.Value();
    auto& password = *passwordRow_->input;
    // Both fields are cleared first, since the error may have moved from one to the other since
    // the last submit.
    roomNameInput_->ResetError();
    password.ResetError();
    // If the name is submitted while the model reports PasswordRequired, nothing is shown until
    // the password field has been submitted too.
    if (IsPasswordError(error) && !passwordInteracted_) return;
    using enum ErrorMessageType;
    switch (error) {
        case RoomNameRequired: return roomNameInput_->InvokeError("نام روم باید بین 3 تا 13 کاراکتر باشد");
        case RoomNameTooShort: return roomNameInput_->InvokeError("نام روم باید حداقل 3 کاراکتر باشد");
        case PasswordRequired: return password.InvokeError("رمز عبور الزامی است و باید بین 3 تا 12 کاراکتر باشد");
        case PasswordTooLong: return password.InvokeError("رمز عبور باید حداکثر 12 کاراکتر باشد");
        // Other values belong to no field here and leave both without an error.
        default: return;
    }
}

void CreateRoomView::SetPrivate(bool isPrivate) {
    // The toggle has already flipped when this runs. While the tutorial restricts input it is put
    // back, from true to false for example, without a notification that would call this method
    // again.
    if (!RoomTutorialInputGate::AllowsFreeInteraction()) return isPrivateBtn_->SetIsOnWithoutNotify(!isPrivate);
    viewModel_.SetJoinType(isPrivate ? JoinType::Private : JoinType::Public);
    // Each switch starts afresh, so an earlier submit of the password does not bring its error
    // back at once.
    passwordInteracted_ = false;
    passwordRow_->input->ResetError();
    passwordRow_->SetShown(isPrivate);
}

void CreateRoomView::SetCanJoinWithDeepLink(bool canJoin) {
    viewModel_.SetCanJoinViaDeepLink(canJoin);
}

void CreateRoomView::Confirm() {
    // The tutorial hears of the tap before the creation starts.
    Tutorial().NotifyAction(RoomTutorialStepId::ConfirmCreateRoom);
    viewModel_.ConfirmCreateRoom();
}

void CreateRoomView::ShowInfo() {
    Services().createNavigation->ShowCreateRoomInfo();
}

}  // namespace dezaz::rooms
