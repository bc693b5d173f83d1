#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/json/JsonNode.h"

namespace dezaz::meta {

struct DiscountSlotDto {
    std::int64_t DurationSeconds = 0;
    int DiscountPercent = 0;
    int Index = 0;
};

// Cut into consecutive slots, each with its own percent.
struct DiscountWindowDto {
    std::int64_t StartTimeTimestamp = 0;
    std::vector<DiscountSlotDto> Slots;
};

// A match type as far as its price goes. The costs are whole coins.
struct MatchTypeListItemDto {
    int Id = 0;
    std::string Name;
    std::optional<int> EntryCost;
    std::optional<int> GodEntryCost;
    DiscountWindowDto CurrentDiscountWindow;
};

struct GetMatchTypeListResponse {
    explicit GetMatchTypeListResponse(const JsonNode& list = {});

    // The first of that name, or null.
    const MatchTypeListItemDto* GetByName(std::string_view name) const;

    std::vector<MatchTypeListItemDto> MatchTypes;
};

}  // namespace dezaz::meta
