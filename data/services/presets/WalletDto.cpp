/*
 * Lists the wallet structs' fields for reflection; an entry must have a currency, and the key
 * "token" fills coupon.
 */
#include "data/services/presets/WalletDto.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(ImageDto, id)
REFLECT(Currency, id, type, name, image, image_url, secondary_type_id)
REFLECT(WalletItem, Required(currency), amount, expires_at)
REFLECT(UserWalletDto::Asset, avatar, sticker, frame, nameplate, As(coupon, "token"))
REFLECT(UserWalletDto, wallet, asset)

}  // namespace dezaz::data
