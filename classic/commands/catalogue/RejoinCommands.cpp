/*
 * Rebuilds the local match from the host's snapshot and brings the screen back to the step that is
 * running. Execute restores the model and decodes the commands of that step, the port then draws
 * the table, and DoneAction runs again those commands that can be shown twice. The snapshot and
 * the decoded step are members because they must outlive Execute until the port calls back. If the
 * snapshot is for somebody else or cannot be read, the rejoin handler is told and nothing is
 * drawn.
 */
#include <algorithm>

#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/commands/catalogue/ScriptCommand.h"
#include "classic/flow/Snapshot.h"
#include "classic/roles/IndependentRoles.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"

// The snapshot, from which a returning player or a watcher builds his copy and his screen.
namespace dezaz::classic {
namespace {

// These open a wait or show a choice in it. They can run a second time, and their countdowns go by the host's clock.
bool CanBeShownAgain(const BasicCommand& command) {
    // A command of the running step that is missing here is still adopted as part of the step but
    // not run. A new kind of wait has to be added, or a returning player will not see it.
    constexpr OpCode kinds[] = {ActivateVoiceCommandData::code,
                                ActivateVoiceNoChallengeCommandData::code,
                                ActivateSimVoiceCommandData::code,
                                AnnounceChallengeCommandData::code,
                                SetChallengeSpeakerCommandData::code,
                                WaitForInquiryVoteCommandData::code,
                                UpdateInquiryVotesCommandData::code,
                                WaitForInitialVoteCommandData::code,
                                UpdateInitialVotesCommandData::code,
                                WaitForFinalVoteCommandData::code,
                                UpdateFinalVotesCommandData::code,
                                WaitForGuardianActionCommandData::code,
                                WaitForBombCarrierCommandData::code,
                                WaitForLastMoveSelectCommandData::code,
                                WaitForVertigoSelectCommandData::code,
                                WaitForGreenPathSelectCommandData::code,
                                WaitForRedCarpetSelectCommandData::code,
                                WaitForBeautifulMindSelectCommandData::code,
                                WaitForSilentOfLambsSelectCommandData::code,
                                WaitForIntroNightActionCommandData::code,
                                WaitForFirstPartOfTheNightActionsCommandData::code,
                                WaitForSecondPartOfTheNightActionsCommandData::code,
                                WaitForThirdPartOfTheNightActionsCommandData::code,
                                WaitForHandshakeCommandData::code,
                                FinishGameCommandData::code,
                                FinishGodModeGameCommandData::code};
    return std::ranges::count(kinds, command.GetOpCode()) > 0;
}

class SendGameDataCommand final : public ScriptCommand<SendGameDataCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    // Has three ends: an answer nobody waits for is dropped, an unusable one is reported, and a
    // good one finishes later in DoneAction.
    void Execute() override {
        // A request that was repeated may be answered twice.
        if (!Rejoin().IsCatchingUp()) return Finish();
        // The id is compared first, so a snapshot meant for another player never touches the
        // model.
        if (data.rejoinedUserId != Me() || !Restore()) {
            Rejoin().OnSnapshotUnreadable();
            return Finish();
        }
        RunLoggingFailure([this] { Screen().RefreshWallet(); });
        foundation::Events().Propagate(foundation::micro_events::MatchRejoined(), this);
        Voice().SetupVoiceChat(data.voiceChatRoomId);
        // The introduction night is a night on the screen alone.
        restored_->gameData.gameModelData.isNight |= IsIntroNight();
        Port().UpdateUI(gameModel, Me(), Players().GetGodId(), restored_->gameData, ActionsOfPlayer(),
                        Bind(this, &SendGameDataCommand::DoneAction));
    }

private:
    RejoinHandler& Rejoin() const { return gameModel.Strategy().rejoinHandler; }

    // Only the first command of the step is looked at, since that is the one which opened it.
    bool IsIntroNight() const {
        return !step_.empty() && (step_.front()->As<HandleIntroNightCommandData>() ||
                                  step_.front()->As<WaitForIntroNightActionCommandData>());
    }

    // Returns false when an Error is thrown while restoring or decoding. The members may then be
    // partly filled, but Execute ends without using them.
    bool Restore() {
        try {
            restored_ = RestoreSnapshot(gameModel, data);
            for (const std::string& text : restored_->course.runningStep)
                step_.push_back(*gameModel.Strategy().DecodePlainText(text));
            return true;
        } catch (const Error& error) {
            Log::Warning("[SendGameData] {}", error.what());
            return false;
        }
    }

    // Finish comes first, then the public roles for the game master, then the running step. The
    // snapshot is released only after that, because the step still reads it.
    void DoneAction() {
        Finish();
        if (AmIGod()) {
            Port().SetPublicRoleData(restored_->gameData.partyCardData.shuffledRoleCards);
            Port().ShowPublicRoleToGod();
        }
        // Trouble in replaying the step is logged, and the rejoin still ends as restored.
        if (!step_.empty()) RunLoggingFailure([this] { ShowRunningStep(); });
        restored_.reset();
        Rejoin().OnSnapshotRestored();
    }

    void ShowRunningStep() {
        gameModel.Strategy().AdoptRunningStep(step_);
        // Must be set before the commands run, because the waits read it to decide whether a
        // choice is open. If seat 4 has already chosen, his answer is among the step's commands,
        // and his replayed wait shows the countdown without the choice.
        Rejoin().hasAnsweredStep =
            std::ranges::any_of(step_, [this](const auto& command) { return AnsweredSeat(*command) == Me(); });
        for (const std::shared_ptr<BasicCommand>& command : step_) {
            if (CanBeShownAgain(*command)) gameModel.commandManager.Run(command);
        }
        // Left on, it would also close the choices of the steps that follow.
        Rejoin().hasAnsweredStep = false;
        // A step begins by clearing what the choices since have filled.
        restored_->course.ApplyTo(gameModel);
        // Replaying a game master's turn can count a use again, so the snapshot's figure is put
        // back last. Without such a figure the present value stays.
        if (GodRole* god = Players().GetGodRole())
            god->used = restored_->gameData.playerData.godUsedAbilitiesData.value_or(god->used);
    }

    std::optional<RestoredSnapshot> restored_;
    // In the order in which the host ran them; empty when no step was running.
    std::vector<std::shared_ptr<BasicCommand>> step_;
};

}  // namespace

void AttachRejoinCommands(CommandClasses& classes) {
    classes.Attach<SendGameDataCommand>();
}

}  // namespace dezaz::classic
