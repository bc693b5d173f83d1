/*
 * Follows what the player learns about roles: his own card, the roles taken out of the match, the
 * plates on other seats and the wizard's crow. Messages go in either through Deliver, as live ones
 * that may animate, or through CatchUp, which must bring the table to its final look without the
 * show. RunFor then moves the time to just before or after the moment when something should appear
 * or vanish.
 */
#include "engine/graphics/Label.h"
#include "match/board/seats/SeatFigures.h"
#include "match/board/seats/Seats.h"
#include "match/link/contract/LastMoveResponses.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/RoleResponses.h"
#include "match/link/contract/VoteResponses.h"
#include "match/roles/cards/TableDistributionRoleCardView.h"
#include "match/testing/MatchTest.h"

namespace dezaz::match {
namespace {

using RoleCards = MatchTest;

// The order matters: the card's front comes while the role button is still hidden, and once the
// button is there the dealt cards must be gone.
TEST_F(RoleCards, TheDealEndsWithTheOwnCardAndItsButton) {
    SeatPlayersWithGameMaster(2, 9);
    Match().Model().Edit<MatchAvailableRolesAttribute>().Roles = {RoleType::Dravok, RoleType::Doctor, RoleType::Doctor};
    Deliver(RoleDistributionResponse{{}, RoleType::Doctor});
    Player().WaitFor("RevealedRoleCardView/front");
    EXPECT_TRUE(IsShown("دکتر"));
    EXPECT_FALSE(IsShown("roleButton"));

    Player().WaitFor("roleButton");
    EXPECT_EQ(Scene::Find<TableDistributionRoleCardView>(), nullptr);
    Player().Tap("roleButton");
    // Doctor is in the match twice, yet the next button must lead from Dravok straight to a page
    // titled Doctor.
    for (const char* title : {"دراوک", "دکتر"}) {
        Player().Tap("nextRoleButton");
        EXPECT_EQ(Get<Label>("DescriptionRolePopupView/title").Text(), title);
    }
    Player().Back();
    Player().WaitUntilGone("DescriptionRolePopupView", 1);
    // Opened again to show that nightfall closes the popup too, not just the player's Back.
    Player().Tap("roleButton");
    Deliver(DayToNightTransitionResponse{});
    Player().WaitUntilGone("DescriptionRolePopupView", 1);
}

// Nobody is seated here, so there is no place to deal cards to; the role and its button must still
// come.
TEST_F(RoleCards, TheRoleIsShownAlsoWhenNoCardCanBeDealt) {
    OpenMatch();
    Deliver(RoleDistributionResponse{{}, RoleType::Wizard});
    Player().WaitFor("جادوگر");
    Player().WaitFor("roleButton");
}

// The override arrives while the first deal is still running. The 15 seconds let that deal play
// out, so that its late card would show if it could still write Trickster over Priest. The team is
// forgotten by removing the whole attribute, not by emptying its list.
TEST_F(RoleCards, ANewRoleForgetsTheTeamAndWinsOverACardStillInTheAir) {
    SeatPlayers(2);
    Deliver(RoleDistributionResponse{{}, RoleType::Trickster});
    Deliver(IntroNightVisiblePlayersResponse{{}, {{2, RoleType::Trickster}, {5, RoleType::Dravok}}});
    EXPECT_EQ(Match().Model().Read<MyTeammatesAttribute>().GetTeammates().size(), 2);
    Deliver(NewRoleOverrideResponse{{}, RoleType::Priest});
    RunFor(15);
    EXPECT_EQ(Match().Model().GetGameStateAttribute<MyTeammatesAttribute>(), nullptr);
    EXPECT_EQ(Match().Model().Read<MySideAttribute>().Side, WinnerSide::Citizen);
    EXPECT_TRUE(Get<Label>("roleDescriptionText").Text().ends_with("کشیش"));
}

TEST_F(RoleCards, RemovedRolesAreShownForFiveSeconds) {
    OpenMatch();
    StartGameSuccessResponseModel start = StartMessage(0);
    // None stands in the list beside a real role and must not keep the real one from being shown.
    start.removedRoles = {RoleType::Priest, RoleType::None};
    Deliver(start);
    RunFor(4.5);
    EXPECT_TRUE(IsShown("کشیش"));
    RunFor(1);
    EXPECT_FALSE(IsShown("نقش های حذف شده"));
}

// Each call of reveal sends one message per seat for three seats in a row, so a first of 1 fills
// seats 1 to 3 and a first of 5 fills 5 to 7. Caught up, the plates are there after 0.2 seconds
// and without sound. Live, they are still missing after one second, because the banners come
// first, and complete after eleven.
TEST_F(RoleCards, RevealsPutAPlateOnTheSeatAfterTheirBannerOrAtOnce) {
    SeatPlayers(0);
    const auto reveal = [](auto send, int first) {
        send(MartyrInquiryResultResponse{{}, first});
        send(RevealWizardAnnouncementResponse{{}, first + 1});
        send(IdentityDisclosureAnnouncementResponse{{}, {}, {}, {first + 2, RoleType::Priest}});
        // Player 40 has no seat; the message must pass without disturbing the others.
        send(RevealRoleResponse{{}, {40, RoleType::Wizard}});
    };
    const auto plates = [&](int first) {
        std::string texts;
        for (int id = first; id < first + 3; ++id) {
            const std::string plate = Format("Seat{}/playerRoleText", id);
            // A plate that is not shown adds nothing, so an empty string means that none of the
            // three is up.
            if (IsShown(plate)) texts += Get<Label>(plate).Text() + ",";
        }
        return texts;
    };
    reveal([](auto message) { CatchUp(message); }, 1);
    RunFor(0.2);
    EXPECT_EQ(plates(1), "دزاز,جادوگر,کشیش,");
    EXPECT_FALSE(WasPlayed(SFXViewManager::Sound::RoleRevealPriestSoundAsset));

    reveal([](auto message) { Deliver(message); }, 5);
    RunFor(1);
    EXPECT_EQ(plates(5), "");
    RunFor(10);
    EXPECT_EQ(plates(5), "دزاز,جادوگر,کشیش,");
}

// The catch-up has no previous target and puts the crow on seat 2 at once. The live message then
// names 2 as the previous target, and after the flight only seat 6 may have a crow.
TEST_F(RoleCards, TheCrowFliesFromTheLastCursedSeatToTheNext) {
    SeatPlayers(0);
    const auto crowOf = [](int id) { return Match().Get<Seats>().Find<PlayerCrowView>(id); };
    CatchUp(WizardCurseSelectionAnnounceResponse{{}, noPlayer, 2});
    EXPECT_TRUE(crowOf(2)->IsShown());
    Deliver(WizardCurseSelectionAnnounceResponse{{}, 2, 6});
    RunFor(3);
    EXPECT_FALSE(crowOf(2)->IsShown());
    EXPECT_TRUE(crowOf(6)->IsShown());
}

}  // namespace
}  // namespace dezaz::match
