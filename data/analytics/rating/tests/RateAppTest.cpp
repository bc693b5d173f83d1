/*
 * Plays through the rating popup on a whole client: no win, a win, a postponed answer, a vote and
 * a restart. Each check enters the main menu anew, because the popup is looked for there.
 */
#include "app/testing/ClientTest.h"
#include "data/analytics/rating/RateAppHandler.h"
#include "engine/device/RecordingDevice.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {
namespace {

class RateAppTest : public ClientTest {
protected:
    static void Win() { foundation::ServiceLocator::Find<RateAppHandler>().TagToShowRatePopup(); }

    bool AsksOnTheMainMenu() {
        RunFor(1);
        foundation::SceneController().RequestToChangeSceneToMeta();
        RunFor(3);
        return IsShown("Popup_RateApp");
    }
};

TEST_F(RateAppTest, AsksAfterAWinUntilThePlayerHasRated) {
    StartAsGuest();
    EXPECT_FALSE(AsksOnTheMainMenu());
    Win();
    ASSERT_TRUE(AsksOnTheMainMenu());
    Player().Tap("voteLater");
    // No second win is needed: postponing leaves the flag set.
    ASSERT_TRUE(AsksOnTheMainMenu());
    Player().Tap("voteNow");
    EXPECT_EQ(RecordingDevice::Current().intents.size(), 1);

    // The new run gets its own win, so only the stored answer can keep the popup away.
    Restart();
    AwaitMainMenu();
    Win();
    EXPECT_FALSE(AsksOnTheMainMenu());
}

}  // namespace
}  // namespace dezaz::data
