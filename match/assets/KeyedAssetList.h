#pragma once

#include <algorithm>
#include <vector>

#include "data/views/UnityAssetContainer.h"
#include "engine/base/Error.h"
#include "engine/reflect/Enum.h"

namespace dezaz::match {

// An authored list whose entries have an enumerated `id`. Of two with one id the first counts.
template <class Entry>
struct KeyedAssetList : data::UnityAssetContainer {
    using Identifier = decltype(Entry::id);

    const Entry* FindAsset(Identifier id) const {
        const auto found = std::ranges::find(assets, id, &Entry::id);
        return found == assets.end() ? nullptr : &*found;
    }
    // Fails when there is none.
    const Entry& GetAsset(Identifier id) const {
        const Entry* entry = FindAsset(id);
        Expect(entry, "{0} asset with id {1} was not found", Entry::kind, EnumName(id));
        return *entry;
    }

    std::vector<Entry> assets;
};

}  // namespace dezaz::match
