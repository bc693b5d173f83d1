#pragma once

#include <cstdint>
#include <string_view>

#include "engine/base/Math.h"
#include "foundation/locator/Service.h"

namespace dezaz::data {

// The counters that rewards fly into; the item is "coin" or "gem". Only the main menu has them.
class CurrencyHeader : public foundation::Service {
public:
    // Shows what the wallet holds less what is still in the air, so that no reward is counted twice.
    virtual void ShowWalletLess(std::int64_t underWay, std::string_view itemName, bool isAnimated) = 0;
    // While refreshes are suspended, the wallet's new amounts do not run ahead of the count. Suspensions nest.
    virtual void SetCurrencyRefreshSuspended(bool suspended) = 0;
    virtual Vec2 GetCoinOrGemPosition(std::string_view itemName) = 0;
};

}  // namespace dezaz::data
