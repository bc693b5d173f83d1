/*
 * Answers from the asset's bindings which prefab a reward is built from and which header item it
 * flies to. A missing prefab is an error, while a missing destination is an ordinary answer.
 * Validate checks only that the two prefab lists have entries, so a single identifier or asset
 * type can still fail in PrefabOf.
 */
#include "meta/rewards/receiver/RewardReceiverServiceConfig.h"

#include "engine/base/Strings.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::meta::rewards {

namespace {

// Searches from the back: with "coin" bound at positions 0 and 3, it returns the one at 3. The
// pointer leads into the vector and holds only while that is unchanged; it is null when nothing
// matches.
template <class Binding, class Test>
const Binding* LastBinding(const std::vector<Binding>& bindings, Test test) {
    const auto found = std::find_if(bindings.rbegin(), bindings.rend(), test);
    return found == bindings.rend() ? nullptr : &*found;
}

}  // namespace

REFLECT(CurrencyPrefabBinding, Required(identifier), prefab)
REFLECT(AssetPrefabBinding, Required(assetType), prefab)
REFLECT(RewardDestinationBinding, Required(destinationId), Required(hudItemName))
REFLECT(RewardSoundSettings, magicSound, whooshSound, volume, basePitch, pitchStep, maxPitchLevel,
        fastForwardPitchBoost)
REFLECT(RewardReceiverServiceConfig, presentationRootPrefab, Optional(supporterRewardPrefab), currencyRewardPrefabs,
        assetRewardPrefabs, destinationBindings, fallbackSprite, timings, sound)

// Incomplete bindings are refused when the file is read.
void RewardReceiverServiceConfig::Validate() const {
    // Gathers the names first, so that one message can report both lists.
    std::vector<std::string> missing;
    if (currencyRewardPrefabs.empty()) missing.push_back("currencyRewardPrefabs");
    if (assetRewardPrefabs.empty()) missing.push_back("assetRewardPrefabs");
    Expect(missing.empty(), "'RewardReceiverServiceConfig' is missing required configuration: {}.",
           Join(missing, ", "));
}

Template RewardReceiverServiceConfig::PrefabOf(const RewardItem& reward) const {
    const std::string& identifier = IdentifierOf(reward);
    if (std::holds_alternative<CurrencyRewardItem>(reward)) {
        const auto* binding = LastBinding(
            currencyRewardPrefabs, [&](const auto& each) { return EqualsIgnoringCase(each.identifier, identifier); });
        Expect(binding, "No currency reward prefab is bound for identifier '{}'.", identifier);
        return binding->prefab;
    }
    if (const auto* asset = std::get_if<AssetRewardItem>(&reward)) {
        const auto* binding =
            LastBinding(assetRewardPrefabs, [&](const auto& each) { return each.assetType == asset->assetType; });
        Expect(binding, "No asset reward prefab is bound for asset type '{}' (reward '{}').", asset->assetType,
               identifier);
        return binding->prefab;
    }
    // What is left is taken for a supporter reward. Its prefab is optional in the asset, so a lack
    // of it shows only here.
    Expect(supporterRewardPrefab, "No supporter reward prefab is bound (reward '{}').", identifier);
    return supporterRewardPrefab;
}

std::string RewardReceiverServiceConfig::HudItemOf(const std::optional<RewardDestinationId>& destination) const {
    const auto* binding = LastBinding(destinationBindings, [&](const auto& each) {
        // Without a destination no binding matches, and the result is empty as for an unknown one.
        return destination && EqualsIgnoringCase(each.destinationId, *destination);
    });
    return binding ? ToLower(binding->hudItemName) : "";
}

}  // namespace dezaz::meta::rewards
