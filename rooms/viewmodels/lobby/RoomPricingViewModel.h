#pragma once

#include <cstdint>
#include <string>

namespace dezaz::rooms {

struct TableResponse;

struct LobbyPrice {
    int amount = 0;
    int discountedAmount = 0;
    // Trimmed and in lower case; empty when the server named none.
    std::string currency;

    bool operator==(const LobbyPrice&) const = default;
};

// What a seat, the game master's seat and the whole table cost. The server does the charging.
class RoomPricingViewModel {
public:
    void ApplyTablePricing(const TableResponse& table);
    void SetReadyPricePaid(bool isPaid) { isPaid_ = isPaid; }
    void SetDiscount(int percent);

    bool IsReadyPricePaid() const { return isPaid_; }
    int DiscountPercent() const { return discountPercent_; }
    bool HasEntryCost() const { return entryCost_.isKnown; }
    LobbyPrice SeatPrice() const { return PriceOf(entryCost_.amount, entryCost_.currency); }
    LobbyPrice GodPrice() const;
    // Empty seats count too.
    LobbyPrice TablePrice(int seatCount, bool hasGod) const;

private:
    struct Cost {
        bool isKnown = false;
        int amount = 0;
        std::string currency;
    };

    LobbyPrice PriceOf(std::int64_t amount, std::string currency) const;

    Cost entryCost_;
    Cost godEntryCost_;
    bool isPaid_ = false;
    int discountPercent_ = 0;
};

}  // namespace dezaz::rooms
