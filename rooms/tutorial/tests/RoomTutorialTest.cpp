/*
 * Checks the tour's rules without its view: when it starts, resumes or stays silent, what the
 * input gate lets through meanwhile, and where the tooltip is placed. The service tests save a
 * progress or play a tour, then report screens through NotifyContext in the order in which a
 * player would meet them. The geometry test needs no engine and compares positions worked out by
 * hand.
 */
#include <gtest/gtest.h>

#include "engine/base/Strings.h"
#include "engine/testing/EngineTest.h"
#include "rooms/tutorial/RoomTutorialInputGate.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/tutorial/TooltipGeometry.h"

namespace dezaz::rooms {
namespace {

using StepId = RoomTutorialStepId;
using TourScreen = RoomTutorialContext;

class RoomTutorialTest : public EngineTest {};

TEST_F(RoomTutorialTest, TheBuiltInStepsHaveNoMistake) {
    EXPECT_EQ(RoomTutorialStepsConfig::BuiltIn().Validate(), std::vector<std::string>{});
}

TEST_F(RoomTutorialTest, AnUnfinishedTourStaysOutOfRealRoomsAndResumesInItsOwn) {
    // Saved before the service is asked for anything, so that the tour finds itself broken off at
    // Ready.
    RoomTutorialProgress{RoomTutorialProgressState::InProgress, StepId::Ready, 22}.Save();
    RoomTutorialService& tour = Tutorial();
    tour.NotifyContext(TourScreen::RoomList);
    tour.TryStartFirstRun();
    // Ready belongs to a lobby, but a lobby reached without EnterTutorialRoom is a real one, where
    // the tour must neither show a step nor hold back input.
    for (const TourScreen screen : {TourScreen::Lobby, TourScreen::PlayerAction, TourScreen::RoomList}) {
        tour.NotifyContext(screen);
        EXPECT_FALSE(tour.CurrentStep());
        EXPECT_TRUE(RoomTutorialInputGate::AllowsFreeInteraction());
    }

    tour.EnterTutorialRoom();
    tour.NotifyContext(TourScreen::Lobby);
    EXPECT_TRUE(RoomTutorialInputGate::AllowsAction(StepId::Ready));
    EXPECT_FALSE(RoomTutorialInputGate::AllowsAction(StepId::StartMatch));
    // The key is given in capitals, which shows that the gate compares keys without regard to
    // case.
    EXPECT_TRUE(RoomTutorialInputGate::AllowsTarget(ToUpper(tour.CurrentStep()->TargetKey)));
    EXPECT_FALSE(RoomTutorialInputGate::AllowsTarget("") || RoomTutorialInputGate::AllowsTarget("elsewhere"));
}

TEST_F(RoomTutorialTest, ASkippedTourComesAgainOnlyByReplayOrWithANewVersion) {
    RoomTutorialStepsConfig config = RoomTutorialStepsConfig::BuiltIn();
    // Each call makes a new service, so what one run leaves to the next is the saved progress
    // alone. The replay must start whatever that says, and the skip at the end is what the next
    // call finds.
    const auto startsByItself = [&config] {
        RoomTutorialService tour(config);
        tour.NotifyContext(TourScreen::RoomList);
        tour.TryStartFirstRun();
        const bool hasStarted = tour.IsAt(StepId::RoomListIntro);
        tour.StartReplay();
        EXPECT_TRUE(tour.IsAt(StepId::RoomListIntro));
        tour.Skip();
        return hasStarted;
    };
    EXPECT_TRUE(startsByItself());
    EXPECT_FALSE(startsByItself());
    // The lambda holds the config by reference, so its next service sees the higher version.
    ++config.version;
    EXPECT_TRUE(startsByItself());
}

TEST_F(RoomTutorialTest, AReplayThatIsBrokenOffDoesNotComeBackIntoAPurchase) {
    RoomTutorialProgress{RoomTutorialProgressState::Completed, StepId::None, 22}.Save();
    RoomTutorialService& tour = Tutorial();
    tour.NotifyContext(TourScreen::RoomList);
    tour.StartReplay();
    tour.NotifyContext(TourScreen::CreateRoom);
    // Leaving for no screen at all breaks the replay off. Back in the list, the tour must count as
    // completed and not as one to resume.
    tour.NotifyContext(TourScreen::None);
    tour.NotifyContext(TourScreen::RoomList);
    tour.TryStartFirstRun();
    EXPECT_FALSE(tour.IsRunning());
}

TEST(TooltipGeometryTest, TheTooltipStaysOnTheScreenAndOffItsTarget) {
    using enum RoomTutorialPlacement;
    // The tooltip is 300 by 100, the gap 12 and the margin 8, so its middle must lie within 342 of
    // the area's across and 442 up or down. In the second case the top would need 400 + 62 = 462,
    // so it goes below, to 300 - 62 = 238. In the sixth neither side has room, and the preferred
    // one is clamped to 442.
    const struct {
        RoomTutorialPlacement preferred;
        Rect target;
        Vec2 center;
    } cases[] = {
        {Top, {-50, 100, 100, 100}, {0, 262}},     {Top, {-50, 300, 100, 100}, {0, 238}},
        {Bottom, {-50, -490, 100, 90}, {0, -338}}, {Top, {400, 0, 100, 100}, {342, 162}},
        {Left, {-450, 0, 100, 100}, {-188, 50}},   {Top, {-50, -480, 100, 960}, {0, 442}},
        {Center, {400, 0, 100, 100}, {0, 0}},      {Top, {}, {0, 0}},
    };
    for (const auto& [preferred, target, center] : cases) {
        const auto place =
            PlaceTooltip({.PreferredPlacement = preferred}, target, {300, 100}, {-500, -500, 1000, 1000}, 12);
        EXPECT_EQ(place.center, center) << place.center.x << " " << place.center.y;
    }
}

}  // namespace

}  // namespace dezaz::rooms
