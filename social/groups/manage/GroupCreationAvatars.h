#pragma once

#include <string>
#include <vector>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"

namespace dezaz::social {

class GroupSelectItem;

// The avatars that every group begins with. One is always chosen, at first the first.
class GroupCreationAvatars final : public Component {
public:
    // Nothing happens for one that the strip does not have.
    void Select(const std::string& avatarId);
    std::string Selected() const;

private:
    REFLECTED(GroupCreationAvatars)

    void OnCreated() override;

    int avatarCount = 4;
    Template groupAvatarSingleRow;
    std::vector<Ref<GroupSelectItem>> rows_;
};

}  // namespace dezaz::social
