/*
 * Plays the night's ability prompts from the server's message to the player's answer. A test opens
 * the night parts, delivers a prompt, taps seats and popup buttons, and then compares what has
 * reached the server. The parts must be opened before the prompt, because their end is what the
 * popup counts down to. Seat ids start at 0 but the texts count from 1, so id 3 reads as number 4.
 * Simulated time moves on through RunFor and the waits, and the popup's closing is checked after
 * them.
 */
#include "match/link/contract/AbilityRequests.h"
#include "match/link/contract/LastMoveResponses.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/RoleResponses.h"
#include "match/panels/dialogs/PopupButtonView.h"
#include "match/roles/abilities/GameplayPopupView.h"
#include "match/testing/MatchTest.h"

namespace dezaz::match {
namespace {

class AbilityPopups : public MatchTest {
protected:
    // The player under test sits at seat 1, which is why the requests carry requesterId 1.
    AbilityPopups() {
        SeatPlayers(1);
        OpenNightParts(20);
    }

    // Announces all the parts with the same end, so that a prompt finds a running time whichever
    // part it belongs to. Calling it again replaces the earlier end: the tests rely on this to
    // shorten the fixture's 20 seconds.
    void OpenNightParts(double seconds) {
        Deliver(NightPartOneAnnouncementResponse{{}, In(0), In(seconds)});
        Deliver(NightPartTwoAnnouncementResponse{{}, In(0), In(seconds)});
        Deliver(NightPartThreeAnnouncementResponse{{}, In(0), In(seconds)});
    }

    // Sets AvailablePlayers by name and leaves the other members at their defaults, so it serves
    // every prompt type that has such a member.
    template <class Prompt>
    static Prompt Offering(std::vector<int> players) {
        Prompt prompt;
        prompt.AvailablePlayers = std::move(players);
        return prompt;
    }

    static std::vector<PopupButtonView*> Buttons() { return Scene::Find<GameplayPopupView>()->GetButtons(); }
    // Looks the popup up anew at each tap, so one must be on the table; at() throws when it has
    // fewer buttons.
    void TapButton(size_t index) { Player().Tap(Driver::PlaceOf(Buttons().at(index)->GetObject())); }
    static size_t PopupCount() { return Scene::FindAll<GameplayPopupView>().size(); }

    // Every seat takes its turn as the target, so a popup that covers one fails here.
    template <class Prompt, class Answer>
    void Use(std::string_view header) {
        SCOPED_TRACE(TypeOf<Prompt>().Name());
        // One test calls this many times, and the counts below must see this prompt's request
        // alone.
        server.sent.clear();
        OpenNightParts(20);
        // A prompt that arrives as a catch-up must open no popup.
        CatchUp(Offering<Prompt>({3}));
        EXPECT_EQ(PopupCount(), 0);

        Deliver(Offering<Prompt>({0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10}));
        RunFor(0.5);
        // Button 0 confirms. Without a chosen seat it must send nothing and leave the popup open
        // for the taps that follow.
        TapButton(0);
        EXPECT_TRUE(server.sent.empty());
        // Each tap moves the choice on, so seat 3 comes last: it is the one that must be sent, and
        // the ten seats before it must leave no trace.
        for (int id : {0, 1, 2, 4, 5, 6, 7, 8, 9, 10, 3}) TapSeat(id);
        TapButton(0);
        // The second tap comes before time has run on, while the popup can still be found, and
        // must not send the request again.
        TapButton(0);
        RunFor(0.5);
        ASSERT_EQ(server.sent.size(), 1);
        ASSERT_EQ(server.Sent<Answer>().size(), 1);
        EXPECT_EQ(server.Sent<Answer>()[0].TargetId, 3);
        EXPECT_EQ(server.Sent<Answer>()[0].requesterId, 1);
        EXPECT_EQ(Title(), header);
        EXPECT_EQ(PopupCount(), 0);
    }
};

// Pairs each prompt with its request type and the title left in the header afterwards. Several
// prompts share DezazShotAbilityRequest, so there the title is what differs: the trickster's
// speaks of choosing, not of shooting.
TEST_F(AbilityPopups, EachPromptSendsItsRequestOnce) {
    const std::string shot = "شما به شماره 4 شلیک کردید";
    Use<UseHealAbilityResponse, DoctorHealAbilityRequest>("شما شماره 4 را مداوا کردید");
    Use<UseProfessionalAbilityResponse, ProfessionalShotAbilityRequest>(shot);
    Use<UseMartyrInquiryResponse, MartyrInquiryRequest>("شما استعلام شماره 4 را خواستید");
    Use<UseResurrectionResponse, PriestResurrectionRequest>("شما شماره 4 را به بازی برگرداندید");
    Use<UseDravokShotAbilityResponse, DezazShotAbilityRequest>(shot);
    Use<UseNegotiatorShotAbilityResponse, DezazShotAbilityRequest>(shot);
    Use<UseNormalDezazShotAbilityResponse, DezazShotAbilityRequest>(shot);
    Use<UseTricksterShotAbilityResponse, DezazShotAbilityRequest>("شما شماره 4 را انتخاب کردید");
    Use<UseNegotiatorNegotiationAbilityResponse, NegotiationAbilityRequest>("شما شماره 4 را خریداری کردید");
    Use<UseLockAbilityResponse, LockAbilityRequest>("شما توانایی شماره 4 را گرفتید");
    Use<WizardSelectACurseResponse, WizardSelectionRequest>("شما شماره 4 را طلسم کردید");
    Use<SilenceOfLambsSelectAPlayerResponse, SilenceOfLambsUseRequest>("شما شماره 4 را سکوت دادید");
    Use<GreenPathSelectAPlayerResponse, GreenPathUseRequest>("شما شماره 4 را در مسیر سبز قرار دادید");
    Use<PendingFaceOffResponse, UseFaceOffRequest>("شما نقش خود را با شماره 4 را عوض کردید");
    Use<UseBeautifulMindAbilityResponse, BeautifulMindUseAbilityRequest>(" بازیکن شماره4 رو انتخاب کردی!");
}

// With 9.5 seconds given, 9.1 are left after the first 0.4 and the clock reads 9. Seat 5 is not on
// offer, so tapping it leaves the choice at 3. After 8.9 seconds nothing may have been sent; after
// 10.4 the time is over and the choice goes out unconfirmed.
TEST_F(AbilityPopups, TheCountdownSendsAChoiceThatWasNotConfirmed) {
    OpenNightParts(9.5);
    Deliver(Offering<UseHealAbilityResponse>({2, 3}));
    RunFor(0.4);
    EXPECT_TRUE(IsShown("۰:۰۹"));
    TapSeat(3);
    TapSeat(5);
    RunFor(8.5);
    EXPECT_TRUE(server.sent.empty());
    RunFor(1.5);
    ASSERT_EQ(server.Sent<DoctorHealAbilityRequest>().size(), 1);
    EXPECT_EQ(server.Sent<DoctorHealAbilityRequest>()[0].TargetId, 3);
}

// Each way undoes a choice that the countdown would otherwise send. The part lasts 5 seconds and
// each round runs 7.5, so the moment of sending has surely passed. The sent list is not cleared
// between rounds, since it has to stay empty throughout.
TEST_F(AbilityPopups, NothingIsSentWithoutAStandingChoice) {
    const std::pair<const char*, Action> ways[] = {
        {"taken back", [&] { TapSeat(3); }},
        {"declined", [&] { TapButton(1); }},
        {"the part ends", [&] { Deliver(NightPartTwoToThreeTransitionResponse{}); }},
        {"asked anew", [&] { Deliver(Offering<UseProfessionalAbilityResponse>({})); }},
    };
    for (const auto& [name, act] : ways) {
        OpenNightParts(5);
        Deliver(Offering<UseProfessionalAbilityResponse>({3}));
        TapSeat(3);
        RunFor(0.5);
        act();
        RunFor(7);
        EXPECT_TRUE(server.sent.empty()) << name;
        EXPECT_EQ(PopupCount(), 0) << name;
    }
}

TEST_F(AbilityPopups, TheBossChoosesAmongWhatIsEnabledAndGuessesARoleOfThisMatch) {
    Match().Model().Edit<MatchAvailableRolesAttribute>().Roles = {RoleType::Dravok, RoleType::Doctor};
    Deliver(DravokSelectAbilityResponse{{}, true, false, false});
    // The shot is not enabled, so this tap must do nothing; the count of one request below proves
    // it.
    Player().Tap("شلیک");
    Player().Tap("حس ششم");
    ASSERT_EQ(server.sent.size(), 1);
    EXPECT_EQ(server.Sent<DravokSelectAbilityRequest>().at(0).SelectedAbility, DezazTeamAbility::SixthSense);

    // Of the three roles sent, Doctor comes twice and Priest is not in this match's roles, so a
    // single button remains.
    Deliver(UseDravokSixthSenseAbilityResponse{{{}, {5}}, {RoleType::Doctor, RoleType::Doctor, RoleType::Priest}});
    TapSeat(5);
    Player().Tap("ادامه");
    RunFor(0.5);
    // The target has id 5 and is named as player 6.
    EXPECT_TRUE(IsShown("نقش بازیکن ۶ رو حدس بزن!"));
    EXPECT_EQ(Buttons().size(), 1);
    Player().Tap("دکتر");
    EXPECT_EQ(server.Sent<SixthSenseAbilityRequest>().at(0).TargetId, 5);
    EXPECT_EQ(server.Sent<SixthSenseAbilityRequest>().at(0).PlayerRole, RoleType::Doctor);

    Deliver(NegotiatorSelectAbilityResponse{{}, true, true});
    Player().Tap("مذاکره");
    EXPECT_EQ(server.Sent<NegotiatorSelectAbilityRequest>().at(0).SelectedAbility,
              DezazTeamAbility::NegotiatorNegotiation);
}

// Each notice arrives twice: the first is closed by its button within half a second, the second is
// left alone and must go when the 3-second part runs out, well within the wait of 4. The last one
// comes as a catch-up, so unlike a prompt it must show then too. Closing a notice sends nothing.
TEST_F(AbilityPopups, NoticesCloseByTheirButtonOrWithTheirNightPart) {
    const std::pair<const char*, Action> notices[] = {
        {"دستت بسته است", [] { Deliver(PlayerIsLockedFromUsingAbilityResponse{}); }},
        {"مذاکره موفق", [] { Deliver(NegotiationResultForDezazTeamResponse{{}, true}); }},
        {"مذاکره ناموفق", [] { Deliver(NegotiationResultForDezazTeamResponse{{}, false}); }},
        {"دزاز شدی!", [] { Deliver(NegotiatedPlayerResponse{}); }},
        {"نتیجه استعلام", [] { Deliver(InquiryResultResponse{}); }},
        {"بازگشت به بازی", [] { CatchUp(ResurrectPlayerResultResponse{}); }},
    };
    for (const auto& [title, arrive] : notices) {
        OpenNightParts(3);
        arrive();
        Player().Tap("متوجه شدم");
        Player().WaitUntilGone(title, 0.5);
        arrive();
        Player().WaitFor(title, 1);
        Player().WaitUntilGone(title, 4);
    }
    EXPECT_TRUE(server.sent.empty());
}

}  // namespace
}  // namespace dezaz::match
