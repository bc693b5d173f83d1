#pragma once

#include <optional>
#include <string>
#include <vector>

namespace dezaz::data {

// The server also sends kinds that have no name here.
enum class CurrenciesType { Countable, Avatar, Sticker, Token, Decorative, TableItem };

struct ImageDto {
    std::string id;  // The item's asset id.
};

struct Currency {
    int id = 0;
    CurrenciesType type = CurrenciesType::Countable;
    std::string name;
    ImageDto image;
    std::string image_url;
    std::string secondary_type_id;  // Of a decorative item: "chair", "frame" and so on.
};

struct WalletItem {
    Currency currency;
    int amount = 0;
    std::optional<std::string> expires_at;
};

using AvatarItem = WalletItem;
using StickerItem = WalletItem;
using FrameItem = WalletItem;
using PlaqueItem = WalletItem;

struct UserWalletDto {
    struct Asset {
        std::vector<AvatarItem> avatar;
        std::vector<StickerItem> sticker;
        std::vector<FrameItem> frame;
        std::vector<PlaqueItem> nameplate;
        std::vector<WalletItem> coupon;
    };

    std::vector<WalletItem> wallet;
    Asset asset;
};

}  // namespace dezaz::data
