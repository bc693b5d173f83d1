#include "engine/graphics/GraphicsCodecs.h"

#include "engine/graphics/Theme.h"
#include "engine/graphics/animation/SkeletonData.h"
#include "engine/reflect/ValueCodecs.h"

namespace dezaz {
namespace {

template <class Picture>
Result<Picture> FindPicture(std::string_view name) {
    Picture picture = Picture::Find(name);
    if (!picture) return Failure{Format("there is no sprite {}", name)};
    return picture;
}

Result<Insets> ParseInsets(std::string_view text) {
    const auto numbers = ParseNumbers(text, 4);
    if (!numbers || numbers->empty() || numbers->size() == 3) return Failure{"expected 1, 2 or 4 numbers"};
    const auto side = [&](size_t index) { return (*numbers)[index % numbers->size()]; };
    return Insets{.left = side(3), .top = side(0), .right = side(1), .bottom = side(2)};
}

}  // namespace

template <class T>
Result<T> GraphicsCodec<T>::Parse(std::string_view text) const {
    if (text.empty()) return T{};
    if constexpr (std::is_same_v<T, Insets>) {
        return ParseInsets(text);
    } else if constexpr (std::is_same_v<T, const Skin*>) {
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
    if constexpr (std::is_same_v<T, Insets>) {
        return Format("{} {} {} {}", value.top, value.right, value.bottom, value.left);
    } else if constexpr (requires { value.Name(); }) {
        return value.Name();
    } else {
        return value ? value->name : std::string();
    }
}

template struct GraphicsCodec<Sprite>;
template struct GraphicsCodec<Texture>;
template struct GraphicsCodec<const Skin*>;
template struct GraphicsCodec<const TextStyle*>;
template struct GraphicsCodec<SkeletonDataAsset>;
template struct GraphicsCodec<Insets>;

}  // namespace dezaz
