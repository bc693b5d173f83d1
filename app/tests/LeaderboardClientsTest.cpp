#include "app/testing/PlayerSteps.h"
#include "app/testing/RemoteStandIns.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/host/Driver.h"
#include "engine/host/Targets.h"
#include "standin/backend/StandIns.h"
#include "standin/books/MatchBooks.h"
#include "standin/books/MatchTypes.h"

namespace dezaz::meta {
namespace {

// Runs where the backend lives, hence the player id as text. A fresh number in each match name
// keeps repeated wins apart as separate matches.
void WinAMatch(const std::string& playerId) {
    const auto world = RemoteStandIns::Services().GetBackend().Lock();
    const int id = *ParseInt(playerId);
    const std::string match = Format("match{}", world->NextId("won"));
    standin::MatchBooks(*world).Open(match, standin::FindMatchType("simple")->id, {{id}});
    standin::MatchBooks(*world).Settle(match, {{.playerId = id, .hasWon = true}});
}

// The path is a template argument, so each label gives a plain function without captures or
// parameters to hand to a client.
template <const char* label>
std::string TextInOwnRow() {
    if (!Driver::IsShown("thisPlayerLeaderboardSingleRow")) return "";
    return FindTargets(label).front()->GetComponentInChildren<Label>()->Text();
}
constexpr char rankLabel[] = "thisPlayerLeaderboardSingleRow/rankText";
constexpr char cupsLabel[] = "thisPlayerLeaderboardSingleRow/score";

// Waits for the expected cups before it reads the rank, so that a row not yet up to date is not
// taken. The shown Persian digits are converted before parsing.
int RankOn(const char* board, RemoteClient& player, const char* cups) {
    player.Tap({"leaderboardTab", board});
    player.Await(TextInOwnRow<cupsLabel>, cups);
    return *ParseInt(ToAsciiDigits(player.Ask(TextInOwnRow<rankLabel>)));
}

TEST(LeaderboardClientsTest, TwoPlayersPassEachOther) {
    setenv("DEZAZ_POPUPS", "0", true);
    RemoteStandIns standIns;
    RemoteClient omid{standIns.Address(), "Omid"}, mina{standIns.Address(), "Mina"};
    for (RemoteClient* player : {&omid, &mina}) steps::AwaitMenu(*player);
    const auto win = [&](std::initializer_list<RemoteClient*> winners) {
        for (RemoteClient* winner : winners) standIns.Do(WinAMatch, steps::IdOf(*winner));
    };

    win({&omid, &mina, &mina});
    // A greater number is a worse rank. One win shows 25 cups and two show 50, so Omid stands
    // below Mina.
    EXPECT_GT(RankOn("روزانه", omid, "۲۵"), RankOn("روزانه", mina, "۵۰"));
    // A board is asked for only once an hour, so they look at another.
    win({&omid, &omid, &omid, &mina});
    // With four wins against three, 100 cups against 75, the order is reversed.
    EXPECT_LT(RankOn("هفتگی", omid, "۱۰۰"), RankOn("هفتگی", mina, "۷۵"));
}

}  // namespace
}  // namespace dezaz::meta
