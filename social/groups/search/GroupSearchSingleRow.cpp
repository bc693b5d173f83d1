/*
 * Fills a row of the search results and opens the profile of its group. Setup keeps just the
 * group's id, and Execute passes it on through SetOpenGroup, since the popup is given no group by
 * the row.
 */
#include "social/groups/search/GroupSearchSingleRow.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/Theme.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "social/groups/api/GroupPictures.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/profile/Popup_GroupProfile.h"

namespace dezaz::social {

REFLECT(GroupSearchSingleRow, Base(Component), groupAvatar, groupName, id, memberCount, groupTypeText,
        Operation(Execute))

void GroupSearchSingleRow::Setup(const GroupResponse& group) {
    // JoinMemberState is the index into this table, so the entries must keep the order of the
    // enum's values, and a new value needs an entry here.
    constexpr std::pair<const char*, const char*> policies[] = {{"بسته", "red"}, {"باز", "mint"}, {"خصوصی", "muted"}};
    groupId_ = group.Id;
    groupAvatar->SetSprite(GroupPicture(GroupPictureKind::Avatar, group.Image));
    groupName->SetText(group.Name);
    id->SetText(ToPersianDigits(group.Id));
    // The capacity is written first: 12 members of 50 give "50 / 12", in Persian digits.
    memberCount->SetText(ToPersianDigits(Format("{} / {}", group.Capacity, group.MembersCount)));
    const auto [text, color] = policies[static_cast<int>(group.JoinMemberState)];
    groupTypeText->SetText(text);
    groupTypeText->SetColor(Theme::GetColor(color));
}

void GroupSearchSingleRow::Execute() {
    // The group has to be set before the popup opens, or the popup would come up with the former
    // one as the open group.
    SetOpenGroup(groupId_);
    foundation::Popups().OpenPopup<Popup_GroupProfile>();
}

}  // namespace dezaz::social
