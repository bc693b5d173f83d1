#pragma once

#include <memory>

#include "classic/model/Enums.h"

namespace dezaz::classic {

class GameModel;
class RoleModel;
struct PlayerCountList;

// Whether the role has a class, and so can be in a deck.
bool CanBeDealt(RoleList role);

// The deck of a match. Its last card is always God; without a game master that card has no seat.
class RoleController {
public:
    explicit RoleController(GameModel& gameModel) : gameModel_(gameModel) {}

    void HandleRoles(const PlayerCountList& partyCountData);
    Roles ShuffleAvailableRoles() const;
    void SetShuffledRoles(Roles playerRoles);
    void RestoreData(Roles deck) { shuffledRoleCards_ = std::move(deck); }
    void ChangeShuffleList(int playerId, RoleList newRole);
    const Roles& GetShuffledRoles() const { return shuffledRoleCards_; }
    // The role that each seat holds now.
    Roles GetRoleTypes() const;

    // These fail for a role that cannot be dealt.
    std::shared_ptr<RoleModel> InstantiateRole(int playerIndex) const;
    std::shared_ptr<RoleModel> CreateRoleModel(RoleList playerRole) const;

private:
    GameModel& gameModel_;
    Roles availableRolesInGame_;
    Roles shuffledRoleCards_;
    bool shouldShuffle_ = true;
};

}  // namespace dezaz::classic
