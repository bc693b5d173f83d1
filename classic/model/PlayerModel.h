#pragma once

#include <memory>

#include "classic/rules/TotalMatchStats.h"
#include "realtime/link/PlayerData.h"

namespace dezaz::classic {

class RoleModel;

struct RoleModelData {
    RoleList roleType = RoleList::Default;
    int abilityUsed = 0;
    int nightActionsCount = 0;
    int limitedAbilityUsed = 0;
    int shieldUsed = 0;
};

// The part of a seat that a snapshot carries as it is.
struct PlayerState {
    realtime::PlayerData playerData;
    Seats visiblePlayers;
    // Out of the game, or only watching.
    bool isSpectator = false;
    bool isOffline = false;
    bool isFakeHost = false;
    bool canChallenge = true;
    PlayerMatchStats playerStats;
};

struct PlayerModelData : PlayerState {
    RoleModelData roleModelData;
};

// One seat.
class PlayerModel : public PlayerState {
public:
    int GetId() const { return playerData.userId; }
    const std::string& GetName() const { return playerData.playerName; }
    // Default until the roles are dealt.
    RoleList GetRoleType() const;
    void SetRoleModel(std::shared_ptr<RoleModel> role);

    PlayerModelData UpdateData() const;
    // A seat has no role before the deal.
    void RestoreData(const PlayerModelData& data, std::shared_ptr<RoleModel> role);

    realtime::User user;
    std::shared_ptr<RoleModel> playerRoleModel;
};

}  // namespace dezaz::classic
