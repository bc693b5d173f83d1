/*
 * Keeps the list of reminders and hands it to the manager for scheduling when the app is paused,
 * when the handler is created and when a starter pack reminder is set. Reminders come in two
 * kinds: those with a fixed delay, and those with a moment, whose delay is worked out anew at each
 * scheduling. The starter pack component adds its own items to the same list through the general
 * handler.
 */
#include "data/analytics/notifications/OfflineNotificationHandler.h"

#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/LayerManagerConfig.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/support/Utility.h"

namespace dezaz::data {

struct OfflineNotificationConfig final : foundation::BaseFeatureConfig {};

REFLECT(OfflineNotificationConfig, Base(foundation::BaseFeatureConfig))
REFLECT(OfflineNotificationHandler, Base(Component), notifItemConfig)
REFLECT(OfflineNotificationHandlerStarterPack, Base(Component), As(_notificationConfigs, "notificationConfigs"))

void OfflineNotificationHandler::AddNotificationsAt(DateTime moment, const OfflineNotificationItems& notifications) {
    for (const auto& item : notifications) {
        // Set before the search for duplicates, so that an item already in the list gets the new
        // moment without being added twice.
        item->moment = moment;
        if (!Contains(notifItemConfig, item)) notifItemConfig.push_back(item);
    }
}

void OfflineNotificationHandler::SetNotifications() {
    const DateTime now = server::Utility::GetDateTimeUtc();
    // Drops the reminders whose moment has come, since their delay would be zero or negative.
    // Those without a moment stay for good.
    std::erase_if(notifItemConfig, [now](const auto& item) { return item->moment && *item->moment <= now; });
    for (const auto& item : notifItemConfig) {
        // A moment 90 minutes away gives 1.5. This overwrites the delay that the item had before.
        if (item->moment) item->timeSpan = static_cast<float>((*item->moment - now).TotalHours());
    }
    offlineNotificationManager.SetNotifications(notifItemConfig);
}

void OfflineNotificationHandler::OnCreated() {
    SetNotifications();
    // The starter pack component looks the handler up here when it is created.
    foundation::ServiceLocator::Register(this);
    foundation::Events().Register(this);
}

// Those for a moment speak of the player's own offers and rewards.
void OfflineNotificationHandler::OnEvent(const foundation::GameEvent& event, Object*) {
    if (event.Is<foundation::AccountChanged>())
        std::erase_if(notifItemConfig, [](const auto& item) { return item->moment.has_value(); });
}

void OfflineNotificationHandler::OnApplicationPause(bool paused) {
    // Reminders are pending only while the player is away; on his return they are cancelled, and
    // the next pause schedules them afresh.
    paused ? SetNotifications() : offlineNotificationManager.CancelAllNotifications();
}

void OfflineNotificationHandlerStarterPack::SetNotification(int totalHours) {
    if (_notificationConfigs.empty()) return;
    // A delay would start anew whenever the player leaves, and the reminder come long after the offer.
    const DateTime moment = server::Utility::GetDateTimeUtc() + TimeSpan::FromHours(totalHours);
    // The moment has to be in place first, as SetNotifications computes the delay from it.
    _offlineNotificationHandler->AddNotificationsAt(moment, _notificationConfigs);
    _offlineNotificationHandler->SetNotifications();
}

void OfflineNotificationHandlerStarterPack::OnCreated() {
    foundation::ServiceLocator::Register(this);
    _offlineNotificationHandler = &foundation::ServiceLocator::Find<OfflineNotificationHandler>();
}

}  // namespace dezaz::data
