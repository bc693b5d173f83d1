/*
 * Asks for a fresh wallet first, then gives notice that the inventory has changed.
 */
#include "shop/payment/library/LateGoods.h"

#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "shop/inventory/api/InventoryServices.h"

namespace dezaz::shop::payment {

void TakeInLateGoods() {
    data::RefreshWalletAndAnnounce();
    NotifyInventoryChanged();
}

}  // namespace dezaz::shop::payment
