#pragma once

#include "app/testing/RemoteClient.h"

// What the tests of several clients have their players do, by taps. Each throws when it cannot be done.
namespace dezaz::steps {

// And for the social socket, without which he would miss what the others do.
void AwaitMenu(RemoteClient& player);
// It opens over the menu a quarter of an hour after the sign-up, by the clock that a match turns.
void ForgoTheStarterPacksReminder(RemoteClient& player);
// A question: the names of the popups over the menu, once no more are to come.
std::string PopupsOverMenu();
// To a menu without popups. Chance decides who wins, and is then shown the rules and asked for a rating.
void ComeHomeFromMatch(RemoteClient& player);
std::string IdOf(RemoteClient& player);

// In the shop. The package is one that has a preview.
void Buy(RemoteClient& player, int packageId);
void GiveFortyGems(RemoteClient& giver, RemoteClient& receiver);

// Both on the friends' tab.
void BecomeFriends(RemoteClient& asker, RemoteClient& asked);
void AwaitFriendship(RemoteClient& one, RemoteClient& other);
// In a private chat or a group's.
void WriteInChat(RemoteClient& player, const std::string& text);
// Both on another tab of the social page. The friend is invited, and accepts.
void FoundGroup(RemoteClient& founder, const std::string& name, RemoteClient& invited);
void OpenGroupChat(RemoteClient& player, const std::string& name);

// On the list of rooms.
void BuyPrivateRoom(RemoteClient& player, const std::string& name);
void JoinPrivateRoom(RemoteClient& player, const std::string& name);
// In a room's lobby, with the inspector closed.
void TakeSeat(RemoteClient& guest, RemoteClient& owner);
// When all at the table are ready.
void StartRoomsMatch(RemoteClient& owner);

}  // namespace dezaz::steps
