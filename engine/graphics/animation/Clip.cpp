/*
 * Evaluates tracks over time and reads clips from JSON, written in full or named by their file.
 * ValueAt takes the first key without looking whether there is one, so a track must have passed
 * Prepare, which demands at least one pair and times that never fall.
 */
#include "engine/graphics/animation/Clip.h"

#include <algorithm>

#include "engine/base/Files.h"
#include "engine/base/Math.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(ClipTrack, target, Required(property), blend, Required(keys))
REFLECT(ClipMark, Required(time), Required(name))
REFLECT(Clip, name, duration, loop, tracks, marks)

float ClipTrack::ValueAt(float time) const {
    // Finds the first key later than `time`; a key exactly at `time` counts as reached. Of two
    // keys at the same time the second wins, and the division below is never by zero.
    const auto next =
        std::partition_point(keys.begin(), keys.end(), [time](const auto& key) { return key[0] <= time; });
    if (next == keys.begin()) return keys.front()[1];
    const std::vector<float>& from = *std::prev(next);
    // After the last key its value holds, as the first one's does before it.
    if (next == keys.end() || blend == KeyBlend::Step) return from[1];
    const float t = (time - from[0]) / ((*next)[0] - from[0]);
    // From (0, 0) to (2, 10) at time 0.5, t is 0.25: linear gives 2.5, smooth 1.5625.
    return Lerp(from[1], (*next)[1], blend == KeyBlend::Smooth ? t * t * (3 - 2 * t) : t);
}

Result<Clip> Clip::Load(std::string_view name) {
    const auto text = ReadFile(Format("{}/resources/clips/{}.json", AssetsFolder(), name));
    if (!text) return Failure{Format("there is no clip {}", name)};
    Result<Clip> clip = FromJsonText<Clip>(*text);
    if (clip && clip->name.empty()) clip->name = name;
    return clip;
}

Result<> Clip::Prepare() {
    float lastTime = 0;
    for (const ClipTrack& track : tracks) {
        if (EnumName(track.property).empty()) return Failure{Format("{}: a track has no known property", name)};
        const auto& keys = track.keys;
        const bool arePairs =
            !keys.empty() && std::all_of(keys.begin(), keys.end(), [](const auto& key) { return key.size() == 2; });
        // The pair test goes first because the sort test reads the first element of each key.
        if (!arePairs ||
            !std::is_sorted(keys.begin(), keys.end(), [](const auto& a, const auto& b) { return a[0] < b[0]; })) {
            return Failure{Format("{}: the keys of \"{}\" must be pairs in rising time", name, track.target)};
        }
        lastTime = std::max(lastTime, keys.back()[0]);
    }
    // Tracks ending at 0.4 and 1.2 give 1.2; marks do not count.
    if (duration <= 0) duration = lastTime;
    return {};
}

bool CodecFor<Clip>::Read(void* value, const JsonNode& json, Reading& reading) const {
    Clip& clip = *static_cast<Clip*>(value);
    if (json.IsString() && reading.Authored()) {
        Result<Clip> loaded = Clip::Load(json.AsString());
        if (!loaded) return reading.Fail(loaded.Message());
        // Replaced only after loading succeeded, so a failure leaves the old clip untouched.
        clip = std::move(*loaded);
        return true;
    }
    if (!RecordCodec::Read(value, json, reading)) return false;
    const Result<> prepared = clip.Prepare();
    return prepared || reading.Fail(prepared.Message());
}

}  // namespace dezaz
