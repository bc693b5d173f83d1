#include "social/groups/shop/BuyShopPackage.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/groups/GroupQuestions.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/api/OpenGroup.h"

namespace dezaz::social {

void BuyShopPackage(int packageId, int price, Action onBought) {
    const int gems = data::Field<data::GroupWallet>().value;
    if (!ManagesOpenGroup()) return foundation::Toast(GroupStaticTexts::GroupPrivilegesNeeded);
    if (gems < price) return foundation::Toast(GroupStaticTexts::GroupInsufficienFunds);

    const auto onPaid = [=](const std::vector<GroupInventory>&) {
        data::Field<data::GroupWallet>().SetValue(gems - price);
        foundation::Events().Propagate(OnGroupWalletChangeGameEvent(gems - price), nullptr);
        Call(onBought);
    };
    const auto send = [=, groupId = OpenGroupId()] {
        data::Overlay().StartShowingLoadingOverlay();
        GroupServer().BuyGroupShopPackage(
            groupId, packageId, data::AfterOverlay<const std::vector<GroupInventory>&>(onPaid), data::AfterOverlay());
    };
    price == 0 ? send() : AskToBuy(send);
}

}  // namespace dezaz::social
