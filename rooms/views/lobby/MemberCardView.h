#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "rooms/domain/PlayerDto.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::rooms {

class RoomLobbyViewModel;

// A member's face, name and marks, on a seat or in a list. It follows his voice for as long as it lives.
class MemberCardView : public Component {
public:
    // May be called again, also for another member.
    void ShowMember(const PlayerDto& player);
    void ShowMember(const PlayerDto& player, const RoomLobbyViewModel& lobby);
    const PlayerDto& Player() const { return player_; }

protected:
    Ref<Label> nameText;

private:
    REFLECTED(MemberCardView)
    void ListenToVoice();

    Ref<Image> avatarImage;
    Ref<Image> nameFrameImage;
    Ref<SceneObject> ownerIcon;
    Ref<SceneObject> speakerObject;
    PlayerDto player_;
    bool isListening_ = false;
};

}  // namespace dezaz::rooms
