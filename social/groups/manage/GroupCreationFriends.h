#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "social/hub/link/SocialRecords.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::social {

class GroupSelectItem;

// The player's friends, to tick those whom a new group invites.
class GroupCreationFriends final : public Component {
public:
    std::vector<int> TickedIds() const;

private:
    REFLECTED(GroupCreationFriends)

    void OnStart() override;
    void ShowFriends(const SocialUsers& friends);

    Template groupFriendSingleRow;
    Ref<SceneObject> rows;
    Ref<Label> countText;
    Ref<SceneObject> noFriendsText;
    std::vector<Ref<GroupSelectItem>> invitedFriends_;
};

}  // namespace dezaz::social
