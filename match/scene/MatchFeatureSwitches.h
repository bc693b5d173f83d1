/*
 * Gives each switchable match feature its own type, since the type alone tells the switches apart.
 */
#pragma once

#include "foundation/app/FeatureSwitch.h"

namespace dezaz::match {

struct NotebookActivationService final : foundation::FeatureSwitch {};
struct PingingActivationService final : foundation::FeatureSwitch {};
struct ButtomActionPanelActivationService final : foundation::FeatureSwitch {};

}  // namespace dezaz::match
