/*
 * Finds a reward view's template by scanning the list in order, and gives an empty Template after
 * a warning when nothing fits.
 */
#include "data/items/PrefabRepository.h"

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(PrefabRepository, prefabs)

Template PrefabRepository::GetPrefab(std::string_view name) const {
    for (const Template& prefab : prefabs) {
        // A path ending in "/Coin" is reduced to "coin", which the name "CoinReward" contains in
        // lower case.
        if (prefab && Contains(ToLower(name), ToLower(Split(prefab.Path(), "/").back()))) return prefab;
    }
    Log::Warning("Prefab with name '{}' not found!", name);
    return {};
}

}  // namespace dezaz::data
