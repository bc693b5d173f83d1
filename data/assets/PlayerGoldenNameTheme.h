#pragma once

#include <string_view>

namespace dezaz {
class SceneObject;
}

// Any theme makes a name golden. Pass the empty text for a player who has none or hides it.
namespace dezaz::data::PlayerGoldenNameTheme {

inline bool IsGolden(std::string_view profileTheme) {
    return !profileTheme.empty();
}

// Does nothing unless the target carries a PlayerGoldenNameUnityView.
void Apply(const SceneObject* target, std::string_view profileTheme);

}  // namespace dezaz::data::PlayerGoldenNameTheme
