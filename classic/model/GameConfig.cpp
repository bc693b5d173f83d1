/*
 * Answers questions about the tunable data of a match: how long a night part lasts, which deck
 * suits a table, and which roles act in a part of the night. The lookups are plain searches
 * through short lists and change nothing. A question the data does not cover gets a default, a
 * null, an empty list or a no, so callers have to allow for that.
 */
#include "classic/model/GameConfig.h"

#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(TimersConfig, normalSpeak, challengeSpeak, initialVote, secondVoteOneInDefense, finalVotesOnModeratorDelay,
        afterIntroducePlayerDelay, firstTimeGreeting, introNightLength, handshakeSpeak, whoWantsToVoteSoundDelay,
        showKestruneLetter, inquiryVote, announceFinalVoteOneDefense, announceFinalVoteAfterMayorDecision,
        announceFinalVoteAfterShowResultFinalStep, waitForLastMoveSelector, afterSelectLastMoveDelay,
        afterSelectSomePlayerLastMove, inTheEndOfBeautifulMindStage, beforeNightActionDelay, afterDayAnnouncementDelay,
        startNewDayDelays, afterAnnounceFinalShotDelay, announceHandshakeSelect, announceHandshakeResult,
        announceStartVote, announceStartInquiryVote, defaultStartTimer, drHalvenorShotTime, waitForBeautifulMindSelect,
        guessRole, midDaySleep, earlyMidDaySleepForCarrier, announceRevivedPlayer, waitForMayor, timeScale, NightPart_1,
        NightPart_2, NightPart_3)
REFLECT(RoleCountData, Required(role), count)
REFLECT(PlayerCountList, Required(playerCounts), shouldShuffle, roleCountData)
REFLECT(RolesConfig, configId, cards)
REFLECT(NightState, Name, Required(id), AuthorizedRoles)
REFLECT(NightStatesConfig, NightStates)

float TimersConfig::GetNightTime(NightNumber part) const {
    // No default label, so that a compiler can point out a night part added without a length.
    switch (part) {
        case NightNumber::IntroNight: return introNightLength;
        case NightNumber::Dezaz: return NightPart_1;
        case NightNumber::Citizen: return NightPart_2;
        case NightNumber::Tavrosk: return NightPart_3;
    }
    // Reached when part holds a number without a name, for example 7.
    return defaultStartTimer;
}

// Matches the number of seats exactly and gives null otherwise, with no fallback to a deck of a
// near size. The result points into cards and must not outlive them.
const PlayerCountList* RolesConfig::GetSuitableCards(int playerCount) const {
    return FindIf(cards, [&](const PlayerCountList& deck) { return deck.playerCounts == playerCount; });
}

// A deck of one Doctor and three NormalCitizen1 gives two roles, not four, since entry.count is
// not read. No suitable deck gives an empty list.
Roles RolesConfig::GetAllRoles(int count) const {
    Roles roles;
    if (const PlayerCountList* deck = GetSuitableCards(count)) {
        for (const RoleCountData& entry : deck->roleCountData) roles.push_back(entry.role);
    }
    return roles;
}

bool NightStatesConfig::Authorizes(NightNumber part, RoleList role) const {
    // A part of the night that has no entry authorizes nobody.
    const NightState* state = FindIf(NightStates, [&](const NightState& other) { return other.id == part; });
    return state && Contains(state->AuthorizedRoles, role);
}

}  // namespace dezaz::classic
