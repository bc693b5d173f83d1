#pragma once

#include <map>
#include <string>

#include "engine/gfx/Filter.h"

namespace dezaz {

// Named numbers that change how a graphic is drawn. Each graphic has its own copy. Drawing knows these:
//   "_Level", "_Edges"  how far it has dissolved, and the width of the glowing seam
//   "_Grey", "_Tone"    as the effects of these names
//   "_Intensity", "_Radius", "_Softness"  on a GlowImage
struct Material {
    std::map<std::string, float> numbers;

    bool operator==(const Material&) const = default;

    // 0 for a number that was never set.
    float Number(const std::string& name) const;
    void AddTo(Filter& filter) const;
};

}  // namespace dezaz
