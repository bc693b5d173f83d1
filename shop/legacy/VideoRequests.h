#pragma once

#include <optional>

#include "server/request/GeneralPurposeMainServerRequest.h"
#include "shop/legacy/ShopPackage.h"

namespace dezaz::shop::legacy {

// The amount of a currency in a reply's list of balances; 0 when it is not named.
int BalanceIn(const JsonNode& wallet, std::string_view currency);
CurrencyType CurrencyTypeOfUnit(const JsonNode& unit);

struct GetVideoRewardPackageDetailResponse : server::IData {
    explicit GetVideoRewardPackageDetailResponse(const JsonNode& node);

    std::optional<AdPackage> GetCoinItemPackage() const { return FirstOfType("Coin"); }
    std::optional<AdPackage> GetGemItemPackage() const { return FirstOfType("Gem"); }

private:
    std::optional<AdPackage> FirstOfType(std::string_view type) const;

    std::vector<AdPackage> packages_;
};

struct GetVideoRewardPackageDetailRequest final
    : server::GeneralPurposeMainServerRequest<GetVideoRewardPackageDetailResponse> {
    GetVideoRewardPackageDetailRequest()
        : GeneralPurposeMainServerRequest(Get("/api/reward/package/list_with_item/")) {}
};

// An answer that allows a video also stores its count in the field AdsCount.
struct SeeIfYouCanWatchAdResponse : server::IData {
    explicit SeeIfYouCanWatchAdResponse(const JsonNode& node);

    bool IsAdAvailable() const { return isAvailable_; }
    int GetAdsCount() const { return adsCount_; }
    // Long ago when a video may be watched.
    DateTime GetNextAvailableAdTime() const { return nextAdTime_; }
    TimeSpan GetTimeRemaining() const;

private:
    bool isAvailable_;
    int adsCount_ = 0;
    DateTime nextAdTime_;
};

struct SeeIfYouCanWatchAdRequest final : server::GeneralPurposeMainServerRequest<SeeIfYouCanWatchAdResponse> {
    SeeIfYouCanWatchAdRequest() : GeneralPurposeMainServerRequest(Get("/api/reward/package/can_watch_video/")) {}
};

// The player's new balances.
struct ClaimVideoAdRewardResponse : server::IData {
    explicit ClaimVideoAdRewardResponse(const JsonNode& node)
        : coinCount(BalanceIn(node["wallet"], "coin")), gemCount(BalanceIn(node["wallet"], "gem")) {}

    int coinCount;
    int gemCount;
};

struct ClaimVideoAdRewardRequest final : server::GeneralPurposeMainServerRequest<ClaimVideoAdRewardResponse> {
    explicit ClaimVideoAdRewardRequest(int packageId)
        : GeneralPurposeMainServerRequest(Get(server::Link("/api/reward/package/{}/claim_watch_video/", packageId))) {}
};

}  // namespace dezaz::shop::legacy
