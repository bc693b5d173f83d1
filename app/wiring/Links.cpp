/*
 * Carries out an opened DeepLink. OpenLink passes it to the handler for its section or type: room
 * invites go to the room service with the whole url, payment returns become success or failure
 * events, and referral, lobby and spectator links leave their value in a data field. Lobby and
 * spectator joins then wait on the owner component before they look for the main menu. A room
 * invite or lobby link that meets a current lobby, or a lobby link that meets an open room, ends
 * in a popup instead.
 */
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/scene/Scene.h"
#include "foundation/app/ClientWiring.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/links/DeepLink.h"
#include "meta/friendly/FriendlyMatchJoinFlowHandlerService.h"
#include "meta/main/State_Main.h"
#include "rooms/service/DeeplinkJoinHandler.h"
#include "rooms/views/ViewFactory.h"
#include "shop/payment/WebPaymentEvents.h"

namespace dezaz::foundation {
namespace {

using data::Field;

// Lets the main menu settle before a link leads away from it.
constexpr float secondsBeforeJoining = 1;

void HandleReferralDeepLink(const std::string& inviterId) {
    Field<data::OpenedUsingReferralDeepLink>().SetValue(inviterId);
    Log::Info("HandleReferralDeepLink:{}", Log::OneLine(inviterId));
}

// During a match there is no main page; the next one finds these ids in their fields.
void JoinLobbyWithDeepLink() {
    if (auto* mainPage = Scene::Find<meta::State_Main>()) mainPage->Entry().Rejoin().CheckLobbyDeepLink();
}

void JoinSpectatorWithDeepLink(const std::string& matchId) {
    if (auto* mainPage = Scene::Find<meta::State_Main>()) mainPage->JoinAsSpectator(matchId);
}

// Anybody can send a link, so it counts only with the key of the purchase under way, and only once.
template <class Success, class Failure>
void HandlePaymentReturn(const DeepLink& link, data::StringDataField& storedKey, std::string_view logLine) {
    Log::Info("{}", std::string(60, '-'));
    // An empty stored key means that no purchase is waiting; without that test a link with an
    // empty id would match it.
    if (storedKey.value.empty() || link.ValueOf("id") != storedKey.value) return;
    Log::Info("{}", logLine);
    const std::string status = ToLower(link.ValueOf("purchase"));
    // Another status returns before the key is cleared, so a later link with the same id can still
    // settle the purchase.
    if (status != "ok" && status != "nok") return;
    // Cleared before the event goes out, so listeners already find the key gone. With the key k1,
    // a link with id=k1 and purchase=OK is lowered to ok, clears the key and raises the success
    // event; the same link opened again stops at the empty key.
    storedKey.SetValue("");
    status == "ok" ? Events().Propagate(Success(), nullptr) : Events().Propagate(Failure(), nullptr);
}

void HandleZarinPalShopDeepLink(const DeepLink& link) {
    HandlePaymentReturn<shop::ZarinPalPurchaseSuccessEvent, shop::ZarinPalPurchaseFailedEvent>(
        link, Field<data::ZarinPalSecretKey>(), "[zarin] key way ok ");
}

void HandleFallbackMarketDeepLink(const DeepLink& link) {
    HandlePaymentReturn<shop::FallbackMarketPurchaseSuccessEvent, shop::FallbackMarketPurchaseFailureEvent>(
        link, Field<data::FallbackMarketSecretKey>(), "[Fallback] key was ok ");
}

void TellToLeaveFirst() {
    data::OpenMessagePopup().Setup(
        "خطا",
        "شما در حال حاضر در یک اتاق قرار دارید. ابتدا از این اتاق خارج شده سپس از طریق لینک وارد اتاق جدید شوید.",
        "باشه", data::DialogDto::defaultCaption, [] {});
}

// The task logs its own failure.
void HandleRoomInviteDeepLink(const std::string& url) {
    auto* rooms = ServiceLocator::TryFind<rooms::DeeplinkJoinHandler>();
    if (!rooms) return Log::Warning("[DeepLinkManager] Room deeplink join handler is not ready.");
    // The room would open below the private lobby's popup.
    const auto* privateMatches = ServiceLocator::TryFind<meta::FriendlyMatchJoinFlowHandlerService>();
    // A missing service counts as having no private lobby.
    if (privateMatches && privateMatches->Lobby()) return TellToLeaveFirst();
    rooms->TryJoin(url);
}

void HandleJoinLobbyDeepLink(Component& owner, const std::string& lobbySimpleId) {
    Log::Info("HandleJoinLobbyDeepLink");
    // Stored ahead of the checks, so the id is written even if the player is told to leave first.
    Field<data::OpenedUsingLobbyDeepLink>().SetValue(lobbySimpleId);
    const bool isInRoom = rooms::Views().IsCategoryActive(rooms::ViewCategory::RoomLobby);
    if (isInRoom || !Field<data::LastFriendlyLobbyID>().value.empty()) return TellToLeaveFirst();
    owner.RunAfter(secondsBeforeJoining, JoinLobbyWithDeepLink);
}

void HandleJoinSpectatorDeepLink(Component& owner, const std::string& matchId) {
    Log::Info("HandleJoinSpectatorDeepLink:{}", Log::OneLine(matchId));
    Field<data::OpenedUsingSpectatorDeepLink>().SetValue(matchId);
    Field<data::LastSpectatingID>().SetValue(matchId);
    // matchId is copied into the callback because the reference points into the link, which may be
    // gone when the delay ends.
    owner.RunAfter(secondsBeforeJoining, [matchId] { JoinSpectatorWithDeepLink(matchId); });
}

}  // namespace

void ClientWiring::OpenLink(Component& owner, const DeepLink& link, const std::string& url) {
    if (link.section == DeepLink::roomInviteSection) HandleRoomInviteDeepLink(url);
    if (link.Is(DeepLinkType::ZarinpalShop)) HandleZarinPalShopDeepLink(link);
    if (link.Is(DeepLinkType::FallbackMarket)) HandleFallbackMarketDeepLink(link);
    // The handlers below take the first parameter's value whatever its name, and front() needs at
    // least one parameter. Invites and payment returns come before this check and do not use
    // front().
    if (link.parameters.empty()) return;

    const std::string& value = link.parameters.front().second;
    if (link.Is(DeepLinkType::Referral)) HandleReferralDeepLink(value);
    if (link.Is(DeepLinkType::JoinLobby)) HandleJoinLobbyDeepLink(owner, value);
    if (link.Is(DeepLinkType::JoinSpectator)) HandleJoinSpectatorDeepLink(owner, value);
}

}  // namespace dezaz::foundation
