/*
 * Declares the component that shows the console. Init hands it the commands, after which it reacts
 * to buttons, keys and log entries. Its widgets and events are named in the REFLECT line of the
 * .cpp, which also offers Toggle and ShowErrorMark as operations.
 */
#pragma once

#include <optional>

#include "devtools/console/DevelopmentConsoleManager.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "engine/templates/WidgetEvent.h"

namespace dezaz {
struct LogEntry;
}

namespace dezaz::devtools {

class CommandInputPrompt;

// The console's button, and the commands behind it.
class DevelopmentConsolePanel final : public Component {
public:
    // A second call changes nothing.
    void Init(DevelopmentConsoleManager manager);
    void Toggle();
    void OpenCommandInputPromtFor(const Command& commandInfo);

private:
    REFLECTED(DevelopmentConsolePanel)

    void Update() override;
    void OnDestroyed() override;
    void CreateCommandButtons(const std::vector<Command>& commands);
    void CheckForErros(const LogEntry& entry);
    // Open to reflection as an operation, so renaming it means changing the REFLECT line too.
    void ShowErrorMark(bool isShown) { errorMark->SetActive(isShown); }

    Template groupPrefab;
    Ref<CommandInputPrompt> commandInputPrompt;
    Ref<SceneObject> toolsPanel, groupsContainer, errorMark;
    WidgetEvent<> onErrorDetected, onToolsPanelOpened, onToolsPanelClosed;
    // Empty until Init. That is how Init knows a second call and how Update knows that there are
    // no shortcuts yet.
    std::optional<DevelopmentConsoleManager> developmentConsoleManager_;
    // What AddListener returned, kept for OnDestroyed to take the listener off again.
    int logListener_ = 0;
};

}  // namespace dezaz::devtools
