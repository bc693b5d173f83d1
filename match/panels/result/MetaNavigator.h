#pragma once

// Every way out of the match's scene.
namespace dezaz::match::MetaNavigator {

void NavigateToMeta();
// Leaves the room feature a note to open the player's room, which it reads when the menu has loaded.
void NavigateToMyRoomOrMeta();

}  // namespace dezaz::match::MetaNavigator
