#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz::meta {

class RewardPackagePresenter;

// One prize and a button, without the burst of the usual result.
class Popup_ClaimLuckyWheelReward final : public foundation::BasePopup {
public:
    void Setup(const std::string& rewardImageId, int rewardAmount, Action onConfirm);
    void OnConfirmClick() { Close(std::exchange(onConfirm_, {})); }

private:
    REFLECTED(Popup_ClaimLuckyWheelReward)

    Ref<RewardPackagePresenter> reward;
    Action onConfirm_;
};

}  // namespace dezaz::meta
