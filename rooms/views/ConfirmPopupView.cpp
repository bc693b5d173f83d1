/*
 * Shows one reused dialog that callers build up anew for each question. Open clears it through
 * Show and sets the texts; the caller then adds buttons, a toggle or a way back. Anything added
 * before Show is lost.
 */
#include "rooms/views/ConfirmPopupView.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Toggle.h"
#include "rooms/views/ViewFactory.h"

namespace dezaz::rooms {

REFLECT(ConfirmPopupView, Base(RoomDialog), titleText_, detailText_, buttonHolder_, backBtn_, toggleOptionRow_,
        toggleLabel_)

ConfirmPopupView& ConfirmPopupView::Open(std::string title, std::string detail) {
    ConfirmPopupView& popup = *Views().GetOrCreateView<ConfirmPopupView>();
    popup.Show();
    popup.SetPopupLabel(std::move(title));
    popup.SetDetailText(std::move(detail));
    return popup;
}

void ConfirmPopupView::Show() {
    RoomDialog::Show();
    backBtn_->SetActive(false);
    toggleOptionRow_->SetActive(false);
    // The list is emptied along with the buttons, or OnBack would count those of the former
    // question.
    for (const auto& button : std::exchange(buttons_, {})) button->SetActive(false);
    buttonHolder_->DestroyChildren();
}

void ConfirmPopupView::SetPopupLabel(std::string title) {
    titleText_->SetText(std::move(title));
}

void ConfirmPopupView::SetDetailText(std::string detail) {
    detailText_->SetText(std::move(detail));
}

ConfirmPopupButtonView* ConfirmPopupView::AddButton(std::string text, Action action, ButtonType type) {
    auto* button = Instantiate<ConfirmPopupButtonView>(buttonHolder_);
    button->Setup(std::move(text), std::move(action), type);
    buttons_.push_back(button);
    return button;
}

ConfirmPopupButtonView* ConfirmPopupView::AddCloseButton(std::string text, ButtonType type) {
    return AddButton(std::move(text), Bind(this, &ConfirmPopupView::Close), type);
}

void ConfirmPopupView::SetBackCallback(Action action) {
    backBtn_->SetListener(this, [action] { Call(action); });
    backBtn_->SetActive(true);
}

Toggle* ConfirmPopupView::AddToggleOption(std::string label, bool initialState) {
    toggleLabel_->SetText(std::move(label));
    // The toggle is shared by successive questions, so the former listeners have to go. Callers
    // connect theirs after this call, and setting the initial state does not notify.
    toggleOptionRow_->onValueChanged.DisconnectAll();
    toggleOptionRow_->SetIsOnWithoutNotify(initialState);
    toggleOptionRow_->SetActive(true);
    return toggleOptionRow_.Get();
}

void ConfirmPopupView::OnBack() {
    if (backBtn_->IsActive()) return backBtn_->Click();
    // A single button is taken as the answer to a notice. With two buttons and no back button,
    // nothing happens.
    if (buttons_.size() == 1) buttons_.front()->Click();
}

}  // namespace dezaz::rooms
