#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"

namespace dezaz::data {

struct SingleOfflineNotificationItemConfig {
    std::string title;
    std::string message;
    // Hours from the scheduling.
    float timeSpan = 0;
    // For a reminder that keeps its hour: the handler works the delay out from this.
    std::optional<DateTime> moment;
};

// Items are shared: a change of one's delay reaches every list that holds it.
using OfflineNotificationItems = std::vector<std::shared_ptr<SingleOfflineNotificationItemConfig>>;

class OfflineNotification {
public:
    virtual ~OfflineNotification() = default;
    virtual void SendNotification(const std::string& title, const std::string& message, TimeSpan timeSpan) = 0;
    virtual void CancellAllNotifications() = 0;
};

class SimpleOfflineNotificationManager final : public OfflineNotification {
public:
    void SendNotification(const std::string& title, const std::string& message, TimeSpan timeSpan) override;
    void CancellAllNotifications() override;
};

class OfflineNotificationManager {
public:
    // Replaces whatever was scheduled.
    void SetNotifications(const OfflineNotificationItems& notifItemConfig);
    void CancelAllNotifications() { offlineNotification->CancellAllNotifications(); }

    // One item by lot for each delay, so that two reminders never come together.
    static OfflineNotificationItems SetRandomOfflineNotificationForSimilarTimeSpans(
        const OfflineNotificationItems& notifItemConfigList);

private:
    std::unique_ptr<OfflineNotification> offlineNotification = std::make_unique<SimpleOfflineNotificationManager>();
};

}  // namespace dezaz::data
