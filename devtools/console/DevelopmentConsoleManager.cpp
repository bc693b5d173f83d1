/*
 * Gathers the console's commands. The constructor finds the kinds of DevelopmentOptionsDefinition
 * by reflection, makes one object of each that is not excluded and lets it add its commands
 * through Add.
 */
#include "devtools/console/DevelopmentConsoleManager.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::devtools {

REFLECT(DevelopmentOptionsDefinition)

OptionSets ExtractExcludedOptions(const std::vector<std::string>& typeNames) {
    OptionSets sets;
    for (const std::string& name : typeNames) sets.insert(FindType(name));
    return sets;
}

DevelopmentConsoleManager::DevelopmentConsoleManager(const OptionSets& optionsDefinitionsToExclude) {
    for (const TypeInfo* type : TypesOfKind(TypeOf<DevelopmentOptionsDefinition>())) {
        if (!type->CanCreate() || optionsDefinitionsToExclude.contains(type)) continue;
        // The pointer to the set is dropped at the end of this statement, so a command must not
        // rely on the set that declared it.
        std::static_pointer_cast<DevelopmentOptionsDefinition>(type->Create())->Declare(*this);
    }
}

void DevelopmentConsoleManager::Add(DevOptionAttribute option, Action operation, KeyCodes shortCut) {
    const DevMethod method{.Name = option.commandName, .call = [operation](const auto&) { operation(); }};
    const Command& command = commandInfos_.emplace_back(option.commandName, option.group, method, shortCut);
    // The capture copies the whole Command, though command is a reference. A reference into
    // commandInfos_ would dangle once a later Add makes the vector grow.
    if (!shortCut.empty()) shortCutInfos_.push_back({shortCut, [command] { command.Invoke(); }});
}

}  // namespace dezaz::devtools
