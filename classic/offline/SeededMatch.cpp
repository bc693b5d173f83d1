/*
 * Plays one complete match from a seed and reports how it went. The seed picks the deck and the
 * agents' answers and also feeds the random numbers, while the clock is set by hand to a fixed
 * date. An audit and a story observe the match, and their findings are gathered into the report
 * together with the first fault found.
 */
#include "classic/offline/SeededMatch.h"

#include "classic/model/GameDataManagers.h"
#include "classic/offline/MatchAudit.h"
#include "classic/offline/MatchStory.h"
#include "engine/base/Random.h"
#include "engine/loop/Engine.h"
#include "engine/loop/Time.h"

namespace dezaz::classic {
namespace {

MatchRecipe DeckNumber(int number) {
    using enum RoleList;
    if (number == 0) {
        return {"plain",
                {Brontick, NormalDezaz, NormalDezaz, Doctor, Detective, NormalCitizen1, NormalCitizen1, NormalCitizen1,
                 NormalCitizen2, NormalCitizen2, NormalCitizen2}};
    }
    if (number == 1) return {"standard", LoadShippedGameConfig().roleConfig.GetAllRoles(11)};
    return {"bomb",
            {Brontick, Bomber, NormalDezaz, Doctor, Professional, Psychiatrist, DieHard, Thessamar, NormalCitizen1,
             NormalCitizen2, Murrovane}};
}

std::string FindFault(const OfflineMatch& match, const MatchAudit& audit) {
    for (int seat = 0; seat < match.SeatCount(); ++seat) {
        // A failed command is looked for first, since it may well be the cause of a disagreement
        // or of a match that never ends.
        if (match.Copy(seat).commandManager.failedCommands > 0) return Format("a command failed on seat {}", seat);
    }
    if (const Result<> verdict = audit.Verdict(); !verdict) return verdict.Message();
    if (match.TextsDropped() > 0) return Format("the agents refused {} texts", match.TextsDropped());
    if (match.IsOver()) return {};
    return Format("it did not end; the last command was {}", match.Host().commandManager.History().back()->Name());
}

}  // namespace

MatchRecipe RecipeForSeed(int seed) {
    // Unsigned, so that the remainders below can't be negative. Seed 5 gives deck 2 and scripted
    // answers; seed 4 gives deck 1 and no scripted answers. The pairing repeats after 12 seeds.
    const auto number = static_cast<unsigned>(seed);
    MatchRecipe recipe = DeckNumber(static_cast<int>(number % 3));
    if (number % 4 != 0) {
        recipe.answers = {{.question = Question::DezazAbility, .answer = DezazAction::shot},
                          {.question = Question::BossTarget, .answer = ScriptedAnswer::random}};
    }
    return recipe;
}

MatchReport PlaySeededMatch(int seed) {
    Engine engine(ClockKind::Manual);
    Time::SetUtcNow(DateTime::FromCivil({.year = 2026}));
    InstallOfflineMatchServices();
    // Must come before the match is built, as its constructor already starts the game.
    Random::Seed(seed);

    // Both observers are declared before the match, so they are destroyed after it.
    MatchAudit audit;
    MatchStory story;
    const MatchRecipe recipe = RecipeForSeed(seed);
    OfflineMatch match(recipe);
    match.Observe(audit);
    match.Observe(story);
    // The result can be ignored here, because FindFault asks the match itself whether it is over.
    match.PlayToEnd(engine);
    return {.fault = FindFault(match, audit),
            .story = story.Text(),
            .deckName = recipe.deckName,
            .winner = match.Host().winnerSide,
            .days = match.Host().dayCounter,
            .texts = match.TextsSent(),
            .matchSeconds = Time::RealNow()};
}

}  // namespace dezaz::classic
