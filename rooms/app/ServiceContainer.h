#pragma once

#include "rooms/app/BootstrapData.h"
#include "rooms/domain/RoomPorts.h"
#include "rooms/rest/ZezuvEviApi.h"
#include "rooms/service/InviteShareService.h"
#include "rooms/service/RoomInfoService.h"
#include "rooms/service/ToastService.h"

namespace dezaz::rooms {

class CreateRoomNavigation;
class RoomListNavigation;
class RoomLobbyNavigation;
class RoomSettingsNavigation;

// The room feature's services. They hold one player's token, and are built anew after a pause, a match and a change
// of account. None is null once it is built.
struct ServiceContainer {
    void ApplyConfiguration(const GetConfigurationResponse& configuration);
    // Connects the game server and the room socket, and joins the room's channel. Fails when one cannot be reached.
    Task<> EnterRoom(std::string roomId) const;
    // Opens the room socket if it is down. A failure is only logged.
    Task<> ConnectForNews() const;
    // The room that he has just entered. Absent when it cannot be read.
    Task<std::optional<RoomSummary>> ReadJoinedRoom(std::string roomId) const;

    AuthenticatedPlayerContext player;
    bool isRoomNameReadonly = true;

    std::shared_ptr<ZezuvEviApi> api;
    std::shared_ptr<ZezuvEviRealtimeConnection> connection;
    // The connection's.
    std::shared_ptr<RoomEvents> events;
    std::shared_ptr<GameServerConnection> gameServer;
    std::shared_ptr<VoiceChatService> voiceChat;
    std::shared_ptr<ToastService> toast;

    std::shared_ptr<RoomListService> roomListService;
    std::shared_ptr<RoomInfoService> roomInfoService;
    std::shared_ptr<CreateRoomService> createRoomService;
    std::shared_ptr<JoinRoomService> joinRoomService;
    std::shared_ptr<DeepLinkJoinRoomService> deepLinkJoinRoomService;
    std::shared_ptr<RoomSettingsService> roomSettingsService;
    std::shared_ptr<RoomPlanService> roomPlanService;
    std::shared_ptr<RoomSaleService> roomSaleService;
    std::shared_ptr<RoomReportService> roomReportService;
    std::shared_ptr<RoomRequestsService> roomRequestsService;
    std::shared_ptr<GetRolesService> getRolesService;
    std::shared_ptr<PlayerRoleActionService> playerRoleActionService;
    std::shared_ptr<GetWalletService> getWalletService;
    std::shared_ptr<GetProfileInventoryService> profileInventoryService;
    std::shared_ptr<EmoteService> emoteService;
    std::shared_ptr<StickersService> stickersService;
    std::shared_ptr<InviteShareService> inviteShareService;

    std::shared_ptr<RoomListNavigation> listNavigation;
    std::shared_ptr<CreateRoomNavigation> createNavigation;
    std::shared_ptr<RoomLobbyNavigation> lobbyNavigation;
    std::shared_ptr<RoomSettingsNavigation> settingsNavigation;
};

// Built on first use. Do not keep the reference over a wait.
ServiceContainer& Services();

// Holds the container:  Global<RoomComposition>()
class RoomComposition {
public:
    ~RoomComposition();

    ServiceContainer& Get();
    bool IsBuilt() const { return container_ != nullptr; }
    // Whether it was built for the account and the token that are stored now.
    bool IsCurrent() const;
    // Holds for the containers to come as well.
    void ApplyConfiguration(const GetConfigurationResponse& configuration);
    // Closes the socket and leaves the voice room.
    void Clear();

    // A test or a development scene puts its doubles in here; the real ones fill the gaps.
    Callback<ServiceContainer&> prepare;
    std::function<BootstrapData()> readBootstrapData = BootstrapData::FromStore;

private:
    std::unique_ptr<ServiceContainer> container_;
    std::optional<GetConfigurationResponse> configuration_;
    std::string token_;
};

namespace BackgroundMusicService {
void PauseBackgroundMusic();
void ResumeBackgroundMusic();
}  // namespace BackgroundMusicService

}  // namespace dezaz::rooms
