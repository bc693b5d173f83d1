#pragma once

#include "shop/feature/standin/Catalogue.h"

namespace dezaz::standin::market {

// The terms of a package that is on sale for a time. Its turns are timed from the present, so it never runs out.
struct Offer {
    // {"start", "end", "stock", "turn", "bought": {PLAYER: count}}; times in Unix seconds. Tests may change it.
    JsonNode& CurrentTurn(World& world) const;
    int BoughtBy(World& world, int playerId) const;
    JsonNode ToWire(World& world, int playerId) const;

    static constexpr int unlimited = -1;

    Package package;
    std::string title;
    std::string description;
    // Of the sprites "shop/offers/LOOK" and "shop/offers/LOOK_preview".
    std::string look;
    int startsInSeconds = 0;
    int lastsSeconds = 0;
    int stock = unlimited;
    int limitOfPlayer = 1;
    int turns = 1;
};

const std::vector<Offer>& Offers();
// Single avatars and stickers, which only the single-page shop lists.
const std::vector<Offer>& LimitedAssetOffers();
// Null for a package that is no limited offer.
const Offer* FindOffer(int packageId);

}  // namespace dezaz::standin::market
