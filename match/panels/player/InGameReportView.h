#pragma once

#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Button;
class LoadStateView;
class TextInput;
class Toggle;
}  // namespace dezaz

namespace dezaz::match {

// The reasons for a report to tick, and a line to describe it.
class InGameReportView final : public PopupView {
public:
    // One that has been reported already cannot be ticked.
    void AddOption(std::string label, int index, bool isAvailable);
    // In place of the spinner. Without any, it offers to try again.
    void ShowOptions();
    std::vector<int> TickedReasons() const;
    std::string Description() const;
    // Keeps the send button off while a report is on its way.
    void SetBusy(bool isBusy);

    Action onRetry;
    Action onSubmit;

private:
    REFLECTED(InGameReportView)
    struct Option {
        int index;
        Ref<Toggle> row;
    };

    void Retry() { Call(onRetry); }
    void Submit() { Call(onSubmit); }
    void RefreshSendButton();

    Ref<SceneObject> optionsHolderParent;
    Ref<LoadStateView> state;
    Ref<TextInput> inputField;
    Ref<Button> sendButton;
    std::vector<Option> options_;
    bool isBusy_ = false;
};

}  // namespace dezaz::match
