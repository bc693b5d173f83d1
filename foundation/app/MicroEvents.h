/*
 * Defines the analytics events as small types, one per event, whose data is passed to the
 * constructor. Some carry nothing, some a text with colons between its parts for
 * ICustomDesignAnalytics, and others typed fields such as seconds, a price or an ad place. The
 * event list is expanded here into structs and in MicroEvents.cpp into name registrations, so a
 * listed event needs only its row, while one written out by hand needs an EVENT line there too.
 */
#pragma once

#include "engine/base/Format.h"
#include "engine/reflect/Enum.h"
#include "foundation/app/GameMicroEvent.h"
#include "foundation/app/SocialLinkType.h"

namespace dezaz::foundation::micro_events {

// An event that is named by a text its constructor puts together.
template <class Base>
struct WithCustomId : Base, ICustomDesignAnalytics {
    // Base is built without arguments, so it needs a default constructor; only the text is passed
    // on.
    explicit WithCustomId(std::string customId) : ICustomDesignAnalytics(std::move(customId)) {}
};

#define PLAIN_EVENT(Name) \
    struct Name final : GameMicroEvent {};
// Inheriting the constructor leaves such an event without a default one: it cannot be created
// without its text.
#define CUSTOM_ID_EVENT(Name)                          \
    struct Name final : WithCustomId<GameMicroEvent> { \
        using WithCustomId::WithCustomId;              \
    };
#include "foundation/app/MicroEventList.h"
#undef PLAIN_EVENT
#undef CUSTOM_ID_EVENT

struct GodMatchMakingAttempt final : WithCustomId<GameEvent> {
    // Role "God" and status "Start" give "God:Start". The parts are joined as they are, so a colon
    // inside one would look like a further part.
    GodMatchMakingAttempt(const std::string& role, const std::string& status) : WithCustomId(role + ":" + status) {}
};
struct SimpleMatchMakingAttempt final : WithCustomId<GameEvent> {
    // The first part is fixed: status "Start" gives "AsPlayer:Start".
    explicit SimpleMatchMakingAttempt(const std::string& status) : WithCustomId("AsPlayer:" + status) {}
};
struct MatchResult final : WithCustomId<GameEvent> {
    MatchResult(const std::string& matchType, const std::string& winner) : WithCustomId(matchType + ":" + winner) {}
};
struct SendEmote final : WithCustomId<GameEvent> {
    SendEmote(const std::string& emote, const std::string& place) : WithCustomId(emote + ":" + place) {}
};
struct SponsoredAdEvent final : WithCustomId<GameEvent> {
    using WithCustomId::WithCustomId;
};
struct DailyRewardEvent final : WithCustomId<GameMicroEvent> {
    // A "Coin" reward on day 3 from set 7 with package "Small" gives "Coin:Day_3:7:Small".
    DailyRewardEvent(const std::string& rewardType, int claimDay, int rewardSetId, const std::string& packageName)
        : WithCustomId(Format("{0}:Day_{1}:{2}:{3}", rewardType, claimDay, rewardSetId, packageName)) {}
};
struct OmvexInstallButtonEvent final : WithCustomId<GameMicroEvent> {
    explicit OmvexInstallButtonEvent(const std::string& game) : WithCustomId("Install_Button:" + game) {}
};
struct OmvexAccountLinkingSuccessEvent final : WithCustomId<GameMicroEvent> {
    // Game "Chess" with link order 2 gives "SuccessAccountLinking:Chess:2".
    OmvexAccountLinkingSuccessEvent(const std::string& game, int linkOrder)
        : WithCustomId(Format("SuccessAccountLinking:{0}:{1}", game, linkOrder)) {}
};
struct OmvexChangeLinkEvent final : WithCustomId<GameMicroEvent> {
    explicit OmvexChangeLinkEvent(const std::string& game) : WithCustomId("ChangeLink:" + game) {}
};
struct OmvexClaimRewardEvent final : WithCustomId<GameMicroEvent> {
    OmvexClaimRewardEvent() : WithCustomId("ClaimReward") {}
};
struct SocialFriendlyMatch final : WithCustomId<GameMicroEvent> {
    SocialFriendlyMatch() : WithCustomId("") {}
};

// Not final, so that an event which reports a duration can derive from it and inherit the
// constructor; the seconds are stored unchecked.
struct DurationMicroEvent : GameMicroEvent {
    explicit DurationMicroEvent(int seconds) : seconds(seconds) {}
    int seconds;
};
struct MatchmakingResultCalculatedForFlurry final : DurationMicroEvent {
    using DurationMicroEvent::DurationMicroEvent;
};

enum class AdStatus { Request, Ready, Complete, Incomplete };
enum class AdPlace { LuckyWheel, ShopCoinAd, ShopGemAd };
// The macro sees only the values it is given, so one added to an enum above must be added to its
// line here as well.
REFLECT_ENUM(AdStatus, Request, Ready, Complete, Incomplete)
REFLECT_ENUM(AdPlace, LuckyWheel, ShopCoinAd, ShopGemAd)

struct GameAdEvent : GameMicroEvent {
    void SetStatus(AdStatus newStatus) { status = newStatus; }

    AdPlace place;
    AdStatus status;

protected:
    // Protected, so that an ad event is created through a derived class, which settles the place.
    // A status left out is Request.
    explicit GameAdEvent(AdPlace place, AdStatus status = AdStatus::Request) : place(place), status(status) {}
};
struct GameShopAdEvent : GameAdEvent {
protected:
    GameShopAdEvent() : GameAdEvent(AdPlace::ShopCoinAd) {}
};
struct GameShopCoinAdEvent final : GameAdEvent {
    // The place follows from the type, so a caller chooses only the status and cannot pair this
    // event with another place.
    explicit GameShopCoinAdEvent(AdStatus status) : GameAdEvent(AdPlace::ShopCoinAd, status) {}
};
struct GameShopGemAdEvent final : GameAdEvent {
    explicit GameShopGemAdEvent(AdStatus status) : GameAdEvent(AdPlace::ShopGemAd, status) {}
};
struct GameLuckyWheelAdEvent final : GameAdEvent {
    explicit GameLuckyWheelAdEvent(AdStatus status) : GameAdEvent(AdPlace::LuckyWheel, status) {}
};

struct FreeRewardsEvent : GameMicroEvent {
    // An omitted type becomes the first value of the enum, Telegram. The derived classes do not
    // set it from their own names, so whoever creates an event for Instagram has to pass that
    // value.
    explicit FreeRewardsEvent(SocialLinkType type = {}) : type(type) {}
    SocialLinkType type;
};
struct FreeRewardPopupOpened final : FreeRewardsEvent {};
struct FreeRewardTelegramClicked final : FreeRewardsEvent {
    using FreeRewardsEvent::FreeRewardsEvent;
};
struct FreeRewardInstaClicked final : FreeRewardsEvent {
    using FreeRewardsEvent::FreeRewardsEvent;
};
struct FreeRewardTelegramClaimSuccess final : FreeRewardsEvent {
    using FreeRewardsEvent::FreeRewardsEvent;
};
struct FreeRewardInstaClaimSuccess final : FreeRewardsEvent {
    using FreeRewardsEvent::FreeRewardsEvent;
};

struct ShopPurchaseSuccessEvent : GameMicroEvent {
    // For a purchase without an attribution token: it delegates to the constructor below with an
    // empty AdjustEventID. The two derived events inherit both forms.
    ShopPurchaseSuccessEvent(double price, std::string sku, bool isFirstPurchase)
        : ShopPurchaseSuccessEvent(price, std::move(sku), "", isFirstPurchase) {}
    ShopPurchaseSuccessEvent(double price, std::string sku, std::string adjustEventID, bool isFirstPurchase)
        : Price(price),
          Sku(std::move(sku)),
          AdjustEventID(std::move(adjustEventID)),
          IsFirstPurchase(isFirstPurchase) {}

    double Price;
    std::string Sku;
    // The attribution service's token for the package.
    std::string AdjustEventID;
    bool IsFirstPurchase;
};
struct SpecialOfferPurchaseSuccess final : ShopPurchaseSuccessEvent {
    using ShopPurchaseSuccessEvent::ShopPurchaseSuccessEvent;
};
struct SeasonPassSubscriptionPurchaseSuccess final : ShopPurchaseSuccessEvent {
    using ShopPurchaseSuccessEvent::ShopPurchaseSuccessEvent;
};

// Source is gained, Sink is spent.
enum class ResourceFlow { Undefined, Source, Sink };
enum class ResourceCurrencyType { Coin, Gem };
REFLECT_ENUM(ResourceFlow, Undefined, Source, Sink)
REFLECT_ENUM(ResourceCurrencyType, Coin, Gem)

struct ResourceChangedEvent final : GameMicroEvent {
    // Amount is stored as given, with no check of its sign; whether the resource was gained or
    // spent is told by flow.
    ResourceChangedEvent(ResourceFlow flow, ResourceCurrencyType currency, float amount, std::string itemType,
                         std::string itemId)
        : ResourceFlowType(flow),
          ResourceCurrency(currency),
          Amount(amount),
          ItemType(std::move(itemType)),
          ItemId(std::move(itemId)) {}

    ResourceFlow ResourceFlowType;
    ResourceCurrencyType ResourceCurrency;
    // A float holds whole numbers exactly up to 16,777,216; above that, neighbouring amounts can
    // become equal.
    float Amount;
    std::string ItemType;
    std::string ItemId;
};

}  // namespace dezaz::foundation::micro_events
