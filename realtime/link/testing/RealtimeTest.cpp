#include "realtime/link/testing/RealtimeTest.h"

#include "foundation/locator/ServiceLocator.h"
#include "server/request/ServerConnection.h"

namespace dezaz::realtime {

RealtimeTest::RealtimeTest() {
    service.StopClock();
    foundation::ServiceLocator::Find<server::ServerConnection>().SetUrl(standIns.GetBackend().Address());
    data::Field<data::NakamaScheme>().SetValue("http");
    data::Field<data::NakamaIP>().SetValue("127.0.0.1");
    data::Field<data::NakamaPort>().SetValue(service.Port());
    data::Field<data::NakamaServerKey>().SetValue(service.ServerKey());
}

TestPlayer& RealtimeTest::AddPlayer(std::string uuid) {
    // Numbered by the players already there: after one player, whatever his uuid, the next is
    // "p1".
    if (uuid.empty()) uuid = Format("p{}", players.size());
    return *players.emplace_back(std::make_unique<TestPlayer>(std::move(uuid), Settings()));
}

void RealtimeTest::GatherMatch(int size) {
    while (std::ssize(players) < size) AddPlayer();
    for (const auto& player : players) player->FindMatch(size);
    ASSERT_TRUE(RunUntilAll([](const TestPlayer& player) { return player.HasHeard(opcode::roomData); }));
    // The service deals the seats, so until this sort an index into `players` says nothing about
    // the seat.
    std::ranges::sort(players, {}, &TestPlayer::Seat);
}

void RealtimeTest::StartMatch(int size) {
    GatherMatch(size);
    for (const auto& player : players) player->Send(opcode::sceneReady);
    ASSERT_TRUE(RunUntilAll([](const TestPlayer& player) { return player.HasHeard(opcode::startCommands); }));
}

void RealtimeTest::Settle() {
    // The first round trip flushes what each player sent; the second, what the service made of it.
    for (int round = 0; round < 2; ++round) {
        int open = 0;
        for (const auto& player : players) {
            // A player who is cut off has nothing to flush, and he must not hold up the round.
            if (!player->connection->IsConnected()) continue;
            ++open;
            player->connection->GetSocket().Rpc("get_utc_time", {}, [&open](const auto&) { --open; });
        }
        ASSERT_TRUE(RunUntil([&] { return open == 0; }));
    }
}

}  // namespace dezaz::realtime
