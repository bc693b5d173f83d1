/*
 * Shows the speeches of the defence, live or caught up. A live turn clears the voting from the
 * board, announces the speaker and shows his ring once a banner, if there is one, has gone. A
 * caught-up turn skips sound and banner.
 */
#include "match/board/turns/PlayerDefendSpeakPresenter.h"

#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/link/contract/VoteResponses.h"
#include "match/scene/SFXViewManager.h"

namespace dezaz::match {

PlayerDefendSpeakPresenter::PlayerDefendSpeakPresenter(MatchScene& matchScene)
    : SpeakingTurnPresenter(matchScene, {GameplayState::PlayerDefendSpeakState}) {}

void PlayerDefendSpeakPresenter::Listen(Handlers& handlers) {
    handlers.Live<DefenseSpeakingTurnResponse>(&PlayerDefendSpeakPresenter::Present)
        .CatchUp<DefenseSpeakingTurnResponse>(&PlayerDefendSpeakPresenter::CatchUp);
}

Task<> PlayerDefendSpeakPresenter::Present(DefenseSpeakingTurnResponse message) {
    const PlayerTurnDto& turn = message.TurnDto;
    const Ticket ticket = BeginTurn();
    SelectForGameMaster(turn.CurrentTurn);
    // None of the states cleaned here is the one this presenter is filed under, so the ticket
    // drawn above stays valid.
    CleanTheVoting();
    if (!IsFirstOfItsSeries()) scene.Get<SFXViewManager>().PlaySFXSound(SFXViewManager::Sound::NextPlayerSoundAsset);
    if (IsMine(turn)) {
        co_await AnnounceOwnTurn("زمان دفاع شما", PhaseAnnouncerAssetUniqueIdentifiers::MyDefendSpeakingTurn, turn);
    } else {
        AnnounceOthersTurn(turn.CurrentTurn);
    }
    // Only an own turn waits above, for its banner, and may be overtaken meanwhile.
    if (IsNewest(ticket)) ShowTurn(turn);
}

void PlayerDefendSpeakPresenter::CatchUp(const DefenseSpeakingTurnResponse& message) {
    // Comes before the check for a finished turn, so that even a finished one makes a live turn
    // that is still waiting give up.
    BeginTurn();
    SelectForGameMaster(message.TurnDto.CurrentTurn);
    if (IsOver(message.TurnDto)) return;
    CleanTheVoting();
    ShowTurn(message.TurnDto);
}

void PlayerDefendSpeakPresenter::CleanTheVoting() {
    using enum GameplayState;
    scene.Ui().CleanStates({GameMasterModeMessagesState, VotingTurnState, MyVoteOptionState});
}

}  // namespace dezaz::match
