/*
 * Takes test players through queueing, joining, starting, losing and re-entering a match against a
 * test service. Tests add players, let work finish with RunUntil or Settle, and call service.Skip
 * to bring on the service's time limits. MatchmakingTest adds helpers that wait for a ticket count
 * and for the outcome of a join. Assertions then look at the players' signals, tables and
 * matchmaking status.
 */
#include "data/store/PlayerPrefsKeyManager.h"
#include "engine/base/Strings.h"
#include "realtime/link/testing/RealtimeTest.h"
#include "server/request/testing/EventRecorder.h"

namespace dezaz::realtime {
namespace {

class MatchmakingTest : public RealtimeTest {
protected:
    bool AwaitTickets(size_t count) {
        return RunUntil([&] { return service.With([](auto& it) { return it.TicketCount(); }) == count; });
    }

    // The first value tells whether the join succeeded, the second whether the stored match id
    // should be wiped. Without an outcome in time, value() throws.
    std::pair<bool, bool> Join(TestPlayer& player, const std::string& matchId) {
        player.Join(matchId);
        EXPECT_TRUE(RunUntil([&] { return player.joinOutcome.has_value(); }));
        return player.joinOutcome.value();
    }
};

TEST_F(MatchmakingTest, TheQueryNamesWhatSeparatesPlayers) {
    data::Field<data::MatchType>().SetValue(3);
    StaticDataContainer::SetNakamaMatchmakingSeed(5);
    // The rejected seed leaves 5 in force: the version expected below is 12 + 5 = 17.
    EXPECT_THROW(StaticDataContainer::SetNakamaMatchmakingSeed(-1), Error);
    const auto request = BuildMatchmakerRequest({.minVersion = 12, .isPlayerOverAge = true, .isAgeApplied = true});
    EXPECT_EQ(request.query,
              "+properties.game:dezaz +properties.default:default +properties.matchType:3 "
              "+properties.ageRange:overAge +properties.minVersion:17 +properties.language:frsi ");
    // The whole map is compared, so a flag left false must add no entry; amIGod appears only in
    // the request further down that sets it.
    EXPECT_EQ(request.numericProperties, (std::map<std::string, double>{{"matchType", 3}, {"minVersion", 17}}));

    data::Field<data::MatchType>().SetValue(4);
    EXPECT_EQ(BuildMatchmakerRequest({.amIGod = true}).numericProperties.at("amIGod"), 1);
}

TEST_F(MatchmakingTest, OnlyPlayersOfOnePoolMeetAndACancelledTicketIsGone) {
    AddPlayer().FindMatch(2);
    // The seed goes into the query, so the first ticket must have reached the service before the
    // seed changes. The second and third players then share seed 9 and meet, while the first keeps
    // waiting.
    ASSERT_TRUE(AwaitTickets(1));
    StaticDataContainer::SetNakamaMatchmakingSeed(9);
    AddPlayer().FindMatch(2);
    ASSERT_TRUE(AwaitTickets(2));
    AddPlayer().FindMatch(2);
    ASSERT_TRUE(RunUntil([&] { return players[1]->Matchmaker().IsTheLobbyFull(); }));

    const NakamaMatchmaker& matchmaker = players[1]->Matchmaker();
    EXPECT_EQ(data::PlayerPrefsKeyManager::Get_LastOngoingMatchId(), matchmaker.GetMatchID());
    EXPECT_EQ(matchmaker.GetCleanedMatchID() + ".nakama-node-1", matchmaker.GetMatchID());
    EXPECT_EQ(players[0]->Matchmaker().GetMatchmakingStatus(), NakamaMatchmakingStatus::Started);
    Await(players[0]->Matchmaker().CancelMatchMaking());
    EXPECT_TRUE(AwaitTickets(0));
}

TEST_F(MatchmakingTest, TheRoomDataSurvivesItsReadersUnquoting) {
    // The lambda limits how long the backend stays locked; the lock is released before players
    // connect.
    const std::string uuid = [&] {
        const auto world = standIns.GetBackend().Lock();
        JsonNode& profile = world->players.Create("device");
        profile.Set("profile_name", "سارا \"\\");
        return profile["uuid"].AsString();
    }();
    const TestPlayer& known = AddPlayer(uuid);
    GatherMatch(2);
    const std::string& quoted = known.signals.at(opcode::roomData);
    // The signal is a JSON string whose content is itself JSON, hence two parses. The name's quote
    // and backslash must come through both unchanged.
    const JsonNode room = *JsonNode::Parse(JsonNode::Parse(quoted)->AsString());
    EXPECT_EQ(room["players"].Size(), 2u);
    EXPECT_EQ(room["players"][known.Seat()]["profile_name"].AsString(), "سارا \"\\");
}

TEST_F(MatchmakingTest, OnlyAStaleIdAsksToBeWiped) {
    GatherMatch(2);
    TestPlayer& stranger = AddPlayer();
    EXPECT_EQ(Join(stranger, "unknown"), std::pair(false, true));
    // The stranger is not one of the two gathered players, so this id is as useless to it as an
    // unknown one. The overload below is a passing failure, and the id is kept.
    EXPECT_EQ(Join(stranger, MatchId()), std::pair(false, true));
    service.With([](auto& it) { it.FailNextJoin("Overloaded"); });
    EXPECT_EQ(Join(stranger, MatchId()), std::pair(false, false));
}

TEST_F(MatchmakingTest, ACreatedMatchClosesForAGuestWhenItsOwnerLeaves) {
    TestPlayer& owner = AddPlayer();
    TestPlayer& guest = AddPlayer();
    Await(owner.connection->Connect({}));
    Await(owner.Matchmaker().CreateMatch({}));
    data::Field<data::LastFriendlyRoomName>().SetValue(MatchId());
    ASSERT_TRUE(Join(guest, MatchId()).first);
    guest.Matchmaker().SetMatchMakingStatus(NakamaMatchmakingStatus::Idle);

    server::EventRecorder events;
    // Both departures are handed straight to the guest's connection. A stranger's leaving must
    // raise nothing, so the single event expected below belongs to the owner's. The owner has not
    // really left, and its own table still shows it as host.
    guest.connection->HandleMatchPresenceEvent({.leaves = {{"somebody else"}}});
    guest.connection->HandleMatchPresenceEvent({.leaves = {{owner.connection->GetThisUserUID()}}});
    Settle();
    EXPECT_EQ(events.Take(), std::vector<std::string>{"OnLobbyClosedEvent"});
    EXPECT_EQ(owner.Table(), "0:p0:Host");
}

TEST_F(MatchmakingTest, AMatchThatCannotBeginIsCalledOff) {
    // One of the two joins fails, leaving a lone host. Which player that is isn't fixed, so the
    // check below looks the host up.
    service.With([](auto& it) { it.FailNextJoin("Overloaded"); });
    AddPlayer().FindMatch(2);
    AddPlayer().FindMatch(2);
    ASSERT_TRUE(RunUntil([&] { return players[0]->IsHost() || players[1]->IsHost(); }));
    service.Skip(6);
    Settle();
    EXPECT_EQ(players[players[0]->IsHost() ? 0 : 1]->signals[opcode::startFailed], "nakama");

    players.clear();
    GatherMatch(2);
    // Only one of the two reports its scene ready, so once the limit passes both are told and no
    // commands start.
    players[0]->Send(opcode::sceneReady);
    Settle();
    service.Skip(61);
    EXPECT_TRUE(RunUntilAll([](const TestPlayer& player) { return player.HasHeard(opcode::playersNotReady); }));
    EXPECT_FALSE(players[0]->HasHeard(opcode::startCommands));
}

TEST_F(MatchmakingTest, ASilentHostIsReplacedAndAnAnsweringOneIsNot) {
    StartMatch(3);
    // The answering pass comes first because it leaves host 0 in place for the silent pass to
    // replace with 1.
    for (const bool answers : {true, false}) {
        players[0]->answersProbes = answers;
        service.Skip(6);
        Settle();
        Settle();
        service.Skip(16);
        if (answers) Settle();
        EXPECT_TRUE(RunUntil([&] { return players[2]->Presences().GetHostId() == (answers ? 0 : 1); }));
    }
    EXPECT_TRUE(RunUntil([&] { return players[0]->hasLostMatch; }));
}

TEST_F(MatchmakingTest, AReturnToADesertedMatchMakesTheHostAndEndsAnOldConnection) {
    StartMatch(2);
    service.CutPlayer(players[0]->uuid);
    // The twin shares its uuid with the second player, so its return takes over seat 1 and ends
    // that player's older connection. With the first player cut, the twin also becomes host.
    TestPlayer& twin = AddPlayer(players[1]->uuid);
    bool isBack = false;
    twin.connection->HandleNakamaActivityPrequesites(
        [&] { twin.Matchmaker().RejoinPreviousMatch([&] { isBack = true; }); });
    ASSERT_TRUE(RunUntil([&] { return isBack && twin.IsHost() && players[1]->hasLostMatch; }));
    EXPECT_EQ(twin.Seat(), 1);
}

}  // namespace
}  // namespace dezaz::realtime
