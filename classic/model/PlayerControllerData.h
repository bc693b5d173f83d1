#pragma once

#include "classic/model/Choices.h"
#include "classic/model/OfflineModelList.h"
#include "classic/model/PlayerModel.h"
#include "classic/model/SeatMap.h"
#include "classic/rules/MatchStatsData.h"

namespace dezaz::classic {

struct NightModel {
    NightStateType nightStateType = NightStateType::FirstPartOfTheNight;
};

// How often the game master has used his limited tools today.
struct GodAbilitiesData {
    int kickAbilityUsed = 0;
    int challengeUsed = 0;
    int votePermissionAbilityUsed = 0;
};

struct GodScoreObject {
    int playerId = nobody;
    int score = 1;
};

// The part of the player controller that a snapshot carries as it is.
struct TableState {
    std::vector<realtime::PlayerData> playerData;
    // The seats that are out of the game, in the order they left.
    Seats spectatorsId;
    Seats offlinesId;
    OfflineModelList offlineModelList;
    // The roles that were out at the last inquiry, and its day.
    Roles spectatorRoles;
    int lastInquiryDate = 0;
    Seats exposedRolePlayers;

    int firstSpeakerId = 0;
    Seats challengedPlayersId;
    Seats inDefensePlayerIds;
    Seats playersWithEqualVotes;
    SeatMap<std::string> lastRecievedEmoteNames;

    NightModel nightModel;
    NightActions nightActionsData;
    int magicianDisabledId = nobody;
    // Those whom the Tavrosk has woken, without himself.
    Seats tavroskList;

    int bombId = nobody;
    int bombPassword = -1;
    int bombSelectedPassword = 0;

    int gunCId = nobody;
    BulletType gunType = BulletType::Blank;
    int gunCarrierTargetId = 0;
    int playerKilledByTheGunCarrier = nobody;
    bool gunCarrierUsedRealGun = false;

    int godId = 0;
    int godTargetId = nobody;
    Seats godKickPlayerIds;
    Seats godVotePermissionTakenIds;
};

struct PlayerControllerData : TableState {
    std::vector<PlayerModelData> players;
    int tempDezazId = nobody;
    std::optional<GodAbilitiesData> godUsedAbilitiesData;

    // A returned player needs these once he becomes host. Where a snapshot lacks one, he keeps what he has.
    std::optional<int> silencedId;
    std::optional<int> dayNumberWhenChoosingSilentCard;
    std::optional<int> lastExitPlayerId;
    std::optional<GodFinishedGameData> godData;
    std::optional<std::vector<GodScoreObject>> scoreObjects;
};

}  // namespace dezaz::classic
