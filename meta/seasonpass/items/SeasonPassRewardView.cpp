/*
 * Draws one reward by switching its parts on and off, so that a single view serves currencies,
 * assets, golden names, chests and placeholders. Show sorts the reward into one of these cases and
 * sets each part anew, which leaves nothing over from the reward before. A chest's items are kept
 * for OpenBubble, which hands them to a bubble made for them.
 */
#include "meta/seasonpass/items/SeasonPassRewardView.h"

#include "data/items/ItemPresentation.h"
#include "data/items/LoanText.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "meta/seasonpass/items/ChestBubble.h"
#include "shop/feature/catalogue/PackageAdapter.h"

namespace dezaz::meta::season {
namespace {

using data::ItemPresentationData;

// A sticker without a picture of its own falls back to the default one. For other assets the
// result may be empty, which Show takes as not drawable.
ItemPresentationData PictureOf(const Reward& item) {
    if (const auto* currency = std::get_if<CurrencyReward>(&item)) return ItemPresentationData::Of(*currency);
    const data::AssetImplementation& asset = std::get<AssetReward>(item).asset;
    const ItemPresentationData picture = ItemPresentationData::Of(asset);
    return !picture && asset.assetType == data::AssetType::Sticker ? ItemPresentationData::OfSticker("Default")
                                                                   : picture;
}

// The season writes a dot after the days, where the shop has a blank.
std::optional<TimeSpan> ParsePossessionDuration(std::string text) {
    // The dot counts as the one after the days when it stands before the first colon: "3.00:00:00"
    // becomes "3 00:00:00", while "02:03:04.5" is left as it is.
    if (const size_t dot = text.find('.'); dot < text.find(':')) text[dot] = ' ';
    // Cuts off fractions of a second, so "02:03:04.5" is parsed as "02:03:04".
    return shop::packages::ParseLoanDuration(text.substr(0, text.find('.')));
}

}  // namespace

REFLECT(SeasonPassRewardView, picture, amount, loan, loanText, goldenName, placeholder, chest, freeChest, premiumChest,
        Operation(OpenBubble))

bool SeasonPassRewardView::Show(const SeasonPassReward& reward, Plan plan) {
    // An open bubble lists the previous reward's items.
    if (bubble_) bubble_->GetObject().Destroy();
    const bool isChest = reward.isChest && !reward.IsPlaceholder(), isGoldenName = reward.IsGoldenName();
    // From here on an item is known to be neither empty nor a chest, which makes reading its front
    // valid.
    const bool isItem = !reward.IsPlaceholder() && !isChest && !isGoldenName;
    const ItemPresentationData item = isItem ? PictureOf(reward.items.front()) : ItemPresentationData();
    const bool isDrawn = item || isChest || isGoldenName;
    if (isItem && !item) Log::Warning("[seasonPass]: no picture for the reward '{}'", reward.ItemName());

    picture->SetActive(static_cast<bool>(item));
    if (item) picture->Present(item);
    const CurrencyReward* currency = item ? reward.SingleCurrency() : nullptr;
    amount->SetActive(currency != nullptr);
    if (currency) amount->SetText(PersianNumber(currency->GetAmount()));
    // With a picture and no currency, the front item must be an asset, so std::get cannot throw.
    // Everything else passes an empty text, for which ShowLoan logs no warning.
    ShowLoan(item && !currency ? std::get<AssetReward>(reward.items.front()).possessionDuration : "");

    goldenName->SetActive(isGoldenName);
    placeholder->SetActive(!isDrawn);
    chest->SetActive(isChest);
    freeChest->SetActive(plan == Plan::Free);
    premiumChest->SetActive(plan != Plan::Free);
    chestItems_ = reward.items;
    return isDrawn;
}

void SeasonPassRewardView::ShowLoan(const std::string& possessionDuration) {
    const std::optional<TimeSpan> duration = ParsePossessionDuration(possessionDuration);
    loan->SetActive(duration.has_value());
    if (duration) {
        loanText->SetText(data::LoanText(*duration));
    } else if (!possessionDuration.empty()) {
        Log::Warning("[seasonPass]: '{}' is no length of a loan", possessionDuration);
    }
}

void SeasonPassRewardView::OpenBubble() {
    // A second press while the bubble is open does nothing.
    if (bubble_) return;
    bubble_ = Instantiate<ChestBubble>(this);
    bubble_->Open(chestItems_);
}

}  // namespace dezaz::meta::season
