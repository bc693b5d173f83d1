/*
 * Reads hints from the segments of an asset's id.
 */
#include "data/assets/online/OnlineAssetNameParser.h"

#include "engine/base/Strings.h"

namespace dezaz::data {

// An id without an underscore is its own category, as find then gives npos.
std::string OnlineAssetNameParser::Category(std::string_view id) {
    return std::string(id.substr(0, id.find('_')));
}

// The first matching segment wins: "fox_SPINE_sprite" is Spine.
OnlineAssetRenderKind OnlineAssetNameParser::ResolveRenderHint(std::string_view id) {
    for (const std::string& segment : Split(id, "_")) {
        if (EqualsIgnoringCase(segment, OnlineAssetRenders::spine)) return OnlineAssetRenderKind::Spine;
        if (EqualsIgnoringCase(segment, OnlineAssetRenders::sprite)) return OnlineAssetRenderKind::Sprite;
    }
    return OnlineAssetRenderKind::Unknown;
}

}  // namespace dezaz::data
