#pragma once

#include "engine/scene/Component.h"

namespace dezaz::classic {

class GameModel;

// Drives the local player's command queue, once a frame.
class CommandInvoker final : public Component {
public:
    void SetReadyToExecute();
    // Acts once no command waits or runs, which may be at once: the moment for a snapshot.
    void AddToPendingCommandList(Action doneAction);

    Ref<GameModel> gameModel;

private:
    void Update() override;
    Routine ActWhenIdle(Action doneAction);

    bool readyToExecute = false;
};

}  // namespace dezaz::classic
