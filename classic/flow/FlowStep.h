#pragma once

namespace dezaz::classic {

// The steps of the host's script that need no argument, so that tables can name them.
enum class FlowStep {
    Nothing,
    // Whichever step the running turn or the guardian's decision has named.
    OnCompleteVoice,
    OnCompleteGuardian,

    SetupGame,
    StartGame,
    InitBlindVoiceSpeakers,
    CheckBlindVoiceChat,
    WaitForIntroNightAction,
    EndOfTheIntroNight,

    CheckDayVoiceChat,
    PrepareSpeakingStateAfterInquiryVoting,
    AnnounceGunCarrierShotResult,
    CheckIfEarlySleepOrVoting,
    WaitForGuardianAction,
    AnnounceGuardianDecision,
    WaitForBombCarrier,
    AnnounceEarlyMidDayResult,

    WaitForInquiryVote,
    AnnounceInquiryVoteResults,
    AnnounceStartVote,
    CheckInitialVote,
    WaitForInitialVote,
    CheckInitialVotingEnded,
    GoToDefense,
    DefenseVoiceChat,
    GoToFinalVote,
    CheckFinalVotingEnded,
    CheckEqualVoting,
    CheckMayorDecision,

    CheckPlayerToExitAndWaitForLastMoveSelect,
    AnnounceRandomLastMove,
    CheckSelectedLastMove,
    OnSelectNoOneLastMove,
    AnnouncementOfTheDaysDeaths,
    CheckCursedOfMurrovaneIsKilled,

    WaitForFirstPartOfNightActions,
    WaitForSecondPartOfNightActions,
    HandleTavroskNight,
    WaitForThirdPartOfNightActions,
    CheckGameStateForUpdateNightAction,
    CheckEndOfTheNight,
    HandleDayAnnouncement,
    AnnounceKestruneLetter,

    StartHandleHandshakeVote,
    SelectHandshakeRandom,
    CheckHandshakeState,

    // The end check, and then the night.
    CallCheckEndGame,
    // The end check, and then the day.
    CallCheckEndGameFalse,
    SetGameFinish,
};

}  // namespace dezaz::classic
