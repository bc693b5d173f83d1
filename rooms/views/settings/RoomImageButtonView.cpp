/*
 * Shows an avatar by its id and forwards clicks to the given callback. Setup leaves the selected
 * mark alone, so the caller sets it separately.
 */
#include "rooms/views/settings/RoomImageButtonView.h"

#include "data/assets/resolution/AvatarSprite.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::rooms {

REFLECT(RoomImageButtonView, Base(Component), clickBtn_, icon_, selectedIcon_)

void RoomImageButtonView::Setup(const std::string& avatarId, Action onClick) {
    icon_->SetSprite(data::AvatarSprite(avatarId));
    clickBtn_->SetListener(this, [onClick] { Call(onClick); });
}

}  // namespace dezaz::rooms
