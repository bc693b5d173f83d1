/*
 * Hands the reminder texts for the next UTC day to the notification handler, at hours drawn at
 * random within the morning and evening ranges.
 */
#include "meta/rewards/daily/DailyRewardReminders.h"

#include "data/analytics/notifications/OfflineNotificationHandler.h"
#include "engine/base/Random.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/support/Utility.h"

namespace dezaz::meta {

REFLECT(DailyRewardReminders, morning, afterNoon, milestone)

std::shared_ptr<DailyRewardReminders> DailyRewardReminders::Load() {
    return Resources::Load<DailyRewardReminders>("Configuration/DailyRewardReminders");
}

void DailyRewardReminders::HandleNotification(bool isMilestoneNext) const {
    auto& handler = foundation::ServiceLocator::Find<data::OfflineNotificationHandler>();
    // The day is added before the split into fields, so that month and year roll over: 31 January
    // gives 1 February.
    const CivilTime day = (server::Utility::GetDateTimeUtc() + TimeSpan::FromDays(1)).ToCivil();
    const auto atHour = [&](int hour) { return DateTime::FromCivil({day.year, day.month, day.day, hour}); };
    // Drawn once and kept, because the milestone's texts must get the very same time.
    const DateTime morningTime = atHour(Random::Range(9, 15));
    handler.AddNotificationsAt(morningTime, morning);
    handler.AddNotificationsAt(atHour(Random::Range(18, 23)), afterNoon);
    if (isMilestoneNext) handler.AddNotificationsAt(morningTime, milestone);
    handler.SetNotifications();
}

}  // namespace dezaz::meta
