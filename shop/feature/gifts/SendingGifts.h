#pragma once

#include "engine/async/Task.h"
#include "engine/base/Result.h"
#include "shop/feature/gifts/PlayerInfoUnityView.h"

namespace dezaz::shop::packages {

// The player whom the shop's gifts go to. The choice is stored, and outlives the gifting mode.
void ChooseGiftedPlayer(const PlayerInfoModel& player);
PlayerInfoModel GiftedPlayerInfo();
PlayerInfoModel OwnPlayerInfo();

// Asks the player, naming the receiver.
Task<bool> ConfirmGiftingPurchase();
// Whether the receiver may have the package. It fails when the server has not said either.
Task<Result<bool>> RequestCanGift(int packageId);

}  // namespace dezaz::shop::packages
