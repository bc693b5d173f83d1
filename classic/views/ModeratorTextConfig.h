/*
 * Gathers the wording of a match in one record without methods, so that the text can change
 * without touching the code that shows it. Every field starts empty and nothing here checks that
 * it has been filled. A new field also belongs in the REFLECT list of the source file.
 */
#pragma once

#include <string>

#include "engine/gfx/Sprite.h"
#include "engine/templates/Template.h"

namespace dezaz::classic {

// What the moderator says in a match, and the pictures and animations that go with it.
struct ModeratorTextConfig {
    // Some events have one line for a single player and another for several, as nightDead and
    // nightDeads or nightKick and nightKicks, so a change of wording usually concerns both. The
    // member called empty is a text like the others, not a test for emptiness.
    std::string successBeautifulMind, failBeautifulMind, initializeGame, QuillardResult, gameStart, givingCard,
        handleIntroNight, repeatHandshakeVoice, startHandshakeVoice, yourTurnDefense, yourTurnSpeak, activateVoice,
        waitForInitialVote, waitForInquiryVote, announceInitialVoteResults, mayorExitOrder, mayorCancelOrder,
        mayorNotUsedAction, mayorUsedAction, announceFinalVote, announceKestruneLetter, announceNotEnoughInquiryVote,
        announceFinalVoteResult, annunceRandomExitResult, selectedNoOne, someoneGotVertigo, startingNight,
        dayAnnouncement, endOfTheNight, dezazWon, CityWon, kestruneWon, announceHandshakeSelect,
        AnnounceHandshakeResultInLoop, announceHandshakeResultSuccess, goToVote, goToInquiryVote, giveChallenge,
        insomnia, bombPasswordForGuardian, didSacrifice, didNotSacrifice, bombExploded, bombDiffused,
        announceBlankOfGunCarrier, announceRealOfGunCarrier, someOneRevived, identityDisclosure,
        identityDisclosureOverlayText, midDaySleep, earlyMidDaySleep, earlyMidDaySleepModerator, abilityLimitExceeded,
        yourFinalVote, youNotVoteFinalVote, waitForFinalVote, canNotVote, waitForHandshakeSelect, youHealedSomeone,
        youRevivedSomeone, youRevivedNoOne, youShotSomeone, youAskedSomeonesInquiry, youSilencedSomeone,
        youTargetedSomeone, youGaveSomeoneVertigo, someoneIsSelectingPlayer, youCanceledAbilitySomeone,
        youSelectedPassword, youAwakenedSomeone, empty, dayDead, nightDead, nightDeads, nightSlaughtered,
        nightSlaughtereds, youKilled, youRevived, youSlaughtered, dayKick, nightKick, nightKicks, murrovaneExposed;
    // Still pictures; the wins of the three sides each have one here and an animation below.
    Sprite successBeautifulMindIcon, failBeautifulMindIcon, gameStartImage, givingCardImage, mayorExit, mayorCancel,
        dezazWinImage, cityWinImage, kestruneWinImage, defense, startSpeaking;
    // The last two are templates as well, although their names end in Image.
    Template gameStartSpine, voteResultSpine, givingCardSpine, dezazWinSpine, cityWinSpine, kestruneWinSpine,
        midDaySleepImage, earlyMidDaySleepImage;
};

}  // namespace dezaz::classic
