/*
 * Reads the server's replies about reward videos: what they earn, whether one may be watched now,
 * and the balances after a claim. Each response does its parsing in the constructor, so its
 * getters work on finished values. CurrencyTypeOfUnit also serves the reader of shop packages.
 */
#include "shop/legacy/VideoRequests.h"

#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "server/support/Utility.h"
#include "shop/api/ReadEach.h"

namespace dezaz::shop::legacy {
namespace {

AdPackage ReadAdPackage(const JsonNode& node) {
    // Only the first item of a package counts as its reward.
    const JsonNode& item = node["items"][0];
    Expect(item.IsObject(), "it has no items");
    AdPackage package{.Id = server::GetInt(node, "id"),
                      .Name = server::GetString(node, "name"),
                      .PackageType = server::GetString(item["currency"], "name"),
                      .Priority = server::GetString(node, "priorty"),
                      .Weight = static_cast<float>(node["weight"].AsDouble()),
                      .ImageId = server::GetString(node["image"], "id")};
    // The same amount fills both amount fields, so the item never looks as if it had a bonus. Its
    // picture and name are those of the package.
    const float amount = server::GetFloat(item, "amount");
    package.Item = {amount, amount, package.ImageId, package.Name,
                    item["unit"].IsObject() ? CurrencyTypeOfUnit(item["unit"]) : CurrencyType::Other};
    return package;
}

}  // namespace

int BalanceIn(const JsonNode& wallet, std::string_view currency) {
    int balance = 0;
    for (const JsonNode& entry : wallet.Items()) {
        // The search does not stop at a match, so the last one counts: entries of 5 and then 8
        // coins give 8.
        if (EqualsIgnoringCase(entry["currency"]["name"].AsString(), currency)) balance = entry["amount"].AsInt();
    }
    return balance;
}

CurrencyType CurrencyTypeOfUnit(const JsonNode& unit) {
    // A unit without a name counts as gems. The comparison minds upper and lower case, so "gem"
    // gives Other.
    const std::string name = unit["name"].AsString("Gem");
    return name == "Gem" ? CurrencyType::Gem : name == "Coin" ? CurrencyType::Coin : CurrencyType::Other;
}

GetVideoRewardPackageDetailResponse::GetVideoRewardPackageDetailResponse(const JsonNode& node) {
    constexpr int videoReward = 4;
    Expect(node.IsArray(), "The reply is no list");
    std::vector<JsonNode> records = node.Items();
    // Records of other types are dropped before reading, so they need not have the shape of a
    // video package.
    std::erase_if(records, [](const JsonNode& record) { return record["type"].AsInt() != videoReward; });
    packages_ = ReadEach(records, "video package", ReadAdPackage);
}

std::optional<AdPackage> GetVideoRewardPackageDetailResponse::FirstOfType(std::string_view type) const {
    const AdPackage* found = FindIf(packages_, [type](const AdPackage& each) { return each.PackageType == type; });
    // found points into packages_, so the caller gets a copy that does not depend on this
    // response.
    return found ? std::optional(*found) : std::nullopt;
}

SeeIfYouCanWatchAdResponse::SeeIfYouCanWatchAdResponse(const JsonNode& node)
    : isAvailable_(!node.Contains("next_ads_video_time")) {
    // The presence of the time alone means a refusal, whatever its value. The stored AdsCount then
    // keeps its earlier value.
    if (!isAvailable_) {
        nextAdTime_ = DateTime::FromUnixSeconds(server::GetDouble(node, "next_ads_video_time"));
        return;
    }
    adsCount_ = server::GetInt(node, "ads_count");
    data::Field<data::AdsCount>().SetValue(adsCount_);
}

TimeSpan SeeIfYouCanWatchAdResponse::GetTimeRemaining() const {
    // Worked out anew at each call, and negative once the time has passed.
    return nextAdTime_ - server::Utility::GetDateTimeUtc();
}

}  // namespace dezaz::shop::legacy
