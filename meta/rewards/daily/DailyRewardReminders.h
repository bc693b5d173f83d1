#pragma once

#include "data/analytics/notifications/OfflineNotificationManager.h"

namespace dezaz::meta {

// The texts that call the player back for tomorrow's reward; a configuration asset.
struct DailyRewardReminders {
    static std::shared_ptr<DailyRewardReminders> Load();

    // One for the next UTC day's morning and one for its evening. The milestone's texts join those of the morning.
    void HandleNotification(bool isMilestoneNext) const;

    data::OfflineNotificationItems morning, afterNoon, milestone;
};

}  // namespace dezaz::meta
