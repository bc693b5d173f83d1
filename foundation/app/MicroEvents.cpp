/*
 * Gives the event classes their reflected names during static initialisation, through the
 * constructor of one file-level object. EVENT(MatchResult), for example, registers the full name
 * Features.Global.MicroEvents.MatchResult.
 */
#include "foundation/app/MicroEvents.h"

#include "engine/reflect/TypeInfo.h"

namespace dezaz::foundation::micro_events {
namespace {

// Only the names are needed of these classes; a REFLECT line for each would cost seconds of every build.
const struct NameRegistration {
    NameRegistration() {
#define EVENT(Name) RegisterType(typeid(Name), {.fullName = "Features.Global.MicroEvents." #Name});
// Both kinds of list row become a plain registration here, whereas MicroEvents.h turns the same
// rows into structs.
#define PLAIN_EVENT EVENT
#define CUSTOM_ID_EVENT EVENT
#include "foundation/app/MicroEventList.h"
        // From here on come the events that MicroEvents.h defines by hand. They stand in no list,
        // so a new one there needs its own line here.
        EVENT(GodMatchMakingAttempt)
        EVENT(SimpleMatchMakingAttempt)
        EVENT(MatchResult)
        EVENT(SendEmote)
        EVENT(SponsoredAdEvent)
        EVENT(DailyRewardEvent)
        EVENT(OmvexInstallButtonEvent)
        EVENT(OmvexAccountLinkingSuccessEvent)
        EVENT(OmvexChangeLinkEvent)
        EVENT(OmvexClaimRewardEvent)
        EVENT(SocialFriendlyMatch)
        EVENT(DurationMicroEvent)
        EVENT(MatchmakingResultCalculatedForFlurry)
        EVENT(GameShopCoinAdEvent)
        EVENT(GameShopGemAdEvent)
        EVENT(GameLuckyWheelAdEvent)
        EVENT(FreeRewardPopupOpened)
        EVENT(FreeRewardTelegramClicked)
        EVENT(FreeRewardInstaClicked)
        EVENT(FreeRewardTelegramClaimSuccess)
        EVENT(FreeRewardInstaClaimSuccess)
        EVENT(ShopPurchaseSuccessEvent)
        EVENT(SpecialOfferPurchaseSuccess)
        EVENT(SeasonPassSubscriptionPurchaseSuccess)
        EVENT(ResourceChangedEvent)
#undef CUSTOM_ID_EVENT
#undef PLAIN_EVENT
#undef EVENT
    }
} nameRegistration;

}  // namespace
}  // namespace dezaz::foundation::micro_events
