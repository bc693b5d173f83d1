/*
 * Fetches the wallet and spreads the reply over the wallet container and the stored cosmetics. The
 * reply is parsed while the response is built, then PropagateResponse applies it, and the caller's
 * callback comes last. RefreshWalletAndAnnounce wraps this and puts the event between the two.
 */
#include "data/services/wallet/WalletDataGetterRequestService.h"

#include "data/services/wallet/Wallet.h"
#include "data/services/wallet/WalletEntries.h"
#include "engine/base/Bind.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::data {
namespace {

struct WalletDataGetterResponse : server::IData {
    explicit WalletDataGetterResponse(const JsonNode& reply) : InventoryDto(ReadWalletEntries(reply)) {}

    std::vector<WalletItem> InventoryDto;
};

struct WalletDataGetterRequest final : server::GeneralPurposeMainServerRequest<WalletDataGetterResponse> {
    WalletDataGetterRequest() : GeneralPurposeMainServerRequest(Get("/api/player/wallet/")) {}
};

}  // namespace

void WalletDataGetterRequestService::SendInventoryDataGetterRequest(Action onSuccess, Action onFailure) {
    const auto apply = [this, onSuccess](const WalletDataGetterResponse& reply) {
        // Applied before the callback, so that onSuccess already sees the new amounts.
        PropagateResponse(reply.InventoryDto);
        Call(onSuccess);
    };
    std::make_shared<WalletDataGetterRequest>()->SendRequest(Bind(this, apply), server::IgnoringReply(onFailure));
}

void WalletDataGetterRequestService::PropagateResponse(const std::vector<WalletItem>& entries) {
    // Every entry becomes a currency, cosmetics included, since ReadWalletEntries puts both in one
    // list.
    std::vector<CurrencyImplementation> currencies = CurrencyAdapter::Convert(entries);
    // The server leaves gems out for a player who never had any. This one counts only if no other has come before.
    currencies.emplace_back(0, "Gem", 0);
    // Replaces the whole wallet, so entries must be complete: a currency missing from them is no
    // longer held. No event is raised here; that is left to the caller.
    Wallet().InitializeCurrencies(std::move(currencies));
    StoreOwnedCosmetics(entries);
}

void RefreshWalletAndAnnounce(Action onSuccess, Action onFailure) {
    const auto announce = [onSuccess = std::move(onSuccess)] {
        // Raised once the wallet and cosmetics are stored and before onSuccess. After a failure
        // there is no event.
        foundation::Events().Propagate(foundation::WalletDataWasUpdated(), nullptr);
        Call(onSuccess);
    };
    foundation::ServiceLocator::Find<WalletDataGetterRequestService>().SendInventoryDataGetterRequest(
        announce, std::move(onFailure));
}

}  // namespace dezaz::data
