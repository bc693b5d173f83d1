#pragma once

#include "classic/model/Enums.h"
#include "classic/model/JsonGameStateDataManager.h"

// What the roles leave behind that outlasts a night.
namespace dezaz::classic {

struct ThessamarInfo : IGameStateData {
    bool isAbilityUsed = false;
    int targetPlayerId = 0;
    // Those who cannot be brought back.
    Seats unavailablePlayers;

    std::string_view GetId() const override { return "tsmd"; }
    bool IsUnavailablePlayer(int playerId) const;
    void AddPlayerIdToUnavailablePlayersList(int playerId) { unavailablePlayers.push_back(playerId); }
};

struct MurrovaneInfo : IGameStateData {
    // Cursed in the present round; when every candidate has had his turn, a new round begins.
    Seats cursedListOfMurrovane;
    int murrovaneCursedId = nobody;
    bool murrovaneExposedWithBeautifulMind = false;
    int dayNumberWhenChoosingSilentCard = -1;
    bool hasMurrovaneBeenExposed = false;
    bool murrovaneExitWithFaceOffLastMove = false;

    std::string_view GetId() const override { return "mvmd"; }
    void SetCursedOfMurrovane(const Seats& candidates, int cursedId);
    void ResetMurrovaneCursedList() { cursedListOfMurrovane.clear(); }
    void ClearCursed() { murrovaneCursedId = nobody; }
};

struct QuillardStatus : IGameStateData {
    bool isSuccess = false;
    int exposedDezaz = nobody;

    std::string_view GetId() const override { return "qsm"; }
};

struct FaceOffData : IGameStateData {
    int facedOffPlayerId = nobody;
    RoleList facedOffRole = RoleList::Mayor;

    std::string_view GetId() const override { return "fodm"; }
};

struct ModeratorEliminatedPlayersModel : IGameStateData {
    Seats moderatorEliminatedPlayerIds;

    std::string_view GetId() const override { return "mepm"; }
};

}  // namespace dezaz::classic
