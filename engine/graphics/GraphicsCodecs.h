#pragma once

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Codec.h"

// Lets templates and configuration assets name sprites, textures, skins, text styles and skeletons. An empty name
// means none. The headers of these types leave this out to stay light: include it beside the REFLECT line of a class
// with such a member, unless it comes along with the header of a graphic.

namespace dezaz {

struct SkeletonData;
struct Skin;
struct TextStyle;

template <class T>
struct GraphicsCodec : TextCodec<T> {
    Result<T> Parse(std::string_view text) const override;
    std::string Print(const T& value) const override;
};

template <>
struct CodecFor<Sprite> : GraphicsCodec<Sprite> {};
template <>
struct CodecFor<Texture> : GraphicsCodec<Texture> {};
template <>
struct CodecFor<const Skin*> : GraphicsCodec<const Skin*> {};
template <>
struct CodecFor<const TextStyle*> : GraphicsCodec<const TextStyle*> {};
template <>
struct CodecFor<std::shared_ptr<const SkeletonData>> : GraphicsCodec<std::shared_ptr<const SkeletonData>> {};

}  // namespace dezaz
