#pragma once

#include <string>
#include <vector>

#include "engine/base/Result.h"
#include "engine/reflect/Enum.h"
#include "engine/reflect/RecordCodecs.h"

namespace dezaz {

enum class AnimatedProperty { X, Y, Rotation, ScaleX, ScaleY, Alpha };
REFLECT_ENUM(AnimatedProperty, X, Y, Rotation, ScaleX, ScaleY, Alpha)

enum class KeyBlend { Smooth, Linear, Step };
REFLECT_ENUM(KeyBlend, Smooth, Linear, Step)

enum class Playback { Once, Loop };

// One property of one target over time.
struct ClipTrack {
    std::string target;
    AnimatedProperty property = AnimatedProperty::X;
    KeyBlend blend = KeyBlend::Smooth;
    // Pairs of seconds and value.
    std::vector<std::vector<float>> keys;

    float ValueAt(float time) const;
};

struct ClipMark {
    float time = 0;
    std::string name;
};

// A named animation, of a skeleton or of scene objects. README.md in this folder describes the files.
struct Clip {
    std::string name;
    float duration = 0;
    bool loop = false;
    std::vector<ClipTrack> tracks;
    std::vector<ClipMark> marks;

    // The file clips/NAME.json of the resources.
    static Result<Clip> Load(std::string_view name);

    // Checks the keys, and takes a missing duration from the last of them.
    Result<> Prepare();
};

// A clip is written out in full, or named by its file.
template <>
struct CodecFor<Clip> : RecordCodec {
    bool Read(void* clip, const JsonNode& json, Reading& reading) const override;
    const TypeInfo& Type() const override { return TypeOf<Clip>(); }
};

}  // namespace dezaz
