#pragma once

#include <string>

#include "engine/async/Task.h"

namespace dezaz::data {

// For reports that the backend has no path for: the overlay for a moment, and then a toast.
Task<> ThankForReport();
Task<> ThankForReport(float seconds, std::string thanks);

}  // namespace dezaz::data
