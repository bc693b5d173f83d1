#pragma once

#include "classic/views/ViewEnums.h"
#include "engine/base/Ref.h"
#include "engine/reflect/Enum.h"

namespace dezaz {
class SceneObject;
}

namespace dezaz::classic {

REFLECT_ENUM(Side, Left, Right, Up, Down)

// The part of the screen that a seat lies in, which tells the bubbles that open from it where there is room.
enum class BoardRelatedPosition { UpperLeft, UpperRight, LowerLeft, LowerRight, UpCenter, DownCenter };
REFLECT_ENUM(BoardRelatedPosition, UpperLeft, UpperRight, LowerLeft, LowerRight, UpCenter, DownCenter)

// One seat of the table. A board that stands elsewhere has one without objects.
struct PlayerTransformSide {
    Ref<SceneObject> transform;
    // The spot on the table top in front of the seat.
    Ref<SceneObject> front;
    Side side = Side::Right;
    BoardRelatedPosition boardRelatedPosition = BoardRelatedPosition::UpperLeft;
};

}  // namespace dezaz::classic
