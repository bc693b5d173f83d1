/*
 * Registers the moderator's lines, pictures and animations for reflection, and has no logic beyond
 * that. The list runs in the order of the header: texts first, then sprites, then templates.
 * Keeping that order makes it easy to compare the two lists when a line is added.
 */
#include "classic/views/ModeratorTextConfig.h"

#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

// Names must be given exactly as the header spells them, including those that begin with a
// capital, such as QuillardResult and CityWon, and annunceRandomExitResult. Renaming one means
// changing both places, and any data keyed by the name with them. The eight wrapped in Optional
// are exactly the templates; the texts and sprites are listed bare.
REFLECT(ModeratorTextConfig, successBeautifulMind, failBeautifulMind, initializeGame, QuillardResult, gameStart,
        givingCard, handleIntroNight, repeatHandshakeVoice, startHandshakeVoice, yourTurnDefense, yourTurnSpeak,
        activateVoice, waitForInitialVote, waitForInquiryVote, announceInitialVoteResults, mayorExitOrder,
        mayorCancelOrder, mayorNotUsedAction, mayorUsedAction, announceFinalVote, announceKestruneLetter,
        announceNotEnoughInquiryVote, announceFinalVoteResult, annunceRandomExitResult, selectedNoOne,
        someoneGotVertigo, startingNight, dayAnnouncement, endOfTheNight, dezazWon, CityWon, kestruneWon,
        announceHandshakeSelect, AnnounceHandshakeResultInLoop, announceHandshakeResultSuccess, goToVote,
        goToInquiryVote, giveChallenge, insomnia, bombPasswordForGuardian, didSacrifice, didNotSacrifice, bombExploded,
        bombDiffused, announceBlankOfGunCarrier, announceRealOfGunCarrier, someOneRevived, identityDisclosure,
        identityDisclosureOverlayText, midDaySleep, earlyMidDaySleep, earlyMidDaySleepModerator, abilityLimitExceeded,
        yourFinalVote, youNotVoteFinalVote, waitForFinalVote, canNotVote, waitForHandshakeSelect, youHealedSomeone,
        youRevivedSomeone, youRevivedNoOne, youShotSomeone, youAskedSomeonesInquiry, youSilencedSomeone,
        youTargetedSomeone, youGaveSomeoneVertigo, someoneIsSelectingPlayer, youCanceledAbilitySomeone,
        youSelectedPassword, youAwakenedSomeone, empty, dayDead, nightDead, nightDeads, nightSlaughtered,
        nightSlaughtereds, youKilled, youRevived, youSlaughtered, dayKick, nightKick, nightKicks, murrovaneExposed,
        successBeautifulMindIcon, failBeautifulMindIcon, gameStartImage, givingCardImage, mayorExit, mayorCancel,
        dezazWinImage, cityWinImage, kestruneWinImage, defense, startSpeaking, Optional(gameStartSpine),
        Optional(voteResultSpine), Optional(givingCardSpine), Optional(dezazWinSpine), Optional(cityWinSpine),
        Optional(kestruneWinSpine), Optional(midDaySleepImage), Optional(earlyMidDaySleepImage))

}  // namespace dezaz::classic
