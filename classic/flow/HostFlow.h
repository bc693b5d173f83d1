#pragma once

#include "classic/flow/CommandFlow.h"
#include "classic/flow/MatchVoice.h"

namespace dezaz::classic {

// The numbers by which a command tells every client which step ends the running turn.
namespace VoiceCompletion {
inline constexpr int day = 0;
inline constexpr int defence = 1;
inline constexpr int blindDay = 2;
inline constexpr int gunShot = 3;
}  // namespace VoiceCompletion

// The steps of the classic script. A step reads the host's copy of the match and sends a command; the match itself
// changes only when that command runs, on the host as on everybody else, which is what keeps the copies equal.
// The command table names the step that follows a command or its time-out. Each stage has a source file of its own.
class HostFlow final : public CommandFlow {
public:
    HostFlow(GameModel& model, CommandDealer& dealer);

    void UpdateNightActionSelection(const RoleActionsData& roleActionsData) override;
    void AnnounceMayorAction(MayorAction mayorAction) override;
    void UpdateInitialVotes(InitialVote vote) override;
    void UpdateInquiryVotes(InquiryVote vote) override;
    void UpdateFinalVotes(FinalVote vote) override;
    void AnnounceLastMove(CardChoice choice) override;
    void SetVertigoOnPlayer(int selectedPlayerId) override;
    void AnnounceGreenPath(int selectedPlayerId) override;
    void AnnounceRedCarpet(int selectedPlayerId) override;
    void AnnounceSilentOfLambs(int silentId) override;
    void AnnounceBeautifulMind(RoleGuess guess) override;
    void AnnounceChallenge(GetterGiver getterGiverIds) override;
    void SetupChallengeVoice(GetterGiver getterGiverIds) override;
    void AnnounceHandshakeSelect(SelectorSelected selectorSelected) override;
    void UpdateBombCarrierDecision(BombCode decision) override;
    void UpdateGunCarrierAbilityPopup(int senderId) override;
    void WaitForGunCarrierShot(SelectorSelected shot) override;
    void SendUpdateGodAction(GodActionData action) override;
    void UpdateReportGod(const GodReport& report) override;
    void UpdateGodScore(GodScore score) override;
    void AnnounceSendEmote(const SendEmoteMessageData& emote) override;
    void SendGameDataToRejoinedUser(int rejoinedUserId) override;

    // The ways out of a live match.
    void SendKillRequest();
    void SendKickRequest(int playerId);
    void ExitSpectatorFromGamePlay();

    // Opens a choice that one player makes once. The host takes either his answer or the time-out, never both.
    void AwaitChoice(OpCode answer) { awaitedChoice_ = answer; }
    void CloseChoice() { awaitedChoice_.reset(); }
    // After the last speech of a round, whose "I have finished" may still arrive and must not move the match again.
    void EndTurns();

    struct HandshakeSelectState {
        int chooser = nobody;
        Seats choices;
    };

    MatchVoice voice;
    int maxNightActionCount = 9;
    int startedHandshakes = 0;
    HandshakeSelectState handshakeSelectState;

private:
    void RunStep(FlowStep step) override;
    void ChangeGameState(GameStates nextState);
    void ClearTimeout();
    bool TakeChoice(OpCode answer);
    static DateTime Now();
    Seats InGameFrom(int firstSeat) const;

    // The opening
    void SetupGame();
    void SendSetup(const std::string& roomId);
    void StartGame();
    void InitBlindVoiceSpeakers();
    void CheckBlindVoiceChat();
    void ActivateVoiceBlind();
    void StartIntroNight();
    void WaitForIntroNightAction();
    void EndOfTheIntroNight();

    // Speeches, the gun and the bomb
    Seats WhoCanSpeak(int firstSpeaker) const;
    Seats UpdateRemainSpeakersIfGodExists(Seats remainSpeakers) const;
    void StartDaySpeaking();
    void CheckDayVoiceChat();
    void ActivateVoice(bool isDefence, bool isChallenge);
    bool MayShoot(int seat) const;
    void AnnounceOfGunCarrier();
    bool CanGiveChallenge(int seat) const;
    void AnnounceGunCarrierShotResult();
    void CheckIfEarlySleepOrVoting();
    void AnnounceGuardianDecision();
    void AnnounceEarlyMidDayResult();

    // Votes
    void AnnounceInquiryVoteResults();
    Seats WhoCanBeVoted(int firstVoter) const;
    void AnnounceStartVote();
    void CheckInitialVote();
    void WaitForInitialVote();
    void AnnounceInitialVoteResults();
    void GoToDefense();
    void DefenseVoiceChat();
    void GoToFinalVote();
    void CheckFinalVotingEnded();
    void WaitForFinalVote();
    void AnnounceFinalVoteResults(bool isAfterMayor);
    void CheckEqualVoting();
    void CheckMayorDecision();

    // Exits and cards
    void RandomPlayerExit();
    int LivingMurrovane() const;
    void CheckPlayerToExitAndWaitForLastMoveSelect();
    void AnnounceRandomLastMove();
    void CheckSelectedLastMove();
    void OnSelectNoOneLastMove();
    void AnnouncementOfTheDaysDeaths();
    void CheckCursedOfMurrovaneIsKilled();

    // The night
    void HandleNight(bool resetLastMoveEffects);
    void WaitForFirstPartOfNightActions();
    void WaitForSecondPartOfNightActions();
    void HandleTavroskNight();
    void WaitForThirdPartOfNightActions();
    void CheckGameStateForUpdateNightAction();
    void CheckEndOfThePartsNight();
    void EndOfTheNight();
    void HandleDayAnnouncement();

    // The handshake
    void ActiveHandshakeVoice(bool equalHandshake);
    void StartHandleHandshakeVote();
    void GetNextHandshakeVoterId();
    void WaitForHandshake(const SeatMap<int>& playerVotes, Seats remain);
    void SelectHandshakeRandom();
    void CheckHandshakeState();

    // The end
    void CheckEndGame(bool isNight);
    void FinishGame();
    MatchStatsData GetMatchStatsData() const;

    static constexpr int handshakePlayers = 3;

    PlayerController& players;
    GameLogicController& rules;
    Seats whoCanSpeak;
    int handshakeStartIndex = 0;
    std::optional<OpCode> awaitedChoice_;
    bool hasSentSetup_ = false;
};

}  // namespace dezaz::classic
