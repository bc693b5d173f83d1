#include "classic/flow/HostFlow.h"

#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/commands/Payloads.h"
#include "classic/rules/NightRecords.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"

namespace dezaz::classic {

Seats HostFlow::WhoCanSpeak(int firstSpeaker) const {
    Seats speakers = InGameFrom(firstSpeaker);
    std::erase(speakers, players.silencedId);
    return speakers;
}

// The game master opens the blind day, and has no turn on any other.
Seats HostFlow::UpdateRemainSpeakersIfGodExists(Seats remainSpeakers) const {
    Seats speakers = players.TryRemoveGodFromList(std::move(remainSpeakers));
    const int god = players.GetGodId();
    if (god != nobody && gameModel.dayCounter == 0) speakers.insert(speakers.begin(), god);
    return speakers;
}

void HostFlow::StartDaySpeaking() {
    firstSpeakerId = players.RegenerateFirstSpeakerId();
    whoCanSpeak = WhoCanSpeak(firstSpeakerId);
    players.InQueuePlayerList = UpdateRemainSpeakersIfGodExists(whoCanSpeak);
    CheckDayVoiceChat();
}

void HostFlow::CheckDayVoiceChat() {
    ClearTimeout();
    const int challenger = std::exchange(challengeSpeakerId, nobody);
    const int next = players.PeekNextInQueue(false);
    // The game master has taken the floor since. What is left of the challenge would be a second whole turn.
    if (challenger != nobody && next != challenger) players.RemoveFromInQueuePlayers(challenger);
    if (next == nobody) {
        EndTurns();
        return players.gunCId < 0 ? CheckIfEarlySleepOrVoting() : AnnounceOfGunCarrier();
    }
    hasFirstSpoken = true;
    onCompleteVoice = FlowStep::CheckDayVoiceChat;
    ActivateVoice(/*isDefence=*/false, /*isChallenge=*/next == challenger);
}

void HostFlow::ActivateVoice(bool isDefence, bool isChallenge) {
    currentSpeakerId = players.GetInQueuePlayer(true);
    Send(ActivateVoiceCommandData{.currentSpeakerId = currentSpeakerId,
                                  .remianSpeakers = players.InQueuePlayerList,
                                  .isDefence = isDefence,
                                  .utcNow = Now(),
                                  .onCompleteVoiceId = isDefence ? VoiceCompletion::defence : VoiceCompletion::day,
                                  .isChallenge = isChallenge,
                                  .firstSpeakerId = firstSpeakerId});
}

void HostFlow::EndTurns() {
    hasFirstSpoken = false;
    onCompleteVoice = FlowStep::Nothing;
}

bool HostFlow::CanGiveChallenge(int seat) const {
    return seat == currentSpeakerId && onCompleteVoice != FlowStep::Nothing && canCurrentSpeakerGiveChallenge;
}

void HostFlow::AnnounceChallenge(GetterGiver getterGiverIds) {
    // After the turn it would be the command that a new host goes on from.
    if (CanGiveChallenge(getterGiverIds.giver)) Send(AnnounceChallengeCommandData{.getterGiverIds = getterGiverIds});
}

void HostFlow::SetupChallengeVoice(GetterGiver getterGiverIds) {
    // The other copies run the command unchecked, so one that the host's own copy would refuse must not go out. An
    // answer from an earlier turn of the same speaker comes again after a change of host.
    if (!CanGiveChallenge(getterGiverIds.giver))
        return Log::Warning("[CommandFlow] Dropped a challenge given out of turn by seat {}", getterGiverIds.giver);
    // The game master may have kicked him since he asked for it.
    if (!players.IsPlayerInGame(getterGiverIds.getter))
        return Log::Warning("[CommandFlow] Dropped a challenge for seat {}, who is out", getterGiverIds.getter);
    Send(SetChallengeSpeakerCommandData{.getterGiverIds = getterGiverIds});
}

bool HostFlow::MayShoot(int seat) const {
    if (seat == players.gunCId && onCompleteVoice == FlowStep::CheckDayVoiceChat) return true;
    Log::Warning("[CommandFlow] Dropped a gun message of seat {}, who cannot shoot now", seat);
    return false;
}

void HostFlow::UpdateGunCarrierAbilityPopup(int senderId) {
    if (MayShoot(senderId)) Send(GunCarrierRequestShotCommandData{.senderId = senderId, .utcNow = Now()});
}

void HostFlow::WaitForGunCarrierShot(SelectorSelected shot) {
    if (!MayShoot(shot.selector)) return;
    // The turn may end before the command has come back to the host, and the shot must not be lost then.
    players.gunCarrierTargetId = shot.selected;
    SetOnCompleteVoice(VoiceCompletion::gunShot);
    gameModel.Strategy().SetOnTimeoutAction(OpCode::ActivateVoice);
    Send(WaitForShotGunCarrierCommandData{.senderId = shot.selector, .targetId = shot.selected});
}

void HostFlow::AnnounceGunCarrierShotResult() {
    Log::Info("Announce Gun Carrier Shot Result");
    ClearTimeout();
    onCompleteVoice = FlowStep::Nothing;
    Send(GunCarrierShotResultCommandData{.senderId = players.gunCId, .targetId = players.gunCarrierTargetId});
}

void HostFlow::AnnounceOfGunCarrier() {
    Send(AnnounceOfGunCarrierCommandData{
        .utcNow = Now(), .gunCarrierId = players.gunCId, .bulletType = players.gunType});
}

void HostFlow::CheckIfEarlySleepOrVoting() {
    if (players.bombId < 0 || !players.IsPlayerInGame(players.bombId)) return AnnounceStartVote();
    Send(AnnounceEarlyMidDaySleepCommandData{});
}

void HostFlow::UpdateBombCarrierDecision(BombCode decision) {
    const int guardian = players.GetPlayerIdByRole(RoleList::Thessamar);
    const bool isAsked = (IsMatchAt<WaitForGuardianActionCommandData>() && decision.selector == guardian) ||
                         (IsMatchAt<WaitForBombCarrierCommandData>() && decision.selector == players.bombId);
    if (!isAsked)
        return Log::Warning("[CommandFlow] Dropped a password of seat {}, who was not asked for it", decision.selector);
    Send(UpdateBombCarrierDecisionCommandData{.selectedPassword = decision.password,
                                              .selectorId = decision.selector,
                                              .guardianId = guardian,
                                              .startTime = Now()});
}

void HostFlow::AnnounceGuardianDecision() {
    const bool didSacrifice = players.bombId == players.GetPlayerIdByRole(RoleList::Thessamar);
    Send(AnnounceGuardianDecisionCommandData{.didSacrifice = didSacrifice});
}

void HostFlow::AnnounceEarlyMidDayResult() {
    const int chosen = players.bombSelectedPassword;
    Send(AnnounceEarlyMidDaySleepResultCommandData{
        .bombPass = players.bombPassword, .selectedPass = IsBombPassword(chosen) ? chosen : Random::Range(1, 5)});
}

}  // namespace dezaz::classic
