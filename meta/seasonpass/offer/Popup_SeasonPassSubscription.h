#pragma once

#include "engine/templates/Template.h"
#include "foundation/ui/BasePopup.h"
#include "meta/seasonpass/model/SeasonPassSubscriptionTier.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::meta::season {

class SeasonPassRewardView;

// Sells one plan by itself. The pass offers both tickets together instead.
class Popup_SeasonPassSubscription final : public foundation::BasePopup {
public:
    // Opens nothing when the plan is not for sale.
    static void Open(Plan plan);

private:
    REFLECTED(Popup_SeasonPassSubscription)

    void Purchase();

    Ref<Label> title, motto, price;
    Ref<data::CountdownLabel> timeLeft;
    Ref<SeasonPassRewardView> specialItem;
    Ref<SceneObject> container;
    Template seasonPassSubscriptionItem;
    Plan plan_ = Plan::Paid;
};

}  // namespace dezaz::meta::season
