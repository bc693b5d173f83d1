/*
 * Checks the rules of the day on a dealt table: the vote that sends players to defence, the final
 * vote, the inquiry and the beautiful mind. The tests deal a deck, put votes or deaths into the
 * GameModel and compare what the model or its GameLogicController answers. The two voting tests
 * run tables of cases, with a fresh model for each case so that no votes carry over.
 */
#include "classic/model/testing/FullTable.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::classic::day_rules_test {
namespace {

using enum RoleList;
using DayRulesTest = EngineTest;

// The citizens go in front, so they take the seats from 0 up and a game master passed in others
// sits last.
Roles Town(int players, Roles others = {}) {
    others.insert(others.begin(), players, NormalCitizen1);
    return others;
}

TEST_F(DayRulesTest, HalfOfTheVotersSendAPlayerToDefence) {
    struct Case {
        const char* what;
        Roles deck;
        int yes;
        LastMoveModel cards;
        Seats defendants;
    };
    // The threshold is half the voters, rounded down: nine voters need 4, eight need 4 and seven
    // need 3. The green path keeps seat 1 from defence in spite of all seven votes, and the red
    // carpet sends seat 0 there without any.
    const Case cases[] = {
        {"the game master is no voter", Town(9, {God}), 4, {}, {1}},
        {"one short", Town(8, {God}), 3, {}, {}},
        {"half of eight", Town(8), 4, {}, {1}},
        {"half of seven rounds down", Town(7), 3, {}, {1}},
        {"green path", Town(7), 7, {.greenPathPlayerId = 1}, {}},
        {"red carpet", Town(7), 3, {.redCarpetPlayerId = 0}, {0, 1}},
    };
    for (const Case& test : cases) {
        const auto model = Deal(test.deck);
        model->playerController.lastMoveModel = test.cards;
        // Each seat votes on seat 1: those below test.yes in favour, the rest against. The game
        // master votes too, and his seat must not raise the threshold.
        for (int voter = 0; voter < model->playerCount; ++voter)
            model->AddVote(InitialVote{voter < test.yes, voter, 1});
        EXPECT_EQ(model->gameLogicController.CalculateInitialVotes(model->initialVotes), test.defendants) << test.what;
    }
}

TEST_F(DayRulesTest, TheFinalVoteNamesWhoLeaves) {
    struct Case {
        const char* what;
        VoteTable against;
        int inVertigo;
        Seats leaving;
    };
    // A lone defendant leaves with five votes of nine. The repeated vote and the one in vertigo
    // each bring five entries down to four, which is too few. Among several defendants the highest
    // count leaves, and a tie takes all who share it, even at zero votes.
    const Case cases[] = {
        {"five of nine", {{8, {0, 1, 2, 3, 4}}}, nobody, {8}},
        {"four of nine", {{8, {0, 1, 2, 3}}}, nobody, {}},
        {"a repeated vote", {{8, {0, 1, 2, 3, 3}}}, nobody, {}},
        {"a vote in vertigo", {{8, {0, 1, 2, 3, 4}}}, 4, {}},
        {"the most votes", {{7, {0}}, {8, {0, 1}}}, nobody, {8}},
        {"a tie, in the order of defence", {{8, {0, 1}}, {6, {2}}, {7, {3, 4}}}, nobody, {8, 7}},
        {"no votes at all", {{8, {}}, {7, {}}}, nobody, {8, 7}},
    };
    for (const Case& test : cases) {
        const auto model = Deal(Town(9));
        // The vertigo flag is set in each case; where the seat is nobody, it must cost no one his
        // vote.
        model->playerController.lastMoveModel = {.vertigoPlayerId = test.inVertigo, .isInVertigo = true};
        Seats defendants;
        for (const auto& entry : test.against) defendants.push_back(entry.first);
        model->InitializeFinalVotes(defendants);
        // A vote for nobody must not count towards any defendant.
        model->AddVote(FinalVote{5, nobody});
        for (const auto& [defendant, voters] : test.against) {
            for (const int voter : voters) model->AddVote(FinalVote{voter, defendant});
        }
        // The flag tells the rules that there is one defendant, which calls for a majority and not
        // just the most votes.
        EXPECT_EQ(model->gameLogicController.CalculateHighestVotes(defendants.size() == 1), test.leaving) << test.what;
    }
}

TEST_F(DayRulesTest, AnInquiryNeedsHalfOfThePlayersEachOnceAndIsGrantedTwiceAtMost) {
    const auto model = Deal(Town(9));
    model->dayCounter = 1;
    EXPECT_FALSE(model->IsAbleToStartInquiryVote());
    model->dayCounter = 2;
    // The second round shows that InitializeInquiryVotes clears the first: five old votes would
    // make the results ready too early.
    for (int inquiry = 0; inquiry < 2; ++inquiry) {
        EXPECT_TRUE(model->IsAbleToStartInquiryVote());
        model->InitializeInquiryVotes();
        // Five votes from four voters, as seat 3 votes twice. Neither the repeat nor the 0 from
        // seat 5 brings the inquiry to its goal; the fifth voter does.
        for (const int voter : {0, 1, 2, 3, 3}) model->AddInquiryVote({1, voter});
        model->AddInquiryVote({0, 5});
        EXPECT_FALSE(model->CanShowInquiryResults());
        model->AddInquiryVote({1, 4});
        EXPECT_TRUE(model->CanShowInquiryResults());
        model->UtilizingInquiry();
    }
    EXPECT_FALSE(model->IsAbleToStartInquiryVote());
}

TEST_F(DayRulesTest, AnInquiryTellsTheDeadOfEachSideAsOfItsOwnDay) {
    const auto model = Deal(FullDeck(), {seat::boss, seat::bomber, seat::doctor, seat::kestrune});
    const GameLogicController& rules = model->gameLogicController;
    // The dead are noted here, before the murrovane leaves, so his death must not show in the
    // counts below. They add up to three for four seats that were out, so one of those is told
    // under no side.
    model->playerController.UpdateSpectatorsRoles(2);
    model->playerController.AddSpectator(seat::murrovane);

    EXPECT_EQ(rules.CalculateNumberOfDeathsForInquiry(TeamsideRole::Dezaz), 2);
    EXPECT_EQ(rules.CalculateNumberOfDeathsForInquiry(TeamsideRole::Citizen), 1);
    EXPECT_EQ(rules.CalculateNumberOfDeathsForInquiry(TeamsideRole::Independent), 0);
}

TEST_F(DayRulesTest, TheBeautifulMindNamesTheMurrovaneOrOnceHeIsKnownHisVictim) {
    const auto model = Deal(FullDeck());
    const GameLogicController& rules = model->gameLogicController;
    model->RecordCurse(seat::doctor);
    EXPECT_TRUE(rules.AssertBeautifulMind({seat::murrovane, Murrovane}));
    EXPECT_FALSE(rules.AssertBeautifulMind({seat::murrovane, Default}));
    EXPECT_FALSE(rules.AssertBeautifulMind({seat::doctor, Murrovane}));
    // Exposure turns the answer round: the seat must now be that of the cursed doctor, while the
    // role to name is still Murrovane.
    model->murrovaneInfo.hasMurrovaneBeenExposed = true;
    EXPECT_FALSE(rules.AssertBeautifulMind({seat::murrovane, Murrovane}));
    EXPECT_TRUE(rules.AssertBeautifulMind({seat::doctor, Murrovane}));
}

}  // namespace
}  // namespace dezaz::classic::day_rules_test
