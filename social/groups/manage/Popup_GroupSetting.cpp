/*
 * Lets the player edit a group's settings locally and sends them in one request. Opening fetches
 * the group afresh, and Setup fills the widgets from it. The name and avatar popups report back
 * through SetChangedName and SetAvatar, which change just the pending values and their display.
 * UpdateGroup gathers pending values and widget states, and on success refreshes the profile, the
 * groups tab and the wallet before dismissing the popup.
 */
#include "social/groups/manage/Popup_GroupSetting.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/base/Lists.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Dropdown.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"
#include "server/request/NodeJsonExtention.h"
#include "server/request/ServerRequest.h"
#include "social/groups/GroupBtnComponent.h"
#include "social/groups/api/GroupPictures.h"
#include "social/groups/api/GroupScreens.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/manage/CheckmarkHandlerBtn.h"
#include "social/groups/manage/GroupSettingCupOption.h"
#include "social/groups/manage/SettingPopups.h"
#include "social/groups/profile/SetupProfileComponent.h"
#include "social/hub/link/SocialTexts.h"

namespace dezaz::social {

namespace {

void ShowUpdateFailure() {
    foundation::Toast("خطا در بروزرسانی گروه");
}

// Turns a picture id into the id of the inventory asset that the request needs: for avatar "3" it
// looks for an owned avatar item whose data has "id" equal to "3" and returns that item's Type.Id.
// Without such an item there is no value.
std::optional<int> AssetIdOfAvatar(const GroupResponse& group, const std::string& avatarId) {
    const GroupInventory* owned = FindIf(group.Inventory, [&](const GroupInventory& item) {
        return item.Type.Type == GroupInventory::Asset::Avatar && server::GetString(item.Type.Data, "id") == avatarId;
    });
    return owned ? std::optional(owned->Type.Id) : std::nullopt;
}

class GroupBtn_OpenSettingPanelService final : public ServiceAbstract<> {
    void Operation() override {
        const auto open = [](const GroupResponse& group) {
            if (auto* popup = foundation::Popups().OpenPopup<Popup_GroupSetting>()) popup->Setup(group);
        };
        data::Overlay().StartShowingLoadingOverlay();
        GroupServer().RetrieveGroup(
            OpenGroupId(), data::AfterOverlay<const GroupResponse&>(Bind(component.Get(), open)),
            server::IgnoringReply(data::AfterOverlay([] { foundation::Toast(connectionFailedText); })));
    }
};

const Variants settingVariants(Container::Social, "GroupBtn",
                               {Cached<GroupBtn_OpenSettingPanelService>(Identifiers::GroupBtn::OpenSettingPanel)});

}  // namespace

REFLECT(Popup_GroupSetting, Base(foundation::BasePopup), groupAvatar, groupTypeImage, groupName, info,
        groupTypeDropDown, groupTypeImages, minimumCups, isSearchable, hideMembers, deleteButton,
        Operation(ShowGroupType), Operation(EditNameSetting), Operation(OpenAvatarChange), Operation(UpdateGroup))

void Popup_GroupSetting::Setup(const GroupResponse& group) {
    // Comes first, because SetChangedName falls back on group_.Name.
    group_ = group;
    SetChangedName({});
    SetAvatar(group.Image);
    info->SetText(group.Info);
    // Set silently, with the image then drawn by the direct call below, so the two agree without
    // relying on the dropdown's event.
    groupTypeDropDown->SetValueWithoutNotify(static_cast<int>(group.JoinMemberState));
    ShowGroupType(groupTypeDropDown->Value());
    minimumCups->Setup(group.MinimumCup);
    isSearchable->Setup(group.IsSearchable);
    hideMembers->Setup(group.HideMembers);
    deleteButton->SetActive(data::Field<data::IsGroupOwner>().value == 1);
}

// An open dropdown takes the first press, and the popup closes on a later one.
void Popup_GroupSetting::Back() {
    for (Dropdown* dropdown : GetObject().GetComponentsInChildren<Dropdown>()) {
        if (dropdown->IsOpen()) return dropdown->Close();
    }
    BasePopup::Back();
}

void Popup_GroupSetting::ShowGroupType(int policy) {
    // Throws if the policy has no image, so a new accessibility type needs a sprite at its
    // position.
    groupTypeImage->SetSprite(groupTypeImages.at(policy));
}

void Popup_GroupSetting::EditNameSetting() {
    // Drops any name entered earlier, so leaving the editor without confirming brings back the
    // group's present name.
    SetChangedName({});
    if (auto* popup = foundation::Popups().OpenPopup<Popup_EditGroupName>())
        popup->onEdited = Bind(this, &Popup_GroupSetting::SetChangedName);
}

void Popup_GroupSetting::SetChangedName(std::optional<std::string> name) {
    changedName_ = std::move(name);
    groupName->SetText(changedName_.value_or(group_.Name));
}

void Popup_GroupSetting::OpenAvatarChange() {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_ChangeGroupAvatar>())
        popup->Setup(avatarImageId_, Bind(this, &Popup_GroupSetting::SetAvatar));
}

void Popup_GroupSetting::SetAvatar(const std::string& avatarId) {
    avatarImageId_ = avatarId;
    groupAvatar->SetSprite(GroupPicture(GroupPictureKind::Avatar, avatarId));
}

void Popup_GroupSetting::UpdateGroup() {
    // Name has a value only if the name editor confirmed one since the last reset; otherwise the
    // request carries no name.
    UpdateGroupRequestDto settings{.GroupId = group_.Id,
                                   .Name = changedName_,
                                   .Info = info->Text(),
                                   .JoinMemberState = static_cast<GroupAccessibilityType>(groupTypeDropDown->Value()),
                                   .HideMembers = hideMembers->IsOn(),
                                   .IsSearchable = isSearchable->IsOn(),
                                   .MinimumCup = minimumCups->Value()};
    // The avatar is sent only when it differs from the loaded one, so choosing another and then
    // the first again sends none.
    if (avatarImageId_ != group_.Image) {
        settings.ImageInventoryId = AssetIdOfAvatar(group_, avatarImageId_);
        // Returns before the overlay starts, so there is none to end here.
        if (!settings.ImageInventoryId) return ShowUpdateFailure();
    }
    // Dismiss is bound in advance and held by value, so the handler does not depend on the locals
    // of this method.
    const auto onUpdated = [dismiss = Action(Bind(this, &BasePopup::Dismiss))](const UpdateGroupDto&) {
        foundation::Toast(GroupStaticTexts::SuccesfullyChangedSetting);
        SetupProfileComponent::ShowChange();
        RebuildGroupsTab();
        GroupServer().UpdateWallet();
        dismiss();
    };
    const auto onFailed = [] {
        ShowUpdateFailure();
        // Perhaps only the answer was lost, and a new name is paid for.
        GroupServer().UpdateWallet();
    };
    data::Overlay().StartShowingLoadingOverlay();
    GroupServer().UpdateGroup(settings, data::AfterOverlay<const UpdateGroupDto&>(onUpdated),
                              data::AfterOverlay(onFailed));
}

}  // namespace dezaz::social
