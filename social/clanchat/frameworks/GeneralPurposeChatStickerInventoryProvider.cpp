/*
 * Loads the player's stickers and orders them for the chat. Incomplete ones are removed, the
 * shop's PinOrder decides order and pins within the limit, and the pinned ones are then moved to
 * the front.
 */
#include "social/clanchat/frameworks/GeneralPurposeChatStickerInventoryProvider.h"

#include "engine/base/Lists.h"
#include "engine/base/StableSort.h"
#include "engine/base/Strings.h"
#include "server/request/Send.h"
#include "shop/inventory/InventoryChoices.h"
#include "shop/inventory/InventoryRequests.h"

namespace dezaz::social::clanchat {

namespace {

// Either form of currency is enough: an id of 0 with a name passes.
bool IsIncomplete(const data::Sticker& sticker) {
    return sticker.Id < 1 || (sticker.CurrencyId < 1 && IsBlank(sticker.CurrencyName)) || IsBlank(sticker.Slug);
}

std::vector<ChatStickerOption> OptionsOf(std::vector<data::Sticker> stickers, int pinLimit) {
    std::erase_if(stickers, IsIncomplete);
    std::vector<shop::InventoryEntry> entries;
    // An entry's id is its index in the filtered list, which finds the sticker again after the
    // ordering. The list must not change in between.
    for (int index = 0; index < std::ssize(stickers); ++index)
        entries.push_back({.id = index, .priority = stickers[index].Priority});
    const shop::PinOrder order(shop::InventoryKind::Sticker, entries, pinLimit);
    std::vector<ChatStickerOption> options;
    for (const shop::InventoryEntry& entry : order.items) {
        const data::Sticker& sticker = stickers[entry.id];
        // The size before the push is this entry's position, so the first one checks position 0.
        const bool isPinned = Contains(order.pinnedPositions, std::ssize(options));
        options.push_back({sticker.CurrencyId, sticker.CurrencyName, sticker.Slug, isPinned});
    }
    // True sorts first and ties keep their order: A, B pinned, C, D pinned becomes B, D, A, C.
    StableSort(options, std::greater(), &ChatStickerOption::isPinned);
    return options;
}

}  // namespace

Task<Result<std::vector<ChatStickerOption>>> GeneralPurposeChatStickerInventoryProvider::LoadAsync() {
    const auto askedConfig = server::Send<shop::GetInventoryConfigRequest>();
    const auto inventory = co_await server::Send<shop::PlayerInventoryGetterRequest>();
    const auto config = co_await askedConfig;
    // Only the inventory is essential; without the config the repository's limit is used.
    if (!inventory) co_return inventory.GetFailure();
    co_return OptionsOf(inventory->ToItems().stickers,
                        config ? config->PinItemLimit : shop::RepositoryConfig().PinItemLimit);
}

}  // namespace dezaz::social::clanchat
