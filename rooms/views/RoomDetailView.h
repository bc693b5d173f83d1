/*
 * Declares a dialog whose fields are set separately, so that one can be refreshed without touching
 * the others.
 */
#pragma once

#include <optional>
#include <string>

#include "engine/base/DateTime.h"
#include "rooms/views/RoomDialog.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::rooms {

// The lobby's card with the room's name, kind and time.
class RoomDetailView final : public RoomDialog {
public:
    // ViewFactory reads this to pick the root under which the view is looked up and created.
    static constexpr auto category = ViewCategory::RoomLobby;

    void SetRoomName(std::string name);
    void SetRoomType(std::string type);
    void SetRoomImage(const std::string& avatarId);
    // An empty optional reaches the countdown as a default DateTime.
    void SetRoomRemainingTime(std::optional<DateTime> expiration);

private:
    REFLECTED(RoomDetailView)

    Ref<Label> roomNameText_;
    Ref<Label> roomTypeText_;
    Ref<data::CountdownLabel> roomRemainingTimeText_;
    Ref<Image> roomImage_;
};

}  // namespace dezaz::rooms
