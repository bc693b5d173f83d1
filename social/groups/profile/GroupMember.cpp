/*
 * Fills one member row and decides what a tap or a hold on it does. Setup keeps the member's id,
 * which Execute uses to build the menu or open the profile. The menu is built anew at each press
 * from shared data fields, so it follows the viewer's current role and the group's unlocked
 * options.
 */
#include "social/groups/profile/GroupMember.h"

#include "data/items/ItemPresentationData.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/ShowUnlessEmpty.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/profile/Popup_GroupMemberNickname.h"
#include "social/groups/profile/SetupProfileComponent.h"
#include "social/groups/widgets/GroupLevelBar.h"
#include "social/hub/menus/SetupMenuComponent.h"

namespace dezaz::social {

namespace {

// An empty list means no menu: the viewer does not manage the group, or the row is the owner's.
std::vector<SetupMenuItemDto> MemberMenuItems(int playerId) {
    if (!ManagesOpenGroup() || ToText(playerId) == data::Field<data::GroupOwner>().value) return {};
    // Makes a menu action from a GroupServer method. Group and player are captured when the menu
    // is built, so a later change of the open group cannot redirect it. Success reloads the
    // profile.
    const auto sending = [playerId, groupId = OpenGroupId()](auto request) -> Action {
        return [=] { (GroupServer().*request)(groupId, playerId, SetupProfileComponent::ShowChange, {}); };
    };
    std::vector<SetupMenuItemDto> items;
    if (data::Field<data::HasGroupNicknameOption>().value) {
        items.push_back({"لقب دادن", "icons/tag", [playerId] {
                             if (auto* popup = foundation::Popups().OpenPopup<Popup_GroupMemberNickname>())
                                 popup->Setup(playerId);
                         }});
    }
    // An admin viewer is offered removal but no change of rank.
    if (data::Field<data::IsGroupAdmin>().value != 1) {
        items.push_back({"ارتقا", "icons/like", sending(&GroupServerManager::PromoteMemberRole)});
        items.push_back({"تنزیل", "icons/dislike", sending(&GroupServerManager::DemoteMemberRole)});
    }
    items.push_back({"اخراج", "icons/door", sending(&GroupServerManager::KickMemberRole)});
    return items;
}

}  // namespace

REFLECT(GroupMember, Base(Component), avatarFace, onlineBadge, offlineBadge, role, Name, Nickname, roleText, levelBar,
        Operation(Execute))

void GroupMember::Setup(const GroupMemberRecord& member) {
    id_ = member.User.ID;
    avatarFace->SetSprite(data::ItemPresentationData::OfAvatar(member.User.AvatarId).sprite);
    onlineBadge->SetActive(member.Status != 0);
    offlineBadge->SetActive(member.Status == 0);
    Name->SetText(member.User.ProfileName);
    ShowUnlessEmpty(*Nickname, member.Nickname);
    role->SetActive(member.IsOwner() || member.IsAdmin());
    // Ordinary members get the admin text too, while role stays switched off for them.
    roleText->SetText(member.IsOwner() ? GroupStaticTexts::OwnerMessage : GroupStaticTexts::AdminMessage);
    levelBar->Show({member.CurrentLevel.ID, LevelFill(member.XP, member.CurrentLevel, member.NextLevel)});
}

void GroupMember::Execute() {
    SetupMenuComponent& menu = SetupMenuComponent::For(*this);
    const std::vector<SetupMenuItemDto> items = MemberMenuItems(id_);
    // A hold that yields no items falls through and acts as a tap.
    if (menu.WasHeld() && !items.empty()) return menu.Show(items);
    GetObject().GetComponentInParent<SetupProfileComponent>()->ShowMemberProfile(id_);
}

}  // namespace dezaz::social
