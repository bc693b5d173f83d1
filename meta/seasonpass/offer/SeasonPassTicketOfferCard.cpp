/*
 * Draws one ticket card from its offer and answers its buttons. Setup fills the texts and adds a
 * cell for each reward that can be shown; it removes no earlier cells, so it should run once per
 * card. The step 0 rewards go into a row mixed with captions, the later ones into a strip that
 * Scroll moves. The info bubble opens and closes by tween, by tap or by its timer.
 */
#include "meta/seasonpass/offer/SeasonPassTicketOfferCard.h"

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/ScrollView.h"
#include "engine/ui/widgets/WidgetTweens.h"
#include "meta/seasonpass/SeasonPassService.h"
#include "meta/seasonpass/items/SeasonPassRewardView.h"

namespace dezaz::meta::season {
namespace {

constexpr float scrollStep = 0.25f, scrollDuration = 0.35f;
constexpr float infoBubbleDuration = 0.25f, infoBubbleAutoCloseDelay = 2;

void ShowUnlessEmpty(SceneObject& root, Label& label, const std::string& text) {
    root.SetActive(!text.empty());
    label.SetText(text);
}

// Premium is tested first, so its rewards look the same on any card. The rest relies on the order
// of the Plan values: a reward of a lower plan than the card's is an included one, while a Paid
// reward on the Paid card is not lower and gets "seasonPaid".
const char* FrameSkinOf(Plan rewardPlan, Plan cardPlan) {
    if (rewardPlan == Plan::Premium) return "seasonPremium";
    return rewardPlan < cardPlan ? "seasonIncluded" : "seasonPaid";
}

}  // namespace

REFLECT(CaptionField, caption, typeKey)
REFLECT(SeasonPassTicketOfferCard, tier, planName, includedPlanText, originalPriceText, discountText, priceText,
        infoText, includedPlanSash, onSalePriceRoot, discountBadge, infoButton, infoBubble, initialRewardsContainer,
        rewardsScrollRect, purchaseButton, rewardItemPrefab, captionPrefab, initialRewardSeparatorPrefab,
        extraInitialFields, Operation(Purchase), Operation(Scroll), Operation(ToggleInfo))

void SeasonPassTicketOfferCard::Setup(const SeasonPassTicketOffer& offer,
                                      const SeasonPassTicketRewardOrder& initialRewardsOrder) {
    planName->SetText(offer.name);
    priceText->SetText(offer.isOwned ? "دریافت شد!" : offer.priceText);
    purchaseButton->SetInteractable(!offer.isOwned);
    // An owned ticket shows neither its old price nor its discount, even when the offer has them.
    ShowUnlessEmpty(*onSalePriceRoot, *originalPriceText, offer.isOwned ? "" : offer.originalPriceText);
    ShowUnlessEmpty(*discountBadge, *discountText, offer.isOwned ? "" : offer.discountText);
    ShowUnlessEmpty(*includedPlanSash, *includedPlanText, offer.includedPlanText);
    ShowUnlessEmpty(*infoButton, *infoText, offer.infoText);
    ShowInitialRewards(offer.initialRewards, initialRewardsOrder);
    for (const SeasonPassTicketReward& entry : offer.rewards) AddRewardCell(entry, rewardsScrollRect->Content());
}

void SeasonPassTicketOfferCard::ShowInitialRewards(std::vector<SeasonPassTicketReward> entries,
                                                   const SeasonPassTicketRewardOrder& order) {
    for (const auto& [caption, typeKey] : extraInitialFields) {
        if (!caption.empty()) entries.push_back({.plan = tier, .typeKey = typeKey, .label = caption});
    }
    // The captions were appended at the end, so the whole list is sorted again to bring them to
    // their places. The entries are a copy, and the offer stays as it was.
    order.Sort(entries, tier);
    SceneObject& row = *initialRewardsContainer;
    bool isFirst = true;
    for (const SeasonPassTicketReward& entry : entries) {
        // Taken before the cell is added, for the separator goes in front of it. With one cell in
        // the row, place is 1: the new cell lands at 1, the separator at 2 and then moves to 1,
        // between the two.
        const int place = static_cast<int>(row.Children().size());
        if (!entry.label.empty()) {
            Instantiate<Label>(captionPrefab, row)->SetText(entry.label);
        } else if (!AddRewardCell(entry, row)) {
            continue;
        }
        // Reached only by entries that are shown, so a refused reward neither gets a separator nor
        // counts as the first.
        if (!std::exchange(isFirst, false)) Instantiate(initialRewardSeparatorPrefab, row)->SetSiblingIndex(place);
    }
}

bool SeasonPassTicketOfferCard::AddRewardCell(const SeasonPassTicketReward& entry, SceneObject& parent) const {
    Image* frame = Instantiate<Image>(rewardItemPrefab, parent);
    frame->SetSkin(FrameSkinOf(entry.plan, tier));
    // Whether a reward can be shown is known only once its cell exists, so a refused cell is
    // hidden and destroyed again.
    if (frame->GetObject().GetComponentInChildren<SeasonPassRewardView>()->Show(entry.reward, tier)) return true;
    frame->SetActive(false);
    frame->GetObject().Destroy();
    return false;
}

void SeasonPassTicketOfferCard::Purchase() {
    SeasonPass().Subscribe(tier);
}

void SeasonPassTicketOfferCard::Scroll(int steps) {
    // The strip begins on the right, at 1.
    const float target = Clamp01(rewardsScrollRect->NormalizedPosition().x - static_cast<float>(steps) * scrollStep);
    // One step moves by a quarter of the range, as from 1 to 0.75, and the clamp holds it at the
    // ends. The former tween and any leftover movement must stop first, or they would pull against
    // the new one.
    scrollTween_.Kill();
    rewardsScrollRect->StopMovement();
    scrollTween_ = Tweens::ScrollX(*rewardsScrollRect, target, scrollDuration).SetEase(Ease::OutCubic).InRealTime();
}

void SeasonPassTicketOfferCard::ToggleInfo() {
    if (isInfoOpen_) return CloseInfo();
    isInfoOpen_ = true;
    infoBubble->SetActive(true);
    infoTween_.Kill();
    infoTween_ = Tweens::Scale(*infoBubble, 1.f, infoBubbleDuration).SetEase(Ease::OutBack).InRealTime();
    infoAutoClose_ = RunAfter(infoBubbleDuration + infoBubbleAutoCloseDelay, [this] { CloseInfo(); });
}

void SeasonPassTicketOfferCard::CloseInfo() {
    isInfoOpen_ = false;
    infoTween_.Kill();
    infoTween_ = Tweens::Scale(*infoBubble, 0.f, infoBubbleDuration)
                     .SetEase(Ease::InBack)
                     .InRealTime()
                     .OnComplete(Bind(this, [this] { infoBubble->SetActive(false); }));
    // A timer left running could shut a bubble that has been reopened in the meantime.
    std::exchange(infoAutoClose_, {}).Stop();
}

}  // namespace dezaz::meta::season
