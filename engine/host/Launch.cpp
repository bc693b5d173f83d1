#include "engine/host/Launch.h"

#include <map>
#include <utility>

namespace dezaz {
namespace {

auto& RegisteredLaunchSteps() {
    static std::multimap<std::pair<LaunchPhase, int>, LaunchStep::Function> steps;
    return steps;
}

}  // namespace

LaunchStep::LaunchStep(LaunchPhase phase, Function function, int order) {
    RegisteredLaunchSteps().emplace(std::pair(phase, order), function);
}

void LaunchStep::RunAll(LaunchPhase phase, Launch& launch) {
    for (const auto& [key, function] : RegisteredLaunchSteps()) {
        if (key.first == phase) function(launch);
    }
}

}  // namespace dezaz
