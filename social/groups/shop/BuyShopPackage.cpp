/*
 * Buys a shop package with the open group's gems. The player's rights and the wallet are checked
 * first, then comes the question, if there is a price, and then the request. Only a success
 * changes the wallet and calls onBought.
 */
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

namespace {

// What stands against it, or null.
const char* CheckForPurchase(int groupWallet, int price) {
    if (!ManagesOpenGroup()) return GroupStaticTexts::GroupPrivilegesNeeded;
    // A wallet equal to the price is enough: 50 gems pay for a package of 50.
    return groupWallet < price ? GroupStaticTexts::GroupInsufficienFunds : nullptr;
}

}  // namespace

void BuyShopPackage(int packageId, int price, Action onBought) {
    const int gems = data::Field<data::GroupWallet>().value;
    if (const char* obstacle = CheckForPurchase(gems, price)) return foundation::Toast(obstacle);

    const auto onBuySucceed = [=](const std::vector<GroupInventory>&) {
        // The field is set before the event goes out, so that a listener who reads it finds the
        // same balance as in the event.
        data::Field<data::GroupWallet>().SetValue(gems - price);
        foundation::Events().Propagate(OnGroupWalletChangeGameEvent(gems - price), nullptr);
        Call(onBought);
    };
    // The group's id is taken before the question, so the purchase stays with that group even if
    // another is opened before the answer.
    const auto send = [=, groupId = OpenGroupId()] {
        data::Overlay().StartShowingLoadingOverlay();
        GroupServer().BuyGroupShopPackage(groupId, packageId,
                                          data::AfterOverlay<const std::vector<GroupInventory>&>(onBuySucceed),
                                          data::AfterOverlay());
    };
    price == 0 ? send() : AskToBuy(send);
}

}  // namespace dezaz::social
