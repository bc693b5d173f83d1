#pragma once

#include "engine/async/Task.h"
#include "rooms/domain/RoomValues.h"

// What the sticker and emote panels offer, and how a choice is sent. The panels close at once, so a send belongs to
// nobody and reports its failure by a toast.
namespace dezaz::rooms {

struct StickerPanelItem {
    std::string Id;
    // The inventory's name for it; blank when the inventory has none.
    std::string SendIdentifier;
};

struct EmoteOption {
    std::string OptionId;
    // Of the coupon while he has any, else of the price.
    std::string Currency;
    int Amount = 0;
    bool IsOwned = false;
};

struct EmoteOffer {
    int Coins = 0;
    int Gems = 0;
    std::vector<EmoteOption> Options;
};

Task<std::vector<StickerPanelItem>> LoadStickerPanelItems();
Task<> SendSticker(std::string sendIdentifier);

// Those with coupons first, then those that could have one, then the rest.
EmoteOffer BuildEmoteOffer(const std::vector<EmoteDto>& emotes, const std::vector<WalletCurrency>& wallet,
                           const ByItem<int>& coupons);
Task<EmoteOffer> LoadEmoteOffer();
Task<> SendEmote(std::string emoteId, int targetPlayerId);

}  // namespace dezaz::rooms
