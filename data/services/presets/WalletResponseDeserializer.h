#pragma once

#include "data/services/presets/BaseDeserializer.h"
#include "data/services/presets/WalletDto.h"

namespace dezaz::data {

// Reads an object with "wallet" and "asset", or a bare list of entries, which fills walletDto only.
class WalletResponseDeserializer final : public BaseDeserializer {
public:
    explicit WalletResponseDeserializer(const JsonNode& data);

    // Replaces the wallet's currencies, and stores the avatars and stickers.
    void CacheData() const override;

    int coinCount = 0;
    int gemCount = 0;
    int starCount = 0;
    std::vector<std::string> AvatarIDs;
    std::vector<std::string> StickerIDs;
    std::vector<WalletItem> walletDto;

private:
    void ReadCounts(const std::vector<WalletItem>& wallet);
};

}  // namespace dezaz::data
