#pragma once

namespace dezaz::shop::packages {

enum class PurchaseResult {
    Success,
    // The player closed the preview or declined the question; nothing is shown.
    Cancelled,
    Failed,
    InsufficientCoin,
    InsufficientGem,
    OutOfStock,
    PackageExpired,
    PackageWillComingSoon,
    PlayerUsageLimit,
    GiftedPlayerAlreadyHaveItem,
};

// For whom the shop buys.
enum class ShopMode { Normal, Gifting };

}  // namespace dezaz::shop::packages
