/*
 * Builds a strip of avatar choices and reads the choice back from it. Each row's number, as text,
 * serves as both its id and its picture name, and the ticks held by the rows are the one record of
 * what is chosen.
 */
#include "social/groups/manage/GroupCreationAvatars.h"

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "social/groups/api/GroupPictures.h"
#include "social/groups/manage/GroupSelectItem.h"

namespace dezaz::social {

REFLECT(GroupCreationAvatars, Base(Component), avatarCount, groupAvatarSingleRow)

void GroupCreationAvatars::OnCreated() {
    for (int number = 1; number <= avatarCount; ++number) {
        rows_.push_back(Instantiate<GroupSelectItem>(groupAvatarSingleRow, this));
        rows_.back()->Setup(ToText(number), GroupPicture(GroupPictureKind::Avatar, ToText(number)));
    }
    // Follows the loop because a row can be found only after Setup has given it its id.
    Select("1");
}

void GroupCreationAvatars::Select(const std::string& avatarId) {
    if (const auto* row = FindIf(rows_, [&](const auto& each) { return each->Id() == avatarId; }))
        (*row)->SetIsOn(true);
}

// Takes the first row that is on, and gives an empty string if none is.
std::string GroupCreationAvatars::Selected() const {
    const auto* row = FindIf(rows_, [](const auto& each) { return each->IsOn(); });
    return row ? (*row)->Id() : "";
}

}  // namespace dezaz::social
