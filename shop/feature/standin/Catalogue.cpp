/*
 * Holds the shop's catalogue and writes its packages as JSON. Three lists are built during static
 * initialization and put by PackageSupply into one map keyed by id, from which the lookups and
 * most listings read. The id ranges carry meaning, as they tell currency, daily and in-match
 * packages apart. Which daily packages are on show follows from the given time alone, so no
 * rotation state is stored. ToWire joins a package with the currencies and media addresses of the
 * world.
 */
#include "shop/feature/standin/Catalogue.h"

#include <map>

#include "engine/base/Format.h"
#include "standin/backend/World.h"

namespace dezaz::standin::market {
namespace {

constexpr int secondsOfDay = 24 * 60 * 60;

// The goods of the day are runs of ids, of which a few are on show at a time.
struct DailyShelf {
    // A shelf owns the ids from firstId up to firstId + count - 1, so the avatars have 100 to 115.
    // With shown above count, a package would appear twice on one day.
    int firstId, count, shown;
};
// The runs must not overlap, or packages would replace each other in the map. IsDaily also relies
// on the avatars having the lowest ids and the table items the highest.
constexpr DailyShelf avatarShelf{100, 16, 6}, stickerShelf{120, 12, 3}, movingStickerShelf{140, 6, 3},
    couponShelf{150, 10, 3}, chairShelf{160, 3, 3}, tableItemShelf{170, 6, 3};
// DailyPackages lists the shelves in this order.
constexpr DailyShelf dailyShelves[] = {avatarShelf, stickerShelf, movingStickerShelf,
                                       couponShelf, chairShelf,   tableItemShelf};
// Lies above the last daily id, 175, so that IsDaily turns in-match packages down.
constexpr int firstInMatchId = 400;

// A static inside the function is created at the first call, so the map exists whichever static
// supply asks first. Map nodes do not move, so pointers to packages stay valid when more are
// added.
std::map<int, Package>& Supplied() {
    static std::map<int, Package> packages;
    return packages;
}

// The end is exclusive, and the result is sorted by id because the map is.
std::vector<const Package*> PackagesBetween(int firstId, int endId) {
    std::vector<const Package*> found;
    for (const auto& [id, package] : Supplied()) {
        if (id >= firstId && id < endId) found.push_back(&package);
    }
    return found;
}

std::vector<Package> ListCurrencyPackages() {
    struct Step {
        // A beforeBonus or listedPrice of 0 means there is none, and ToWire then shows the plain
        // amount or price.
        int amount, beforeBonus, price, listedPrice;
        const char* badge = "";
        const char* supportType = "";
    };
    constexpr Step gems[] = {{40, 0, 29'000, 0},
                             {110, 100, 69'000, 0},
                             {300, 250, 149'000, 0, "پرفروش", "normal"},
                             {700, 0, 279'000, 349'000, "", "silver"},
                             {2000, 1500, 690'000, 0, "به‌صرفه‌ترین", "gold"}};
    constexpr Step coins[] = {{250, 0, 10, 0},
                              {600, 500, 20, 0},
                              {1200, 1000, 40, 50, "پرفروش"},
                              {4000, 0, 120, 0},
                              {15000, 10000, 350, 0, "به‌صرفه‌ترین"}};
    std::vector<Package> packages;
    const auto add = [&](const auto& steps, const char* currency, const char* unit, const char* background) {
        for (int size = 1; const Step& step : steps) {
            // The id comes from the size before the package is added and runs on across both
            // calls: gems get 1 to 5, coins 6 to 10. The counter size starts again at 1 for each
            // currency and picks the picture, and the fifth step takes the rose background.
            packages.push_back({.id = static_cast<int>(packages.size()) + 1,
                                .goods = {{currency, step.amount}},
                                .unit = unit,
                                .price = step.price,
                                .listedPrice = step.listedPrice,
                                .amountBeforeBonus = step.beforeBonus,
                                .picture = Format("shop/piles/{}_{}", currency, size),
                                .background = size == 5 ? "shop/cards/rose" : background,
                                .badge = step.badge,
                                .supportType = step.supportType});
            ++size;
        }
    };
    add(gems, "gem", money, "");
    add(coins, "coin", "gem", "shop/cards/sky");
    return packages;
}

std::vector<Package> ListDailyPackages() {
    std::vector<Package> packages;
    // Adds the shelf's packages with their common fields and lets describe fill in the rest. That
    // happens right after each is added, since the next push_back may move the vector's contents.
    const auto fill = [&](DailyShelf shelf, PackageType type, const char* background, auto describe) {
        for (int index = 0; index < shelf.count; ++index) {
            packages.push_back({.id = shelf.firstId + index, .type = type, .background = background});
            describe(packages.back(), index);
        }
    };
    // Names start after the free avatars, so none of those is sold. Odd indexes cost gems and even
    // ones coins: index 3 costs 18 gems, index 4 costs 500 coins.
    fill(avatarShelf, PackageType::Avatar, "", [](Package& package, int index) {
        package.goods = {{Format("avatar_{}", freeAvatarCount + 1 + index)}};
        package.unit = index % 2 ? "gem" : "coin";
        package.price = index % 2 ? 15 + index : 300 + 50 * index;
        // Needs the price set above. Index 5 costs 20 gems and is listed at 40.
        if (index % 4 == 1) package.listedPrice = 2 * package.price;
        if (index % 4 == 2) package.badge = "تازه";
    });
    fill(stickerShelf, PackageType::Sticker, "shop/cards/teal", [](Package& package, int index) {
        // Indexes 0, 3, 6 and 9 are lent for three days at 60 coins; the others cost 250 and have
        // no time limit.
        const bool isLent = index % 3 == 0;
        package.goods = {{Format("sticker_{}", index + 1), 1, isLent ? 3 * secondsOfDay : 0}};
        package.unit = "coin";
        package.price = isLent ? 60 : 250;
    });
    fill(movingStickerShelf, PackageType::Sticker, "shop/cards/rose", [](Package& package, int index) {
        package.goods = {{Format("sticker_spine_{}", index + 1)}};
        package.price = 18;
        package.badge = "متحرک";
    });
    // The index runs to 9, so emoteNames must have at least ten entries; a longer shelf needs more
    // names.
    fill(couponShelf, PackageType::Token, "shop/cards/sky", [](Package& package, int index) {
        // Every third package, from the first on, is a single free coupon that cannot be given
        // away; the others hold five for 80 coins.
        const bool isFree = index % 3 == 0;
        package.goods = {{CouponNameOf(emoteNames[index]), isFree ? 1 : 5}};
        package.unit = "coin";
        package.price = isFree ? 0 : 80;
        package.isGiftable = !isFree;
    });
    // The third place holds a frame instead of a chair, and the prices fall from 60 to 45 to 30.
    fill(chairShelf, PackageType::Decorative, "shop/cards/violet", [](Package& package, int index) {
        package.goods = {{index < 2 ? Format("chair_{}", index + 1) : "frame_1"}};
        package.price = 60 - 15 * index;
    });
    // The prices go through 400, 500 and 600 coins and then start again.
    fill(tableItemShelf, PackageType::TableItem, "shop/cards/leaf", [](Package& package, int index) {
        package.goods = {{Format("table_item_{}", index + 1)}};
        package.unit = "coin";
        package.price = 400 + 100 * (index % 3);
    });
    return packages;
}

std::vector<Package> ListInMatchPackages() {
    const std::vector<Package> currencies = ListCurrencyPackages();
    // Picked by position: 250 coins, 1200 coins and 40 gems. Reordering or adding steps in
    // ListCurrencyPackages changes this choice.
    std::vector<Package> packages{currencies[5], currencies[7], currencies[0]};
    for (const char* emote : {"bomb", "egg", "heart"}) {
        packages.push_back(
            {.type = PackageType::Token, .goods = {{CouponNameOf(emote), 5}}, .unit = "coin", .price = 80});
    }
    // The copies still carry the currency ids 6, 8 and 1 and would replace the originals in the
    // map, so all are renumbered here, from 400 to 405.
    for (int id = firstInMatchId; Package & package : packages) package.id = id++;
    return packages;
}

// These objects matter for their constructor, which fills the map.
const PackageSupply currencySupply(ListCurrencyPackages());
const PackageSupply dailySupply(ListDailyPackages());
const PackageSupply inMatchSupply(ListInMatchPackages());

// "2 03:04:05"
std::string LoanText(int seconds) {
    // Gives two digits for 0 to 99, and the remainders below stay within that: 93784 seconds
    // become 1 02:03:04.
    const auto two = [](int number) { return Format("{}{}", number / 10, number % 10); };
    return Format("{} {}:{}:{}", seconds / secondsOfDay, two(seconds / 3600 % 24), two(seconds / 60 % 60),
                  two(seconds % 60));
}

JsonNode ItemWire(const World& world, const Lot& lot, int priority) {
    const Currency& currency = CurrencyNamed(lot.currency);
    JsonNode item = lot.ToWire(world);
    item.Find("currency")->Set("monetary_type", "in_app");
    item.Set("priority", priority);
    // With an address a sticker would stand still; without one the client takes its own.
    if (currency.kind != CurrencyKind::Sticker) {
        // Countable currencies show their second pile, such as shop/piles/gem_2, and the others
        // their own sprite.
        const bool isPiled = currency.kind == CurrencyKind::Countable;
        item.Set("image_url", world.MediaAddress(isPiled ? Format("shop/piles/{}_2", currency.name) : currency.sprite));
    }
    // A loan of 0 seconds means no time limit, and the field is left out.
    if (lot.loanSeconds > 0) item.Set("possession_duration", LoanText(lot.loanSeconds));
    return item;
}

JsonNode PriceUnitWire(const World& world, const Package& package) {
    // Real money gets a fixed unit here, while other units take the wire form of their currency.
    if (package.CostsMoney()) return {{"monetary_type", "real"}, {"type", 0}, {"name", money}};
    JsonNode unit = CurrencyNamed(package.unit).ToWire(world);
    unit.Set("monetary_type", "in_app");
    return unit;
}

}  // namespace

std::string Package::Sku() const {
    // Packages bought with in-app currency have an empty sku; the third gem package has package_3.
    return CostsMoney() ? Format("package_{}", id) : "";
}

std::string Package::SupportType(const World& world) const {
    return world.opensPopups ? supportType : "";
}

JsonNode Package::ToWire(const World& world) const {
    JsonNode items = JsonNode::Array();
    for (const Lot& lot : goods) {
        // The first lot is the main one. This is read before Add, which changes the size.
        const bool isMain = items.Size() == 0;
        JsonNode& item = items.Add(ItemWire(world, lot, static_cast<int>(items.Size())));
        // The package of 110 gems displays 100, its amount before the bonus; further lots display
        // their own amount.
        item.Set("display_amount", isMain && amountBeforeBonus ? amountBeforeBonus : lot.amount);
        // Replaces the picture that ItemWire chose, for the main item only.
        if (isMain && !picture.empty()) item.Set("image_url", world.MediaAddress(picture));
    }
    // Without a listed price both prices are equal. The package of 700 gems has the price 279000
    // and the display price 349000.
    JsonNode wire{{"id", id},
                  {"type", static_cast<int>(type)},
                  {"priority", id},
                  {"price", price},
                  {"display_price", listedPrice ? listedPrice : price},
                  {"sku", Sku()},
                  {"giftable", isGiftable},
                  {"price_unit", PriceUnitWire(world, *this)},
                  {"items", items}};
    // Asked through SupportType, so the field stays out while the world opens no popups.
    if (!SupportType(world).empty()) wire.Set("support_type", supportType);
    if (!badge.empty()) {
        wire.Set("badge", {{"id", 1},
                           {"name", badge},
                           {"image", {{"badge_text", badge}}},
                           {"image_url", world.MediaAddress("shop/marks/ribbon")}});
    }
    if (!background.empty()) {
        const JsonNode look{{"images", {{"package_background_image_url", world.MediaAddress(background)}}}};
        wire.Set("theme_override", {{"visual_context", {{"fa", look}}}});
    }
    return wire;
}

PackageSupply::PackageSupply(std::vector<Package> packages) {
    // A package whose id is already in the map replaces the earlier one, so ids must be unique
    // across the supplies.
    for (Package& package : packages) Supplied()[package.id] = std::move(package);
}

const Package* FindPackage(int id) {
    const auto found = Supplied().find(id);
    return found == Supplied().end() ? nullptr : &found->second;
}

const Package* FindPackageBySku(std::string_view sku) {
    for (const auto& [id, package] : Supplied()) {
        // The money test keeps an empty sku from matching the first package that has none.
        if (package.CostsMoney() && package.Sku() == sku) return &package;
    }
    return nullptr;
}

std::vector<const Package*> CurrencyPackages() {
    return PackagesBetween(1, avatarShelf.firstId);
}

std::vector<const Package*> DailyPackages(DateTime now) {
    // The number of whole days since the Unix epoch, so the selection stays the same throughout a
    // UTC day.
    const std::int64_t day = now.ToUnixSeconds() / secondsOfDay;
    std::vector<const Package*> shown;
    for (const DailyShelf& shelf : dailyShelves) {
        for (int place = 0; place < shelf.shown; ++place) {
            // Each day the window moves on by shown places and wraps at count. On day 3 the
            // avatars start at 18 % 16 = 2, which gives the ids 102 to 107. The chairs show as
            // many as they have, so all of them appear every day.
            shown.push_back(FindPackage(shelf.firstId + static_cast<int>((day * shelf.shown + place) % shelf.count)));
        }
    }
    return shown;
}

bool IsDaily(const Package& package) {
    // Tests the whole span from 100 to 175, including the unused ids between the shelves.
    return package.id >= avatarShelf.firstId && package.id < tableItemShelf.firstId + tableItemShelf.count;
}

DateTime NextRotation(DateTime now) {
    return DateTime::FromUnixSeconds(static_cast<double>((now.ToUnixSeconds() / secondsOfDay + 1) * secondsOfDay));
}

std::vector<const Package*> InMatchPackages() {
    return PackagesBetween(firstInMatchId, firstInMatchId + 100);
}

// Kept out of the shared map, because the ids 41 and 42 lie in the currency range and
// CurrencyPackages would list them. FindPackage therefore does not find them either.
const std::vector<Package>& VideoPackages() {
    static const std::vector<Package> packages{
        {.id = 41, .goods = {{"coin", 50}}, .picture = "shop/piles/coin_video", .background = "shop/cards/leaf"},
        {.id = 42, .goods = {{"gem", 2}}, .picture = "shop/piles/gem_video", .background = "shop/cards/leaf"},
    };
    return packages;
}

}  // namespace dezaz::standin::market
