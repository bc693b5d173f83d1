// The room screens with no backend: the list, and a lobby that a script fills.
#include "devtools/feature_mocks/FeatureMockerInitializer.h"
#include "devtools/rooms/LobbyScript.h"
#include "devtools/rooms/MockRoomServices.h"
#include "engine/base/Global.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomListNavigation.h"
#include "rooms/navigation/RoomLobbyNavigation.h"

namespace dezaz::rooms {
REFLECT_ENUM(RoleType, Player, Spectator)
}

namespace dezaz::devtools {
namespace {

// Both hooks are set before the template is instantiated, so the feature finds the mocks in place
// from its start.
void StartRoomsOnMocks() {
    FeatureMockerInitializer::Install();
    auto& composition = Global<rooms::RoomComposition>();
    composition.readBootstrapData = [] { return rooms::BootstrapData{.Player = {200, "Player-200", "uuid-200"}}; };
    composition.prepare = AddMockRoomServices;
    Instantiate(Template::Find("RoomBasedFeature"));
}

}  // namespace

class RoomListBootstrapMock final : public Component {
    void OnStart() override {
        StartRoomsOnMocks();
        rooms::Services().listNavigation->OpenRoomList();
    }
};

class RoomLobbyBootstrapMock final : public Component {
public:
    rooms::RoleType memberRole = rooms::RoleType::Player;
    bool isPrivate = false;
    float simulationStartDelay = 1;
    float simulationStepDelay = 2;

private:
    void OnStart() override {
        StartRoomsOnMocks();
        // The reference cast throws if another roles service is in place. The role is set before
        // the lobby opens: Player makes GetMyRole answer with the Owner role and its permissions,
        // Spectator with a role that has none.
        dynamic_cast<MockGetRolesServiceImplementation&>(*rooms::Services().getRolesService).memberRole = memberRole;
        const auto socket = std::dynamic_pointer_cast<LobbyScript::Socket>(rooms::Services().connection);
        rooms::Services().listNavigation->ShowRoomLobby(
            {.RoomId = LobbyScript::Socket::mockRoomId,
             .Name = "Mock Table Lobby",
             .HostName = "Host",
             .JoinType = isPrivate ? rooms::JoinType::Private : rooms::JoinType::Public,
             .EndTime = Time::UtcNow() + TimeSpan::FromMinutes(32)});
        // The pointer cast above gives null for another kind of connection; the lobby then stays
        // open with nothing played in it.
        if (!socket) return;
        script_ = std::make_shared<LobbyScript>(socket);
        script_->SimulateRealtimeFlow(simulationStartDelay, simulationStepDelay);
    }

    // Keeps the script alive as long as this component, since its stickers and likes go on only
    // while it lives.
    std::shared_ptr<LobbyScript> script_;
};

REFLECT(RoomListBootstrapMock, Base(Component))
REFLECT(RoomLobbyBootstrapMock, Base(Component), memberRole, isPrivate, simulationStartDelay, simulationStepDelay)

}  // namespace dezaz::devtools
