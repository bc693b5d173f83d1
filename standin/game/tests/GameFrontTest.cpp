/*
 * Drives whole matches through a GameFront and its Backend over BareLink connections, and checks
 * what reaches the players and what is booked for them. A test connects its players, queues an
 * order in the GameDesk, and then waits for messages, polling its links meanwhile. Both sides
 * share the one backend, so each direct look at it goes through Lock. How a match ended comes back
 * through the order's onEnd, into ends.
 */
#include "standin/game/GameFront.h"

#include "engine/crypto/SecureRandom.h"
#include "engine/loop/MainThread.h"
#include "engine/testing/EngineTest.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/GameMasterRequests.h"
#include "match/link/contract/GameMasterResponses.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/StartResponses.h"
#include "standin/backend/Backend.h"
#include "standin/books/MatchTypes.h"
#include "standin/game/GameDesk.h"
#include "standin/game/check/BareLink.h"
#include "standin/game/rules/Match.h"

namespace dezaz::standin::game {
namespace {

struct GameFrontTest : EngineTest {
    GameFrontTest() { backend.Lock()->Memory<GameDesk>().settings = {.seed = 5, .pace = 4}; }

    // Levels the purse at exactly 1000 coins, whatever a new player begins with: for one who holds
    // 2000, 1000 - 2000 = -1000 is added. The tests count fees, bids and rewards from that sum.
    int Connect() {
        const int id = backend.Lock()->players.Create(NewUuid())["id"].AsInt();
        backend.Lock()->players.AddCurrency(id, "coin", 1000 - Coins(id));
        links.try_emplace(id, front.Port(), backend.Lock()->players.Issue(Token::Access, id));
        const OutsideWork work;
        Await([&] { return front.IsConnected(id); });
        return id;
    }
    // Only queues the order; the match starts while a later Await runs. The callback writes into
    // this fixture, which must therefore outlive the match.
    void Order(MatchOrder order) {
        order.matchId = NewUuid();
        order.onEnd = [this](World&, bool wasPlayed) { ends.push_back(wasPlayed); };
        backend.Lock()->Memory<GameDesk>().orders.push_back(order);
    }
    // Polls every link before each test of the condition, not just the one waited for, so that the
    // other players' messages are read as well.
    void Await(const std::function<bool()>& condition) {
        const auto pollAndTest = [&] {
            for (auto& [id, link] : links) link.Poll();
            return condition();
        };
        Expect(RunUntil(pollAndTest, 900), "It has not come");
    }
    // Is content with a message of that type heard earlier. Whoever wants a new answer to a
    // repeated question must empty the link's heard list first.
    template <class T>
    T Hear(int id) {
        Await([&] { return links.at(id).Latest<T>(); });
        return *links.at(id).Latest<T>();
    }
    int Coins(int id) { return backend.Lock()->holdings.Amount(id, "coin"); }

    // The order of these members matters: front is built on backend, and on the way out the links
    // go first, then front, then backend.
    Backend backend;
    GameFront front{backend};
    std::map<int, BareLink> links;
    // One entry for each ended order: true when the match was played, false when it was cancelled.
    std::vector<bool> ends;
    const MatchTerms& plain = *FindMatchType("server_authoritative");
};

TEST_F(GameFrontTest, BooksFeeBidAndRewardAsTheFinishTellsThem) {
    const int id = Connect();
    Order({.typeId = plain.id, .playerIds = {id}});
    const int seat = Hear<StartGameSuccessResponseModel>(id).playerLogicalId;
    const int afterFee = 1000 - plain.EntryFee(false);
    EXPECT_EQ(Coins(id), afterFee);

    Hear<SpecialChallengeAuctionOpenedResponse>(id);
    links.at(id).SendRequest(BidOnSpecialChallengeRequest{{seat}});
    // The bid of 10 leaves the purse when it is made, not when the auction ends.
    EXPECT_EQ(Hear<UpdateInventoryResponse>(id).newInventory.at(0).amount, afterFee - 10);
    Hear<SpecialChallengeAuctionEndedResponse>(id);
    const bool hasBought = Hear<SpecialChallengeAuctionWonResponse>(id).winnerPlayerId == seat;

    const MatchRewards rewards = Hear<FinishGameResponse>(id).playerRewards;
    // The purse is compared only after this last message, when the rewards named in the finish
    // have been booked.
    Hear<GameEnded>(id);
    EXPECT_GT(rewards.cups, 0);
    // A lost bid comes back. After a fee of 100, for instance, a winner would have 900 - 10 and a
    // loser 900, each plus the reward.
    EXPECT_EQ(Coins(id), afterFee - (hasBought ? 10 : 0) + rewards.coin);
    EXPECT_EQ(backend.Lock()->players.Get(id)["cup"].AsInt(), rewards.cups);
    EXPECT_EQ(backend.Lock()->players.Get(id)["maturity"].AsInt(), rewards.addedMaturity);
    EXPECT_EQ(ends, std::vector{true});
    EXPECT_EQ(front.MatchCount(), 0);
}

TEST_F(GameFrontTest, ARoomPlaysWithItsGameMasterAndNobodySpeaksForAnother) {
    const int first = Connect(), second = Connect(), master = Connect(), stranger = Connect();
    Order({.typeId = FindMatchType("server_authoritative_god")->id,
           .playerIds = {first, second},
           .gameMasterId = master,
           .roomId = "7"});
    const auto start = Hear<GameMasterModeStartGameSuccessResponseModel>(first);
    const int secondSeat = Hear<GameMasterModeStartGameSuccessResponseModel>(second).playerLogicalId;
    EXPECT_EQ(start.profiles.at(secondSeat).sId, second);
    // This room match takes no entry fee, unlike the plain type above.
    EXPECT_EQ(Coins(first), 1000);

    // Three tries to act for the second player: from another seat of the match, from a link
    // outside it that carries his token, and by joining with that token. The first two are
    // refused, the third closes the link, and his seat stays online through all of them.
    links.at(first).SendRequest(ExitGameRequestModel{{secondSeat}});
    Hear<FailedResponseModel>(first);
    links.at(stranger).token = links.at(second).token;
    links.at(stranger).SendRequest(ExitGameRequestModel{{secondSeat}});
    Hear<FailedResponseModel>(stranger);
    links.at(stranger).Send(Message::Bare(JoinToRoomRequest{start.MatchId, links.at(second).token.token}));
    Await([&] { return !front.IsConnected(stranger); });
    EXPECT_TRUE(front.LatestMatch()->GetTable().seats[secondSeat].isOnline);

    Hear<GameMasterActionPermissionGrantedResponse>(master);
    // The first number is the sender's own seat, here the game master's, and the second is the
    // target.
    links.at(master).SendRequest(GameMasterInstantEliminationRequest{{gameMasterId}, secondSeat});
    Hear<GameMasterPrivateEliminationResponse>(second);
    EXPECT_EQ(Hear<GameMasterInstantEliminationResponse>(first).Target, secondSeat);
    EXPECT_EQ(Hear<FinishGameResponse>(second).playerRewards.coin, 0);
    EXPECT_GT(Hear<FinishGameResponse>(master).playerRewards.coin, 0);
}

TEST_F(GameFrontTest, AMatchIsListedUntilItsPlayerGivesUpAndThenRunsToItsEnd) {
    const int id = Connect();
    BareLink& link = links.at(id);
    const auto runningMatches = [&] {
        // Without this, Hear would return the answer to the previous query at once.
        link.heard.clear();
        link.Send(Message::Bare(QueryForRunningMatches{link.token.token}));
        return Hear<RunningMatchesResponse>(id).runningMatches.size();
    };
    Order({.typeId = plain.id, .playerIds = {id}});
    const int seat = Hear<StartGameSuccessResponseModel>(id).playerLogicalId;
    {
        const OutsideWork work;
        // A second connection during the match counts as a return to the same seat, which the
        // notification names.
        link.Connect();
        EXPECT_EQ(Hear<RejoinNotificationResponse>(id).RejoinedPlayer, seat);
    }
    EXPECT_EQ(runningMatches(), 1);

    link.SendRequest(ExitGameRequestModel{{seat}});
    // Giving up takes the match off his list at once, although it is still running; the steps
    // below bring it to its end, and it counts as played.
    EXPECT_EQ(runningMatches(), 0);
    Step(2);
    EXPECT_EQ(ends, std::vector{true});
}

TEST_F(GameFrontTest, AMatchWhoseGameMasterStaysAwayIsCancelledAndCostsNothing) {
    const int id = Connect();
    // This player exists but never connects, so the match waits for its game master in vain.
    const int absent = backend.Lock()->players.Create("away")["id"].AsInt();
    Order({.typeId = FindMatchType("server_authoritative_god")->id, .playerIds = {id}, .gameMasterId = absent});
    Hear<CancelGameNotification>(id);
    EXPECT_EQ(Coins(id), 1000);
    EXPECT_EQ(ends, std::vector{false});

    const OutsideWork work;
    // This link is not in links, so Await does not poll it; the closing must show without that.
    BareLink forged(front.Port(), "forged");
    Await([&] { return forged.IsClosed(); });
}

}  // namespace
}  // namespace dezaz::standin::game
