#pragma once

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "shop/legacy/ShopPackage.h"

namespace dezaz::data {
struct ItemPresentationData;
}

namespace dezaz::shop::offers {
struct ALOModel;
}

// From the tap on a card to the result on the screen. None of this needs the page to stay. Where there is an
// onBought, it comes when the inventory has what was bought, or cannot be read.
namespace dezaz::shop::legacy {

Task<> BuyCurrency(ShopPackage package);
void BuyCosmetic(const ShopPackage& package, Action onBought);
void BuyAdvancedOffer(const offers::ALOModel& offer, const data::ItemPresentationData& reward, Action onBought);

}  // namespace dezaz::shop::legacy
