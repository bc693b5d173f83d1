#pragma once

#include "data/services/messages/DialogDto.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Label;
}

namespace dezaz::data {

// The generic dialog. A button shows for each action given; without any, the close button does.
class Popup_Message : public foundation::BasePopup {
public:
    // waitTime and onCloseAction have no effect.
    Popup_Message* Setup(std::string titleText, std::string content,
                         std::string confirmCaption = DialogDto::defaultCaption,
                         std::string cancelCaption = DialogDto::defaultCaption, Action confirmAction = {},
                         Action cancelAction = {}, Action onSetupAction = {}, float waitTime = 0,
                         bool mustDisableBackgroundButton = false, Action onCloseAction = {});
    Popup_Message* Setup(const DialogDto& dialog);

    void OnRetryButtonClick();
    void OnCancleButtonClick();
    virtual void OnXbuttonClick() { Dismiss(); }

protected:
    Ref<Label> title;
    Ref<Label> Content;
    Ref<Label> confirmButtonTitle;
    Ref<Label> cancelButtonTitle;
    Ref<Button> confirm;
    Ref<Button> cancel;
    Ref<Button> xButton;

private:
    REFLECTED(Popup_Message)

    Action confirmButtonAction_;
    Action cancelButtonAction_;
};

// Opens one, to be set up. Unlike OpenPopup it throws when that cannot be done.
Popup_Message& OpenMessagePopup();
// One that only its buttons close, for a question whose answer something waits for.
Popup_Message& OpenBlockingMessagePopup();

}  // namespace dezaz::data
