#pragma once

#include <vector>

#include "rooms/views/ConfirmPopupButtonView.h"
#include "rooms/views/RoomDialog.h"

namespace dezaz {
class Toggle;
}

namespace dezaz::rooms {

// The rooms' one dialog for questions and errors. Its buttons do not close it by themselves.
class ConfirmPopupView final : public RoomDialog {
public:
    static constexpr auto category = ViewCategory::Shared;

    // Shows the dialog, in place of what it showed before.
    static ConfirmPopupView& Open(std::string title, std::string detail);

    // Takes the former buttons and options away, so it comes first.
    void Show() override;
    void SetPopupLabel(std::string title);
    void SetDetailText(std::string detail);
    ConfirmPopupButtonView* AddButton(std::string text, Action action, ButtonType type = ButtonType::Primary);
    ConfirmPopupButtonView* AddCloseButton(std::string text, ButtonType type = ButtonType::Primary);
    // Shows the close button, which runs this.
    void SetBackCallback(Action action);
    Toggle* AddToggleOption(std::string label, bool initialState);
    // A question without a way back has to be answered; a notice counts as read.
    void OnBack() override;

private:
    REFLECTED(ConfirmPopupView)

    Ref<Label> titleText_;
    Ref<Label> detailText_;
    Ref<SceneObject> buttonHolder_;
    Ref<Button> backBtn_;
    Ref<Toggle> toggleOptionRow_;
    Ref<Label> toggleLabel_;
    std::vector<Ref<ConfirmPopupButtonView>> buttons_;
};

}  // namespace dezaz::rooms
