/*
 * Plays the closing stage of a match: the shared talk of the remaining speakers, the handshake
 * choices and their result, and the final win screen. Each command writes its payload into the
 * shared player and flow state before it calls the port or the local role that shows it. Commands
 * that open a wait call Finish() at once and register the opcode they expect, while the announcing
 * ones hand Finisher() to the port. Both match-ending commands run through EndMatch and differ in
 * the match type they pass to it.
 */
#include <algorithm>

#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/commands/catalogue/ScriptCommand.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"

// The handshake of the last three, and the end of the match.
namespace dezaz::classic {
namespace {

class ActivateSimVoiceCommand final : public ScriptCommand<ActivateSimVoiceCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        // Takes the place of a seat in nextSpeakerId, because no single player follows: the
        // remaining speakers share one turn.
        constexpr int everybodyAtOnce = -2;
        Finish();
        // Read before AddSpectator, since that call can change lastExitPlayerId. The saved seat is
        // the one SetDead needs further down, and it may be nobody.
        const int lastOut = Players().lastExitPlayerId;
        Players().AddSpectator(lastOut);
        Players().InQueuePlayerList = data.remianSpeakers;
        Flow().hasFirstSpoken = true;
        ExpectUntilTimeout(OpCode::ActivateSimVoice);
        gameModel.InitializeVotes();
        Voice().MakeEveryoneHear();
        if (!Contains(data.remianSpeakers, Me())) Voice().SetTalkAbilityActive(false);
        if (lastOut != nobody) Port().SetDead(lastOut, /*isGodAct=*/false);
        if (!Players().AmIInGame()) Port().ActivateKillRequestButton(MayLeaveMatch());

        // The first callback follows the state it is handed; the second ignores its argument and
        // turns talking off in either case.
        Port().ActivateVoice(
            {.currentSpeakerId = Me(), .nextSpeakerId = everybodyAtOnce, .spentTime = SpentSince(data.utcNow)},
            HandshakeTurn{data.remianSpeakers, data.equalHandshake},
            Bind(this, [this](bool state) { Voice().SetTalkAbilityActive(state); }),
            Bind(this, [this](bool) { Voice().SetTalkAbilityActive(false); }));
    }
};

class WaitForHandshakeCommand final : public ScriptCommand<WaitForHandshakeCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        // The command is over at once, but the wait it opens goes on until
        // AnnounceHandshakeSelectCommand calls EndWait().
        Finish();
        ExpectUntilTimeout(OpCode::WaitForHandshake);
        SetPhase(GameStates::Handshake);
        HostFlow& flow = Flow();
        flow.AwaitChoice(OpCode::AnnounceHandshakeSelect);
        flow.currentSpeakerId = data.voterId;
        flow.handshakeSelectState = {data.voterId, data.inGames};
        flow.startedHandshakes = data.startedHandshakes;
        Players().InQueuePlayerList = data.remainPlayers;
        Players().handshakePlayerVotes = data.playerVotes;
        // The last argument is true just on the voter's own copy; the others receive the same
        // times and seats without the right to choose.
        MyRole().WaitForHandshake(SpentSince(data.utcNow), data.inGames, data.voterId, data.voterId == Me());
    }
};

class AnnounceHandshakeSelectCommand final : public ScriptCommand<AnnounceHandshakeSelectCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        EndWait();
        Players().AddHandshakeVote(data.selectorSelected.selected);
        Port().AnnounceHandshakeSelect(data.selectorSelected, Finisher());
    }
};

class AnnounceHandshakeResultCommand final : public ScriptCommand<AnnounceHandshakeResultCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        // The game master's seat is never put among the spectators here, but the result is
        // announced for him as for anybody else.
        if (data.alonePlayer != Players().GetGodId()) Players().AddSpectator(data.alonePlayer);
        Port().AnnounceHandshakeResult(data.alonePlayer, data.isLoopResult, Players().GetRoleType(data.alonePlayer),
                                       Finisher());
    }
};

// Gives the winner's name for the MatchResult event. An Independent win is reported under the
// Murrovane's name, and a side outside the three yields "None" rather than an error.
std::string WinnerText(TeamsideRole winner) {
    switch (winner) {
        case TeamsideRole::Dezaz: return "DezazWin";
        case TeamsideRole::Citizen: return "CityWin";
        case TeamsideRole::Independent: return "MurrovaneWin";
        default: return "None";
    }
}

// Explains the win by the number of seats that each side's list returns. It only reads the
// players, so it can run before EndMatch.
std::string WinReason(TeamsideRole winner, const PlayerController& players) {
    const auto left = [&](TeamsideRole side) { return players.GetPlayerIdsByRoleSide(side).size(); };
    const std::size_t dezaz = left(TeamsideRole::Dezaz);
    const std::size_t murrovane = left(TeamsideRole::Independent);
    switch (winner) {
        case TeamsideRole::Dezaz:
            // With 2 dezazes against 1 citizen and 1 Murrovane, 2 == 1 + 1 gives the equal-count
            // reason; 3 against the same two gives chaos.
            return dezaz == left(TeamsideRole::Citizen) + murrovane ? "DezazWin_DezazesCountEqualToOtherSidesCount"
                                                                    : "DezazWin_Chaos";
        case TeamsideRole::Citizen:
            return dezaz + murrovane > 0 ? "CitizenWin_Chaos" : "CitizenWin_OnlyCitizenRemaining";
        case TeamsideRole::Independent:
            // The clean reason needs both no dezaz left and at least 4 in the game: 0 dezazes with
            // 3 players still counts as chaos.
            return dezaz > 0 || players.GetInGameCount() < 4 ? "MagicianWin_Chaos" : "MagicianWin_ExitingAllDezazes";
        default: return "NotCalculated";
    }
}

// The first sound praises the winning side for its few losses, the second names the winner, and
// the third stays Default.
Sounds EndSounds(TeamsideRole winner, const GameModel& model) {
    using enum SoundType;
    // All who are out, not only those of whom an inquiry has told.
    const PlayerController& players = model.playerController;
    const auto lost =
        std::ranges::count_if(players.spectatorsId, [&](int seat) { return players.IsOnSide(seat, winner); });
    if (winner == TeamsideRole::Dezaz) {
        constexpr SoundType praise[] = {DezazCleanSheet, DezazGoodJob, DezazBrovo};
        // With 0 lost the praise is DezazCleanSheet, with 1 DezazGoodJob, with 2 DezazBrovo. From
        // 3 on the index would pass the end of the array, so Default is used. std::ssize keeps the
        // comparison signed.
        return {lost < std::ssize(praise) ? praise[lost] : Default, DezazWin, Default};
    }
    if (winner == TeamsideRole::Citizen) return {lost == 0 ? CityCleanSheet : Default, CityWin, Default};
    // An Independent win is announced by sound only in a match without a game master.
    const bool isAnnounced = winner == TeamsideRole::Independent && players.GetGodId() == nobody;
    return {Default, isAnnounced ? IndependentWin : Default, Default};
}

// The payload must carry winnerSide and matchStatsData. Members of the base are reached through
// this-> because the base depends on the template parameter.
template <class Payload>
class EndOfMatchCommand : public ScriptCommand<Payload> {
public:
    using ScriptCommand<Payload>::ScriptCommand;

protected:
    void EndMatch(const std::string& matchType) {
        GameModel& model = this->gameModel;
        const TeamsideRole winner = this->data.winnerSide;
        this->SetPhase(GameStates::Finish);
        this->EndWait();
        model.isGameFinished = true;
        model.winnerSide = winner;
        model.matchStatsData = this->data.matchStatsData;
        // The model is filled before the events go out, so a listener that looks at it already
        // finds the winner and the statistics.
        foundation::Events().Propagate(foundation::micro_events::MatchResult(matchType, WinnerText(winner)), this);
        foundation::Events().Propagate(foundation::MatchFinished(), this);

        // A pointer to member picks the game master's view or the player's, which lets both share
        // one argument list. The two port methods must therefore keep the same signature.
        const auto showEnd = this->AmIGod() ? &ICommonPort::FinishGameForGod : &ICommonPort::FinishGame;
        (this->Port().*showEnd)(winner, EndSounds(winner, model), this->Finisher(),
                                this->Players().IsOnSide(this->Me(), winner));
    }
};

class FinishGameCommand final : public EndOfMatchCommand<FinishGameCommandData> {
public:
    using EndOfMatchCommand::EndOfMatchCommand;

    void Execute() override {
        // Only the host raises this report; without the check, each copy of the match that runs
        // the command would raise its own.
        if (gameModel.Strategy().AmIHost()) {
            const foundation::DezazWin report(std::string(EnumName(data.winnerSide)),
                                              WinReason(data.winnerSide, Players()));
            foundation::Events().Propagate(report, this);
        }
        EndMatch("SimpleMode");
    }
};

class FinishGodModeGameCommand final : public EndOfMatchCommand<FinishGodModeGameCommandData> {
public:
    using EndOfMatchCommand::EndOfMatchCommand;

    void Execute() override { EndMatch("GodMode"); }
};

}  // namespace

void AttachEndingCommands(CommandClasses& classes) {
    classes.Attach<ActivateSimVoiceCommand, WaitForHandshakeCommand, AnnounceHandshakeSelectCommand,
                   AnnounceHandshakeResultCommand, FinishGameCommand, FinishGodModeGameCommand>();
}

}  // namespace dezaz::classic
