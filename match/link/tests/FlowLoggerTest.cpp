/*
 * Checks the flow logger against a fake backend: when a failed upload is repeated, what the
 * document contains, and that a running upload does not mix with the next attempt. Both tests
 * record through the same helper, which clears the log first.
 */
#include "match/link/FlowLogger.h"

#include "data/store/DataFields.h"
#include "server/request/testing/BackendTest.h"

namespace dezaz::match {
namespace {

struct FlowLoggerTest : server::BackendTest {
    // The logger member is built before this body runs, so the tests depend on it reading the two
    // fields later than its construction.
    FlowLoggerTest() {
        data::Field<data::MatchMakerLoggerActivate>().SetValue(true);
        data::Field<data::MatchMakerLoggerEndpoint>().SetValue(backend.Address() + "/flow/");
    }

    Task<> RecordAndSend(const char* entry) {
        logger.ClearLogs();
        logger.ChangeState(FlowState::RequestJoinMatch);
        logger.AddLogToState(FlowStep::MatchMakerSocketErrorEvent, entry);
        return logger.SendAndClearLogs();
    }

    FlowLogger logger{true};
};

TEST_F(FlowLoggerTest, TriesAgainOnlyAfterATimeOut) {
    // The backend keeps its requests across the rounds, so total adds up: 1, then 2, then 5 after
    // the time-out's three posts.
    for (size_t total = 0; const auto& [status, posts] : {std::pair{200, 1}, {500, 1}, {408, 3}}) {
        backend.AnswerAlways("/flow/", {status, ""});
        Await(RecordAndSend("entry"));
        EXPECT_EQ(backend.Requests("/flow/").size(), total += posts) << status;
    }
    const JsonNode document = backend.Requests("/flow/").front().body;
    EXPECT_EQ(document["matchTicket"].AsString(), "Unknown");
    // All states are in the document, not just the one that was entered; index 2 is the one that
    // received the entry.
    EXPECT_EQ(document["states"].Size(), 8);
    EXPECT_EQ(document["states"][2]["stepParams"][0]["Key"].AsString(), "[MatchMakerError]");
    // Compares the end only, as the text before it varies.
    EXPECT_TRUE(document["states"][2]["stepParams"][0]["Value"].AsString().ends_with(
        "]\n[MatchMakerError]\nentry\n[NetworkStatus]\nGameServerSocketConnection: False\nMatchMakerSocketConnection: False\n"));
}

TEST_F(FlowLoggerTest, ASlowSendLeavesTheNextAttemptAlone) {
    backend.AnswerAlways("/flow/", {200, ""});
    // Not awaited yet, so that the second attempt is recorded while the first may still be under
    // way.
    const Task<> slow = RecordAndSend("first");
    logger.ChangeState(FlowState::RequestJoinMatch);
    logger.AddLogToState(FlowStep::JoinRequest, "second");
    Await(slow);
    Await(logger.SendAndClearLogs());
    // Had the first send left its entry behind, there would be two here; had it cleared the log
    // late, the second would be gone.
    EXPECT_EQ(backend.Requests("/flow/").at(1).body["states"][2]["stepParams"].Size(), 1);
}

}  // namespace
}  // namespace dezaz::match
