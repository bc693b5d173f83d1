/*
 * Declares what the daytime messages carry, one struct for each opcode through PayloadOf. Ids
 * start as nobody, so a field that was never filled cannot be taken for a real seat. Where a
 * payload names seats, IsSound tests them against the match: Has demands a real seat, while
 * HasOrNobody also accepts the empty mark. Structs without seats declare no check of their own.
 */
#pragma once

#include "classic/commands/CommandData.h"
#include "classic/model/SeatMap.h"

// Speeches, the gun, the bomb and the handshake.
namespace dezaz::classic {

struct ActivateVoiceCommandData : PayloadOf<OpCode::ActivateVoice> {
    int currentSpeakerId = nobody;
    Seats remianSpeakers;
    bool isDefence = false;
    DateTime utcNow;
    // Not a seat, so IsSound leaves it alone.
    int onCompleteVoiceId = 0;
    bool isChallenge = false;
    int firstSpeakerId = nobody;

    bool IsSound(SeatRange seats) const;
};

// The opcode is ActivateVoiceBlind, not the name of the struct. Unlike ActivateVoiceCommandData it
// has no defence or challenge flag.
struct ActivateVoiceNoChallengeCommandData : PayloadOf<OpCode::ActivateVoiceBlind> {
    int currentSpeakerId = nobody;
    Seats remainSpeakers;
    DateTime utcNow;
    int firstSpeakerId = nobody;

    bool IsSound(SeatRange seats) const;
};

struct AnnounceChallengeCommandData : PayloadOf<OpCode::AnnounceChallenge> {
    GetterGiver getterGiverIds;

    bool IsSound(SeatRange seats) const { return getterGiverIds.IsSound(seats); }
};

struct SetChallengeSpeakerCommandData : PayloadOf<OpCode::SetChallengeSpeaker> {
    GetterGiver getterGiverIds;

    bool IsSound(SeatRange seats) const { return getterGiverIds.IsSound(seats); }
};

// Bound to RequestGunCarrierAbility, so a search for the opcode by the struct's name finds
// nothing.
struct GunCarrierRequestShotCommandData : PayloadOf<OpCode::RequestGunCarrierAbility> {
    int senderId = nobody;
    DateTime utcNow;

    bool IsSound(SeatRange seats) const { return seats.Has(senderId); }
};

struct WaitForShotGunCarrierCommandData : PayloadOf<OpCode::WaitForShotGunCarrier> {
    int senderId = nobody;
    int targetId = nobody;

    // The shooter must be seated, but the target may be nobody.
    bool IsSound(SeatRange seats) const { return seats.Has(senderId) && seats.HasOrNobody(targetId); }
};

struct GunCarrierShotResultCommandData : PayloadOf<OpCode::GunCarrierShotResult> {
    int senderId = nobody;
    int targetId = nobody;

    // Looser than the check of the wait above: here the sender may be nobody as well.
    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(senderId) && seats.HasOrNobody(targetId); }
};

struct AnnounceOfGunCarrierCommandData : PayloadOf<OpCode::AnnounceOfGunCarrier> {
    DateTime utcNow;
    int gunCarrierId = nobody;
    BulletType bulletType = BulletType::Null;

    // Only the carrier is checked; he may be nobody, and the bullet type then still has its own
    // Null value.
    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(gunCarrierId); }
};

struct AnnounceEarlyMidDaySleepCommandData : PayloadOf<OpCode::AnnounceEarlyMidDaySleep> {};

struct WaitForGuardianActionCommandData : PayloadOf<OpCode::WaitForGuardianAction> {
    DateTime utcNow;
};

struct AnnounceGuardianDecisionCommandData : PayloadOf<OpCode::AnnounceGuardianDecision> {
    bool didSacrifice = false;
};

struct WaitForBombCarrierCommandData : PayloadOf<OpCode::WaitForBombCarrier> {
    int carrierId = nobody;
    DateTime utcNow;

    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(carrierId); }
};

struct UpdateBombCarrierDecisionCommandData : PayloadOf<OpCode::UpdateBombCarrierDecision> {
    int selectedPassword = 0;
    int selectorId = nobody;
    int guardianId = nobody;
    DateTime startTime;

    // The one who chose the password must be a real seat; the guardian may be absent.
    bool IsSound(SeatRange seats) const { return seats.Has(selectorId) && seats.HasOrNobody(guardianId); }
};

struct AnnounceEarlyMidDaySleepResultCommandData : PayloadOf<OpCode::AnnounceEarlyMidDaySleepResult> {
    // Both numbers start at 0, so two unfilled fields compare as equal.
    int bombPass = 0;
    int selectedPass = 0;
};

struct ActivateSimVoiceCommandData : PayloadOf<OpCode::ActivateSimVoice> {
    Seats remianSpeakers;
    DateTime utcNow;
    bool equalHandshake = false;

    bool IsSound(SeatRange seats) const { return seats.HasAll(remianSpeakers); }
};

struct WaitForHandshakeCommandData : PayloadOf<OpCode::WaitForHandshake> {
    int voterId = nobody;
    Seats remainPlayers;
    Seats inGames;
    // Keyed by seat. IsSound limits both the keys and the counts.
    SeatMap<int> playerVotes;
    int startedHandshakes = 0;
    DateTime utcNow;

    bool IsSound(SeatRange seats) const;
};

struct AnnounceHandshakeSelectCommandData : PayloadOf<OpCode::AnnounceHandshakeSelect> {
    SelectorSelected selectorSelected;
    // A plain counter, which the seat check does not cover.
    int startedHandshakes = 0;

    bool IsSound(SeatRange seats) const { return selectorSelected.IsSound(seats); }
};

struct AnnounceHandshakeResultCommandData : PayloadOf<OpCode::AnnounceHandshakeResult> {
    int alonePlayer = nobody;
    bool isLoopResult = false;

    // Nobody is refused here, so a result must always name a player.
    bool IsSound(SeatRange seats) const { return seats.Has(alonePlayer); }
};

}  // namespace dezaz::classic
