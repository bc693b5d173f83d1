/*
 * Shows one prize, refreshes the wallet as it is set up, and keeps the confirm action until a
 * click hands it to Close and leaves an empty one in its place.
 */
#include "meta/engagement/wheel/Popup_ClaimLuckyWheelReward.h"

#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "engine/reflect/Reflect.h"
#include "meta/engagement/wheel/RewardPackagePresenter.h"

namespace dezaz::meta {

REFLECT(Popup_ClaimLuckyWheelReward, Base(foundation::BasePopup), reward, Operation(OnConfirmClick))

void Popup_ClaimLuckyWheelReward::Setup(const std::string& rewardImageId, int rewardAmount, Action onConfirm) {
    reward->Setup(rewardAmount, rewardImageId);
    onConfirm_ = std::move(onConfirm);
    data::RefreshWalletAndAnnounce();
}

}  // namespace dezaz::meta
