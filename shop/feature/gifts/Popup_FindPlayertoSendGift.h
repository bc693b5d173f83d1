#pragma once

#include <optional>

#include "data/services/widgets/FixedCustomRTLInputField.h"
#include "engine/async/Promise.h"
#include "foundation/ui/BasePopup.h"
#include "shop/feature/gifts/PlayerInfoUnityView.h"

namespace dezaz::shop::packages {

class Popup_FindPlayertoSendGift final : public foundation::BasePopup {
public:
    // The receiver, who has been stored as the chosen one; or nobody, however the popup is closed.
    Task<std::optional<PlayerInfoModel>> GetGiftedPlayerInfo() const { return answer_.GetTask(); }

private:
    REFLECTED(Popup_FindPlayertoSendGift)

    void OnConfirmButtonClicked() { FindPlayer(); }
    Task<> FindPlayer();
    void OnDestroyed() override;

    Ref<data::FixedCustomRTLInputField> velkorIdInputField;
    Promise<std::optional<PlayerInfoModel>> answer_;
};

}  // namespace dezaz::shop::packages
