#pragma once

#include <vector>

#include "engine/base/Action.h"

namespace dezaz::foundation {

// It starts its work and later calls exactly one of the two: onComplete or onFail.
using StartupTask = Callback<Action, Action>;

// All that the main menu needs of the backend.
std::vector<StartupTask> StartupTasks();

}  // namespace dezaz::foundation
