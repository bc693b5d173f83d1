#pragma once

#include "classic/ui/TimedStep.h"
#include "classic/views/DialogueConfigs.h"
#include "data/services/widgets/BasePresenter.h"
#include "engine/reflect/Reflected.h"

namespace dezaz {
class Control;
class Label;
}  // namespace dezaz

namespace dezaz::classic {

// Base of a dialogue's buttons and toggles. One whose answer needs a player waits until one is selected.
class DialogueOption : public data::BasePresenter {
public:
    using Handler = Callback<const DialogueCallbackModel&>;

    void SetCanSelect(bool state);
    bool CanClickButton() const { return callback.CanAct(); }
    void ChangeCallbackData(DialogueCallbackModel model) { callback = std::move(model); }

protected:
    void SetupOption(const std::string& text, DialogueCallbackModel model, Handler onPressed);
    void OnClick();

    // The storyteller acknowledges the press.
    bool isConfirmed = true;

private:
    REFLECTED(DialogueOption)

    void Update() override;

    Ref<Control> control;
    Ref<Label> label;
    DialogueCallbackModel callback;
    Handler onPressed_;
    bool canSelect = true;
};

}  // namespace dezaz::classic
