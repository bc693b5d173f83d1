/*
 * Sends presence tables as JSON text through a table and its handler, then checks the callbacks
 * and slots that result. Receive is the common path: it writes the rows, updates the table, runs
 * the handler and hands back what the callbacks noted in heard. The table lives on between calls,
 * so a later Receive builds on the seats laid out by earlier ones.
 */
#include "engine/json/JsonNode.h"
#include "engine/testing/EngineTest.h"
#include "realtime/link/BaseGameSpecificPresenceChangeHandler.h"

namespace dezaz::realtime {
namespace {

using enum AgentStatus;

class PresenceTableTest : public EngineTest {
protected:
    struct Handler final : BaseGameSpecificPresenceChangeHandler {
        Handler() : BaseGameSpecificPresenceChangeHandler(nullptr, false) {}
        // Takes the host's path for every update, so the host callbacks registered by the fixture
        // can fire.
        void MatchPresenceHasBeenUpdatedCallback(const Table& table) override { HandlePresenceUpdateAsHost(table); }
    };

    PresenceTableTest() {
        handler.RegisterOnLeaveCallbackForHost([this](int seat) { heard += Format("left {};", seat); });
        handler.RegisterOnRejoinCallbackForHost([this](int seat) { heard += Format("back {};", seat); });
        handler.RegisterOnSpectatorJoinCallbackForHost([this](int seat) { heard += Format("watches {};", seat); });
    }

    std::string Receive(const std::vector<MatchPresenceTableItem>& rows) {
        JsonNode text = JsonNode::Array();
        for (const auto& row : rows) {
            text.Add({{"user_id", row.uid},
                      {"user_username", row.username},
                      {"logical_id", row.logicalId},
                      {"user_stat", static_cast<int>(row.currentStatus)},
                      {"prev_user_stat", static_cast<int>(row.previousStatus)}});
        }
        table.UpdateTheTableBasedOnReceivedString(text.Dump());
        handler.MatchPresenceHasBeenUpdatedCallback(table);
        // Empties heard as it returns it, so the next call reports its own callbacks alone.
        return std::exchange(heard, {});
    }

    std::string Slots() const {
        std::string names;
        // An empty slot shows as a dash, which keeps the later names in position.
        for (const auto& row : table.GetPresencesTable()) names += row ? row->username : "-";
        return names;
    }

    MatchPresencesTableDataStructure table;
    Handler handler;
    std::string heard;
};

TEST_F(PresenceTableTest, ReportsLeavingReturningAndWatching) {
    // The first table reports nothing, although seat 1 is already listed as going from NonHost to
    // Offline.
    EXPECT_EQ(Receive({{0, "1", "a", Host}, {1, "2", "b", Offline, NonHost}, {2, "3", "c", NonHost}}), "");
    EXPECT_FALSE(Handler::HasHostChanged(table.GetPresencesTable()));

    // Seat 0 goes from Host to Offline, giving "left 0"; seat 1 goes from Offline to NonHost,
    // giving "back 1". Two watchers arrive, but only 13 is reported. Watchers take no slot, so
    // Slots() remains "abc".
    EXPECT_EQ(Receive({{0, "1", "a", Offline, Host},
                       {1, "new", "b", NonHost, Offline},
                       {2, "3", "c", Host, NonHost},
                       {13, "4", "s", Spectator},
                       {14, "5", "s", Spectator}}),
              "left 0;back 1;watches 13;");
    EXPECT_TRUE(Handler::HasHostChanged(table.GetPresencesTable()));
    EXPECT_EQ(HostIdOf(table.GetPresencesTable()), 2);
    EXPECT_EQ(table.GetPresencesTable()[1]->uid, "new");
    EXPECT_EQ(Slots(), "abc");
}

TEST_F(PresenceTableTest, SeatsNeedNotBePositions) {
    // The first table fixes the order: seat 2 gets slot 0, seat 0 slot 1 and seat 1 slot 2.
    // Leaving out seat 0 empties the middle slot, and a newcomer in seat 0 fills it again even
    // though its row comes last.
    Receive({{2, "1", "a", Host}, {0, "2", "b", NonHost}, {1, "3", "c", NonHost}});
    Receive({{2, "1", "a", Host, Host}, {1, "3", "c", NonHost, NonHost}});
    EXPECT_EQ(Slots(), "a-c");
    Receive({{2, "1", "a", Host, Host}, {1, "3", "c", NonHost, NonHost}, {0, "4", "d", NonHost}});
    EXPECT_EQ(Slots(), "adc");

    // Changed seats name a position beyond the table, one before it, and a slot that this table empties.
    EXPECT_EQ(
        Receive({{40, "1", "a", Offline, Host}, {-7, "4", "d", Offline, NonHost}, {0, "3", "c", Offline, NonHost}}),
        "");
}

TEST_F(PresenceTableTest, AnUnreadableTableChangesNothing) {
    Receive({{0, "1", "a", Host}, {13, "2", "s", Spectator}});
    // The last text has a readable list, but its second row holds a number beyond 32 bits. Slots()
    // must still show "a" and not "b", so nothing may be taken over halfway.
    for (const char* text : {"", "{}", R"([{"user_username":"b"},{"logical_id":99999999999}])"}) {
        EXPECT_THROW(table.UpdateTheTableBasedOnReceivedString(text), Error) << text;
    }
    EXPECT_EQ(Slots(), "a");
    EXPECT_EQ(table.GetSpectatorTable().size(), 1u);
}

TEST_F(PresenceTableTest, AClientCanAskForTheWatchersOfATable) {
    Receive({{0, "1", "a", Host}, {13, "2", "s", Spectator}});
    handler.RegisterOnJoinedNewSpectatorCallbackForClient([this](int seat) { heard += Format("{}", seat); });
    handler.HandleJoinSpectator(table);
    // Receive has already emptied heard, so this text comes from the client callback alone.
    EXPECT_EQ(heard, "13");
    EXPECT_FALSE(Handler::JoinSpectator(table.GetSpectatorTable(), 0));
}

}  // namespace
}  // namespace dezaz::realtime
