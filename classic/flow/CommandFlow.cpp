/*
 * Turns steps of the match script into calls and sends out the commands that they produce. Run
 * resolves the two names that stand for another step, then hands the result to the subclass
 * through RunStep. What a step sends goes through SetCommandConfigs, which records its number
 * before the dealer gets it; OnOwnCommandBack clears that record.
 */
#include "classic/flow/CommandFlow.h"

#include "classic/commands/CommandTable.h"
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/xp/IGameActionProcessor.h"
#include "engine/base/Log.h"

namespace dezaz::classic {

FlowStep CommandFlow::Resolve(FlowStep step) const {
    if (step == FlowStep::OnCompleteVoice) return onCompleteVoice;
    return step == FlowStep::OnCompleteGuardian ? onCompleteGuardian : step;
}

void CommandFlow::Run(FlowStep step) {
    step = Resolve(step);
    if (step == FlowStep::SetGameFinish) return gameModel.SetGameFinish();
    // Once a turn has been closed, OnCompleteVoice resolves to Nothing, so a late end of that turn
    // stops here.
    if (step != FlowStep::Nothing) RunStep(step);
}

void CommandFlow::SetCommandConfigs(const BasicCommand& command) {
    const Route route = command.Kind().route;
    if (route == Route::Step) NoteStep(command.GetOpCode());
    if (route == Route::Step || route == Route::Relay) {
        lastNumberUnderWay_ = command.Number();
        if (gameModel.ActionProcessor) RunLoggingFailure([&] { gameModel.ActionProcessor->OnSending(command); });
    }
    commandDealer.SendCommandToAllUsers(command);
}

void CommandFlow::OnOwnCommandBack(const BasicCommand& command) {
    // Just the latest number is kept: after 7 and 8 have gone out, the return of 7 changes nothing
    // and that of 8 ends the wait.
    if (lastNumberUnderWay_ == command.Number()) lastNumberUnderWay_.reset();
}

void CommandFlow::SetMessageCommandConfigs(const BasicCommand& command) {
    commandDealer.SendCommandToUser(command, {gameModel.Strategy().GetHostId()});
}

void CommandFlow::SetOnCompleteVoice(int onCompleteId) {
    // The order must match the VoiceCompletion numbers, so 3 gives the gun shot result. A number
    // outside 0 to 3 leaves the earlier step in place.
    constexpr FlowStep steps[] = {FlowStep::CheckDayVoiceChat, FlowStep::DefenseVoiceChat,
                                  FlowStep::CheckBlindVoiceChat, FlowStep::AnnounceGunCarrierShotResult};
    if (onCompleteId >= 0 && onCompleteId < std::ssize(steps)) onCompleteVoice = steps[onCompleteId];
}

void CommandFlow::SetOnCompleteGuardian(int onCompleteId) {
    if (onCompleteId == 0) onCompleteGuardian = FlowStep::WaitForBombCarrier;
    if (onCompleteId == 1) onCompleteGuardian = FlowStep::AnnounceEarlyMidDayResult;
}

void CommandFlow::SetChallengeSpeakerId(int id) {
    challengeSpeakerId = id;
    if (id != nobody) gameModel.playerController.AddToInQueuePlayers(id, 0);
}

}  // namespace dezaz::classic
