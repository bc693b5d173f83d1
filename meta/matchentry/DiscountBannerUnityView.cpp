/*
 * Fills the discount banner from the theme in the match configuration, and hides it when it is not
 * wanted or no theme is configured.
 */
#include "meta/matchentry/DiscountBannerUnityView.h"

#include "data/assets/images/ImageLoadManager.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/matchentry/MatchTypeDataProviderService.h"

namespace dezaz::meta {

REFLECT(DiscountBannerUnityView, bannerImage, upperText, lowerText)

void DiscountBannerUnityView::SetShown(bool isShown) {
    const auto& theme = MatchTypeProvider().matchConfigurationData.DiscountWindowBannerTheme;
    SetActive(isShown && theme);
    if (!isShown || !theme) return;
    SetUpperText(theme->UpperText);
    SetLowerText(theme->LowerText);
    // The picture comes through a callback, so the texts may be visible before it replaces the
    // previous image.
    foundation::ServiceLocator::Find<data::ImageLoadManager>().SetImage(
        theme->ImageURL, Bind(this, [this](const Texture& texture) { SetBannerImage(Sprite(texture)); }));
}

}  // namespace dezaz::meta
