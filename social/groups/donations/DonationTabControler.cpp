/*
 * Offers the donation packages and buys the chosen one for the open group. The component reads all
 * pages of packages at its start and makes an item for each. A tap on an item compares the price
 * with the player's gems, asks him, and then calls Donate, which sends the purchase and brings the
 * chat and the wallet up to date by the answer.
 */
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/wallet/Wallet.h"
#include "data/services/wallet/WalletExceptionHandlerPresenter.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/groups/GroupQuestions.h"
#include "social/groups/api/GroupPictures.h"
#include "social/groups/api/GroupScreens.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/api/OpenGroup.h"
#include "social/hub/link/SocialTexts.h"

namespace dezaz::social {

namespace {

// The gems are taken only once the server has them.
void Donate(int groupId, const Donation& package) {
    // The price is copied because the package is only a reference, which may be gone when the
    // answer comes.
    const auto onDonated = [price = package.Amount] {
        foundation::Toast(GroupStaticTexts::BuySuccessful);
        RefreshGroupChat();
        // Withdrawn before the event goes out, so that a listener who reads the wallet finds the
        // new amount. A package without a price skips this.
        if (price > 0) data::Wallet().Withdraw("gem", price);
        foundation::Events().Propagate(foundation::UserProfileWasUpdated(), nullptr);
    };
    const auto onFailed = [] {
        foundation::Toast(GroupStaticTexts::BuyFail);
        // Perhaps only the answer was lost.
        GroupServer().UpdateWallet();
    };
    GroupServer().BuyGroupDonationItems(groupId, package.Id, onDonated, onFailed);
}

class GroupDonationItem final : public Component {
public:
    void Setup(const Donation& package) {
        // Kept as a copy, since the tap comes after the list given to ShowPackages may be gone.
        package_ = package;
        GetObject().SetName(package.Name);
        icon->SetSprite(GroupPicture(GroupPictureKind::Gift, package.DonationImage));
        amount->SetText(PersianNumber(package.Amount));
    }

    void BuyActionCall() {
        // With 50 gems, a package for 80 ends here without a request, while one for exactly 50
        // goes on to the question.
        if (data::Wallet().AmountOf("gem") < package_.Amount)
            return data::WalletExceptionHandlerPresenter::HandleNotEnoughCurrencyException("gem");
        // The group and the package are fixed when the question opens, so the purchase goes to
        // that group even if another is open by the time he agrees.
        AskToBuy([groupId = OpenGroupId(), package = package_] { Donate(groupId, package); });
    }

    Ref<Image> icon;
    Ref<Label> amount;

private:
    Donation package_;
};
REFLECT(GroupDonationItem, Base(Component), icon, amount, Operation(BuyActionCall))

// The packages that a member can give.
class DonationTabControler final : public Component {
public:
    void Load() {
        const auto onFail = [this] {
            foundation::Toast(fetchFailedText);
            state->ShowFailed();
        };
        data::Overlay().StartShowingLoadingOverlay();
        ReadAllPages<Donation>(
            [](auto... page) { GroupServer().GetDonations(page...); },
            data::AfterOverlay<const std::vector<Donation>&>(Bind(this, &DonationTabControler::ShowPackages)),
            data::AfterOverlay(Bind(this, onFail)));
    }

    Ref<LoadStateView> state;
    Ref<SceneObject> Content;

private:
    void OnStart() override { Load(); }

    void ShowPackages(const std::vector<Donation>& packages) {
        state->ShowLoaded(packages.size());
        // Adds to Content and removes nothing. A failed Load makes no items, so loading again
        // after one gives no doubles.
        for (const Donation& package : packages) Instantiate<GroupDonationItem>(Content)->Setup(package);
    }
};
REFLECT(DonationTabControler, Base(Component), state, Content, Operation(Load))

}  // namespace

}  // namespace dezaz::social
