/*
 * Runs the real view on a small screen with a tour of its own: one step that is switched off, one
 * whose target is there, and one whose target never appears. The constructor defines the steps,
 * shows the screen and starts the tour in its made-up lobby, so that a test begins with the Ready
 * step in view. The tests then look at what is shown and what a touch can reach.
 */
#include "engine/host/testing/ScreenTest.h"
#include "engine/templates/Resources.h"
#include "rooms/tutorial/RoomTutorialService.h"

namespace dezaz::rooms {
namespace {

class RoomTutorialViewTest : public ScreenTest {
protected:
    RoomTutorialViewTest() {
        // Defined before the tour is first used, so that it reads these steps and not the built-in
        // ones. No object below carries start_match_button, which leaves the last step without a
        // target.
        Resources::Define(RoomTutorialStepsConfig::ResourceName, R"(<RoomTutorialStepsConfig><steps>
            <item id="Sponsor" context="Lobby" targetKey="sponsor_button" title="off" enabled="false"/>
            <item id="Ready" context="Lobby" targetKey="ready_button" title="first" body="text" showSpotlight="true"
                  advanceMode="WaitForTargetClick"/>
            <item id="StartMatch" context="Lobby" targetKey="start_match_button" title="second" body="text"
                  advanceMode="WaitForTargetClick"/>
            </steps></RoomTutorialStepsConfig>)");
        Show(R"(<Object anchor="fill">
            <TextButton name="target" with="RoomTutorialTargetBinder" targetKey="ready_button" actionStepId="Ready" y="-500"/>
            <TextButton name="other" y="-750"/>
            <RoomTutorialView alwaysShowNavigationButtons="false" showConnectorLine="true" dimOverlay=""
                              lobbyRoomCanvasTooltipScale="1.2"/>
            </Object>)");
        Tutorial().EnterTutorialRoom();
        Tutorial().NotifyContext(RoomTutorialContext::Lobby);
        Tutorial().TryStartFirstRun();
        // Longer than the tooltip's entrance of 0.18 seconds.
        RunFor(0.5);
    }

    Rect RectOf(std::string_view name) { return Player().WaitFor(name).GetTransform().WorldRect(); }
};

TEST_F(RoomTutorialViewTest, AnAuthoredStepLetsOnlyItsTargetThrough) {
    // A step that is switched off is still validated, though the tour passes over it to Ready.
    EXPECT_TRUE(WasLogged("Step 0 (Sponsor): body is empty."));
    for (const char* part : {"first", "spotlightPanel", "highlightFrame", "connectorLine"})
        EXPECT_TRUE(IsShown(part)) << part;
    // This step waits for a tap on its target, and the view was told not to show the buttons
    // regardless.
    EXPECT_FALSE(IsShown("continueTour") || IsShown("skipTour"));
    EXPECT_GT(RectOf("tooltipRoot").y, RectOf("target").Max().y);
    EXPECT_TRUE(Driver::IsWithinReach(Player().WaitFor("target")));
    EXPECT_FALSE(Driver::IsWithinReach(Player().WaitFor("other")));
}

TEST_F(RoomTutorialViewTest, AStepWhoseTargetNeverComesStandsInTheMiddleAndCanBePassed) {
    Player().Tap("target");
    // The view waits 1.5 seconds for a target's bounds: after one second nothing may be shown yet,
    // after two the tooltip must have given up waiting.
    RunFor(1);
    EXPECT_FALSE(IsShown("second"));
    RunFor(1);
    EXPECT_LT((RectOf("tooltipRoot").Center() - RectOf("RoomTutorialView").Center()).Length(), 0.01f);
    // The step waits for a click that cannot come, so the button must be offered here or the
    // player would be stuck.
    Player().Tap("continueTour");
    EXPECT_EQ(RoomTutorialProgress::Load().State, RoomTutorialProgressState::Completed);
    EXPECT_TRUE(Driver::IsWithinReach(Player().WaitFor("other")));
}

}  // namespace

}  // namespace dezaz::rooms
