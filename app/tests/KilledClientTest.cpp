// Kills the real program while it starts, signs in and saves. tools/kill-test asks for more kills than an ordinary run.
#include <map>

#include "app/testing/Phone.h"
#include "engine/base/Strings.h"

namespace dezaz {
namespace {

constexpr int laneCount = 4;

// Every device is killed once in each of these, which follow each other as they do for a player.
enum class Visit { First, Later };

std::string StepsOf(Visit visit) {
    if (visit == Visit::Later) {
        return "until homeTab; tap menuButton; tap settings; tap music/minus; tap narrator/toggle; back; wait 1";
    }
    return "until saveName; tap profileNameInputField; type نیلوفر; tap acceptRules; tap saveName; gone saveName";
}

// The lanes share the kills, and the runner plays them side by side.
class KilledClientTest : public testing::TestWithParam<int> {
protected:
    // Whether the daily reward covers a later menu depends on the moment of the kill.
    const int withoutPopups = setenv("DEZAZ_POPUPS", "0", true);
    int killsLeft = KillCount() / laneCount + (GetParam() < KillCount() % laneCount);
};

INSTANTIATE_TEST_SUITE_P(Lanes, KilledClientTest, testing::Range(0, laneCount));

TEST_P(KilledClientTest, TheNextStartReachesTheMainMenuWithTheSameAccount) {
    std::map<Visit, Killer::Moment> wholeRuns;
    Phone spared;
    for (const Visit visit : {Visit::First, Visit::Later}) wholeRuns[visit] = spared.Play(StepsOf(visit));
    ASSERT_TRUE(spared.HasPlayerNamed("نیلوفر"));

    while (killsLeft > 0 && !HasFailure()) {
        Phone phone;
        for (const Visit visit : {Visit::First, Visit::Later}) {
            if (killsLeft == 0) break;
            AllowTimeForOneMoreKill();
            if (visit == Visit::Later && !phone.HasPlayerNamed("نیلوفر")) phone.Play(StepsOf(Visit::First));
            const Killer::Moment end = phone.PlayUntilKilled(StepsOf(visit), wholeRuns[visit].RandomUpTo());
            killsLeft -= phone.wasKilled;
            ASSERT_TRUE(phone.StartsIntoItsAccount())
                << Format("Killed after {} ms and {} writes of: {}", end.milliseconds, end.writes, StepsOf(visit));
        }
    }
}

}  // namespace
}  // namespace dezaz
