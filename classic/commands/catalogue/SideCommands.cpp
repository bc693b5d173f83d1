/*
 * Handles reactions, emotes, the game master's actions, and reports and scores about him. Each
 * command finishes before it does its work, so the queue is not held up and an early return cannot
 * block it. None of them changes the phase or the expected command.
 */
#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/commands/catalogue/GodActions.h"
#include "classic/commands/catalogue/ScriptCommand.h"
#include "classic/ui/PresenterUtilities.h"

// What may happen at any time, and never moves the match on.
namespace dezaz::classic {
namespace {

class SendReactCommand final : public ScriptCommand<SendReactCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        Finish();
        // A like or a dislike is for the speaker, and is dropped when he has ended; a sticker is for everybody.
        if (PresenterUtility::IsSticker(data.react) || data.ids.getter == Flow().currentSpeakerId)
            Port().UpdateReacts(data.react, data.ids.giver);
    }
};

class AnnounceSendEmoteCommand final : public ScriptCommand<AnnounceSendEmoteCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        Finish();
        // One name is kept for each receiver, so a newer emote replaces the older.
        Players().lastRecievedEmoteNames[data.emote.GetterId] = data.emote.EmoteName;
        Port().AnnounceSendEmote(data.emote);
    }
};

class UpdateGodActionCommand final : public ScriptCommand<UpdateGodActionCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        Finish();
        const GodActionData& action = data.action;
        // Only the game master known to this device may act. A different sender is logged and
        // dropped, leaving model and screen alone.
        if (action.sender != Players().GetGodId()) {
            return Log::Warning("My data is not consistent with host data!! my god id is {0} while data god id is {1}",
                                Players().GetGodId(), action.sender);
        }
        // The check relies on the order of the enum: an action placed before PublicWarning or
        // after SpeakPermission would be refused here.
        if (action.act < GodAction::PublicWarning || action.act > GodAction::SpeakPermission)
            return Log::Error("[UpdateGodAction] There is no action {}", static_cast<int>(action.act));
        // The screen hears of the action only when it has been applied to the model.
        if (ApplyGodAction(gameModel, action)) Screen().HandleGodAction(action);
    }
};

class UpdateReportGodCommand final : public ScriptCommand<UpdateReportGodCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        Finish();
        // Reports are appended, so two from the same player stay as two entries.
        Players().godData.reports.push_back({data.uuid, data.reasonIndex});
    }
};

class UpdateGodScoreCommand final : public ScriptCommand<UpdateGodScoreCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        Finish();
        Players().UpdateGodScore(data.score, data.playerId);
    }
};

}  // namespace

void AttachSideCommands(CommandClasses& classes) {
    classes.Attach<SendReactCommand, AnnounceSendEmoteCommand, UpdateGodActionCommand, UpdateReportGodCommand,
                   UpdateGodScoreCommand>();
}

}  // namespace dezaz::classic
