#pragma once

#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/flow/HostFlow.h"
#include "classic/ports/ICommonPort.h"
#include "classic/ports/MatchScreenHooks.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"

namespace dezaz::classic {

// What a command of the classic script has at hand: the parts of the local copy of the match, and the few steps that
// several commands share.
class CommandContext {
protected:
    explicit CommandContext(GameModel& model) : model_(model) {}

    PlayerController& Players() const { return model_.playerController; }
    GameLogicController& Rules() const { return model_.gameLogicController; }
    LastMoveModel& Cards() const { return Players().lastMoveModel; }
    HostFlow& Flow() const { return static_cast<HostFlow&>(model_.Flow()); }
    MatchVoice& Voice() const { return Flow().voice; }
    ICommonPort& Port() const { return model_.GetCommonPort(); }
    MatchScreenHooks& Screen() const { return *model_.screen; }
    RoleModel& MyRole() const { return Players().GetMyRole(); }
    int Me() const { return Players().myId; }

    bool AmIGod() const { return Players().GetRoleType(Me()) == RoleList::God; }
    // False for the game master, for watchers and for those who are out.
    bool AmIPlaying() const { return Me() < model_.playerCount && !AmIGod() && Players().AmIInGame(); }
    // A player who is out stays for as long as the Thessamar could bring him back.
    bool MayLeaveMatch() const;
    // He has come back into a step in which he had already made his choice.
    bool HaveIAnswered() const { return model_.Strategy().rejoinHandler.hasAnsweredStep; }
    PlayerActions ActionsOfPlayer() const;
    int SeatOf(RoleList role) const { return Players().GetPlayerIdByRole(role); }
    static int FirstOrNobody(const Seats& seats) { return seats.empty() ? nobody : seats.front(); }
    static float SpentSince(DateTime start);

    void SetPhase(GameStates phase) const { model_.Checker().SetCurrentGameState(phase); }
    void SetMorningPhase() const;
    // Names the command that the running wait expects, and so the host's step when it runs out.
    void ExpectUntilTimeout(OpCode answer) const { model_.Strategy().SetOnTimeoutAction(answer); }
    void EndWait() const;

    void CloseGodPanel() const;
    void ExposeMurrovane(int seat) const;
    void EndCurse() const;
    // Of the last-move cards that shield from the vote or send to trial.
    void EndCardEffects() const;
    void ForbidRevival(int seat) const { model_.thessamarInfo.AddPlayerIdToUnavailablePlayersList(seat); }

private:
    GameModel& model_;
};

template <class Payload>
class ScriptCommand : public Command<Payload>, protected CommandContext {
public:
    explicit ScriptCommand(GameModel& model) : Command<Payload>(model), CommandContext(model) {}
};

}  // namespace dezaz::classic
