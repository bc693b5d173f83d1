/*
 * Lets the player pick the normal or the VIP plan, then a duration, and buy it through the view
 * model. A tap on a tab goes through SelectPlan to the picker, whose SelectionChanged comes back
 * to refresh the purchase button. That button also follows the Purchasing state, and a failed
 * creation opens an error popup.
 */
#include "rooms/views/create/ChooseRoomTypeView.h"

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/viewmodels/create/ChooseRoomTypeViewModel.h"
#include "rooms/viewmodels/create/CreateRoomErrorCatalog.h"
#include "rooms/views/ConfirmPopupView.h"
#include "rooms/views/RoomChoiceView.h"
#include "rooms/views/create/RoomPlanPicker.h"

namespace dezaz::rooms {
namespace {

void ShowCreateRoomError(const std::string& reason, const std::string& code) {
    ConfirmPopupView& popup = ConfirmPopupView::Open("خطا در ساخت اتاق", reason);
    ButtonType type = ButtonType::Primary;
    for (const ErrorPopupAction action : CreateRoomErrorCatalog::Resolve(code)) {
        if (action == ErrorPopupAction::Close) {
            popup.AddCloseButton("متوجه شدم", type);
        } else {
            // The shop lies under the rooms, and cannot be opened from here.
            popup.AddButton("متوجه شدم", [] { Log::Warning("go to shop"); }, type);
        }
        // Only the first button is primary. The ones after it are secondary.
        type = ButtonType::Secondary;
    }
    popup.SetBackCallback(Bind(&popup, &ConfirmPopupView::Close));
}

}  // namespace

REFLECT(ChooseRoomTypeView, Base(RoomDialog), normalPlan_, vipPlan_, picker_, purchaseButton_, Operation(OnBack),
        Operation(Purchase))

void ChooseRoomTypeView::Initialize(std::shared_ptr<ChooseRoomTypeViewModel> viewModel) {
    viewModel_ = std::move(viewModel);
    viewModel_->Purchasing.Changed().Connect(this, [this](bool) { RefreshPurchaseButton(); });
    viewModel_->CreationFailed.Connect(this, ShowCreateRoomError);
    // Connected before the first SelectPlan, so the choice made by the picker itself is also
    // heard.
    picker_->SelectionChanged.Connect(this, &ChooseRoomTypeView::RefreshPurchaseButton);

    const PlanOffer& offer = viewModel_->Offer;
    BindTab(*normalPlan_, offer.NormalPlan(), "عادی");
    BindTab(*vipPlan_, offer.VipPlan(), "VIP");
    // The normal plan is preferred. With neither plan on offer, SelectPlan returns at once and the
    // picker stays unfilled.
    SelectPlan(offer.NormalPlan() ? offer.NormalPlan() : offer.VipPlan());
    // Covers the case without a plan, in which no signal from the picker has set the button.
    RefreshPurchaseButton();
}

void ChooseRoomTypeView::OnBack() {
    Tutorial().NotifyContext(RoomTutorialContext::CreateRoom);
    Close();
}

void ChooseRoomTypeView::BindTab(RoomChoiceView& tab, const PlanDetail* plan, const std::string& fallbackName) {
    tab.SetText(plan && !IsBlank(plan->PlanName) ? plan->PlanName : fallbackName);
    // The tab keeps this pointer, so the plan must stay alive as long as the tab can be tapped. A
    // tab without a plan does nothing when tapped.
    tab.SetCallback([this, plan] { SelectPlan(plan); });
}

void ChooseRoomTypeView::SelectPlan(const PlanDetail* plan) {
    if (!plan) return;
    normalPlan_->SetSelectedState(!plan->IsVip);
    vipPlan_->SetSelectedState(plan->IsVip);
    picker_->Show(*plan, viewModel_->Offer);
}

void ChooseRoomTypeView::RefreshPurchaseButton() {
    // Both conditions matter: a duration may lack a price, and a second tap during a purchase must
    // not start another.
    purchaseButton_->SetInteractable(picker_->SelectedPriceId() && !viewModel_->Purchasing.IsBusy());
}

void ChooseRoomTypeView::Purchase() {
    Tutorial().NotifyAction(RoomTutorialStepId::RoomTypeCreateButton);
    // Counts on the button being disabled while no price is chosen, since value() throws on an
    // empty optional.
    viewModel_->PurchasePlan(picker_->SelectedPriceId().value());
}

}  // namespace dezaz::rooms
