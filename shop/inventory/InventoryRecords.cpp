/*
 * Turns an item's expiry text into a moment and compares it with the current UTC time. An end
 * equal to now already counts as run out, while an item without a readable end does not run out.
 */
#include "shop/inventory/InventoryRecords.h"

#include "server/support/Utility.h"

namespace dezaz::shop {

std::optional<DateTime> EndOfLoan(const data::Expiration& expiry) {
    return expiry.Time ? DateTime::Parse(*expiry.Time) : std::nullopt;
}

bool HasRunOut(const data::Expiration& expiry) {
    const std::optional<DateTime> end = EndOfLoan(expiry);
    return end && *end <= server::Utility::GetDateTimeUtc();
}

}  // namespace dezaz::shop
