/*
 * Draws a reward as a picture with an optional count. The currency and asset overloads turn their
 * argument into ItemPresentationData and end in the third overload, which fills the view.
 */
#include "data/items/RewardPresentation.h"

#include "data/items/ItemPresentation.h"
#include "data/services/wallet/Currencies.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(RewardPresentation, picture, amount, amountPattern)

void RewardPresentation::Present(const CurrencyImplementation& currency) {
    Present(ItemPresentationData::Of(currency), currency.GetAmount());
}

void RewardPresentation::Present(const AssetImplementation& asset) {
    Present(ItemPresentationData::Of(asset), std::nullopt);
}

void RewardPresentation::Present(const ItemPresentationData& item, std::optional<std::int64_t> count) {
    picture->Present(item);
    // Set on every call, so a view that showed a currency and is reused for an asset does not keep
    // the old count.
    amount->SetActive(count.has_value());
    if (count) amount->SetText(Format(amountPattern, PersianNumber(*count)));
}

}  // namespace dezaz::data
