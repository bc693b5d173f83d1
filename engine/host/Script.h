#pragma once

#include <string_view>

namespace dezaz {

class Driver;

// Runs steps such as "until play; tap play; wait 1; shot play.png". A failure names the step.
void RunScript(Driver& driver, std::string_view script);

}  // namespace dezaz
