#pragma once

#include "shop/feature/standin/Catalogue.h"

// The one sale behind every way of paying. What refuses throws Refused.
namespace dezaz::standin::market {

struct Order {
    const Package& package;
    int buyerId = 0;
    // 0 when he buys for himself.
    int receiverId = 0;
};

// The player with that public id; refuses an unknown one and the giver's own.
int ReceiverOf(World& world, int giverId, std::string_view velkorId);
// Whether it may be given at all, and the receiver neither has it nor waits to collect it.
bool CanGift(World& world, const Package& package, int receiverId);

// The window, the stock and the buyer's limit, in this order.
void RequireOnSale(World& world, const Order& order);
// For what has been paid: lowers the stock, and grants the goods or files the gift. It refuses nothing.
void Deliver(World& world, const Order& order);
// All of it, for coins or gems.
void Sell(World& world, const Order& order);

// {"id", "package", "from"} of what the player has not collected, the oldest first.
std::vector<JsonNode> WaitingGifts(World& world, int playerId);
void ClaimGift(World& world, int playerId, int giftId);

}  // namespace dezaz::standin::market
