#pragma once

#include <map>
#include <optional>

#include "engine/base/DateTime.h"
#include "engine/json/JsonNode.h"
#include "shop/legacy/ShopPackage.h"

namespace dezaz::shop::offers {

enum class ALOPicture {
    Background,
    BackgroundFade,
    Portrait,
    PeriodBadge,
    DiscountBadge,
    TimerBackground,
    TimerTitle,
    CounterBackground,
    HelpInfo,
    Reward,
};

enum class ALOState { Upcoming, OnSale, SoldOut, Finished };

// An advanced limited offer: its terms, and the look that its designers have written for it.
struct ALOModel {
    // The keys are in lower case. Fails for a record without its package, its look or its times.
    static ALOModel Read(const JsonNode& record);

    ALOState StateAt(DateTime now) const;
    bool IsLimitedQuantitiesOffer() const { return RemainingQuantity >= 0 && RemainingQuantity < 30000; }
    bool IsPeriodic() const { return PeriodsCount > 1; }
    bool HasDiscount() const { return DiscountPercentage > 0; }

    // Of the entry in the schedule, not of the package.
    int id = 0;
    int priority = 0;
    legacy::ShopPackage package;
    int price = 0;
    legacy::CurrencyType currency = legacy::CurrencyType::HardCurrency;
    int DiscountPercentage = 0;
    std::int64_t PriceBeforeDiscount = 0;

    DateTime OfferStartTime;
    DateTime OfferEndTime;
    std::optional<DateTime> NextOfferStartTime;
    int CurrentPeriod = 1;
    int PeriodsCount = 1;
    int RemainingQuantity = 0;

    // "avatar", "sticker", "coupon", "gem", "coin", or for several items "package".
    std::string AssetType;
    // Whether the reward is drawn from the game's own assets instead of its picture.
    bool SetFromClient = false;
    std::optional<std::string> AmountText;

    int DefaultThemeId = 0;
    // Only those that are to be shown.
    std::map<ALOPicture, std::string> pictureUrls;
    std::string TitleText;
    std::optional<std::string> OfferRibbonText;
    std::string NextPeriodTitle;
    std::string NextPeriodNotDeclaredText;
    std::string CheckOutStoreText;
    std::string WaitForNextSpecialOfferText;
    bool ShowHelpButton = false;
    std::string InfoTitleText;
    std::string InfoDescriptionText;
    bool ShouldShowSupporterBadge = false;
};

}  // namespace dezaz::shop::offers
