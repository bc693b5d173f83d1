#pragma once

#include <optional>

#include "engine/base/DateTime.h"
#include "standin/holdings/Currencies.h"

namespace dezaz::standin {

// So much of a currency, by its name: a price, or one item of a package.
struct Lot {
    // {"name", "amount", "currency"}, as packages list their items.
    JsonNode ToWire(const World& world) const;

    std::string currency;
    int amount = 1;
    // 0 is for good. What is counted cannot be lent.
    int loanSeconds = 0;
};

struct Holding {
    // A decorative item's use, or a table item's place.
    struct Selection {
        int id = 0;
        int day = 0;  // from 1; 0 for a decorative item
    };

    // {"id", "currency", "amount", "expires_at", "priority", "selections"}
    JsonNode ToWire(const World& world) const;

    int id = 0;
    const Currency* currency = nullptr;
    int amount = 0;
    std::optional<DateTime> expiresAt;
    int priority = 0;
    std::vector<Selection> selections;
};

// What the players own. Every feature pays and charges here, and loans end here.
//
//   Require(world.holdings.Spend(id, {{"gem", 20}}), 402, "not_enough_credits");
//   world.holdings.Grant(id, {{"coin", 500}, {"avatar_9", 1, loanSeconds}});
class Holdings {
public:
    explicit Holdings(World& world) : world_(world) {}

    // A second loan extends the first, and a grant for good ends it. Fails for an unknown currency.
    void Grant(int playerId, const std::vector<Lot>& lots);
    // All or nothing: false when he lacks any of it, or an amount is negative.
    [[nodiscard]] bool Spend(int playerId, const std::vector<Lot>& lots);
    int Amount(int playerId, std::string_view currency);

    // Without loans that have ended; a decorative one leaves its selection to the default item.
    std::vector<Holding> Of(int playerId);
    // For changes of priorities and selections.
    void Store(int playerId, const std::vector<Holding>& holdings);

    // {"wallet": [...], "asset": {"avatar", "sticker", "frame", "nameplate", "token"}}
    JsonNode Wallet(int playerId);

private:
    World& world_;
};

}  // namespace dezaz::standin
