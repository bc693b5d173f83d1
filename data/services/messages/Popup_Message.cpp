/*
 * Opens the general message dialog and fills it from a DialogDto. The long Setup only packs its
 * arguments for the short one, which sets the texts, stores the two actions and shows the buttons
 * that have one. A tap on confirm or cancel starts the closing and then runs the stored action.
 */
#include "data/services/messages/Popup_Message.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/GeneralStaticTexts.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/UiSound.h"

namespace dezaz::data {
namespace {

// Only the placeholder is swapped for the usual caption. Any other text is kept, even an empty
// one.
std::string CaptionOr(const std::string& caption, const char* usual) {
    return caption == DialogDto::defaultCaption ? usual : caption;
}

}  // namespace

REFLECT(Popup_Message, Base(foundation::BasePopup), title, Content, confirmButtonTitle, cancelButtonTitle, confirm,
        cancel, xButton, Operation(OnRetryButtonClick), Operation(OnCancleButtonClick), Operation(OnXbuttonClick))

Popup_Message& OpenMessagePopup() {
    // Going through a Ref turns a failed opening into an exception, where a bare null pointer
    // would be undefined behaviour.
    return *Ref(foundation::Popups().OpenPopup<Popup_Message>());
}

Popup_Message& OpenBlockingMessagePopup() {
    Popup_Message& popup = OpenMessagePopup();
    popup.DisableBackgroundClose()->DisableBackButton();
    return popup;
}

Popup_Message* Popup_Message::Setup(std::string titleText, std::string content, std::string confirmCaption,
                                    std::string cancelCaption, Action confirmAction, Action cancelAction,
                                    Action onSetupAction, float waitTime, bool mustDisableBackgroundButton,
                                    Action onCloseAction) {
    return Setup({std::move(titleText), std::move(content), std::move(confirmCaption), std::move(cancelCaption),
                  std::move(confirmAction), std::move(cancelAction), std::move(onSetupAction), waitTime,
                  mustDisableBackgroundButton, std::move(onCloseAction)});
}

Popup_Message* Popup_Message::Setup(const DialogDto& dialog) {
    // Runs at once, before any text or button changes, and does not wait for a tap.
    Call(dialog.OnSetupAction);
    foundation::PlayUiSound(SoundType::OpenPopup);
    Content->SetText(dialog.Content);
    title->SetText(dialog.Title);
    // An empty title hides the ribbon too, so that no bare strip is left. A popup without an
    // object of that name is left as it is.
    if (SceneObject* ribbon = GetObject().Find("ribbon")) ribbon->SetActive(!dialog.Title.empty());
    confirmButtonTitle->SetText(CaptionOr(dialog.ConfirmButtonTitle, foundation::GeneralStaticTexts::Confirm));
    cancelButtonTitle->SetText(CaptionOr(dialog.CancelButtonTitle, foundation::GeneralStaticTexts::Close));
    confirmButtonAction_ = dialog.ConfirmButtonAction;
    cancelButtonAction_ = dialog.CancelButtonAction;

    confirm->SetActive(confirmButtonAction_ != nullptr);
    cancel->SetActive(cancelButtonAction_ != nullptr);
    // The exact opposite of the two lines above: with neither action there would be no button left
    // to close the popup by.
    xButton->SetActive(!confirmButtonAction_ && !cancelButtonAction_);
    // The flag can only switch background closing off. False leaves an earlier
    // DisableBackgroundClose in force.
    if (dialog.MustDisableBackgroundButton) DisableBackgroundClose();
    return this;
}

// Closing starts first, so that an action that fails cannot keep a popup whose only way out it is.
void Popup_Message::OnRetryButtonClick() {
    Dismiss();
    Call(confirmButtonAction_);
}

void Popup_Message::OnCancleButtonClick() {
    Dismiss();
    Call(cancelButtonAction_);
}

}  // namespace dezaz::data
