#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/base/Math.h"

namespace dezaz::shop::packages {

// The pictures and colours of a card, or of its preview, that the server may choose.
enum class ShopPicture {
    PackageBackground,
    PreviewBackground,
    Currency,
    InfoButton,
    SoldOutBanner,
    TimerBackground,
    PreviewTimerBackground,
    TurnBackground,
    PreviewTurnBackground,
    TurnIcon,
    // No catalogue sends these yet.
    PurchaseButtonBackground,
    Ads,
    DiscountBadge,
    LoanBanner,
    LoanTimerIcon,
};

enum class ShopColor { PackageName, Turn, Timer, PreviewTimer };

struct TimerTitlesAttribute {
    std::string visibleUntilNextStateText;
    std::string offerStartTimerTitle;
    std::string remainingTimeTillNextOfferTitle;
    std::string offerPreviewTimerText;
};

struct VisualConfigsAttribute {
    // Empty when the template's own picture stays.
    std::string Url(ShopPicture picture) const {
        const auto found = pictures.find(picture);
        return found == pictures.end() ? std::string() : found->second;
    }
    std::optional<Color> ColorOf(ShopColor text) const {
        const auto found = colors.find(text);
        return found == colors.end() ? std::nullopt : std::optional(found->second);
    }

    std::map<ShopPicture, std::string> pictures;
    std::map<ShopColor, Color> colors;
    TimerTitlesAttribute timerTitles;
    // Stands in for the stock of a running offer that is not to be told.
    std::optional<std::string> activeOfferTitleReplacement;
    bool isSupporterBadgeVisible = true;
};

}  // namespace dezaz::shop::packages
