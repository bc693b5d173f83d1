#pragma once

#include <map>

#include "data/analytics/dispatch/AnalyticsSdks.h"
#include "foundation/app/ConfigurationManager.h"
#include "foundation/app/EventManager.h"

namespace dezaz::data {

// Sends one class of event to one service. A handler ignores an event of a class that it does not expect.
struct BaseAnalyticsEventHandlerConfig : Object {
    virtual void Trigger(const foundation::GameEvent& gameEvent) const = 0;

    // A note for the authors; the dispatch does not read it.
    bool isActive = true;
    // The event's full class name. Heirs of that class do not count.
    std::string triggeringGameEvent;
};

using AnalyticsHandlers = std::vector<std::shared_ptr<const BaseAnalyticsEventHandlerConfig>>;

// The one listener that turns events of the bus into calls of the analytics services. Which event goes where is data:
// resources/Configuration/AnalyticsConfigurer.xml.
class AnalyticsEventManager final : public Object, public foundation::Service, public foundation::EventListener {
public:
    AnalyticsEventManager();

    void SetConfigs(const AnalyticsHandlers& configs, AdjustEnvironment environment);
    void OnEvent(const foundation::GameEvent& evt, Object* sender) override;

private:
    void SetupAnalyticsSDKsAndServices() const;

    std::map<std::string, AnalyticsHandlers, std::less<>> gameEventTypeToAnalyticsEvent;
    AdjustEnvironment adjustEnvironment = AdjustEnvironment::Sandbox;
};

struct AnalyticsConfigurer final : foundation::Configurer<AnalyticsEventManager> {
    void Configure(AnalyticsEventManager& entity) const override { entity.SetConfigs(configs, adjustEnvironment); }

    AdjustEnvironment adjustEnvironment = AdjustEnvironment::Sandbox;
    AnalyticsHandlers configs;
};

}  // namespace dezaz::data
