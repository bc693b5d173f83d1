/*
 * Shows one starter pack in a popup of its own, with an optional banner and buttons to its
 * neighbours. Setup stores the list and a copy of the pack, and the later taps work from those
 * two. Buying and paging go back to the list, which gets the pack or its id; only the banner link
 * is opened from here.
 */
#include "shop/offers/starter/Popup_StarterPackPackageDetail.h"

#include "data/assets/images/ImageLoadManager.h"
#include "engine/base/Bind.h"
#include "engine/device/Device.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/locator/ServiceLocator.h"
#include "shop/offers/starter/Popup_StarterPack.h"
#include "shop/offers/starter/StarterPackPresentation.h"

namespace dezaz::shop::offers {

REFLECT(Popup_StarterPackPackageDetail, Base(foundation::BasePopup), presentation, interAppBanner, nextPackageButton,
        previousPackageButton, Operation(OnClickToPurchase), Operation(Step), Operation(OpenBannerLink))

void Popup_StarterPackPackageDetail::Setup(Popup_StarterPack& list, const StarterPackPackage& package,
                                           bool hasNeighbours) {
    list_ = &list;
    package_ = package;
    // The empty action means that nothing beyond the presentation's own redraw happens here when
    // the time runs out.
    presentation->Setup(package, {});
    nextPackageButton->SetActive(hasNeighbours);
    previousPackageButton->SetActive(hasNeighbours);
    if (!package.interAppBannerUrl.empty()) LoadInterAppBanner();
}

void Popup_StarterPackPackageDetail::LoadInterAppBanner() {
    // Runs once the picture is there, so the banner stays inactive until it has something to show.
    // The link is read from package_ at that moment. A pack without a link still gets its banner,
    // but it cannot be tapped.
    const auto show = [this](const Texture& texture) {
        interAppBanner->GetObject().GetComponent<Image>()->SetSprite(Sprite(texture));
        interAppBanner->SetInteractable(!package_.bannerLink.empty());
        interAppBanner->SetActive(true);
    };
    foundation::ServiceLocator::Find<data::ImageLoadManager>().SetImage(package_.interAppBannerUrl, Bind(this, show));
}

void Popup_StarterPackPackageDetail::OnClickToPurchase() {
    if (list_) list_->OnClickToPurchase(package_);
}

void Popup_StarterPackPackageDetail::Step(int step) {
    // The list gets this pack's id and not a position, so finding the neighbour is left to it.
    if (list_) list_->StepFrom(package_.id, step);
}

void Popup_StarterPackPackageDetail::OpenBannerLink() {
    Device::Launcher().OpenUrl(package_.bannerLink);
}

}  // namespace dezaz::shop::offers
