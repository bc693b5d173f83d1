#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::social {

class GroupLevelBar;
struct GroupMemberRecord;

// A row of the profile. A tap opens the member's card; a hold offers what the viewer's role allows.
class GroupMember final : public Component {
public:
    void Setup(const GroupMemberRecord& member);

private:
    REFLECTED(GroupMember)

    void Execute();

    Ref<Image> avatarFace;
    Ref<SceneObject> onlineBadge, offlineBadge, role;
    Ref<Label> Name, Nickname, roleText;
    Ref<GroupLevelBar> levelBar;
    int id_ = 0;
};

}  // namespace dezaz::social
