/*
 * Turns names in text into graphics assets and back, choosing the lookup for each type at compile
 * time.
 */
#include "engine/graphics/GraphicsCodecs.h"

#include "engine/graphics/Theme.h"
#include "engine/graphics/animation/SkeletonData.h"

namespace dezaz {
namespace {

template <class Picture>
Result<Picture> FindPicture(std::string_view name) {
    Picture picture = Picture::Find(name);
    if (!picture) return Failure{Format("there is no sprite {}", name)};
    return picture;
}

}  // namespace

template <class T>
Result<T> GraphicsCodec<T>::Parse(std::string_view text) const {
    // Comes before the lookups, so that no name yields an empty value and not a failure.
    if (text.empty()) return T{};
    if constexpr (std::is_same_v<T, const Skin*>) {
        return Theme::FindSkin(text);
    } else if constexpr (std::is_same_v<T, const TextStyle*>) {
        return Theme::FindTextStyle(text);
    } else if constexpr (std::is_same_v<T, SkeletonDataAsset>) {
        return SkeletonData::Load(text);
    } else {
        return FindPicture<T>(text);
    }
}

template <class T>
std::string GraphicsCodec<T>::Print(const T& value) const {
    // Pointers have no Name() of their own and take the other branch, where null prints as the
    // empty text that Parse reads as none.
    if constexpr (requires { value.Name(); }) {
        return value.Name();
    } else {
        return value ? value->name : std::string();
    }
}

// The templates are defined in this source file, so a type without its line here would fail to
// link.
template struct GraphicsCodec<Sprite>;
template struct GraphicsCodec<Texture>;
template struct GraphicsCodec<const Skin*>;
template struct GraphicsCodec<const TextStyle*>;
template struct GraphicsCodec<SkeletonDataAsset>;

}  // namespace dezaz
