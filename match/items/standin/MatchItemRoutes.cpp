/*
 * Plays the backend's part for match items: lists one item for each emote, takes payment for a
 * purchase and charges emotes for the rooms. Item ids are positions in emoteNames counted from 1,
 * and both listing and purchase read them through EmoteWithItemId. Both also take prices from the
 * same helpers, so a client is charged what it was shown.
 */
#include "match/items/standin/MatchItemRoutes.h"

#include "foundation/startup/standin/Configuration.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

Lot PriceOfEmote(std::string_view emote) {
    return emote == "bomb" ? Lot{"gem", 5} : Lot{"coin", 10};
}

JsonNode MatchItemCatalogue(World& world) {
    JsonNode items = JsonNode::Array();
    // Includes the size itself, since id 1 stands for emoteNames[0].
    for (int id = 1; id <= std::ssize(emoteNames); ++id) {
        const std::string_view emote = EmoteWithItemId(id);
        JsonNode cost = PriceOfEmote(emote).ToWire(world);
        cost.Set("id", id);
        // One price is enough: without a limit, the client takes an emote's highest index for
        // every use.
        cost.Set("index", 1);
        items.Add({{"id", id},
                   {"type", {{"id", 1}, {"uuid", ""}, {"name", "emote"}}},
                   {"match_type", JsonNode::Array()},
                   {"costs", JsonNode::Array({cost})},
                   {"token_currency", CurrencyNamed(CouponNameOf(emote)).ToWire(world)},
                   {"uuid", ""},
                   {"name", emote},
                   {"amount", 0},
                   {"limit_per_match", 0}});
    }
    return items;
}

Reply ListMatchItems(World& world, const Request&) {
    return MatchItemCatalogue(world);
}

Reply PurchaseMatchItem(World& world, const Request& request) {
    const std::string_view emote = EmoteWithItemId(request.body["match_item_id"].AsInt());
    Require(!emote.empty(), 404, "not_found");
    // The currency id picks the price, and the first match is final: a shortage there gives 402
    // and does not fall back to the other price. For "bomb", its coupon and gems are accepted,
    // while coins end in the refusal below.
    for (const Lot& price : {Lot{CouponNameOf(emote)}, PriceOfEmote(emote)}) {
        if (CurrencyNamed(price.currency).id != request.body["currency_id"].AsInt()) continue;
        Require(world.holdings.Spend(request.playerId, {price}), 402, "insufficient_balance");
        return {};
    }
    return Reply::Refusal(400, "invalid", "The item is not sold for this currency.");
}

// Built by the same function as the route's reply, so the cached content and the reply agree.
const CachedContent matchItemContent(data::FeatureConfigType::MatchItemsData, MatchItemCatalogue);

const Routes matchItemRoutes{
    {"GET /v1/api/match/items", Access::Player, ListMatchItems},
    {"POST /v1/api/match/{match}/purchase/item/", Access::Player, PurchaseMatchItem},
    // A match that is played offline has no id.
    {"POST /v1/api/match//purchase/item/", Access::Player, PurchaseMatchItem},
};

}  // namespace

bool ChargeForEmote(World& world, int playerId, std::string_view emote) {
    // An unknown emote has no coupon currency. Without this check it would be charged the default
    // price of 10 coins.
    if (!FindCurrency(CouponNameOf(emote))) return false;
    // The plain price is tried only when the coupon could not be spent, so one use takes one of
    // the two.
    return world.holdings.Spend(playerId, {{CouponNameOf(emote)}}) ||
           world.holdings.Spend(playerId, {PriceOfEmote(emote)});
}

std::string_view EmoteWithItemId(int itemId) {
    // Zero, negative and too large ids give an empty view, which a purchase answers with 404.
    return itemId >= 1 && itemId <= std::ssize(emoteNames) ? emoteNames[itemId - 1] : std::string_view();
}

}  // namespace dezaz::standin
