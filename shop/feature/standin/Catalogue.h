#pragma once

#include <string>
#include <vector>

#include "standin/books/Seasons.h"
#include "standin/holdings/Holdings.h"

// Everything that the stand-in sells, whichever list shows it. Ids and SKUs are unique across all kinds, because a
// pay link names no kind.
namespace dezaz::standin::market {

// The numbers are those of the wire's "type".
enum class PackageType {
    Shop,
    Avatar,
    Sticker,
    SpecialOffer,
    LimitedAsset,
    StarterPack,
    AdvancedOffer,
    SeasonPass,
    Token,
    InGame,
    Decorative,
    TableItem,
};

// As the unit of a price, beside "coin" and "gem".
inline constexpr char money[] = "toman";

struct Package {
    bool CostsMoney() const { return unit == money; }
    // Empty unless it costs money.
    std::string Sku() const;
    // The banner that comes with it, if any. Its panel opens by itself, so a bare world has none.
    std::string SupportType(const World& world) const;
    JsonNode ToWire(const World& world) const;

    int id = 0;
    PackageType type = PackageType::Shop;
    std::vector<Lot> goods;
    std::string unit = "gem";
    int price = 0;
    // Before the discount, and the first item's amount before the bonus; 0 when there is none.
    int listedPrice = 0;
    int amountBeforeBonus = 0;
    // Sprites, for the first item and behind it. Empty for the item's own picture and the section's background.
    std::string picture;
    std::string background;
    std::string badge;
    bool isGiftable = true;
    // What a season's ticket sells in the place of goods.
    SeasonPlan seasonPlan = SeasonPlan::Free;
    std::string supportType;
};

// Puts packages on sale, as a constant at file scope. The ids below 500 are the sectioned shop's.
struct PackageSupply {
    explicit PackageSupply(std::vector<Package> packages);
};

// Null when there is none.
const Package* FindPackage(int id);
const Package* FindPackageBySku(std::string_view sku);

std::vector<const Package*> CurrencyPackages();
// The goods of the day; they change at midnight UTC.
std::vector<const Package*> DailyPackages(DateTime now);
bool IsDaily(const Package& package);
DateTime NextRotation(DateTime now);
std::vector<const Package*> InMatchPackages();
// What a watched video earns. They are not for sale.
const std::vector<Package>& VideoPackages();

}  // namespace dezaz::standin::market
