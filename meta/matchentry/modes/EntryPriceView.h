#pragma once

#include "engine/base/Action.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/matchentry/MatchEntryDiscountCalculator.h"

namespace dezaz {
class Label;
}

namespace dezaz::meta {

class MatchEntryDiscountCountdownTimer;

// What a choice costs; during a discount also its percent, its countdown and the struck full price.
class EntryPriceView final : public Component {
public:
    void Show(int cost, MatchTypeDiscountData discount = {}, Action onDiscountEnded = {});
    // For a choice whose price is not known yet.
    void ShowDiscountAlone(MatchTypeDiscountData discount, Action onDiscountEnded);

private:
    REFLECTED(EntryPriceView)

    Ref<SceneObject> price;
    Ref<SceneObject> discountContainer;
    Ref<SceneObject> originalCostWithRedLine;
    Ref<Label> percentLabel;
    Ref<Label> originalPriceLabel;
    Ref<Label> discountedPriceLabel;
    Ref<MatchEntryDiscountCountdownTimer> countdownTimer;
};

}  // namespace dezaz::meta
