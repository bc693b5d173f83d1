#pragma once

#include <vector>

#include "rooms/tutorial/RoomTutorialStep.h"

namespace dezaz::rooms {

// The steps of the tour. A new version shows it again to everybody, also to those who have skipped it.
struct RoomTutorialStepsConfig {
    static constexpr char ResourceName[] = "RoomTutorialSteps";

    // The resource of that name if there is one with steps, else the built-in list. Logs its mistakes.
    static RoomTutorialStepsConfig LoadOrDefault();
    static RoomTutorialStepsConfig BuiltIn();

    std::vector<RoomTutorialStep> GetSteps() const;
    // One message for each mistake.
    std::vector<std::string> Validate() const;

    int version = 16;
    bool tutorialEnabled = true;
    std::vector<RoomTutorialStep> steps;
};

}  // namespace dezaz::rooms
