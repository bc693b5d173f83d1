/*
 * Pins down the facts that peers of the game rely on: which command codes exist, how each may be
 * used, and how payloads look as text. The first test walks through the codes and compares each
 * row of the command table with sets written out by hand, so a changed row fails under its own
 * number. The second sends payloads through a host copy and compares the whole JSON, field order
 * and defaults included.
 */
#include "classic/commands/CommandTable.h"
#include "classic/model/testing/FullTable.h"
#include "classic/session/testing/LiveCopy.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::classic::command_table_test {
namespace {

using CommandTableTest = EngineTest;

// Peers know these facts by number, so here they are by number too.
TEST_F(CommandTableTest, TheColumnsAreThoseThatPeersExpect) {
    using enum GameStates;
    // A code in no row is allowed in every phase, as 28 is; code 5 is allowed in InitialVote and
    // FinalVote and nowhere else. The search below stops at the first row that holds a code, so a
    // code must not stand in two rows.
    const std::vector<std::pair<std::vector<GameStates>, std::set<int>>> restricted = {
        {{StartGame}, {0, 1}},
        {{DaySpeaking, DefenseSpeaking, FinalVote}, {2, 65}},
        {{InitialVote}, {4, 6}},
        {{InitialVote, FinalVote}, {5}},
        {{FinalVote}, {7, 8, 10}},
        {{MayorAction}, {22}},
        {{DayAnnouncement}, {23}},
        {{NightActions}, {24, 50, 51, 52, 53}},
        {{DaySpeaking}, {32, 33, 42, 43, 54}},
        {{StartGame, DaySpeaking}, {47, 49, 80}},
        {{EarlySleep}, {55, 56, 57, 62, 63}},
        {{InquiryVote}, {58, 59, 60, 61}},
        {{ShowKestruneLetter}, {64}},
    };
    const std::set unassigned = {-1, 11, 30, 38, 71, 72, 73, 74, 75, 76, 77, 78, 79, 83, 86, 87};
    const std::set repeatFreely = {2,  5,  7,  10, 25, 27, 32, 34, 35, 36, 37, 39,
                                   40, 41, 42, 49, 56, 59, 60, 80, 81, 82, 84, 85};
    const std::set forgotten = {31, 37, 41, 45, 80, 82, 84, 85};
    const std::set notStored = {19, 42, 43, 44, 45, 47, 48, 49, 53, 54, 55, 56,
                                57, 58, 59, 62, 63, 64, 66, 67, 82, 84, 85};
    const std::set withTimeout = {2,  5,  9,  14, 20, 21, 22, 25, 26, 27, 29, 34, 35,
                                  40, 49, 50, 51, 52, 55, 60, 61, 62, 63, 66, 67};
    const std::set withNextStep = {0,  1,  3,  6,  9,  12, 14, 20, 21, 22, 23, 24, 25, 26, 28, 29, 35, 36,
                                   39, 44, 47, 48, 53, 54, 57, 58, 61, 63, 64, 65, 66, 68, 69, 70, 81};
    // Remembered commands for which the table itself holds no resumption step. For 46, which
    // carries nextGameState, HostChangeTest shows the step following that value: FinalVote leads
    // to GoToFinalVote.
    const std::set resumedElsewhere = {34, 42, 43, 46};

    // The range goes one past the codes in use at both ends, since -1 and 87 must be found
    // unassigned.
    for (int code = -1; code <= 87; ++code) {
        SCOPED_TRACE(code);
        const CommandKind* kind = FindCommandKind(static_cast<OpCode>(code));
        // An assertion rather than an expectation, because a code that is wrongly missing must end
        // the test before the columns are judged.
        ASSERT_EQ(kind == nullptr, unassigned.contains(code));
        if (!kind) continue;
        const auto* rule = FindIf(restricted, [code](const auto& entry) { return entry.second.contains(code); });
        for (const GameStates phase : EnumValues<GameStates>())
            EXPECT_EQ(kind->phases.Has(phase), !rule || Contains(rule->first, phase));
        EXPECT_EQ(kind->repeats == RepeatRule::Freely, repeatFreely.contains(code));
        EXPECT_EQ(kind->isRemembered, !forgotten.contains(code));
        EXPECT_EQ(kind->isKeptInHistory, !notStored.contains(code));
        EXPECT_EQ(kind->atTimeout != FlowStep::Nothing, withTimeout.contains(code));
        EXPECT_EQ(kind->next != FlowStep::Nothing, withNextStep.contains(code));
        // The condition works both ways: a forgotten code such as 37 must have no step, and a
        // remembered one must have a step unless it is listed in resumedElsewhere.
        EXPECT_EQ(kind->resumption.step != FlowStep::Nothing, kind->isRemembered && !resumedElsewhere.contains(code));
        EXPECT_TRUE(kind->payload().IsA<CommandData>());
    }
}

TEST_F(CommandTableTest, PayloadsTravelUnderTheirWireNames) {
    LiveCopy host(FullDeck(), 0);
    const auto expectSent = [&](auto data, std::string_view own) {
        host.flow.Send(data);
        const LiveCopy::Sent& sent = host.channel->sent.back();
        // The expected number is the count of texts sent before this one, so the first payload
        // carries 0 and the second 1. The opcode comes from the sent record, so this checks that
        // the text agrees with it, not which number it is.
        EXPECT_EQ(sent.json.Dump(), Format(R"({"commandTimer":0,"commandNumber":{},"opCode":{},"dayNumber":0,{}})",
                                           host.channel->sent.size() - 1, sent.opCode, own));
    };
    // The quarter of a second shows that fractions survive the way into the text.
    const DateTime moment = *DateTime::Parse("2026-01-01T10:00:00.25Z");

    expectSent(WaitForInitialVoteCommandData{.toBeVoted = 3, .remianToBeVoted = {4}, .utcNow = moment},
               R"("toBeVoted":3,"remianToBeVoted":[4],"utcNow":"2026-01-01T10:00:00.25Z")");
    // Seat 9 stands before seat 2 on purpose: the map keeps the order of insertion and writes its
    // seats as string keys. The flag that is not set is still written, as false.
    expectSent(AnnounceFinalVoteResultsCommandData{.finalVotes = {{9, {1}}, {2, {}}}, .exitPlayers = {9}},
               R"("finalVotes":{"9":[1],"2":[]},"exitPlayers":[9],"canIShowTheResults":false)");
    expectSent(AnnounceInquiryVoteResultsCommandData{.inquiryVotes = {1}, .usedInquiryCount = 2},
               R"("iv":[1],"c":false,"ic":2)");
    // The enum travels as its number, here 4, and the three values become Item1 to Item3.
    expectSent(UpdateGodActionCommandData{.action = {GodAction::InstantKick, 2, 11}},
               R"("nd":{"Item1":4,"Item2":2,"Item3":11})");
    expectSent(AnnounceKestruneLetterCommandData{}, R"("m":null)");
    expectSent(SetupGameCommandData{.playersData = GameModel::GenerateUserData(1)},
               R"("users":[],"playersData":[{"pn":"?????","id":0,"uid":"SampleUUID","aid":"1","sid":2,)"
               R"("clan":{"tag":"Qss","id":2,"role":"player"},"pt":null}],)"
               R"("shuffeledCardIds":null,"firstPartyCardReceiver":0,"roomId":"","gi":"")");
}

}  // namespace
}  // namespace dezaz::classic::command_table_test
