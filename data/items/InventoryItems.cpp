/*
 * Lists the inventory records' fields for reflection under their member names; the item kinds each
 * nest an Expiration as Expiry.
 */
#include "data/items/InventoryItems.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(Expiration, Time, HasExpiry)
REFLECT(Sticker, Id, CurrencyId, CurrencyName, Slug, Type, Priority, Expiry)
REFLECT(Decorative, Id, Type, SubType, Slug, IsSelected, SelectionId, Expiry)
REFLECT(Coupon, Id, Type, Slug, Priority, Quantity, Expiry)
REFLECT(TableItem, Id, Type, Slug, Indexes, SelectionIds, Expiry)

}  // namespace dezaz::data
