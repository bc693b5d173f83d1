/*
 * Declares the card of one ticket and the captions it can mix among the rewards. The popup reads
 * the card's tier to pick the offer for Setup, and Purchase subscribes to that same tier, so the
 * offer passed in must be of that plan.
 */
#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "engine/tween/Tween.h"
#include "meta/seasonpass/offer/SeasonPassTicketOffer.h"

namespace dezaz {
class Button;
class Label;
class ScrollView;
}  // namespace dezaz

namespace dezaz::meta::season {

// A text among the rewards that come with the ticket.
struct CaptionField {
    std::string caption;
    // Places it in the backend's order of item types.
    std::string typeKey = "text";
};

class SeasonPassTicketOfferCard final : public Component {
public:
    // Needs the order as well as the offer, because the captions are sorted in among the initial
    // rewards here. The later rewards arrive sorted.
    void Setup(const SeasonPassTicketOffer& offer, const SeasonPassTicketRewardOrder& initialRewardsOrder);

    Plan tier = Plan::Paid;

private:
    REFLECTED(SeasonPassTicketOfferCard)

    void ShowInitialRewards(std::vector<SeasonPassTicketReward> entries, const SeasonPassTicketRewardOrder& order);
    bool AddRewardCell(const SeasonPassTicketReward& entry, SceneObject& parent) const;
    void Purchase();
    // In steps towards the strip's end.
    void Scroll(int steps);
    void ToggleInfo();
    void CloseInfo();

    Ref<Label> planName, includedPlanText, originalPriceText, discountText, priceText, infoText;
    Ref<SceneObject> includedPlanSash, onSalePriceRoot, discountBadge, infoButton, infoBubble;
    Ref<SceneObject> initialRewardsContainer;
    Ref<ScrollView> rewardsScrollRect;
    Ref<Button> purchaseButton;
    Template rewardItemPrefab, captionPrefab, initialRewardSeparatorPrefab;
    std::vector<CaptionField> extraInitialFields;
    Tween scrollTween_, infoTween_;
    RoutineHandle infoAutoClose_;
    // Turns false when closing starts, so a tap while the bubble still shrinks opens it again.
    bool isInfoOpen_ = false;
};

}  // namespace dezaz::meta::season
