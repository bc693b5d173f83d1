#pragma once

#include "engine/async/Task.h"
#include "rooms/domain/RoomEvents.h"
#include "rooms/domain/RoomValues.h"
#include "rooms/rest/RoomRecords.h"

// The services behind the room screens. A refusal is an answer (false, absent, empty) unless "fails" says that the
// task throws the server's text.
namespace dezaz::rooms {

using RoleEntity = RoleDto;
using PermissionEntity = PermissionDto;

struct RoomPort {
    virtual ~RoomPort() = default;
};

struct CreateRoomService : RoomPort {
    // Absent for a request that is not valid. Fails with a CreateRoomException when the server refuses.
    virtual Task<std::optional<RoomSummary>> CreateRoom(CreateRoomDto room) = 0;
};

struct JoinRoomService : RoomPort {
    // Also enters the room's channel and writes the marker. Fails when a connection cannot be made.
    virtual Task<JoinRoomResult> Join(JoinRoomDto room) = 0;
    virtual Task<JoinRoomResult> CanJoin(std::string roomId) = 0;
};

struct DeepLinkJoinRoomService : RoomPort {
    // Fails.
    virtual Task<RoomSummary> JoinRoomWithDeepLink(std::string roomId, std::string deepLinkCode) = 0;
};

struct RoomListService : RoomPort {
    // These three fail.
    virtual Task<std::vector<RoomSummary>> GetActiveRooms() = 0;
    virtual Task<RoomListPage> GetActiveRoomsPage(int pageSize, std::optional<double> maxScore = {},
                                                  std::optional<double> minScore = {}) = 0;
    virtual Task<std::optional<RoomSummary>> GetRoomSummaryByRoomId(std::string roomId) = 0;
    virtual Task<std::optional<RoomSummary>> GetMyRoom() = 0;
    virtual Task<int> GetMaxTablePlayers() = 0;
};

struct RoomSettingsService : RoomPort {
    // Of the caller's own room for a blank id. Fails.
    virtual Task<RoomSummary> GetRoomData(std::string roomId) = 0;
    // A failure holds the server's text, which may be empty.
    virtual Task<Result<>> UpdateRoom(UpdateRoomDto room) = 0;
    virtual Task<Result<>> RenameRoom(std::string roomId, std::string name) = 0;
    virtual Task<Result<>> DeleteRoom() = 0;
    // An owner who exits keeps his room; OwnerLeave passes it on.
    virtual Task<Result<>> ExitRoom() = 0;
    virtual Task<Result<>> OwnerLeave() = 0;
};

struct RoomPlanService : RoomPort {
    // Fails.
    virtual Task<std::vector<PlanDetail>> GetPlans() = 0;
    virtual Task<RoomUpgradeResult> UpgradeRoom(std::string roomId, int priceOptionId) = 0;
};

struct RoomSaleService : RoomPort {
    virtual Task<std::optional<RoomSale>> GetRoomSale(bool isVipRoom) = 0;
};

struct RoomReportService : RoomPort {
    virtual Task<std::vector<RoomReportReason>> GetReportPlayerOptions() = 0;
    virtual Task<std::vector<RoomReportReason>> GetRoomReportReasons() = 0;
    virtual Task<bool> SubmitPlayerReport(int reportedPlayerId, int reasonId, std::string description) = 0;
    virtual Task<RoomReportSubmissionResult> SubmitRoomReport(std::string roomId, int reasonId) = 0;
};

struct RoomRequestsService : RoomPort {
    // Those who ask to enter the caller's room.
    virtual Task<std::vector<PlayerDto>> GetRequests() = 0;
};

struct GetRolesService : RoomPort {
    virtual Task<std::vector<RoleEntity>> GetRoles() = 0;
    virtual Task<std::optional<RoleEntity>> GetMyRole() = 0;
    virtual Task<RoleType> GetMyRoleType() = 0;
};

struct PlayerRoleActionService : RoomPort {
    virtual Task<bool> KickPlayer(int playerId) = 0;
    virtual Task<bool> BanPlayer(int playerId) = 0;
    virtual Task<bool> AddFriend(int playerId) = 0;
    // Fails.
    virtual Task<RoleEntity> ChangePlayerRole(int playerId, RoleType role) = 0;
    virtual Task<std::optional<PlayerDto>> GetProfile(int playerId) = 0;
};

struct GetWalletService : RoomPort {
    virtual Task<std::vector<WalletCurrency>> GetWallet() = 0;
};

struct GetProfileInventoryService : RoomPort {
    virtual Task<std::vector<std::string>> GetOwnedEmoteIds() = 0;
    // From a sticker's picture to the name under which it is sent.
    virtual Task<ByItem<std::string>> GetStickerSendIdentifiersByAssetId() = 0;
    virtual Task<ByItem<int>> GetEmoteCouponAmounts() = 0;
};

struct EmoteService : RoomPort {
    virtual std::vector<EmoteDto> GetItems() = 0;
};

struct StickersService : RoomPort {
    virtual std::vector<std::string> GetItems() = 0;
};

// The room socket. It remembers the room that was joined last, and joins it again with every connection.
struct ZezuvEviRealtimeConnection : RoomPort {
    virtual bool IsConnected() const = 0;
    virtual std::string LastJoinedRoomId() const = 0;
    // Fails when the server cannot be reached or refuses.
    virtual Task<> Connect() = 0;
    virtual void Disconnect(bool leaveRoom) = 0;
    // Throws for a blank id.
    virtual void JoinRoom(const std::string& roomId) = 0;
    virtual void LeaveRoom(const std::string& roomId) = 0;

    RoomEvents events;
};

struct GameServerConnection : RoomPort {
    virtual bool IsConnected() const = 0;
    // Fails when the server cannot be reached.
    virtual Task<> ConnectAsync() = 0;
    virtual void Disconnect() = 0;
};

// Members go by their uuid.
struct VoiceChatService : RoomPort {
    virtual Task<bool> JoinRoom(std::string playerUuid, std::string roomId) = 0;
    virtual void LeaveRoom() = 0;
    virtual bool IsMicrophoneEnabled() const = 0;
    virtual void EnableMicrophone() = 0;
    virtual void DisableMicrophone() = 0;
    virtual void ToggleLocalMicrophone() { IsMicrophoneEnabled() ? DisableMicrophone() : EnableMicrophone(); }
    virtual void MutePlayerLocally(const std::string& logicalId) = 0;
    virtual void UnmutePlayerLocally(const std::string& logicalId) = 0;
    virtual bool IsPlayerMutedLocally(const std::string& logicalId) const = 0;

    Signal<const std::string&, bool> OnPlayerSpeakingChanged;
    // The microphone or somebody's muting has changed.
    Signal<> OnStateChanged;
};

}  // namespace dezaz::rooms
