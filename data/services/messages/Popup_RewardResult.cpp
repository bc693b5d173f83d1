#include "data/services/messages/Popup_RewardResult.h"

#include "data/assets/resolution/AssetManagerService.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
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
    RefreshWalletAndAnnounce();
    return this;
}

}  // namespace dezaz::data
