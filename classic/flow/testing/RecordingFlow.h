/*
 * Writes down what a match asks of its flow instead of doing it, so that a test can compare the
 * calls afterwards. Steps arrive through RunStep and are kept as values in one list. The
 * overridden handlers pass their argument to Note, which adds a line of text to the other list. As
 * the lists are separate, the order between a step and an answer is not kept. Nothing here empties
 * them, so a test that looks at one stretch of a match has to clear them or remember their size.
 */
#pragma once

#include "classic/flow/CommandFlow.h"
#include "engine/reflect/Json.h"

namespace dezaz::classic {

// A script whose steps only note that they ran.
class RecordingFlow final : public CommandFlow {
public:
    using CommandFlow::CommandFlow;

    // Like the overrides below, this does not call the base class, so nothing that CommandFlow may
    // do here happens.
    void UpdateNightActionSelection(const RoleActionsData& value) override {
        Note("UpdateNightActionSelection", value);
    }
    void AnnounceMayorAction(MayorAction value) override { Note("AnnounceMayorAction", value); }
    void UpdateInitialVotes(InitialVote value) override { Note("UpdateInitialVotes", value); }
    void UpdateInquiryVotes(InquiryVote value) override { Note("UpdateInquiryVotes", value); }
    void UpdateFinalVotes(FinalVote value) override { Note("UpdateFinalVotes", value); }
    void AnnounceLastMove(CardChoice value) override { Note("AnnounceLastMove", value); }
    // A plain number is written as it is: a call with 3 is kept as "SetVertigoOnPlayer 3".
    void SetVertigoOnPlayer(int value) override { Note("SetVertigoOnPlayer", value); }
    void AnnounceGreenPath(int value) override { Note("AnnounceGreenPath", value); }
    void AnnounceRedCarpet(int value) override { Note("AnnounceRedCarpet", value); }
    void AnnounceSilentOfLambs(int value) override { Note("AnnounceSilentOfLambs", value); }
    void AnnounceBeautifulMind(RoleGuess value) override { Note("AnnounceBeautifulMind", value); }
    void AnnounceChallenge(GetterGiver value) override { Note("AnnounceChallenge", value); }
    void SetupChallengeVoice(GetterGiver value) override { Note("SetupChallengeVoice", value); }
    void AnnounceHandshakeSelect(SelectorSelected value) override { Note("AnnounceHandshakeSelect", value); }
    void UpdateBombCarrierDecision(BombCode value) override { Note("UpdateBombCarrierDecision", value); }
    void UpdateGunCarrierAbilityPopup(int value) override { Note("UpdateGunCarrierAbilityPopup", value); }
    void WaitForGunCarrierShot(SelectorSelected value) override { Note("WaitForGunCarrierShot", value); }
    void SendUpdateGodAction(GodActionData value) override { Note("SendUpdateGodAction", value); }
    void UpdateReportGod(const GodReport& value) override { Note("UpdateReportGod", value); }
    void UpdateGodScore(GodScore value) override { Note("UpdateGodScore", value); }
    void AnnounceSendEmote(const SendEmoteMessageData& value) override { Note("AnnounceSendEmote", value); }
    void SendGameDataToRejoinedUser(int value) override { Note("SendGameDataToRejoinedUser", value); }

    // In the order in which they ran, with repeats.
    std::vector<FlowStep> steps;
    // Each as the step's name and the JSON of its argument.
    std::vector<std::string> answers;

private:
    void RunStep(FlowStep step) override { steps.push_back(step); }
    // Takes any type that ToJson can write. The name is passed by hand, so a renamed handler needs
    // its text changed too, along with the tests that compare it.
    void Note(std::string_view step, const auto& value) {
        answers.push_back(Format("{} {}", step, ToJson(value).Dump()));
    }
};

}  // namespace dezaz::classic
