/*
 * Replaces the device's pending notifications with a new selection. Items that share a delay form
 * a group, and one is picked at random from each, so the player never gets several at the same
 * time from one list. The simple manager passes the picked ones on to the device.
 */
#include "data/analytics/notifications/OfflineNotificationManager.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/device/Device.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(SingleOfflineNotificationItemConfig, title, message, timeSpan)

void SimpleOfflineNotificationManager::SendNotification(const std::string& title, const std::string& message,
                                                        TimeSpan timeSpan) {
    Device::Notifications().Schedule(
        {.title = title, .text = message, .delaySeconds = timeSpan.TotalSeconds(), .iconColor = {0, 1, 0, 1}});
}

void SimpleOfflineNotificationManager::CancellAllNotifications() {
    Device::Notifications().CancelAll();
}

void OfflineNotificationManager::SetNotifications(const OfflineNotificationItems& notifItemConfig) {
    // Makes a repeated call replace the earlier schedule instead of adding to it. With an empty
    // list, only this remains.
    CancelAllNotifications();
    for (const auto& item : SetRandomOfflineNotificationForSimilarTimeSpans(notifItemConfig)) {
        // The delay is in hours here and in seconds for the device: 1.5 becomes 5400.
        offlineNotification->SendNotification(item->title, item->message, TimeSpan::FromHours(item->timeSpan));
    }
}

OfflineNotificationItems OfflineNotificationManager::SetRandomOfflineNotificationForSimilarTimeSpans(
    const OfflineNotificationItems& notifItemConfigList) {
    std::vector<OfflineNotificationItems> groups;
    for (const auto& item : notifItemConfigList) {
        // Delays must be exactly equal to share a group: 24, 48 and 24 give two groups and so two
        // notifications. A new group gets its first item at once, so items[0] exists and the pick
        // below has something to choose from.
        const auto group = std::ranges::find(groups, item->timeSpan, [](auto& items) { return items[0]->timeSpan; });
        (group == groups.end() ? groups.emplace_back() : *group).push_back(item);
    }
    OfflineNotificationItems picked;
    for (const OfflineNotificationItems& group : groups) picked.push_back(Random::Pick(group));
    return picked;
}

}  // namespace dezaz::data
