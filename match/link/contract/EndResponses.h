/*
 * Declares how a match ends for a client: the result with roles, acts and rewards, the notices of
 * death or ghosthood, and a cancellation, which is no Response and so has no MatchId.
 */
#pragma once

#include "match/link/contract/PlayerRoleDto.h"
#include "match/link/contract/Response.h"

namespace dezaz::match {

enum class WinnerSide { Independent = 0, Dezaz = 1, Citizen = 2 };
REFLECT_ENUM(WinnerSide, Independent, Dezaz, Citizen)

struct MatchRewards {
    int coin = 0;
    int cups = 0;
    int gem = 0;
    int addedMaturity = 0;
    int seasonPassToken = 0;
    int coEfficient = 0;
    int star = 0;
};

struct PlayerRoleActDto {
    int PlayerId = 0;
    std::vector<std::string> Actions;
};

struct FinishGameResponse : Response {
    std::vector<PlayerRoleDto> rolePlayers;
    std::vector<PlayerRoleActDto> roleActs;
    // Independent is zero and the default, so an unset side looks like a win for it.
    WinnerSide side = WinnerSide::Independent;
    MatchRewards playerRewards;
};

struct PlayerDeathResponse : Response {};
struct PlayerGhostResponse : Response {};
struct GameEnded : Response {};
struct FailedResponseModel : Response {};

// Travels without an envelope.
struct CancelGameNotification {
    std::string CancelReason;
};

}  // namespace dezaz::match
