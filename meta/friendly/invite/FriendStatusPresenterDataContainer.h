#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "foundation/app/GameEvent.h"
#include "meta/friendly/FriendlyMatchMetaManager.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

// Its sender is the friend's cell, which has just been tapped.
struct OnSelectFriend final : foundation::GameEvent {};

enum class FriendViewStats { AddFriend, Accept };

// One friend in the choice of those to invite.
class FriendStatusPresenterDataContainer final : public Component {
public:
    void Show(const FriendDataDeserializer& player, FriendViewStats state);
    int GetPlayerInviteeID() const { return inviteeId; }
    bool IsSelected() const { return state_ == FriendViewStats::Accept; }

private:
    REFLECTED(FriendStatusPresenterDataContainer)

    void HandleFriendSelection();
    void HandleFriendStatusView(FriendViewStats state, float seconds);

    Ref<SceneObject> look, addStatus, acceptStatus;
    Ref<Image> avatarFace;
    Ref<Label> playerNameText;

    int inviteeId = 0;
    FriendViewStats state_ = FriendViewStats::AddFriend;
};

}  // namespace dezaz::meta
