/*
 * Implements every analytics service as a recorder, so that the game can run and be tested without
 * the real ones. Each method hands its name and arguments to Journal, which logs them and appends
 * them to the global journal. The services hold no state of their own; the journal is the one
 * thing they share, and it shows their calls in the order in which they were made.
 */
#include "data/analytics/dispatch/LocalAnalytics.h"

#include "engine/base/Global.h"
#include "engine/base/Log.h"

namespace dezaz::data {
namespace {

// Keeps the journal from growing without end in a long session.
constexpr size_t journalLength = 1000;

// Packs arguments of any mix of types into one JSON array, in the order given. Numbers stay
// numbers and an object stays an object, so a reader can index into them; a call without arguments
// leaves an empty array.
template <class... Arguments>
void Journal(std::string name, const Arguments&... arguments) {
    auto& calls = Global<AnalyticsJournal>().calls;
    // Making room before the append keeps the length at or below the limit: the call after the
    // thousandth pushes out the oldest.
    if (calls.size() == journalLength) calls.pop_front();
    JsonNode values = JsonNode::Array();
    (values.Add(arguments), ...);
    // Has to come before the append, which moves both name and values away.
    Log::Info("[LocalAnalytics]: {} {}", name, values.Dump());
    calls.push_back({std::move(name), std::move(values)});
}

// Without revenue the array ends after the token, as in ["wheel_incomplete"]; with it, amount and
// currency follow, as in ["abc",15,"USD"]. Only one branch runs, so the name is moved once.
void JournalTracking(std::string name, const std::string& token, const std::optional<Revenue>& revenue) {
    revenue ? Journal(std::move(name), token, revenue->amount, revenue->currency) : Journal(std::move(name), token);
}

struct LocalAdjust final : AdjustSdk {
    void Start(const std::string&, AdjustEnvironment environment) override {
        Journal("Adjust.Start", EnumName(environment));
    }
    void TrackEvent(const std::string& token, const std::optional<Revenue>& revenue) override {
        JournalTracking("Adjust.TrackEvent", token, revenue);
    }
};

struct LocalAdTrace final : AdTraceSdk {
    void TrackEvent(const std::string& token, const std::optional<Revenue>& revenue) override {
        JournalTracking("AdTrace.TrackEvent", token, revenue);
    }
};

struct LocalAppAnalytics final : AppAnalyticsSdk {
    void LogEvent(const std::string& name, const JsonNode& parameters) override {
        // The parameters are nested as the second element and not spread out, so they are found at
        // arguments[1].
        Journal("AppAnalytics.LogEvent", name, parameters);
    }
};

struct LocalAppMetrica final : AppMetricaSdk {
    void Activate(const std::string&, FirstActivation firstActivation) override {
        // Anything other than Update is recorded as "Installation".
        Journal("AppMetrica.Activate", firstActivation == FirstActivation::Update ? "Update" : "Installation");
    }
    void ReportRevenue(std::int64_t micros, const std::string& currency) override {
        Journal("AppMetrica.ReportRevenue", micros, currency);
    }
    void ReportAdRevenue(std::int64_t micros, const std::string& currency) override {
        Journal("AppMetrica.ReportAdRevenue", micros, currency);
    }
};

struct LocalFlurry final : FlurrySdk {
    void Build(const std::string&, const Options& options) override {
        // Only the options are recorded, in the order crashes, logs, level.
        Journal("Flurry.Build", options.reportsCrashes, options.logs, options.logLevel);
    }
    void LogEvent(const std::string& name, const JsonNode& parameters) override {
        Journal("Flurry.LogEvent", name, parameters);
    }
};

// The names put the service before the dot, which lets a reader of the journal pick out one
// service by its prefix.
struct LocalGameAnalytics final : GameAnalyticsSdk {
    void Initialize() override { Journal("GameAnalytics.Initialize"); }
    void SetCustomDimension(int dimension, Text value) override {
        Journal("GameAnalytics.SetCustomDimension", dimension, value);
    }
    void NewDesignEvent(Text name) override { Journal("GameAnalytics.NewDesignEvent", name); }
    void NewErrorEvent(Text severity, Text message) override {
        Journal("GameAnalytics.NewErrorEvent", severity, message);
    }
    void NewResourceEvent(Text flow, Text currency, float amount, Text itemType, Text itemId) override {
        Journal("GameAnalytics.NewResourceEvent", flow, currency, amount, itemType, itemId);
    }
    void NewBusinessEvent(Text currency, std::int64_t cents, Text itemType, Text itemId, Text cartType) override {
        Journal("GameAnalytics.NewBusinessEvent", currency, cents, itemType, itemId, cartType);
    }
    void NewAdEvent(Text action, Text adType, Text sdkName, Text placement) override {
        Journal("GameAnalytics.NewAdEvent", action, adType, sdkName, placement);
    }
};

struct LocalMetrix final : MetrixSdk {
    void Initialize(const std::string&) override { Journal("Metrix.Initialize"); }
    void NewEvent(const std::string& slug) override { Journal("Metrix.NewEvent", slug); }
    void NewRevenue(const std::string& slug, double amount) override { Journal("Metrix.NewRevenue", slug, amount); }
};

}  // namespace

// Fills every service, so callers can use each pointer without a check. Designated initializers
// must follow the order in which AnalyticsSdks declares its members.
AnalyticsSdks CreateLocalAnalytics() {
    return {.adjust = std::make_shared<LocalAdjust>(),
            .adTrace = std::make_shared<LocalAdTrace>(),
            .appAnalytics = std::make_shared<LocalAppAnalytics>(),
            .appMetrica = std::make_shared<LocalAppMetrica>(),
            .flurry = std::make_shared<LocalFlurry>(),
            .gameAnalytics = std::make_shared<LocalGameAnalytics>(),
            .metrix = std::make_shared<LocalMetrix>()};
}

}  // namespace dezaz::data
