/*
 * Leaves the match for the menu, and on the way back to a room first settles what the room feature
 * has to know.
 */
#include "match/panels/result/MetaNavigator.h"

#include "engine/base/Global.h"
#include "foundation/app/ApplicationManager.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "rooms/service/RoomMarkers.h"

namespace dezaz::match {

void MetaNavigator::NavigateToMeta() {
    rooms::RoomBasedMatchPrefs::ClearStartedRoom();
    // Without a registered ApplicationManager no scene change is requested.
    if (foundation::ServiceLocator::TryFind<foundation::ApplicationManager>()) {
        foundation::SceneController().RequestToChangeSceneToMeta();
    }
}

void MetaNavigator::NavigateToMyRoomOrMeta() {
    // Has to run before NavigateToMeta, which clears the same mark; afterwards a match started
    // from a room could no longer be told apart.
    if (!rooms::RoomBasedMatchPrefs::ConsumeStartedRoomId().empty()) {
        foundation::Events().Propagate(foundation::micro_events::RoomBaseMatchFinished(), nullptr);
    }
    Global<rooms::RoomReturnIntent>().Set(rooms::RoomMembershipPrefs::GetJoinedRoomId());
    NavigateToMeta();
}

}  // namespace dezaz::match
