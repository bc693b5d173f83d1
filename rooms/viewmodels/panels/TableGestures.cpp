/*
 * Loads what the sticker and emote panels offer and sends a choice to the player's current table.
 * SendSticker and SendEmote build a request and hand it to SendToTable, which finds the table,
 * sends, and shows a toast on failure. LoadEmoteOffer gathers wallet, coupons and emotes, and
 * BuildEmoteOffer ranks and prices them without waiting for anything.
 */
#include "rooms/viewmodels/panels/TableGestures.h"

#include <map>

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"

namespace dezaz::rooms {
namespace {

constexpr int notAtTableStatus = 406;

Task<> SendToTable(std::function<Reply<TableResponse>(const std::string& tableUuid)> send, std::string failedText) {
    const auto table = co_await CurrentTableUuid(Services().api, failedText);
    // Holds the reason when no table was found; a failed answer replaces it below, and a
    // successful one returns before the toast.
    std::string error = table.Message();
    if (table) {
        const auto answer = co_await send(*table);
        if (answer.Success) co_return;
        error = answer.StatusCode == notAtTableStatus ? "شما جزو بازیکن های دور میز نیستید."
                                                      : FailureText(answer, failedText);
    }
    Services().toast->Show(error, ToastType::Error);
}

}  // namespace

Task<std::vector<StickerPanelItem>> LoadStickerPanelItems() {
    const auto names = co_await Services().profileInventoryService->GetStickerSendIdentifiersByAssetId();
    std::vector<StickerPanelItem> items;
    for (const std::string& id : Services().stickersService->GetItems()) {
        // Of ids that differ only in case the first is kept.
        if (IsBlank(id) || FindIf(items, [&](const auto& item) { return EqualsIgnoringCase(item.Id, id); })) continue;
        items.push_back({id, names.contains(id) ? names.at(id) : ""});
    }
    co_return items;
}

Task<> SendSticker(std::string sendIdentifier) {
    const SendStickerRequest request{std::move(sendIdentifier)};
    // Refers to request in this coroutine's frame, so SendToTable has to be awaited here and not
    // left to run on.
    const auto send = [&](const std::string& table) { return Services().api->SendSticker(table, request); };
    co_await SendToTable(send, "ارسال استیکر ناموفق بود.");
}

EmoteOffer BuildEmoteOffer(const std::vector<EmoteDto>& emotes, const std::vector<WalletCurrency>& wallet,
                           const ByItem<int>& coupons) {
    EmoteOffer offer;
    // A currency missing from the wallet stays at 0.
    for (const WalletCurrency& held : wallet)
        (held.Type == CurrencyType::Coin ? offer.Coins : offer.Gems) = held.Amount;
    const auto couponsOf = [&](const EmoteDto& emote) {
        return coupons.contains(emote.EmoteId) ? coupons.at(emote.EmoteId) : 0;
    };
    // The key is the group, then CouponPriority, lower first, so (0, 5) comes before (1, 2).
    // Emotes with equal keys keep their order from the input, and none is dropped.
    std::multimap<std::pair<int, int>, EmoteDto> ordered;
    for (const EmoteDto& emote : emotes) {
        ordered.emplace(std::pair(couponsOf(emote) > 0   ? 0
                                  : emote.SupportsCoupon ? 1
                                                         : 2,
                                  emote.CouponPriority),
                        emote);
    }
    for (const auto& [rank, emote] : ordered) {
        if (const int count = couponsOf(emote); count > 0) {
            // The amount is the number of coupons here, not a price: an emote "Rose" with 2
            // coupons gets "rose_emote_coupon" and 2, and counts as owned.
            offer.Options.push_back({emote.EmoteId, ToLower(emote.EmoteId) + "_emote_coupon", count, true});
            continue;
        }
        const std::string currency = ToLower(emote.CurrencyDto.Currency);
        // The -1 lies below a price of 0, so an emote in another currency does not count as owned
        // even when it costs nothing.
        const int balance = currency == "coin" ? offer.Coins : currency == "gem" ? offer.Gems : -1;
        offer.Options.push_back(
            {emote.EmoteId, currency, emote.CurrencyDto.Amount, balance >= emote.CurrencyDto.Amount});
    }
    return offer;
}

Task<EmoteOffer> LoadEmoteOffer() {
    const auto wallet = co_await Services().getWalletService->GetWallet();
    const auto coupons = co_await Services().profileInventoryService->GetEmoteCouponAmounts();
    co_return BuildEmoteOffer(Services().emoteService->GetItems(), wallet, coupons);
}

Task<> SendEmote(std::string emoteId, int targetPlayerId) {
    const std::string failedText = "ارسال ایموت ناموفق بود.";
    // Refused before a table is looked up or a request built.
    if (targetPlayerId < 1) co_return Services().toast->Show(failedText, ToastType::Error);
    const SendEmoteRequest request{targetPlayerId, std::move(emoteId)};
    const auto send = [&](const std::string& table) { return Services().api->SendEmote(table, request); };
    co_await SendToTable(send, failedText);
}

}  // namespace dezaz::rooms
