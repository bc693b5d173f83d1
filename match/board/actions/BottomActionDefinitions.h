#pragma once

#include <string>

#include "engine/base/Action.h"

namespace dezaz::match {

enum class ActionButtonAvailability { TurnOnly, AlwaysActive };

struct BottomActionButtonDefinition {
    std::string Id;
    std::string Label;
    // A sprite's name.
    std::string Icon;
    ActionButtonAvailability Availability = ActionButtonAvailability::TurnOnly;
    // A tap arms it, and a second one disarms it.
    bool IsSelectable = false;
    Action Callback;
    // While it is armed: with the player whose seat is tapped.
    dezaz::Callback<int> TargetAction;
};

struct BottomActionSegmentDefinition {
    std::string Id;
    std::string Label;
    std::string Icon;
    // Otherwise a tap on its header is one on its first button.
    bool IsExpandable = false;
    bool ExpandAutomaticallyWhenEnabled = false;
    // Shown once, when the segment is first enabled.
    std::string ActionTipText;
    bool DisableWhenLocalPlayerEliminated = false;
};

}  // namespace dezaz::match
