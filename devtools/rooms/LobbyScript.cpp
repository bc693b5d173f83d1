#include "devtools/rooms/LobbyScript.h"

#include "engine/async/Waits.h"
#include "engine/base/Random.h"

namespace dezaz::devtools {
namespace {

rooms::PlayerDto ScriptPlayer(int id, std::string uuid, std::string name) {
    return {.Id = id, .Uuid = std::move(uuid), .Avatar = {"1"}, .ProfileName = std::move(name)};
}

rooms::PlayerDto ScriptTablePlayer(int number) {
    return ScriptPlayer(200 + number, Format("player-seat-{}", number), Format("Player {}", number));
}

}  // namespace

Task<> LobbyScript::SimulateRealtimeFlow(float simulationStartDelay, float simulationStepDelay) {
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
    for (const auto& player : {god, owner, first, second}) socket_->events.PlayerGrantedSeat.Emit({roomId_, player});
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
         [&] { socket_->TransferOwnership(roomId_, second.Uuid); }, [&] { socket_->KickUser(roomId_, second.Uuid); },
         [&] { socket_->BanUser(roomId_, cast.spectators[1].Uuid); }, [&] { socket_->ChangeRoomInfo(roomId_); },
         [&] { socket_->SimulateRoomRemoved(roomId_); }});
    for (const Action& step : steps) {
        co_await Seconds(simulationStepDelay);
        step();
    }
}

Task<> LobbyScript::GestureLoop(Gesture gesture, std::vector<std::string> senders) {
    constexpr float intervalSeconds = 5, secondsBetweenSenders = 0.3f;
    const auto toss = [] { return Random::Value() > 0.5f; };
    while (true) {
        co_await Seconds(intervalSeconds);
        for (const std::string& sender : senders) {
            if (gesture == Gesture::Sticker || (gesture == Gesture::Either && toss())) {
                socket_->SimulateStickerReceived(roomId_, sender, toss() ? "spine_1" : "spine_2");
            } else {
                toss() ? socket_->SendLike(roomId_, sender) : socket_->SendDislike(roomId_, sender);
            }
            if (senders.size() > 1) co_await Seconds(secondsBetweenSenders);
        }
    }
}

}  // namespace dezaz::devtools
