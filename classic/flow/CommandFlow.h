#pragma once

#include "classic/flow/FlowStep.h"
#include "classic/model/GameModel.h"

namespace dezaz::classic {

class CommandDealer;

// The script of a match. Every client has one and keeps its state current, so that any of them can take over as host;
// the steps, which a subclass supplies, run on the host only.
class CommandFlow : public Object {
public:
    CommandFlow(GameModel& model, CommandDealer& dealer) : gameModel(model), commandDealer(dealer) {}

    void Run(FlowStep step);
    // The step that a name such as OnCompleteVoice stands for at this moment.
    FlowStep Resolve(FlowStep step) const;

    // The host's answers to the players' messages. Seats and senders have been checked.
    virtual void UpdateNightActionSelection(const RoleActionsData& roleActionsData) = 0;
    virtual void AnnounceMayorAction(MayorAction mayorAction) = 0;
    virtual void UpdateInitialVotes(InitialVote vote) = 0;
    virtual void UpdateInquiryVotes(InquiryVote vote) = 0;
    virtual void UpdateFinalVotes(FinalVote vote) = 0;
    virtual void AnnounceLastMove(CardChoice choice) = 0;
    virtual void SetVertigoOnPlayer(int selectedPlayerId) = 0;
    virtual void AnnounceGreenPath(int selectedPlayerId) = 0;
    virtual void AnnounceRedCarpet(int selectedPlayerId) = 0;
    virtual void AnnounceSilentOfLambs(int silentId) = 0;
    virtual void AnnounceBeautifulMind(RoleGuess guess) = 0;
    virtual void AnnounceChallenge(GetterGiver getterGiverIds) = 0;
    virtual void SetupChallengeVoice(GetterGiver getterGiverIds) = 0;
    virtual void AnnounceHandshakeSelect(SelectorSelected selectorSelected) = 0;
    virtual void UpdateBombCarrierDecision(BombCode decision) = 0;
    virtual void UpdateGunCarrierAbilityPopup(int senderId) = 0;
    virtual void WaitForGunCarrierShot(SelectorSelected shot) = 0;
    virtual void SendUpdateGodAction(GodActionData action) = 0;
    virtual void UpdateReportGod(const GodReport& report) = 0;
    virtual void UpdateGodScore(GodScore score) = 0;
    virtual void AnnounceSendEmote(const SendEmoteMessageData& emote) = 0;
    // To him alone.
    virtual void SendGameDataToRejoinedUser(int rejoinedUserId) = 0;

    // Gives the payload the next number and today's date.
    template <class Data>
    Data Stamp(Data data) {
        data.commandNumber = gameModel.commandManager.GetCommandNumber();
        data.dayNumber = gameModel.dayCounter;
        return data;
    }
    // To everybody:  Send(KillingMurrovaneCommandData{.murrovaneId = seat});
    template <class Data>
    void Send(Data data) {
        SetCommandConfigs(Command<Data>(gameModel, Stamp(std::move(data))));
    }
    void SetCommandConfigs(const BasicCommand& command);
    // To the host alone.
    void SetMessageCommandConfigs(const BasicCommand& command);
    // Grows whenever the match moves on, as against a player's choice that is passed along.
    int StepsSeen() const { return stepsSeen_; }
    // Whether something that this client sent as the host has not come back to his own copy yet.
    bool HasCommandsUnderWay() const { return lastNumberUnderWay_.has_value(); }
    void OnOwnCommandBack(const BasicCommand& command);
    // Sent or received, whether or not this copy has run it.
    void NoteStep(OpCode step) {
        latestStep_ = step;
        ++stepsSeen_;
    }

    void SetOnCompleteVoice(int onCompleteId);
    void SetOnCompleteGuardian(int onCompleteId);
    // A challenger also goes to the head of the speaking queue.
    void SetChallengeSpeakerId(int id);

    int challengeSpeakerId = nobody;
    // Who speaks, is voted on or shakes hands.
    int currentSpeakerId = 0;
    int firstSpeakerId = 0;
    bool hasFirstSpoken = false;
    bool canCurrentSpeakerGiveChallenge = true;
    DateTime waitForStartTime;
    FlowStep onCompleteVoice = FlowStep::Nothing;
    FlowStep onCompleteGuardian = FlowStep::Nothing;

protected:
    // Never called with Nothing, SetGameFinish or a name that stands for another step.
    virtual void RunStep(FlowStep step) = 0;
    // The host's own copy lags behind what he has sent, and a choice may wait in his queue for long. One that he passed
    // on outside its step would reach everybody in a later phase, and set that back.
    template <class... Data>
    bool IsMatchAt() const {
        return ((latestStep_ == Data::code) || ...);
    }

    GameModel& gameModel;
    CommandDealer& commandDealer;

private:
    int stepsSeen_ = 0;
    OpCode latestStep_ = OpCode::Default;
    std::optional<int> lastNumberUnderWay_;
};

}  // namespace dezaz::classic
