/*
 * Turns the backend's package records into ShopPackageModel objects, with PackageSource steering
 * the differences between the lists. CreateShopPackageModels sorts the records and hands them one
 * by one to CreateShopPackageModel, where a PackageReader first settles the kind and then fills
 * the model; a limited offer goes on to AddOfferAttributes. Unusable data throws, which the list
 * function logs per record and the single function passes to its caller. Packages without their
 * own theme take one from ShopConfiguration(), so its content at the time of the call decides
 * their look. The parsers for loan durations and colours also live here.
 */
#include "shop/feature/catalogue/PackageAdapter.h"

#include <algorithm>
#include <charconv>
#include <climits>
#include <map>

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/items/api/MatchItemServices.h"
#include "meta/notifications/LiveNotifyResponseCache.h"
#include "shop/feature/catalogue/LimitedOfferAdapter.h"
#include "shop/feature/catalogue/ShopConfigurationProvider.h"

namespace dezaz::shop::packages {
namespace {

// A package's "type", and the "type" of an item's currency, which counts differently.
enum PackageTypes {
    shopType = 0,
    avatarType = 1,
    stickerType = 2,
    advancedOfferType = 6,
    tokenType = 8,
    decorativeType = 10,
    tableItemType = 11
};
// The order carries meaning: CreateItem uses these values as indexes into its table of kinds, and
// Kind and CreateItem check them as ranges.
enum CurrencyTypes { countable, avatar, sticker, token, decorative, tableItem };

// Clamps before the cast, because converting a double outside the range of int is undefined.
// Fractions are cut off: 2.9 becomes 2, and 3000000000 becomes INT_MAX.
int WholeNumber(const JsonNode& number) {
    return static_cast<int>(std::clamp<double>(number.AsDouble(), INT_MIN, INT_MAX));
}

// Equal priorities keep the server's order.
std::multimap<int, const JsonNode*> ByPriority(const std::vector<JsonNode>& records, auto priorityOf) {
    // A multimap keeps equal keys in the order of insertion, so priorities 2, 1, 2 give the
    // second, first and third record. It holds pointers into the given vector, which must outlive
    // it.
    std::multimap<int, const JsonNode*> sorted;
    for (const JsonNode& record : records) sorted.emplace(priorityOf(record), &record);
    return sorted;
}

// The match is exact, including case, and any third type throws instead of being taken for one of
// the two.
ItemKind MoneyKind(const JsonNode& unit) {
    const std::string& type = unit["monetary_type"].AsString();
    Expect(type == "real" || type == "in_app", "Unsupported currency type: {}", Log::OneLine(type));
    return type == "real" ? ItemKind::RealCurrency : ItemKind::VirtualCurrency;
}

// Searches the match's emotes for the first whose coupon has this name, ignoring case. The result
// is empty when the item service is not registered or no emote fits.
std::string EmoteOfCoupon(const std::string& couponName) {
    const auto* items = foundation::ServiceLocator::TryFind<match::MatchItemRetrieverService>();
    if (!items) return {};
    for (const auto* emote : items->RetrieveMatchItemsWithReadAccess(match::MatchItemType::Emote)) {
        const auto* coupon = emote->GetCouponCurrencyReadAccess();
        if (coupon && EqualsIgnoringCase(coupon->GetName(), couponName)) return emote->GetName();
    }
    return {};
}

// Reads one package record for one source. It keeps a reference to the record, so the record must
// outlive the reader. Kind comes before Fill, since the model is constructed with its kind and
// Fill picks the theme by it.
class PackageReader {
public:
    PackageReader(const JsonNode& record, PackageSource source) : record_(record), source_(source) {}

    std::optional<PackageKind> Kind() const {
        // A package in a match is judged by its first item's currency, not by its own type: 0
        // gives Currency, 1 to 3 give Daily, and 4 or 5 are not shown.
        if (source_ == PackageSource::InMatch) {
            Expect(record_["items"].Size() > 0, "Shop package items data is required");
            const int type = CurrencyTypeOf(record_["items"][0]);
            if (type < countable || type > token) return {};
            return type == countable ? PackageKind::Currency : PackageKind::Daily;
        }
        Expect(record_["type"].IsInteger(), "The package has no type");
        const int type = record_["type"].AsInt();
        // Type 6 is Limited among offers and gifts. In the catalogue it falls through to the next
        // line, where it has no currency type and yields none, as does any other type among
        // offers.
        if (type == advancedOfferType && source_ != PackageSource::Catalogue) return PackageKind::Limited;
        if (source_ == PackageSource::LimitedOffer || CurrencyTypeOfPackage(type) < 0) return {};
        return type == shopType ? PackageKind::Currency : PackageKind::Daily;
    }

    // The id is added first because AddMarks reads it back through package.Id(). A throw midway
    // leaves a half-filled model, which CreateShopPackageModel discards as its own local.
    void Fill(ShopPackageModel& package) const {
        Expect(record_["id"].IsInteger(), "The package has no id");
        package.Add(ShopPackageIdAttribute{record_["id"].AsInt()});
        package.Add(GiftibiltyShopPackageAttribute{record_["giftable"].AsBool()});
        AddCosts(package);
        AddItems(package);
        AddMarks(package);
        package.Add(Visuals(package.Kind()));
    }

private:
    static int CurrencyTypeOfPackage(int packageType) {
        switch (packageType) {
            case shopType: return countable;
            case avatarType: return avatar;
            case stickerType: return sticker;
            case tokenType: return token;
            case decorativeType: return decorative;
            case tableItemType: return tableItem;
            // Advanced offers end here too, since their items name their own currency types.
            default: return -1;
        }
    }

    // In the catalogue the package's type holds for all its items. Elsewhere the item's currency
    // decides; if it names no type, an offer gets -1, which CreateItem rejects, and the other
    // lists assume countable.
    int CurrencyTypeOf(const JsonNode& item) const {
        if (source_ == PackageSource::Catalogue) return CurrencyTypeOfPackage(record_["type"].AsInt());
        return item["currency"]["type"].AsInt(source_ == PackageSource::LimitedOffer ? -1 : countable);
    }

    Cost CreateCost(const JsonNode& amount) const {
        const JsonNode& unit = record_["price_unit"];
        Expect(unit.IsObject(), "PriceUnit is required");
        // Free is decided before the currency is looked at, so a price of 0 passes even with an
        // unsupported monetary type, though the price unit itself must be there.
        if (amount.AsDouble() == 0) return FreeCost{};
        const std::string& name = unit["name"].AsString();
        return NormalCost{{MoneyKind(unit), ToLower(name), WholeNumber(amount), name, unit["image_url"].AsString()}};
    }

    void AddCosts(ShopPackageModel& package) const {
        const JsonNode& price = record_["price"];
        const JsonNode& listed = record_["display_price"].IsNumber() ? record_["display_price"] : price;
        package.Add(ShopPackagePurchaseButtonAttribute{CreateCost(listed)});
        // The button carries the listed price and the discount carries the real one. With
        // display_price 100 and price 80 the button gets 100 and the discounted cost 80; without a
        // display_price both are equal and no discount is added.
        if (listed.AsDouble() > price.AsDouble()) package.Add(ShopPackageDiscountedCostAttribute{CreateCost(price)});
        if (EqualsIgnoringCase(record_["price_unit"]["monetary_type"].AsString(), "real"))
            package.Add(ShopPackageSkuAttribute{record_["sku"].AsString()});
    }

    ShopPackageItem CreateItem(const JsonNode& record) const {
        constexpr ItemKind kinds[] = {ItemKind::VirtualCurrency, ItemKind::Avatar,          ItemKind::Sticker,
                                      ItemKind::CouponCurrency,  ItemKind::DecorativeChair, ItemKind::TableItem};
        const JsonNode& currency = record["currency"];
        const int type = CurrencyTypeOf(record);
        // Guards the index into kinds below. The first entry there is not reached, because
        // countable items ask MoneyKind whether they are real or virtual money.
        Expect(type >= countable && type <= tableItem, "Unsupported asset type: {0}", type);
        ShopPackageItem item{.kind = type == countable ? MoneyKind(currency) : kinds[type],
                             .identifier = currency["name"].AsString(),
                             .amount = WholeNumber(record["amount"]),
                             .url = Trim(record["image_url"].AsString()),
                             .loanDuration = ParseLoanDuration(record["possession_duration"].AsString())};
        // The coupon is looked up while the identifier still holds the currency's name, which a
        // line below may replace.
        if (type == token) item.slug = EmoteOfCoupon(item.identifier);
        // The image's id is accepted under either spelling, "id" before "Id".
        if (!item.IsCurrency()) item.slug = currency["image"]["id"].AsString(currency["image"]["Id"].AsString());
        // Catalogue items that are not currencies are identified by their own name rather than by
        // that of their currency.
        if (!item.IsCurrency() && source_ == PackageSource::Catalogue) item.identifier = record["name"].AsString();
        if (source_ == PackageSource::LimitedOffer) item.frame = ReadItemFrameLook(record, Theme(PackageKind::Limited));
        return item;
    }

    void AddItems(ShopPackageModel& package) const {
        const std::vector<JsonNode>& records = record_["items"].Items();
        Expect(!records.empty(), "Shop package items data is required");
        // Only offers sort their items, and one without a priority goes first. For the other
        // sources the constant 0 keeps the server's order.
        const auto priorityOf = [this](const JsonNode& item) {
            return source_ == PackageSource::LimitedOffer ? item["priority"].AsInt(INT_MIN) : 0;
        };
        std::vector<ShopPackageItem> items;
        for (const auto& [priority, record] : ByPriority(records, priorityOf)) items.push_back(CreateItem(*record));
        package.Add(ShopPackageItemsAttribute{items});

        const int beforeBonus = WholeNumber(records[0]["display_amount"]);
        // The first item alone decides whether there is a bonus: amount 120 with display_amount
        // 100 has one, while a display_amount of 0 or of 120 has none.
        if (source_ != PackageSource::Catalogue || beforeBonus <= 0 || beforeBonus >= items[0].amount) return;
        // Pairing items with records by index works because only the catalogue gets here, and its
        // items were not reordered. The second attribute holds the amounts before the bonus, the
        // first one the full amounts.
        for (std::size_t index = 0; index < items.size(); ++index)
            items[index].amount = WholeNumber(records[index]["display_amount"]);
        package.Add(ShopPackageWithBonusItemsAttribute{items});
    }

    void AddMarks(ShopPackageModel& package) const {
        if (const JsonNode& badge = record_["badge"]; badge.IsObject()) {
            // Catalogue and gift badges are identified by their number, those of offers and
            // in-match packages by name.
            const bool goesById = source_ == PackageSource::Catalogue || source_ == PackageSource::Gift;
            package.Add(ShopPackageBadgeAttribute{goesById ? ToText(badge["id"].AsInt()) : badge["name"].AsString(),
                                                  badge["image"]["badge_text"].AsString(),
                                                  badge["image_url"].AsString()});
        }
        if (record_["support_type"].IsString())
            package.Add(ShopPackageSupporterAttribute{record_["support_type"].AsString()});
        if (std::string key = UnseenKey(package.Id()); !key.empty())
            package.Add(ShopPackageNotificationAttribute{std::move(key)});
    }

    std::string UnseenKey(int id) const {
        // An empty key means no notification mark; gifts never get one, nor does any package while
        // the feature is off.
        if (source_ == PackageSource::Gift || !data::Field<data::AdvanceNotificationActive>().value) return {};
        const auto& unseen = meta::LiveNotifications();
        if (source_ == PackageSource::Catalogue)
            return unseen.HasShopPackageBadge(id) ? unseen.BuildShopPackageKey(id) : "";
        return unseen.HasAdvanceOfferShopPackageBadge(id) ? unseen.BuildAdvanceOfferShopPackageKey(id) : "";
    }

    // An override replaces the section's theme as a whole: whatever it leaves out stays unset and
    // is not filled from the section. The section names are indexed by the kind's value, so their
    // order must follow PackageKind.
    const JsonNode& Theme(PackageKind kind) const {
        constexpr const char* sectionThemes[] = {"gem_and_coin_section_theme", "rotational_section_theme",
                                                 "limited_offer_section_theme"};
        const JsonNode& own = record_["theme_override"];
        return own.IsObject() ? own["visual_context"]["fa"]
                              : ShopConfiguration().GetOverallTheme()[sectionThemes[static_cast<int>(kind)]];
    }

    VisualConfigsAttribute Visuals(PackageKind kind) const {
        VisualConfigsAttribute visuals =
            source_ == PackageSource::Gift ? VisualConfigsAttribute() : ReadTheme(Theme(kind));
        // Set after the theme is read, since the assignment would otherwise be lost with the
        // replaced attribute. Gifts get this picture too, although they read no theme here.
        visuals.pictures[ShopPicture::Currency] = record_["price_unit"]["image_url"].AsString();
        return visuals;
    }

    const JsonNode& record_;
    PackageSource source_;
};

const JsonNode& PackageIn(const JsonNode& record, PackageSource source) {
    return source == PackageSource::LimitedOffer ? record["advanced_offer_shop_package"] : record;
}

}  // namespace

std::optional<ShopPackageModel> CreateShopPackageModel(const JsonNode& record, PackageSource source) {
    // An offer whose package is null is passed over quietly, without the exception that an
    // unusable record causes.
    if (PackageIn(record, source).IsNull()) return {};
    const PackageReader reader(PackageIn(record, source), source);
    const std::optional<PackageKind> kind = reader.Kind();
    if (!kind) return {};
    ShopPackageModel package(*kind);
    reader.Fill(package);
    // Takes the outer record, because the window and limits lie beside the package. It must follow
    // Fill, whose visuals it completes.
    if (source == PackageSource::LimitedOffer) AddOfferAttributes(record, package);
    return package;
}

ShopPackages CreateShopPackageModels(const std::vector<JsonNode>& records, PackageSource source) {
    const auto priorityOf = [source](const JsonNode& record) {
        // A record without a priority comes first among offers, but elsewhere counts as 0 and so
        // stands after negative priorities.
        return PackageIn(record, source)["priority"].AsInt(source == PackageSource::LimitedOffer ? INT_MIN : 0);
    };
    ShopPackages packages;
    for (const auto& [priority, record] : ByPriority(records, priorityOf)) {
        // Each record has its own guard, so one failure does not end the loop.
        RunLoggingFailure([&] {
            if (auto package = CreateShopPackageModel(*record, source)) packages.push_back(std::move(*package));
        });
    }
    return packages;
}

std::optional<TimeSpan> ParseLoanDuration(std::string_view text) {
    const std::vector<std::string> pieces = Split(text, " ");
    const std::vector<std::string> clock = Split(pieces.back(), ":");
    if (pieces.size() > 2 || clock.size() != 3) return {};
    // A day count that cannot be parsed becomes -1, which the check in the loop turns into none. A
    // text without days starts at 0.
    double seconds = pieces.size() == 2 ? ParseInt(pieces[0]).value_or(-1) : 0;
    for (std::size_t place = 0; place < clock.size(); ++place) {
        const int number = ParseInt(clock[place]).value_or(-1), limit = place == 0 ? 24 : 60;
        if (seconds < 0 || clock[place].size() != 2 || number < 0 || number >= limit) return {};
        // Each step moves the total to the next smaller unit. For "2 03:04:05": 2 * 24 + 3 = 51
        // hours, 51 * 60 + 4 = 3064 minutes, 3064 * 60 + 5 = 183845 seconds. Two digits are
        // required, so "3:04:05" gives none, as does an hour of 24.
        seconds = seconds * limit + number;
    }
    return seconds > 0 ? std::optional(TimeSpan::FromSeconds(seconds)) : std::nullopt;
}

std::optional<Color> HexToColor(std::string_view text) {
    if (text.starts_with('#')) text.remove_prefix(1);
    if (text.size() != 6) return {};
    std::uint32_t rgb = 0;
    // The parser stops at the first character that is no hexadecimal digit, so comparing the end
    // rejects "12x456" instead of accepting 0x12.
    Expect(std::from_chars(text.begin(), text.end(), rgb, 16).ptr == text.end(), "A colour of the theme is unreadable");
    return Color::Hex(rgb);
}

}  // namespace dezaz::shop::packages
