/*
 * Fills a promotion popup with texts, a picture and a link, and acts on its button. Setup stores
 * the link and OnButtonClick decides by it, so without one the button dismisses the popup.
 */
#include "meta/leaderboards/Popup_Banner.h"

#include "data/assets/images/RemoteImage.h"
#include "engine/device/Device.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "meta/leaderboards/LeaderboardStaticTexts.h"

namespace dezaz::meta {

REFLECT(Popup_Banner, Base(foundation::BasePopup), title, description, buttonText, bannerImage,
        Operation(OnButtonClick))

void Popup_Banner::Setup(const std::string& titleText, const std::string& descriptionText, const std::string& caption,
                         const std::string& popupBannerUrl, std::string url) {
    // Each text falls back by itself, so a banner's own title can stand above the stock
    // description.
    title->SetText(titleText.empty() ? LeaderboardStaticTexts::BannerTitle : titleText);
    description->SetText(descriptionText.empty() ? LeaderboardStaticTexts::BannerDescription : descriptionText);
    buttonText->SetText(caption.empty() ? LeaderboardStaticTexts::BannerPopupButtonText : caption);
    // Stored even when empty, so a second Setup without a link clears the first one's.
    bannerUrl_ = std::move(url);
    data::ShowRemoteImage(*bannerImage, popupBannerUrl);
}

void Popup_Banner::OnButtonClick() {
    bannerUrl_.empty() ? Dismiss() : Device::Launcher().OpenUrl(bannerUrl_);
}

}  // namespace dezaz::meta
