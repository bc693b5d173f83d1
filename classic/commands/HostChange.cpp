/*
 * Carries the script on after a change of host, starting from the last command received. The
 * command's table row, corrected by its payload, gives the next step and the length of the old
 * host's step. What is left of that length is waited out, then an empty command joins the queue
 * and its completion runs the step. The count of steps seen is taken at the start and handed
 * through both delays, so a match that has moved on is left alone. Whether this copy is the host
 * is asked last, just before the step runs.
 */
#include "classic/commands/StrategyActionsManager.h"

#include <algorithm>

#include "classic/commands/CommandTable.h"
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/commands/Payloads.h"
#include "classic/flow/CommandFlow.h"
#include "classic/ports/ICommonPort.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "server/support/Utility.h"

namespace dezaz::classic {
namespace {

// Lets the last messages of the old host's step arrive.
constexpr float hostChangeGraceSeconds = 6;

// When the step that the command belongs to began; none when its length counts from the change of host.
std::optional<DateTime> StepStart(const BasicCommand& last, const CommandFlow& flow) {
    if (const auto* data = last.As<ActivateVoiceCommandData>()) return data->utcNow;
    if (const auto* data = last.As<ActivateVoiceNoChallengeCommandData>()) return data->utcNow;
    if (const auto* data = last.As<ActivateSimVoiceCommandData>()) return data->utcNow;
    if (const auto* data = last.As<WaitForInitialVoteCommandData>()) return data->utcNow;
    if (const auto* data = last.As<WaitForFinalVoteCommandData>()) return data->utcNow;
    if (const auto* data = last.As<WaitForMayorActionCommandData>()) return data->utcNow;
    if (const auto* data = last.As<WaitForLastMoveSelectCommandData>()) return data->utc;
    if (const auto* data = last.As<WaitForVertigoSelectCommandData>()) return data->utcNow;
    if (const auto* data = last.As<WaitForGreenPathSelectCommandData>()) return data->utcNow;
    // Read as a point in time like utcNow beside it, whatever its name says.
    if (const auto* data = last.As<WaitForRedCarpetSelectCommandData>()) return data->spentTime;
    if (const auto* data = last.As<WaitForBeautifulMindSelectCommandData>()) return data->utcNow;
    if (const auto* data = last.As<WaitForSilentOfLambsSelectCommandData>()) return data->utcNow;
    if (const auto* data = last.As<UpdateNightActionSelectionCommandData>()) return data->startTime;
    if (const auto* data = last.As<UpdateBombCarrierDecisionCommandData>()) return data->startTime;
    // These payloads are not asked for a time; the start comes from this copy's own flow, as it
    // stands when the host changes.
    switch (last.GetOpCode()) {
        case OpCode::AnnounceInitialVote:
        case OpCode::UpdateFinalVotes:
        case OpCode::AnnounceChallenge:
        case OpCode::SetChallengeSpeaker: return flow.waitForStartTime;
        default: return std::nullopt;
    }
}

// The table's row, unless the payload says otherwise.
Resumption ResumptionAfter(const BasicCommand& last) {
    // A copy, so the changes below stay out of the shared table.
    Resumption resumption = last.Kind().resumption;
    if (const auto* data = last.As<ActivateVoiceCommandData>()) {
        if (data->isDefence) resumption.step = FlowStep::DefenseVoiceChat;
        // A challenge outside a defence gets 20 seconds instead of the row's length; with both
        // flags set the defence wins and the row's length stays.
        if (!data->isDefence && data->isChallenge) resumption.seconds = 20;
    } else if (const auto* data = last.As<UpdateBombCarrierDecisionCommandData>()) {
        if (data->selectorId == data->guardianId) resumption.step = FlowStep::AnnounceGuardianDecision;
    } else if (const auto* data = last.As<AnnounceGuardianDecisionCommandData>()) {
        resumption.step = data->didSacrifice ? FlowStep::AnnounceEarlyMidDayResult : FlowStep::WaitForBombCarrier;
    } else if (const auto* data = last.As<ChangeGameStateCommandData>()) {
        if (data->nextGameState == GameStates::FinalVote) resumption.step = FlowStep::GoToFinalVote;
        if (data->nextGameState == GameStates::LastMoveSelection)
            resumption.step = FlowStep::CheckPlayerToExitAndWaitForLastMoveSelect;
    }
    return resumption;
}

}  // namespace

void StrategyActionsManager::ManageNextActionBasedOnLastAction(const BasicCommand* lastCommand) {
    CommandFlow& flow = gameModel.Flow();
    if (!lastCommand) {
        // The ports come with the start signal; before it, the scene starts the script itself.
        if (gameModel.HasPorts()) ExecuteEmptyCommandAsNewHost(FlowStep::SetupGame, flow.StepsSeen());
        return;
    }
    Log::Info("[Manage Next Action] {}", lastCommand->Name());
    const auto [step, seconds] = ResumptionAfter(*lastCommand);
    if (step == FlowStep::Nothing) return;
    // Without a length there is neither a wait nor the grace time.
    if (!seconds) return ExecuteEmptyCommandAsNewHost(step, flow.StepsSeen());

    // stepsSeen is captured now, not when the wait ends, so that a step run in between shows as a
    // different count.
    auto resume =
        Bind(this, [this, step, stepsSeen = flow.StepsSeen()] { ExecuteEmptyCommandAsNewHost(step, stepsSeen); });
    const std::optional<DateTime> start = StepStart(*lastCommand, flow);
    const float elapsed = start ? server::Utility::GetSecondDiff(*start) : 0;
    // With 20 seconds and 8 elapsed it waits 12 + 6 = 18; with 25 elapsed the rest is cut to 0 and
    // 6 remain. Without a known start the full 20 + 6 = 26 are waited.
    gameModel.GetCommonPort().StartRetryWait(std::max(*seconds - elapsed, 0.0f) + hostChangeGraceSeconds,
                                             std::move(resume));
}

// Goes through the queue, so that the step follows whatever the old host still had under way.
void StrategyActionsManager::ExecuteEmptyCommandAsNewHost(FlowStep step, int stepsSeenBefore) {
    auto command = std::make_shared<Command<EmptyCommandData>>(gameModel, gameModel.Flow().Stamp(EmptyCommandData()));
    command->RegisterOnComplete([this, step, stepsSeenBefore] {
        // His own countdown, or yet another host, may have moved the match on meanwhile.
        if (gameModel.Flow().StepsSeen() == stepsSeenBefore && gameModel.Strategy().AmIHost())
            gameModel.Flow().Run(step);
    });
    gameModel.commandManager.AddCommand(std::move(command));
}

}  // namespace dezaz::classic
