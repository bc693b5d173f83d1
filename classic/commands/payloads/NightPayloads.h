/*
 * Carries the data of the commands that run the intro night, the parts of a later night and the
 * announcement that follows. Each struct is bound to its OpCode through PayloadOf and is otherwise
 * plain data with defaults. Where a struct has an IsSound, it tests seats named in the data
 * against the range the caller passes, so that a text naming a seat outside the table can be
 * dropped.
 */
#pragma once

#include "classic/commands/CommandData.h"
#include "classic/model/SeatMap.h"
#include "classic/rules/NightResultsData.h"

// The nights and the mornings after them.
namespace dezaz::classic {

struct HandleIntroNightCommandData : PayloadOf<OpCode::IntroNight> {
    Roles playerRoles;
    DateTime utcNow;
    float nightTime = 0;
};

struct WaitForIntroNightActionCommandData : PayloadOf<OpCode::WaitForIntroNightAction> {
    Roles playerRoles;
    DateTime utcNow;
    float nightTime = 0;
};

struct EndOfTheIntroNightCommandData : PayloadOf<OpCode::EndOfTheIntroNight> {
    int cursedId = nobody;

    bool IsSound(SeatRange seats) const { return seats.HasOrExpired(cursedId); }
};

struct HandleNightCommandData : PayloadOf<OpCode::HandleNight> {
    Seats inGamePlayerIds;
    int maxNightActionCount = 0;
    bool resetSpecialData = false;
    Seats exitedPlayers;
    // By the host's clock, so that all copies count the same players as dead. Not every host tells them.
    std::optional<Seats> longAbsent;

    bool IsSound(SeatRange seats) const {
        // An empty list passes, but the -1 in [1,-1] fails for inGamePlayerIds; exitedPlayers goes
        // through the looser HasAllOrNobody. A host that sends no longAbsent is judged as if it
        // had sent an empty list, so the missing field is no ground for refusal.
        return seats.HasAll(inGamePlayerIds) && seats.HasAllOrNobody(exitedPlayers) &&
               seats.HasAll(longAbsent.value_or(Seats()));
    }
};

struct WaitForFirstPartOfTheNightActionsCommandData : PayloadOf<OpCode::WaitForFirstPartOfTheNightAction> {
    Seats inGamePlayerIds;
    DateTime utcNow;
    // Each of the three waits defaults to its own NightNumber, so a sender that leaves the field
    // alone still says which part it means.
    NightNumber nightNumber = NightNumber::Dezaz;

    bool IsSound(SeatRange seats) const { return seats.HasAll(inGamePlayerIds); }
};

struct WaitForSecondPartOfTheNightActionsCommandData : PayloadOf<OpCode::WaitForSecondPartOfTheNightAction> {
    Seats inGamePlayerIds;
    DateTime utcNow;
    NightNumber nightNumber = NightNumber::Citizen;
    int magicianSelectedId = nobody;

    bool IsSound(SeatRange seats) const;
};

struct HandleTavroskNightCommandData : PayloadOf<OpCode::HandleTavroskNight> {
    Seats tavroskList;
    Seats awakenedList;

    bool IsSound(SeatRange seats) const;
};

struct WaitForThirdPartOfTheNightActionsCommandData : PayloadOf<OpCode::WaitForThirdPartOfTheNightAction> {
    Seats inGamePlayerIds;
    DateTime utcNow;
    NightNumber nightNumber = NightNumber::Tavrosk;
    Seats tavroskSelectedList;

    bool IsSound(SeatRange seats) const;
};

struct UpdateNightActionSelectionCommandData : PayloadOf<OpCode::UpdateNightActionSelection> {
    RoleActionsData roleActionsData;
    DateTime startTime;

    bool IsSound(SeatRange seats) const { return roleActionsData.IsSound(seats); }
};

struct EndOfTheNightCommandData : PayloadOf<OpCode::EndOfTheNight> {
    NightResultsData nightResults;
    SeatMap<int> rolesData;
    DayAnnouncementData dayAnnouncementData;
    int cursedId = nobody;

    // Passes with everything at its defaults too: ReceivePathTest sends such a command and expects
    // it to be filed.
    bool IsSound(SeatRange seats) const { return dayAnnouncementData.IsSound(seats) && seats.HasOrExpired(cursedId); }
};

struct DayAnnouncementCommandData : PayloadOf<OpCode::DayAnnouncement> {
    DayAnnouncementData dayAnnouncementData;
    Seats deadOfflines;
    Seats remianSpeakers;

    bool IsSound(SeatRange seats) const;
};

struct AnnounceKestruneLetterCommandData : PayloadOf<OpCode::AnnounceKestruneLetter> {
    // Left unset, it travels as null instead of being left out of the text.
    std::optional<std::string> message;
};

}  // namespace dezaz::classic
