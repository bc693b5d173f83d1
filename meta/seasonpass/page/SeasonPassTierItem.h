#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/seasonpass/model/SeasonPassModel.h"

namespace dezaz::meta::season {

class SeasonPassRewardView;

// One plan's cell in a row; a blank card where the level has no reward for that plan.
class SeasonPassTierItem final : public Component {
public:
    void Setup(const SeasonPassModel& model, int step);
    // Lets the lock, the claim button and the tick come and go as the model has changed.
    void UpdateUI(const SeasonPassModel& model);

private:
    REFLECTED(SeasonPassTierItem)

    struct Marks {
        bool isLocked = false, isClaimable = false, isClaimed = false;
    };

    Marks MarksIn(const SeasonPassModel& model) const;
    void OnClaim();

    Plan tier = Plan::Free;
    Ref<SceneObject> card, lockedIndicator, claimButton, claimedIndicator;
    Ref<SeasonPassRewardView> reward;
    int step_ = 0;
    Marks marks_;
};

}  // namespace dezaz::meta::season
