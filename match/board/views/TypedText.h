#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace dezaz::match {

// Writes the label of its object letter by letter.
class TypedText final : public Component {
public:
    // Both end whatever was being written or erased.
    void Clear();
    // What is shown is erased first, at the same pace.
    void Type(std::string text, float secondsPerLetter);

private:
    Routine Retype(std::u32string letters, float secondsPerLetter);
};

}  // namespace dezaz::match
