#pragma once

#include "engine/graphics/Visual.h"

namespace dezaz {

// What lies below this object shows, and takes touches, only inside its rectangle.
class RectMask : public Visual {
public:
    void Influence(DrawState& state) const override;
};

}  // namespace dezaz
