/*
 * Keeps the tour's state, current step and version as three integers in the device preferences,
 * which Load reads, Save writes and Reset deletes together.
 */
#include "rooms/tutorial/RoomTutorialProgress.h"

#include "engine/device/Device.h"
#include "engine/device/KeyValueStore.h"

namespace dezaz::rooms {
namespace {

constexpr char tourStateKey[] = "RoomBasedTutorial.State";
constexpr char tourStepKey[] = "RoomBasedTutorial.CurrentStep";
constexpr char tourVersionKey[] = "RoomBasedTutorial.Version";

}  // namespace

RoomTutorialProgress RoomTutorialProgress::Load() {
    const KeyValueStore& stored = Device::Preferences();
    // Both enums are stored as their numeric values, so reordering enumerators or inserting one in
    // between would change what already saved progress means.
    return {static_cast<RoomTutorialProgressState>(stored.GetInt(tourStateKey)),
            static_cast<RoomTutorialStepId>(stored.GetInt(tourStepKey)), stored.GetInt(tourVersionKey)};
}

void RoomTutorialProgress::Reset() {
    for (const char* key : {tourStateKey, tourStepKey, tourVersionKey}) Device::Preferences().DeleteKey(key);
}

void RoomTutorialProgress::Save() const {
    Device::Preferences().SetInt(tourStateKey, static_cast<int>(State));
    Device::Preferences().SetInt(tourStepKey, static_cast<int>(CurrentStepId));
    Device::Preferences().SetInt(tourVersionKey, Version);
}

}  // namespace dezaz::rooms
