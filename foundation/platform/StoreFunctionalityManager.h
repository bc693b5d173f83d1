#pragma once

#include <memory>
#include <string>

#include "data/store/MarketType.h"

namespace dezaz::foundation {

// Sends the player to an app store. A `url` here is an application's identifier in that store. Nothing is reported
// back: without the store's app, nothing opens.
class StoreFunctionalityManager {
public:
    virtual ~StoreFunctionalityManager() = default;

    virtual void RequestRating() = 0;
    virtual void RequestRatingFor(const std::string& url) = 0;
    virtual void RequestVisitPage() = 0;
    virtual void RequestVisitPageFor(const std::string& url) = 0;
    virtual void RequestVisitDeveloperPage() = 0;
    virtual void RequestVisitDeveloperPage(const std::string& devId) = 0;
    virtual std::string StoreName() const = 0;
};

// The store in which a build of this market is rated and updated; null for a market without a store page.
std::unique_ptr<StoreFunctionalityManager> CreateStoreOfMarket(data::MarketType market);

}  // namespace dezaz::foundation
