/*
 * Holds two tables, one of launch steps and one of errands, that constants at file scope fill as
 * they are constructed. The tables are statics inside functions, so a constant in another source
 * file finds its table built whatever order the files initialize in.
 */
#include "engine/host/Launch.h"

#include <map>
#include <utility>

namespace dezaz {
namespace {

auto& RegisteredLaunchSteps() {
    // Sorted by phase, then by order; steps that tie on both run in the order they registered.
    static std::multimap<std::pair<LaunchPhase, int>, LaunchStep::Function> steps;
    return steps;
}

auto& RegisteredErrands() {
    static std::map<const CommandLineOption*, Errand::Function> errands;
    return errands;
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

Errand::Errand(const CommandLineOption& option, Function function) {
    RegisteredErrands().emplace(&option, function);
}

Errand::Function Errand::Find(const CommandLine& line) {
    for (const auto& [option, function] : RegisteredErrands()) {
        if (line.Has(*option)) return function;
    }
    return nullptr;
}

}  // namespace dezaz
