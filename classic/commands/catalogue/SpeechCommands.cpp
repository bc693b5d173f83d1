/*
 * Opens speaking turns, passes challenges between players and closes the talking when the phase
 * changes. BeginTurn writes the turn into the shared flow, the command finishes, and ShowTurn then
 * gives the role a view built from that state, so this order must be kept. The game master gets a
 * further step that sets his panel and target. Challenges depend on a flag in the flow, which a
 * turn sets and an accepted challenge clears.
 */
#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/commands/catalogue/ScriptCommand.h"
#include "classic/roles/IndependentRoles.h"

// Speeches and challenges. A turn's command finishes at once; the turn ends by its speaker or by the host's timer.
namespace dezaz::classic {
namespace {

// The part of a speech that does not depend on the kind of day.
template <class Payload>
class SpeechCommand : public ScriptCommand<Payload> {
public:
    using ScriptCommand<Payload>::ScriptCommand;

protected:
    // Clears what the last turn left, namely votes, the challenge already made and the chosen
    // challenger, before it names the new speaker. A challenger left over would otherwise carry
    // into this turn.
    void BeginTurn(const Seats& remainSpeakers, int onCompleteVoiceId) {
        GameModel& model = this->gameModel;
        model.isNight = false;
        model.InitializeVotes();
        model.Strategy().alreadyChallenged = false;
        this->Voice().MakeEveryoneHear();
        this->Players().InQueuePlayerList = remainSpeakers;

        HostFlow& flow = this->Flow();
        flow.currentSpeakerId = this->data.currentSpeakerId;
        flow.hasFirstSpoken = true;
        flow.waitForStartTime = this->data.utcNow;
        flow.SetOnCompleteVoice(onCompleteVoiceId);
        flow.SetChallengeSpeakerId(nobody);
        // The payload's own code is expected, so a timeout is handled as the end of this kind of
        // turn.
        this->ExpectUntilTimeout(Payload::code);
    }

    void ShowTurn(SpeakingTurn turn) {
        turn.currentSpeakerId = this->data.currentSpeakerId;
        // The next speaker is the head of the queue that BeginTurn has just stored, or nobody
        // after the last one.
        turn.nextSpeakerId = this->FirstOrNobody(this->Players().InQueuePlayerList);
        turn.spentTime = this->SpentSince(this->data.utcNow);
        HostFlow* flow = &this->Flow();
        const Callback<bool> setTalk = Bind(flow, [flow](bool state) { flow->voice.SetTalkAbilityActive(state); });
        // Only the speaker gets the callback that can switch his talk ability on. The last
        // callback goes to everyone and can only switch it off.
        this->MyRole().ActivateVoice(turn, AmISpeaker() ? setTalk : nullptr, [setTalk] { setTalk(false); });
        this->Screen().RefreshGodPresenter();
    }

    // Called after ShowTurn, for the game master alone.
    void ShowTurnToGod(GodState panel) {
        PlayerController& players = this->Players();
        MatchScreenHooks& screen = this->Screen();
        screen.CloseClosablePopups();
        this->gameModel.GetPlayerSelectionPort().ChangeGodPanelState(panel);
        // The current speaker becomes the target of the game master's actions, and the mark
        // depends on whether he is himself that speaker.
        players.SetGodTargetId(this->data.currentSpeakerId);
        screen.MarkGodTarget(players.GetGodTargetId(), !AmISpeaker());
        // His own speech on day 0 counts as one use of his challenges.
        if (AmISpeaker() && this->data.dayNumber == 0) players.ModifyGodRole(&GodRole::AddGodChallengeUse);
        screen.RefreshGodPresenter();
        screen.ResetHoldToChallenge();
        // Done after ShowTurn, so the next speaker shown in this turn was still read from the full
        // queue.
        players.InQueuePlayerList = players.TryRemoveGodFromList(players.InQueuePlayerList);
    }

    bool AmISpeaker() const { return this->Me() == this->data.currentSpeakerId; }
    // Seats from playerCount upwards do not belong to players: with 10 players the last one that
    // may show emotion is 9.
    bool MayShowEmotion() const { return this->Me() < this->gameModel.playerCount && this->Players().AmIInGame(); }
};

class ActivateVoiceCommand final : public SpeechCommand<ActivateVoiceCommandData> {
public:
    using SpeechCommand::SpeechCommand;

    void Execute() override {
        PlayerModel* speaker = Players().GetPlayerById(data.currentSpeakerId);
        // A challenge speech uses up the speaker's right to challenge. The seat may have no
        // player, hence the null check.
        if (speaker && data.isChallenge) speaker->canChallenge = false;
        BeginTurn(data.remianSpeakers, data.onCompleteVoiceId);
        // A challenge cannot lead to another one, so the right to give it exists only in ordinary
        // turns and defences.
        Flow().canCurrentSpeakerGiveChallenge = !data.isChallenge;
        // Whoever is host tomorrow counts on from today's first speaker.
        if (!data.isDefence) Players().firstSpeakerId = Flow().firstSpeakerId = data.firstSpeakerId;
        SetPhase(Phase());
        Finish();

        const bool canEmotion = MayShowEmotion() && !data.isDefence;
        // An ordinary turn allows emotion and, if the player can still get one, a challenge. A
        // challenge speech allows emotion only, and a defence neither.
        ShowTurn({.isDefence = data.isDefence,
                  .isChallenge = data.isChallenge,
                  .canEmotion = canEmotion,
                  .canChallenge = canEmotion && !data.isChallenge && Players().CanGetChallenge()});
        if (!AmIGod()) return;
        if (data.isDefence) return ShowTurnToGod(GodState::Defense);
        ShowTurnToGod(AmISpeaker() ? GodState::NormalDayGodSpeaking : GodState::NormalDayGodAbility);
    }

private:
    // A defence already names the vote as the phase when nobody online is left to speak after it.
    // With 2 and 5 remaining and 2 offline it is DefenseSpeaking; with both offline, or none
    // remaining, it is FinalVote.
    GameStates Phase() const {
        if (!data.isDefence) return GameStates::DaySpeaking;
        const auto isOnline = [this](int seat) { return !Contains(Players().offlinesId, seat); };
        return FindIf(data.remianSpeakers, isOnline) ? GameStates::DefenseSpeaking : GameStates::FinalVote;
    }
};

class ActivateVoiceNoChallengeCommand final : public SpeechCommand<ActivateVoiceNoChallengeCommandData> {
public:
    using SpeechCommand::SpeechCommand;

    void Execute() override {
        // The blind day sends no completion id of its own, so the fixed one is given.
        BeginTurn(data.remainSpeakers, VoiceCompletion::blindDay);
        Flow().canCurrentSpeakerGiveChallenge = false;
        Flow().firstSpeakerId = data.firstSpeakerId;
        SetPhase(GameStates::StartGame);
        Finish();

        ShowTurn({.canEmotion = MayShowEmotion()});
        if (AmIGod()) ShowTurnToGod(AmISpeaker() ? GodState::BlindDayGodSpeaking : GodState::BlindDayGodAbility);
    }
};

class AnnounceChallengeCommand final : public ScriptCommand<AnnounceChallengeCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        Finish();
        // Asked later by the screen, when the turn may have changed, so it reads the flow afresh.
        // If the flow is gone by then, the answer is no.
        const auto canGiveChallenge = [flow = Ref<HostFlow>(&Flow())] {
            return flow && flow->canCurrentSpeakerGiveChallenge;
        };
        Port().AnnounceChallenge(data.getterGiverIds.getter, Me() == data.getterGiverIds.giver, canGiveChallenge);
    }
};

class SetChallengeSpeakerCommand final : public ScriptCommand<SetChallengeSpeakerCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        Finish();
        Flow().SetChallengeSpeakerId(data.getterGiverIds.getter);
        // One accepted challenge for each turn: the flag stays down until the next turn sets it.
        Flow().canCurrentSpeakerGiveChallenge = false;
        Port().SetAcceptChallenge(data.getterGiverIds.getter);
    }
};

class ChangeGameStateCommand final : public ScriptCommand<ChangeGameStateCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        // Open turns end before the new phase is set, and the countdown stops before Finish lets
        // the next command start its own.
        Flow().EndTurns();
        SetPhase(data.nextGameState);
        Port().StopHostTimer();
        Finish();
    }
};

}  // namespace

void AttachSpeechCommands(CommandClasses& classes) {
    classes.Attach<ActivateVoiceCommand, ActivateVoiceNoChallengeCommand, AnnounceChallengeCommand,
                   SetChallengeSpeakerCommand, ChangeGameStateCommand>();
}

}  // namespace dezaz::classic
