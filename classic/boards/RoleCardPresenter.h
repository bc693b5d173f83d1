#pragma once

#include "classic/model/Enums.h"
#include "data/services/widgets/BasePresenter.h"

namespace dezaz {
class Button;
class CanvasGroup;
class Image;
class Label;
class SkeletonGraphic;
}  // namespace dezaz

namespace dezaz::classic {

struct RoleCardsConfig;

// One dealt card. It flies to its seat face down; only the local player's turns over, and stays as his role's badge.
class RoleCardPresenter final : public data::BasePresenter {
public:
    // Another player's card knows nothing of his role.
    Routine DealToOther(Vec2 seatPlace);
    // The index is the role's place among the cards. Ends when the card has become the badge.
    Routine DealToMe(std::shared_ptr<const RoleCardsConfig> cardSet, int cardIndex, Vec2 seatPlace,
                     Ref<SceneObject> badgePlace);

private:
    REFLECTED(RoleCardPresenter)

    Routine InitialMoveToFrontOfPlayer(Vec2 seatPlace);
    Routine PlayAnimation(std::string animationName);
    Routine ShowRole(Vec2 finalPlace);
    void BecomeBadge(SceneObject& badgePlace);
    void OnIconClick();

    Ref<SceneObject> spineParent;
    Ref<SkeletonGraphic> skeletonGraphic;
    Ref<Label> cardName;
    Ref<CanvasGroup> badge;
    Ref<Image> front;
    Ref<Label> roleName;
    std::shared_ptr<const RoleCardsConfig> cards;
    int index = 0;
};

}  // namespace dezaz::classic
