#pragma once

#include "classic/offline/OfflineMatch.h"

// Matches that a number names: the same seed deals the same cards and plays the same match, on every machine.
namespace dezaz::classic {

// Three decks take turns. Left to themselves the dezaz only ever negotiate, so in three matches of four they are told
// to shoot.
MatchRecipe RecipeForSeed(int seed);

struct MatchReport {
    // Why the match was not a sound one; empty when it was.
    std::string fault;
    std::string story;
    std::string deckName;
    TeamsideRole winner = TeamsideRole::None;
    int days = 0;
    int texts = 0;
    double matchSeconds = 0;
};

// Runs an Engine of its own, on a device that keeps nothing, so none may be running.
MatchReport PlaySeededMatch(int seed);

}  // namespace dezaz::classic
