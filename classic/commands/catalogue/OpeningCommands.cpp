/*
 * Takes the match from an empty table through dealing and the introduction night to the first day
 * of speaking. Setup fills the seats and the deck, the start assigns the roles, and the later
 * commands rely on both. Commands that show a scene finish through a callback from the port, while
 * the introduction night's wait finishes at once and leaves its countdown running.
 */
#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/commands/catalogue/ScriptCommand.h"
#include "data/store/DataFields.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "server/support/Utility.h"

// From the empty table to the first day.
namespace dezaz::classic {
namespace {

class SetupGameCommand final : public ScriptCommand<SetupGameCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        const PlayerCountList* deck = gameModel.Config().GetSuitableRoles(gameModel.playerCount);
        // The pointer is null when no deck fits the number of seats, and it is dereferenced below,
        // so setup must not get past this point without one.
        Expect(deck, "There is no deck for {} seats", gameModel.playerCount);
        Players().SetupPlayers(data.playersData);
        Players().SetupPlayersByUserSmallData(data.users);
        // A match without a game master brings an empty id, which leaves the stored one untouched.
        if (!data.godId.empty()) Players().godData.uuid = data.godId;
        gameModel.roleCardController.HandleRoles(*deck);
        gameModel.isNight = false;
        // Whoever is host at the end reports how long the match took.
        if (!Players().amIAi) data::Field<data::StartMatchTick>().SetValue(server::Utility::GetCurrentUnixTime());
        Voice().SetupVoiceChat(data.roomId);
        Port().InitializeGame(Players().players, Me(), ActionsOfPlayer(), Finisher());
    }
};

class StartGameCommand final : public ScriptCommand<StartGameCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        // The wallet has no part in the match, so a failure there is logged and the dealing goes
        // on.
        RunLoggingFailure([this] { Screen().RefreshWallet(); });
        SetPhase(GameStates::StartGame);
        // With speakers 3, 4 and 5 the first is 3 and all three enter the queue. An empty list
        // gives nobody and an empty queue.
        Flow().firstSpeakerId = FirstOrNobody(data.whoCanSpeak);
        Players().InQueuePlayerList = data.whoCanSpeak;
        // Must come before the checks for the game master and the search for the Murrovane's seat
        // below, since both read the assigned roles.
        Rules().AssignRoles(data.playerRoles);
        Cards().availableLastMoves = data.shuffledLastMoves;
        gameModel.isNight = false;
        if (AmIGod()) {
            Screen().ShowTableToGod(Me());
            Screen().SetGodScoreVisible(false);
        }
        HandleAnalytics();
        Port().HandleBlindDay(data, SeatOf(RoleList::Murrovane), Me(), Players().GetVisiblePlayers(Me()),
                              Bind(this, &StartGameCommand::OnDealt));
    }

private:
    void HandleAnalytics() {
        namespace events = foundation::micro_events;
        // No seat for a game master means a simple match. Otherwise the event also tells whether
        // this player runs the match or plays in it.
        if (Players().GetGodId() == nobody)
            return foundation::Events().Propagate(events::SimpleMatchMakingAttempt("MatchMade"), this);
        foundation::Events().Propagate(events::GodMatchMakingAttempt(AmIGod() ? "AsGod" : "AsPlayer", "MatchMade"),
                                       this);
    }

    // Called by the port when the blind day has been shown. The talk ability is off before Finish,
    // so the first turn starts from silence.
    void OnDealt() {
        if (AmIGod()) {
            Port().SetPublicRoleData(data.playerRoles);
            Port().ShowPublicRoleToGod();
        }
        Voice().DeactivateTalkAbility();
        Finish();
    }
};

class HandleIntroNightCommand final : public ScriptCommand<HandleIntroNightCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        Flow().EndTurns();
        CloseGodPanel();
        Players().ResetGodAllowances();
        gameModel.SetFirstDay();
        // The phase is already that of the day and isNight is not raised, because this night
        // exists only on the screen. The rejoin code has to recognise it by its command.
        SetPhase(GameStates::DaySpeaking);
        Flow().waitForStartTime = data.utcNow;
        // Voices return to normal only when the port has ended the scene, not when the command
        // starts.
        const auto onComplete = Bind(this, [this] {
            Finish();
            Voice().ResetVoiceSystemToNormal();
            Voice().MakeEveryoneHear();
        });
        Port().HandleIntroNightWithoutCards(data, onComplete, {});
    }
};

class WaitForIntroNightActionCommand final : public ScriptCommand<WaitForIntroNightActionCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        // Finished before the wait opens, so the queue is free to bring the command that ends it.
        Finish();
        ExpectUntilTimeout(OpCode::WaitForIntroNightAction);
        const bool wakes = gameModel.Config().nightStatesConfig.Authorizes(NightNumber::IntroNight, MyRole().roleType);
        // A watcher, the game master or a player who is out gets the countdown without the choice,
        // and so does one who chose before he came back.
        MyRole().WaitForIntroNightAction({.spentTime = SpentSince(data.utcNow),
                                          .commandPropagationTime = data.utcNow,
                                          .canAction = wakes && AmIPlaying() && !HaveIAnswered(),
                                          .timer = data.nightTime});
    }
};

class EndOfTheIntroNightCommand final : public ScriptCommand<EndOfTheIntroNightCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        // The curse is in the model before the port shows it, so a screen that reads the model
        // finds it there.
        gameModel.RecordCurse(data.cursedId);
        SetPhase(GameStates::DaySpeaking);
        Port().HandleEndOfTheIntroNight(data.cursedId, Finisher());
    }
};

}  // namespace

void AttachOpeningCommands(CommandClasses& classes) {
    classes.Attach<SetupGameCommand, StartGameCommand, HandleIntroNightCommand, WaitForIntroNightActionCommand,
                   EndOfTheIntroNightCommand>();
}

}  // namespace dezaz::classic
