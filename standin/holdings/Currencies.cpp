/*
 * Builds the list of everything a player can hold and describes its entries to clients. The list
 * comes from three fixed countables, the emote names and a table of numbered series, and is made
 * once, at the first call of AllCurrencies. The Find functions search it and return pointers into
 * it. Since it never changes afterwards, these pointers stay valid, and other code can tell
 * currencies apart by address.
 */
#include "standin/holdings/Currencies.h"

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "standin/backend/World.h"

namespace dezaz::standin {
namespace {

// Things of one kind whose built-in ids are numbers from 1. In the patterns, "{}" stands for that id.
struct CurrencySeries {
    // Number n of the series has the id baseId + n, and "Default" counts as 0. The ranges must not
    // overlap, because a search by id stops at the first match.
    int baseId;
    int count;
    CurrencyKind kind;
    const char* name;
    const char* imageId;
    const char* sprite;
    const char* category = "";
};

// Saved holdings go by name and clients by id: change neither. A decorative series also has the id "Default".
constexpr CurrencySeries currencySeries[] = {
    {100, 24, CurrencyKind::Avatar, "avatar_{}", "{}", "avatars/{}"},
    {200, 12, CurrencyKind::Sticker, "sticker_{}", "{}", "stickers/{}"},
    {250, 6, CurrencyKind::Sticker, "sticker_spine_{}", "spine_{}", "stickers/spine_{}"},
    {400, 2, CurrencyKind::Decorative, "chair_{}", "{}", "chairs/{}_south", "chair"},
    {420, 2, CurrencyKind::Decorative, "frame_{}", "{}", "frames/{}", "frame"},
    {440, 3, CurrencyKind::Decorative, "hand_{}", "{}", "hands/{}/like", "hand"},
    {460, 2, CurrencyKind::Decorative, "speaker_{}", "{}", "speakers/{}", "speaker"},
    {480, 2, CurrencyKind::Decorative, "grave_{}", "{}", "graves/{}", "grave"},
    {500, 6, CurrencyKind::TableItem, "table_item_{}", "{}", "tableitems/{}"},
};
// A coupon's id follows from its emote's place in emoteNames: tomato, the first, is 301 and
// balloon, the tenth, is 310. Inserting a name further up would shift the ids after it.
constexpr int couponBaseId = 300;

std::vector<Currency> ListCurrencies() {
    std::vector<Currency> all{{1, CurrencyKind::Countable, "coin", "coin", "icons/coin"},
                              {2, CurrencyKind::Countable, "gem", "gem", "icons/gem"},
                              {3, CurrencyKind::Countable, "star", "star", "icons/star"}};
    for (int number = 1; const std::string_view emote : emoteNames) {
        all.push_back({couponBaseId + number, CurrencyKind::Coupon, CouponNameOf(emote), ToText(number),
                       Format("coupons/{}", emote)});
        ++number;
    }
    for (const CurrencySeries& series : currencySeries) {
        // Decorative series begin one earlier, with the default. The chairs become 400 for
        // chair_Default, 401 for chair_1 and 402 for chair_2, with pictures such as
        // chairs/Default_south.
        for (int number = series.kind == CurrencyKind::Decorative ? 0 : 1; number <= series.count; ++number) {
            const std::string id = number == 0 ? "Default" : ToText(number);
            all.push_back({series.baseId + number, series.kind, Format(series.name, id), Format(series.imageId, id),
                           Format(series.sprite, id), series.category});
        }
    }
    return all;
}

// A hand is built into the client and goes by its id; everything else is downloaded.
std::string PictureOf(const World& world, const Currency& currency) {
    return currency.category == "hand" ? currency.imageId : world.MediaAddress(currency.sprite);
}

// Gives null for what is not drawn in a match. Only chairs look different from each side; the rest
// have one picture under "None".
JsonNode PicturesByDirection(const World& world, const Currency& currency) {
    if (currency.kind != CurrencyKind::Decorative && currency.kind != CurrencyKind::TableItem) return nullptr;
    if (currency.category != "chair") return {{"None", PictureOf(world, currency)}};
    JsonNode pictures;
    for (const char* direction : {"North", "South", "West", "East"}) {
        // The sprite of a chair names its south side, and the others are derived from it:
        // chairs/1_south becomes chairs/1_north. The series pattern must therefore keep the word
        // "south".
        pictures.Set(direction, world.MediaAddress(ReplaceAll(currency.sprite, "south", ToLower(direction))));
    }
    return pictures;
}

}  // namespace

// An item without a category sends null as its "secondary_type_id", not an empty text.
JsonNode Currency::ToWire(const World& world) const {
    return {{"id", id},
            {"type", static_cast<int>(kind)},
            {"name", name},
            {"image", {{"id", imageId}}},
            {"image_url", PictureOf(world, *this)},
            {"secondary_type_id", category.empty() ? JsonNode() : JsonNode(category)},
            {"config", PicturesByDirection(world, *this)}};
}

const std::vector<Currency>& AllCurrencies() {
    static const std::vector<Currency> all = ListCurrencies();
    return all;
}

// Goes through the list from the start, and so does the search by id.
const Currency* FindCurrency(std::string_view name) {
    return FindIf(AllCurrencies(), [&](const Currency& currency) { return EqualsIgnoringCase(currency.name, name); });
}

const Currency* FindCurrency(int id) {
    return FindIf(AllCurrencies(), [&](const Currency& currency) { return currency.id == id; });
}

// Meant for names that the program itself supplies; a name that may be unknown belongs in
// FindCurrency.
const Currency& CurrencyNamed(std::string_view name) {
    const Currency* currency = FindCurrency(name);
    Expect(currency != nullptr, "There is no currency called \"{}\"", name);
    return *currency;
}

std::string CouponNameOf(std::string_view emote) {
    return Format("{}_Emote_Coupon", emote);
}

}  // namespace dezaz::standin
