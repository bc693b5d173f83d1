/*
 * Shows a row for each multiplier of an event, with its price and winnings worked out from the
 * match type, and marks the one the player picks. A row hands itself to the popup when pressed,
 * and the popup then updates the marks of all its rows. Setup appends rows, so it is meant to run
 * once for each popup.
 */
#include "meta/liveops/Popup_LiveopsMultiplier.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::meta {

struct LiveOpsMultiplierSingle final : Component {
    void OnClickMultiplierButton() const { popup->OnSelectMultiplier(*this); }

    Ref<Label> priceAmountText, rewardCoinAmountText, rewardStarAmountText, multiplierAmountText;
    Ref<SceneObject> selectedMark;
    // Not reflected, so Setup must set it before the row can be pressed.
    Ref<Popup_LiveopsMultiplier> popup;
};

namespace {

// The currency must be passed in lower case, since only the item's name is lowered. The first
// match counts, and a package without that currency gives 0.
std::int64_t WinnersAmountOf(const MatchTypeData& type, std::string_view currency) {
    for (const PackageItem& item : type.winnerPackage.packageItem) {
        if (ToLower(item.currencyName) == currency) return item.amount;
    }
    return 0;
}

}  // namespace

REFLECT(LiveOpsMultiplierSingle, priceAmountText, rewardCoinAmountText, rewardStarAmountText, multiplierAmountText,
        selectedMark, Operation(OnClickMultiplierButton))
REFLECT(Popup_LiveopsMultiplier, Base(foundation::BasePopup), multiplierPrefab, multiplierScrollContent)

void Popup_LiveopsMultiplier::Setup(const std::vector<LiveOpsCoefficientsData>& coefs,
                                    const MatchTypeData& matchTypeData) {
    for (const LiveOpsCoefficientsData& choice : coefs) {
        auto* row = Instantiate<LiveOpsMultiplierSingle>(multiplierPrefab, multiplierScrollContent);
        // Widened before multiplying, so that a large product does not overflow an int.
        const std::int64_t price = std::int64_t{choice.cost} * matchTypeData.entryCost;
        row->popup = this;
        row->priceAmountText->SetText(PersianNumber(price));
        // The winner's coins include the price paid. With an entry cost of 100, a prize of 150
        // coins and cost and reward both 2, the row shows 200 + 300 = 500.
        row->rewardCoinAmountText->SetText(
            PersianNumber(price + choice.reward * WinnersAmountOf(matchTypeData, "coin")));
        row->rewardStarAmountText->SetText(
            PersianNumber(choice.specialCurrency * WinnersAmountOf(matchTypeData, "star")));
        row->multiplierAmountText->SetText(Isolate("x" + PersianNumber(choice.coefficientMultiplier)));
        rows_.push_back(row);
    }
}

void Popup_LiveopsMultiplier::OnSelectMultiplier(const LiveOpsMultiplierSingle& chosen) {
    // Compares addresses, so exactly the pressed row is marked and an earlier mark goes out.
    for (const auto& row : rows_) row->selectedMark->SetActive(row.Get() == &chosen);
}

}  // namespace dezaz::meta
