#pragma once

#include <string>
#include <string_view>

namespace dezaz::data {

namespace OnlineAssetRenders {
inline constexpr std::string_view sprite = "sprite";
inline constexpr std::string_view spine = "spine";
inline constexpr std::string_view composite = "composite";
}  // namespace OnlineAssetRenders

enum class OnlineAssetRenderKind { Unknown, Sprite, Spine, Composite };

// An id is a list of segments, such as "sticker_sprite_12".
namespace OnlineAssetNameParser {

std::string Category(std::string_view id);
OnlineAssetRenderKind ResolveRenderHint(std::string_view id);

}  // namespace OnlineAssetNameParser
}  // namespace dezaz::data
