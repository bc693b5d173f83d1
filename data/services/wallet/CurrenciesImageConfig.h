#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/gfx/Sprite.h"

namespace dezaz::data {

struct CurrencyImage {
    std::string Name;
    dezaz::Sprite Sprite;
};

// A configuration asset.
struct CurrenciesImageConfig {
    // Of the first entry whose name is part of this one, in any letter case; else none.
    Sprite FindCurrencySprite(std::string_view currencyName) const;

    std::vector<CurrencyImage> CurrencyImages;
};

// From the usual asset, which knows coins, gems and coupons.
Sprite CurrencySprite(std::string_view currencyName);

}  // namespace dezaz::data
