/*
 * Checks at each late update whether the room list or the lobby is visible and covers or uncovers
 * the menu's objects accordingly.
 */
#include "rooms/views/MenuCover.h"

#include "engine/reflect/Reflect.h"
#include "rooms/views/ViewFactory.h"
#include "rooms/views/list/RoomListView.h"
#include "rooms/views/lobby/RoomLobbyView.h"

namespace dezaz::rooms {

REFLECT(MenuCover, Base(Component), Optional(coveredObjects_))

void MenuCover::LateUpdate() {
    // A view that does not exist counts as closed.
    const auto isOpen = [](const View* view) { return view && view->IsVisible(); };
    const bool covers = isOpen(Views().TryGetView<RoomListView>()) || isOpen(Views().TryGetView<RoomLobbyView>());
    for (const auto& object : coveredObjects_) object->SetCovered(covers);
}

}  // namespace dezaz::rooms
