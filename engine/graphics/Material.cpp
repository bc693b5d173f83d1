/*
 * Looks up a material's numbers and merges them into a filter.
 */
#include "engine/graphics/Material.h"

#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(Material, numbers)

float Material::Number(const std::string& name) const {
    const auto found = numbers.find(name);
    return found == numbers.end() ? 0 : found->second;
}

void Material::AddTo(Filter& filter) const {
    if (numbers.empty()) return;
    // The stronger value wins, so an unset number, read as 0, does not weaken the filter.
    filter.grey = std::max(filter.grey, Number("_Grey"));
    filter.tone = std::max(filter.tone, Number("_Tone"));
    if (const float level = Number("_Level"); level > 0) {
        // Unlike grey and tone, this replaces the filter's value.
        filter.dissolve = level;
        filter.dissolveEdge = Number("_Edges") / 4;
    }
}

}  // namespace dezaz
