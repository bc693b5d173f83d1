#pragma once

#include "classic/model/Enums.h"

namespace dezaz::classic {

class BasicCommand;
class GameModel;
struct MessageCommandData;

// Keeps the phase of one copy of the match, and judges commands by it and by what the day has already brought.
class CommandChecker {
public:
    explicit CommandChecker(const GameModel& model) : gameModel(model) {}

    void SetCurrentGameState(GameStates state);
    GameStates GetCurrentGameState() const { return currentGameState; }

    bool IsAllowedInPhase(const BasicCommand& command) const;
    bool IsRepeat(const BasicCommand& command) const;

private:
    bool IsRepeatedMessage(const MessageCommandData& message, int senderSeat) const;

    const GameModel& gameModel;
    GameStates currentGameState = GameStates::StartGame;
};

}  // namespace dezaz::classic
