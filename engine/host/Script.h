#pragma once

#include <string>
#include <string_view>

namespace dezaz {

class Driver;

// A further kind of step. Any folder adds its own, as a constant at file scope.
struct ScriptStep {
    using Function = void (*)(Driver& driver, const std::string& rest);
    ScriptStep(std::string_view verb, Function function);
};

// Runs steps such as "until play; tap play; wait 1; shot play.png". A failure names the step.
void RunScript(Driver& driver, std::string_view script);

}  // namespace dezaz
