#pragma once

#include <optional>

#include "classic/agents/ScriptedAnswers.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"

namespace dezaz::classic {
class CommandInvoker;
class GameModel;
class MainGamePresenterManager;
class MultipleAgentGameplayController;
}  // namespace dezaz::classic

namespace dezaz::realtime {
class NakamaManager;
}

namespace dezaz::devtools {

// How the next offline match is dealt; reached as Global<OfflineTableSetup>().
struct OfflineTableSetup {
    // The person's role. One that the deck lacks takes the place of another of its side; the game
    // master gets a twelfth seat.
    std::optional<classic::RoleList> role;
    // A whole deal instead, by seat.
    classic::Roles deck;
    classic::ScriptedAnswers answers;
    // Otherwise they answer at once, which suits a test that is about something else.
    bool areAgentsLively = false;
    bool hasVoiceMock = false;
};

// A classic match of the person, who is the host, against ten agents in this process.
class TestMonoBehaviour final : public Component {
public:
    // Ends the match that runs, and its screen.
    void TestGame();
    // A second match, which nobody sees or answers.
    void StartGame(int playerCount);
    void MoveItemOfIndexToFront();
    classic::GameModel& Copy(int seat) const;

private:
    REFLECTED(TestMonoBehaviour)

    void OnCreated() override;
    void OnStart() override { TestGame(); }
    void Update() override;
    void OnDestroyed() override;

    Template mainGamePresenterManager;
    Ref<classic::CommandInvoker> commandInvoke;
    int fromIndex = 0;
    std::shared_ptr<classic::MultipleAgentGameplayController> agents_, bareMatch_;
    Ref<classic::MainGamePresenterManager> screen_;
    // Never connects; the match only asks it for its id.
    Ref<realtime::NakamaManager> connection_;
};

}  // namespace dezaz::devtools
