/*
 * Names the banners that announce the events of a match. Each value is the id of a
 * PhaseAnnouncerAsset, which PhaseAnnouncerAssetContainer finds by it. The values form three runs,
 * 1 to 3, 10 to 11 and 50 to 82, and the numbers between them belong to no banner.
 */
#pragma once

#include "engine/reflect/Enum.h"

namespace dezaz::match {

enum class PhaseAnnouncerAssetUniqueIdentifiers {
    // Starts at 1, so the 0 of a PhaseAnnouncerAsset whose id is not set matches no enumerator.
    StartGame = 1,
    RoleDistribution,
    InquiryVoteAnnouncement,
    // Begins the second run. Up to six more names fit before this one without changing its value.
    MySpeakingTurn = 10,
    MyDefendSpeakingTurn,
    // Begins the third run, in which each name is one more than the last: AnnounceStartVoting is
    // 53. A name inserted here renumbers the rest of the run.
    CitizenWin = 50,
    DezazWin,
    IndependentWin,
    AnnounceStartVoting,
    MidDaySleep,
    DayEliminatedPlayers,
    ChaosShouldBeRepeated,
    ChaosHasStarted,
    EliminationVotingResult,
    NightEliminatedPlayers,
    FakeGunShotResult,
    RealGunShotResult,
    EarlyMidDaySleep,
    BombChoosenPassword,
    BombDefuse,
    BombExplode,
    BodyGuardSacrifice,
    RevealBombPasswordForBodyGuard,
    GunDidntUsed,
    PlayerExit,
    MayorUseAbilityAnnouncement,
    MayorDidntUseAbilityAnnouncement,
    MayorCancelVotingAnnouncement,
    BeautifulMindSuccessGuess,
    BeautifulMindFailedToGuess,
    GameMasterNightElimination,
    GameMasterInstantElimination,
    MartyrRevealedDezazAnnouncement,
    PriestRevivedSomeoneAnnouncement,
    IdentityDisclosureAnnouncement,
    FaceOffSuccessGuess,
    SuccessGuessWizardCurse,
    FailedGuessWizardCurse,
};
// Must name the same enumerators as above, since the names in messages and the loops over all
// values rest on reflection.
REFLECT_ENUM(PhaseAnnouncerAssetUniqueIdentifiers, StartGame, RoleDistribution, InquiryVoteAnnouncement, MySpeakingTurn,
             MyDefendSpeakingTurn, CitizenWin, DezazWin, IndependentWin, AnnounceStartVoting, MidDaySleep,
             DayEliminatedPlayers, ChaosShouldBeRepeated, ChaosHasStarted, EliminationVotingResult,
             NightEliminatedPlayers, FakeGunShotResult, RealGunShotResult, EarlyMidDaySleep, BombChoosenPassword,
             BombDefuse, BombExplode, BodyGuardSacrifice, RevealBombPasswordForBodyGuard, GunDidntUsed, PlayerExit,
             MayorUseAbilityAnnouncement, MayorDidntUseAbilityAnnouncement, MayorCancelVotingAnnouncement,
             BeautifulMindSuccessGuess, BeautifulMindFailedToGuess, GameMasterNightElimination,
             GameMasterInstantElimination, MartyrRevealedDezazAnnouncement, PriestRevivedSomeoneAnnouncement,
             IdentityDisclosureAnnouncement, FaceOffSuccessGuess, SuccessGuessWizardCurse, FailedGuessWizardCurse)

}  // namespace dezaz::match
