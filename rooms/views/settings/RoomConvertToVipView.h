/*
 * Declares the dialog that offers a room's VIP upgrade. It shares ownership of its view model,
 * whose callbacks and purchase call it uses after Initialize has returned.
 */
#pragma once

#include "rooms/views/RoomDialog.h"

namespace dezaz {
class Button;
}

namespace dezaz::rooms {

class RoomConvertToVipViewModel;
class RoomPlanPicker;

class RoomConvertToVipView final : public RoomDialog {
public:
    static constexpr auto category = ViewCategory::Shared;

    void Initialize(std::shared_ptr<RoomConvertToVipViewModel> viewModel);

private:
    REFLECTED(RoomConvertToVipView)
    void RefreshUpgradeButton();
    void Upgrade();

    Ref<RoomPlanPicker> picker_;
    Ref<Button> upgradeButton_;

    std::shared_ptr<RoomConvertToVipViewModel> viewModel_;
};

}  // namespace dezaz::rooms
