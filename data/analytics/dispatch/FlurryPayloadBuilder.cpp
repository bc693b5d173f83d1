/*
 * Builds the JSON blocks of a Flurry event from stored fields, the wallet and the clock. Each
 * function reads the values as they are at the moment of the call and keeps nothing, so the blocks
 * can be built in any order. Numbers are turned into texts here, before the callers dump the
 * blocks.
 */
#include "data/analytics/dispatch/FlurryPayloadBuilder.h"

#include "data/services/wallet/Wallet.h"
#include "data/store/AdvertisingIDUtility.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/DataFields.h"
#include "engine/loop/Time.h"

namespace dezaz::data::FlurryPayloadBuilder {
namespace {

template <class Start, class End>
std::int64_t SecondsBetween() {
    // Widened before the subtraction, so that the difference is taken in 64 bits. It is negative
    // if the end was stored before the start.
    return std::int64_t{Field<End>().value} - Field<Start>().value;
}

}  // namespace

JsonNode GetBaseInfo(bool isMatchIDIncluded) {
    // The reports go by the player's wall clock, read as if it were UTC.
    const DateTime wallClock = Time::UtcNow() + Time::LocalOffset();
    // At 1000 seconds UTC with an offset of one hour, createdAt is "4600".
    JsonNode info{{"createdAt", ToText(wallClock.ToUnixSeconds())},
                  {"sessionNumber", ToText(Field<SessionNumber>().value)}};
    if (isMatchIDIncluded) info.Set("matchID", Field<LastMatchID>().value);
    return info;
}

JsonNode GetUserStats() {
    const MarketType market = foundation::ServiceLocator::Find<ApplicationMetaDataContainer>().GetMarketType();
    return {{"globalSegment", AdvertisingIDUtility::GetThisUserAdvertisingID()},
            {"cohort", Field<CohortName>().value},
            {"market", EnumName(market)},
            {"installDate", ToText(Field<InstallDate>().value)},
            {"buildType", "production"}};
}

JsonNode GetInventoryInfo() {
    return {{"coinCount", ToText(Wallet().AmountOf("coin"))}, {"cupCount", ToText(Field<CupCount>().value)}};
}

JsonNode GetPurchaseStats(double price, const std::string& sku) {
    return {{"price", ToText(price)}, {"sku", sku}};
}

JsonNode GetProgressionStats(bool includeMatchFinish) {
    JsonNode stats;
    if (includeMatchFinish) {
        // Whole minutes only: ticks of 600 and 3600 are 3000 seconds apart and give "50", while
        // 119 seconds would give "1".
        stats.Set("matchDuration", ToText(SecondsBetween<StartMatchTick, EndMatchTick>() / 60));
    } else {
        stats.Set("matchMakingDuration", ToText(SecondsBetween<StartMatchmakingTick, EndMatchmakingTick>()));
    }
    stats.Set("matchMakingFailureCause", "-");
    return stats;
}

}  // namespace dezaz::data::FlurryPayloadBuilder
