/*
 * Runs a console command on arguments given as text, turning a std::exception into a logged error
 * and false.
 */
#include "devtools/console/Command.h"

#include "engine/base/Log.h"

namespace dezaz::devtools {

bool Command::Invoke(const std::vector<std::string>& inputs) const {
    try {
        methodInfo.Invoke(inputs);
        return true;
    } catch (const std::exception& failure) {
        Log::Error("[DevelopmentConsole] {}: {}", name, failure.what());
        return false;
    }
}

}  // namespace dezaz::devtools
