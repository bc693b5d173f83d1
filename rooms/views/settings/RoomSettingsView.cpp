/*
 * Shows the settings of a room and hands what the user does to a shared view model. Initialize
 * drops the property subscriptions of an earlier view model and then wires two directions:
 * BindProperties carries values from the view model to the widgets, while BindInputs and
 * BindButton carry edits and taps back. A finished save returns through OnSaved, which empties the
 * password field and ends renaming; a failure returns through Failed and ends in a toast.
 */
#include "rooms/views/settings/RoomSettingsView.h"

#include "data/assets/resolution/AvatarSprite.h"
#include "data/services/widgets/FixedCustomRTLInputField.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Toggle.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/tutorial/RoomTutorialInputGate.h"
#include "rooms/viewmodels/settings/RoomEditSettingsViewModel.h"
#include "rooms/viewmodels/settings/RoomSettingsViewModel.h"
#include "rooms/views/PasswordRow.h"

namespace dezaz::rooms {
namespace {

// Text for a failure that brings no reason of its own. Codes without a case here, such as
// PasswordRequired, get the general text about saving, so the result is never null.
const char* SettingsFailureText(ErrorMessageType error) {
    switch (error) {
        case ErrorMessageType::DeleteRoomFailed: return "حذف اتاق با خطا همراه شد.";
        case ErrorMessageType::ExitRoomFailed: return "خروج از اتاق با خطا همراه شد.";
        case ErrorMessageType::ConvertToVipFailed: return "تبدیل اتاق به اتاق ویژه با خطا مواجه شد.";
        default: return "ذخیره تنظیمات اتاق با خطا همراه شد.";
    }
}

}  // namespace

REFLECT(RoomSettingsView, Base(RoomDialog), roomImage_, roomNameText_, roomNameInput_, detailRoomText_, passwordRow_,
        isPrivateBtn_, canJoinViaDeepLinkBtn_, readyRoomBtn_, changeRoomInfoBtn_, changeRoomToVip_, confirmButton_,
        inviteBtn_, exitBtn_)

void RoomSettingsView::Initialize(std::shared_ptr<RoomSettingsViewModel> viewModel) {
    // The group holds the subscriptions made in BindProperties. They end before the pointer
    // changes, so that an earlier view model stops writing to these widgets when the view is set
    // up again.
    disposables_.Dispose();
    viewModel_ = std::move(viewModel);
    viewModel_->OnRoomUpdated.Connect(this, &RoomSettingsView::OnSaved);
    viewModel_->Failed.Connect(this, [](ErrorMessageType error, const std::string& reason) {
        // The reason given with the failure wins; the fixed text steps in when that reason is
        // blank.
        Services().toast->Show(IsBlank(reason) ? SettingsFailureText(error) : reason, ToastType::Error);
    });
    roomImage_->SetSprite(data::AvatarSprite(viewModel_->SavedRoom().RoomImage));
    BindProperties();
    BindInputs();
    BindButton(*exitBtn_, [this] { viewModel_->LeaveRoom(); });
    BindButton(*inviteBtn_, [this] { viewModel_->ShareInviteLink(); });
    BindButton(*confirmButton_, [this] { viewModel_->ConfirmChangesCommand.Execute(); });
    BindButton(*changeRoomToVip_, [this] { viewModel_->OpenConvertToVipView(); });
    // Renaming is a mode of the view alone. The view model learns of it through the text typed
    // afterwards.
    BindButton(*changeRoomInfoBtn_, [this] { SetRenaming(true); });
}

void RoomSettingsView::SetRoomNameReadOnly(bool isReadOnly) {
    // This button is the one way into SetRenaming(true), so hiding it keeps the name a plain
    // label.
    changeRoomInfoBtn_->SetActive(!isReadOnly);
}

void RoomSettingsView::BindProperties() {
    // Puts each subscription into disposables_, which is what lets the next Initialize end them
    // all together.
    const auto follow = [this](const auto& property, auto show) { disposables_.Add(property.SubscribeTo(show)); };
    follow(viewModel_->CurrentRoomName, [this](const std::string& name) { roomNameText_->SetText(name); });
    follow(viewModel_->RoomDetail,
           [this](const std::string& text) { detailRoomText_->SetText(ToPersianDigits(text)); });
    // Set without notice because onValueChanged is wired to the view model's toggle methods: a
    // notifying set would send the value back as if the user had tapped the switch.
    follow(viewModel_->CanJoinViaDeepLink, [this](bool isOn) { canJoinViaDeepLinkBtn_->SetIsOnWithoutNotify(isOn); });
    follow(viewModel_->IsReadyRoom, [this](bool isOn) { readyRoomBtn_->SetIsOnWithoutNotify(isOn); });
    follow(viewModel_->IsVipRoom, [this](bool isVip) { changeRoomToVip_->SetActive(!isVip); });
    follow(viewModel_->CanInvite, [this](bool canInvite) { inviteBtn_->SetActive(canInvite); });
    follow(viewModel_->CanConfirm, [this](bool canConfirm) { confirmButton_->SetInteractable(canConfirm); });
    // One value drives three widgets: Private turns the switch on and shows the password row, and
    // another type turns it off and hides the row.
    follow(viewModel_->CurrentJoinType, [this](JoinType joinType) {
        isPrivateBtn_->SetIsOnWithoutNotify(joinType == JoinType::Private);
        passwordRow_->SetShown(joinType == JoinType::Private);
        RefreshPasswordHint();
    });
}

void RoomSettingsView::BindInputs() {
    isPrivateBtn_->onValueChanged.Connect(viewModel_.get(), &RoomSettingsViewModel::ToggleRoomType);
    canJoinViaDeepLinkBtn_->onValueChanged.Connect(viewModel_.get(), &RoomSettingsViewModel::ToggleCanJoinViaDeepLink);
    readyRoomBtn_->onValueChanged.Connect(viewModel_.get(), &RoomSettingsViewModel::ToggleReadyRoom);

    passwordRow_->input->OnValueChanged = Bind(viewModel_.get(), &RoomSettingsViewModel::UpdateRoomPassword);
    // Submitting the password shows what is wrong with it, if anything. Saving is left to the
    // confirm button.
    passwordRow_->input->OnSubmit = [this](const std::string&) { ShowPasswordError(); };
    roomNameInput_->OnValueChanged = Bind(viewModel_.get(), &RoomSettingsViewModel::UpdateRoomName);
    roomNameInput_->OnSubmit = [this](const std::string& name) {
        // An owner who leaves the field empty has changed his mind.
        if (name.empty()) {
            // The view model follows the typed text, so closing the field is not enough: the saved
            // name has to be put back, or a name typed and deleted again would stay there as a
            // pending change.
            viewModel_->UpdateRoomName(viewModel_->SavedRoom().Name);
            SetRenaming(false);
        } else if (!IsValidNewRoomName(name)) {
            // A valid name takes neither branch. The field stays open, and the name already passed
            // on by OnValueChanged waits for the confirm button.
            roomNameInput_->InvokeError("نام اتاق باید حداقل ۳ کاراکتر باشد");
        }
    };
}

void RoomSettingsView::BindButton(Button& button, Action action) {
    // The gate is asked at the moment of the tap and not while binding, so a button bound during
    // the tour starts working once the gate opens.
    button.SetListener(this, [action] {
        if (RoomTutorialInputGate::AllowsFreeInteraction()) action();
    });
}

void RoomSettingsView::RefreshPasswordHint() {
    // Goes by the saved room and not by the switch. A room saved as private already has a
    // password, so a new one is optional; a public room that is being made private still needs
    // one.
    passwordRow_->input->SetPlaceholderText(viewModel_->SavedRoom().IsPrivate() ? "رمز عبور جدید (اختیاری)"
                                                                                : "رمز عبور اتاق");
}

void RoomSettingsView::ShowPasswordError() {
    // Has to run before the switch, which reads the ErrorMessage as it stands after this call.
    viewModel_->ShowPasswordErrors();
    auto& input = *passwordRow_->input;
    switch (viewModel_->ErrorMessage.Value()) {
        case ErrorMessageType::PasswordRequired:
            return input.InvokeError("رمز عبور الزامی است و باید بین 1 تا 12 کاراکتر باشد");
        case ErrorMessageType::PasswordTooLong: return input.InvokeError("رمز عبور باید حداکثر 12 کاراکتر باشد");
        // A value that is not about the password, such as one about the name, clears the error on
        // this field.
        default: return input.ResetError();
    }
}

void RoomSettingsView::SetRenaming(bool isRenaming) {
    // Label and field change places, and the button is off while the field is open, so that a
    // second tap can't clear a half-typed name.
    changeRoomInfoBtn_->SetInteractable(!isRenaming);
    roomNameText_->SetActive(!isRenaming);
    roomNameInput_->SetActive(isRenaming);
    if (!isRenaming) return;
    // Renaming starts from an empty field, which is why submitting it empty counts as keeping the
    // old name.
    roomNameInput_->Clear();
    roomNameInput_->Activate();
}

void RoomSettingsView::OnSaved() {
    Services().toast->Show("تنظیمات اتاق بهروزرسانی شد.", ToastType::Success);
    // The typed password is done with after the save. The hint is chosen anew because the save may
    // have changed whether the saved room is private.
    passwordRow_->input->Clear();
    RefreshPasswordHint();
    SetRenaming(false);
}

}  // namespace dezaz::rooms
