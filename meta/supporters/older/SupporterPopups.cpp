/*
 * Carries a support package from the form to the server. SetSupporterData checks the typed
 * handles, gathers the row and opens the approval popup, whose Post sends it as visible;
 * ClosePopup asks first, and Discard then posts the package as not visible. Both posts go through
 * PostSupporterData. The description popup stands apart and just shows a text with the time limit.
 */
#include "meta/supporters/older/SupporterPopups.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/leaderboards/LeaderboardRows.h"
#include "meta/supporters/older/SupporterManager.h"
#include "meta/supporters/older/SupporterSingleRowController.h"
#include "server/support/Utility.h"

namespace dezaz::meta {
namespace {

void PostSupporterData(const SupporterRowData& row, bool visible) {
    // Captures no popup, as both callers close theirs without waiting for the reply. The toast is
    // shown for a visible post; giving a package up is just logged.
    const auto tell = [visible] {
        if (visible) foundation::Toast("حامی شما در سریع ترین زمان ممکن، بررسی خواهد شد.");
        Log::Info("Support Has Been Sent.");
    };
    Supporters().PostSupporterPackageToServer(tell, ReportBoardFailure, row.packageId, row, visible);
}

}  // namespace

REFLECT(Popup_SupporterPanel, Base(foundation::BasePopup), motto, telegramId, instagramId, rubikaId, forbiddenInputs,
        Operation(SetSupporterData), Operation(ClosePopup))
REFLECT(Popup_SupporterPanelApproval, Base(foundation::BasePopup), supporterSingleRowController, Operation(Post))
REFLECT(Popup_SupporterDescription, Base(foundation::BasePopup), footerText)

void Popup_SupporterPanel::SetSupporterData() {
    if (!UserDataInputCheck()) return foundation::Toast("لطفا فقط شناسه را بدون هیچ علائم یا ادرس سایت وارد کنید.");
    SetupProfileDataStructure();
    if (auto* preview = foundation::Popups().OpenPopup<Popup_SupporterPanelApproval>()) preview->Setup(supporterData_);
}

bool Popup_SupporterPanel::UserDataInputCheck() const {
    for (const std::string& forbidden : forbiddenInputs) {
        for (const auto& handle : {telegramId, rubikaId, instagramId}) {
            // The typed text is lowered but the entry is not, so forbiddenInputs has to be in
            // lower case to match.
            if (Contains(ToLower(handle->Text()), forbidden)) return false;
        }
    }
    return true;
}

void Popup_SupporterPanel::SetupProfileDataStructure() {
    // The whole row is replaced, so the package id is carried over from the old one, which is read
    // before the assignment. Fields not named here go back to their defaults.
    supporterData_ = {.name = data::Field<data::ProfileName>().value,
                      .userId = data::OwnPlayerId(),
                      .motto = motto->Text(),
                      .time = server::Utility::GetDateTimeUtc().ToIso(),
                      .telegramId = telegramId->Text(),
                      .instagramId = instagramId->Text(),
                      .rubikaId = rubikaId->Text(),
                      .avatarId = data::Field<data::AvatarID>().value,
                      .packageId = supporterData_.packageId};
}

// The popup stays open while the question is shown, and a no changes nothing.
void Popup_SupporterPanel::ClosePopup() {
    data::OpenMessagePopup().Setup({.Title = data::DialogTexts::title_supporterDiscad,
                                    .Content = data::DialogTexts::message_supporterDiscard,
                                    .ConfirmButtonTitle = "بله",
                                    .CancelButtonTitle = "خیر",
                                    .ConfirmButtonAction = Bind(this, &Popup_SupporterPanel::Discard),
                                    .CancelButtonAction = [] {},
                                    .MustDisableBackgroundButton = true});
}

void Popup_SupporterPanel::Discard() {
    // Sends the row as SetSupporterData last left it; texts typed since then are not included.
    PostSupporterData(supporterData_, /*visible=*/false);
    Dismiss();
}

void Popup_SupporterPanelApproval::Setup(const SupporterRowData& supporterData) {
    // Keeps a copy, so that Post sends the same row that the preview shows.
    supporterData_ = supporterData;
    supporterSingleRowController->Setup(supporterData);
}

void Popup_SupporterPanelApproval::Post() {
    PostSupporterData(supporterData_, /*visible=*/true);
    // Closes the form underneath along with this preview, since opening the preview did not
    // dismiss it.
    foundation::Popups().CloseAllPopups();
}

void Popup_SupporterDescription::Setup(int supporterApprovedTimeLimit) {
    // Digits are converted after formatting, so the inserted number is covered too.
    footerText->SetText(ToPersianDigits(
        Format("\u200cدر این قسمت، لیست افرادی که در {} روز گذشته پنل حامی آنها تایید شده است، نمایش داده میشود.",
               supporterApprovedTimeLimit)));
}

}  // namespace dezaz::meta
