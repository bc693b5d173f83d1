#pragma once

#include "match/link/contract/AbilityRequests.h"
#include "standin/game/rules/Fates.h"

namespace dezaz::standin::game {

// What the roles have chosen in one night; noPlayer where one did not.
struct NightChoices {
    DezazTeamAbility teamAbility = DezazTeamAbility::Shot;
    // Of the shot, the sixth sense or the negotiation.
    int teamTarget = noPlayer;
    RoleType guessedRole = RoleType::None;
    int locked = noPlayer;
    int healed = noPlayer;
    int professionalTarget = noPlayer;
    int martyrTarget = noPlayer;
    int revived = noPlayer;
};

// What the roles have left for the rest of the match. It stays with the role when that changes hands.
struct Powers {
    int sixthSenses = 2;
    bool negotiation = true;
    bool bossShield = true;
    int professionalShots = 2;
    bool professionalShield = true;
    bool selfHeal = true;
    bool martyrInquiry = true;
    // He has named a dezaz, and dies in the next night.
    int doomedMartyr = noPlayer;
};

struct NightOutcome {
    Exits exits;
    SeatList absent;
    bool wasNegotiated = false;
    int exposed = noPlayer;
};

// Spends the powers, credits the hits and turns a negotiated citizen; the exits are still to be carried out. Who dies
// tonight still acts tonight.
NightOutcome ResolveNight(const NightChoices& choices, const SeatList& absent, Seating& seats, Powers& powers,
                          const Fates& fates);

}  // namespace dezaz::standin::game
