/*
 * Runs the voting part of a day, one command per message, from the inquiry vote through the two
 * ballots to the Mayor's decision. A command copies its payload into the game model, the player
 * controller or the turn flow, and then calls the port or the local player's role. The ballot and
 * vote-update commands call Finish themselves, so votes can arrive while a ballot is on the
 * screen; the announcing commands hand a Finisher to the port instead. The list of players in
 * defence links the steps: the start of the vote clears it, the initial results fill it and the
 * wait for the Mayor reads it.
 */
#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/commands/catalogue/ScriptCommand.h"
#include "classic/roles/CitizenRoles.h"
#include "classic/xp/IXpSystemActivationService.h"

// The inquiry vote, the initial vote, the final vote and the Mayor's word on it.
namespace dezaz::classic {
namespace {

// A match among agents may run without the switch.
class AnnounceStartInquiryVoteCommand final : public ScriptCommand<AnnounceStartInquiryVoteCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    // The votes are initialised before the announcement, so that the updates which follow are
    // added to a prepared set.
    void Execute() override {
        gameModel.InitializeInquiryVotes();
        SetPhase(GameStates::InquiryVote);
        Port().AnnounceStartInquiryVote(AmIPlaying(), Finisher());
    }
};

class WaitForInquiryVoteCommand final : public ScriptCommand<WaitForInquiryVoteCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    // Finish comes before the role is asked, so the queue can go on to the others' votes while
    // this player is still deciding. The start time and the spent time both come from data.utcNow,
    // so a message that arrives late leaves less time and does not start the full wait again.
    void Execute() override {
        SetPhase(GameStates::InquiryVote);
        Finish();
        Voice().MakeEveryoneDeaf();
        Flow().waitForStartTime = data.utcNow;
        ExpectUntilTimeout(OpCode::AnnounceInquiryVote);
        // The first argument is true when this player has nothing to answer: he is not playing, or
        // his answer was already given.
        MyRole().WaitForInquiryVote(!AmIPlaying() || HaveIAnswered(), SpentSince(data.utcNow));
    }
};

class UpdateInquiryVotesCommand final : public ScriptCommand<UpdateInquiryVotesCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        SetPhase(GameStates::InquiryVote);
        Finish();
        gameModel.AddInquiryVote(data.voteOfPlayer);
        // Every vote is stored in the model, but only a yes is shown.
        if (data.voteOfPlayer.vote == yesVote) Port().UpdateInquiryVote(data.voteOfPlayer.voter);
    }
};

class AnnounceInquiryVoteResultsCommand final : public ScriptCommand<AnnounceInquiryVoteResultsCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        SetPhase(GameStates::DaySpeaking);
        // The count is replaced by the one in the message, not incremented, so running this twice
        // gives the same number.
        gameModel.usedInquiryCount = data.usedInquiryCount;
        if (data.canIShowTheResults) Players().UpdateSpectatorsRoles(data.dayNumber);
        // The deaths of each side are worked out here by the rules and are passed to the port
        // beside the payload.
        const auto deaths = [this](TeamsideRole side) { return Rules().CalculateNumberOfDeathsForInquiry(side); };
        Port().AnnounceInquiryVoteResults(data, deaths(TeamsideRole::Dezaz), deaths(TeamsideRole::Independent),
                                          deaths(TeamsideRole::Citizen), Finisher());
    }
};

class AnnounceStartVoteCommand final : public ScriptCommand<AnnounceStartVoteCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    // Ends the day's turns and clears the bomb and gun state before the phase changes, so that
    // nothing from the speeches reaches into the vote. The list in defence is emptied too, because
    // the initial ballot passes it to the role.
    void Execute() override {
        Flow().EndTurns();
        CloseGodPanel();
        PlayerController& players = Players();
        players.SetBombId(nobody);
        players.SetLastBombCarrierId(nobody);
        players.SetBombPassword(-1);
        players.DeactivateGunAbilityAfterDayVoiceChat();

        SetPhase(GameStates::InitialVote);
        // The first candidate also becomes the first speaker, and the whole list becomes the
        // queue.
        Flow().firstSpeakerId = data.whoCanBeVoted.front();
        players.inDefensePlayerIds.clear();
        players.InQueuePlayerList = data.whoCanBeVoted;
        // The flag is true for a playing user other than the first candidate. With candidates 4, 6
        // and 9 it is false for player 4 and true for player 6.
        Port().AnnounceStartVote(AmIPlaying() && Me() != data.whoCanBeVoted.front(), Finisher());
    }
};

// The vote on one player, in either round. It runs on the screen while the queue brings the others' votes.
template <class Payload>
class BallotCommand : public ScriptCommand<Payload> {
public:
    using ScriptCommand<Payload>::ScriptCommand;

protected:
    // Shared body of both rounds. The caller passes the remaining seats because the two payloads
    // spell that field differently, and the opcode to expect because each round is followed by
    // another message.
    void OpenBallot(GameStates round, const Seats& remaining, OpCode expected) {
        // Members of the base need this-> here, since the base depends on Payload and its names
        // are not looked up otherwise.
        const Payload& ballot = this->data;
        PlayerController& players = this->Players();
        this->SetPhase(round);
        this->Finish();
        this->Voice().MakeEveryoneDeaf();
        this->Flow().currentSpeakerId = ballot.toBeVoted;
        this->Flow().waitForStartTime = ballot.utcNow;
        players.InQueuePlayerList = remaining;
        this->ExpectUntilTimeout(expected);

        const bool isInitial = round == GameStates::InitialVote;
        // A player sits this ballot out if he is not playing, has answered already, or has had his
        // vote permission taken by the god.
        const bool amIOut =
            !this->AmIPlaying() || this->HaveIAnswered() || Contains(players.godVotePermissionTakenIds, this->Me());
        // The list in defence goes along in the initial round only; the final round passes an
        // empty one.
        this->MyRole().WaitForInitialVote(ballot.toBeVoted, this->FirstOrNobody(remaining), amIOut,
                                          this->SpentSince(ballot.utcNow), isInitial,
                                          isInitial ? players.inDefensePlayerIds : Seats());
    }
};

class WaitForInitialVoteCommand final : public BallotCommand<WaitForInitialVoteCommandData> {
public:
    using BallotCommand::BallotCommand;

    void Execute() override { OpenBallot(GameStates::InitialVote, data.remianToBeVoted, OpCode::AnnounceInitialVote); }
};

class UpdateInitialVotesCommand final : public ScriptCommand<UpdateInitialVotesCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        Finish();
        const InitialVote& vote = data.voteOfPlayerToPlayer;
        // AddVote must stay on the left of the condition: it stores the vote, and with the order
        // swapped an inactive XP system would skip it. The tracker receives just the votes that
        // the model accepted.
        if (gameModel.AddVote(vote) && IsXpSystemActive()) gameModel.PlayerVoteTracker.AddVote(vote);
        // The tally is computed after the vote was stored, so it can include the vote being shown.
        if (vote.vote == yesVote)
            Port().UpdateInitialVote(vote.voter, Rules().CalculateInitialVotes(gameModel.initialVotes));
    }
};

class AnnounceInitialVoteResultsCommand final : public ScriptCommand<AnnounceInitialVoteResultsCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        // The game master may have kicked one of them while this was on its way.
        data.inDefencePlayerIds = Rules().StillInGame(data.inDefencePlayerIds);
        // Both lists are filtered before anything reads them, since the phase, the queue and the
        // first speaker all follow from what is left.
        data.canDefense = Rules().StillInGame(data.canDefense);
        // With 3 and 7 in defence and only 7 allowed to speak, a kick of 7 leaves canDefense
        // empty: the phase goes straight to FinalVote, the first speaker is nobody and 3 alone
        // stands in the final vote.
        SetPhase(data.canDefense.empty() ? GameStates::FinalVote : GameStates::DefenseSpeaking);
        gameModel.InitializeFinalVotes(data.inDefencePlayerIds);
        Players().inDefensePlayerIds = data.inDefencePlayerIds;
        Players().InQueuePlayerList = data.canDefense;
        Flow().firstSpeakerId = FirstOrNobody(data.canDefense);
        Flow().hasFirstSpoken = false;
        Voice().MakeEveryoneHear();
        Port().AnnounceInitialVoteResults(data.inDefencePlayerIds, Finisher());
    }
};

class WaitForFinalVoteCommand final : public BallotCommand<WaitForFinalVoteCommandData> {
public:
    using BallotCommand::BallotCommand;

    void Execute() override {
        // The panel is closed before the ballot opens. The initial round has no such call, as
        // AnnounceStartVoteCommand has made it already.
        CloseGodPanel();
        OpenBallot(GameStates::FinalVote, data.remainToBeVoted, OpCode::AnnounceFinalVoteResults);
    }
};

class UpdateFinalVotesCommand final : public ScriptCommand<UpdateFinalVotesCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        SetPhase(GameStates::FinalVote);
        gameModel.AddVote(data.voteData);
        Finish();
        // A vote against nobody is stored but not shown. The port gets nullopt for the tally, so
        // no running count is given in this round.
        if (data.voteData.votedAgainst != nobody) Port().UpdateInitialVote(data.voteData.voter, std::nullopt);
    }
};

class AnnounceFinalVoteResultsCommand final : public ScriptCommand<AnnounceFinalVoteResultsCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        Players().playersWithEqualVotes = data.exitPlayers;
        // Only a single name settles who leaves: {4} sets the last exit to 4, while {4, 9} or an
        // empty list keeps the earlier value and leaves just playersWithEqualVotes changed.
        if (data.exitPlayers.size() == 1) Players().lastExitPlayerId = data.exitPlayers.front();
        // On the wire the flag means that the Mayor has had his say, after which the counts are not told again.
        Port().AnnounceFinalVoteResults(data, Players().AmIInGame(), !data.canIShowTheResults, Finisher());
    }
};

class WaitForMayorActionCommand final : public ScriptCommand<WaitForMayorActionCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        SetPhase(GameStates::MayorAction);
        ExpectUntilTimeout(OpCode::AnnounceMayorAction);
        // A Mayor who has left the game or stands in defence himself may not act, but the role
        // still gets the call with the flag false, since it holds the Finisher.
        const bool canMayorAction =
            Players().IsPlayerInGame(data.mayorId) && !Contains(Players().inDefensePlayerIds, data.mayorId);
        MyRole().WaitForMayorAction(SpentSince(data.utcNow), canMayorAction, Finisher());
    }
};

class AnnounceMayorActionCommand final : public ScriptCommand<AnnounceMayorActionCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        EndWait();
        // GetMayor can give null. The statistics and the last exit below do not depend on it and
        // are updated all the same.
        if (MayorRole* mayor = Players().GetMayor()) {
            mayor->mayorAction = data.mayorAction;
            // Or-ing keeps the power spent: a later action that does not use the ability cannot
            // reset it.
            mayor->powerUsed |= data.mayorAction.abilityUsed;
        }
        // If the ability was not used, lastExitPlayerId keeps the value that the final vote
        // results gave it.
        if (data.mayorAction.abilityUsed) {
            Rules().UpdateMayorStats(data.mayorAction, data.inDefensePlayerIds);
            Players().lastExitPlayerId = data.mayorAction.selectedId;
        }
        Port().AnnounceMayorAction(data.finalVotes, data.mayorAction, Finisher());
    }
};

}  // namespace

// The command classes live in an unnamed namespace, so this list is the one way to reach them from
// outside. A new vote command has to be added here as well.
void AttachVoteCommands(CommandClasses& classes) {
    classes.Attach<AnnounceStartInquiryVoteCommand, WaitForInquiryVoteCommand, UpdateInquiryVotesCommand,
                   AnnounceInquiryVoteResultsCommand, AnnounceStartVoteCommand, WaitForInitialVoteCommand,
                   UpdateInitialVotesCommand, AnnounceInitialVoteResultsCommand, WaitForFinalVoteCommand,
                   UpdateFinalVotesCommand, AnnounceFinalVoteResultsCommand, WaitForMayorActionCommand,
                   AnnounceMayorActionCommand>();
}

}  // namespace dezaz::classic
