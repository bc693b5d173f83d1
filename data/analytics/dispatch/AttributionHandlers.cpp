/*
 * Holds the handlers that report to Adjust, AdTrace and Metrix, two of which also report revenue
 * to AppMetrica. AnalyticsEventManager calls Trigger on them. Those for plain events override it
 * and need nothing but a token, while those for ads and purchases build on HandlerOf and receive
 * the typed event in Send. Tokens come from the configured fields, except that Adjust takes a
 * purchase's token from the event itself.
 */
#include "data/analytics/dispatch/EventHandlers.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"

// Each service's reports were set up for its own unit of revenue; the divisors differ on purpose.
namespace dezaz::data {
namespace {

// Shared by the three AdTrace handlers. The event serves only for the log line, which shows the
// full class name, the same form that triggeringGameEvent uses.
void TrackInAdTrace(const GameEvent& event, const std::string& token, const std::optional<Revenue>& revenue = {}) {
    Analytics().adTrace->TrackEvent(token, revenue);
    Log::Info("[AdTrace]: Event triggered. ({})", TypeOf(event).FullName());
}

}  // namespace

struct AdjustNormalEventConfig final : BaseAnalyticsEventHandlerConfig {
    // Reads nothing from the event, so this handler can be bound to an event of any class.
    void Trigger(const GameEvent&) const override { Analytics().adjust->TrackEvent(adjustEventID, {}); }

    std::string adjustEventID;
};

struct AdjustAdEventConfig final : HandlerOf<GameAdEvent>, AdEventTokens {
    void Send(const GameAdEvent& event) const override {
        Analytics().adjust->TrackEvent(TokenOf(event.status), {});
        // A fixed amount of one micro, the same for every status; nothing in the event is used to
        // work it out.
        Analytics().appMetrica->ReportAdRevenue(1, "USD");
    }
};

struct AdjustShopEventConfig final : HandlerOf<ShopPurchaseSuccessEvent> {
    void Send(const ShopPurchaseSuccessEvent& purchase) const override {
        // A purchase with no token, or with the literal "event_id", is not reported. The return
        // also skips the AppMetrica revenue below.
        if (purchase.AdjustEventID.empty() || purchase.AdjustEventID == "event_id") return;
        // A Price of 250000 goes to Adjust as 25 USD.
        Analytics().adjust->TrackEvent(purchase.AdjustEventID, Revenue{purchase.Price / 10000, "USD"});
        // The same Price of 250000 goes to AppMetrica as 250000000 micros, which is 250 USD. The
        // cast drops any fraction of a micro that is left.
        Analytics().appMetrica->ReportRevenue(static_cast<std::int64_t>(purchase.Price * 1000), "USD");
    }
};

struct AdTraceNormalEventConfig final : BaseAnalyticsEventHandlerConfig {
    void Trigger(const GameEvent& event) const override { TrackInAdTrace(event, adTraceEventID); }

    std::string adTraceEventID;
};

struct AdTraceAdEventConfig final : HandlerOf<GameAdEvent>, AdEventTokens {
    void Send(const GameAdEvent& event) const override { TrackInAdTrace(event, TokenOf(event.status)); }
};

struct AdTraceShopEventConfig final : HandlerOf<ShopPurchaseSuccessEvent> {
    void Send(const ShopPurchaseSuccessEvent& purchase) const override {
        Log::Info("AdTraceShopEventConfig");
        // The price goes out unscaled here, so 250000 is reported as 250000 Toman.
        TrackInAdTrace(purchase, adTraceEventID, Revenue{purchase.Price, "Toman"});
    }

    std::string adTraceEventID;
};

struct MetrixAbstractEventConfig : BaseAnalyticsEventHandlerConfig {
    std::string metrixEventID;
};

struct MetrixNormalEventConfig final : MetrixAbstractEventConfig {
    void Trigger(const GameEvent&) const override { Analytics().metrix->NewEvent(metrixEventID); }
};

struct MetrixAdEventConfig final : HandlerOf<GameAdEvent, MetrixAbstractEventConfig> {
    void Send(const GameAdEvent& event) const override {
        // Puts the two slugs into the token type so that TokenOf chooses by status here just as it
        // does for Adjust and AdTrace.
        const AdEventTokens slugs{.completeEventID = completeEventID, .incompleteEventID = incompleteEventID};
        // An empty slug turns off reporting for that status, but the event is still logged below.
        // The Adjust and AdTrace ad handlers pass their token on without such a test.
        if (const std::string& slug = slugs.TokenOf(event.status); !slug.empty()) Analytics().metrix->NewEvent(slug);
        LogAdEventSent(event);
    }

    std::string completeEventID;
    std::string incompleteEventID;
};

struct MetrixShopEventConfig final : HandlerOf<ShopPurchaseSuccessEvent, MetrixAbstractEventConfig> {
    void Send(const ShopPurchaseSuccessEvent& purchase) const override {
        // An empty slug sends nothing. The price is passed on as it stands, without a currency.
        if (!metrixEventID.empty()) Analytics().metrix->NewRevenue(metrixEventID, purchase.Price);
    }
};

// A field has to be listed here for reflection to know it, so a new one needs adding in both
// places. Handlers built on HandlerOf name the configuration type beneath it as their base, not
// the template.
REFLECT(AdjustNormalEventConfig, Base(BaseAnalyticsEventHandlerConfig), adjustEventID)
REFLECT(AdjustAdEventConfig, Base(BaseAnalyticsEventHandlerConfig), Base(AdEventTokens))
REFLECT(AdjustShopEventConfig, Base(BaseAnalyticsEventHandlerConfig))
REFLECT(AdTraceNormalEventConfig, Base(BaseAnalyticsEventHandlerConfig), adTraceEventID)
REFLECT(AdTraceAdEventConfig, Base(BaseAnalyticsEventHandlerConfig), Base(AdEventTokens))
REFLECT(AdTraceShopEventConfig, Base(BaseAnalyticsEventHandlerConfig), adTraceEventID)
REFLECT(MetrixAbstractEventConfig, Base(BaseAnalyticsEventHandlerConfig), metrixEventID)
REFLECT(MetrixNormalEventConfig, Base(MetrixAbstractEventConfig))
REFLECT(MetrixAdEventConfig, Base(MetrixAbstractEventConfig), completeEventID, incompleteEventID)
REFLECT(MetrixShopEventConfig, Base(MetrixAbstractEventConfig))

}  // namespace dezaz::data
