#include "rooms/views/RoomFeePaidView.h"

#include "data/assets/PlayerGoldenNameTheme.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "rooms/domain/PlayerDto.h"
#include "rooms/views/RoomPictures.h"

namespace dezaz::rooms {

REFLECT(RoomFeePaidView, Base(RoomDialog), playerNameText_, playerAvatarImage_)

void RoomFeePaidView::Initialize(const PlayerDto& payer) {
    playerNameText_->SetText(payer.ProfileName);
    data::PlayerGoldenNameTheme::Apply(&playerNameText_->GetObject(), payer.ProfileTheme());
    playerAvatarImage_->SetSprite(AvatarSprite(payer.Avatar.Current));
}

}  // namespace dezaz::rooms
