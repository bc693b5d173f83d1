/*
 * Lets the player pick a price of the VIP plan and start the purchase. A new selection and a
 * change of the purchasing state both lead to RefreshUpgradeButton, which reads the two conditions
 * afresh.
 */
#include "rooms/views/settings/RoomConvertToVipView.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "rooms/viewmodels/settings/RoomConvertToVipViewModel.h"
#include "rooms/views/create/RoomPlanPicker.h"

namespace dezaz::rooms {

REFLECT(RoomConvertToVipView, Base(RoomDialog), picker_, upgradeButton_, Operation(Upgrade))

void RoomConvertToVipView::Initialize(std::shared_ptr<RoomConvertToVipViewModel> viewModel) {
    viewModel_ = std::move(viewModel);
    viewModel_->Purchasing.Changed().Connect(this, [this](bool) { RefreshUpgradeButton(); });
    picker_->SelectionChanged.Connect(this, &RoomConvertToVipView::RefreshUpgradeButton);
    // Without a VIP plan the picker is not filled.
    if (const PlanDetail* plan = viewModel_->Offer.VipPlan()) picker_->Show(*plan, viewModel_->Offer);
    RefreshUpgradeButton();
}

void RoomConvertToVipView::RefreshUpgradeButton() {
    upgradeButton_->SetInteractable(picker_->SelectedPriceId() && !viewModel_->Purchasing.IsBusy());
}

void RoomConvertToVipView::Upgrade() {
    // The value() call needs a selected price; the button is disabled without one.
    viewModel_->ConvertToVip(picker_->SelectedPriceId().value());
}

}  // namespace dezaz::rooms
