// The page's start, and what it listens to.
#include "meta/main/State_Main.h"

#include "classic/xp/XpPresentation.h"
#include "data/analytics/dispatch/ServerSideFlurryDataCollector.h"
#include "data/services/loading/SendUnderOverlay.h"
#include "data/services/messages/ExitPrompt.h"
#include "data/services/wallet/GetWalletRequest.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/async/Waits.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/device/KeyValueStore.h"
#include "engine/graphics/Label.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/app/GlobalMonoBehaviour.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/FeatureInitBufferService.h"
#include "foundation/startup/GameStartupEvents.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/PopupPriorities.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "meta/matchentry/MatchEntryDiscountCountdownTimer.h"
#include "meta/menu/Popup_EnterName.h"
#include "meta/notifications/LiveNotifyResponseCache.h"
#include "meta/seasonpass/menu/SeasonPassIndicator.h"
#include "meta/sponsors/SponsoredContent.h"
#include "meta/supporters/UnusedBanners.h"
#include "server/account/UserAccountManager.h"
#include "shop/feature/ShopFeatureSwitches.h"
#include "shop/feature/ShopMenuContracts.h"
#include "shop/offers/special/Popup_SpecialOffer.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::meta {

using data::Field;
using foundation::Events;
using foundation::Flags;
using foundation::ServiceLocator;

namespace {

bool IsFirstSession() {
    return Field<data::IsThisUsersFirstGameplaySession>().GetBool();
}

// ShowReceivedGift asks this once a frame until it is true or its time is up.
bool IsShopConfigured() {
    return ServiceLocator::Find<foundation::FeatureInitBufferService>().IsReady(
        foundation::feature_keys::shopConfiguration);
}

// Takes a Ref, not a bare pointer, because the reply may come when the page is already gone. A
// failure is only logged: the request's own error handling is switched off.
void RefreshWallet(Ref<Object> page) {
    const auto announce = [page] { Events().Propagate(foundation::WalletDataWasUpdated(), page.Get()); };
    const auto warn = [] { Log::Warning("[Starter Pack] Failed to refresh wallet data."); };
    const auto request = std::make_shared<data::GetWalletRequest>();
    request->SetHandleError(false);
    data::SendUnderOverlay(request, server::IgnoringReply(announce), server::IgnoringReply(warn));
}

// Acts only while the stored profile name is empty. The popup is queued by priority, not opened at
// once, and in the first session it also reports a funnel step with itself as the sender.
void AskForMissingName() {
    if (!Field<data::ProfileName>().value.empty()) return;
    foundation::Popups().EnqueuePopup<Popup_EnterName>(foundation::popup_priorities::name, [](Popup_EnterName& popup) {
        if (IsFirstSession()) Events().Propagate(foundation::micro_events::NameAndRulesFunnel(), &popup);
    });
}

// Reports at most one step per start of the page, and each step once per device, as the marks are
// kept in the preferences. Say the first session is over and no mark is set: this start reports
// the step after game 1. A later start finds that mark, and if the result of game 2 has been
// reported by then, it reports the step after game 2.
void ReportFunnelStep(Object* sender) {
    KeyValueStore& preferences = Device::Preferences();
    if (!IsFirstSession() && preferences.GetInt("ReportedMetaAfter1stGame") == 0) {
        preferences.SetInt("ReportedMetaAfter1stGame", 1);
        Events().Propagate(foundation::micro_events::MetaAfter1stGameFunnel(), sender);
    } else if (preferences.GetInt("ReportedResult2ndGame") == 1 &&
               preferences.GetInt("ReportedMetaAfter2ndGame") == 0) {
        preferences.SetInt("ReportedMetaAfter2ndGame", 1);
        Events().Propagate(foundation::micro_events::MetaAfter2ndGameFunnel(), sender);
    }
}

void CollectServerAnalyticsOnce() {
    // Reads the flag and clears it in one go, so the next home page does not collect again unless
    // the flag is set anew.
    if (!std::exchange(Flags().MustCheckFlurryFromServer, false)) return;
    // Run by the global object and not by the page; the lambda holds nothing of the page.
    ServiceLocator::Find<foundation::GlobalMonoBehaviour>().ExecuteCoroutine(
        0, [] { data::ServerSideFlurryDataCollector::CollectData(); });
}

// Presents the banners the player was given and has not used, except those that already have a
// draft.
Task<> OfferGiftedBanners(Ref<Object> page) {
    Events().Propagate(UpdateDraftedSupportsIconView(), page.Get());
    const Ref<UnusedBannersService> banners = &ServiceLocator::Find<UnusedBannersService>();
    const std::vector<int> unused = co_await banners->Request("?reason=honorary&reason=reward");
    for (const int id : unused) {
        // The page may have gone during the wait, so its Ref is tested again before each banner.
        if (page && !banners->HasDraft(id)) banners->PresentWithDraftData(id);
    }
}

}  // namespace

// The two badge fields may be missing, and UpdateShopBadge returns early without them. The other
// fields are used without such a test. The operations listed here are those that this code does
// not connect itself; the icons made in CreateSideIcons get their listeners there.
REFLECT(State_Main, Base(foundation::SinglePageController), Optional(shopBadgeNotificationObject),
        Optional(shopBadgeNotificationValue), newMatchButtonGameObject, startMatchButtonCost, discountRibbonContainer,
        discountRibbonPercentLabel, discountRibbonTimer, friendlyMatchButton, leftSideIconsParent, rightSideIconsParent,
        sideIconsParent, progress, liveOpsButtonPrefab, freeRewardIconPrefab, referralIconPrefab,
        specialOfferIconPrefab, sponsoredOfferIconPrefab, xpPresentation, Operation(OnRequestToFindMatchButtonPressed),
        Operation(OnCreateFriendlyMatchButtonPressed), Operation(OnLuckywheelIconPressed),
        Operation(OnHiddenLogoutButtonPressed))

void State_Main::OnCreated() {
    // Done at creation, so that the page also hears the MainMenuLoaded event which its own Start
    // sends.
    Events().Register(this);
}

// What stands before the co_await does not depend on a rejoin: the wallet, the name, the price.
// What stands after it waits for the answer, and part of it is skipped if the player is going back
// to a match.
Task<> State_Main::Start() {
    RefreshWallet(this);
    RequestLiveNotifications();
    ServiceLocator::Find<server::UserAccountManager>().GetThisUserProfile({}, {});
    AskForMissingName();
    if (!Field<data::IsNotFirstTimeOpeningGame>().value) Field<data::IsNotFirstTimeOpeningGame>().SetValue(true);
    season::SeasonPassIndicator::TryCreate(*progress);
    SetupPlayButton();
    StartNextMatchOrShowNewOffer();

    MatchRejoin& rejoin = entry_.Rejoin();
    Log::Info("_#100 Starting ZuraCheckRejoinAutomatically");
    const bool isRejoining = co_await rejoin.RejoinToZura();
    // The second way of rejoining is tried only if the first has not already taken the player
    // back.
    if (!isRejoining) rejoin.CheckRejoinAutomatically();
    // Checks once more whenever the socket reports that the player is identified, which may be
    // later than this start.
    social::SocialSocket().OnIdentified.Connect(&rejoin, &MatchRejoin::CheckRejoinOnceOnline);
    Events().Propagate(foundation::MainMenuLoaded_GameStartupEvent(), this);
    Flags().IsMainMenuLoaded = true;

    ReportFunnelStep(this);
    SetupLiveOpsButtons();
    CollectServerAnalyticsOnce();
    PrefetchSponsoredContent(this);
    // Both tests are needed: the first covers the rejoin awaited above, the second one that may
    // still be under way.
    if (!isRejoining && !rejoin.IsProcessingRejoin()) OfferGiftedBanners(this);
    rejoin.RejoinSpectatorAfterReopeningGame();
    UpdatePriceBadge();
    CreateSideIcons();
    SetupXpBar();
}

// The automatic match goes first. In that case the offer's flag is not even read, so it stays set
// for a later home page.
void State_Main::StartNextMatchOrShowNewOffer() {
    if (Flags().MustFindMatchAutomatically) {
        // The exchange stands before the session test, so the flag is cleared in the first session
        // too, and that offer is not queued later.
        entry_.RequestToRejoinMatchClientAuthoritative();
    } else if (std::exchange(Flags().IsFirstTimeGettingOccasionalOffer, false) && !IsFirstSession()) {
        foundation::Popups().EnqueuePopup<shop::offers::Popup_SpecialOffer>(
            foundation::popup_priorities::specialOffer, [](shop::offers::Popup_SpecialOffer& popup) { popup.Setup(); });
    }
}

// Nothing here takes time, so the caller is told at once, after the focus has changed.
// OnBeforeStateChange does the same on the way out.
void State_Main::PrepareState(Action onPrepared) {
    SetIsFocused(true);
    Call(onPrepared);
}

void State_Main::OnBeforeStateChange(Action onFinished) {
    SetIsFocused(false);
    Call(onFinished);
}

void State_Main::OnEvent(const foundation::GameEvent& event, Object*) {
    if (event.Is<shop::OccasionalSpecialOfferPurchaseSucceeded>()) {
        // The icon is missing if there was no offer to show when the side icons were made.
        if (specialOfferIcon) specialOfferIcon->SetActive(false);
    } else if (event.Is<foundation::micro_events::VisitShopPage>()) {
        isShopPageOpened = true;
        UpdateShopBadge();
    } else if (event.Is<foundation::GoToHomeEvent>()) {
        isShopPageOpened = false;
        // Must come before the badge is updated, because the badge shows the count that this
        // refreshes.
        LiveNotifications().RefreshUnseenPackages();
        UpdateShopBadge();
    } else if (event.Is<foundation::MainMenuLoaded_GameStartupEvent>()) {
        // The event comes from Start, after the first attempts to rejoin.
        entry_.Rejoin().CheckLobbyDeepLink();
    } else if (const auto* change = event.As<foundation::PageChangedEvent>()) {
        if (change->page != foundation::GamePages::HOME) return;
        // Ends an earlier wait first, so that coming home twice in a row does not leave two of
        // them running.
        giftCoroutine.Stop();
        giftCoroutine = StartRoutine(ShowReceivedGift());
    }
}

void State_Main::RequestLiveNotifications() {
    if (!Field<data::AdvanceNotificationActive>().value)
        return Log::Info("[State_Main] Live notify request skipped because advance notification is inactive.");
    // The reply goes into the cache first, since UpdateShopBadge reads the count from there and
    // not from the reply.
    const auto show = [this](const NotifyLiveResponse& reply) {
        LiveNotifications().Set(reply);
        UpdateShopBadge();
    };
    const auto warn = [] { Log::Warning("[State_Main] Failed to fetch live notify data."); };
    std::make_shared<NotifyLiveRequest>()->SendRequest(Bind(this, show), server::IgnoringReply(warn));
}

// A count of zero hides the badge. With 3 unseen items the home page shows 3; once the shop is
// opened the count is taken as 0 and the badge goes, though the cache still holds 3.
void State_Main::UpdateShopBadge() {
    if (!shopBadgeNotificationObject || !shopBadgeNotificationValue) return;
    const bool isShown = !isShopPageOpened && Field<data::AdvanceNotificationActive>().value;
    const int unseen = isShown ? LiveNotifications().GetTotalNotificationCount() : 0;
    shopBadgeNotificationObject->SetActive(unseen > 0);
    shopBadgeNotificationValue->SetText(PersianNumber(unseen));
}

// Waits up to 15 seconds of real time for the shop's configuration. If it is ready after 10
// seconds the gift is shown; if it is not there by the deadline, a warning is logged and this
// visit shows none.
Routine State_Main::ShowReceivedGift() {
    const double deadline = Time::RealNow() + 15;
    while (!IsShopConfigured()) {
        if (Time::RealNow() > deadline) co_return Log::Warning("[State_Main] shop configuration init gate timed out.");
        co_await NextFrame();
    }
    // Only the sectioned shop has gifts.
    auto* gifts = ServiceLocator::TryFind<shop::ReceivedGiftsControllerService>();
    // The activation service is looked up only if the gifts service was found.
    if (gifts && ServiceLocator::Find<shop::GiftingFeatureActivationService>().IsActive())
        gifts->ShowReceivedGiftIfAny();
}

void State_Main::OnHiddenLogoutButtonPressed() {
    constexpr int pressesNeeded = 50;
    // Equality makes this happen once, at the fiftieth press. From then on OnEvent gets no more
    // events; later presses only count.
    if (++ebCounter == pressesNeeded) Events().UnRegister(this);
}

void State_Main::PromptExitApplication() {
    data::OpenExitPrompt();
}

}  // namespace dezaz::meta
