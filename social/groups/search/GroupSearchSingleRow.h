#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::social {

struct GroupResponse;

// A group that was found. A tap opens its profile.
class GroupSearchSingleRow final : public Component {
public:
    void Setup(const GroupResponse& group);

private:
    REFLECTED(GroupSearchSingleRow)

    void Execute();

    Ref<Image> groupAvatar;
    Ref<Label> groupName, id, memberCount, groupTypeText;
    int groupId_ = 0;
};

}  // namespace dezaz::social
