/*
 * Keeps the data fields that describe the group the player has open. SetOpenGroup switches the id
 * and blanks the details, and StoreOpenGroup fills them when a reply about that same group
 * arrives. Other code reads the fields directly or asks ManagesOpenGroup.
 */
#include "social/groups/api/OpenGroup.h"

#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "social/groups/api/GroupResponse.h"

namespace dezaz::social {

using data::Field;

int OpenGroupId() {
    return Field<data::LastOpenedGroup>().value;
}

void SetOpenGroup(int groupId) {
    // Opening the same group again keeps the details that are already stored.
    if (groupId == OpenGroupId()) return;
    Field<data::LastOpenedGroup>().SetValue(groupId);
    // The id must be set first, because StoreOpenGroup ignores a group that isn't the open one.
    // Storing a group with nothing but an id clears the previous group's admins and wallet until
    // the real reply comes.
    StoreOpenGroup({.Id = groupId});
    // StoreOpenGroup doesn't touch these options, so they are locked again here.
    Field<data::HasGroupSearchableOption>().SetValue(false);
    Field<data::HasGroupHideMemberOption>().SetValue(false);
    Field<data::HasGroupNicknameOption>().SetValue(false);
}

void StoreOpenGroup(const GroupResponse& group) {
    // A late reply about a group the player has since left for another must not overwrite the open
    // one.
    if (group.Id != OpenGroupId()) return;
    std::vector<std::string> admins;
    for (const GroupMemberRecord& member : group.Members) {
        if (member.IsAdmin()) admins.push_back(ToText(member.User.ID));
    }
    // The player's own id is stored as text, so member and owner ids are turned into text before
    // comparing.
    const std::string& me = Field<data::ID>().value;
    const std::string owner = ToText(group.OwnerId());
    Field<data::IsGroupAdmin>().SetValue(Contains(admins, me) ? 1 : 0);
    Field<data::IsGroupOwner>().SetValue(owner == me ? 1 : 0);
    // The old list is wiped first, so that a demoted admin doesn't linger.
    Field<data::GroupAdmins>().WipeList();
    Field<data::GroupAdmins>().SetValue(admins);
    Field<data::GroupOwner>().SetValue(owner);
    Field<data::GroupWallet>().SetValue(group.Gems);
    Field<data::GroupHasLobbyDiscount>().SetValue(group.HasDiscount);
    Field<data::LastGroupLobbyDiscount>().SetValue(ToText(group.CurrentLevel.Discount));
    Field<data::LastGroupLobbyDiscountDuration>().SetValue(group.CurrentLevel.DiscountDuration);
    Field<data::LastGroupLobbyDiscountExpirationTime>().SetValue(group.DiscountExpirationTime);
}

bool ManagesOpenGroup() {
    return Field<data::IsGroupOwner>().value == 1 || Field<data::IsGroupAdmin>().value == 1;
}

}  // namespace dezaz::social
