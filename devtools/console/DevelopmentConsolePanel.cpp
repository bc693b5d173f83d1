/*
 * Builds the console's widgets and keeps them working. Init stores the manager, starts listening
 * to the log and makes an OptionGroup for each group name, which in turn makes a CommandOption for
 * each of its commands. An executed option runs its command at once or hands it back to the panel,
 * which opens the prompt for the missing input. From Init on, Update also tries the shortcuts in
 * each frame.
 */
#include "devtools/console/DevelopmentConsolePanel.h"

#include <map>

#include "devtools/console/CommandInputPrompt.h"
#include "devtools/console/Keys.h"
#include "engine/base/Log.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::devtools {

// One command's entry in its group. It keeps its own copy of the command, so it does not depend on
// the list it was built from.
struct CommandOption final : Component {
    void Setup(const Command& command, DevelopmentConsolePanel& owner) {
        commandInfo = command;
        panel = &owner;
        commandNameText->SetText(command.name);
        std::vector<std::string> keys;
        for (const Key key : command.keyCodes) keys.push_back(NameOf(key));
        // Alt and F2 give "Alt+F2"; a command without keys gives an empty text, and its label is
        // hidden.
        shortcutText->SetText(Join(keys, "+"));
        shortcutText->SetActive(!keys.empty());
    }

    void Execute() {
        // A command with parameters can't run yet: the prompt has to collect their values first.
        if (!commandInfo.HasNoInput()) return panel->OpenCommandInputPromtFor(commandInfo);
        commandInfo.Invoke();
    }

    Ref<Label> commandNameText, shortcutText;
    Command commandInfo;
    Ref<DevelopmentConsolePanel> panel;
};

// The entries of one group name. Setup has to come before AddCommand, which passes the stored
// panel on to each new entry.
struct OptionGroup final : Component {
    void Setup(const std::string& groupName, DevelopmentConsolePanel& owner) {
        GetObject().SetName(groupName);
        gourpNameText->SetText(groupName);
        panel = &owner;
    }

    void AddCommand(const Command& command) {
        Instantiate<CommandOption>(commandPrefab, commands)->Setup(command, *panel);
    }

    Template commandPrefab;
    Ref<Label> gourpNameText;
    Ref<SceneObject> commands;
    Ref<DevelopmentConsolePanel> panel;
};

REFLECT(CommandOption, commandNameText, shortcutText, Operation(Execute))
REFLECT(OptionGroup, commandPrefab, gourpNameText, commands)
REFLECT(DevelopmentConsolePanel, groupPrefab, commandInputPrompt, toolsPanel, groupsContainer, errorMark,
        onErrorDetected, onToolsPanelOpened, onToolsPanelClosed, Operation(Toggle), Operation(ShowErrorMark))

void DevelopmentConsolePanel::Init(DevelopmentConsoleManager manager) {
    // Going on would add a second log listener and a second set of buttons.
    if (developmentConsoleManager_) return;
    developmentConsoleManager_ = std::move(manager);
    logListener_ = Log::AddListener(Bind(this, &DevelopmentConsolePanel::CheckForErros));
    CreateCommandButtons(developmentConsoleManager_->Commands());
}

void DevelopmentConsolePanel::CreateCommandButtons(const std::vector<Command>& commands) {
    // Serves only to find a group again by its name. The widgets are made in the order in which
    // the names first turn up, not in the map's alphabetical order, and commands of one group need
    // not be declared side by side.
    std::map<std::string, OptionGroup*> groups;
    for (const Command& command : commands) {
        // A new name yields a null pointer. Being a reference, group writes the new widget back
        // into the map.
        OptionGroup*& group = groups[command.group];
        if (!group) {
            group = Instantiate<OptionGroup>(groupPrefab, groupsContainer);
            group->Setup(command.group, *this);
        }
        group->AddCommand(command);
    }
}

void DevelopmentConsolePanel::Toggle() {
    // The event is chosen after the switch, so it tells the state the panel has now.
    toolsPanel->SetActive(!toolsPanel->IsActiveSelf());
    (toolsPanel->IsActiveSelf() ? onToolsPanelOpened : onToolsPanelClosed).Emit();
}

void DevelopmentConsolePanel::OpenCommandInputPromtFor(const Command& commandInfo) {
    commandInputPrompt->Setup(commandInfo);
}

void DevelopmentConsolePanel::CheckForErros(const LogEntry& entry) {
    // Other kinds, such as warnings, leave the mark alone.
    if (entry.kind == LogKind::Error || entry.kind == LogKind::Exception) onErrorDetected.Emit();
}

void DevelopmentConsolePanel::Update() {
    // A panel can get frames before Init has given it a manager.
    if (!developmentConsoleManager_) return;
    // Nothing here asks whether toolsPanel is shown, so the shortcuts work while it is closed too.
    for (const ShortCutInfo& shortCut : developmentConsoleManager_->Shortcuts()) {
        if (ArePressed(shortCut.keyCodes)) shortCut.action();
    }
}

void DevelopmentConsolePanel::OnDestroyed() {
    // Ends what Init began; the number is still 0 if Init never ran.
    Log::RemoveListener(logListener_);
}

}  // namespace dezaz::devtools
