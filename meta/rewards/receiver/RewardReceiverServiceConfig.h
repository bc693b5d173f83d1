#pragma once

#include "data/services/sound/SoundType.h"
#include "engine/gfx/Sprite.h"
#include "engine/templates/Template.h"
#include "meta/rewards/receiver/RewardAnimationTimings.h"
#include "meta/rewards/receiver/api/GrantedRewardsPresentation.h"

namespace dezaz::meta::rewards {

REFLECT_ENUM(AssetType, Sticker, Avatar, Frame, TableItem, DecorativeItem, Effect, Coupon)

struct CurrencyPrefabBinding {
    std::string identifier;
    Template prefab;
};

struct AssetPrefabBinding {
    AssetType assetType = AssetType::Sticker;
    Template prefab;
};

struct RewardDestinationBinding {
    std::string destinationId;
    std::string hudItemName;
};

struct RewardSoundSettings {
    data::SoundType magicSound = data::SoundType::RewardReceiverMagic;
    data::SoundType whooshSound = data::SoundType::RewardReceiverWhoosh;
    float volume = 1;
    float basePitch = 1;
    // A semitone for each further reward.
    float pitchStep = 1.0595f;
    int maxPitchLevel = 3;
    float fastForwardPitchBoost = 1.3f;
};

// A configuration asset. Its names count in any letter case, and of two bindings the later holds.
struct RewardReceiverServiceConfig {
    void Validate() const;
    // Throws when none is bound.
    Template PrefabOf(const RewardItem& reward) const;
    // In lower case; empty when there is no binding.
    std::string HudItemOf(const std::optional<RewardDestinationId>& destination) const;

    Template presentationRootPrefab, supporterRewardPrefab;
    std::vector<CurrencyPrefabBinding> currencyRewardPrefabs;
    std::vector<AssetPrefabBinding> assetRewardPrefabs;
    std::vector<RewardDestinationBinding> destinationBindings;
    Sprite fallbackSprite;
    RewardAnimationTimings timings;
    RewardSoundSettings sound;
};

}  // namespace dezaz::meta::rewards
