/*
 * Turns the costs in a table response into prices for one seat, the game master's seat and the
 * whole table. The costs are stored undiscounted and PriceOf takes the discount off at query time,
 * so costs and discount can be set in either order.
 */
#include "rooms/viewmodels/lobby/RoomPricingViewModel.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "rooms/rest/TableRecords.h"

namespace dezaz::rooms {

void RoomPricingViewModel::ApplyTablePricing(const TableResponse& table) {
    const auto read = [](const std::optional<TableCostResponse>& cost) {
        return cost ? Cost{true, cost->Amount, ToLower(Trim(cost->Currency.Name))} : Cost();
    };
    entryCost_ = read(table.EntryCost);
    godEntryCost_ = read(table.GodEntryCost);
    isPaid_ = table.Paid;
}

void RoomPricingViewModel::SetDiscount(int percent) {
    discountPercent_ = std::clamp(percent, 0, 100);
}

LobbyPrice RoomPricingViewModel::GodPrice() const {
    return godEntryCost_.isKnown ? PriceOf(godEntryCost_.amount, godEntryCost_.currency) : SeatPrice();
}

LobbyPrice RoomPricingViewModel::TablePrice(int seatCount, bool hasGod) const {
    const std::string& currency = entryCost_.currency.empty() ? godEntryCost_.currency : entryCost_.currency;
    const std::int64_t amount = std::int64_t{entryCost_.amount} * seatCount + (hasGod ? godEntryCost_.amount : 0);
    // An unknown seat cost makes the table's price 0, even when the game master's cost is known.
    return PriceOf(entryCost_.isKnown ? amount : 0, currency.empty() ? "coin" : currency);
}

LobbyPrice RoomPricingViewModel::PriceOf(std::int64_t amount, std::string currency) const {
    // Clamped first so that the casts below fit an int. The division truncates the discount: 55 at
    // 10 percent takes off 5 and leaves 50.
    amount = std::clamp<std::int64_t>(amount, 0, INT32_MAX);
    return {static_cast<int>(amount), static_cast<int>(amount - amount * discountPercent_ / 100), std::move(currency)};
}

}  // namespace dezaz::rooms
