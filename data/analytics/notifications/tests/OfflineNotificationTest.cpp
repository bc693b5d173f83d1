/*
 * Follows the reminders that the handler leaves with the recording device as the application
 * pauses and resumes. Going to the foreground clears them, and going to the background schedules
 * them anew from the standing delays and the starter pack's offer.
 */
#include "data/analytics/notifications/OfflineNotificationHandler.h"
#include "engine/device/RecordingDevice.h"
#include "engine/loop/Application.h"
#include "engine/loop/Time.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/testing/MenuTest.h"

namespace dezaz::data {
namespace {

using OfflineNotificationTest = foundation::MenuTest;

// The device records seconds, while the expectations are in hours.
std::vector<double> ScheduledHours() {
    std::vector<double> hours;
    for (const auto& scheduled : RecordingDevice::Current().notifications)
        hours.push_back(scheduled.delaySeconds / 3600);
    return hours;
}

TEST_F(OfflineNotificationTest, OneReminderForEachDelayWaitsWhileThePlayerIsAway) {
    EXPECT_EQ(ScheduledHours(), (std::vector<double>{24, 72, 168}));
    OpenMenu();
    auto& starterPack = foundation::ServiceLocator::Find<OfflineNotificationHandlerStarterPack>();
    starterPack.SetNotification(9);
    starterPack.SetNotification(5);
    Global<Application>().pausedChanged.Emit(false);
    EXPECT_TRUE(ScheduledHours().empty());
    Time::SetUtcNow(Time::UtcNow() + TimeSpan::FromHours(1));
    Global<Application>().pausedChanged.Emit(true);
    // The call with 5 took the place of the one with 9, and an hour has passed since: 5 - 1 = 4.
    // The fixed delays start over at each pause.
    EXPECT_EQ(ScheduledHours(), (std::vector<double>{24, 72, 168, 4}));

    // The next account may have no such offer.
    foundation::Events().Propagate(foundation::AccountChanged(), nullptr);
    Global<Application>().pausedChanged.Emit(true);
    EXPECT_EQ(ScheduledHours(), (std::vector<double>{24, 72, 168}));
}

}  // namespace
}  // namespace dezaz::data
