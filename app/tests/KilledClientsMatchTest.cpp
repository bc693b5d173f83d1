// Kills a real client while it searches for matches and plays them. Its stand-ins live on, or die with it.
#include "app/testing/ClassicLockstep.h"
#include "app/testing/MatchMoney.h"
#include "app/testing/PlayerSteps.h"
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/model/GameModel.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/host/Driver.h"
#include "engine/scene/Scene.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/matchentry/RunningServerMatch.h"
#include "standin/backend/StandIns.h"
#include "standin/books/MatchBooks.h"
#include "standin/realtime/RealtimeServer.h"

namespace dezaz {
namespace {

using Text = const std::string&;

// The client is asked. A stored match leads him back to the table, or is forgotten.
std::string Whereabouts() {
    // The table is looked for first, since a stored match says nothing about whether he has
    // reached it. While he catches up he is still on his way.
    if (const auto* table = Scene::Find<classic::MainGamePresenterManager>())
        return table->Model().Strategy().rejoinHandler.IsCatchingUp() ? "on his way" : "at the table";
    if (Scene::Name() == "ServerAuthoritativeGameplay") return "at the table";
    const bool hasMatch = !data::Field<data::LastMatchID>().value.empty() || meta::HasStoredServerMatch();
    // The menu alone is not enough: with a match still stored, the client may yet leave for the
    // table.
    return Scene::Name() == "Meta" && !hasMatch ? "at home" : "on his way";
}

// After a return: a server-run match that ends while he comes in sends him home without its result.
std::string ServerRunMatch() {
    return Driver::IsShown("openResultButton") || Whereabouts() == "at home" ? "over" : "running";
}

// An offer that ends soon opens by itself.
std::string CloseOffers() {
    // Answers with what lay over the menu before it was closed, so a wait for "" ends only when a
    // later look finds nothing there.
    const std::string popups = steps::PopupsOverMenu();
    if (popups != "loading") foundation::Popups().CloseAllPopups();
    return popups;
}

std::string CoinsInWallet() {
    return ToText(data::Wallet().AmountOf("coin"));
}

// The backend is asked, by the player's id.

auto Backend() {
    return RemoteStandIns::Services().GetBackend().Lock();
}

std::string CoinsInBooks(Text id) {
    return ToText(Backend()->holdings.Amount(*ParseInt(id), "coin"));
}

// Takes the gains and losses of matches out of his coins, so the result must stay the same however
// many he plays. With 1000 coins and a fee of 100 paid, the books say 900, the matches come to
// -100, and the answer is 1000. The lock is held over both figures so that they belong to one
// moment.
std::string CoinsWithoutMatches(Text id) {
    const auto world = Backend();
    return ToText(world->holdings.Amount(*ParseInt(id), "coin") - CoinsFromMatches(*world, *ParseInt(id)));
}

std::string OpenMatches() {
    return ToText(standin::MatchBooks(*Backend()).OpenIds().size());
}

class KilledClientsMatchTest : public testing::TestWithParam<const char*> {
protected:
    KilledClientsMatchTest() {
        steps::AwaitMenu(player);
        id = steps::IdOf(player);
        // Taken before the first match, as the sum that each later check compares with.
        coinsBefore = standIns.Ask(CoinsInBooks, id);
        standIns.Do([](Text id) { Backend()->players.Get(*ParseInt(id)).Set("age_range", 2); }, id);
        // The age was changed in the backend only, so the client starts again to load it.
        player.Restart();
        steps::AwaitMenu(player);
        steps::ForgoTheStarterPacksReminder(player);
    }

    // Goes on from wherever the player is: at home it starts a new match, otherwise it takes up
    // the one he came back to. A kill can break it off at any step.
    void PlayToTheResult() {
        if (isAtHome) {
            player.Await(CloseOffers, "");
            player.Tap({"newMatchButtonGameObject", "withoutGodButton", GetParam()});
        }
        // In this mode the test only waits for the end; the classic table below is played step by
        // step from here.
        if (GetParam() != std::string_view("nakamaModeButton"))
            return isAtHome ? player.AwaitShown("openResultButton") : player.Await(ServerRunMatch, "over");
        ClassicLockstep table(standIns);
        if (isAtHome) {
            table.Add(player);
            table.FillTable();
        } else {
            // After a return his seat is already his, so he is not added anew and the table is not
            // filled again.
            table.AddSeated(player);
        }
        table.PlayToTheResult();
    }

    void Restart(bool withStandIns) {
        withStandIns ? standIns.Restart() : standIns.ReleaseClock();
        player.Restart(standIns.Address());
        // Each question also updates isAtHome. Home and table both count as "there", so the wait
        // ends at either, and the flag then tells the next PlayToTheResult where to begin.
        const auto outcome = [this] {
            const std::string place = player.Ask(Whereabouts);
            isAtHome = place == "at home";
            return place == "on his way" ? place : "there";
        };
        ASSERT_TRUE(ComesToBe(outcome, "there"));
        // At the table the match is still open, so only a player at home can have everything
        // settled. The sum without matches must hold in both cases.
        if (isAtHome) ExpectAllSettled();
        EXPECT_EQ(standIns.Ask(CoinsWithoutMatches, id), coinsBefore);
    }

    void ExpectAllSettled() {
        // A classic match waits a minute for whoever has not come.
        standIns.Do([](Text) { RemoteStandIns::Realtime().Skip(standin::RealtimeSettings().readySeconds + 1); });
        EXPECT_TRUE(standIns.ComesToSay(OpenMatches, "0"));
        // Compared after the last match has closed, so that any coins it returns are already in
        // the books.
        EXPECT_TRUE(player.ComesToSay(CoinsInWallet, standIns.Ask(CoinsInBooks, id)));
    }

    const int shortMatches = setenv("DEZAZ_TABLE", "seats=6 lobby=0 pace=50 seed=1", true);
    const int withoutPopups = setenv("DEZAZ_POPUPS", "0", true);
    RemoteStandIns standIns;
    RemoteClient player{standIns.Address(), "Omid"};
    std::string id, coinsBefore;
    bool isAtHome = true;
};

INSTANTIATE_TEST_SUITE_P(Engines, KilledClientsMatchTest, testing::Values("nakamaModeButton", "سرور اختصاصی"),
                         [](const auto& test) { return test.index == 0 ? "Classic" : "ServerRun"; });

TEST_P(KilledClientsMatchTest, LeadsBackToTheTableOrIsSettled) {
    constexpr Killer::Moment wholeMatch{.milliseconds = 25'000, .writes = 20};
    // A tenth of the kills, but at least one: 30 gives 3, and 4 gives 1 rather than 0.
    for (int killsLeft = std::max(KillCount() / 10, 1); killsLeft > 0 && !HasFailure(); --killsLeft) {
        AllowTimeForOneMoreKill();
        const Killer::Moment end = player.PlayUntilKilled([this] { PlayToTheResult(); }, wholeMatch.RandomUpTo());
        SCOPED_TRACE(Format("Killed after {} ms and {} writes", end.milliseconds, end.writes));
        Restart(/*withStandIns=*/killsLeft % 4 == 2);
    }
    // At home Restart has already checked that all is settled. A match still running after the
    // last kill is played out first, then checked the same way.
    if (isAtHome) return;
    PlayToTheResult();
    EXPECT_TRUE(standIns.ComesToSay(OpenMatches, "0"));
    EXPECT_EQ(standIns.Ask(CoinsWithoutMatches, id), coinsBefore);
}

}  // namespace
}  // namespace dezaz
