/*
 * Shows the group's gems in a popup and saves the avatar and banner marked in its two panels. Each
 * panel loads its own items and, on the way, propagates the group's gems as a wallet event, which
 * the popup hears and writes into its text. Nothing marked reaches the server until Save asks both
 * panels for their asset ids and sends them in one update. The popup is registered as a cached
 * service for the Shop button of the group profile.
 */
#include "data/services/loading/LoadingOverlay.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/composition/api/ComponentAbstract.h"
#include "social/groups/GroupBtnComponent.h"
#include "social/groups/api/GroupScreens.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/donations/Popup_Donation.h"
#include "social/groups/profile/SetupProfileComponent.h"
#include "social/groups/shop/BuyShopPackage.h"
#include "social/groups/shop/SetupShopPanelComponent.h"

namespace dezaz::social {

namespace {

// Shows the group's gems, and saves what its panels have marked.
class Popup_GroupShop final : public Popup_Donation, public foundation::EventListener {
public:
    void Save() {
        if (!ManagesOpenGroup()) return foundation::Toast(GroupStaticTexts::GroupPrivilegesNeededToChange);
        // Runs on a successful reply alone, so a failed save leaves the popup open with its marks
        // and shows a toast.
        const auto onSaved = [dismiss = Action(Bind(this, &BasePopup::Dismiss))](const UpdateGroupDto&) {
            SetupProfileComponent::ShowChange();
            RebuildGroupsTab();
            dismiss();
        };
        data::Overlay().StartShowingLoadingOverlay();
        // A panel with nothing marked gives an empty optional here, not the number 0. Both
        // outcomes go through AfterOverlay, to pair with the overlay started above.
        GroupServer().UpdateGroup({.GroupId = OpenGroupId(),
                                   .ImageInventoryId = avatarPanel->SelectedAssetId(),
                                   .BannerInventoryId = bannerPanel->SelectedAssetId()},
                                  data::AfterOverlay<const UpdateGroupDto&>(onSaved),
                                  data::AfterOverlay([] { foundation::Toast(GroupStaticTexts::Error); }));
    }

    Ref<Label> gemText;
    Ref<SetupShopPanelComponent> avatarPanel, bannerPanel;

private:
    void OnStart() override { foundation::Events().Register(this); }

    void OnEvent(const foundation::GameEvent& event, Object*) override {
        // As gives null for other kinds of event, which are passed over.
        if (const auto* change = event.As<OnGroupWalletChangeGameEvent>())
            gemText->SetText(PersianNumber(change->UpdatedGroupWallet));
    }
};
REFLECT(Popup_GroupShop, Base(Popup_Donation), gemText, avatarPanel, bannerPanel, Operation(Save))

class GroupProfileBtnComponent final : public ComponentAbstract<Identifiers::GroupProfileBtn> {
public:
    void Press() { Execute(); }
};
REFLECT(GroupProfileBtnComponent, Base(Component), identifier, Operation(Press))

const Variants shopVariants(Container::Social, "GroupProfileBtn",
                            {Cached<GroupBtn_OpenPopupService<Popup_GroupShop>>(Identifiers::GroupProfileBtn::Shop)});

}  // namespace

}  // namespace dezaz::social
