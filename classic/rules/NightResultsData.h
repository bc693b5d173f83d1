#pragma once

#include <optional>
#include <string>
#include <utility>

#include "classic/model/SeatRange.h"

namespace dezaz::classic {

struct AbilityUse {
    bool isUsed = false;
    bool success = false;

    bool operator==(const AbilityUse&) const = default;
};

// An absent record counts as an ability that was not used.
inline bool WasUsed(const std::optional<AbilityUse>& use) {
    return use && use->isUsed;
}
inline bool Succeeded(const std::optional<AbilityUse>& use) {
    return use && use->success;
}

enum class ShieldOwner { NoOne = -1, Professional, Dravok };

// What the host makes of a night's actions. The other players apply it and never compute it themselves.
struct NightResultsData {
    std::optional<AbilityUse> doctorSuccess;
    std::pair<std::optional<AbilityUse>, ShieldOwner> sniperSuccess = {std::nullopt, ShieldOwner::NoOne};
    // The Detective's or the Quillard's inquiry, whichever came later.
    std::optional<AbilityUse> detectiveSuccess;
    std::optional<AbilityUse> dieHardAbilityUsed;
    std::vector<ShieldOwner> whosShield;
    std::optional<AbilityUse> psychiatristSuccess;
    std::optional<AbilityUse> bomberSuccess;
    std::optional<AbilityUse> dezazKillSuccess;
    std::optional<AbilityUse> magicainSuccess;
    std::optional<AbilityUse> kestruneKillSuccess;
    std::optional<AbilityUse> kestruneLetterSuccess;
    AbilityUse gunnerGivingGun;
    AbilityUse gunnerGivingRealGunToCitizen;
    std::optional<AbilityUse> tavroskAwakening;
    std::optional<AbilityUse> thessamarRevivedSuccessfully;
    std::vector<std::pair<AbilityUse, int>> abilitySuccess;
};

// What the morning tells.
struct DayAnnouncementData {
    int revivedId = nobody;
    Seats lastNightKilledIds;
    Seats lastNightSlaughteredIds;
    int cursedId = nobody;
    int bombPass = -1;
    int gunCId = nobody;
    BulletType bulletType = BulletType::Blank;
    bool hasDieHardInquired = false;
    std::optional<std::string> kestruneLetter;
    Seats godKickPlayerIds;

    bool IsSound(SeatRange seats) const {
        return seats.HasOrNobody(revivedId) && seats.HasAll(lastNightKilledIds) &&
               seats.HasAll(lastNightSlaughteredIds) && seats.HasOrExpired(cursedId) && seats.HasOrNobody(gunCId) &&
               seats.HasAll(godKickPlayerIds);
    }
};

}  // namespace dezaz::classic
