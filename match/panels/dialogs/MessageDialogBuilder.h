#pragma once

#include <string>
#include <vector>

#include "match/assets/AssetIdentifiers.h"
#include "match/panels/dialogs/MessageDialogView.h"

namespace dezaz::match {

class MatchScene;

// A press hides the dialog and then runs the action.
struct MessageDialogButton {
    std::string text;
    ButtonAssetIdentifier background = ButtonAssetIdentifier::None;
    Action onClick;
};

// Make one for each dialog, so that no dialog can inherit another's buttons:
//
//   MessageDialogBuilder(scene).SetMessage(...).AddMessageDialogButton({"تایید", Green, action}).Build().Show();
class MessageDialogBuilder {
public:
    explicit MessageDialogBuilder(MatchScene& scene) : scene_(scene) {}

    // An empty text leaves the template's own.
    MessageDialogBuilder& SetTitle(std::string title);
    MessageDialogBuilder& SetMessage(std::string message);
    MessageDialogBuilder& SetCanForceClose(bool canForceClose);
    MessageDialogBuilder& SetButtonsLayout(ButtonsLayoutStyle layout);
    MessageDialogBuilder& AddMessageDialogButton(MessageDialogButton button);
    // The dialog is not shown yet.
    MessageDialogView& Build() const;

private:
    MatchScene& scene_;
    std::string title_;
    std::string message_;
    bool canForceClose_ = false;
    ButtonsLayoutStyle buttonsLayoutStyle_ = ButtonsLayoutStyle::Horizontal;
    std::vector<MessageDialogButton> buttons_;
};

}  // namespace dezaz::match
