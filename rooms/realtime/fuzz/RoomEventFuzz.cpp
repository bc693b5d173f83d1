/*
 * Feeds arbitrary input to the parsers of the rooms code to find crashes. The text parsers get it
 * raw; if it is also JSON, the event reader and the reply records get the parsed node. Results are
 * discarded, since only surviving the input matters.
 */
#include "engine/fuzz/FuzzTarget.h"
#include "engine/reflect/Json.h"
#include "rooms/realtime/RoomEventReader.h"
#include "rooms/rest/ZezuvEviApi.h"
#include "rooms/service/InviteShareService.h"
#include "rooms/service/PlanTexts.h"
#include "rooms/service/RoomBaseAnalyticsEvents.h"

namespace dezaz::rooms {
namespace {

// The fold converts the reply to each record type in turn, and a failed conversion becomes an
// empty record, so one mismatch does not stop the rest.
template <class... Records>
void ReadAs(const JsonNode& reply) {
    (FromJson<Records>(reply).ValueOr({}), ...);
}

// One payload, read as every event of the room socket, as the backend's replies, as an invitation, and as a plan's
// duration.
struct RoomEventFuzz final : FuzzTarget {
    std::vector<std::string> Seeds() override {
        // Each seed fits a different parser: events, table and list replies, an invitation, and
        // two spellings of a duration. The first fills many fields at once so that many event
        // readers get past their checks.
        return {
            R"({"room_id":"R","lobby_id":"R","initiator":"u1","match_uuid":"m","players":["u1"],
                    "target":{"id":7,"uuid":"u7","player":{"id":7,"uuid":"u7","profile_theme":"gold"},"role":{"name":"god"}},
                    "room":{"room_id":"R","name":"abc","room_type":2,"expiration":"2030-01-01T00:00:00","owner":{"id":1}},
                    "metadata":{"request_uuid":"q","new_tier":"vip_plan","has_god":true,"end_time":"2030-01-01T00:00:00Z"}})",
            R"({"uuid":"t","entry_cost":{"currency":{"id":1},"amount":5},"ready_players":[{"room_player":{"id":7}}]})",
            R"({"count":1,"results":[{"id":1,"room_id":"R","expiration":"2030-01-01T00:00:00","player":{"id":7}}]})",
            "dravok://room/invite?roomId=R%201&deepLinkCode=c#x",
            "1.02:30:00.5",
            "2 ساعت 30 دقیقه"};
    }

    void Run(std::string_view input) override {
        InviteShareService::TryParse(input);
        FormatExpiration(std::string(input));
        RoomBaseAnalyticsEvents::NormalizeDuration(input);
        const JsonNode payload = JsonNode::Parse(input).ValueOr({});
        // Text that is not JSON ends here, after the text parsers have had it.
        if (payload.IsNull()) return;
        const RoomEvents events;
        // A new reader for each input keeps the remembered match from leaking into the next run,
        // so a finding can be reproduced from its input alone.
        RoomEventReader reader(events);
        // Both match names get the same payload, so with an id in it the second one takes the
        // repeat path.
        for (const std::string& name : RoomEventReader::EventNames()) reader.Read(name, payload);
        ReadAs<CreateRoomResponse, GetRoomListResponse, GetMyRoomParticipantsResponse, CanJoinResponse,
               JoinRoomResponse, RoomDto, GetRoomTypesResponse, RoomTypeDto, GetConfigurationResponse, TableResponse,
               TableConfigListResponse, TableJoinRequestListResponse, GodhoodRequestListResponse, BanListResponse,
               ChangePlayerRoleResponse, GetRolesResponse, ReportReasonListResponse, InvitationListResponse,
               RequestsListResponse, PlayerInvitationListResponse, PlayerProfileResponse, PlayerReportResponse>(
            payload);
    }
};

// Registered while the program's statics are initialised, under the name "room_event".
const FuzzRegistration roomEventFuzz("room_event", MakeFuzzTarget<RoomEventFuzz>);

}  // namespace

}  // namespace dezaz::rooms
