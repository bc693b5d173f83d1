/*
 * Turns one schedule record of the backend into an ALOModel and tells from its times and stock
 * which state the offer is in. Read checks that the package and its look are there, builds the
 * terms in one go, and then lets the three readers fill in schedule, pictures and texts. The
 * schedule comes from the record itself, price and items from the package inside it, and the look
 * from that package's image. StateAt works on the stored values alone, so the caller supplies the
 * clock.
 */
#include "shop/offers/advanced/ALOModel.h"

#include <cmath>

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "engine/base/Strings.h"
#include "server/request/NodeJsonExtention.h"
#include "shop/offers/OfferItem.h"

namespace dezaz::shop::offers {
namespace {

using legacy::CurrencyType;
using server::TextFormOf;

// The authoring tool writes it for a picture that was left unset.
constexpr char defaultMockUrl[] = "https://placeholder.invalid/";

// Letter case does not matter. A name that is none of the three gives the caller's fallback, so an
// offer whose unit is missing or unknown is priced in HardCurrency.
CurrencyType CurrencyTypeNamed(std::string_view name, CurrencyType otherwise) {
    if (EqualsIgnoringCase(name, "Coin")) return CurrencyType::Coin;
    if (EqualsIgnoringCase(name, "Gem")) return CurrencyType::Gem;
    return EqualsIgnoringCase(name, "Other") ? CurrencyType::Other : otherwise;
}

// The package's own picture is that of its first item. Cosmetic rewards are later drawn from this
// imageId, so the order of the items matters.
legacy::ShopPackage ToShopPackage(const JsonNode& record) {
    legacy::ShopPackage package{.id = record["id"].AsInt(),
                                .badgeName = record["badge"].AsString(),
                                .price = WholeToman(record["display_price"].AsDouble()),
                                .imageId = TextFormOf(record["items"][0]["currency"]["image"]["id"]),
                                .sku = record["sku"].AsString(),
                                .packageType = record["type_display_value"].AsString(),
                                .adjustEventId = record["adjust_event_id"].AsString(),
                                .packageName = record["name"].AsString(),
                                .support_type = record["support_type"].AsString()};
    // An item is named after its currency, and by its own name only where the currency has none.
    // AssetTypeOf searches this name for its keywords.
    for (const JsonNode& item : record["items"].Items()) {
        package.items.push_back({.amount = static_cast<float>(item["amount"].AsInt()),
                                 .itemImage = TextFormOf(item["currency"]["image"]["id"]),
                                 .itemName = item["currency"]["name"].AsString(item["name"].AsString())});
    }
    return package;
}

// The first word found in the name wins, in the order of the list: a single item called "Gem and
// coin" gives "gem". Two items or more give "package" whatever they are; no item, or a single one
// without a known word, gives an empty text.
std::string AssetTypeOf(const std::vector<legacy::ShopItem>& items) {
    if (items.size() != 1) return items.empty() ? "" : "package";
    for (const char* word : {"avatar", "sticker", "coupon", "gem", "coin"}) {
        if (Contains(ToLower(items.front().itemName), word)) return word;
    }
    return "";
}

// Reads Unix seconds by way of their text form. Both a missing value and one that does not parse
// as an integer end the reading, with the field's name in the message, because StateAt cannot do
// without the two times.
DateTime RequiredMoment(const JsonNode& value, std::string_view field) {
    const std::string text = TextFormOf(value);
    Expect(!text.empty(), "{} is missing in the response", field);
    const std::optional<std::int64_t> seconds = ParseLong(text);
    Expect(seconds, "Invalid {} format: {}", field, text);
    return DateTime::FromUnixSeconds(static_cast<double>(*seconds));
}

void ReadSchedule(ALOModel& model, const JsonNode& record) {
    model.OfferStartTime = RequiredMoment(record["start_offer_at"], "StartOfferAt");
    model.OfferEndTime = RequiredMoment(record["end_offer_at"], "EndOfferAt");
    // Optional, unlike start and end: an empty value leaves the time unset, and the card then
    // shows a text in place of a countdown. A value that is there but does not parse becomes
    // second 0, which counts as declared and long past.
    if (const std::string next = TextFormOf(record["next_offer_time"]); !next.empty()) {
        model.NextOfferStartTime = DateTime::FromUnixSeconds(static_cast<double>(ParseLong(next).value_or(0)));
    }
    // Without a turn the offer is period 1 of 1, so it is not periodic and its end makes it
    // Finished.
    model.CurrentPeriod = record["offer_turn"]["turn"].AsInt(1);
    model.PeriodsCount = record["offer_turn"]["total_offers"].AsInt(1);
    model.RemainingQuantity = record["total_use_limit"].AsInt();
}

void ReadPictures(ALOModel& model, const JsonNode& look) {
    const auto take = [&model](ALOPicture picture, const JsonNode& address) {
        const std::string& url = address.AsString();
        // A picture that is blank or still has the mock address gets no entry, so it is not
        // downloaded and the card keeps the sprite it has.
        if (!IsBlank(url) && !Contains(url, defaultMockUrl)) model.pictureUrls[picture] = url;
    };
    take(ALOPicture::Reward, look["reward_info"]["reward_image"]["image_url"]);
    const JsonNode& theme = look["theme_info"];
    // The reward is taken before this return because it belongs to the offer and not to the theme.
    // With the default theme it is the only picture that can be in the map.
    if (theme["use_default_theme"].AsBool()) return;
    const JsonNode& timer = look["time_limit_info"]["timer_style"];
    take(ALOPicture::Background, theme["background"]["image_url"]);
    take(ALOPicture::BackgroundFade, theme["background"]["fade_image_url"]);
    take(ALOPicture::Portrait, theme["portrait"]["image_url"]);
    take(ALOPicture::PeriodBadge, look["period_info"]["period_badge_style"]["badge_image_url"]);
    take(ALOPicture::DiscountBadge, look["payment_info"]["discount_badge_style"]["badge_image_url"]);
    take(ALOPicture::TimerBackground, timer["background"]["image_url"]);
    take(ALOPicture::TimerTitle, timer["title"]["image_url"]);
    take(ALOPicture::CounterBackground, look["quantity_limit_info"]["counter_style"]["image_url"]);
    take(ALOPicture::HelpInfo, look["help_info"]["info_style"]["image_url"]);
}

void ReadTexts(ALOModel& model, const JsonNode& look) {
    model.TitleText = look["title_info"]["title"].AsString();
    // The amount and the ribbon stay unset unless their flags are on, even if the designers left a
    // text behind.
    if (look["reward_info"]["has_amount"].AsBool()) model.AmountText = look["reward_info"]["amount_text"].AsString();
    const JsonNode& ribbon = look["ribbon_info"];
    if (ribbon["show_offer_ribbon"].AsBool()) model.OfferRibbonText = ribbon["offer_ribbon_text"].AsString();
    model.NextPeriodTitle = look["period_info"]["next_period_title"].AsString();
    model.NextPeriodNotDeclaredText = look["period_info"]["next_period_not_declared_text"].AsString();
    model.CheckOutStoreText = look["time_limit_info"]["check_out_store_text"].AsString();
    model.WaitForNextSpecialOfferText = look["time_limit_info"]["wait_for_next_special_offer_text"].AsString();

    const JsonNode& help = look["help_info"];
    // One flag decides for both help texts: with it on, an empty title is shown empty and does not
    // fall back to the general one.
    const bool hasOwnHelp = help["overwrite_help_texts"].AsBool();
    model.ShowHelpButton = help["show_help_button"].AsBool();
    model.InfoTitleText = hasOwnHelp ? help["info_title_text"].AsString() : data::DialogTexts::title_LimitedOfferInfo;
    model.InfoDescriptionText =
        hasOwnHelp ? help["info_description_text"].AsString() : data::DialogTexts::message_LimitedOfferInfo;
}

}  // namespace

ALOModel ALOModel::Read(const JsonNode& record) {
    const JsonNode& package = record["advanced_offer_shop_package"];
    const JsonNode& look = package["image"];
    Expect(package.IsObject(), "AdvancedOfferShopPackage is missing in the response");
    Expect(look["reward_info"].IsObject(), "AloModel is missing in the response");
    ALOModel model{
        .id = record["id"].AsInt(),
        .priority = package["priority"].AsInt(),
        .package = ToShopPackage(package),
        .price = WholeToman(std::nearbyint(package["display_price"].AsDouble())),
        .currency = CurrencyTypeNamed(package["items"][0]["unit"]["name"].AsString(), CurrencyType::HardCurrency),
        .DiscountPercentage = look["payment_info"]["discount_percentage"].AsInt(),
        .PriceBeforeDiscount = look["payment_info"]["price_before_discount"].AsLong(),
        .SetFromClient = look["reward_info"]["set_from_client"].AsBool(),
        .DefaultThemeId = look["theme_info"]["default_theme_id"].AsInt(),
        .ShouldShowSupporterBadge = look["supporter_info"]["show_supporter_badge"].AsBool()};
    // Needs the items that ToShopPackage has already read.
    model.AssetType = AssetTypeOf(model.package.items);
    ReadSchedule(model, record);
    ReadPictures(model, look);
    ReadTexts(model, look);
    return model;
}

ALOState ALOModel::StateAt(DateTime now) const {
    // The end itself is already over: with an end at second 1000, second 999 can be on sale and
    // second 1000 cannot. Period 3 of 3 is then Finished, while period 2 of 3 is SoldOut, which
    // lets the card announce the next turn.
    if (now >= OfferEndTime) return CurrentPeriod == PeriodsCount ? ALOState::Finished : ALOState::SoldOut;
    // Comes before the look at the start time, so an offer with nothing left is SoldOut even
    // before it begins. Only exactly 0 counts; a negative quantity does not stop the sale.
    if (RemainingQuantity == 0) return ALOState::SoldOut;
    return now < OfferStartTime ? ALOState::Upcoming : ALOState::OnSale;
}

}  // namespace dezaz::shop::offers
