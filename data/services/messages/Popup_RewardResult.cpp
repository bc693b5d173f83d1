#include "data/services/messages/Popup_RewardResult.h"

#include "data/assets/resolution/AssetManagerService.h"
#include "data/services/wallet/GetWalletRequest.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/UiSound.h"

namespace dezaz::data {

REFLECT(Popup_RewardResult, Base(foundation::BasePopup), itemImage, amountText)

Popup_RewardResult* Popup_RewardResult::Setup(const std::string& itemName, int amount, const std::string& imageID) {
    const auto item = data::LocalAssets().GetAssetOfType<data::ShopItemAsset>(imageID.empty() ? itemName : imageID);
    if (item) itemImage->SetSprite(item->sprite);
    amountText->SetText(PersianNumber(amount));
    foundation::PlayUiSound(data::SoundType::OnLoadClaimReward);
    // Not tied to the popup: the header must count the reward also when that is closed before the reply.
    const auto announce = [] { foundation::Events().Propagate(foundation::WalletDataWasUpdated(), nullptr); };
    std::make_shared<data::GetWalletRequest>()->SendRequest(server::IgnoringReply(announce), {});
    return this;
}

}  // namespace dezaz::data
