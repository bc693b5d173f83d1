// Two new players go through all that the game offers, by taps, and find it as they left it after a restart.
#include <unistd.h>

#include "app/testing/ClassicLockstep.h"
#include "app/testing/PlayerSteps.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/host/Targets.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/menu/MetaHUDController.h"
#include "social/clans/rules/ClanContainer.h"
#include "standin/backend/StandIns.h"
#include "standin/books/MatchBooks.h"
#include "standin/books/Seasons.h"

namespace dezaz::evening {
namespace {

using namespace steps;
using foundation::ServiceLocator;
using Text = const std::string&;

constexpr int secondChair = 161;

// What a client is asked.

std::string TextIn(const SceneObject& object) {
    return object.GetComponentInChildren<Label>()->Text();
}

// Written in the same form and digits as MoneyInBooks, so the two can be compared as plain text.
// Without a header the answer is "none", which no sum of the backend equals.
std::string MoneyInHeader() {
    const auto* header = ServiceLocator::TryFind<meta::MetaHUDController>();
    return header ? Format("{} coins {} gems", TextIn(header->CoinSection()), TextIn(header->GemSection())) : "none";
}

std::string TextOf(Text target) {
    const std::vector<SceneObject*> found = FindTargets(target);
    return found.empty() ? "nothing" : TextIn(*found.front());
}

std::string ClanName() {
    const auto* clan = social::clans::Clans().RetrieveClan();
    return clan ? clan->name : "none";
}

// What the backend is asked, by a player's id.

auto Backend() {
    return RemoteStandIns::Services().GetBackend().Lock();
}

std::string MoneyInBooks(Text id) {
    const auto held = [&](const char* currency) {
        return PersianNumber(Backend()->holdings.Amount(*ParseInt(id), currency));
    };
    return Format("{} coins {} gems", held("coin"), held("gem"));
}

// A chair that is owned but not selected is passed over, so "none" can also mean that the player
// has one and does not use it.
std::string ChairInBooks(Text id) {
    for (const standin::Holding& held : Backend()->holdings.Of(*ParseInt(id))) {
        if (held.currency->name.starts_with("chair") && !held.selections.empty()) return held.currency->name;
    }
    return "none";
}

// In plain digits, as the number is compared with the test's own count. The points and cups below
// are in Persian digits, because they are compared with labels on the screen.
std::string MatchesInBooks(Text id) {
    return ToText(standin::MatchBooks(*Backend()).HistoryOf(*ParseInt(id)).size());
}

std::string SeasonPointsInBooks(Text id) {
    return PersianNumber(standin::SeasonStanding(*Backend(), *ParseInt(id))["score"].AsInt());
}

std::string CupsInBooks(Text id) {
    return PersianNumber(Backend()->players.Get(*ParseInt(id))["cup"].AsInt());
}

// Each step of the evening is a method without arguments, and Spend runs them in turn. They build
// on one another: the sums written in them hold only after the purchases of the steps before, so a
// step cannot be moved or left out by itself.
class WholeEveningTest : public testing::Test {
public:
    using Step = void (WholeEveningTest::*)();

    // After each step both headers show what the backend holds.
    void Spend(std::initializer_list<Step> evening) {
        for (const Step step : evening) {
            // The runner's limit is meant for one piece of work.
            alarm(600);
            (this->*step)();
            // The books are read once for each player, right after the step, and the header is
            // then given time to catch up with them.
            for (RemoteClient& player : both) player.Await(MoneyInHeader, standIns.Ask(MoneyInBooks, IdOf(player)));
        }
    }

    // Leaves both players with 2,050 coins and 100 gems, the sums from which the later steps
    // count. The starter packs' reminder is put away first, since the wait is for the reward to be
    // the only popup over the menu.
    void ClaimTheDailyReward() {
        for (RemoteClient& player : both) {
            AwaitMenu(player);
            ForgoTheStarterPacksReminder(player);
            player.Await(PopupsOverMenu, "Popup_DailyReward");
            player.Tap({"claimButton", "Popup_RewardResult/collect"});
            player.Await(PopupsOverMenu, "");
            player.Await(MoneyInHeader, "۲٬۰۵۰ coins ۱۰۰ gems");
        }
    }

    void BuyAChair() {
        omid.Tap({"shopTab"});
        Buy(omid, secondChair);
        omid.AwaitShown("برای دریافت ضربه بزن");
        omid.Tap({"tapCatcher"});
        // The chair costs 45 gems: 100 before, 55 after, with the coins untouched.
        omid.Await(MoneyInHeader, "۲٬۰۵۰ coins ۵۵ gems");
    }

    // Mina goes from 100 to 140 gems. Omid pays none of his, and his 55 are expected again after
    // the clan is founded.
    void GiveAGift() {
        GiveFortyGems(omid, mina);
        mina.Tap({"shopTab", "homeTab", "claimSingle"});
        mina.Await(MoneyInHeader, "۲٬۰۵۰ coins ۱۴۰ gems");
    }

    void SitOnTheChair() {
        omid.Tap({"homeTab", "playerAvatar", "inventoryButton", "تزیینات", "card_chair_2", "استفاده", "closeInventory",
                  "Popup_Profile/closeButton"});
        // Awaited in the books and not on the screen, because the chair has to be found there
        // again after the restart.
        standIns.Await(ChairInBooks, IdOf(omid), "chair_2");
    }

    // Mina finds the conversation by its latest message, as the row shows that text. The two lines
    // written here are looked for again after the restart.
    void BecomeFriendsAndChat() {
        for (RemoteClient& player : both) player.Tap({"socialTab"});
        BecomeFriends(omid, mina);
        omid.TapInRowOf("Mina", "FriendTabItem");
        omid.Tap({"btnPrivateChat"});
        WriteInChat(omid, "Good evening");
        mina.Tap({"chatsTab"});
        mina.TapInRowOf("Good evening", "ChatRoomItemView");
        WriteInChat(mina, "And to you");
        omid.AwaitShown("And to you");
        for (RemoteClient& player : both) player.Tap({"closeChat"});
    }

    // Omid founds the clan, and Mina finds it by a part of its name and joins. Her message must
    // then reach Omid, who has stayed on the clan's page.
    void ShareAClan() {
        omid.Tap({"clanTab", "foundClan", "openPolicy"});
        omid.Fill("clanNameField", "Owls");
        omid.Tap({"createClanButton"});
        omid.Await(ClanName, "Owls");
        mina.Tap({"clanTab"});
        mina.Fill("clanQuery", "Owl");
        mina.Tap({"searchClan"});
        mina.TapInRowOf("Owls", "ClanRow");
        mina.Tap({"joinButton"});
        mina.Fill("chatField", "Hoot");
        mina.Tap({"sendButton"});
        omid.AwaitShown("Hoot");
        // Founding the clan costs 1,000 coins: 2,050 before, 1,050 after, with the 55 gems
        // untouched.
        omid.Await(MoneyInHeader, "۱٬۰۵۰ coins ۵۵ gems");
    }

    // Here Mina is the founder and Omid the one brought in. Both go back to the home tab at the
    // end, where the button for the rooms is tapped next.
    void ShareAGroup() {
        for (RemoteClient& player : both) player.Tap({"socialTab"});
        FoundGroup(mina, "Larks", omid);
        WriteInChat(mina, "Shall we play?");
        omid.AwaitShown("Shall we play?");
        for (RemoteClient& player : both) player.Tap({"closeChat", "homeTab"});
    }

    void MeetInARoom() {
        for (RemoteClient& player : both) player.Tap({"roomButton", "skipTour"});
        // A private one, or sample players would come in and ask for seats.
        BuyPrivateRoom(omid, "Evening");
        mina.Fill("searchInput", "Even");
        mina.Tap({"searchButton"});
        JoinPrivateRoom(mina, "Evening");
        TakeSeat(mina, omid);
    }

    void PlayAServerRunMatch() {
        // Both have to be ready before Omid, who owns the room, starts the match.
        for (RemoteClient& player : both) player.Tap({"ready"});
        StartRoomsMatch(omid);
        for (RemoteClient& player : both)
            player.Tap({"openResultButton", "XpReportPopupView/closeButton", "continueButton"});
        ComeBackFromMatch(1);
    }

    // The match leads back to the room's lobby, so both are awaited there. Mina leaves first, then
    // Omid closes the room, and both go back from the list of rooms to the menu.
    void CloseTheRoom() {
        for (RemoteClient& player : both) player.AwaitShown("RoomLobbyView");
        mina.Tap({"settings", "خروج از اتاق"});
        omid.Tap({"settings", "exitBtn", "toggleOptionRow", "ConfirmPopupButtonView"});
        for (RemoteClient& player : both) player.Tap({"RoomListView/backButton"});
    }

    void PlayAClassicMatch() {
        // Both players are put at the table before FillTable takes up the places left over. The
        // match is then played on until its result is shown.
        ClassicLockstep table(standIns);
        for (RemoteClient& player : both) {
            player.Tap({"newMatchButtonGameObject", "yesButton", "withoutGodButton", "nakamaModeButton"});
            table.Add(player);
        }
        table.FillTable();
        table.PlayToTheResult();
        for (RemoteClient& player : both) player.Tap({"Popup_MatchResult/continueButton"});
        // The server-run match counts as well, so the books must hold two by now.
        ComeBackFromMatch(2);
    }

    void LookAtTheSeasonPoints() {
        for (RemoteClient& player : both) {
            // The explanation with its "understood" button is tapped away on this first visit
            // only. FindPointsAndChairAgain opens the same page without it.
            player.Tap({"SeasonPassIndicator", "understood"});
            CloseTheSeasonAtItsPoints(player);
        }
    }

    // The expected cups come from the books and not from a fixed number, so the step can be used
    // both before and after the restart.
    void LookAtTheLeaderboard() {
        for (RemoteClient& player : both) {
            player.Tap({"leaderboardTab", "روزانه"});
            player.Await(TextOf, "thisPlayerLeaderboardSingleRow/score", standIns.Ask(CupsInBooks, IdOf(player)));
        }
    }

    void RestartEverything() {
        // The books are written down before anything is stopped and compared at the end, so a loss
        // shows even where no screen displays it.
        const std::string booksBefore = BooksOfBoth();
        standIns.Restart();
        for (RemoteClient& player : both) player.Restart(standIns.Address());
        for (RemoteClient& player : both) {
            AwaitMenu(player);
            // No popup may come up this time, so the daily reward that was claimed at the start is
            // not offered again.
            player.Await(PopupsOverMenu, "");
        }
        EXPECT_EQ(BooksOfBoth(), booksBefore);
    }

    void FindPointsAndChairAgain() {
        for (RemoteClient& player : both) {
            player.Tap({"SeasonPassIndicator"});
            CloseTheSeasonAtItsPoints(player);
        }
        omid.Tap({"playerAvatar", "inventoryButton", "تزیینات"});
        // The cards are those that are not in use.
        omid.AwaitShown("card_chair_Default");
        omid.Tap({"closeInventory", "Popup_Profile/closeButton"});
    }

    void FindFriendClanAndGroupAgain() {
        for (RemoteClient& player : both) {
            player.Tap({"socialTab", "chatsTab"});
            // The row is found by the last message, and the first must then be in the open chat,
            // so the whole exchange is known to have been kept.
            player.TapInRowOf("And to you", "ChatRoomItemView");
            player.AwaitShown("Good evening");
            player.Tap({"closeChat", "groupsTab"});
            OpenGroupChat(player, "Larks");
            player.AwaitShown("Shall we play?");
            player.Tap({"closeChat", "clanTab"});
            player.Await(ClanName, "Owls");
            player.AwaitShown("Hoot");
        }
        AwaitFriendship(omid, mina);
    }

private:
    // The count in the books is awaited for each player, since the match may be entered there
    // later than the player gets home.
    void ComeBackFromMatch(int matchesPlayed) {
        for (RemoteClient& player : both) {
            ComeHomeFromMatch(player);
            standIns.Await(MatchesInBooks, IdOf(player), ToText(matchesPlayed));
        }
    }

    void CloseTheSeasonAtItsPoints(RemoteClient& player) {
        const std::string points = standIns.Ask(SeasonPointsInBooks, IdOf(player));
        // Two matches make 15 + 15 = 30, 15 + 40 = 55 or 40 + 40 = 80, depending on how they
        // ended.
        EXPECT_TRUE(points == "۳۰" || points == "۵۵" || points == "۸۰") << "two matches of 15 or 40 made " << points;
        // With 55 points the bar must read "۵۵/۱۰۰".
        player.Await(TextOf, "Popup_SeasonPassMainPage/progressBarPresentation/amounts", points + "/۱۰۰");
        player.Tap({"Popup_SeasonPassMainPage/closeButton"});
    }

    // Puts the answers of both players to five questions into one text, always in the same order,
    // so that two moments can be compared at once.
    std::string BooksOfBoth() {
        std::string books;
        for (RemoteClient& player : both) {
            for (const auto question : {MoneyInBooks, ChairInBooks, MatchesInBooks, SeasonPointsInBooks, CupsInBooks})
                books += standIns.Ask(question, IdOf(player)) + "; ";
        }
        return books;
    }

    const int shortMatches = setenv("DEZAZ_TABLE", "seats=6 pace=200 seed=1", true);
    RemoteStandIns standIns;
    RemoteClient omid{standIns.Address(), "Omid"}, mina{standIns.Address(), "Mina"};
    // Holds references, so the loops over both act on the very clients that the steps name, and it
    // has to be declared after them.
    const std::vector<std::reference_wrapper<RemoteClient>> both{omid, mina};
};

// The five calls make one sequence, and the restart divides it: what comes after it looks for what
// the steps before it have left. The leaderboard is therefore visited twice.
TEST_F(WholeEveningTest, TwoPlayersDoEverythingAndFindItAgainAfterARestart) {
    using Evening = WholeEveningTest;
    Spend({&Evening::ClaimTheDailyReward, &Evening::BuyAChair, &Evening::GiveAGift, &Evening::SitOnTheChair});
    Spend({&Evening::BecomeFriendsAndChat, &Evening::ShareAClan, &Evening::ShareAGroup});
    Spend({&Evening::MeetInARoom, &Evening::PlayAServerRunMatch, &Evening::CloseTheRoom, &Evening::PlayAClassicMatch});
    Spend({&Evening::LookAtTheSeasonPoints, &Evening::LookAtTheLeaderboard, &Evening::RestartEverything});
    Spend({&Evening::FindPointsAndChairAgain, &Evening::FindFriendClanAndGroupAgain, &Evening::LookAtTheLeaderboard});
}

}  // namespace
}  // namespace dezaz::evening
