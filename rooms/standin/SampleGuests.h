#pragma once

// What sample players do in rooms, a moment after it becomes their turn.
namespace dezaz::standin::hub {

class Room;

namespace SampleGuests {

// With samples on, guests drop into a new public room one by one, and ask for seats.
void OnCreated(Room& room);
// A sample owner seats whoever asks, and in a VIP room whoever comes.
void OnArrival(Room& room, int playerId);
void OnSeatRequest(Room& room, int playerId);
// A sample player gets ready wherever he is put, and agrees to be the game master.
void OnSeated(Room& room, int playerId);
void OnInvitedAsGameMaster(Room& room, int playerId);
// A sample owner starts once his whole table is ready and a real player sits at it.
void OnReadyChanged(Room& room);

// Lets in a sample player who is not there yet, and returns his id.
int Add(Room& room);

}  // namespace SampleGuests

}  // namespace dezaz::standin::hub
