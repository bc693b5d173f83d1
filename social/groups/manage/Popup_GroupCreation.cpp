/*
 * Prepares and opens the popup for creating a group. The button asks the server for the group
 * types, copies the costs of the "normal" one into shared data fields and then opens the popup. A
 * failed request and a missing type end alike, in a toast with no popup. The accessibility button
 * keeps its state to itself and changes just its own label.
 */
#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/BasePopup.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/groups/GroupBtnComponent.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/hub/link/SocialTexts.h"

namespace dezaz::social {

namespace {

class Popup_GroupCreation final : public foundation::BasePopup {};
REFLECT(Popup_GroupCreation, Base(foundation::BasePopup))

// Only shown: a new group must first reach the level at which it can be found.
class GroupCreationAccessibilityBtn final : public Component {
public:
    // The flag starts false, so the first tap shows Okay and the second No.
    void Toggle() {
        isSearchable_ = !isSearchable_;
        accessibilityText->SetText(isSearchable_ ? GroupStaticTexts::Okay : GroupStaticTexts::No);
    }

    Ref<Label> accessibilityText;

private:
    bool isSearchable_ = false;
};
REFLECT(GroupCreationAccessibilityBtn, Base(Component), accessibilityText, Operation(Toggle))

class GroupBtn_CreateGroupInGroupTabService final : public ServiceAbstract<> {
    void Operation() override {
        data::Overlay().StartShowingLoadingOverlay();
        GroupServer().GetGroupTypes(data::AfterOverlay<const std::vector<GroupType>&>(Open),
                                    data::AfterOverlay(ShowFailure));
    }

    static void Open(const std::vector<GroupType>& types) {
        const GroupType* normal = FindIf(types, [](const GroupType& type) { return type.Type == "normal"; });
        // FindIf gives null when no type has exactly this name, so this must come before the costs
        // are read.
        if (!normal) return ShowFailure();
        // Both fields are filled before the popup opens, so that code run on opening finds the new
        // costs.
        data::Field<data::GroupCreationCost>().SetValue(ToText(normal->GroupCreationCost.Amount));
        data::Field<data::ChangeNameCost>().SetValue(ToText(normal->Change_Name_Cost.Amount));
        foundation::Popups().OpenPopup<Popup_GroupCreation>();
    }

    static void ShowFailure() { foundation::Toast(connectionFailedText); }
};

const Variants creationVariants(
    Container::Social, "GroupBtn",
    {Cached<GroupBtn_CreateGroupInGroupTabService>(Identifiers::GroupBtn::CreateGroupInGroupTab)});

}  // namespace

}  // namespace dezaz::social
