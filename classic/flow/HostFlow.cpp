/*
 * Connects the step names of the match script to the methods that carry them out, and holds the
 * small helpers that those methods share. RunStep receives a step that CommandFlow::Run has
 * already resolved; a simple step sends its command on the spot, and the others go to a method of
 * their own. Choices made by one player pass through awaitedChoice_, which AwaitChoice opens and
 * TakeChoice closes, so that an answer is accepted once. The reports and emotes at the end are
 * passed on as commands without moving the script.
 */
#include "classic/flow/HostFlow.h"

#include <algorithm>

#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/commands/Payloads.h"
#include "engine/base/Log.h"
#include "server/support/Utility.h"

namespace dezaz::classic {

// players and rules are references into the model, so the model must outlive the flow, and a
// change made through them is a change to the host's own copy.
HostFlow::HostFlow(GameModel& model, CommandDealer& dealer)
    : CommandFlow(model, dealer), voice(model), players(model.playerController), rules(model.gameLogicController) {}

// There is no default, so that a step without a case does not compile.
void HostFlow::RunStep(FlowStep step) {
    switch (step) {
        case FlowStep::SetupGame: return SetupGame();
        case FlowStep::StartGame: return StartGame();
        case FlowStep::InitBlindVoiceSpeakers: return InitBlindVoiceSpeakers();
        case FlowStep::CheckBlindVoiceChat: return CheckBlindVoiceChat();
        case FlowStep::WaitForIntroNightAction: return WaitForIntroNightAction();
        case FlowStep::EndOfTheIntroNight: return EndOfTheIntroNight();

        case FlowStep::PrepareSpeakingStateAfterInquiryVoting: return StartDaySpeaking();
        case FlowStep::CheckDayVoiceChat: return CheckDayVoiceChat();
        case FlowStep::AnnounceGunCarrierShotResult: return AnnounceGunCarrierShotResult();
        case FlowStep::CheckIfEarlySleepOrVoting: return CheckIfEarlySleepOrVoting();
        // The time travels inside the command, so all receivers get the host's moment instead of
        // reading a clock of their own.
        case FlowStep::WaitForGuardianAction: return Send(WaitForGuardianActionCommandData{.utcNow = Now()});
        case FlowStep::AnnounceGuardianDecision: return AnnounceGuardianDecision();
        case FlowStep::WaitForBombCarrier:
            return Send(WaitForBombCarrierCommandData{.carrierId = players.bombId, .utcNow = Now()});
        case FlowStep::AnnounceEarlyMidDayResult: return AnnounceEarlyMidDayResult();

        case FlowStep::WaitForInquiryVote: return Send(WaitForInquiryVoteCommandData{.utcNow = Now()});
        case FlowStep::AnnounceInquiryVoteResults: return AnnounceInquiryVoteResults();
        case FlowStep::AnnounceStartVote: return AnnounceStartVote();
        // Both names lead to the same check, which therefore has to work before the first vote as
        // well as after one.
        case FlowStep::CheckInitialVote:
        case FlowStep::CheckInitialVotingEnded: return CheckInitialVote();
        case FlowStep::WaitForInitialVote: return WaitForInitialVote();
        case FlowStep::GoToDefense: return GoToDefense();
        case FlowStep::DefenseVoiceChat: return DefenseVoiceChat();
        case FlowStep::GoToFinalVote: return GoToFinalVote();
        case FlowStep::CheckFinalVotingEnded: return CheckFinalVotingEnded();
        case FlowStep::CheckEqualVoting: return CheckEqualVoting();
        case FlowStep::CheckMayorDecision: return CheckMayorDecision();

        case FlowStep::CheckPlayerToExitAndWaitForLastMoveSelect: return CheckPlayerToExitAndWaitForLastMoveSelect();
        case FlowStep::AnnounceRandomLastMove: return AnnounceRandomLastMove();
        case FlowStep::CheckSelectedLastMove: return CheckSelectedLastMove();
        case FlowStep::OnSelectNoOneLastMove: return OnSelectNoOneLastMove();
        case FlowStep::AnnouncementOfTheDaysDeaths: return AnnouncementOfTheDaysDeaths();
        case FlowStep::CheckCursedOfMurrovaneIsKilled: return CheckCursedOfMurrovaneIsKilled();

        case FlowStep::WaitForFirstPartOfNightActions: return WaitForFirstPartOfNightActions();
        case FlowStep::WaitForSecondPartOfNightActions: return WaitForSecondPartOfNightActions();
        case FlowStep::HandleTavroskNight: return HandleTavroskNight();
        case FlowStep::WaitForThirdPartOfNightActions: return WaitForThirdPartOfNightActions();
        case FlowStep::CheckGameStateForUpdateNightAction: return CheckGameStateForUpdateNightAction();
        case FlowStep::CheckEndOfTheNight: return EndOfTheNight();
        case FlowStep::HandleDayAnnouncement: return HandleDayAnnouncement();
        case FlowStep::AnnounceKestruneLetter:
            return Send(AnnounceKestruneLetterCommandData{.message = players.kestruneLetter});

        case FlowStep::StartHandleHandshakeVote: return StartHandleHandshakeVote();
        case FlowStep::SelectHandshakeRandom: return SelectHandshakeRandom();
        case FlowStep::CheckHandshakeState: return CheckHandshakeState();

        // The flag chooses what follows when the match goes on: true leads to the night, false to
        // the day or an inquiry vote. A finished match or a handshake comes before either.
        case FlowStep::CallCheckEndGame: return CheckEndGame(/*isNight=*/true);
        case FlowStep::CallCheckEndGameFalse: return CheckEndGame(/*isNight=*/false);

        // Run has dealt with these before it calls RunStep: two are resolved, Nothing is dropped
        // and SetGameFinish goes to the model. They are listed to keep the switch complete.
        case FlowStep::Nothing:
        case FlowStep::OnCompleteVoice:
        case FlowStep::OnCompleteGuardian:
        case FlowStep::SetGameFinish: return;
    }
}

void HostFlow::ChangeGameState(GameStates nextState) {
    Send(ChangeGameStateCommandData{.nextGameState = nextState});
}

void HostFlow::ClearTimeout() {
    gameModel.Strategy().SetOnTimeoutAction(OpCode::Default);
}

// Returns true for the first matching answer and false for a repeat, because a closed choice holds
// no value and so differs from any answer. A caller must go on only after true.
bool HostFlow::TakeChoice(OpCode answer) {
    if (awaitedChoice_ != answer) {
        Log::Warning("[CommandFlow] Dropped a choice that nobody was asked for, op = {}", static_cast<int>(answer));
        return false;
    }
    // The choice is closed and its time-out cleared before the caller acts, so that neither a
    // second answer nor the clock can settle it again.
    CloseChoice();
    ClearTimeout();
    return true;
}

DateTime HostFlow::Now() {
    return server::Utility::GetDateTimeUtc();
}

// Once round the table.
Seats HostFlow::InGameFrom(int firstSeat) const {
    Seats seats = players.GetInGamePlayerIds();
    // The search needs the seats in ascending order. From seat 3, the seats 0, 2, 5, 7 become 5,
    // 7, 0, 2: a first seat that is out gives way to the next one in the game. From seat 8 nothing
    // is found and the order stays as it was.
    std::rotate(seats.begin(), std::lower_bound(seats.begin(), seats.end(), firstSeat), seats.end());
    return seats;
}

void HostFlow::SendUpdateGodAction(GodActionData action) {
    // A sender with another role is dropped without a reply.
    if (players.GetRoleType(action.sender) == RoleList::God) Send(UpdateGodActionCommandData{.action = action});
}

void HostFlow::UpdateReportGod(const GodReport& report) {
    Send(UpdateReportGodCommandData{.uuid = report.uuid, .reasonIndex = report.reasonIndex});
}

void HostFlow::UpdateGodScore(GodScore score) {
    Send(UpdateGodScoreCommandData{.score = score.score, .playerId = score.sender});
}

void HostFlow::AnnounceSendEmote(const SendEmoteMessageData& emote) {
    Send(AnnounceSendEmoteCommandData{.emote = emote});
}

}  // namespace dezaz::classic
