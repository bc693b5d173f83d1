/*
 * Describes the match-wide payloads for reflection and checks the two messages that seat the
 * players and deal the roles. As gives a field a key that differs from its member name, such as
 * "gi" for godId. Both checks run over the whole list, because one bad entry is enough to refuse
 * the message.
 */
#include "classic/commands/payloads/MatchPayloads.h"

#include "classic/roles/RoleController.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {
namespace {

// True when each seat is taken exactly once. With 3 seats, ids 0, 1, 2 pass in any order; 0, 1, 1
// fails at the repeated seat, and 0, 1 fails on the final count.
bool SeatsEverybody(const std::vector<realtime::PlayerData>& players, SeatRange seats) {
    std::vector<bool> taken(seats.count);
    for (const realtime::PlayerData& player : players) {
        // Has must be tested first, as it keeps the index into taken within the vector.
        if (!seats.Has(player.userId) || taken[player.userId]) return false;
        taken[player.userId] = true;
    }
    return std::ssize(players) == seats.count;
}

bool IsWholeDeck(const Roles& deck, SeatRange seats) {
    for (const RoleList role : deck) {
        if (!CanBeDealt(role)) return false;
    }
    // A deck may hold more roles than seats but not fewer: for 10 seats, 12 cards pass and 9 do
    // not.
    return std::ssize(deck) >= seats.count;
}

}  // namespace

REFLECT(SetupGameCommandData, Base(CommandData), users, playersData, shuffeledCardIds, firstPartyCardReceiver, roomId,
        As(godId, "gi"))
REFLECT(StartGameCommandData, Base(CommandData), playerRoles, whoCanSpeak, shuffledLastMoves)
REFLECT(ChangeGameStateCommandData, Base(CommandData), nextGameState)
REFLECT(FinishGameCommandData, Base(CommandData), winnerSide, matchStatsData)
REFLECT(FinishGodModeGameCommandData, Base(CommandData), winnerSide, matchStatsData)
REFLECT(SendGameDataCommandData, Base(CommandData), gameData, voiceChatRoomId, rejoinedUserId, backupData)
REFLECT(MessageCommandData, Base(CommandData), message, messageOpcode)
REFLECT(EmptyCommandData, Base(CommandData))
REFLECT(SendReactCommandData, Base(CommandData), ids, react)
REFLECT(AnnounceSendEmoteCommandData, Base(CommandData), As(emote, "SendEmoteMessageData"))
REFLECT(UpdateGodActionCommandData, Base(CommandData), As(action, "nd"))
REFLECT(UpdateReportGodCommandData, Base(CommandData), As(uuid, "reporter"), As(reasonIndex, "reason"))
REFLECT(UpdateGodScoreCommandData, Base(CommandData), score, playerId)

bool SetupGameCommandData::IsSound(SeatRange seats) const {
    return SeatsEverybody(playersData, seats);
}

bool StartGameCommandData::IsSound(SeatRange seats) const {
    // At least one player must be able to speak, or the match would start without a speaker.
    return IsWholeDeck(playerRoles, seats) && !whoCanSpeak.empty() && seats.HasAll(whoCanSpeak);
}

}  // namespace dezaz::classic
