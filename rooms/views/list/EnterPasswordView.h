/*
 * Declares the dialog that asks for a room's password; Initialize wires it to a view model and
 * SetRoom says which room it is for.
 */
#pragma once

#include "engine/reactive/Subscription.h"
#include "rooms/views/RoomDialog.h"

namespace dezaz {
class Button;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class FixedCustomRTLInputField;
}

namespace dezaz::rooms {

class EnterPasswordViewModel;

class EnterPasswordView final : public RoomDialog {
public:
    static constexpr auto category = ViewCategory::RoomList;

    void Initialize(std::shared_ptr<EnterPasswordViewModel> viewModel);
    void SetRoom(std::string name, const std::string& imageId);

private:
    REFLECTED(EnterPasswordView)

    Ref<Label> roomNameText_;
    Ref<Image> roomImage_;
    Ref<Button> confirmBtn_;
    Ref<data::FixedCustomRTLInputField> passwordInput_;

    // Null until Initialize. The button and input handlers read it through this member each time
    // they run.
    std::shared_ptr<EnterPasswordViewModel> viewModel_;
    Subscription canJoin_;
};

}  // namespace dezaz::rooms
