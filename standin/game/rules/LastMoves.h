#pragma once

#include "standin/game/rules/Fates.h"

namespace dezaz::standin::game {

// What becomes of a player who is voted out. Each card is drawn once in a match.
class LastMoves {
public:
    LastMoves(Table& table, Fates& fates);

    Script Play(int condemned);

private:
    std::vector<LastMoveCardType> Stack() const;
    LastMoveCardType Draw(const std::vector<LastMoveCardType>& stack);
    Script Use(LastMoveCardType card);
    // Leaves target_ at noPlayer, and says so to all, when the drawer does not choose.
    template <class Request, class Announcement, class Question>
    Script Choose(Question question);
    Script Silence();
    Script GreenPath();
    Script FaceOff();
    Script BeautifulMind();
    void Disclose();

    Table& table_;
    Fates& fates_;
    std::vector<LastMoveCardType> drawn_;
    std::vector<LastMoveCardType> forced_;
    int drawer_ = noPlayer;
    int target_ = noPlayer;
    Exits exits_;
};

}  // namespace dezaz::standin::game
