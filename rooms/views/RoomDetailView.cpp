/*
 * Fills the lobby's card one field at a time, with each setter writing straight to its widget and
 * keeping no copy of the value.
 */
#include "rooms/views/RoomDetailView.h"

#include "data/assets/resolution/AvatarSprite.h"
#include "data/services/widgets/CountdownLabel.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::rooms {

REFLECT(RoomDetailView, Base(RoomDialog), roomNameText_, roomTypeText_, roomRemainingTimeText_, roomImage_)

void RoomDetailView::SetRoomName(std::string name) {
    roomNameText_->SetText(std::move(name));
}

void RoomDetailView::SetRoomType(std::string type) {
    roomTypeText_->SetText(std::move(type));
}

void RoomDetailView::SetRoomImage(const std::string& avatarId) {
    roomImage_->SetSprite(data::AvatarSprite(avatarId));
}

void RoomDetailView::SetRoomRemainingTime(std::optional<DateTime> expiration) {
    // A room without an expiration is passed on as a default DateTime, so the label gets a value
    // either way.
    roomRemainingTimeText_->CountTo(expiration.value_or(DateTime{}));
}

}  // namespace dezaz::rooms
