#pragma once

#include "foundation/locator/Service.h"
#include "match/items/api/ConsumableMatchItem.h"

// Item names count in any letter case. What is handed out holds until the catalogue is replaced, at the next start-up.
namespace dezaz::match {

class MatchItemInitializerService : public foundation::Service {
public:
    virtual void InitializeMatchItems(std::vector<ConsumableMatchItem> items) = 0;
};

class MatchItemRetrieverService : public foundation::Service {
public:
    // Null when there is none.
    virtual const ConsumableMatchItemReadAccess* RetrieveMatchItemWithReadAccess(std::string_view name) const = 0;
    // In the order of the catalogue.
    virtual std::vector<const ConsumableMatchItemReadAccess*> RetrieveMatchItemsWithReadAccess(
        MatchItemType type) const = 0;
};

class MatchItemConsumeFeasibilityCheckerService : public foundation::Service {
public:
    // Whether there is such an item and its limit allows another use.
    virtual bool CanConsume(std::string_view name) const = 0;
};

// Pays for one use, counts it and tells the backend. Past the limit, or with neither coupon nor price, nothing happens.
// A use that the wallet cannot pay shows the shortage and is reported all the same: the backend has the last word.
class MatchItemConsumeService : public foundation::Service {
public:
    virtual void Consume(std::string_view name) = 0;
    // At its price in that currency, unless he holds the coupon.
    virtual void Consume(std::string_view name, std::string_view currencyName) = 0;
};

// What the next use would take: the coupon if the player holds one, else the base cost. Null when there is neither;
// such an item is not offered.
const data::CurrencyReadAccess* FinalCurrencyForPurchasing(const ConsumableMatchItemReadAccess& item);
// Whether the limit allows the next use and the wallet can pay it: whether its button can be pressed.
bool CanBuyNextUse(const ConsumableMatchItemReadAccess& item);

}  // namespace dezaz::match
