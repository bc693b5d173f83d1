/*
 * Joins two plan tabs, a duration picker and a purchase button to one view model. Initialize has
 * to come before any tap, because the handlers use that model.
 */
#pragma once

#include "rooms/views/RoomDialog.h"

namespace dezaz {
class Button;
}

namespace dezaz::rooms {

class ChooseRoomTypeViewModel;
class RoomChoiceView;
class RoomPlanPicker;
struct PlanDetail;

class ChooseRoomTypeView final : public RoomDialog {
public:
    static constexpr auto category = ViewCategory::RoomList;

    void Initialize(std::shared_ptr<ChooseRoomTypeViewModel> viewModel);
    void OnBack() override;

private:
    REFLECTED(ChooseRoomTypeView)
    void BindTab(RoomChoiceView& tab, const PlanDetail* plan, const std::string& fallbackName);
    // Null is ignored and leaves the present choice as it is.
    void SelectPlan(const PlanDetail* plan);
    // Runs on a change of the picker's choice and on a change of the Purchasing state.
    void RefreshPurchaseButton();
    void Purchase();

    Ref<RoomChoiceView> normalPlan_;
    Ref<RoomChoiceView> vipPlan_;
    Ref<RoomPlanPicker> picker_;
    Ref<Button> purchaseButton_;

    std::shared_ptr<ChooseRoomTypeViewModel> viewModel_;
};

}  // namespace dezaz::rooms
