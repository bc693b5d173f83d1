/*
 * Shows a group's avatar and frame by handing each picture's number to ShowGroupPicture, with the
 * kind that tells the two sets of pictures apart.
 */
#include "social/groups/widgets/GroupEmblem.h"

#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "social/groups/api/GroupPictures.h"

namespace dezaz::social {

REFLECT(GroupEmblem, Base(Component), groupAvatar, groupAvatarFrame)

void GroupEmblem::Show(const std::string& avatar, const std::string& frame) {
    ShowGroupPicture(*groupAvatar, GroupPictureKind::Avatar, avatar);
    ShowGroupPicture(*groupAvatarFrame, GroupPictureKind::Frame, frame);
}

}  // namespace dezaz::social
