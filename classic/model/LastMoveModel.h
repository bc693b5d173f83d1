#pragma once

#include "classic/model/Enums.h"

namespace dezaz::classic {

// The last-move cards still on the table, and the effects of those that were played.
struct LastMoveModel {
    int greenPathPlayerId = nobody;
    int redCarpetPlayerId = nobody;
    int vertigoPlayerId = nobody;
    bool isInVertigo = false;
    bool isInGreenPath = false;
    bool isInRedCarpet = false;
    bool isInFinalShot = false;
    bool isInInsomnia = false;
    std::vector<LastMove> availableLastMoves = {LastMove::Vertigo, LastMove::GreenPath, LastMove::BeautifulMind,
                                                LastMove::SilenceOfLambs, LastMove::FinalShot};
    LastMove selectedLastMove = LastMove::Vertigo;

    void RemoveLastMove(LastMove move);
    bool IsLastMoveAvailable(LastMove move) const;
    // A shuffled copy of the cards on the table.
    std::vector<LastMove> Shuffle() const;
    bool IsGreenOrRedState(int voterId) const;
    // Vertigo outlasts this.
    void ResetSpecialData();
};

using LastMoveModelData = LastMoveModel;

}  // namespace dezaz::classic
