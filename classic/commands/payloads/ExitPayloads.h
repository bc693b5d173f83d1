/*
 * Declares the messages for a player's exit and for the cards that follow it. Most cards come as a
 * pair: a WaitFor payload with the leaving player and a time, then a payload with the choice that
 * was made. The ids start as nobody, and the checks accept that value nearly everywhere, so a
 * choice can be left empty. Checks on several ids are mostly defined in the source file.
 */
#pragma once

#include "classic/commands/CommandData.h"

// A player leaves by vote, and plays his last-move card.
namespace dezaz::classic {

struct RandomPlayerExitCommandData : PayloadOf<OpCode::RandomPlayerExit> {
    int exitId = nobody;
    Seats equalVotes;

    // The strictest check in this group: the player who leaves must be a real seat, and so must
    // everyone in the list of equal votes.
    bool IsSound(SeatRange seats) const { return seats.Has(exitId) && seats.HasAll(equalVotes); }
};

struct WaitForLastMoveSelectCommandData : PayloadOf<OpCode::WaitForLastMoveSelect> {
    int exitPlayerId = nobody;
    // The time is called utc here, utcNow or spentTime in the other waits. The REFLECT lines use
    // these same names, so a rename has to be made in both places.
    DateTime utc;

    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(exitPlayerId); }
};

struct AnnounceLastMoveCommandData : PayloadOf<OpCode::AnnounceLastMove> {
    CardChoice selectorLastMove;

    // The choice holds its own seats and checks them itself.
    bool IsSound(SeatRange seats) const { return selectorLastMove.IsSound(seats); }
};

struct WaitForVertigoSelectCommandData : PayloadOf<OpCode::WaitForVertigoSelect> {
    int exitPlayerId = nobody;
    // The same kind of flag is called exitPlayerIsOffline in the Beautiful Mind and Silent of
    // Lambs waits.
    bool lastExitIsOffline = false;
    DateTime utcNow;

    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(exitPlayerId); }
};

struct SetVertigoOnPlayerCommandData : PayloadOf<OpCode::SetVertigoOnPlayer> {
    // May stay nobody and still pass the check.
    int vertigoPlayerId = nobody;
    int exitPlayerId = nobody;

    bool IsSound(SeatRange seats) const;
};

struct WaitForGreenPathSelectCommandData : PayloadOf<OpCode::WaitForGreenPathSelect> {
    int exitPlayerId = nobody;
    bool lastExitIsOffline = false;
    DateTime utcNow;

    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(exitPlayerId); }
};

struct AnnounceGreenPathCommandData : PayloadOf<OpCode::AnnounceGreenPath> {
    int greenPathPlayerId = nobody;
    int exitPlayerId = nobody;

    bool IsSound(SeatRange seats) const;
};

struct WaitForRedCarpetSelectCommandData : PayloadOf<OpCode::WaitForRedCarpetSelect> {
    int exitPlayerId = nobody;
    // A DateTime like the times of the other waits, not a duration, whatever the name suggests.
    DateTime spentTime;

    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(exitPlayerId); }
};

struct AnnounceRedCarpetCommandData : PayloadOf<OpCode::AnnounceRedCarpet> {
    int redCarpetPlayerId = nobody;
    int exitPlayerId = nobody;

    bool IsSound(SeatRange seats) const;
};

struct WaitForBeautifulMindSelectCommandData : PayloadOf<OpCode::WaitForBeautifulMindSelect> {
    int exitPlayerId = nobody;
    bool exitPlayerIsOffline = false;
    DateTime utcNow;

    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(exitPlayerId); }
};

struct AnnounceBeautifulMindCommandData : PayloadOf<OpCode::AnnounceBeautifulMind> {
    RoleGuess beautifulMindData;
    // Success and the exposure flag are independent fields; no check ties one to the other.
    bool success = false;
    int exitPlayerId = nobody;
    bool isMurrovaneExposed = false;
    int murrovaneId = nobody;

    bool IsSound(SeatRange seats) const;
};

struct WaitForSilentOfLambsSelectCommandData : PayloadOf<OpCode::WaitForSilentOfLambsSelect> {
    int exitPlayerId = nobody;
    bool exitPlayerIsOffline = false;
    DateTime utcNow;

    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(exitPlayerId); }
};

struct AnnounceSilentOfLambsCommandData : PayloadOf<OpCode::AnnounceSilentOfLambs> {
    int silentId = nobody;
    int exitPlayerId = nobody;

    // Both ids may be nobody, the same rule as for the other cards, only written in place.
    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(silentId) && seats.HasOrNobody(exitPlayerId); }
};

// Travels under SetFinalShot, so the handler for that opcode receives this struct.
struct SetIdentityDisclosureCommandData : PayloadOf<OpCode::SetFinalShot> {
    int exitPlayerId = nobody;

    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(exitPlayerId); }
};

struct AnnouncementOfTheDaysDeathsCommandData : PayloadOf<OpCode::AnnouncementOfTheDaysDeaths> {
    // Holds a single player, with nobody as its starting value.
    int killedPlayer = nobody;

    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(killedPlayer); }
};

struct AnnounceExposingMurrovaneCommandData : PayloadOf<OpCode::AnnounceExposingMurrovane> {
    int murrovaneId = nobody;

    // Same rule as in KillingMurrovaneCommandData: a seat or nobody.
    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(murrovaneId); }
};

struct KillingMurrovaneCommandData : PayloadOf<OpCode::KillingMurrovane> {
    int murrovaneId = nobody;

    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(murrovaneId); }
};

}  // namespace dezaz::classic
