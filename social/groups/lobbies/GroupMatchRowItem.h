/*
 * Declares a list row that shows a group lobby and remembers it for joining.
 */
#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/composition/api/Identifiers.h"
#include "social/groups/api/GroupLobby.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::social {

class GroupMatchRowItem final : public Component {
public:
    // Call it before the row can be tapped, and again whenever the row gets another lobby.
    void Setup(const GroupLobby& lobby, Identifiers::GroupMatchRowItemStatus status);

private:
    REFLECTED(GroupMatchRowItem)

    void JoinLobbyInGroupMatch();

    Ref<Image> ownerAvatar;
    Ref<Label> ownerName, lobbyCostStats;
    Ref<SceneObject> joinBtn, spectateBtn, fullRoom;
    // A copy, so the row doesn't depend on the list it was filled from.
    GroupLobby lobby_;
};

}  // namespace dezaz::social
