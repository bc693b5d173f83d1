#pragma once

#include <string>
#include <vector>

#include "engine/gfx/Sprite.h"

namespace dezaz::meta::ecosystem {

// The texts and fallback icons of the ecosystem's popup. The asset may replace any text.
struct OmvexaConfig {
    struct Entry {
        std::string key;
        Sprite sprite;
    };

    // The asset, in which a blank text stands for the one here.
    static OmvexaConfig Load();
    static std::string CurrencyName(const std::string& currency);

    // Absent for an unknown key; case does not count.
    Sprite GameIcon(std::string_view prefix) const;
    Sprite CurrencyIcon(std::string_view currency) const;

    std::vector<Entry> gameIcons, currencyIcons;
    std::string popupTitle = "پل بازی‌ها";
    std::string selfIdLabel = "آیدی شما:";
    std::string intro =
        "بازی‌هات رو لینک کن؛ از برد و خرید در بقیه بازی‌ها، همین‌جا سکه و الماس بگیر.";
    std::string footer =
        "سکه و الماس بعد از هر برد و هر خرید خودکار واریز می‌شوند · سقف روزانه دارد.";
    std::string rowDescription =
        "آیدی خودت در این بازی رو وارد کن تا حساب‌هات لینک بشن.";
    std::string inputPlaceholder = "({0}-XXXX)آیدی بازی مقصد";
    std::string fieldLabel = "آیدی بازی مقصد را وارد کنید:";
    std::string rewardsTitle = "جوایز";
    std::string winRewardText = "{0} به ازای هر برد";
    std::string purchaseRewardText = "{0}% از هر خرید به تو می‌رسد";
    std::string emptyIdError = "آیدی را وارد کنید.";
    std::string serverError = "خطا در ارتباط با سرور.";
    std::string tooltipText;
    float tooltipDurationSeconds = 3;
};

}  // namespace dezaz::meta::ecosystem
