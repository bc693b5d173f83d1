/*
 * Picks the next tip and records the progress in the device preferences, so that the ordered tips
 * continue after a restart. Once they run out, a stored flag switches every later call to a random
 * draw from both lists.
 */
#include "meta/matchentry/search/TipBarConfig.h"

#include "engine/device/Device.h"
#include "engine/device/KeyValueStore.h"
#include "engine/reflect/Reflect.h"
#include "server/support/Utility.h"

namespace dezaz::meta {

REFLECT(TipBarConfig, tipsThatShouldBeShownSequentiallyAtFirstInOrder, tipsThatAreOkToBeShownRandomly)

std::string TipBarConfig::GetATipAndCacheTheFactThatItsShown() const {
    constexpr char isInOrderKey[] = "tips__should_show_sequential_tips";
    constexpr char lastShownKey[] = "tips__last_sequential_tip_shown";
    KeyValueStore& preferences = Device::Preferences();
    const auto& ordered = tipsThatShouldBeShownSequentiallyAtFirstInOrder;
    if (preferences.GetInt(isInOrderKey, 1) == 1) {
        const int last = preferences.GetInt(lastShownKey, -1);
        // With two ordered tips, -1 gives index 0, 0 gives 1, and 1 ends the sequence. The signed
        // size makes an empty list end it at once.
        const bool hasNext = last >= -1 && last < std::ssize(ordered) - 1;
        preferences.SetInt(isInOrderKey, hasNext);
        if (hasNext) {
            preferences.SetInt(lastShownKey, last + 1);
            return ordered[last + 1];
        }
    }
    std::vector<std::string> tips = server::Utility::JoinLists(ordered, tipsThatAreOkToBeShownRandomly);
    // The last is drawn only when it is alone.
    if (tips.size() > 1) tips.pop_back();
    return server::Utility::SelectRandomFromList(tips);
}

}  // namespace dezaz::meta
