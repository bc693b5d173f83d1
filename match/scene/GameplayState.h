#pragma once

namespace dezaz::match {

// What a view on the table belongs to. A later phase takes all views of a state away at once.
enum class GameplayState {
    BlindDaySpeakingState,
    ChaosHandshakingResultState,
    ChaosSpeakingState,
    DayActionsState,
    DayLastMoveCardState,
    DaySpeakingState,
    DayState,
    DoctorHalvenorHealState,
    GameMasterActionPermissionGrantedState,
    GameMasterModeMessagesState,
    HideRoleCosmeticViewsState,
    // All that a player opens for himself: left open, it would hide the night's prompts or take their taps.
    InGameReportState,
    InGameShopState,
    InquiryVoteResultAnnouncementState,
    InquiryVoteState,
    IntroNightState,
    DezazNightSpeakState,
    DezazShotState,
    MayorAbilityState,
    MyVoteOptionState,
    NightPartOneState,
    NightPartThreeState,
    NightPartTwoState,
    PlayerDefendSpeakState,
    PlayerExitState,
    PlayerSilenceState,
    ProsecutionState,
    VoteResultAnnouncementState,
    VotingTurnState,
    WizardCrowState,
};

}  // namespace dezaz::match
