/*
 * Feeds event names and JSON payloads to RoomEventReader and checks which signals of RoomEvents
 * fire and what they carry. The fixture connects handlers that write into heard and room, so a
 * test reads the outcome from those two fields. Read takes heard and leaves it empty, so an empty
 * result means that no connected signal wrote a text for that payload. The room field is not reset
 * and keeps what the last update put there.
 */
#include "engine/base/Strings.h"
#include "engine/testing/EngineTest.h"
#include "rooms/realtime/RoomEventReader.h"

namespace dezaz::rooms {
namespace {

class RoomEventReaderTest : public EngineTest {
protected:
    RoomEventReaderTest() {
        // These five share one event type, so one handler serves them; heard does not tell which
        // of them fired.
        for (auto* signal : {&events.MemberJoined, &events.MemberKicked, &events.PlayerGrantedSeat,
                             &events.TableJoinRequestRejected, &events.RoomFeePaid}) {
            signal->Connect([this](const RoomMemberChangeEvent& event) {
                heard = Format("{} {}/{}", event.RoomId, event.Player.Uuid, event.Player.Id);
            });
        }
        events.MatchMade.Connect([this](const MatchMadeEvent& event) { heard = event.MatchUuid; });
        events.RoomInfoUpdated.Connect([this](const RoomInfoUpdatedEvent& event) { room = event.Room; });
    }

    std::string Read(const char* name, const char* payload) {
        // The signal has to fire before this call returns, because heard is taken right after it.
        reader.Read(name, *JsonNode::Parse(payload));
        return std::exchange(heard, {});
    }

    // Must stand above reader, which is handed this object while it is being constructed.
    RoomEvents events;
    RoomEventReader reader{events};
    std::string heard;
    RoomSummary room;
};

TEST_F(RoomEventReaderTest, FindsRoomAndMemberOrDropsTheEvent) {
    // The room comes from room_id, or from lobby_id when room_id is null or, like 44, not a
    // string. A target with id 0 and no uuid, or a blank initiator, drops the event.
    const char* const cases[][3] = {
        {"member_joined", R"({"room_id":"R","lobby_id":"L","target":{"player":{"id":7,"uuid":"u"}}})", "R u/7"},
        {"member_joined", R"({"room_id":null,"lobby_id":"L","target":{"player":{"uuid":"u"}}})", "L u/0"},
        {"member_joined", R"({"room_id":"R","target":{"player":{"id":[]}}})", ""},
        {"member_joined", "null", ""},
        {"member_kicked", R"({"room_id":"R","target":"u"})", "R u/0"},
        {"member_kicked", R"({"room_id":"R","target":{"id":0}})", ""},
        {"room_table_member_granted_seat", R"({"room_id":44,"lobby_id":"L","initiator":"i"})", "L i/0"},
        {"room_table_request_reject", R"({"room_id":"R","initiator":"i","target":{"id":7,"uuid":"u"}})", "R u/7"},
        {"room_table_paid", R"({"room_id":"R","initiator":" "})", ""},
        {"match_made", R"({"match_uuid":"m"})", "m"},
        {"match_made_broadcast", R"({"match_uuid":"M"})", ""},
        {"match_made", R"({"match_uuid":"n"})", "n"},
    };
    for (const auto& [name, payload, expected] : cases) EXPECT_EQ(Read(name, payload), expected) << payload;
}

TEST_F(RoomEventReaderTest, APartialUpdateStatesOnlyWhatItSays) {
    Read("room_updated", R"({"room_id":"R","metadata":{"has_god":true,"table_player_added":false,
                             "end_time":"2031-01-01T00:00:00Z","new_expiration":"2030-01-01T00:00:00Z"}})");
    EXPECT_EQ(room.RoomId, "R");
    EXPECT_EQ(room.HasGodState, true);
    // A table_player_added of false counts one participant down.
    EXPECT_EQ(room.TableParticipantCountDelta, -1);
    // With both times given, new_expiration (2030) wins over end_time (2031).
    EXPECT_EQ(room.EndTime.ToCivil().year, 2030);
    EXPECT_FALSE(room.HasRecord || room.StatedStatus || room.StatedJoinType || room.StatedDeepLink || room.StatedVip);

    Read(
        "room_updated",
        R"({"room":{"room_id":"R","room_type":2,"state":"ready"},"metadata":{"new_tier":"normal","join_type":"PRIVATE"}})");
    EXPECT_EQ(room.StatedVip, false);
    EXPECT_EQ(room.StatedJoinType, JoinType::Private);
    EXPECT_TRUE(room.IsReadyToPlay);
}

}  // namespace

}  // namespace dezaz::rooms
