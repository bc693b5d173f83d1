/*
 * Declares the form for a new room, which owns its view model and moves values between that and
 * the widgets. Initialize attaches the handlers, so it must run before the player types.
 */
#pragma once

#include "rooms/viewmodels/create/CreateRoomViewModel.h"
#include "rooms/views/RoomDialog.h"

namespace dezaz {
class Button;
class Image;
class Toggle;
}  // namespace dezaz

namespace dezaz::data {
class FixedCustomRTLInputField;
}

namespace dezaz::rooms {

class PasswordRow;

class CreateRoomView final : public RoomDialog {
public:
    static constexpr auto category = ViewCategory::RoomList;

    // Fixed makes the name field read-only once it has been filled.
    enum class Naming { Free, Fixed };

    void Initialize(const std::string& roomName, Naming naming);
    void OnBack() override;

private:
    REFLECTED(CreateRoomView)
    Task<> ShowOwnAvatar();
    // Shows one error at most, after clearing both fields.
    void ShowError();
    void SetPrivate(bool isPrivate);
    void SetCanJoinWithDeepLink(bool canJoin);
    void Confirm();
    void ShowInfo();

    Ref<data::FixedCustomRTLInputField> roomNameInput_;
    Ref<PasswordRow> passwordRow_;
    Ref<Image> roomImage_;
    Ref<Button> confirmBtn_;
    Ref<Toggle> isPrivateBtn_;

    CreateRoomViewModel viewModel_;
    // A missing password is no mistake before the player has had his turn.
    bool passwordInteracted_ = false;
    // Declared after viewModel_ and so destroyed before it, which ends the subscription while the
    // model still exists.
    Subscription canCreate_;
};

}  // namespace dezaz::rooms
