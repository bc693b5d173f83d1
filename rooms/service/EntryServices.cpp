// Listing, creating and joining rooms.
#include "engine/loop/Time.h"
#include "engine/reflect/Json.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/domain/RoomRules.h"
#include "rooms/service/BackendServices.h"
#include "rooms/service/RoomEntry.h"
#include "rooms/service/RoomMarkers.h"
#include "rooms/service/RoomSummaryMapper.h"

namespace dezaz::rooms {
namespace {

class RoomListServiceImplementation final : public BackendService<RoomListService> {
public:
    using BackendService::BackendService;

    // Takes the first ten without score limits and drops the scores that lead to other pages.
    Task<std::vector<RoomSummary>> GetActiveRooms() override {
        co_return (co_await GetActiveRoomsPage(10, {}, {})).Rooms;
    }

    // A page that cannot be loaded throws, but a missing table configuration does not: the seats
    // then fall back to a default.
    Task<RoomListPage> GetActiveRoomsPage(int pageSize, std::optional<double> maxScore,
                                          std::optional<double> minScore) override {
        const auto page = co_await api->GetRoomList(pageSize, maxScore, minScore);
        Expect(page.Data, "{}", FailureText(page, "Failed to load room list page"));
        // Asked once for the whole page, and after the page, so a failed page costs no second
        // request.
        const int seats = co_await GetMaxTablePlayers();
        std::vector<RoomSummary> rooms;
        for (const GetRoomListItemResponse& room : page.Data->Results) {
            rooms.emplace_back(RoomSummaryMapper::FromRoomListItem(room)).MaxTableParticipants = seats;
        }
        // The ordering sees just this page, so a VIP room on a later page does not move up to an
        // earlier one. The two scores go back to the caller as the limits for the neighbouring
        // pages.
        co_return {RoomListOrdering::VipFirst(std::move(rooms)), page.Data->NextMaxScore, page.Data->PreviousMinScore};
    }

    // Throws when the room cannot be read, so the answer is not empty in practice. GetMyRoom below
    // differs: there a failure and having no room both give an empty answer.
    Task<std::optional<RoomSummary>> GetRoomSummaryByRoomId(std::string roomId) override {
        const auto room = co_await api->GetRoomById(roomId);
        Expect(room.Data, "{}", FailureText(room));
        co_return RoomSummaryMapper::FromRoomResponse(*room.Data);
    }

    Task<std::optional<RoomSummary>> GetMyRoom() override {
        const auto room = co_await api->GetMyRoom();
        if (!room.Data) co_return std::nullopt;
        co_return RoomSummaryMapper::FromRoomResponse(*room.Data);
    }

    Task<int> GetMaxTablePlayers() override {
        const auto table = co_await api->GetTableConfigList();
        // Without a configuration, the default of a fresh RoomSummary is used, the same number a
        // summary has before its seats are set.
        co_return table.Data ? table.Data->MaxPlayer : RoomSummary().MaxTableParticipants;
    }
};

class CreateRoomServiceImplementation final : public Object, public CreateRoomService {
public:
    explicit CreateRoomServiceImplementation(RoomEntry entry) : entry_(std::move(entry)) {}

    // Empty only for a wish that fails validation, in which case nothing is sent. Later failures
    // are thrown as CreateRoomException or come out of joining the channel.
    Task<std::optional<RoomSummary>> CreateRoom(CreateRoomDto wish) override {
        // He pays for it, so the markers must be written whatever becomes of the screen that asked.
        const auto self = Shared(this);
        if (!ValidateCreateRoomUseCase::Validate(wish).IsValid()) co_return std::nullopt;
        const auto made = co_await entry_.api->CreateRoom(BuildRequest(wish));
        std::optional<GetRoomResponse> record = made.Data;
        // Status 0 means that no answer arrived, so the room may exist all the same. If it is
        // found, the creation goes on as if it had been answered.
        if (made.StatusCode == 0) record = co_await FindOwnRoom(wish.RoomName);
        // A refusal ends here. A success without a record, or with an empty room id, goes on to
        // the next check.
        if (!made.Success && !record) throw BuildError(made.StatusCode, made.Error);
        if (!record || record->RoomId.empty())
            throw CreateRoomException(made.StatusCode, {}, "Created room has no id.");
        RoomSummary room = RoomSummaryMapper::FromRoomResponse(*record);
        // Either side can switch the link on: a record that says false does not undo what was
        // wished for.
        room.CanJoinViaDeepLink |= wish.DeepLinkAvailability;
        // Both markers are written before the channel is joined, so they remain if joining throws.
        RoomOwnerPrefs::SetOwnerRoomId(room.RoomId);
        RoomMembershipPrefs::SetJoinedRoomId(room.RoomId);
        co_await RoomEntry::JoinChannel(entry_, room.RoomId);
        co_return room;
    }

private:
    // Perhaps only the answer was lost. Then the room is paid for, and another try would be refused.
    Task<std::optional<GetRoomResponse>> FindOwnRoom(std::string name) {
        // A kept answer may date from before the creation and would hide the new room.
        entry_.api->InvalidateMyRoomCache();
        const auto room = co_await entry_.api->GetMyRoom();
        // Compares the names, so that another room the player already had is not taken for the new
        // one.
        if (!room.Data || room.Data->Name != name) co_return std::nullopt;
        co_return room.Data;
    }

    static CreateRoomRequest BuildRequest(const CreateRoomDto& wish) {
        CreateRoomRequest request{wish.RoomName, wish.RoomTypeName, wish.PlanId, std::string(WireName(wish.JoinType)),
                                  wish.DeepLinkAvailability};
        // A password typed before the player switched to another join type is not sent.
        if (wish.JoinType == JoinType::Private) request.Password = wish.Password;
        return request;
    }

    // The error text is read as JSON when it can be. For a plain text such as "busy" the code
    // stays empty and the text itself becomes the message, as it also does when the detail is
    // blank.
    static CreateRoomException BuildError(int status, const std::string& text) {
        const ErrorResponse error = FromJsonText<ErrorResponse>(text).ValueOr({});
        return {status, error.Code, IsBlank(error.Detail) ? text : error.Detail};
    }

    RoomEntry entry_;
};

class JoinRoomServiceImplementation final : public Object, public JoinRoomService {
public:
    explicit JoinRoomServiceImplementation(RoomEntry entry) : entry_(std::move(entry)) {}

    // The game server comes first: if connecting throws, the backend has not been asked and the
    // player is in no new room. A blank password takes the plain way in.
    Task<JoinRoomResult> Join(JoinRoomDto room) override {
        co_await entry_.ConnectGameServer();
        const auto joined =
            co_await (IsBlank(room.Password) ? entry_.api->JoinRoom(room.RoomId)
                                             : entry_.api->JoinRoomWithPassword(room.RoomId, {room.Password}));
        const JoinRoomFailureReason reason = ReasonOf(joined.StatusCode);
        // Being in the room already counts as joined, since the channel and the marker are still
        // needed. After a success the reason is merely Unknown and is ignored.
        if (!joined.Success && reason != JoinRoomFailureReason::AlreadyInRoom)
            co_return JoinRoomResult::Failed(reason, joined.Error);
        // Here the marker comes after the channel, so a failed channel leaves the old marker in
        // place.
        co_await RoomEntry::JoinChannel(entry_, room.RoomId);
        RoomMembershipPrefs::SetJoinedRoomId(room.RoomId);
        co_return JoinRoomResult::Succeeded();
    }

    // Just asks, without connecting or joining. A 409 is a failure here, whereas Join goes on
    // after it.
    Task<JoinRoomResult> CanJoin(std::string roomId) override {
        const auto answer = co_await entry_.api->CanJoin(roomId);
        co_return answer.Success ? JoinRoomResult::Succeeded()
                                 : JoinRoomResult::Failed(ReasonOf(answer.StatusCode), answer.Error);
    }

private:
    static JoinRoomFailureReason ReasonOf(int status) {
        switch (status) {
            case 404: return JoinRoomFailureReason::NotFound;
            case 406: return JoinRoomFailureReason::RoomIsFull;
            case 409: return JoinRoomFailureReason::AlreadyInRoom;
            case 422: return JoinRoomFailureReason::RoomIsNotOpenType;
            default: return JoinRoomFailureReason::Unknown;
        }
    }

    RoomEntry entry_;
};

class DeepLinkJoinRoomServiceImplementation final : public BackendService<DeepLinkJoinRoomService> {
public:
    using BackendService::BackendService;

    // The answer names no host.
    Task<RoomSummary> JoinRoomWithDeepLink(std::string roomId, std::string deepLinkCode) override {
        // Sends the request and maps the answer, but unlike Join it touches neither the channel
        // nor the joined marker. The room id stands in for the host's name, and an expiration that
        // cannot be parsed becomes the present moment.
        const auto joined = co_await api->JoinRoomWithDeepLink(roomId, {deepLinkCode});
        Expect(joined.Data, "{}", FailureText(joined));
        const RoomDto& room = *joined.Data;
        co_return {.RoomId = room.RoomId,
                   .Name = room.Name,
                   .HostName = room.RoomId,
                   .MemberCount = room.MemberCount,
                   .JoinType = RoomSummaryMapper::FromRoomType(room.RoomType, room.JoinType),
                   .EndTime = ServerTime::Parse(room.Expiration).value_or(Time::UtcNow()),
                   .CanJoinViaDeepLink = room.DeeplinkAvailability,
                   .DeepLinkCode = room.DeeplinkCode};
    }
};

}  // namespace

void AddEntryServices(ServiceContainer& services) {
    // Creating and joining each get their own copy of this entry. It takes the connections as they
    // are now, so they must be set before this call.
    const RoomEntry entry{services.api, services.connection, services.gameServer};
    Provide<RoomListServiceImplementation>(services.roomListService, services.api);
    Provide<CreateRoomServiceImplementation>(services.createRoomService, entry);
    Provide<JoinRoomServiceImplementation>(services.joinRoomService, entry);
    Provide<DeepLinkJoinRoomServiceImplementation>(services.deepLinkJoinRoomService, services.api);
}

}  // namespace dezaz::rooms
