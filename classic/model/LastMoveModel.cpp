/*
 * Tracks which last-move cards remain and which seats are under the effect of a played one.
 */
#include "classic/model/LastMoveModel.h"

#include "engine/base/Lists.h"
#include "engine/base/Random.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

// The available cards are stored under another name than the member's, and saved data is read by
// that name.
REFLECT(LastMoveModel, greenPathPlayerId, redCarpetPlayerId, vertigoPlayerId, isInVertigo, isInGreenPath, isInRedCarpet,
        isInFinalShot, isInInsomnia, As(availableLastMoves, "lastMovesAvailable"), selectedLastMove)

void LastMoveModel::RemoveLastMove(LastMove move) {
    RemoveFirst(availableLastMoves, move);
}

bool LastMoveModel::IsLastMoveAvailable(LastMove move) const {
    return Contains(availableLastMoves, move);
}

std::vector<LastMove> LastMoveModel::Shuffle() const {
    std::vector<LastMove> cards = availableLastMoves;
    Random::Shuffle(cards);
    return cards;
}

bool LastMoveModel::IsGreenOrRedState(int voterId) const {
    // With only the green path in force for seat 3, seat 3 gives true and every other seat false.
    return (isInGreenPath || isInRedCarpet) && (voterId == greenPathPlayerId || voterId == redCarpetPlayerId);
}

void LastMoveModel::ResetSpecialData() {
    // The final shot and insomnia flags also stay as they are.
    isInGreenPath = isInRedCarpet = false;
    greenPathPlayerId = redCarpetPlayerId = nobody;
    selectedLastMove = LastMove::Default;
}

}  // namespace dezaz::classic
