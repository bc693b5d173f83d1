#pragma once

#include <string>

#include "engine/device/Ports.h"

// What Linux tells about the machine.
namespace dezaz::Machine {

enum class Loopback { Ignored, Counts };

std::string Id();  // Empty when the machine has none.
DeviceDescription Describe();
TimeZone CurrentTimeZone();
bool HasNetwork(Loopback loopback);

}  // namespace dezaz::Machine
