/*
 * Decides whether a tap may act by asking the tour anew each time.
 */
#include "rooms/tutorial/RoomTutorialInputGate.h"

#include "engine/base/Strings.h"
#include "rooms/tutorial/RoomTutorialService.h"

namespace dezaz::rooms {

bool RoomTutorialInputGate::AllowsFreeInteraction() {
    const RoomTutorialService& tour = Tutorial();
    return !tour.CurrentStep() && !(tour.IsRunning() && tour.IsInTutorialRoom());
}

bool RoomTutorialInputGate::AllowsAction(RoomTutorialStepId id) {
    return AllowsFreeInteraction() || Tutorial().IsAt(id);
}

bool RoomTutorialInputGate::AllowsTarget(std::string_view targetKey) {
    const RoomTutorialStep* step = Tutorial().CurrentStep();
    // While a step is shown, a blank key is refused even if that step has an empty TargetKey
    // itself; without the check the two would match.
    return AllowsFreeInteraction() || (step && !IsBlank(targetKey) && EqualsIgnoringCase(step->TargetKey, targetKey));
}

}  // namespace dezaz::rooms
