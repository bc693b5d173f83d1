#pragma once

#include "engine/async/Task.h"
#include "foundation/ui/BasePopup.h"
#include "shop/feature/gifts/GiftRequests.h"

namespace dezaz::shop::packages {

class ShopPackageItemsSectionUnityViewAttribute;

// Shows the waiting gifts one at a time. It holds one page of them: claimed gifts leave the server's list, so the
// first page always has the next ones.
class Popup_RecivedGifts final : public foundation::BasePopup {
public:
    // The page is not empty.
    void Setup(ReceivedGiftsPageModel page);

private:
    REFLECTED(Popup_RecivedGifts)

    void ShowReceivedGift();
    void OnClaimCurrent() { Claim(false); }
    void OnClaimAll() { Claim(true); }
    Task<> Claim(bool all);
    Task<> ShowNextGift();
    void OnDestroyed() override;

    Ref<Label> titleText;
    Ref<Label> descriptionText;
    Ref<Label> counterText;
    Ref<Label> singleButtonText;
    Ref<Label> allButtonText;
    Ref<PlayerInfoUnityView> playerInfo;
    Ref<ShopPackageItemsSectionUnityViewAttribute> itemsSectionViewAttribute;
    // The one in view is its first.
    ReceivedGiftsPageModel page_;
    int giftCounterNumber_ = 0;
    int totalReceivedGiftsCount_ = 0;
    bool isClaiming_ = false;
    bool isWalletStale_ = false;
};

// Under the overlay. Empty when it cannot be had.
Task<ReceivedGiftsPageModel> GetCurrentPageGiftsFromServer();

}  // namespace dezaz::shop::packages
