/*
 * Fills the sponsor's popup from the server's description and carries out what its buttons and
 * picture do. Setup chooses the visible parts by style and creates the buttons, each of which
 * later calls OnButtonPressed with its own model. Setup only adds buttons and switches pictures
 * on, so it expects a freshly opened popup.
 */
#include "meta/sponsors/Popup_SponsoredAd.h"

#include "classic/reports/ReportManager.h"
#include "data/assets/images/RemoteImage.h"
#include "engine/device/Device.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/inbox/InboxData.h"

namespace dezaz::meta {

REFLECT(Popup_SponsoredAd, Base(foundation::BasePopup), popupTitle, popupDescription, closeX, textSection,
        buttonContent, stylePicture, buttonContainer, buttonSkins, Operation(Closing), Operation(OnPicturePressed))

void Popup_SponsoredAd::Setup(const SponsoredAdDto& ad) {
    // Copied because the picture is pressed long after Setup has returned.
    pictureUrl_ = ad.PopupUrl;
    popupTitle->SetText(ad.PopupTitle);
    popupDescription->SetText(ad.PopupDescription);
    closeX->SetActive(ad.HasCloseButton);

    const SponsoredAdStyle style = ad.SponsoredAdPopupStyle;
    // The style can be any number the server sent. A negative one becomes huge as size_t, so the
    // single comparison below rejects it too.
    const auto index = static_cast<size_t>(style);
    const bool isKnownStyle = index < stylePicture.size();
    if (isKnownStyle) {
        stylePicture[index]->SetActive(true);
        data::ShowRemoteImage(*stylePicture[index], ad.PopupImageUrl);
    }
    // ImageOnly shows neither text nor buttons, ImageButton only buttons, and ImageTextButton
    // both. An unknown style, say 7, shows the text, no picture, and buttons if ButtonIsActive is
    // set.
    textSection->SetActive(!isKnownStyle || style == SponsoredAdStyle::ImageTextButton);
    buttonContent->SetActive(isKnownStyle ? style != SponsoredAdStyle::ImageOnly : ad.ButtonIsActive);
    for (const auto& model : ad.Buttons) CreateButton(model);
    foundation::Events().Propagate(foundation::micro_events::VisitSponsoredAdPopupOpen(), this);
}

void Popup_SponsoredAd::CreateButton(const SponsoredAdDto::ButtonModel& model) {
    auto* button = Instantiate<Button>(buttonContainer, buttonContent);
    const auto color = static_cast<size_t>(model.ButtonColor);
    // An unknown colour, negative ones included, falls back to the first skin, so buttonSkins must
    // not be empty.
    button->GetObject().GetComponent<Image>()->SetSkin(buttonSkins[color < buttonSkins.size() ? color : 0]);
    button->GetObject().GetComponentInChildren<Label>(Inactive::Include)->SetText(model.ButtonText);
    // The model is captured by value, since the ad may be replaced while the popup is open.
    button->onClick.Connect(this, [this, model] { OnButtonPressed(model); });
}

// The event carries the function's name for OpenUrl and ClosePopup, and the bare number for a
// function unknown here, which also closes the popup. The two cases that return send no event and
// leave the popup open.
void Popup_SponsoredAd::OnButtonPressed(const SponsoredAdDto::ButtonModel& model) {
    std::string name = ToText(static_cast<int>(model.Function));
    switch (model.Function) {
        case ButtonFunction::UseGiftCode: return;
        case ButtonFunction::OpenBanPopup:
            return foundation::ServiceLocator::Find<classic::ReportManager>().OpenReportReasonsInformation();
        // Falls through so that opening an address is also reported by name and closes the popup.
        case ButtonFunction::OpenUrl: Device::Launcher().OpenUrl(model.Url); [[fallthrough]];
        case ButtonFunction::ClosePopup: name = EnumName(model.Function);
    }
    foundation::Events().Propagate(foundation::micro_events::OnSponsoredAdPopupButtonPressed(name), this);
    Dismiss();
}

void Popup_SponsoredAd::OnPicturePressed() {
    if (!pictureUrl_.empty()) Device::Launcher().OpenUrl(pictureUrl_);
    Dismiss();
}

// The close event is sent only from here; leaving by the picture or by a button doesn't send it.
void Popup_SponsoredAd::Closing() {
    Dismiss();
    foundation::Events().Propagate(foundation::micro_events::VisitSponsoredAdPopupClose(), this);
}

}  // namespace dezaz::meta
