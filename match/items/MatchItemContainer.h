/*
 * Keeps the catalogue in one list and serves it through three interfaces: one fills it, one looks
 * items up and one tells whether a use is allowed.
 */
#pragma once

#include "match/items/api/MatchItemServices.h"

namespace dezaz::match {

class MatchItemContainer final : public Object,
                                 public MatchItemInitializerService,
                                 public MatchItemRetrieverService,
                                 public MatchItemConsumeFeasibilityCheckerService {
public:
    // Replaces the whole list, and with it the use counts that the old items carried.
    void InitializeMatchItems(std::vector<ConsumableMatchItem> items) override { items_ = std::move(items); }
    const ConsumableMatchItemReadAccess* RetrieveMatchItemWithReadAccess(std::string_view name) const override;
    std::vector<const ConsumableMatchItemReadAccess*> RetrieveMatchItemsWithReadAccess(
        MatchItemType type) const override;
    // Part of none of the interfaces: code that wants to change an item must ask for the container
    // itself.
    ConsumableMatchItemWriteAccess* RetrieveMatchItemWithWriteAccess(std::string_view name);
    bool CanConsume(std::string_view name) const override;

private:
    std::vector<ConsumableMatchItem> items_;
};

}  // namespace dezaz::match
