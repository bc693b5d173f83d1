/*
 * Runs the day's votes on the host: the inquiry, the initial vote, the defence speeches, the final
 * vote and the mayor's decision. The initial and final votes take one candidate after another from
 * players.InQueuePlayerList, and the defence speeches use the same queue. Incoming votes count
 * only while the matching wait is the current step. When nobody can be voted on or is left to
 * leave, the flow goes to HandleNight.
 */
#include "classic/flow/HostFlow.h"

#include "classic/ports/ICommonPort.h"
#include "classic/roles/CitizenRoles.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"

namespace dezaz::classic {

void HostFlow::UpdateInquiryVotes(InquiryVote vote) {
    // A vote that arrives after the inquiry has closed is ignored; the other two vote updates open
    // with the same kind of test.
    if (!IsMatchAt<WaitForInquiryVoteCommandData>()) return;
    Send(UpdateInquiryVotesCommandData{.voteOfPlayer = vote});
}

void HostFlow::AnnounceInquiryVoteResults() {
    // Decided before the inquiry is marked as used, so that using it cannot change the answer
    // being announced. usedInquiryCount is read afterwards and goes out with this use already
    // handled.
    const bool isGranted = gameModel.CanShowInquiryResults();
    if (isGranted) gameModel.UtilizingInquiry();
    Send(AnnounceInquiryVoteResultsCommandData{.inquiryVotes = gameModel.inquiryVotes,
                                               .canIShowTheResults = isGranted,
                                               .usedInquiryCount = gameModel.usedInquiryCount});
}

// Lists the seats in the game from firstVoter on, without the game master and without seats under
// the green or red last-move state.
Seats HostFlow::WhoCanBeVoted(int firstVoter) const {
    Seats candidates = players.TryRemoveGodFromList(InGameFrom(firstVoter));
    std::erase_if(candidates, [this](int seat) { return players.lastMoveModel.IsGreenOrRedState(seat); });
    return candidates;
}

void HostFlow::AnnounceStartVote() {
    Seats candidates = WhoCanBeVoted(firstSpeakerId);
    const int murrovane = players.GetPlayerIdByRole(RoleList::Murrovane);
    // An exposed murrovane is no longer a candidate. This can leave the list empty, so it has to
    // come before the test below.
    if (Contains(players.exposedRolePlayers, murrovane)) std::erase(candidates, murrovane);
    if (candidates.empty()) return HandleNight(/*resetLastMoveEffects=*/true);
    Send(AnnounceStartVoteCommandData{.whoCanBeVoted = std::move(candidates)});
}

void HostFlow::CheckInitialVote() {
    // Here hasFirstSpoken records whether another candidate is waiting, and so it turns false when
    // the queue runs out and the results are due.
    hasFirstSpoken = players.PeekNextInQueue(true) != nobody;
    hasFirstSpoken ? WaitForInitialVote() : AnnounceInitialVoteResults();
}

void HostFlow::WaitForInitialVote() {
    // Fetched before the payload is built, so that remianToBeVoted shows the queue after this
    // call.
    currentSpeakerId = players.GetInQueuePlayer(false);
    Send(WaitForInitialVoteCommandData{
        .toBeVoted = currentSpeakerId, .remianToBeVoted = players.InQueuePlayerList, .utcNow = Now()});
}

void HostFlow::UpdateInitialVotes(InitialVote vote) {
    if (!IsMatchAt<WaitForInitialVoteCommandData>()) return;
    Send(UpdateInitialVotesCommandData{.voteOfPlayerToPlayer = vote,
                                       .inDefencePlayers = rules.CalculateInitialVotes(gameModel.initialVotes)});
}

void HostFlow::AnnounceInitialVoteResults() {
    const Seats inDefence = rules.CalculateInitialVotes(gameModel.initialVotes);
    // Starts from the speaking order and keeps the defendants, so that they speak in that order
    // and not in the order of the count. With speakers 4, 5, 1, 2 and defendants 2, 5, canDefense
    // becomes 5, 2.
    Seats canDefense = WhoCanSpeak(firstSpeakerId);
    std::erase_if(canDefense, [&](int seat) { return !Contains(inDefence, seat); });
    Send(AnnounceInitialVoteResultsCommandData{.playersAndVotes = gameModel.initialVotes,
                                               .inDefencePlayerIds = inDefence,
                                               .canDefense = std::move(canDefense)});
}

void HostFlow::GoToDefense() {
    if (!players.inDefensePlayerIds.empty()) return DefenseVoiceChat();
    Log::Info("no one in defence, go to night");
    HandleNight(/*resetLastMoveEffects=*/true);
}

// Runs again after each speech through onCompleteVoice, until the queue is empty and the final
// vote begins.
void HostFlow::DefenseVoiceChat() {
    ClearTimeout();
    if (players.PeekNextInQueue(false) == nobody) return GoToFinalVote();
    onCompleteVoice = FlowStep::DefenseVoiceChat;
    ActivateVoice(/*isDefence=*/true, /*isChallenge=*/false);
}

void HostFlow::GoToFinalVote() {
    EndTurns();
    ChangeGameState(GameStates::FinalVote);
    // The defence speeches have emptied the queue, so it is filled again with the same defendants
    // for the vote.
    players.InQueuePlayerList = players.inDefensePlayerIds;
    // A pause of one second separates the change of state from the first candidate.
    gameModel.GetCommonPort().WaitForSeconds(1, Bind(this, &HostFlow::CheckFinalVotingEnded));
}

void HostFlow::CheckFinalVotingEnded() {
    // The same loop as in CheckInitialVote: a waiting defendant is put to the vote, and an empty
    // queue leads to the results.
    hasFirstSpoken = players.PeekNextInQueue(true) != nobody;
    hasFirstSpoken ? WaitForFinalVote() : AnnounceFinalVoteResults(/*isAfterMayor=*/false);
}

void HostFlow::WaitForFinalVote() {
    currentSpeakerId = players.GetInQueuePlayer(false);
    Send(WaitForFinalVoteCommandData{
        .toBeVoted = currentSpeakerId, .remainToBeVoted = players.InQueuePlayerList, .utcNow = Now()});
}

void HostFlow::UpdateFinalVotes(FinalVote vote) {
    if (!IsMatchAt<WaitForFinalVoteCommandData>()) return;
    // Such a vote would enter its target in the table of defendants.
    if (vote.votedAgainst != nobody && !Contains(players.inDefensePlayerIds, vote.votedAgainst))
        return Log::Warning("[CommandFlow] Dropped a final vote of seat {} against no defendant", vote.voter);
    Send(UpdateFinalVotesCommandData{.voteData = vote});
}

void HostFlow::AnnounceFinalVoteResults(bool isAfterMayor) {
    // The flag tells the rules that there was a single defendant, who has no rival to be compared
    // with.
    Seats exitPlayers = rules.CalculateHighestVotes(players.inDefensePlayerIds.size() == 1);
    Send(AnnounceFinalVoteResultsCommandData{
        .finalVotes = gameModel.finalVotes, .exitPlayers = std::move(exitPlayers), .canIShowTheResults = isAfterMayor});
}

void HostFlow::CheckEqualVoting() {
    Seats& leaders = players.playersWithEqualVotes;
    // Taken before kicked players are removed, so it tells how the count ended. If 3 and 7 tied
    // and 7 was kicked, the list shrinks to {3} but isTie stays true, and seat 3 still leaves
    // through RandomPlayerExit.
    const bool isTie = leaders.size() > 1;
    // The game master may have kicked one of them since the count.
    leaders = rules.StillInGame(leaders);
    if (leaders.empty()) return HandleNight(/*resetLastMoveEffects=*/true);
    if (isTie) return RandomPlayerExit();
    // A clear result needs no draw, so the last-move selection starts at once for
    // players.lastExitPlayerId.
    ChangeGameState(GameStates::LastMoveSelection);
    CheckPlayerToExitAndWaitForLastMoveSelect();
}

void HostFlow::AnnounceMayorAction(MayorAction mayorAction) {
    Send(AnnounceMayorActionCommandData{.finalVotes = gameModel.finalVotes,
                                        .inDefensePlayerIds = players.inDefensePlayerIds,
                                        .mayorAction = mayorAction});
}

void HostFlow::CheckMayorDecision() {
    const MayorRole* mayor = players.GetMayor();
    // Covers both a match without a mayor and a mayor without an action; the order keeps either
    // from being dereferenced below.
    if (!mayor || !mayor->mayorAction) return AnnounceFinalVoteResults(/*isAfterMayor=*/false);
    if (!mayor->mayorAction->abilityUsed) return AnnounceFinalVoteResults(/*isAfterMayor=*/true);
    // When the mayor has used his ability, the results are not announced again and the night
    // follows directly.
    HandleNight(/*resetLastMoveEffects=*/true);
}

}  // namespace dezaz::classic
