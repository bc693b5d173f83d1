/*
 * Shows a leaderboard's banner image and opens a popup with its texts and links, both from the one
 * banner kept in banner_.
 */
#include "meta/leaderboards/LeaderboardBanner.h"

#include "data/assets/images/RemoteImage.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/leaderboards/Popup_Banner.h"

namespace dezaz::meta {

REFLECT(LeaderboardBanner, BannerRawImage, Operation(OpenBannerPopup))

void LeaderboardBanner::Show(const LeaderBoardBannerData& banner) {
    if (!banner.bannerIsActive) return;
    // The active flag of the kept copy doubles as the mark that one is held. A second active
    // banner therefore changes nothing here, and the image is asked for by the first one's URL.
    if (!banner_.bannerIsActive) banner_ = banner;
    SetActive(true);
    data::ShowRemoteImage(*BannerRawImage, banner_.bannerImageUrl);
}

void LeaderboardBanner::OpenBannerPopup() const {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_Banner>()) {
        popup->Setup(banner_.bannerPopupTitleText, banner_.bannerPopupDescText, banner_.bannerPopupButtonText,
                     banner_.bannerPopupImageUrl, banner_.bannerUrl);
    }
}

}  // namespace dezaz::meta
