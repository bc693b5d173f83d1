/*
 * Opens a game's page in a store app. The package name is checked first, then the market word is
 * matched to a store, and that store's manager gets the request.
 */
#include "meta/ecosystem/StoreLauncher.h"

#include <algorithm>
#include <cctype>

#include "data/store/ApplicationMetaDataContainer.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/platform/Stores.h"

namespace dezaz::meta::ecosystem {

namespace {

using data::MarketType;

bool IsPackageName(std::string_view name) {
    // The cast to unsigned char matters: isalnum is undefined for negative values, which bytes
    // beyond ASCII can have.
    const auto isAllowed = [](unsigned char letter) { return std::isalnum(letter) || letter == '.' || letter == '_'; };
    // all_of holds for an empty range, hence the separate check. "com.game_1" passes, "a/b" does
    // not.
    return !name.empty() && std::ranges::all_of(name, isAllowed);
}

MarketType MarketNamed(const std::string& word) {
    if (word == "bazaar" || word == "cafebazaar") return MarketType::Bazaar;
    if (word == "myket") return MarketType::MYKET;
    if (word == "googleplay" || word == "google_play") return MarketType::GooglePlay_DEZAZ;
    // An unknown or empty word means the market of this build.
    return foundation::ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetMarketType();
}

}  // namespace

void OpenStorePage(const std::string& packageName, const std::string& marketType) {
    if (!IsPackageName(packageName)) return;
    // Trimmed and lowered, so " Myket " matches too.
    switch (MarketNamed(ToLower(Trim(marketType)))) {
        case MarketType::Bazaar: return foundation::CafeBazaarFunctionalityManager("").RequestVisitPageFor(packageName);
        case MarketType::MYKET: return foundation::MyketFunctionalityManager("").RequestVisitPageFor(packageName);
        // Shares the Google Play page.
        case MarketType::Hillapay:
        case MarketType::GooglePlay_DEZAZ:
            return foundation::GooglePlayFunctionalityManager("").RequestVisitPageFor(packageName);
        default: return;
    }
}

}  // namespace dezaz::meta::ecosystem
