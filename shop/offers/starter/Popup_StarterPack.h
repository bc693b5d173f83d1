#pragma once

#include "engine/async/Task.h"
#include "engine/templates/Template.h"
#include "foundation/ui/BasePopup.h"
#include "shop/offers/starter/StarterPackPackage.h"

namespace dezaz::shop::offers {

class Popup_StarterPackPackageDetail;

// A card for every starter pack, as they stood when it opened.
class Popup_StarterPack final : public foundation::BasePopup {
public:
    void Setup();
    void OpenReminderForStarterPack(int packageId);

    void OnClickToPurchase(const StarterPackPackage& package);
    // To the details of the nearest pack that is on offer, going round; the step is 1 or -1.
    void StepFrom(int packageId, int step);

private:
    REFLECTED(Popup_StarterPack)

    void OnDisabled() override;
    int PositionOf(int packageId) const;
    void OpenDetail(const StarterPackPackage& package);
    void CloseDetail();
    void Buy(const StarterPackPackage& package);
    Task<> OnPackageEnded(int packageId);

    Template cardTemplate;
    Ref<SceneObject> cardParent;
    std::vector<StarterPackPackage> packages_;
    Ref<Popup_StarterPackPackageDetail> detail_;
    Task<> purchase_;
};

}  // namespace dezaz::shop::offers
