#pragma once

#include "engine/reflect/Enum.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::match {

enum class PlayerRelativePositionToBoard { North, NorthEast, East, SouthEast, South, SouthWest, West, NorthWest };
REFLECT_ENUM(PlayerRelativePositionToBoard, North, NorthEast, East, SouthEast, South, SouthWest, West, NorthWest)

// One seat of one layer of the table. The order of a layer's seats gives their indices.
struct PlayerPositionConfig final : Component {
    PlayerRelativePositionToBoard side = PlayerRelativePositionToBoard::South;
};

// Lets one template serve all sides of the table: the seat's factory moves the object from where it is written.
class SeatSide final : public Component {
public:
    void Face(PlayerRelativePositionToBoard side);
    // On the table's left and at its head.
    bool IsMirrored() const { return isMirrored_; }

private:
    REFLECTED(SeatSide)
    float towardsTable = 0;
    // Along the table's edge: upwards at its sides.
    float aside = 0;
    bool isMirrored_ = false;
};

}  // namespace dezaz::match
