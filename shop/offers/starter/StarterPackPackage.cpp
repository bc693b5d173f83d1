/*
 * Turns a server record into a starter pack and answers questions about its time and its contents.
 * Read checks the parts it cannot do without before it builds the pack, and TimeLeft later
 * measures against the same server clock that Read used to set the end.
 */
#include "shop/offers/starter/StarterPackPackage.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "server/request/NodeJsonExtention.h"
#include "server/support/Utility.h"

namespace dezaz::shop::offers {
namespace {

// Letter case does not matter, so "blue" gives Blue. An unknown name costs the pack only its
// colours, not its place in the shop.
StarterPackColorTheme GetColorTheme(const std::string& name) {
    const auto theme = ParseEnum<StarterPackColorTheme>(name, LetterCase::Ignore);
    if (!theme) Log::Error("[StarterPack] Invalid color theme '{}', falling back to Grey.", Log::OneLine(name));
    return theme.value_or(StarterPackColorTheme::Grey);
}

}  // namespace

StarterPackPackage StarterPackPackage::Read(const JsonNode& record) {
    using namespace server::NodeJsonExtention;
    const JsonNode& config = record["config"];
    Expect(record["badge"]["image"].IsObject() && config.IsObject() && record["items"].IsArray(), "it is incomplete");
    // Held between 0 and 1, so the percentage stays within 0 and 100: 0.25 gives 25, and 1.5 gives
    // 100.
    const double discount = std::clamp(record["discount"].AsDouble(), 0.0, 1.0);
    // The record tells the seconds left, not the end. A pack read at 12:00:00 with 3000 seconds
    // left gets 12:50:00 as its finishTime.
    return {.id = GetInt(record, "id"),
            .name = GetString(record, "name"),
            .sku = GetString(record, "sku"),
            .adjustEventId = GetString(record, "adjust_event_id"),
            .items = ReadOfferItems(record["items"]),
            .finishTime = server::Utility::GetDateTimeUtc().AddSeconds(GetDouble(record, "remaining_time")),
            .price = GetInt(record, "final_price"),
            .realPrice = WholeToman(GetDouble(record, "price")),
            .hasDiscount = discount > 0,
            .discountPercentage = static_cast<int>(discount * 100),
            .alreadyPurchased = GetBoolean(record, "has_bought"),
            .bannerText = GetString(record["badge"]["image"], "bannerText"),
            .interAppBannerUrl = GetString(record, "inter_app_banner"),
            .bannerLink = GetString(config, "Banner_URL_Redirection_Link"),
            .colorTheme = GetColorTheme(GetString(config, "colorTheme"))};
}

TimeSpan StarterPackPackage::TimeLeft() const {
    // Negative once the pack has ended.
    return finishTime - server::Utility::GetDateTimeUtc();
}

int StarterPackPackage::TotalOf(std::string_view currency) const {
    std::int64_t total = 0;
    for (const OfferItem& item : items) total += item.IsAmountOf(currency) ? item.amount : 0;
    // The sum is made in 64 bits so that it cannot wrap before it is limited: 2,000,000,000 and
    // 500,000,000 give 2,147,483,647.
    return static_cast<int>(std::clamp<std::int64_t>(total, 0, INT32_MAX));
}

}  // namespace dezaz::shop::offers
