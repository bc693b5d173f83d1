#pragma once

#include "engine/reflect/Reflected.h"
#include "rooms/views/View.h"

namespace dezaz {
class Button;
}  // namespace dezaz

namespace dezaz::rooms {

// A panel that comes up beside a seat, towards the middle of the screen. A tap elsewhere closes it.
class SeatBubbleView : public View {
public:
    static constexpr auto category = ViewCategory::RoomLobby;

protected:
    void ShowBeside(const SceneObject& seat);
    // For a bubble whose size has changed.
    void Place();

private:
    REFLECTED(SeatBubbleView)
    Ref<SceneObject> bubble;
    Vec2 seatPosition_;
};

// What everybody may do about another member.
class InLobbyBubbleView final : public SeatBubbleView {
public:
    struct Choices {
        Action showProfile;
        Action addFriend;
        Action report;
    };

    void Open(const ViewPlacement& seat, Choices choices);

private:
    REFLECTED(InLobbyBubbleView)
    Ref<Button> showProfileButton;
    Ref<Button> sendFriendRequestButton;
    Ref<Button> reportPlayerButton;
};

}  // namespace dezaz::rooms
