/*
 * Adds two command-line errands that play seeded matches. One plays a single match and prints its
 * story; the other plays a range of seeds, prints each fault as it comes and sums up the results
 * by deck. Both read their number through the same check and end by expecting that no fault was
 * found.
 */
#include <cstdio>

#include "classic/offline/SeededMatch.h"
#include "engine/base/Strings.h"
#include "engine/host/Launch.h"

namespace dezaz::classic {
namespace {

const CommandLineOption matchOption("--match", "SEED",
                                    "let eleven agents play the classic match of that number, and tell its story");
const CommandLineOption matchesOption("--matches", "COUNT",
                                      "play the matches from 1 to COUNT, and check that each is sound");

int WholeNumber(const CommandLine& line, const CommandLineOption& option, int least) {
    const std::optional<int> number = ParseInt(line.Text(option));
    Expect(number && *number >= least, "{} takes a whole number from {} up.", option.name, least);
    return *number;
}

template <class... Arguments>
void PrintLine(std::string_view pattern, const Arguments&... arguments) {
    std::puts(Format(pattern, arguments...).c_str());
}

void TellMatch(const CommandLine& line) {
    const int seed = WholeNumber(line, matchOption, 0);
    const MatchReport report = PlaySeededMatch(seed);
    PrintLine("Match {}, with the {} deck\n{}{} texts in {} minutes of match time.", seed, report.deckName,
              report.story, report.texts, static_cast<int>(report.matchSeconds / 60));
    // Comes after the printing, so that the story of an unsound match can still be read.
    Expect(report.fault.empty(), "The match was not sound: {}.", report.fault);
}

struct DeckTally {
    int matches = 0;
    int texts = 0;
    int mostDays = 0;
    std::map<TeamsideRole, int> wins;
};

void CheckMatches(const CommandLine& line) {
    const int count = WholeNumber(line, matchesOption, 1);
    std::map<std::string, DeckTally> tallies;
    int faults = 0;
    for (int seed = 1; seed <= count; ++seed) {
        const MatchReport report = PlaySeededMatch(seed);
        if (!report.fault.empty()) {
            ++faults;
            PrintLine("Match {}: {}.", seed, report.fault);
        }
        // The first match with a deck creates its tally with zeros. Unsound matches are counted
        // here as well.
        DeckTally& tally = tallies[report.deckName];
        ++tally.matches;
        ++tally.wins[report.winner];
        tally.texts += report.texts;
        tally.mostDays = std::max(tally.mostDays, report.days);
    }
    // Not const, because asking for the wins of a side that never won inserts a zero.
    for (auto& [deck, tally] : tallies) {
        PrintLine(
            "The {} deck: {} matches of {} texts on average and {} days at most; dezaz won {}, citizens {}, the "
            "independent {}.",
            deck, tally.matches, tally.texts / tally.matches, tally.mostDays, tally.wins[TeamsideRole::Dezaz],
            tally.wins[TeamsideRole::Citizen], tally.wins[TeamsideRole::Independent]);
    }
    Expect(faults == 0, "{} of {} matches were not sound; --match SEED --log shows one.", faults, count);
    PrintLine("All {} matches ended, no agent refused a text, and the copies agreed after every step.", count);
}

// Objects at this level are built in the order in which they stand in the file, so the options
// must stay above the errands that use them.
const Errand matchErrand(matchOption, &TellMatch);
const Errand matchesErrand(matchesOption, &CheckMatches);

}  // namespace
}  // namespace dezaz::classic
