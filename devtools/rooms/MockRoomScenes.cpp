// The room screens with no backend: the list, and a lobby that a script fills.
#include "devtools/feature_mocks/FeatureMockerInitializer.h"
#include "devtools/rooms/MockLobbyRealtimeServiceImplementation.h"
#include "devtools/rooms/MockRoomServices.h"
#include "engine/base/Global.h"
#include "engine/base/Random.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomListNavigation.h"
#include "rooms/navigation/RoomLobbyNavigation.h"

namespace dezaz::devtools {
namespace {

void StartRoomsOnMocks() {
    FeatureMockerInitializer::Install();
    auto& composition = Global<rooms::RoomComposition>();
    composition.readBootstrapData = [] { return rooms::BootstrapData{.Player = {200, "Player-200", "uuid-200"}}; };
    composition.prepare = AddMockRoomServices;
    Instantiate(Template::Find("RoomBasedFeature"));
}

rooms::PlayerDto ScriptPlayer(int id, std::string uuid, std::string name) {
    return {.Id = id, .Uuid = std::move(uuid), .Avatar = {"1"}, .ProfileName = std::move(name)};
}

rooms::PlayerDto ScriptTablePlayer(int number) {
    return ScriptPlayer(200 + number, Format("player-seat-{}", number), Format("Player {}", number));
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
    bool isPrivate = false;
    float simulationStartDelay = 1;
    float simulationStepDelay = 2;

private:
    using Socket = MockLobbyRealtimeServiceImplementation;
    enum class Gesture { Sticker, Reaction, Either };

    void OnStart() override {
        StartRoomsOnMocks();
        socket_ = std::dynamic_pointer_cast<Socket>(rooms::Services().connection);
        rooms::Services().listNavigation->ShowRoomLobby(
            {.RoomId = roomId_,
             .Name = "Mock Table Lobby",
             .HostName = "Host",
             .JoinType = isPrivate ? rooms::JoinType::Private : rooms::JoinType::Public,
             .EndTime = Time::UtcNow() + TimeSpan::FromMinutes(32)});
        if (socket_) SimulateRealtimeFlow();
    }

    Task<> SimulateRealtimeFlow() {
        const auto god = ScriptPlayer(199, "god-seat-initial", "God"),
                   owner = ScriptPlayer(200, "player-seat-owner", "player 0");
        const auto first = ScriptTablePlayer(1), second = ScriptTablePlayer(2), third = ScriptTablePlayer(3);
        const Socket::Cast cast{
            owner,
            {ScriptPlayer(101, "spectator 1", "spectator 1"), ScriptPlayer(102, "spectator 2", "spectator 2")},
            {first, second}};
        socket_->JoinRoom(roomId_);
        // The lobby's first reading of the fake table would undo the seats that follow.
        co_await Seconds(0.2f);
        for (const auto& player : {god, owner, first, second})
            socket_->events.PlayerGrantedSeat.Emit({roomId_, player});
        socket_->events.OwnershipChanged.Emit({roomId_, {}, owner});
        GestureLoop(Gesture::Sticker, {owner.Uuid, first.Uuid, second.Uuid});
        GestureLoop(Gesture::Reaction, {owner.Uuid, first.Uuid, second.Uuid});
        GestureLoop(Gesture::Either, {god.Uuid});
        socket_->PromoteToGod(roomId_, god);
        co_await Seconds(simulationStepDelay);
        co_await socket_->SimulateLobbyFlow(roomId_, cast, simulationStartDelay, simulationStepDelay);

        std::vector<Action> steps;
        for (int number = 3; number <= 10; ++number) {
            steps.push_back([this, number] { socket_->SimulateTableJoinRequest(roomId_, ScriptTablePlayer(number)); });
        }
        steps.insert(
            steps.end(),
            {[&] { socket_->Ready(roomId_, third.Uuid); }, [&] { socket_->NotReady(roomId_, third.Uuid); },
             [&] { socket_->PromoteToGod(roomId_, first.Uuid); }, [&] { socket_->DemoteFromGod(roomId_, second.Uuid); },
             [&] { socket_->TransferOwnership(roomId_, second.Uuid); },
             [&] { socket_->KickUser(roomId_, second.Uuid); },
             [&] { socket_->BanUser(roomId_, cast.spectators[1].Uuid); }, [&] { socket_->ChangeRoomInfo(roomId_); },
             [&] { socket_->DeleteRoom(roomId_); }});
        for (const Action& step : steps) {
            co_await Seconds(simulationStepDelay);
            step();
        }
    }

    Task<> GestureLoop(Gesture gesture, std::vector<std::string> senders) {
        constexpr float intervalSeconds = 5, secondsBetweenSenders = 0.3f;
        const auto toss = [] { return Random::Value() > 0.5f; };
        while (true) {
            co_await Seconds(intervalSeconds);
            for (const std::string& sender : senders) {
                if (gesture == Gesture::Sticker || (gesture == Gesture::Either && toss())) {
                    socket_->SendSticker(roomId_, sender, toss() ? "spine_1" : "spine_2");
                } else {
                    toss() ? socket_->SendLike(roomId_, sender) : socket_->SendDislike(roomId_, sender);
                }
                if (senders.size() > 1) co_await Seconds(secondsBetweenSenders);
            }
        }
    }

    const std::string roomId_ = Socket::mockRoomId;
    std::shared_ptr<Socket> socket_;
};

REFLECT(RoomListBootstrapMock, Base(Component))
REFLECT(RoomLobbyBootstrapMock, Base(Component), isPrivate, simulationStartDelay, simulationStepDelay)

}  // namespace dezaz::devtools
