#pragma once

#include <set>

#include "devtools/console/Command.h"
#include "engine/base/Object.h"

namespace dezaz {
class TypeInfo;
}

namespace dezaz::devtools {

class DevelopmentConsoleManager;

// A set of the console's commands. It is found by its REFLECT line; the sets come in the order of their names.
class DevelopmentOptionsDefinition : public Object {
public:
    virtual void Declare(DevelopmentConsoleManager& console) const = 0;
};

using OptionSets = std::set<const TypeInfo*>;

// A name that no class has excludes nothing.
OptionSets ExtractExcludedOptions(const std::vector<std::string>& typeNames);

class DevelopmentConsoleManager {
public:
    explicit DevelopmentConsoleManager(const OptionSets& optionsDefinitionsToExclude);

    const std::vector<Command>& Commands() const { return commandInfos_; }
    const std::vector<ShortCutInfo>& Shortcuts() const { return shortCutInfos_; }

    // For the sets. With keys it is a shortcut too.
    void Add(DevOptionAttribute option, Action operation, KeyCodes shortCut = {});
    template <class... Parameters>
    void Add(DevOptionAttribute option, const std::vector<std::string>& parameterNames,
             void (*operation)(Parameters...)) {
        DevOptionRegistry typed;
        commandInfos_.push_back(
            {option.commandName, option.group, typed.Add(option.commandName, parameterNames, operation)});
    }

private:
    std::vector<Command> commandInfos_;
    std::vector<ShortCutInfo> shortCutInfos_;
};

}  // namespace dezaz::devtools
