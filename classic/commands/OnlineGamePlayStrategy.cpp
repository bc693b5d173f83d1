/*
 * Takes in the texts of a match and turns them into commands on the queue, and reacts when players
 * or the host come and go. Accept opens a text, finds its kind, decodes it and tests sender,
 * repetition, turn and phase; Queue then ties the script's next step to the command's completion
 * on the host and remembers it for a later change of host. Changes of host, leaving and rejoining
 * pass through rejoinHandler.WhenInStep, so they act on a copy that is in step. Stored history
 * takes a shorter path that ends in the command history without entering the queue.
 */
#include "classic/commands/OnlineGamePlayStrategy.h"

#include <algorithm>

#include "classic/commands/CommandTable.h"
#include "classic/commands/Payloads.h"
#include "classic/flow/CommandFlow.h"
#include "classic/ports/ICommonPort.h"
#include "classic/ports/MatchScreenHooks.h"
#include "classic/session/IMatchChannel.h"
#include "data/services/loading/LoadingOverlay.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/support/EncryptionManager.h"

namespace dezaz::classic {
namespace {

const CommandKind* KindOfText(const JsonNode& json) {
    return FindCommandKind(static_cast<OpCode>(json["opCode"].AsInt(-1)));
}

// It is up while the scene loads and after a change of host. A match among agents may run without one.
void HideLoadingOverlay() {
    auto* overlay = foundation::ServiceLocator::TryFind<data::LoadingOverlay>();
    if (overlay && overlay->IsLoadingOverlayBeingShown()) overlay->StopShowingLoadingOverlay();
}

}  // namespace

OnlineGamePlayStrategy::OnlineGamePlayStrategy(GameModel& model, std::shared_ptr<IMessageTransferer> transferer,
                                               const MatchScript& script)
    : commandDealer(std::move(transferer)),
      commandChecker(model),
      messageSender(model),
      strategyActionsManager(model),
      rejoinHandler(model),
      gameModel(model),
      commandClasses_(script.commands),
      commandFlow(script.makeFlow(model, commandDealer)) {
    commandDealer.RegisterDecodeCallback(
        [this](const std::string& text, int senderSeat) { Admit(Accept(text, senderSeat)); });
}

OnlineGamePlayStrategy::~OnlineGamePlayStrategy() = default;

bool OnlineGamePlayStrategy::IsOffline() const {
    return !gameModel.matchChannel;
}

int OnlineGamePlayStrategy::GetHostId() const {
    return IsOffline() ? gameModel.offlineHostId : gameModel.matchChannel->GetHostId();
}

bool OnlineGamePlayStrategy::AmIHost() const {
    return gameModel.playerController.myId == GetHostId();
}

void OnlineGamePlayStrategy::SetTimerCallback() {
    // The second callback tests the role when it is called, so a player who becomes host during a
    // wait is counted as one. It also tests self, as the strategy may be gone by then.
    gameModel.GetCommonPort().SetTimeoutCallback(Bind(this, &OnlineGamePlayStrategy::CheckHostTimeout),
                                                 [self = Ref(this)] { return self && self->AmIHost(); });
}

// opCode is the kind that the wait expects, not the one that started it. A number without a row,
// or a row whose atTimeout resolves to Nothing, clears the action and tells the port to stop the
// host callback.
void OnlineGamePlayStrategy::SetOnTimeoutAction(OpCode opCode) {
    const CommandKind* expected = FindCommandKind(opCode);
    onTimeout = expected ? commandFlow->Resolve(expected->atTimeout) : FlowStep::Nothing;
    gameModel.GetCommonPort().SetHostTimeoutCallbackStop(onTimeout == FlowStep::Nothing);
}

void OnlineGamePlayStrategy::CheckHostTimeout() {
    // Cleared before the step runs, so a second timeout finds Nothing and an action set during Run
    // is not wiped out. It is cleared on a copy that is not the host, too.
    const FlowStep step = std::exchange(onTimeout, FlowStep::Nothing);
    // The former host may have ended the wait with a command that this copy has yet to run.
    if (AmIHost() && !gameModel.commandManager.HasQueuedStep()) commandFlow->Run(step);
}

bool OnlineGamePlayStrategy::Admit(const Result<>& verdict) {
    if (verdict) return true;
    ++droppedTexts;
    Log::Warning("[OnlineGamePlayStrategy] Seat {} dropped a text: {}", gameModel.playerController.myId,
                 verdict.Message());
    return false;
}

Result<JsonNode> OnlineGamePlayStrategy::Open(const std::string& text) const {
    if (IsOffline()) return JsonNode::Parse(text);
    try {
        return JsonNode::Parse(server::EncryptionManager::Decrypt(text));
    } catch (const Error& error) {
        return Failure{error.what()};
    }
}

Result<std::shared_ptr<BasicCommand>> OnlineGamePlayStrategy::Decode(const CommandKind& kind,
                                                                     const JsonNode& json) const {
    std::shared_ptr<BasicCommand> command = commandClasses_.Create(kind.code, gameModel);
    if (!command) return Failure{Format("No class runs {}", kind.name)};
    if (const Result<> read = command->ReadPayload(json, {gameModel.playerCount}); !read) return read.GetFailure();
    return command;
}

// The order matters: table tests come before the cost of decoding, and the sender is settled
// before anything else in the match hears of the command. An empty result also covers texts passed
// by, so success does not mean that a command was queued.
Result<> OnlineGamePlayStrategy::Accept(const std::string& text, int senderSeat) {
    const Result<JsonNode> json = Open(text);
    if (!json) return json.GetFailure();
    const CommandKind* kind = KindOfText(*json);
    if (!kind || kind->route == Route::Local) return Failure{"It is no kind of command"};
    // Broadcasts also reach those they are not meant for, which is nobody's mistake.
    if (!IsForMe(*kind)) return {};

    Result<std::shared_ptr<BasicCommand>> decoded = Decode(*kind, *json);
    if (!decoded) return decoded.GetFailure();
    BasicCommand& command = **decoded;
    command.senderSeat = senderSeat;
    if (!IsTrueSender(command)) return Failure{Format("{} may not come from seat {}", kind->name, senderSeat)};
    if (senderSeat == gameModel.playerController.myId) commandFlow->OnOwnCommandBack(command);
    // What is passed over skips Queue: no next step is tied to it, it does not become
    // lastReceivedCommand here, and neither the repeat nor the phase test applies.
    if (rejoinHandler.PassesOver(command)) {
        gameModel.commandManager.AddCommand(std::move(*decoded));
        return {};
    }
    if (commandChecker.IsRepeat(command)) return Failure{Format("Command Not Valid Redundant {}", kind->name)};
    if (!gameModel.playerController.amIAi) HideLoadingOverlay();
    if (IsChallengeOutOfTurn(command)) return Failure{Format("{} is not about the running turn", kind->name)};

    const Result<> inPhase = CheckPhase(command);
    // An idle copy has nothing queued that could still change the phase, so the refusal is final.
    // A busy one may, for example, hold the change to the final vote when the first vote arrives.
    if (!inPhase && gameModel.commandManager.IsIdle()) return inPhase;
    // The phase moves only as commands run, so a copy that is behind judges this one again at its turn.
    CommandTest atItsTurn;
    if (!inPhase) atItsTurn = [this](const BasicCommand& waiting) { return Admit(CheckPhase(waiting)); };
    Queue(std::move(*decoded), std::move(atItsTurn));
    return {};
}

bool OnlineGamePlayStrategy::IsForMe(const CommandKind& kind) const {
    return kind.route != (AmIHost() ? Route::ToClient : Route::ToHost);
}

// Whom a message acts for is checked when it runs, since that depends on the state of the match.
bool OnlineGamePlayStrategy::IsTrueSender(const BasicCommand& command) const {
    if (IsOffline() || command.Kind().route == Route::ToHost) return true;
    // A reaction must name its sender as the giver; it is tested before the host rule because any
    // seat may send one.
    if (const auto* reaction = command.As<SendReactCommandData>()) return reaction->ids.giver == command.senderSeat;
    // Everything else has to come from the host, relayed choices included. The test for
    // unknownSeat keeps an unidentified sender out even if GetHostId returned that same value.
    return command.senderSeat != unknownSeat && command.senderSeat == GetHostId();
}

bool OnlineGamePlayStrategy::IsChallengeOutOfTurn(const BasicCommand& command) const {
    const GetterGiver* challenge = nullptr;
    if (const auto* data = command.As<AnnounceChallengeCommandData>()) challenge = &data->getterGiverIds;
    if (const auto* data = command.As<SetChallengeSpeakerCommandData>()) challenge = &data->getterGiverIds;
    // The host alone judges this. With seat 4 speaking, a challenge whose giver is seat 6 is out
    // of turn.
    return challenge && AmIHost() && challenge->giver != commandFlow->currentSpeakerId;
}

Result<> OnlineGamePlayStrategy::CheckPhase(const BasicCommand& command) const {
    if (commandChecker.IsAllowedInPhase(command)) return {};
    return Failure{Format("Command Not Valid In Current State, CS = {}, op = {}",
                          EnumName(commandChecker.GetCurrentGameState()), command.Name())};
}

void OnlineGamePlayStrategy::Queue(std::shared_ptr<BasicCommand> command, CommandTest admit) {
    const CommandKind& kind = command->Kind();
    // The role is asked on arrival. A copy that becomes host later has no next step tied to
    // commands already queued; ManageNextActionBasedOnLastAction makes up for that.
    if (AmIHost()) {
        // The card is drawn, so the host must not draw one at random as well.
        if (kind.code == OpCode::AnnounceLastMove && gameModel.HasPorts()) SetOnTimeoutAction(OpCode::Default);
        command->RegisterOnComplete([this, next = kind.next] { commandFlow->Run(next); });
    }
    // Remembered on arrival, not once run. The resuming step is queued as well, so it still comes
    // after this command.
    if (kind.isRemembered) lastReceivedCommand = command;
    rejoinHandler.NoteReceived(command);
    messageSender.OnCommandReceived(*command);
    gameModel.commandManager.AddCommand(std::move(command), std::move(admit));
}

void OnlineGamePlayStrategy::HandleChangeHost() {
    // lastReceivedCommand is read when the callback runs, not when the host changes; it is null if
    // nothing has arrived yet.
    rejoinHandler.WhenInStep(
        [this] { strategyActionsManager.ManageNextActionBasedOnLastAction(lastReceivedCommand.get()); });
}

void OnlineGamePlayStrategy::HandleLeave(int playerId) {
    Log::Warning("player with id: <<{}>> has LEFT", playerId);
    rejoinHandler.WhenInStep([this, playerId] {
        PlayerController& players = gameModel.playerController;
        if (gameModel.HasPorts())
            gameModel.GetCommonPort().SetPlayerLeaveActive(playerId, !players.IsPlayerInGame(playerId), true);
        // Listed once at most, even if a leave is reported twice; CheckDefenceIsOver, which needs
        // the player on this list, compares duplicates too.
        if (!Contains(players.offlinesId, playerId)) players.AddOffline(playerId);
        CheckDefenceIsOver(playerId);
    });
}

// When all who are still to speak have left, the next command is of the final vote.
void OnlineGamePlayStrategy::CheckDefenceIsOver(int leftPlayerId) {
    const PlayerController& players = gameModel.playerController;
    if (commandChecker.GetCurrentGameState() == GameStates::DefenseSpeaking &&
        Contains(players.InQueuePlayerList, leftPlayerId) &&
        std::ranges::is_permutation(players.InQueuePlayerList, players.offlinesId))
        commandChecker.SetCurrentGameState(GameStates::FinalVote);
}

void OnlineGamePlayStrategy::HandleRejoin(int playerId) {
    rejoinHandler.WhenInStep([this, playerId] {
        PlayerController& players = gameModel.playerController;
        players.RemoveFromOfflinesList(playerId);
        if (gameModel.HasPorts())
            gameModel.GetCommonPort().SetPlayerLeaveActive(playerId, !players.IsPlayerInGame(playerId), false);
    });
}

void OnlineGamePlayStrategy::HandleSpectators(const Seats& watchers) {
    PlayerController& players = gameModel.playerController;
    const auto hasLeft = [&](const PlayerModel& watcher) {
        return watcher.GetId() != players.myId && !Contains(watchers, watcher.GetId());
    };
    const bool hasAnybodyLeft = std::erase_if(players.spectators, hasLeft) > 0;
    // Those who stay may have moved, and a role points at its player.
    for (PlayerModel& watcher : players.spectators) watcher.SetRoleModel(watcher.playerRoleModel);
    for (const int id : watchers) {
        if (!players.GetPlayerById(id)) players.AddPlayerModelAsSpectator({.userId = id}, {});
    }
    if (hasAnybodyLeft && gameModel.HasPorts())
        gameModel.GetCommonPort().UpdateTheNumberOfSpectatorsInUI(static_cast<int>(watchers.size()));
}

Result<std::shared_ptr<BasicCommand>> OnlineGamePlayStrategy::DecodePlainText(const std::string& text) const {
    const JsonNode json = JsonNode::Parse(text).ValueOr({});
    const CommandKind* kind = KindOfText(json);
    // Kinds that are not remembered are refused, the same mark that Queue goes by for
    // lastReceivedCommand.
    if (!kind || !kind->isRemembered) return Failure{"It is no command of the script"};
    return Decode(*kind, json);
}

void OnlineGamePlayStrategy::AdoptRunningStep(const std::vector<std::shared_ptr<BasicCommand>>& step) {
    const auto sinceSnapshot = rejoinHandler.RunningStep();
    // Oldest first, so that the newest ends up as lastReceivedCommand: step {A, B} with {C}
    // received since leaves C, and with none since leaves B.
    for (const auto* commands : {&step, &sinceSnapshot}) {
        for (const auto& command : *commands) rejoinHandler.NoteReceived(lastReceivedCommand = command);
    }
}

void OnlineGamePlayStrategy::DecodeCommandAndAddToHistory(const std::vector<std::string>& messages) {
    // One bad text is dropped and the rest still load.
    for (const std::string& text : messages) Admit(AddToHistory(text));
}

Result<> OnlineGamePlayStrategy::AddToHistory(const std::string& text) {
    const Result<JsonNode> json = Open(text);
    if (!json) return json.GetFailure();
    const CommandKind* kind = KindOfText(*json);
    // A kind outside the history is skipped in silence and does not count as dropped.
    if (!kind || !kind->isKeptInHistory) return {};
    Result<std::shared_ptr<BasicCommand>> command = Decode(*kind, *json);
    if (!command) return command.GetFailure();
    (*command)->FakeFinish();
    // Goes straight into the history: no next step is tied to it and lastReceivedCommand stays as
    // it was.
    gameModel.commandManager.UpdateCommandHistory(std::move(*command));
    return {};
}

}  // namespace dezaz::classic
