#pragma once

#include "devtools/console/Command.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
class TextInput;
}  // namespace dezaz

namespace dezaz::devtools {

// Asks for a command's arguments, and stays open until the command has run.
class CommandInputPrompt final : public Component {
public:
    void Setup(const Command& command);
    void Execute();
    void Close();

private:
    REFLECTED(CommandInputPrompt)

    Ref<Label> commandName;
    Ref<SceneObject> inputFieldsContainer;
    Ref<TextInput> inputFieldPrefab;
    std::vector<Ref<TextInput>> inputFields_;
    Command command_;
};

}  // namespace dezaz::devtools
