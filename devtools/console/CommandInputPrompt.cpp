/*
 * Makes one text field for each parameter of a command and hands the texts, in the same order, to
 * the command. Setup fills the list of fields, Execute reads it and Close empties it.
 */
#include "devtools/console/CommandInputPrompt.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/TextInput.h"

namespace dezaz::devtools {
namespace {

// Types other than int and float get a plain text field.
TextKind EntryKindOf(const DevParameter& parameter) {
    if (parameter.typeName == ArgumentText<int>::TypeName()) return TextKind::Integer;
    return parameter.typeName == ArgumentText<float>::TypeName() ? TextKind::Decimal : TextKind::Standard;
}

}  // namespace

REFLECT(CommandInputPrompt, commandName, inputFieldsContainer, inputFieldPrefab, Operation(Execute), Operation(Close))

void CommandInputPrompt::Setup(const Command& command) {
    // Removes the fields of the command before, whose texts would otherwise be passed along too.
    Close();
    command_ = command;
    commandName->SetText(command.name);
    SetActive(true);
    for (const DevParameter& parameter : command.Parameters()) {
        TextInput* field = Instantiate(inputFieldPrefab, inputFieldsContainer);
        field->GetObject().SetName(parameter.name);
        field->Placeholder()->SetText(parameter.name);
        field->kind = EntryKindOf(parameter);
        field->SetActive(true);
        inputFields_.push_back(field);
    }
}

void CommandInputPrompt::Execute() {
    std::vector<std::string> texts;
    for (const Ref<TextInput>& field : inputFields_) texts.push_back(field->Text());
    // After a failure the fields keep their texts, so the input can be corrected and run again.
    if (command_.Invoke(texts)) Close();
}

void CommandInputPrompt::Close() {
    for (const Ref<TextInput>& field : std::exchange(inputFields_, {})) field->GetObject().Destroy();
    SetActive(false);
}

}  // namespace dezaz::devtools
