/*
 * Connects a name field and a confirm button to a view model: typed text goes in through
 * UpdateRoomName, CanConfirm switches the button, and OnConfirmed closes the dialog.
 */
#include "rooms/views/settings/RoomEditSettingsView.h"

#include "data/services/widgets/FixedCustomRTLInputField.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "rooms/viewmodels/settings/RoomEditSettingsViewModel.h"

namespace dezaz::rooms {

REFLECT(RoomEditSettingsView, Base(RoomDialog), nameInputField_, confirmBtn_)

void RoomEditSettingsView::Initialize(std::shared_ptr<RoomEditSettingsViewModel> viewModel, std::string presentName) {
    viewModel_ = std::move(viewModel);
    viewModel_->OnConfirmed.Connect(this, &RoomEditSettingsView::Close);
    canConfirm_ =
        viewModel_->CanConfirm.SubscribeTo([this](bool canConfirm) { confirmBtn_->SetInteractable(canConfirm); });
    confirmBtn_->SetListener(this, [this] { viewModel_->ConfirmCommand.Execute(); });
    // The present name is just a placeholder, so it does not count as typed text and is not passed
    // to UpdateRoomName here.
    nameInputField_->SetPlaceholderText(std::move(presentName));
    nameInputField_->OnValueChanged = [this](std::string text) { viewModel_->UpdateRoomName(std::move(text)); };
}

}  // namespace dezaz::rooms
