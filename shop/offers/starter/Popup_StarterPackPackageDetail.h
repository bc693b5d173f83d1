/*
 * A popup for a single starter pack that hands purchase and paging back to the list it was opened
 * from. Setup has to come first, as it fills in both that list and the pack.
 */
#pragma once

#include "foundation/ui/BasePopup.h"
#include "shop/offers/starter/StarterPackPackage.h"

namespace dezaz::shop::offers {

class Popup_StarterPack;
class StarterPackPresentation;

class Popup_StarterPackPackageDetail final : public foundation::BasePopup {
public:
    void Setup(Popup_StarterPack& list, const StarterPackPackage& package, bool hasNeighbours);
    int PackageId() const { return package_.id; }

private:
    REFLECTED(Popup_StarterPackPackageDetail)

    void LoadInterAppBanner();
    void OnClickToPurchase();
    void Step(int step);
    void OpenBannerLink();

    Ref<StarterPackPresentation> presentation;
    Ref<Button> interAppBanner;
    Ref<SceneObject> nextPackageButton;
    Ref<SceneObject> previousPackageButton;
    Ref<Popup_StarterPack> list_;
    // A copy, so it outlives a refetch or a reset of the container's packs.
    StarterPackPackage package_;
};

}  // namespace dezaz::shop::offers
