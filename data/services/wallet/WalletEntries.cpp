/*
 * Reads wallet replies into one flat list of entries, and derives from it the currencies and the
 * stored cosmetics. Avatar and sticker lists are replaced by what the entries hold, while avatar
 * loans are merged into those already stored. The default avatars are added at the end.
 */
#include "data/services/wallet/WalletEntries.h"

#include "data/services/wallet/InventoryContainer.h"
#include "data/store/RecordFields.h"
#include "engine/base/Lists.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Json.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {
namespace {

// A time without a zone is the device's; one that cannot be read has long passed.
DateTime ReadEndOfAvatarLoan(const std::string& text) {
    const std::optional<DateTime> end = DateTime::Parse(text);
    // The search starts at index 11, as the size of the literal counts its closing null. That
    // skips the date with its hyphens and the separator, so a later "+", "-" or "Z" must belong to
    // a zone.
    const bool namesZone = text.find_first_of("Zz+-", std::size("2026-01-01")) != text.npos;
    // With an offset of +03:30, an unzoned 10:00 becomes 06:30.
    return !end ? DateTime() : namesZone ? *end : *end - Time::LocalOffset();
}

// A loan may have been extended, or the avatar bought for good.
void MergeLoan(std::vector<LoanAvatarInventory>& loans, const WalletItem& avatar) {
    const auto isThisAvatar = [&](const LoanAvatarInventory& loan) {
        return loan.avatarId == avatar.currency.image.id;
    };
    // No end means that the avatar is owned for good, so its loan is forgotten.
    if (!avatar.expires_at) {
        std::erase_if(loans, isThisAvatar);
        return;
    }
    const DateTime end = ReadEndOfAvatarLoan(*avatar.expires_at);
    if (LoanAvatarInventory* known = FindIf(loans, isThisAvatar)) {
        // The later end wins, so an entry with an earlier one does not shorten a known loan.
        known->expiresAt = std::max(known->expiresAt, end);
    } else {
        loans.push_back({avatar.currency.image.id, end});
    }
}

}  // namespace

std::vector<WalletItem> ReadWalletEntries(const JsonNode& reply) {
    // The reply is either the bare array of currencies or an object that has it under "wallet".
    const JsonNode& currencies = reply.IsArray() ? reply : reply["wallet"];
    Expect(currencies.IsArray(), "The reply has no wallet");
    std::vector<WalletItem> entries = *FromJson<std::vector<WalletItem>>(currencies);
    for (const char* part : {"avatar", "sticker", "frame", "nameplate", "token"}) {
        for (const JsonNode& entry : reply["asset"][part].Items()) entries.push_back(*FromJson<WalletItem>(entry));
    }
    return entries;
}

void StoreOwnedCosmetics(const std::vector<WalletItem>& entries) {
    // Overwrites the list, including default avatars appended earlier; the last step below
    // restores them.
    Field<AvatarInventory>().SetValue(ImageIdsOf(entries, CurrenciesType::Avatar));
    Field<StickerInventory>().SetValue(ImageIdsOf(entries, CurrenciesType::Sticker));

    auto& stored = Field<AvatarWithExpirationInventory>();
    // Works on a copy, so that the result can be compared with what is stored. Loans of avatars
    // that the entries do not mention are kept.
    std::vector<LoanAvatarInventory> loans = stored.value.value_or(std::vector<LoanAvatarInventory>());
    for (const WalletItem& entry : entries) {
        if (entry.currency.type == CurrenciesType::Avatar) MergeLoan(loans, entry);
    }
    // Unchanged loans are not stored again. A field without a value differs even from an empty
    // list, so it is set the first time.
    if (stored.value != loans) stored.SetValue(std::move(loans));
    // Has to follow the overwriting of AvatarInventory, or the defaults would be lost with it.
    foundation::ServiceLocator::Find<InventoryContainer>().AppendDefaultAvatarsToInventory();
}

std::vector<std::string> ImageIdsOf(const std::vector<WalletItem>& entries, CurrenciesType type) {
    std::vector<std::string> ids;
    for (const WalletItem& entry : entries) {
        // Keeps the order of the entries and does not remove duplicates.
        if (entry.currency.type == type) ids.push_back(entry.currency.image.id);
    }
    return ids;
}

std::vector<CurrencyImplementation> CurrencyAdapter::Convert(const std::vector<WalletItem>& entries) {
    std::vector<CurrencyImplementation> currencies;
    for (const WalletItem& entry : entries) currencies.push_back(Convert(entry.currency, entry.amount));
    return currencies;
}

CurrencyImplementation CurrencyAdapter::Convert(const Currency& currency, int amount) {
    return {currency.id, currency.name, amount};
}

}  // namespace dezaz::data
