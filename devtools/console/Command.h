#pragma once

#include "devtools/options/DevOptionRegistry.h"
#include "engine/base/Action.h"
#include "engine/ui/input/Keyboard.h"

namespace dezaz::devtools {

struct DevOptionAttribute {
    std::string group;
    std::string commandName;
};

using KeyCodes = std::vector<Key>;

struct ShortCutInfo {
    KeyCodes keyCodes;
    Action action;
};

struct Command {
    const std::vector<DevParameter>& Parameters() const { return methodInfo.Parameters; }
    bool HasNoInput() const { return Parameters().empty(); }
    // False, with the reason in the log, when a text does not convert or the operation fails.
    bool Invoke(const std::vector<std::string>& inputs = {}) const;

    std::string name;
    std::string group;
    DevMethod methodInfo;
    KeyCodes keyCodes;
};

}  // namespace dezaz::devtools
