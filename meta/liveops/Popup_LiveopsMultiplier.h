#pragma once

#include "engine/templates/Template.h"
#include "foundation/ui/BasePopup.h"
#include "meta/liveops/LiveOpsElement.h"

namespace dezaz::meta {

struct LiveOpsMultiplierSingle;

// What each multiplier would cost and pay. The choice is only shown: no request carries it.
class Popup_LiveopsMultiplier final : public foundation::BasePopup {
public:
    void Setup(const std::vector<LiveOpsCoefficientsData>& coefs, const MatchTypeData& matchTypeData);
    void OnSelectMultiplier(const LiveOpsMultiplierSingle& chosen);

private:
    REFLECTED(Popup_LiveopsMultiplier)

    Template multiplierPrefab;
    Ref<SceneObject> multiplierScrollContent;
    std::vector<Ref<LiveOpsMultiplierSingle>> rows_;
};

}  // namespace dezaz::meta
