/*
 * Describes what is exchanged with the main server about match items: the catalogue as it arrives,
 * the request that fetches it and the one that reports a purchase.
 */
#pragma once

#include "data/services/presets/WalletDto.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::match {

struct MatchItemTypeDto {
    int Id = 0;
    std::string Name;
};

struct MatchItemCostDto {
    data::Currency CurrencyDto;
    int PriceAmount = 0;
    // Uses are numbered from 1, so a price left at 0 fits none of them; only an unlimited emote
    // without a higher index takes it.
    int Index = 0;
};

struct ConsumableMatchItemDto {
    int Id = 0;
    MatchItemTypeDto Type;
    std::vector<MatchItemCostDto> Costs;
    // Empty for an item that no coupon pays for.
    std::optional<data::Currency> ConsumableMatchItemToken;
    std::string Name;
    // Becomes extra time for speech items and is ignored for emotes.
    int Amount = 0;
    int UsageLimitationCount = 0;
};

struct ConsumableMatchItemsDataGetterResponse : server::IData {
    explicit ConsumableMatchItemsDataGetterResponse(const JsonNode& reply);

    std::vector<ConsumableMatchItemDto> MatchItemsDto;
};

struct ConsumableMatchItemsDataGetterRequest final
    : server::GeneralPurposeMainServerRequest<ConsumableMatchItemsDataGetterResponse> {
    ConsumableMatchItemsDataGetterRequest() : GeneralPurposeMainServerRequest(Get("/v1/api/match/items")) {}
};

// The wallet has paid already, so nothing depends on the reply.
struct MatchItemConsumerRequest final : server::GeneralPurposeMainServerRequest<> {
    MatchItemConsumerRequest(const std::string& matchUuid, int matchItemId, int currencyID);
};

// Of the running match, of either kind; empty outside one.
std::string GetMatchUuid();

}  // namespace dezaz::match
