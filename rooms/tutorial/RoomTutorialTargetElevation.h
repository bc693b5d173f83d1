#pragma once

#include <optional>

#include "engine/graphics/Canvas.h"

namespace dezaz::rooms {

// Draws its object above the tour's dimming for a while, and then puts it back as it was.
class RoomTutorialTargetElevation final : public Component {
public:
    enum class Touches { Take, Pass };

    void Elevate(SortingLayer layer, int order, Touches touches);
    void Restore();

private:
    struct Former {
        bool overridesSorting;
        SortingLayer layer;
        int order;
        bool blocksTouches;
    };

    void OnDisabled() override { Restore(); }
    void Apply(const Former& state);

    std::optional<Former> former_;
};

}  // namespace dezaz::rooms
