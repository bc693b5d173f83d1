#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/seasonpass/model/SeasonPassReward.h"
#include "meta/seasonpass/model/SeasonPassSubscriptionTier.h"

namespace dezaz {
class Button;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class ItemPresentation;
}

namespace dezaz::meta::season {

class ChestBubble;

// Draws any reward, and can be used again for another.
//
//   <SeasonReward name="reward" size="150"/>
class SeasonPassRewardView final : public Component {
public:
    // The plan chooses the chest. What cannot be drawn shows as a wrapped gift, and gives false.
    bool Show(const SeasonPassReward& reward, Plan plan);

private:
    REFLECTED(SeasonPassRewardView)

    void ShowLoan(const std::string& possessionDuration);
    void OpenBubble();

    Ref<data::ItemPresentation> picture;
    Ref<Label> amount;
    Ref<SceneObject> loan;
    Ref<Label> loanText;
    Ref<SceneObject> goldenName;
    Ref<SceneObject> placeholder;
    Ref<Button> chest;
    Ref<SceneObject> freeChest;
    Ref<SceneObject> premiumChest;
    std::vector<Reward> chestItems_;
    Ref<ChestBubble> bubble_;
};

}  // namespace dezaz::meta::season
