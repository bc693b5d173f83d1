/*
 * Turns game events into calls on Firebase, Flurry and GameAnalytics. The configuration creates
 * these handlers by class name through the reflection entries at the end, and an event reaches
 * them through Trigger. Those built on HandlerOf get a typed event in Send and pass over other
 * kinds, whereas the Flurry and design handlers accept any event and look for the kind they need
 * themselves. No handler changes its own state while sending: its fields hold settings, and the
 * values come from the event, the stored fields and the services.
 */
#include "data/analytics/dispatch/EventHandlers.h"
#include "data/analytics/dispatch/FlurryPayloadBuilder.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "engine/base/Log.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

using foundation::micro_events::ResourceChangedEvent;

struct FirebaseAbstractEventConfig : BaseAnalyticsEventHandlerConfig {
    std::string eventName;
};

struct FirebasePurchaseEventConfig final : HandlerOf<ShopPurchaseSuccessEvent, FirebaseAbstractEventConfig> {
    void Send(const ShopPurchaseSuccessEvent& purchase) const override {
        const MarketType market = foundation::ServiceLocator::Find<ApplicationMetaDataContainer>().GetMarketType();
        // A price of 150000 is reported as 150. The id joins SKU, raw price and current time, as
        // in gem_5_150000_1970-01-01T00:00:00Z, so that buying one item twice at the same price
        // gives two ids as long as the time differs.
        const JsonNode parameters{
            {"item_id", purchase.Sku},
            {"item_name", purchase.Sku},
            {"value", purchase.Price / 1000},
            {"currency", "USD"},
            {"transaction_id", Format("{0}_{1}_{2}", purchase.Sku, purchase.Price, Time::UtcNow())},
            {"item_category", "In App Purchase"},
            {"affiliation", EnumName(market)},
        };
        Analytics().appAnalytics->LogEvent("purchase", parameters);
    }
};

struct FirebaseAdEventConfig final : HandlerOf<GameAdEvent, FirebaseAbstractEventConfig> {
    void Send(const GameAdEvent& event) const override {
        // Request and Ready come before anything is on screen, so they make no impression. An
        // Incomplete ad still counts as one, with the status "shown".
        if (event.status == AdStatus::Complete || event.status == AdStatus::Incomplete) {
            const char* status = event.status == AdStatus::Complete ? "complete" : "shown";
            Analytics().appAnalytics->LogEvent("ad_impression",
                                               {{"ad_status", status}, {"ad_place", EnumName(event.place)}});
        }
        LogAdEventSent(event);
    }
};

// This service is told of purchases and watched videos only.
struct FirebaseSimpleEventConfig final : FirebaseAbstractEventConfig {
    void Trigger(const GameEvent&) const override {}
};

struct FlurryEventConfig final : BaseAnalyticsEventHandlerConfig {
    static constexpr size_t parameterLimit = 10;

    void Trigger(const GameEvent& event) const override {
        using namespace FlurryPayloadBuilder;
        if (eventID.empty()) return Log::Warning("[FlurrySampleConfig]: Event ID is empty.");
        const auto* purchase = event.As<ShopPurchaseSuccessEvent>();
        // With the purchase flag set, events of other kinds are dropped whole. The dereference of
        // purchase further down relies on this.
        if (isPurchaseStatsIncluded && !purchase) return;

        JsonNode parameters = GetBaseInfo(isMatchIDIncluded);
        // Dump makes one text of the block, so it counts as a single parameter however many
        // members it has.
        parameters.Set("userStats", GetUserStats().Dump());
        if (isInventoryIncluded) parameters.Set("inventory", GetInventoryInfo().Dump());
        if (isPurchaseStatsIncluded) {
            parameters.Set("purchaseStats", GetPurchaseStats(purchase->Price, purchase->Sku).Dump());
        }
        if (isMatchmakingProgressionStatsIncluded) {
            parameters.Set("progressionStats", GetProgressionStats(isMatchFinishIncluded).Dump());
        }
        // With all flags set there are 7 parameters: createdAt, sessionNumber, matchID, userStats,
        // inventory, purchaseStats and progressionStats. Beyond 10 the event is dropped with a
        // warning, not shortened.
        if (parameters.Size() > parameterLimit) {
            return Log::Warning("[FlurrySampleConfig]: EVENT PARAMS IS LARGER THAN 10");
        }
        Analytics().flurry->LogEvent(eventID, parameters);
    }

    std::string eventID;
    bool isMatchIDIncluded = false;
    bool isInventoryIncluded = false;
    bool isPurchaseStatsIncluded = false;
    bool isMatchmakingProgressionStatsIncluded = false;
    // Chooses between the match's length and the search's within progressionStats, so it has an
    // effect only together with isMatchmakingProgressionStatsIncluded.
    bool isMatchFinishIncluded = false;
};

struct GameAnalyticsDesignConfig final : BaseAnalyticsEventHandlerConfig {
    void Trigger(const GameEvent& event) const override {
        const auto* custom = event.As<foundation::ICustomDesignAnalytics>();
        // An event that brings its own id gets it appended: "SendEmote" with the id "egg:room"
        // becomes "SendEmote:egg:room".
        Analytics().gameAnalytics->NewDesignEvent(custom ? eventName + ":" + custom->CustomId : eventName);
    }

    std::string eventName;
};

struct GameAnalyticsAdEventConfig final : HandlerOf<GameAdEvent> {
    void Send(const GameAdEvent& event) const override {
        // The order is that of the fields in AdEventTokens: request, ready, complete, incomplete.
        // A Complete ad thus goes out as "RewardReceived" and an Incomplete one as "Show".
        const AdEventTokens actions{"Request", "Loaded", "RewardReceived", "Show"};
        Analytics().gameAnalytics->NewAdEvent(actions.TokenOf(event.status), "RewardedVideo", "Adivery",
                                              EnumName(event.place));
        LogAdEventSent(event);
    }
};

struct GameAnalyticsResourceEventConfig final : HandlerOf<ResourceChangedEvent> {
    void Send(const ResourceChangedEvent& change) const override {
        Analytics().gameAnalytics->NewResourceEvent(EnumName(change.ResourceFlowType),
                                                    EnumName(change.ResourceCurrency), change.Amount, change.ItemType,
                                                    change.ItemId);
    }
};

struct GameAnalyticsShopEventConfig final : HandlerOf<ShopPurchaseSuccessEvent> {
    void Send(const ShopPurchaseSuccessEvent& purchase) const override {
        // The price is cut to whole thousands before it is scaled to cents: 150000 gives 150 and
        // then 15000.
        const std::int64_t cents = static_cast<std::int64_t>(purchase.Price) / 1000 * 100;
        const char* itemType = purchase.IsFirstPurchase ? "FirstPurchase" : "Purchase";
        Analytics().gameAnalytics->NewBusinessEvent(currency, cents, itemType, purchase.Sku, cartType);
    }

    std::string cartType;
    // Stands unless the configuration names another currency.
    std::string currency = "USD";
};

// The configuration finds classes and fields by these entries, so a new handler needs one, and a
// renamed field has to be renamed in the configuration too.
REFLECT(FirebaseAbstractEventConfig, Base(BaseAnalyticsEventHandlerConfig), eventName)
REFLECT(FirebasePurchaseEventConfig, Base(FirebaseAbstractEventConfig))
REFLECT(FirebaseAdEventConfig, Base(FirebaseAbstractEventConfig))
REFLECT(FirebaseSimpleEventConfig, Base(FirebaseAbstractEventConfig))
REFLECT(FlurryEventConfig, Base(BaseAnalyticsEventHandlerConfig), eventID, isMatchIDIncluded, isInventoryIncluded,
        isPurchaseStatsIncluded, isMatchmakingProgressionStatsIncluded, isMatchFinishIncluded)
REFLECT(GameAnalyticsDesignConfig, Base(BaseAnalyticsEventHandlerConfig), eventName)
REFLECT(GameAnalyticsAdEventConfig, Base(BaseAnalyticsEventHandlerConfig))
REFLECT(GameAnalyticsResourceEventConfig, Base(BaseAnalyticsEventHandlerConfig))
REFLECT(GameAnalyticsShopEventConfig, Base(BaseAnalyticsEventHandlerConfig), cartType, currency)

}  // namespace dezaz::data
