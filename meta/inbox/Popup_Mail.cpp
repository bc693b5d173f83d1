/*
 * Shows one mail in full: its texts, pictures, remaining time and buttons. Setup fills everything
 * from the mail and keeps only the link, since the mail itself need not outlive the call. Each
 * button carries its function, and a press leads to Perform, which opens something else or closes
 * the popup.
 */
#include "meta/inbox/Popup_Mail.h"

#include "classic/reports/ReportManager.h"
#include "data/assets/images/RemoteImage.h"
#include "data/services/widgets/CountdownLabel.h"
#include "engine/device/Device.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/engagement/giftcode/Popup_GiftCode.h"
#include "meta/inbox/MailIconConfig.h"

namespace dezaz::meta {

REFLECT(Popup_Mail, Base(foundation::BasePopup), massageTitle, description, additionalDescription, timerLeftText, logo,
        icon, timerRow, buttonContent, timerText, buttonPrefab, buttonSkins, descriptionSummaryCharAmount)

void Popup_Mail::Setup(const InboxData& mail) {
    url_ = mail.url_link;
    massageTitle->SetText(mail.title);
    description->SetText(mail.DescriptionSummary(descriptionSummaryCharAmount));
    additionalDescription->SetText(mail.additional_description);
    additionalDescription->SetActive(!mail.additional_description.empty());

    const IconConfigData pictures = MailIconConfig::Of(mail.category_type);
    icon->SetSprite(pictures.iconSprite);
    logo->SetSprite(pictures.logoSprite);
    // Comes after the category's pictures, which would otherwise replace the mail's own.
    data::ShowRemoteImage(*icon, mail.icon_link);
    data::ShowRemoteImage(*logo, mail.logo_link);

    buttonContent->SetActive(!mail.button.empty());
    // Buttons are added and none removed, so a popup is set up for one mail only.
    for (const MailButtonModel& model : mail.button) AddButton(model);
    ShowTimeLeft(mail);
}

void Popup_Mail::ShowTimeLeft(const InboxData& mail) {
    const auto left = mail.TimeLeft();
    timerRow->SetActive(left.has_value());
    if (!left) return;
    timerLeftText->SetText(mail.timer_left_text);
    // Set before the countdown starts, so that its first text has this form too. With 86399
    // seconds left it uses the clock format, with 86400 the largest unit.
    timerText->formatter = [](std::int64_t seconds) {
        constexpr int day = 86400;
        return data::TimeLeftText(seconds,
                                  seconds < day ? data::TimeLeftFormat::Clock : data::TimeLeftFormat::LargestUnit);
    };
    timerText->CountFor(left->TotalSeconds());
}

void Popup_Mail::AddButton(const MailButtonModel& model) {
    auto* button = Instantiate<Button>(buttonPrefab, buttonContent);
    button->GetObject().GetComponentInChildren<Label>()->SetText(model.button_text);
    // A colour outside the list leaves the prefab's own skin: with three skins, 0 to 2 are taken
    // and 3 or -1 is not.
    if (model.button_color >= 0 && model.button_color < std::ssize(buttonSkins))
        button->GetObject().GetComponent<Image>()->SetSkin(buttonSkins[model.button_color]);
    // The function is copied, as the model belongs to the mail and may be gone by the time of the
    // press.
    button->SetListener(this, [this, function = model.button_function] { Perform(function); });
}

void Popup_Mail::Perform(ButtonFunction function) {
    switch (function) {
        case ButtonFunction::OpenUrl: return Device::Launcher().OpenUrl(url_);
        case ButtonFunction::UseGiftCode: foundation::Popups().OpenPopup<Popup_GiftCode>(); return;
        case ButtonFunction::OpenBanPopup:
            return foundation::ServiceLocator::Find<classic::ReportManager>().OpenReportReasonsInformation();
        // ClosePopup ends here. The other cases do not dismiss the mail themselves.
        default: return Dismiss();
    }
}

}  // namespace dezaz::meta
