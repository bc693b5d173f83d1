/*
 * Finds items in the catalogue held in memory, by name or by type. The results point into the
 * stored list and are not copies.
 */
#include "match/items/MatchItemContainer.h"

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"

namespace dezaz::match {
namespace {

auto IsItemNamed(std::string_view name) {
    // The lambda holds only a view of the name, so it must not outlive the caller's text; here
    // each search ends within the call.
    return [name](const ConsumableMatchItem& item) { return EqualsIgnoringCase(item.GetName(), name); };
}

}  // namespace

const ConsumableMatchItemReadAccess* MatchItemContainer::RetrieveMatchItemWithReadAccess(std::string_view name) const {
    return FindIf(items_, IsItemNamed(name));
}

std::vector<const ConsumableMatchItemReadAccess*> MatchItemContainer::RetrieveMatchItemsWithReadAccess(
    MatchItemType type) const {
    std::vector<const ConsumableMatchItemReadAccess*> found;
    for (const ConsumableMatchItem& item : items_) {
        if (item.GetMatchItemType() == type) found.push_back(&item);
    }
    return found;
}

// Gives the stored item itself, so that a use counted on it is seen by later lookups.
ConsumableMatchItemWriteAccess* MatchItemContainer::RetrieveMatchItemWithWriteAccess(std::string_view name) {
    return FindIf(items_, IsItemNamed(name));
}

bool MatchItemContainer::CanConsume(std::string_view name) const {
    const ConsumableMatchItem* item = RetrieveMatchItemWithReadAccess(name);
    return item && item->CanConsume();
}

}  // namespace dezaz::match
