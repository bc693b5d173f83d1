/*
 * Collects the content of a dialog through chained setters, and creates the dialog only in Build.
 * Build leaves the collected values as they are, so each call makes another dialog with the same
 * content.
 */
#include "match/panels/dialogs/MessageDialogBuilder.h"

#include "engine/templates/Instantiate.h"
#include "match/assets/AuthoredAssets.h"
#include "match/bootstrap/MatchScene.h"
#include "match/panels/MatchPanels.h"
#include "match/panels/dialogs/PopupButtonView.h"

namespace dezaz::match {

MessageDialogBuilder& MessageDialogBuilder::SetTitle(std::string title) {
    title_ = std::move(title);
    return *this;
}

MessageDialogBuilder& MessageDialogBuilder::SetMessage(std::string message) {
    message_ = std::move(message);
    return *this;
}

MessageDialogBuilder& MessageDialogBuilder::SetCanForceClose(bool canForceClose) {
    canForceClose_ = canForceClose;
    return *this;
}

MessageDialogBuilder& MessageDialogBuilder::SetButtonsLayout(ButtonsLayoutStyle layout) {
    buttonsLayoutStyle_ = layout;
    return *this;
}

MessageDialogBuilder& MessageDialogBuilder::AddMessageDialogButton(MessageDialogButton button) {
    buttons_.push_back(std::move(button));
    return *this;
}

MessageDialogView& MessageDialogBuilder::Build() const {
    MessageDialogView& dialog = *Instantiate<MessageDialogView>(scene_.Get<MatchPanels>().dialogs);
    // Without a title or message the template's own text stays.
    if (!title_.empty()) dialog.SetTitle(title_);
    if (!message_.empty()) dialog.SetMessage(message_);
    dialog.SetCanForceClose(canForceClose_);
    for (const MessageDialogButton& button : buttons_) {
        // The layout is read only now, so it holds for all buttons, whether it was set before or
        // after they were added.
        PopupButtonView& view = dialog.AddButton(buttonsLayoutStyle_);
        view.SetText(button.text);
        // A background without an asset leaves the button with its template's skin.
        if (auto* look = scene_.Assets<ButtonAssetContainer>().FindAsset(button.background)) view.SetSkin(look->skin);
        // The action is copied because the click may come after the builder is gone. Hide is
        // called first, then the action.
        view.SetOnClick([&dialog, action = button.onClick] {
            dialog.Hide();
            Call(action);
        });
    }
    return dialog;
}

}  // namespace dezaz::match
