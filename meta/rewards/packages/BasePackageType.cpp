/*
 * Turns the server's list of granted packages into typed items. An item is first matched by the
 * words in its name, which make it a privilege, and only then by the number of its currency type,
 * which makes it a counted currency or an asset. An item that fits neither stays in its package
 * without a resource.
 */
#include "meta/rewards/packages/BasePackageType.h"

#include "engine/base/Strings.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::meta::rewards {

using server::GetInt;
using server::GetString;

PackageItem::PackageItem(const JsonNode& node) {
    // The order decides, as the first word found wins: a name with both "banner" and "discount"
    // becomes a Banner.
    constexpr std::pair<const char*, RewardType> privileges[] = {
        {"searchable", RewardType::Searchable},   {"banner", RewardType::Banner},
        {"nickname", RewardType::Nickname},       {"discount", RewardType::Discount},
        {"has_supporter", RewardType::Supporter},
    };
    // The positions are the numbers in the reply, from Countable = 0 to TableItem = 5, so
    // reordering them would change how items are read.
    enum CurrencyType { Countable, Avatar, Sticker, Coupon, Decorative, TableItem };

    const JsonNode& currency = node["currency"];
    const std::string name = GetString(currency, "name");
    for (const auto& [word, type] : privileges) {
        if (!Contains(ToLower(name), word)) continue;
        itemType = type;
        Amount = GetInt(node, "amount");
        // Ends before the type is looked at: a privilege has its count in Amount and no resource,
        // even if its type is 0.
        return;
    }
    const int id = GetInt(currency, "id"), type = GetInt(currency, "type");
    const std::string imageId = GetString(currency["image"], "id"), imageUrl = GetString(currency, "image_url");
    // Here the amount goes into the resource, and the item's own Amount stays 0.
    if (type == Countable || type == Coupon) {
        PlayerResource = data::CurrencyImplementation(id, name, GetInt(node, "amount"));
    } else if (type == Avatar || type == Sticker) {
        PlayerResource = data::AssetImplementation{id, name, imageId,
                                                   type == Avatar ? data::AssetType::Avatar : data::AssetType::Sticker};
    } else if ((type == Decorative || type == TableItem) && !imageUrl.empty()) {
        // These carry the address of their image where avatars and stickers carry an image id.
        // With no address the item is left without a resource.
        PlayerResource = data::AssetImplementation{
            id, name, imageUrl, type == Decorative ? data::AssetType::Decorative : data::AssetType::TableItem};
    }
}

// An Error from a malformed package is not caught here, so it costs the whole list and not just
// that package.
std::vector<BasePackageType> ReadRewardPackages(const JsonNode& reply) {
    std::vector<BasePackageType> packages;
    for (const JsonNode& granted : reply.Items()) {
        const JsonNode& package = granted["package"];
        if (!package["is_claimable"].AsBool()) continue;
        const auto& items = package["items"].Items();
        // The id is that of the grant, from the outer node, and it is what a claim sends back. The
        // text and the items come from the package inside it.
        packages.push_back({GetInt(granted, "id"), granted["is_claimed"].AsBool(),
                            GetString(package, "type_display_value"),
                            std::vector<PackageItem>(items.begin(), items.end())});
    }
    return packages;
}

}  // namespace dezaz::meta::rewards
