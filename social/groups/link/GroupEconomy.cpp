/*
 * Turns JSON about donations, the group shop and the member leaderboard into records. The static
 * Read methods take one node each and build nested parts through the helpers above them. Two
 * results depend on stored data as well as on the reply: a donation is marked as the player's own
 * by the stored player id, and a package's unlock level is looked up in the stored group ladder.
 */
#include "social/groups/api/GroupEconomy.h"

#include <algorithm>
#include <limits>

#include "data/store/OwnPlayerId.h"
#include "engine/base/Strings.h"
#include "social/groups/api/GroupLevels.h"
#include "social/hub/link/ReplyReading.h"

namespace dezaz::social {

namespace {

// Accepts a fraction and drops what follows the point, so 12.9 gives 12 and -12.9 gives -12. The
// range is checked before the cast because converting a double that does not fit an int is
// undefined behaviour. NaN fails the check too, as it compares false with both bounds.
int WholePartIn(const JsonNode& node, std::string_view key) {
    constexpr double most = std::numeric_limits<int>::max();
    const double value = FractionIn(node, key);
    Expect(value >= -most && value <= most, "{} is out of range", key);
    return static_cast<int>(value);
}

groupShopPackageItem ReadPackageItem(const JsonNode& node) {
    const JsonNode& asset = node["asset"];
    return {.PackageName = GetString(node, "name"),
            .Type = ShopPackageType(NumberIn(asset, "type")),
            .AssetName = GetString(asset, "name"),
            .Priority = NumberIn(asset, "priority"),
            .AssetId = GetString(asset["data"], "id"),
            .Id = GetString(asset, "id"),
            .Amount = NumberIn(node, "amount")};
}

}  // namespace

Donation Donation::Read(const JsonNode& node) {
    // The currency's image is read as a plain string here, whereas a level reward reads an id
    // inside the image.
    const JsonNode& currency = node["currency"];
    return {.Id = NumberIn(node, "id"),
            .Name = GetString(node, "name"),
            .Amount = NumberIn(node, "amount"),
            .XpFactor = static_cast<float>(FractionIn(node, "xp_factor")),
            .Currency = {NumberIn(currency, "type"), GetString(currency, "name"), NumberIn(currency, "priority"),
                         currency["image"].AsString()},
            .DonationImage = GetString(node["config"], "image")};
}

DonationHistoryModel DonationHistoryModel::Read(const JsonNode& node) {
    DonationHistoryModel entry{NumberIn(node, "id"), server::GetDateTime(node, "created_time"),
                               Donation::Read(node["package"]), GetDeserializedProfile(node["player"])};
    // The game counts are read separately and written over whatever the profile reader left in
    // these fields.
    entry.Player.KestruneWins = NumberIn(node["player"], "kestrune_wins");
    entry.Player.KestruneLoses = NumberIn(node["player"], "kestrune_loses");
    entry.IsForThisPlayer = entry.Player.ID == data::OwnPlayerId();
    return entry;
}

GroupMemberLeaderboardDto GroupMemberLeaderboardDto::Read(const JsonNode& node) {
    return {GetDeserializedProfile(node["user"]), GetString(node, "role"), NumberIn(node, "xp"),
            GetString(node, "nickname"), NumberIn(node, "rank")};
}

// Builds four avatars followed by eight banners. Numbers start at 1 again for each type, so Id
// alone does not identify a sample: the third avatar and the third banner both have Id 3, Image
// "3" and Price 30.
std::vector<GroupShopPackageModel> GroupShopPackageModel::Samples() {
    std::vector<GroupShopPackageModel> packages;
    const auto add = [&](ShopPackageType type, const char* name, int count) {
        for (int number = 1; number <= count; ++number) {
            packages.push_back({.Id = number,
                                .Name = Format(name, number),
                                .Image = ToText(number),
                                .Type = type,
                                .Price = 10 * number});
        }
    };
    add(ShopPackageType::Avatar, "avatar-{0}", 4);
    add(ShopPackageType::Banner, "banner-{0}", 8);
    return packages;
}

// UnlockLevel is a zero-based place on the group ladder, found by threshold. With thresholds 0,
// 100 and 300, a minimum of 100 gives 1. While no ladder is stored the lookup gives -1, which is
// raised to 0, so the ladder should be loaded before packages are read.
GroupShopPackageModel GroupShopPackageModel::Read(const JsonNode& node) {
    return {.Id = NumberIn(node, "id"),
            .Name = GetString(node, "name"),
            .Image = GetString(node["image"], "current"),
            .Priority = NumberIn(node, "priority"),
            .Type = ShopPackageType(NumberIn(node, "type")),
            .DisplayPrice = WholePartIn(node, "display_price"),
            .Price = WholePartIn(node, "price"),
            .Discount = WholePartIn(node, "discount"),
            .UnlockLevel = std::max(0, GroupLevelPosition(NumberIn(node["minimum_level"], "threshold"))),
            .package_items = ReadEach<ReadPackageItem>(node["package_items"])};
}

}  // namespace dezaz::social
