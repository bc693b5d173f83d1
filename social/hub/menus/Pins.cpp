/*
 * Toggles an id in a stored list of pins by way of a copy. Ids without rows are dropped before
 * counting, so five pins with two stale ones leave room; at the limit nothing is stored.
 */
#include "social/hub/menus/Pins.h"

#include "engine/base/Lists.h"
#include "foundation/ui/toast/ToastController.h"

namespace dezaz::social {

void TogglePin(data::ListDataField<int>& pins, int id, const std::vector<int>& idsWithRows) {
    constexpr size_t maximumPinedPlayersCount = 5;
    std::vector<int> pinned = pins.value;
    std::erase_if(pinned, [&](int each) { return !Contains(idsWithRows, each); });
    if (!RemoveFirst(pinned, id)) {
        if (pinned.size() >= maximumPinedPlayersCount)
            return foundation::Toast("به حداکثر میزان سنجاق کردن رسیده اید!");
        pinned.push_back(id);
    }
    pins.WipeList();
    pins.SetValue(pinned);
}

}  // namespace dezaz::social
