/*
 * Describes one reward as a variant of three plain structs, each with an Identifier and its own
 * optional attributes. Nothing is checked here, so a zero Amount or a blank text can be held until
 * a GrantedRewardsPresentation is built from it.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <variant>

#include "engine/base/DateTime.h"

namespace dezaz::meta::rewards {

// Not the numbers of data::AssetType, nor the backend's.
enum class AssetType { Sticker, Avatar, Frame, TableItem, DecorativeItem, Effect, Coupon };

struct CouponVisualAttribute {
    // The coupon's number, or its name.
    std::string VisualIdentifier;
};

struct RemoteVisualAttribute {
    std::string Url;
};

struct LoanDurationAttribute {
    TimeSpan Duration;
};

struct SupporterTierAttribute {
    std::string TierLabel;
};

// Callers fill it by position, as in {"coupon", 3, CouponVisualAttribute{"6"}}, so the order of
// the members matters.
struct CurrencyRewardItem {
    // "coin", "gem" or "coupon".
    std::string Identifier;
    std::int64_t Amount = 1;
    std::optional<CouponVisualAttribute> coupon;
    std::optional<RemoteVisualAttribute> remote;
};

struct AssetRewardItem {
    std::string Identifier;
    AssetType assetType = AssetType::Sticker;
    std::optional<RemoteVisualAttribute> remote;
    std::optional<LoanDurationAttribute> loan;
};

struct SupporterRewardItem {
    // The type of support.
    std::string Identifier;
    std::optional<SupporterTierAttribute> tier;
};

using RewardItem = std::variant<CurrencyRewardItem, AssetRewardItem, SupporterRewardItem>;

inline const std::string& IdentifierOf(const RewardItem& reward) {
    // The spelled-out return type keeps the lambda from returning a copy. The reference points
    // into the reward and must not outlive it.
    return std::visit([](const auto& item) -> const std::string& { return item.Identifier; }, reward);
}

}  // namespace dezaz::meta::rewards
