#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/groups/api/GroupMessages.h"

namespace dezaz {
class Label;
class RecyclingListView;
}  // namespace dezaz

namespace dezaz::social {

// The strip in a group's chat that says another member hosts a game, and leads into his lobby.
class SetupNotificationComponent final : public Component {
    REFLECTED(SetupNotificationComponent)

    void OnStart() override;
    void Execute();
    void OnLobbyGone(const GroupLobbyEvent& event);
    // The lobby may be gone.
    void BeginAnew();
    void Announce(const std::vector<GroupLobby>& lobbies);
    void ShowStrip(bool isShown);
    void JoinLobby();

    Ref<SceneObject> notificationGameObject;
    Ref<Label> inviter;
    Ref<RecyclingListView> messages;
    GroupLobby lobby_;
    // An answer that a later one has overtaken may name a lobby that is gone.
    int newestRequest_ = 0;
};

}  // namespace dezaz::social
