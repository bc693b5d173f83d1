#pragma once

#include <string>

#include "engine/reactive/Subscription.h"
#include "rooms/views/RoomDialog.h"

namespace dezaz {
class Button;
}

namespace dezaz::data {
class FixedCustomRTLInputField;
}

namespace dezaz::rooms {

class RoomEditSettingsViewModel;

// Renames the room on a screen of its own. The settings do the same in place.
class RoomEditSettingsView final : public RoomDialog {
public:
    static constexpr auto category = ViewCategory::Shared;

    void Initialize(std::shared_ptr<RoomEditSettingsViewModel> viewModel, std::string presentName);

private:
    REFLECTED(RoomEditSettingsView)

    Ref<data::FixedCustomRTLInputField> nameInputField_;
    Ref<Button> confirmBtn_;

    std::shared_ptr<RoomEditSettingsViewModel> viewModel_;
    Subscription canConfirm_;
};

}  // namespace dezaz::rooms
