/*
 * Converts a loaned avatar to and from a JSON object of its id and its expiry time, the latter as
 * ISO text.
 */
#include "data/store/LoanAvatarInventory.h"

namespace dezaz {

bool CodecFor<data::LoanAvatarInventory>::Read(void* value, const JsonNode& json, Reading& reading) const {
    // Parsed before the record is assigned, so an unreadable time fails without changing it.
    const auto expiresAt = DateTime::Parse(json["expiresAt"].AsString());
    if (!expiresAt) return reading.Expected("a loaned avatar", json);
    *static_cast<data::LoanAvatarInventory*>(value) = {json["avatarId"].AsString(), *expiresAt};
    return true;
}

JsonNode CodecFor<data::LoanAvatarInventory>::Write(const void* value) const {
    const auto& loan = *static_cast<const data::LoanAvatarInventory*>(value);
    return {{"avatarId", loan.avatarId}, {"expiresAt", loan.expiresAt.ToIso(TimeSpan())}};
}

}  // namespace dezaz
