#pragma once

#include "classic/commands/CommandChecker.h"
#include "classic/commands/CommandClasses.h"
#include "classic/commands/CommandManager.h"
#include "classic/commands/MessageSender.h"
#include "classic/commands/RejoinHandler.h"
#include "classic/commands/StrategyActionsManager.h"
#include "classic/online/CommandDealer.h"

namespace dezaz::classic {

class CommandFlow;

// What a match is played by: the classes that run its commands, and the script that its host follows.
struct MatchScript {
    CommandClasses commands;
    std::function<std::unique_ptr<CommandFlow>(GameModel&, CommandDealer&)> makeFlow;
};

// The one place where texts enter a copy of the match. Each is deciphered, read, checked and queued; on the host it
// also gets the script's next step as its completion, so the script moves on when the host's own copy has run.
class OnlineGamePlayStrategy : public Object {
public:
    // The match is a live one when the model has a channel.
    OnlineGamePlayStrategy(GameModel& model, std::shared_ptr<IMessageTransferer> transferer, const MatchScript& script);
    ~OnlineGamePlayStrategy() override;

    bool IsOffline() const;
    int GetHostId() const;
    bool AmIHost() const;
    CommandFlow& GetCommandFlow() const { return *commandFlow; }

    // Hands the host's time-out to the common port, whose countdowns call it.
    void SetTimerCallback();
    // Names the kind of command that the running wait expects; Default ends the wait.
    void SetOnTimeoutAction(OpCode opCode);
    void CheckHostTimeout();

    // Whether a text passed a check. One that did not is logged and counted as dropped.
    bool Admit(const Result<>& verdict);

    // For a returning player: files the match's earlier commands without running them.
    void DecodeCommandAndAddToHistory(const std::vector<std::string>& messages);
    // For the commands that a snapshot brings along.
    Result<std::shared_ptr<BasicCommand>> DecodePlainText(const std::string& text) const;
    void AdoptRunningStep(const std::vector<std::shared_ptr<BasicCommand>>& step);
    // This client has become the host.
    void HandleChangeHost();

    // A player has lost his connection, or has it again.
    void HandleLeave(int playerId);
    void HandleRejoin(int playerId);
    // The numbers of all who watch now.
    void HandleSpectators(const Seats& watchers);

    // What the local player may do at any time.
    void SendReact(const std::string& react);
    void RequestChallenge(int getterId, int giverId);
    void AcceptChallenge(int getterId, int giverId);
    void RequestGunCarrierAbility();
    void GunCarrierShot(int targetId);
    void SendEmote(int senderId, int getterId, const std::string& matchItemName);
    void SendReportGod(const std::string& uuid, int reasonIndex);
    void SendGodScore(int score);
    void HandleSendingGodAction(GodAction action, int targetId);
    // What the game master has left today. All false in a match without one.
    bool CanGodUseKickAbility() const;
    bool CanGodChallenge() const;
    bool CanGodTakeVotePermission() const;

    CommandDealer commandDealer;
    CommandChecker commandChecker;
    MessageSender messageSender;
    StrategyActionsManager strategyActionsManager;
    RejoinHandler rejoinHandler;
    std::shared_ptr<BasicCommand> lastReceivedCommand;
    // What the host does when the running wait runs out.
    FlowStep onTimeout = FlowStep::Nothing;
    // Set by accepting a challenge, cleared by every new speech.
    bool alreadyChallenged = false;
    // How many texts this copy has dropped; in a sound match, none.
    int droppedTexts = 0;

private:
    Result<JsonNode> Open(const std::string& text) const;
    Result<std::shared_ptr<BasicCommand>> Decode(const CommandKind& kind, const JsonNode& json) const;
    Result<> Accept(const std::string& text, int senderSeat);
    Result<> AddToHistory(const std::string& text);
    void CheckDefenceIsOver(int leftPlayerId);
    bool IsForMe(const CommandKind& kind) const;
    bool IsTrueSender(const BasicCommand& command) const;
    bool IsChallengeOutOfTurn(const BasicCommand& command) const;
    Result<> CheckPhase(const BasicCommand& command) const;
    void Queue(std::shared_ptr<BasicCommand> command, CommandTest admit);

    GameModel& gameModel;
    CommandClasses commandClasses_;
    std::unique_ptr<CommandFlow> commandFlow;
};

}  // namespace dezaz::classic
