/*
 * Puts a lobby view model on a scripted room and lets tests compare its members as one line of
 * text. The constructor installs the backend, a test writes the room's members, and Enter then
 * builds the lobby that reads them. The lobby's signals fill errors and redraws, which a test
 * resets itself.
 */
#pragma once

#include "app/testing/ClientTest.h"
#include "engine/base/Strings.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"
#include "rooms/viewmodels/testing/ScriptedRoom.h"

namespace dezaz::rooms {

// The main menu, and a lobby on a scripted room.
class LobbyTest : public ClientTest {
protected:
    LobbyTest() {
        StartAsGuest();
        AwaitReplies();
        room = ScriptedRoom::Install();
    }

    // Can be called again within a test, since the former lobby is disposed first. The signals are
    // connected before InitializeBindings, so that what the first load reports is counted too.
    // Neither errors nor redraws is cleared here.
    void Enter() {
        if (lobby) lobby->Dispose();
        lobby = std::make_shared<RoomLobbyViewModel>(ScriptedRoom::roomId, "name", "host", RoleType::Spectator, false,
                                                     std::nullopt);
        lobby->RoomStateChanged.Connect([this] { ++redraws; });
        lobby->MatchStartFailed.Connect([this](const std::string& text) { errors.push_back(text); });
        lobby->ShowTableJoinRequestResultToastRequested.Connect([this](const std::string& text, ToastType type) {
            if (type == ToastType::Error) errors.push_back(text);
        });
        lobby->InitializeBindings();
        Settle();
    }
    void Settle() { Step(60); }

    // The table, the game master and the spectators; a star is a ready mark.
    std::string Picture() const {
        std::vector<std::string> places[3];
        for (const auto& [uuid, player] : lobby->RoomPlayers()) {
            places[static_cast<int>(lobby->Members().PlaceOf(uuid))].push_back(
                ToText(player.Id) + (lobby->Members().IsPlayerReady(uuid) ? "*" : ""));
        }
        // Ids are sorted as text, so 10 comes before 2.
        for (auto& place : places) std::ranges::sort(place);
        return Format("{} | {} | {}", Join(places[1], " "), Join(places[2], " "), Join(places[0], " "));
    }

    std::shared_ptr<ScriptedRoom> room;
    std::shared_ptr<RoomLobbyViewModel> lobby;
    std::vector<std::string> errors;
    int redraws = 0;
};

}  // namespace dezaz::rooms
