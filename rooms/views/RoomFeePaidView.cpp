/*
 * Shows the payer's name and avatar, both read from the DTO once, so a later change needs another
 * Initialize.
 */
#include "rooms/views/RoomFeePaidView.h"

#include "data/assets/PlayerGoldenNameTheme.h"
#include "data/assets/resolution/AvatarSprite.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "rooms/domain/PlayerDto.h"

namespace dezaz::rooms {

REFLECT(RoomFeePaidView, Base(RoomDialog), playerNameText_, playerAvatarImage_)

void RoomFeePaidView::Initialize(const PlayerDto& payer) {
    playerNameText_->SetText(payer.ProfileName);
    // The theme goes to the object that holds the name label, not to the whole dialog.
    data::PlayerGoldenNameTheme::Apply(&playerNameText_->GetObject(), payer.ProfileTheme());
    playerAvatarImage_->SetSprite(data::AvatarSprite(payer.Avatar.Current));
}

}  // namespace dezaz::rooms
