/*
 * Reads the older starter pack reply into a SpecialOfferData. The shared reader fills in the
 * common fields first, and then the end time and the items are replaced, as this reply states them
 * in another form.
 */
#include "shop/offers/special/StarterPackRequest.h"

#include "engine/base/Strings.h"
#include "server/request/NodeJsonExtention.h"
#include "server/support/Utility.h"

namespace dezaz::shop::offers {

StarterPackResponse::StarterPackResponse(const JsonNode& record) : offer(SpecialOfferData::Read(record)) {
    using Kind = OfferItem::Kind;
    constexpr std::pair<const char*, Kind> kindsByName[] = {
        {"coin", Kind::Countable}, {"gem", Kind::Countable}, {"avatar", Kind::Avatar}, {"sticker", Kind::Sticker}};
    // The reply gives seconds left instead of a moment, so they are added to the present UTC time.
    offer.expireAt = server::Utility::GetDateTimeUtc().AddSeconds(server::GetDouble(record, "remaining_time"));
    offer.items.clear();
    for (const JsonNode& item : record["items"].Items()) {
        const JsonNode& currency = item["currency"];
        const std::string name = server::GetString(currency, "name");
        for (const auto& [word, kind] : kindsByName) {
            // Matches part of the name in any case. An item whose name holds none of the words is
            // dropped.
            if (!Contains(ToLower(name), word)) continue;
            offer.items.push_back({kind, server::GetInt(currency, "id"), name, server::GetInt(item, "amount"),
                                   server::GetString(currency["image"], "id")});
            // The first word that fits decides, so a name with two of them is added once.
            break;
        }
    }
}

}  // namespace dezaz::shop::offers
