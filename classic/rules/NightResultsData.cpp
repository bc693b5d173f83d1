/*
 * Lists the fields of the night and morning records for the reflection code, with godKickPlayerIds
 * under a name of its own; a new field must be added here to be reflected.
 */
#include "classic/rules/NightResultsData.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(AbilityUse, isUsed, success)
REFLECT(NightResultsData, doctorSuccess, sniperSuccess, detectiveSuccess, dieHardAbilityUsed, whosShield,
        psychiatristSuccess, bomberSuccess, dezazKillSuccess, magicainSuccess, kestruneKillSuccess,
        kestruneLetterSuccess, gunnerGivingGun, gunnerGivingRealGunToCitizen, tavroskAwakening,
        thessamarRevivedSuccessfully, abilitySuccess)
REFLECT(DayAnnouncementData, revivedId, lastNightKilledIds, lastNightSlaughteredIds, cursedId, bombPass, gunCId,
        bulletType, hasDieHardInquired, kestruneLetter, As(godKickPlayerIds, "gkpipd"))

}  // namespace dezaz::classic
