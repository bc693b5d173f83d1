/*
 * Plays the built-in tour through the real room screens, by the tooltip's button or by taps on the
 * targets, and checks that it leaves nothing behind. PlayUpTo drives the tour and notes the steps
 * it meets, and the tests judge those notes together with the saved progress, the backend's
 * requests and the screen that is left. Other tests restart the game, skip the tour, or open a
 * real room in the middle of it.
 */
#include "rooms/navigation/RoomListNavigation.h"
#include "rooms/service/RoomMarkers.h"
#include "rooms/tutorial/RoomTutorialInputGate.h"
#include "rooms/tutorial/RoomTutorialTargetBinder.h"
#include "rooms/tutorial/RoomTutorialTargetRegistry.h"
#include "rooms/views/testing/RoomScreensTest.h"

namespace dezaz::rooms {
namespace {

struct WholeTourTest : RoomScreensTest {
    WholeTourTest() { RoomTutorialProgress::Reset(); }

    // By the target itself where the step waits for it, if so asked, and else by the tooltip's button.
    void PlayUpTo(RoomTutorialStepId last, bool tapsTargets) {
        // It stops before the given step is played or noted. With None it goes on until the tour
        // is over.
        while (Tutorial().IsRunning() && !Tutorial().IsAt(last)) {
            Player().WaitFor("continueTour");
            RunFor(0.5f);
            const RoomTutorialStep* step = Tutorial().CurrentStep();
            ASSERT_TRUE(step);
            shown.push_back(step->Id);
            const auto* target = RoomTutorialTargetRegistry::TryGet(step->TargetKey);
            // Noted instead of failed at once, so that one run names all the steps whose target is
            // missing.
            if (step->RequiresTarget && !target) withoutTarget.emplace_back(EnumName(step->Id));
            if (tapsTargets && step->WaitsForClick() && target) {
                Player().Tap(Driver::PlaceOf(target->InteractionArea()));
            } else {
                Player().Tap("continueTour");
            }
            Settle();
            RunFor(1);
            // A step that does not give way would keep the loop running forever. The assertion
            // leaves just this method, and the test goes on with its own checks.
            ASSERT_NE(Tutorial().CurrentStep(), step) << EnumName(step->Id);
        }
    }

    void ExpectFinishedWithoutTrace() {
        // Gives late replies and popups time to show up before the checks.
        RunFor(4);
        EXPECT_EQ(RoomTutorialProgress::Load().State, RoomTutorialProgressState::Completed);
        EXPECT_TRUE(IsShown("RoomListView") && !IsShown("RoomLobbyView") && !IsShown("ConfirmPopupView"));
        EXPECT_TRUE(RoomTutorialInputGate::AllowsFreeInteraction());
        EXPECT_FALSE(RoomOwnerPrefs::HasOwnerRoomId() || RoomMembershipPrefs::HasJoinedRoomId());
        // The made-up room must not reach the server, so no match may have been asked for.
        for (const auto& request : backend.Requests()) {
            EXPECT_FALSE(request.method == "POST" && Contains(request.path, "match_hub")) << request.path;
        }
        EXPECT_EQ(Join(withoutTarget, " "), "");
    }

    std::vector<RoomTutorialStepId> shown;
    std::vector<std::string> withoutTarget;
};

TEST_F(WholeTourTest, TheContinueButtonAloneLeadsThroughEveryScreen) {
    OpenList();
    PlayUpTo(RoomTutorialStepId::None, false);
    // The names of the steps are printed on failure, since the number alone does not tell which
    // one is missing or doubled.
    EXPECT_EQ(shown.size(), 31u) << Join(shown, " ");
    ExpectFinishedWithoutTrace();
}

TEST_F(WholeTourTest, TapsOnTheTargetsLeadThroughItOverARestart) {
    OpenList();
    PlayUpTo(RoomTutorialStepId::InspectorPanel, true);
    Restart();
    AwaitMainMenu();
    // The way back to the made-up lobby leads through the forms and the purchase, which costs
    // nothing during the tour.
    Settle({"roomButton", "createRoomButton", "confirmBtn", "purchaseButton"});
    EXPECT_TRUE(Tutorial().IsAt(RoomTutorialStepId::InspectorPanel));
    PlayUpTo(RoomTutorialStepId::None, true);
    // The notes of both parts add up. InspectorPanel ended the first part unnoted and opens the
    // second, so the total is that of an unbroken tour.
    EXPECT_EQ(shown.size(), 31u) << Join(shown, " ");
    ExpectFinishedWithoutTrace();
}

TEST_F(WholeTourTest, SkippingInTheMadeUpLobbyLeadsBackToTheList) {
    OpenList();
    PlayUpTo(RoomTutorialStepId::Spectators, false);
    Settle({"skipTour"});
    EXPECT_TRUE(IsShown("RoomListView") && !IsShown("RoomLobbyView"));
    Play({"showTutorialButton", "continueTour"});
    // The replay starts from the beginning and not from Spectators, so one press leads to the
    // second step.
    EXPECT_TRUE(Tutorial().IsAt(RoomTutorialStepId::RoomCardInfo));
}

TEST_F(WholeTourTest, ARealRoomThatOpensOverTheMadeUpOneIsLeftAlone) {
    OpenList();
    PlayUpTo(RoomTutorialStepId::InspectorPanel, false);
    // Opened past the tour, as a real lobby would be. The step must vanish and the input be free,
    // or the player would be locked out of his own room.
    Services().listNavigation->ShowRoomLobby({.RoomId = "R-1"});
    Settle();
    EXPECT_FALSE(Tutorial().CurrentStep());
    EXPECT_TRUE(RoomTutorialInputGate::AllowsFreeInteraction());
}

}  // namespace

}  // namespace dezaz::rooms
