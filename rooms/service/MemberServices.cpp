// Roles, moderation, requests and reports.
#include "rooms/app/ServiceContainer.h"
#include "rooms/service/BackendServices.h"

namespace dezaz::rooms {
namespace {

// Takes the reply by value, so the coroutine keeps it while it waits. The status and error text
// are dropped: callers learn only yes or no.
template <class T>
Task<bool> Succeeds(Reply<T> reply) {
    co_return (co_await reply).Success;
}

// Turns a failure into a default value, so callers cannot tell it from an empty answer. Use it
// only where that is acceptable.
template <class T>
Task<T> DataOrEmpty(Reply<T> reply) {
    co_return (co_await reply).Data.value_or(T());
}

class GetRolesServiceImplementation final : public BackendService<GetRolesService> {
public:
    using BackendService::BackendService;

    // The three readers treat a failure differently: the list comes back empty, the role is
    // absent, and the role type is whatever the name of a default role maps to.
    Task<std::vector<RoleEntity>> GetRoles() override { return DataOrEmpty(api->GetRoles()); }
    Task<std::optional<RoleEntity>> GetMyRole() override { co_return (co_await api->GetMyRole()).Data; }
    Task<RoleType> GetMyRoleType() override { co_return ToRoleType((co_await DataOrEmpty(api->GetMyRole())).Name); }
};

class PlayerRoleActionServiceImplementation final : public BackendService<PlayerRoleActionService> {
public:
    using BackendService::BackendService;

    Task<bool> KickPlayer(int playerId) override { return Succeeds(api->KickPlayer({playerId})); }
    Task<bool> BanPlayer(int playerId) override { return Succeeds(api->Ban(playerId)); }
    Task<bool> AddFriend(int playerId) override { return Succeeds(api->AddFriend(playerId)); }

    // Throws unless the answer holds the member, the role and its permissions, so a caller may
    // read the permissions of the returned role without a check. The role returned is the
    // backend's, not the one asked for.
    Task<RoleEntity> ChangePlayerRole(int playerId, RoleType role) override {
        const auto member = co_await api->ChangePlayerRole({playerId, std::string(WireName(role))});
        Expect(member.Data && member.Data->Role && member.Data->Role->Permission, "{}", FailureText(member));
        co_return *member.Data->Role;
    }

    // An unreadable profile is an empty answer here and does not throw.
    Task<std::optional<PlayerDto>> GetProfile(int playerId) override {
        co_return (co_await api->GetPlayerProfile(playerId)).Data;
    }
};

class RoomRequestsServiceImplementation final : public BackendService<RoomRequestsService> {
public:
    using BackendService::BackendService;

    Task<std::vector<PlayerDto>> GetRequests() override {
        const RequestsListResponse requests = co_await DataOrEmpty(api->GetRoomRequestList());
        std::vector<PlayerDto> players;
        for (const RequestItemDto& request : requests.Results) {
            // A request that names no requester is skipped, so there may be fewer players than
            // requests.
            if (request.Requester) players.push_back(*request.Requester);
        }
        co_return players;
    }
};

class RoomReportServiceImplementation final : public BackendService<RoomReportService> {
public:
    using BackendService::BackendService;

    Task<std::vector<RoomReportReason>> GetReportPlayerOptions() override {
        const auto listed = co_await DataOrEmpty(api->GetPlayerReportReasons());
        std::vector<RoomReportReason> reasons;
        for (const PlayerReportReasonResponse& reason : listed) {
            // Takes the first text that is present: without a name, a title "Spam" is shown.
            // Presence alone counts, so an empty name still wins over a title. With none of the
            // three the reason stays in the list with an empty text, and its id can still be sent.
            reasons.push_back(
                {reason.Id, reason.Name.value_or(reason.Title.value_or(reason.Description.value_or("")))});
        }
        co_return reasons;
    }

    // Room reasons have a list and ids of their own, fetched by another call than those for
    // players. The ids given here belong with SubmitRoomReport.
    Task<std::vector<RoomReportReason>> GetRoomReportReasons() override {
        const ReportReasonListResponse listed = co_await DataOrEmpty(api->GetReportReasons());
        std::vector<RoomReportReason> reasons;
        for (const ReportReasonResponse& reason : listed.Results) reasons.push_back({reason.Id, reason.Name});
        co_return reasons;
    }

    Task<bool> SubmitPlayerReport(int reportedPlayerId, int reasonId, std::string description) override {
        // The backend takes a list of reasons, so the single one is wrapped.
        return Succeeds(api->CreatePlayerReport({description, reportedPlayerId, {reasonId}}));
    }

    Task<RoomReportSubmissionResult> SubmitRoomReport(std::string roomId, int reasonId) override {
        using enum RoomReportSubmissionResult;
        const auto report = co_await api->ReportRoom(roomId, {reasonId});
        // A 409 tells that the room was reported before. Other failures, a lost answer among them,
        // are Failed.
        co_return report.Success ? Success : report.StatusCode == 409 ? AlreadyReported : Failed;
    }
};

}  // namespace

// The four services share one client, and with it whatever that client keeps.
void AddMemberServices(ServiceContainer& services) {
    Provide<GetRolesServiceImplementation>(services.getRolesService, services.api);
    Provide<PlayerRoleActionServiceImplementation>(services.playerRoleActionService, services.api);
    Provide<RoomRequestsServiceImplementation>(services.roomRequestsService, services.api);
    Provide<RoomReportServiceImplementation>(services.roomReportService, services.api);
}

}  // namespace dezaz::rooms
