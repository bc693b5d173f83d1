#pragma once

#include "data/analytics/notifications/OfflineNotificationManager.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/Service.h"

namespace dezaz::data {

// Schedules the reminders that invite the player back when he leaves, and cancels them when he returns.
class OfflineNotificationHandler final : public Component,
                                         public foundation::Service,
                                         public foundation::EventListener {
    REFLECTED(OfflineNotificationHandler)

public:
    void SetNotifications();
    // For a moment of the server's clock. Adding one again moves it.
    void AddNotificationsAt(DateTime moment, const OfflineNotificationItems& notifications);

private:
    void OnCreated() override;
    void OnApplicationPause(bool paused) override;
    void OnEvent(const foundation::GameEvent& event, Object*) override;

    OfflineNotificationManager offlineNotificationManager;
    OfflineNotificationItems notifItemConfig;
};

// Reminds the player of the starter pack as it ends. The general handler has to be created before it.
class OfflineNotificationHandlerStarterPack final : public Component, public foundation::Service {
    REFLECTED(OfflineNotificationHandlerStarterPack)

public:
    void SetNotification(int totalHours);

private:
    void OnCreated() override;

    OfflineNotificationItems _notificationConfigs;
    Ref<OfflineNotificationHandler> _offlineNotificationHandler;
};

}  // namespace dezaz::data
