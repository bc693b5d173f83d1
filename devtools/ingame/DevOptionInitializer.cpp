/*
 * Launching in developer mode connects a watcher to scene loading, and each load of the match
 * scene then creates one DevOptionInitializer. Its start routine waits for the scene root to be
 * ready and hands its registry to the Add functions, which fill it. The panel and the script step
 * "run" both draw on that registry, so neither has anything to offer before the routine is
 * through.
 */
#include "devtools/ingame/DevOptionInitializer.h"

#include "devtools/ingame/DevOptionUI.h"
#include "devtools/ingame/DevTools.h"
#include "engine/base/Global.h"
#include "engine/host/DevMode.h"
#include "engine/host/Driver.h"
#include "engine/host/Launch.h"
#include "engine/host/Script.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"

namespace dezaz::devtools {
namespace {

using MatchRoot = match::ServerAuthoritativeGameInitializer;

struct MatchSceneWatch final : Object {
    MatchSceneWatch() {
        Scene::Loaded().Connect(this, [](const std::string& name) {
            if (name == MatchRoot::sceneName) Instantiate<DevOptionInitializer>();
        });
    }
};

// "run DoctorHeal | 1,2,3"
void RunOperationStep(Driver& driver, const std::string& step) {
    driver.WaitFor("devToolButton");
    const Ref tools = Scene::Find<DevOptionInitializer>();
    // Finding the button does not mean that the registry is filled. This polls at most 100 times,
    // waiting 0.1 each time, and then goes on even if it is still empty.
    for (int tries = 0; tries < 100 && tools->Options().Methods().empty(); ++tries) driver.Wait(0.1);

    // "DoctorHeal | 1,2,3" becomes the name "DoctorHeal" and the single argument "1,2,3". Commas
    // are left alone, as they belong to a list argument.
    std::vector<std::string> texts = Split(step, "|");
    for (std::string& text : texts) text = Trim(text);
    tools->Options().Run(texts.front(), {texts.begin() + 1, texts.end()});
}

const ScriptStep runOperationStep("run", RunOperationStep);

const LaunchStep devOptionsStep(LaunchPhase::BeforeFirstScene, [](Launch&) {
    if (IsDevMode()) DevOptionInitializer::AddToEveryMatch();
});

}  // namespace

REFLECT(DevOptionInitializer, Base(Component), Operation(OpenPanel))

void DevOptionInitializer::AddToEveryMatch() {
    Global<MatchSceneWatch>();
}

Routine DevOptionInitializer::AddToolsWhenReady() {
    const Ref root = Scene::Find<MatchRoot>();
    if (!root) co_return;
    co_await Until([root] { return root->IsReady(); });
    // The loop does not suspend, so another routine finds the registry either empty or complete.
    for (auto* add : {AddMatchStartTools, AddPhaseFlowTools, AddLastMoveTools, AddMatchEndTools, AddGameMasterTools,
                      AddPanelTools, AddRoleTools, AddBoardTools}) {
        add(options_, root->GetMatchScene());
    }
}

void DevOptionInitializer::OpenPanel() {
    if (options_.Methods().empty()) return;
    // The panel is built at the first opening and copies the operations then; later openings show
    // the same panel again.
    if (!devOptionUI_) {
        devOptionUI_ = Instantiate<DevOptionUI>(this);
        devOptionUI_->Initialize(options_);
    }
    devOptionUI_->SetActive(true);
}

}  // namespace dezaz::devtools
