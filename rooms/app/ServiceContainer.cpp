/*
 * Builds, hands out and clears the set of services that the rooms share. Services() asks the
 * composition, which on first use reads the start data and fills a container step by step,
 * connections before screens. The composition remembers the token it built with, to tell when the
 * set is stale, and the server's configuration, which it gives to each container it builds. Clear
 * takes the set down, and the next Services() call starts a new one.
 */
#include "rooms/app/ServiceContainer.h"

#include "data/services/sound/AudioManager.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/link/api/GameServerConnection.h"
#include "rooms/app/RoomVoiceChatService.h"
#include "rooms/navigation/RoomListNavigation.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/navigation/RoomSettingsNavigation.h"
#include "rooms/realtime/ZezuvEviSocketClient.h"
#include "rooms/rest/CachedZezuvEviApi.h"
#include "rooms/service/BackendServices.h"
#include "rooms/service/RoomEntry.h"

namespace dezaz::rooms {
namespace {

// The client's one link, which the match goes on with when the rooms are gone.
class SharedGameServerConnection final : public GameServerConnection {
public:
    explicit SharedGameServerConnection(BootstrapData data) : data_(std::move(data)) {}

    bool IsConnected() const override { return Link().IsConnected(); }
    Task<> ConnectAsync() override { return Link().ConnectAsync(); }
    void Disconnect() override { Link().Disconnect(); }

private:
    // Asked for on each call with the same host, port and token, so that no reference to the link
    // is held here.
    match::GameServerConnection& Link() const {
        return match::GameServerConnectionFactory(data_.GameServerHost, data_.GameServerPort, data_.AccessToken);
    }

    BootstrapData data_;
};

void AddConnections(ServiceContainer& services, const BootstrapData& data) {
    // What prepare has already put in stays, here and for the connection below.
    if (!services.api) {
        const auto api = std::make_shared<CachedZezuvEviApi>(std::make_shared<EngineHttpClient>(), data.ApiAddress,
                                                             data.AccessToken);
        api->walletChanged.Connect([] { data::RefreshWalletAndAnnounce(); });
        services.api = api;
    }
    if (!services.connection) {
        const std::string address =
            ZezuvEviSocketClient::ResolveRealtimeBaseUrl(data.ApiAddress, data.ZezuvEviSocketUrl);
        services.connection = std::make_shared<ZezuvEviSocketClient>(address, data.AccessToken);
    }
    // Points at a member of the connection, so it is set after the connection is there, whoever
    // made it.
    services.events = {services.connection, &services.connection->events};
    Provide<SharedGameServerConnection>(services.gameServer, data);
    Provide<RoomVoiceChatService>(services.voiceChat);
}

void AddScreenServices(ServiceContainer& services, const BootstrapData& data) {
    Provide<ToastService>(services.toast);
    Provide<RoomInfoService>(services.roomInfoService);
    Provide<InviteShareService>(services.inviteShareService, data.ApiAddress);
    Provide<RoomListNavigation>(services.listNavigation);
    Provide<CreateRoomNavigation>(services.createNavigation);
    Provide<RoomLobbyNavigation>(services.lobbyNavigation);
    Provide<RoomSettingsNavigation>(services.settingsNavigation);
}

}  // namespace

void ServiceContainer::ApplyConfiguration(const GetConfigurationResponse& configuration) {
    isRoomNameReadonly = configuration.IsRoomNameReadonly(true);
    roomInfoService->ApplyConfig(configuration.ClientConfig["roomConfig"]);
}

// The entry gets its own handles to the three connections, so it does not depend on this container
// during its waits.
Task<> ServiceContainer::EnterRoom(std::string roomId) const {
    return RoomEntry::Enter({api, connection, gameServer}, std::move(roomId));
}

Task<> ServiceContainer::ConnectForNews() const {
    // The local handle keeps the socket alive if the container is cleared during the wait. A
    // failed connect is only logged, and the caller goes on without live updates.
    const auto socket = connection;
    try {
        if (!socket->IsConnected()) co_await socket->Connect();
    } catch (const std::exception& failure) {
        Log::Warning("[ServiceContainer] No live updates: {}", Log::OneLine(failure.what()));
    }
}

Task<std::optional<RoomSummary>> ServiceContainer::ReadJoinedRoom(std::string roomId) const {
    // Held locally because the container may be gone after the first wait.
    const std::shared_ptr<RoomListService> rooms = roomListService;
    const std::optional<RoomSummary> mine = co_await rooms->GetMyRoom();
    // The player's own room is preferred; only when it is missing or has no id is the room looked
    // up by roomId. An error in that lookup gives no room, while one from GetMyRoom reaches the
    // caller.
    if (mine && !IsBlank(mine->RoomId)) co_return mine;
    try {
        co_return co_await rooms->GetRoomSummaryByRoomId(roomId);
    } catch (const Error&) {
        co_return std::nullopt;
    }
}

ServiceContainer& Services() {
    return Global<RoomComposition>().Get();
}

RoomComposition::~RoomComposition() = default;

// A set-up that fails leaves nothing behind, so the next one starts afresh.
ServiceContainer& RoomComposition::Get() {
    if (container_) return *container_;
    const BootstrapData data = readBootstrapData();
    // Stays local until it is complete. Set-up code must work on this object and not call
    // Services(), which would find no container yet and begin a second set-up.
    auto services = std::make_unique<ServiceContainer>();
    services->player = data.Player;
    // Runs before the steps below so that they find what it has supplied.
    Call(prepare, *services);
    AddConnections(*services, data);
    AddEntryServices(*services);
    AddSettingsServices(*services);
    AddMemberServices(*services);
    AddBelongingsServices(*services);
    AddScreenServices(*services, data);
    // Needs roomInfoService, which AddScreenServices has just provided.
    if (configuration_) services->ApplyConfiguration(*configuration_);
    // Taken from the same data that the services were built with, so IsCurrent compares like with
    // like.
    token_ = data.AccessToken;
    container_ = std::move(services);
    return *container_;
}

bool RoomComposition::IsCurrent() const {
    // Also false when nothing has been built.
    return container_ && token_ == readBootstrapData().AccessToken;
}

void RoomComposition::ApplyConfiguration(const GetConfigurationResponse& configuration) {
    // Kept even without a container and not dropped by Clear, so the next set-up applies it.
    configuration_ = configuration;
    if (container_) container_->ApplyConfiguration(configuration);
}

void RoomComposition::Clear() {
    if (!container_) return;
    // The lobby goes while the container is still in place, so it can reach its services. A
    // failure here is logged and does not stop the rest.
    RunLoggingFailure([this] { container_->lobbyNavigation->DisposeCurrentRoomLobby(); });
    // The composition is empty from here on, while the old services live until the function ends
    // and can still be closed in order.
    const std::unique_ptr<ServiceContainer> old = std::move(container_);
    old->voiceChat->LeaveRoom();
    old->connection->Disconnect(false);
}

void BackgroundMusicService::PauseBackgroundMusic() {
    // Without a registered AudioManager the music calls do nothing.
    if (auto* audio = foundation::ServiceLocator::TryFind<data::AudioManager>()) audio->PauseMusic();
}

void BackgroundMusicService::ResumeBackgroundMusic() {
    if (auto* audio = foundation::ServiceLocator::TryFind<data::AudioManager>()) audio->ResumeMusic();
}

}  // namespace dezaz::rooms
