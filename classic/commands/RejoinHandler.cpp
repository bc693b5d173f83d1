/*
 * Takes a returning player's copy from Awaiting through Received back to InStep, and on the host
 * waits for a quiet moment to send him the snapshot. AwaitSnapshot has to come before
 * RequestGameData, whose loop ends once the copy is no longer catching up. PassesOver moves the
 * state on when the awaited command arrives, and OnSnapshotRestored ends the return and runs the
 * events kept meanwhile.
 */
#include "classic/commands/RejoinHandler.h"

#include "classic/commands/CommandTable.h"
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/flow/CommandFlow.h"
#include "classic/session/IMatchChannel.h"
#include "engine/async/Tasks.h"
#include "engine/base/Log.h"
#include "realtime/client/Protocol.h"

namespace dezaz::classic {
namespace {

// One who is back before the match has begun needs no snapshot.
bool BringsTheTable(const BasicCommand& command) {
    return command.GetOpCode() == OpCode::SendGameData || command.GetOpCode() == OpCode::SetupGame;
}

}  // namespace

void RejoinHandler::AwaitSnapshot() {
    state_ = State::Awaiting;
    gameModel.commandManager.TurnOnPendingModeUntil(BringsTheTable);
}

Task<> RejoinHandler::RequestGameData(Action onFailed) {
    // The host answers between two steps, and a morning's announcements can take a minute.
    constexpr int mostRequests = 12, patienceMilliseconds = 10'000, mostUnreadable = 2;
    for (int request = 0; request < mostRequests && unreadableSnapshots_ < mostUnreadable; ++request) {
        gameModel.matchChannel->SendMatchState(realtime::opcode::rejoinReady, ToText(gameModel.playerController.myId));
        const int host = gameModel.Strategy().GetHostId(), unreadable = unreadableSnapshots_;
        // The wait ends early when the handler is gone, the return is done, another snapshot
        // proved unreadable, or the host changed before one came. After a change of host the next
        // request goes out at once instead of after the full ten seconds.
        co_await Within(patienceMilliseconds, [self = Ref(this), host, unreadable] {
            return !self || !self->IsCatchingUp() || self->unreadableSnapshots_ != unreadable ||
                   (self->IsAwaiting() && self->gameModel.Strategy().GetHostId() != host);
        });
        if (!IsCatchingUp()) co_return;
    }
    Call(onFailed);
}

bool RejoinHandler::PassesOver(const BasicCommand& command) {
    if (!IsAwaiting()) return false;
    if (!BringsTheTable(command)) return true;
    state_ = State::Received;
    // With SetupGame there is no snapshot to restore, so the return ends here; after SendGameData
    // the state stays Received until OnSnapshotRestored is called.
    if (command.GetOpCode() == OpCode::SetupGame) OnSnapshotRestored();
    return false;
}

void RejoinHandler::OnSnapshotUnreadable() {
    ++unreadableSnapshots_;
    AwaitSnapshot();
}

void RejoinHandler::OnSnapshotRestored() {
    state_ = State::InStep;
    for (const Action& event : std::exchange(_pendingEvents, {})) RunLoggingFailure(event);
}

void RejoinHandler::WhenInStep(Action action) {
    IsCatchingUp() ? _pendingEvents.push_back(std::move(action)) : action();
}

Task<> RejoinHandler::SendDataToRejoinedPlayer(int rejoinedId) {
    // The newcomer repeats his notice while he waits, so a second one for the same id is dropped
    // as long as the first is waiting.
    if (Contains(unhandledRejoinedPlayers, rejoinedId)) co_return;
    unhandledRejoinedPlayers.push_back(rejoinedId);
    CommandDealer& dealer = gameModel.Strategy().commandDealer;
    dealer.SetShouldWaitSend(true);
    while (!IsAtRest()) co_await NextFrame();
    RemoveFirst(unhandledRejoinedPlayers, rejoinedId);
    // Asked after the wait, because the host may have changed during it; the dealer's flag is
    // cleared either way.
    if (gameModel.Strategy().AmIHost()) gameModel.Flow().SendGameDataToRejoinedUser(rejoinedId);
    dealer.SetShouldWaitSend(false);
    dealer.SendPendCommmand();
}

bool RejoinHandler::IsAtRest() const {
    const bool isDealt = gameModel.playerController.GetRole(0);
    return isDealt && !IsCatchingUp() && gameModel.commandManager.IsIdle() && !gameModel.Flow().HasCommandsUnderWay();
}

void RejoinHandler::NoteReceived(const std::shared_ptr<BasicCommand>& command) {
    // Clearing comes before the push below, so a step that is itself remembered becomes the first
    // entry.
    if (command->Kind().route == Route::Step) {
        runningStep_.clear();
        gameModel.Flow().NoteStep(command->GetOpCode());
    }
    if (command->Kind().isRemembered) runningStep_.push_back(command);
}

}  // namespace dezaz::classic
