#pragma once

#include <algorithm>

#include "data/store/DataFields.h"
#include "engine/loop/MainThread.h"
#include "foundation/ui/testing/MenuTest.h"
#include "realtime/link/testing/TestPlayer.h"
#include "standin/backend/StandIns.h"
#include "standin/realtime/RealtimeServer.h"

namespace dezaz::realtime {

// The client's root and the stand-ins on loopback, with further players as bare connections. The frames keep to real
// time, and the service's clock stands.
class RealtimeTest : public foundation::MenuTest {
protected:
    RealtimeTest();

    NakamaClientSettings Settings() const { return {"http", "127.0.0.1", service.Port(), service.ServerKey()}; }
    // The first is "p0", unless a uuid is given.
    TestPlayer& AddPlayer(std::string uuid = {});
    // Adds players and has them matched; afterwards `players` is in seat order.
    void GatherMatch(int size);
    void StartMatch(int size);
    std::string MatchId() const { return players.front()->Matchmaker().GetMatchID(); }
    // Returns when the service has dealt with all that was sent, and every connected player has heard the result.
    void Settle();

    template <class Test>
    [[nodiscard]] bool RunUntilAll(Test test) {
        return RunUntil(
            [&] { return std::ranges::all_of(players, [&](const auto& player) { return test(*player); }); });
    }

    standin::StandIns standIns;
    standin::RealtimeServer& service = standIns.Companion<standin::RealtimeServer>("realtime");
    std::vector<std::unique_ptr<TestPlayer>> players;
    std::optional<OutsideWork> realTime{std::in_place};
};

}  // namespace dezaz::realtime
