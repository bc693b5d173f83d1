/*
 * Shows the sponsor's icon and title and reacts when it is pressed. Both methods read the ad held
 * by SponsoredAdService, which has to be loaded before this component is created: the icon is
 * filled once and doesn't follow later changes.
 */
#include "meta/sponsors/SponsoredAdPresenter.h"

#include "data/assets/images/RemoteImage.h"
#include "engine/device/Device.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/sponsors/Popup_SponsoredAd.h"
#include "meta/sponsors/SponsoredAdService.h"

namespace dezaz::meta {

REFLECT(SponsoredAdPresenter, presenterImage, presenterTitle, Operation(Execute))

void SponsoredAdPresenter::OnCreated() {
    const SponsoredAdDto& ad = foundation::ServiceLocator::Find<SponsoredAdService>().sponsoredAd;
    presenterTitle->SetText(ad.PresenterTitle);
    data::ShowRemoteImage(*presenterImage, ad.PresenterImageUrl);
}

void SponsoredAdPresenter::Execute() {
    // Looked up again on each press, so a press acts on the ad the service holds now, even if the
    // icon was filled from an earlier one.
    const SponsoredAdDto& ad = foundation::ServiceLocator::Find<SponsoredAdService>().sponsoredAd;
    // Only this branch reports the press; the popup sends its own event from Setup. Other numbers
    // do nothing.
    if (ad.Function == SponsoredAdFunction::OpenUrl) {
        Device::Launcher().OpenUrl(ad.PresenterUrl);
        foundation::Events().Propagate(foundation::micro_events::OnSponsoredAdPresenterPressed(), this);
    } else if (ad.Function == SponsoredAdFunction::OpenPopup) {
        if (auto* popup = foundation::Popups().OpenPopup<Popup_SponsoredAd>()) popup->Setup(ad);
    }
}

}  // namespace dezaz::meta
