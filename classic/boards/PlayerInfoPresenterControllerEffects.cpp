// What the match shows on many boards at once.

#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/model/GameModel.h"
#include "classic/popups/Popup_RandomExit.h"
#include "classic/ui/PresenterUtilities.h"
#include "classic/views/InGameStaticConfigs.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::classic {

using Board = PlayerInfoPresenter;

// The speaker is remembered even when state is false, since RequestChallenge sends
// currentSpeakerId along with the local id. The dim flag is the reverse of state, so the speaker
// is brought out at the start and dimmed again at the end.
void PlayerInfoPresenterController::OnSpeakerChangeState(int speakerId, int nextSpeakerId, bool state, bool isMute) {
    currentSpeakerId = speakerId;
    On(speakerId, &Board::SetSpeakerActive, state, speakerId != myId, isMute);
    SetPlayerDim(speakerId, !state);
    // On would take a negative id for the local player, so an absent next speaker has to be
    // stopped here.
    if (nextSpeakerId >= 0) On(nextSpeakerId, &Board::SetNextSpeakerActive, state);
}

void PlayerInfoPresenterController::SetNextSpeakerActive(int nextId) {
    // Each board in play gets a yes or a no, so one pass also takes the mark off its former
    // holder. With nextId 4, board 4 gets true and the others false; an id that matches no board
    // clears them all.
    for (const auto& board : inGamePlayerPresenters) board->SetNextSpeakerActive(board->GetId() == nextId);
}

void PlayerInfoPresenterController::ResetAllVoiceStateOptions() {
    for (const auto& board : playerPresenters) {
        board->SetPlayerDim(true);
        board->SetNextSpeakerActive(false);
        board->SetSpeakerActive(false, false, false);
    }
    ResetExistTimers();
}

void PlayerInfoPresenterController::CanMute(int id, bool state) {
    On(id, &Board::CanMute, state);
}

void PlayerInfoPresenterController::ResetExistTimers() {
    for (const auto& board : playerPresenters) board->SetTimerActive(false);
}

void PlayerInfoPresenterController::ShowReact(const std::string& react, int giverId) {
    On(giverId, &Board::ShowReact, react);
}

void PlayerInfoPresenterController::SetAcceptChallenge(int acceptedPlayerId, bool state) {
    for (const auto& board : playerPresenters) {
        const bool isMeant = board->GetId() == acceptedPlayerId;
        if (state) board->SetRequestChallengeDeactive();
        // Accepting marks only the matching board. Taking back with an id of 3 clears board 3
        // alone, while a negative id clears every board.
        if (isMeant || (!state && acceptedPlayerId < 0)) board->SetChallengeAccepted(state);
    }
}

void PlayerInfoPresenterController::DeactivateAllEmoteOptions() {
    for (const auto& board : playerPresenters) board->SetEmoteOptionActive(false);
}

void PlayerInfoPresenterController::ActivateAllEmoteOptions() {
    for (const auto& board : playerPresenters) board->SetEmoteOptionActive(true);
}

void PlayerInfoPresenterController::SetAllLastRecievedEmoteIcons(const SeatMap<std::string>& emoteNames) {
    for (const auto& board : playerPresenters) {
        // A board whose id has no entry keeps the icon it has.
        if (const std::string* name = emoteNames.Find(board->GetId())) board->ChangeEmoteOptionIcon(*name);
    }
}

void PlayerInfoPresenterController::SetPlayerDim(int activePlayerId, bool state) {
    On(activePlayerId, &Board::SetPlayerDim, state);
}

void PlayerInfoPresenterController::SetPlayerDim(const Seats& availablePlayers, bool state) {
    for (const int id : availablePlayers) SetPlayerDim(id, state);
}

void PlayerInfoPresenterController::SetAllPlayerDim() {
    SetPlayerDim(GetAllPlayersIds(), true);
    DeactivePlayersGlow();
}

void PlayerInfoPresenterController::SetPlayersGlowActive(const Seats& availablePlayers, const Template& glow,
                                                         bool state) {
    for (const int id : availablePlayers) On(id, &Board::SetGlowActive, glow, state);
}

void PlayerInfoPresenterController::DeactivePlayersGlow() {
    SetPlayersGlowActive(GetAllPlayersIds(), {}, false);
}

void PlayerInfoPresenterController::SetScaleBig(bool isActive, int playerId) {
    // Without this check a negative id would reach the local player's board.
    if (playerId < 0) return;
    On(playerId, &Board::GoToInitialVoteState, inGameStaticConfigs->GetPlayerGlow(PlayerGlowType::Cyan), isActive);
}

void PlayerInfoPresenterController::SetVoteOptionsActive(int toBeVoted, int nextToBeVoted, bool state) {
    On(toBeVoted, &Board::GoToInitialVoteState, inGameStaticConfigs->GetPlayerGlow(PlayerGlowType::Yellow), state);
    // Only the start touches the dim flag; the end leaves the board undimmed until another call,
    // such as SetAllPlayerDim, dims it.
    if (state) SetPlayerDim(toBeVoted, false);
    if (nextToBeVoted >= 0) On(nextToBeVoted, &Board::SetNextSpeakerActive, state);
}

void PlayerInfoPresenterController::SetVoteNumberActive(int playerId, int voteNumber) {
    On(playerId, &Board::SetVoteNumberActive, true, voteNumber);
}

void PlayerInfoPresenterController::HideVoteNumbers() {
    for (const auto& board : playerPresenters) board->SetVoteNumberActive(false, 0);
}

void PlayerInfoPresenterController::SetupVotePresenter(int voter) {
    // Raising one hand leaves the others as they are, so the hands of several voters add up until
    // a negative id lowers them all.
    if (voter >= 0) return On(voter, &Board::SetVotePresenterActive, true);
    for (const auto& board : playerPresenters) board->SetVotePresenterActive(false);
}

void PlayerInfoPresenterController::SetInDefencePlayers(const Seats& playerIds, bool state) {
    // The list is kept so that the other overload can switch the same marks off and on. After {2,
    // 5} with true, a plain false clears every board, and a plain true marks 2 and 5 again.
    inDefencePlayerIds = playerIds;
    SetInDefencePlayers(state);
}

void PlayerInfoPresenterController::SetInDefencePlayers(bool state) {
    for (const auto& board : playerPresenters)
        board->SetInDefenceActive(state && Contains(inDefencePlayerIds, board->GetId()));
}

void PlayerInfoPresenterController::SetupRandomExitPopup(const Seats& equalVotes, int exitId, Action doneAction) {
    auto* popup = foundation::Popups().OpenPopup<Popup_RandomExit>();
    // If no popup opens, doneAction is run at once, so whatever waits for it still goes on.
    if (!popup) return Call(doneAction);
    popup->Setup(*this, equalVotes, exitId, std::move(doneAction));
}

void PlayerInfoPresenterController::SetSilencePlayerActive(int silencedId, bool state) {
    for (const auto& board : inGamePlayerPresenters) {
        if (silencedId == expired || board->GetId() == silencedId) board->SetSilenceActive(state);
    }
}

void PlayerInfoPresenterController::SetBombActive(int bombId, bool isActive) {
    for (const auto& board : inGamePlayerPresenters) {
        if (bombId < 0 || board->GetId() == bombId) board->SetBombActive(isActive);
    }
}

void PlayerInfoPresenterController::SetHandshakeSelect(SelectorSelected pair, bool state) {
    On(pair.selector, &Board::SetHandshakeSelect, state, pair.selected);
}

void PlayerInfoPresenterController::ClearHandshakeSelect() {
    for (const auto& board : playerPresenters) board->SetHandshakeSelect(false, nobody);
}

void PlayerInfoPresenterController::SetLastMoveFeaturesActivate(int id, bool state, OpCode feature) {
    // Past this check, On would give the mark of nobody to the local player.
    if (id != nobody) On(id, &Board::SetLastmoveActive, feature, state);
}

void PlayerInfoPresenterController::ClearLastMoveFeatures() {
    for (const auto& board : playerPresenters) board->SetLastmoveActive(OpCode::Default, false);
}

void PlayerInfoPresenterController::ResetLastmoveData() {
    // Unlike ClearLastMoveFeatures, this passes over the boards that are out of play, which keep
    // their marks.
    for (const auto& board : inGamePlayerPresenters) board->SetLastmoveActive(OpCode::Default, false);
}

void PlayerInfoPresenterController::DeactiveFinalshotCard() {
    for (const auto& board : playerPresenters) {
        if (board->DeactiveFinalShotCard()) return;
    }
}

// A watcher is on nobody's side: he could tell the players what he sees.
void PlayerInfoPresenterController::SetPublicRole(const Roles& playerRoles, bool isIntro) {
    // Roles are indexed by seat, so an id past the end belongs to a watcher: with 10 roles, myId
    // 12 gives Default.
    const RoleList myRole = myId < std::ssize(playerRoles) ? playerRoles[myId] : RoleList::Default;
    for (std::size_t id = 0; id < std::min(playerRoles.size(), playerPresenters.size()); ++id)
        playerPresenters[id]->SetupPublicRole(playerRoles[id], ShowAsSpecificSide(playerRoles[id], myRole), isIntro);
}

// Citizen is also the answer for a side that the viewer may not know: a Dezaz role gives Dezaz to
// another Dezaz, but Citizen to a citizen. Murrovane gives Independent only to himself.
TeamsideRole PlayerInfoPresenterController::ShowAsSpecificSide(RoleList role, RoleList myRole) {
    if (PresenterUtility::IsDezaz(role) && PresenterUtility::IsDezaz(myRole)) return TeamsideRole::Dezaz;
    return role == RoleList::Murrovane && myRole == role ? TeamsideRole::Independent : TeamsideRole::Citizen;
}

void PlayerInfoPresenterController::SetPublicRoleForMurrovane() {
    const auto* found = FindIf(playerPresenters, [](auto& board) { return board->GetMyRole() == RoleList::Murrovane; });
    // The side is given outright, as ShowAsSpecificSide would answer Independent only to Murrovane
    // himself.
    if (found) (*found)->SetupPublicRole(RoleList::Murrovane, TeamsideRole::Independent, true);
}

void PlayerInfoPresenterController::SetHatsActive(bool state) {
    for (const auto& board : playerPresenters)
        board->SetHatActive(state &&
                            ShowAsSpecificSide(board->GetMyRole(), GetRoleList(myId)) != TeamsideRole::Citizen);
}

void PlayerInfoPresenterController::ShowRolePublic(int playerId, bool onlyTeamsidePresentation) {
    On(playerId, &Board::ShowPublicRole, true, onlyTeamsidePresentation);
}

void PlayerInfoPresenterController::FinishGameState(Action showContinueButton) {
    for (const auto& board : playerPresenters) {
        board->SetDead(false, /*showOnTable=*/true);
        board->HideRevival();
        board->SetSilenceActive(false);
    }
    StartRoutine(RevealRoles(std::move(showContinueButton)));
}

Routine PlayerInfoPresenterController::RevealRoles(Action showContinueButton) {
    // The loop keeps its place in playerPresenters across each wait, so the list must not be
    // changed while this runs.
    for (const Ref<PlayerInfoPresenter>& board : playerPresenters) {
        // The wait comes before the test, so the game master's board also takes its second: 11
        // boards take about 11 seconds.
        co_await Seconds(1);
        if (board->GetId() == gameModel_->playerController.GetGodId()) continue;
        board->ShowPublicRole(true);
        // ShowPublicRoleForGod passes an empty action, and then the dimming stays as it was.
        if (showContinueButton) board->SetPlayerDim(false);
    }
    if (!AmIWatching()) Call(showContinueButton);
}

void PlayerInfoPresenterController::ShowTableToGod() {
    for (const auto& board : playerPresenters)
        board->GetId() == myId ? board->SetActive(false) : board->EnableGodSelect();
}

void PlayerInfoPresenterController::GodSelect(int playerId) {
    PlayerController& players = gameModel_->playerController;
    // Only the game master may choose, by day, and neither himself nor a spectator.
    if (myId != players.GetGodId() || gameModel_->isNight || playerId == myId ||
        Contains(players.spectatorsId, playerId))
        return;
    // The old mark is cleared first, so that two boards do not carry it at once. The signal goes
    // last, when the model already holds the new target for its listeners.
    GodResetSelect();
    players.SetGodTargetId(playerId);
    On(playerId, &Board::SetGodTargetActive, true);
    godTargetChosen.Emit(playerId);
}

void PlayerInfoPresenterController::GodResetSelect() {
    // Only the marks go; the target id in the model stays.
    for (const auto& board : playerPresenters) board->SetGodTargetActive(false);
}

}  // namespace dezaz::classic
