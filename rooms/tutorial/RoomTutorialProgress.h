#pragma once

#include "rooms/tutorial/RoomTutorialStep.h"

namespace dezaz::rooms {

enum class RoomTutorialProgressState { NotStarted, InProgress, Skipped, Completed };

// How far the player of this device has come; it is kept in the preferences.
struct RoomTutorialProgress {
    static RoomTutorialProgress Load();
    static void Reset();
    void Save() const;

    RoomTutorialProgressState State = RoomTutorialProgressState::NotStarted;
    RoomTutorialStepId CurrentStepId = RoomTutorialStepId::None;
    int Version = 0;
};

}  // namespace dezaz::rooms
