#pragma once

#include <set>

#include "rooms/domain/RoomPorts.h"

namespace dezaz::rooms {
struct ServiceContainer;
}

// The room services on fixed data. Those that a test sets or questions are named here.
namespace dezaz::devtools {

// Fills every gap of the container with a mock, so that nothing in it needs a server.
void AddMockRoomServices(rooms::ServiceContainer& services);

// "room_0001" to "room_0005" are running, closed, expired, refusing and open; "room_0006" is a VIP room.
class MockRoomListServiceImplementation final : public rooms::RoomListService {
public:
    MockRoomListServiceImplementation();

    Task<std::vector<rooms::RoomSummary>> GetActiveRooms() override;
    // The scores are plain offsets.
    Task<rooms::RoomListPage> GetActiveRoomsPage(int pageSize, std::optional<double> maxScore,
                                                 std::optional<double> minScore) override;
    Task<std::optional<rooms::RoomSummary>> GetRoomSummaryByRoomId(std::string roomId) override;
    // The one that he has joined and not left.
    Task<std::optional<rooms::RoomSummary>> GetMyRoom() override;
    Task<int> GetMaxTablePlayers() override { co_return 10; }

private:
    std::vector<rooms::RoomSummary> rooms_;
};

class MockJoinRoomServiceImplementation final : public Object, public rooms::JoinRoomService {
public:
    explicit MockJoinRoomServiceImplementation(std::shared_ptr<rooms::RoomListService> list) : list_(std::move(list)) {}

    Task<rooms::JoinRoomResult> Join(rooms::JoinRoomDto request) override;
    Task<rooms::JoinRoomResult> CanJoin(std::string) override { co_return CanJoinResult; }

    rooms::JoinRoomResult CanJoinResult = rooms::JoinRoomResult::Succeeded();

private:
    std::shared_ptr<rooms::RoomListService> list_;
};

struct MockGetRolesServiceImplementation final : rooms::GetRolesService {
    Task<std::vector<rooms::RoleEntity>> GetRoles() override;
    Task<std::optional<rooms::RoleEntity>> GetMyRole() override;
    Task<rooms::RoleType> GetMyRoleType() override { co_return memberRole; }

    // As a player he is the owner.
    rooms::RoleType memberRole = rooms::RoleType::Player;
};

struct MockRoomReportServiceImplementation final : rooms::RoomReportService {
    Task<std::vector<rooms::RoomReportReason>> GetReportPlayerOptions() override;
    Task<std::vector<rooms::RoomReportReason>> GetRoomReportReasons() override { co_return RoomReportReasons; }
    Task<bool> SubmitPlayerReport(int reportedPlayerId, int reasonId, std::string description) override;
    Task<rooms::RoomReportSubmissionResult> SubmitRoomReport(std::string roomId, int reasonId) override;

    std::vector<rooms::RoomReportReason> RoomReportReasons{{1, "option 1"}, {2, "option 2"}};
    rooms::RoomReportSubmissionResult SubmitRoomReportResult = rooms::RoomReportSubmissionResult::Success;
    std::string LastReportedRoomId, LastPlayerReportDescription;
    std::optional<int> LastReportReasonId, LastReportedPlayerId, LastPlayerReportReasonId;
};

// Nobody ever speaks.
class MockVoiceChatServiceImplementation final : public rooms::VoiceChatService {
public:
    Task<bool> JoinRoom(std::string playerUuid, std::string roomId) override;
    void LeaveRoom() override;
    bool IsMicrophoneEnabled() const override { return microphoneEnabled_; }
    void EnableMicrophone() override { SetMicrophone(true); }
    void DisableMicrophone() override { SetMicrophone(false); }
    void ToggleLocalMicrophone() override;
    void MutePlayerLocally(const std::string& logicalId) override { SetMuted(logicalId, true); }
    void UnmutePlayerLocally(const std::string& logicalId) override { SetMuted(logicalId, false); }
    bool IsPlayerMutedLocally(const std::string& logicalId) const override;

    int JoinRoomCallCount = 0, LeaveRoomCallCount = 0;
    std::string LastJoinedPlayerUuid, LastJoinedRoomId;

private:
    void SetMicrophone(bool isEnabled);
    void SetMuted(const std::string& logicalId, bool isMuted);

    bool microphoneEnabled_ = true;
    std::set<std::string> mutedPlayers_;
};

}  // namespace dezaz::devtools
