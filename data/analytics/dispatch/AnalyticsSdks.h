/*
 * Declares the client's view of the analytics services as one abstract class for each, so that
 * features do not depend on a vendor's library. Analytics hands out the shared set of
 * implementations, and AnalyticsKeys carries what some of them need to start. Money is passed in a
 * different form to different services, so the unit has to be checked at each method before
 * calling it.
 */
#pragma once

#include <memory>
#include <optional>

#include "engine/json/JsonNode.h"
#include "engine/reflect/Enum.h"

// What the client asks of the analytics and attribution services. Parameters are JSON objects, which keep their order.
namespace dezaz::data {

// The amount is in whole units of the named currency, with fractions allowed. The caller does any
// conversion: the Adjust handler sends "USD" and the AdTrace one "Toman".
struct Revenue {
    double amount = 0;
    std::string currency;
};

enum class AdjustEnvironment { Sandbox, Production };
REFLECT_ENUM(AdjustEnvironment, Sandbox, Production)

class AdjustSdk {
public:
    virtual ~AdjustSdk() = default;
    // The environment is given here and not with each event, so it has to be settled before the
    // start.
    virtual void Start(const std::string& appToken, AdjustEnvironment environment) = 0;
    // Without a revenue this is a plain event.
    virtual void TrackEvent(const std::string& token, const std::optional<Revenue>& revenue) = 0;
};

class AdTraceSdk {
public:
    virtual ~AdTraceSdk() = default;
    virtual void TrackEvent(const std::string& token, const std::optional<Revenue>& revenue) = 0;
};

class AppAnalyticsSdk {
public:
    virtual ~AppAnalyticsSdk() = default;
    virtual void LogEvent(const std::string& name, const JsonNode& parameters) = 0;
};

class AppMetricaSdk {
public:
    // AppMetricaActivator passes Installation when the device has no record of an earlier launch,
    // and Update otherwise.
    enum class FirstActivation { Installation, Update };

    virtual ~AppMetricaSdk() = default;
    virtual void Activate(const std::string& apiKey, FirstActivation firstActivation) = 0;
    // Micros are millionths: 2.5 of the currency is 2500000.
    virtual void ReportRevenue(std::int64_t micros, const std::string& currency) = 0;
    virtual void ReportAdRevenue(std::int64_t micros, const std::string& currency) = 0;
};

class FlurrySdk {
public:
    // Everything is off unless asked for; AnalyticsEventManager turns on crash reports and
    // logging.
    struct Options {
        bool reportsCrashes = false;
        bool logs = false;
        std::string logLevel;
    };

    virtual ~FlurrySdk() = default;
    virtual void Build(const std::string& apiKey, const Options& options) = 0;
    // Every parameter is a text.
    virtual void LogEvent(const std::string& name, const JsonNode& parameters) = 0;
};

class GameAnalyticsSdk {
public:
    using Text = std::string_view;

    virtual ~GameAnalyticsSdk() = default;
    virtual void Initialize() = 0;
    // What all later events are filed under; the dimensions count from 1.
    virtual void SetCustomDimension(int dimension, Text value) = 0;
    virtual void NewDesignEvent(Text name) = 0;
    virtual void NewErrorEvent(Text severity, Text message) = 0;
    // The amount is a float here, while the business event below takes whole cents.
    virtual void NewResourceEvent(Text flow, Text currency, float amount, Text itemType, Text itemId) = 0;
    // Cents are hundredths of the currency, so 2.50 is passed as 250.
    virtual void NewBusinessEvent(Text currency, std::int64_t cents, Text itemType, Text itemId, Text cartType) = 0;
    virtual void NewAdEvent(Text action, Text adType, Text sdkName, Text placement) = 0;
};

class MetrixSdk {
public:
    virtual ~MetrixSdk() = default;
    virtual void Initialize(const std::string& appId) = 0;
    virtual void NewEvent(const std::string& slug) = 0;
    // No currency goes along with the amount, so callers have to agree on one unit among
    // themselves.
    virtual void NewRevenue(const std::string& slug, double amount) = 0;
};

// Callers use these pointers without a null test, so a host that replaces a service has to put a
// working object in its place.
struct AnalyticsSdks {
    std::shared_ptr<AdjustSdk> adjust;
    std::shared_ptr<AdTraceSdk> adTrace;
    std::shared_ptr<AppAnalyticsSdk> appAnalytics;
    std::shared_ptr<AppMetricaSdk> appMetrica;
    std::shared_ptr<FlurrySdk> flurry;
    std::shared_ptr<GameAnalyticsSdk> gameAnalytics;
    std::shared_ptr<MetrixSdk> metrix;
};

// The local forms (LocalAnalytics.h) until a platform's host puts its own here.
AnalyticsSdks& Analytics();

// The build's keys at the services, authored in AnalyticsKeys.xml.
struct AnalyticsKeys {
    static const AnalyticsKeys& OfBuild();

    // These four fields are all marked Required where the type is reflected.
    std::string adjustAppToken;
    std::string appMetricaApiKey;
    std::string flurryApiKey;
    std::string metrixAppId;
};

}  // namespace dezaz::data
