#pragma once

#include <cstdint>

namespace dezaz::meta {

struct DiscountWindowDto;

struct MatchTypeDiscountData {
    bool IsActive() const;

    int DiscountPercent = 0;
    std::int64_t DiscountEndTimeUtc = 0;
};

namespace MatchEntryDiscountCalculator {

// The slot that runs now, which may be a pause of 0 percent.
MatchTypeDiscountData ResolveActiveDiscount(DiscountWindowDto window);
// Halves go to the even neighbour.
int CalculateDiscountedPrice(int originalPrice, int discountPercent);

}  // namespace MatchEntryDiscountCalculator
}  // namespace dezaz::meta
