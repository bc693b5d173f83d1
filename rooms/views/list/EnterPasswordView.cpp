/*
 * Ties a password dialog to its view model. What is typed goes to the view model, whose CanJoin
 * switches the confirm button and whose JoinedSuccessfully closes the dialog. SetRoom fills in the
 * name and picture without the view model, so it may come before or after Initialize.
 */
#include "rooms/views/list/EnterPasswordView.h"

#include "data/assets/resolution/AvatarSprite.h"
#include "data/services/widgets/FixedCustomRTLInputField.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/TextInput.h"
#include "rooms/viewmodels/list/EnterPasswordViewModel.h"

namespace dezaz::rooms {

REFLECT(EnterPasswordView, Base(RoomDialog), roomNameText_, roomImage_, confirmBtn_, passwordInput_)

void EnterPasswordView::Initialize(std::shared_ptr<EnterPasswordViewModel> viewModel) {
    viewModel_ = std::move(viewModel);
    viewModel_->JoinedSuccessfully.Connect(this, &EnterPasswordView::Close);
    canJoin_ = viewModel_->CanJoin.SubscribeTo([this](bool canJoin) { confirmBtn_->SetInteractable(canJoin); });
    confirmBtn_->SetListener(this, [this] { viewModel_->JoinRoomCommand.Execute(); });

    passwordInput_->Clear();
    passwordInput_->OnValueChanged = [this](std::string text) { viewModel_->UpdateRoomPassword(std::move(text)); };
    // Submitting the field only shows or clears the password error. Joining is left to the confirm
    // button, which is off while CanJoin is false.
    passwordInput_->OnSubmit = [this](const std::string&) {
        const std::string& error = viewModel_->RoomPasswordError.Value();
        error.empty() ? passwordInput_->ResetError() : passwordInput_->InvokeError(error);
    };
}

void EnterPasswordView::SetRoom(std::string name, const std::string& imageId) {
    roomNameText_->SetText(std::move(name));
    roomImage_->SetSprite(data::AvatarSprite(imageId));
}

}  // namespace dezaz::rooms
