/*
 * Turns a backend record into a special offer and sums up its items for display. Read copies the
 * fields and leaves the items to ReadOfferItems; AmountOf picks the amount of one currency, and
 * Rows builds on it to group the items by kind for the popup's cards.
 */
#include "shop/offers/special/SpecialOfferData.h"

#include "server/request/NodeJsonExtention.h"

namespace dezaz::shop::offers {

SpecialOfferData SpecialOfferData::Read(const JsonNode& record) {
    using namespace server::NodeJsonExtention;
    const JsonNode& image = record["image"];
    // Designated initialisers must keep the order of the struct's members, so a member moved in
    // the header has to move here too. The price to pay comes from "price" and the higher worth
    // from "display_price".
    return {.packageId = GetInt(record, "id"),
            .discountedValue = WholeToman(GetDouble(record, "price")),
            .realValue = WholeToman(GetDouble(record, "display_price")),
            .sku = GetString(record, "sku"),
            .packageType = GetString(record, "type_display_value"),
            .adjustEventId = GetString(record, "adjust_event_id"),
            .expireAt = DateTime::FromUnixSeconds(GetDouble(record, "expired_at")),
            .offerId = GetString(image, "offer_id"),
            .backgroundUrl = GetString(image, "background_url"),
            .presenterUrl = GetString(image, "presenter_url"),
            .popupTitleUrl = GetString(image, "popup_title_url"),
            .popupTitleBgUrl = GetString(image, "popup_title_bg_url"),
            .popupAvatarBannerUrl = GetString(image, "popup_avatar_banner_url"),
            .isAvatarActive = GetBoolean(image, "is_avatar_active", true),
            .iconTitle = GetString(image, "icon_title"),
            .popupDiscription = GetString(image, "popup_description"),
            .items = ReadOfferItems(record["items"])};
}

int SpecialOfferData::AmountOf(std::string_view currency) const {
    int amount = 0;
    for (const OfferItem& item : items) {
        // A name with both words counts as coins.
        const std::string_view counted = item.IsAmountOf("coin") ? "coin" : item.IsAmountOf("gem") ? "gem" : "";
        // Overwrites instead of adding: coin items of 5 and then 7 give 7. With no match the
        // result stays 0.
        if (counted == currency) amount = item.amount;
    }
    return amount;
}

std::vector<std::vector<OfferItem>> SpecialOfferData::Rows() const {
    using Kind = OfferItem::Kind;
    std::vector<std::vector<OfferItem>> rows;
    // A currency row is a new item with just a name and an amount, so several coin items end as
    // one row. An amount of 0 gives no row.
    for (const char* currency : {"coin", "gem"}) {
        if (AmountOf(currency) > 0) rows.push_back({{.name = currency, .amount = AmountOf(currency)}});
    }
    for (const Kind kind : {Kind::Avatar, Kind::Sticker, Kind::Decorative, Kind::TableItem}) {
        // Decorative and table items are left out when they have no image id; avatars and stickers
        // are kept regardless.
        const bool needsAddress = kind == Kind::Decorative || kind == Kind::TableItem;
        // Each pass filters a fresh copy, so items stays whole and keeps its order within a row.
        // One coin item, two avatars and a sticker give three rows, of one, two and one.
        std::vector<OfferItem> row = items;
        std::erase_if(
            row, [=](const OfferItem& item) { return item.kind != kind || (needsAddress && item.imageId.empty()); });
        if (!row.empty()) rows.push_back(std::move(row));
    }
    return rows;
}

}  // namespace dezaz::shop::offers
