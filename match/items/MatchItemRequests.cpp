/*
 * Maps the item catalogue to its JSON names, builds the request that reports a purchase and finds
 * the id of the running match. That id goes into the purchase path and also keys the use counts.
 */
#include "match/items/MatchItemRequests.h"

#include "classic/session/GameManager.h"
#include "data/store/DataFields.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/link/NakamaMatchmaker.h"

namespace dezaz::match {

REFLECT(MatchItemTypeDto, Id, Name)
REFLECT(MatchItemCostDto, As(CurrencyDto, "currency"), As(PriceAmount, "amount"), Index)
REFLECT(ConsumableMatchItemDto, Id, Type, Costs, As(ConsumableMatchItemToken, "token_currency"), Name, Amount,
        As(UsageLimitationCount, "limit_per_match"))

ConsumableMatchItemsDataGetterResponse::ConsumableMatchItemsDataGetterResponse(const JsonNode& reply)
    : MatchItemsDto(*FromJson<std::vector<ConsumableMatchItemDto>>(reply)) {}

// An empty match id leaves two slashes in a row: /v1/api/match//purchase/item/.
MatchItemConsumerRequest::MatchItemConsumerRequest(const std::string& matchUuid, int matchItemId, int currencyID)
    : GeneralPurposeMainServerRequest(Post(server::Link("/v1/api/match/{}/purchase/item/", matchUuid),
                                           {{"match_item_id", matchItemId}, {"currency_id", currencyID}})) {}

// Both kinds keep the id of their last match, but the manager exists only while a classic one runs.
std::string GetMatchUuid() {
    using foundation::ServiceLocator;
    if (!ServiceLocator::TryFind<classic::GameManager>()) return data::Field<data::ZuraMatchId>().value;
    // During a classic match the stored field is not consulted, even if there is no matchmaker;
    // the id is then empty.
    const auto* matchmaker = ServiceLocator::TryFind<realtime::NakamaMatchmaker>();
    return matchmaker ? matchmaker->GetCleanedMatchID() : "";
}

}  // namespace dezaz::match
