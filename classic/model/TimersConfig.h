/*
 * Holds the length of each step of a match and hands it out multiplied by one common factor. Each
 * field up to waitForMayor has an operation that does this multiplication at the moment of the
 * call, so a change of timeScale shows in the next reading. The three night parts are the
 * exception: they have no such operation and are asked for through GetNightTime. A field read
 * directly gives the unscaled seconds.
 */
#pragma once

#include "classic/model/Enums.h"

namespace dezaz::classic {

// The lengths of the match's steps in seconds. Read them through the operations, which apply timeScale.
struct TimersConfig {
    // These are the lengths at timeScale 1. A new field needs its own operation below, or its
    // readers will miss the factor.
    float normalSpeak = 35;
    float challengeSpeak = 20;
    float initialVote = 7;
    float secondVoteOneInDefense = 12;
    // Fractions are fine, since lengths are floats: at timeScale 2 this delay becomes 3 seconds.
    float finalVotesOnModeratorDelay = 1.5f;
    float afterIntroducePlayerDelay = 4;
    float firstTimeGreeting = 2;
    // Although it belongs to a night, this length follows timeScale, unlike the three night parts
    // at the end.
    float introNightLength = 7;
    float handshakeSpeak = 35;
    float whoWantsToVoteSoundDelay = 1;
    float showKestruneLetter = 7;
    float inquiryVote = 7;
    float announceFinalVoteOneDefense = 3;
    float announceFinalVoteAfterMayorDecision = 2;
    float announceFinalVoteAfterShowResultFinalStep = 2;
    float waitForLastMoveSelector = 8;
    float afterSelectLastMoveDelay = 3;
    float afterSelectSomePlayerLastMove = 2;
    float inTheEndOfBeautifulMindStage = 5;
    float beforeNightActionDelay = 3;
    float afterDayAnnouncementDelay = 4;
    float startNewDayDelays = 3;
    float afterAnnounceFinalShotDelay = 3;
    float announceHandshakeSelect = 3;
    float announceHandshakeResult = 3;
    float announceStartVote = 2;
    float announceStartInquiryVote = 2;
    float defaultStartTimer = 30;
    float drHalvenorShotTime = 15;
    float waitForBeautifulMindSelect = 17;
    float guessRole = 10;
    float midDaySleep = 10;
    // Read through EarlyMidDaySleep, whose name leaves out the carrier.
    float earlyMidDaySleepForCarrier = 10;
    float announceRevivedPlayer = 3;
    float waitForMayor = 17;
    // Above 1 the match gets slower, below 1 faster. At 0 each scaled length is 0, so steps that
    // wait for them would have no time at all.
    float timeScale = 1;
    // Kept apart from the scaled lengths: 10 seconds stay 10 whatever the factor is.
    float NightPart_1 = 10;
    float NightPart_2 = 10;
    float NightPart_3 = 10;

    // With the default of 35, a timeScale of 2 gives 70 seconds and 0.5 gives 17.5.
    float NormalSpeak() const { return normalSpeak * timeScale; }
    float ChallengeSpeak() const { return challengeSpeak * timeScale; }
    float InitialVote() const { return initialVote * timeScale; }
    float SecondVoteOneInDefense() const { return secondVoteOneInDefense * timeScale; }
    float FinalVotesOnModeratorDelay() const { return finalVotesOnModeratorDelay * timeScale; }
    float AfterIntroducePlayerDelay() const { return afterIntroducePlayerDelay * timeScale; }
    float FirstTimeGreeting() const { return firstTimeGreeting * timeScale; }
    float IntroNightLength() const { return introNightLength * timeScale; }
    float HandshakeSpeak() const { return handshakeSpeak * timeScale; }
    float WhoWantsToVoteSoundDelay() const { return whoWantsToVoteSoundDelay * timeScale; }
    float ShowKestruneLetter() const { return showKestruneLetter * timeScale; }
    float InquiryVote() const { return inquiryVote * timeScale; }
    float AnnounceFinalVoteOneDefense() const { return announceFinalVoteOneDefense * timeScale; }
    float AnnounceFinalVoteAfterMayorDecision() const { return announceFinalVoteAfterMayorDecision * timeScale; }
    float AnnounceFinalVoteAfterShowResultFinalStep() const {
        return announceFinalVoteAfterShowResultFinalStep * timeScale;
    }
    float WaitForLastMoveSelector() const { return waitForLastMoveSelector * timeScale; }
    float AfterSelectLastMoveDelay() const { return afterSelectLastMoveDelay * timeScale; }
    float AfterSelectSomePlayerLastMove() const { return afterSelectSomePlayerLastMove * timeScale; }
    float InTheEndOfBeautifulMindStage() const { return inTheEndOfBeautifulMindStage * timeScale; }
    float BeforeNightActionDelay() const { return beforeNightActionDelay * timeScale; }
    float AfterDayAnnouncementDelay() const { return afterDayAnnouncementDelay * timeScale; }
    float StartNewDayDelays() const { return startNewDayDelays * timeScale; }
    float AfterAnnounceFinalShotDelay() const { return afterAnnounceFinalShotDelay * timeScale; }
    float AnnounceHandshakeSelect() const { return announceHandshakeSelect * timeScale; }
    float AnnounceHandshakeResult() const { return announceHandshakeResult * timeScale; }
    float AnnounceStartVote() const { return announceStartVote * timeScale; }
    float AnnounceStartInquiryVote() const { return announceStartInquiryVote * timeScale; }
    float DefaultStartTimer() const { return defaultStartTimer * timeScale; }
    float DrHalvenorShotTime() const { return drHalvenorShotTime * timeScale; }
    float WaitForBeautifulMindSelect() const { return waitForBeautifulMindSelect * timeScale; }
    float GuessRole() const { return guessRole * timeScale; }
    float MidDaySleep() const { return midDaySleep * timeScale; }
    // Scales a field of its own, so changing midDaySleep leaves this length alone, even though
    // both start at 10.
    float EarlyMidDaySleep() const { return earlyMidDaySleepForCarrier * timeScale; }
    float AnnounceRevivedPlayer() const { return announceRevivedPlayer * timeScale; }
    float WaitForMayor() const { return waitForMayor * timeScale; }

    // The night keeps its pace whatever timeScale says.
    float GetNightTime(NightNumber part) const;
};

}  // namespace dezaz::classic
