#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"

namespace dezaz::classic {

class CommandInvoker;
class GameModel;
class MultipleAgentGameplayController;

// Keeps the screen awake and the frames coming for as long as a match is played.
void InitializeApplicationSettings();
// A returning player only passes through the menu, whose offers and rewards would open over the table.
void HoldBackMenuPopups();

// The root of the classic match scene. It builds the local player's copy of the match, and puts the screen on it once
// all players are ready or, for one who returns, once he has the match's history.
class GamePlayManager final : public Component {
    REFLECTED(GamePlayManager)

    void OnCreated() override;
    void OnStart() override;
    void OnApplicationPause(bool paused) override;

    GameModel& Model() const;
    void AwaitStartSignal();
    Task<> Rejoin();
    void InitializeGameScene();
    void SendFirstGameCommand();
    void ChangeToMetaSceneAndVipeMatchId(bool mustWipeMatchId);

    Ref<CommandInvoker> commandInvoker;
    Template mainGamePresenterManager;
    std::shared_ptr<MultipleAgentGameplayController> multipleAgent;
    bool isLeaving_ = false;
};

// For a match scene whose voice rooms are all it has: it leaves them when the application goes to the background.
class PhotonGamePlayManager final : public Component {
    void OnCreated() override { InitializeApplicationSettings(); }
    void OnApplicationPause(bool paused) override;
};

}  // namespace dezaz::classic
