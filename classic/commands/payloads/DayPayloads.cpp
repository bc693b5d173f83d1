/*
 * Lists the fields of the daytime payloads for reflection and holds the seat checks that are too
 * long for the header. Each REFLECT line names the base first and then the members, so a field
 * added to a struct has to be added here too. The checks take the range of seats in the match and
 * refuse a payload as soon as one id falls outside it.
 */
#include "classic/commands/payloads/DayPayloads.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::classic {
namespace {

// Checks a table of votes per seat: each key must be a seat and each count must lie between 0 and
// the number of seats. In a match of 10, a count of 10 passes and 11 or -1 fails. An empty table
// is sound.
bool AreSoundCounts(const SeatMap<int>& votes, SeatRange seats) {
    for (const auto& [seat, count] : votes) {
        if (!seats.Has(seat) || count < 0 || count > seats.count) return false;
    }
    return true;
}

}  // namespace

REFLECT(ActivateVoiceCommandData, Base(CommandData), currentSpeakerId, remianSpeakers, isDefence, utcNow,
        onCompleteVoiceId, isChallenge, firstSpeakerId)
REFLECT(ActivateVoiceNoChallengeCommandData, Base(CommandData), currentSpeakerId, remainSpeakers, utcNow,
        firstSpeakerId)
REFLECT(AnnounceChallengeCommandData, Base(CommandData), getterGiverIds)
REFLECT(SetChallengeSpeakerCommandData, Base(CommandData), getterGiverIds)
REFLECT(GunCarrierRequestShotCommandData, Base(CommandData), senderId, utcNow)
REFLECT(WaitForShotGunCarrierCommandData, Base(CommandData), senderId, targetId)
REFLECT(GunCarrierShotResultCommandData, Base(CommandData), senderId, targetId)
REFLECT(AnnounceOfGunCarrierCommandData, Base(CommandData), utcNow, gunCarrierId, bulletType)
REFLECT(AnnounceEarlyMidDaySleepCommandData, Base(CommandData))
REFLECT(WaitForGuardianActionCommandData, Base(CommandData), utcNow)
REFLECT(AnnounceGuardianDecisionCommandData, Base(CommandData), didSacrifice)
REFLECT(WaitForBombCarrierCommandData, Base(CommandData), carrierId, utcNow)
REFLECT(UpdateBombCarrierDecisionCommandData, Base(CommandData), selectedPassword, selectorId, guardianId, startTime)
REFLECT(AnnounceEarlyMidDaySleepResultCommandData, Base(CommandData), bombPass, selectedPass)
REFLECT(ActivateSimVoiceCommandData, Base(CommandData), remianSpeakers, utcNow, equalHandshake)
REFLECT(WaitForHandshakeCommandData, Base(CommandData), voterId, remainPlayers, inGames, playerVotes, startedHandshakes,
        utcNow)
REFLECT(AnnounceHandshakeSelectCommandData, Base(CommandData), selectorSelected, startedHandshakes)
REFLECT(AnnounceHandshakeResultCommandData, Base(CommandData), alonePlayer, isLoopResult)

bool ActivateVoiceCommandData::IsSound(SeatRange seats) const {
    // The two single ids may be nobody, but the queue must name real seats throughout.
    return seats.HasOrNobody(currentSpeakerId) && seats.HasAll(remianSpeakers) && seats.HasOrNobody(firstSpeakerId);
}

bool ActivateVoiceNoChallengeCommandData::IsSound(SeatRange seats) const {
    // The same rule as for ActivateVoiceCommandData; only the spelling of the queue differs.
    return seats.HasOrNobody(currentSpeakerId) && seats.HasAll(remainSpeakers) && seats.HasOrNobody(firstSpeakerId);
}

bool WaitForHandshakeCommandData::IsSound(SeatRange seats) const {
    // The voter has to be a real seat, so a payload whose voterId is still nobody is refused.
    return seats.Has(voterId) && seats.HasAll(remainPlayers) && seats.HasAll(inGames) &&
           AreSoundCounts(playerVotes, seats);
}

}  // namespace dezaz::classic
