/*
 * Declares the dialog for editing a room's settings. Its widgets are reflected fields, and
 * Initialize supplies the view model that the private methods read from and write to.
 */
#pragma once

#include <string>

#include "engine/reactive/Subscription.h"
#include "rooms/viewmodels/ErrorMessageType.h"
#include "rooms/views/RoomDialog.h"

namespace dezaz {
class Button;
class Image;
class Label;
class Toggle;
}  // namespace dezaz

namespace dezaz::data {
class FixedCustomRTLInputField;
}

namespace dezaz::rooms {

class PasswordRow;
class RoomSettingsViewModel;

class RoomSettingsView final : public RoomDialog {
public:
    static constexpr auto category = ViewCategory::RoomLobby;

    // For a view model that has loaded its room.
    void Initialize(std::shared_ptr<RoomSettingsViewModel> viewModel);
    // Hides or shows the rename button and leaves the other settings as they are.
    void SetRoomNameReadOnly(bool isReadOnly);

private:
    REFLECTED(RoomSettingsView)
    void BindProperties();
    void BindInputs();
    // A button that does nothing during the tour.
    void BindButton(Button& button, Action action);
    void RefreshPasswordHint();
    void ShowPasswordError();
    void SetRenaming(bool isRenaming);
    void OnSaved();

    // The widget fields are also named in the REFLECT list of the source file, so renaming one
    // here means renaming it there.
    Ref<Image> roomImage_;
    Ref<Label> roomNameText_;
    Ref<data::FixedCustomRTLInputField> roomNameInput_;
    Ref<Label> detailRoomText_;
    Ref<PasswordRow> passwordRow_;
    Ref<Toggle> isPrivateBtn_;
    Ref<Toggle> canJoinViaDeepLinkBtn_;
    Ref<Toggle> readyRoomBtn_;
    Ref<Button> changeRoomInfoBtn_;
    Ref<Button> changeRoomToVip_;
    Ref<Button> confirmButton_;
    Ref<Button> inviteBtn_;
    Ref<Button> exitBtn_;

    // Shared ownership keeps the view model alive while the inputs are bound to its bare pointer.
    std::shared_ptr<RoomSettingsViewModel> viewModel_;
    // Subscriptions to the properties of the current view model; disposed of first in Initialize.
    DisposableGroup disposables_;
};

}  // namespace dezaz::rooms
