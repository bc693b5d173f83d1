/*
 * Shifts a part of a seat from its written position according to the seat's side of the table.
 */
#include "match/board/seats/SeatSide.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::match {
namespace {

// By side. The ways down are longer, to clear the seat's name.
constexpr Vec2 waysToTheTable[] = {{0, -1.25f}, {-0.95f, -0.75f}, {-1, 0}, {-0.7f, 0.75f},
                                   {0, 1},      {0.7f, 0.75f},    {1, 0},  {0.95f, -0.75f}};

}  // namespace

REFLECT(PlayerPositionConfig, side)
REFLECT(SeatSide, towardsTable, aside)

void SeatSide::Face(PlayerRelativePositionToBoard side) {
    using enum PlayerRelativePositionToBoard;
    isMirrored_ = side == North || side > South;
    const Vec2 way = waysToTheTable[static_cast<int>(side)];
    // Turns the way by a quarter, in the direction that makes it point up on both sides: East and
    // West each give (0, 1).
    const Vec2 edge = isMirrored_ ? Vec2{-way.y, way.x} : Vec2{way.y, -way.x};
    // Adds to the current position, so a second call would shift the part again.
    GetTransform().SetAnchoredPosition(GetTransform().AnchoredPosition() + way * towardsTable + edge * aside);
}

}  // namespace dezaz::match
