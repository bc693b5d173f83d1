/*
 * Resolves ids by trying several stores in a fixed order until one yields the wanted kind. A typed
 * request for an emote goes to the emote configurations alone; other kinds try coupon pictures,
 * stored records and then shop records. The untyped GetAsset stops after the stored records.
 * Records and emote configurations are kept once read, so resources added later go unseen.
 */
#include "data/assets/resolution/LocalAssetLoader.h"

#include "data/assets/records/DynamicAssets.h"
#include "data/assets/resolution/ShopRecords.h"
#include "data/items/EmotePresentationConfig.h"
#include "data/items/SpriteRepository.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/templates/Resources.h"

namespace dezaz::data {
namespace {

constexpr std::string_view emoteFolder = "EmotesConfig";
constexpr std::string_view emoteCouponSuffix = "_emote_coupon";

std::shared_ptr<EmoteAsset> BuildEmote(const SpineEmotePresentationConfig& config) {
    auto emote = std::make_shared<EmoteAsset>();
    emote->assetId = config.emoteName;
    emote->icon = config.emoteIcon;
    emote->skeletonDataAsset = config.skeletonDataAsset;
    // Throwing wins when both flags are set; with neither, the animation name stays empty. The
    // flags decide, not whether a name is filled in.
    if (config.hasThrowingAnimation) {
        emote->animationState = config.throwingAnimationName;
    } else if (config.hasHitAnimation) {
        emote->animationState = config.hitAnimationName;
    }
    emote->movingDurationInSeconds = config.movingDurationInSeconds;
    emote->remainOnPlayerDurationInSeconds = config.remainOnPlayerDurationInSeconds;
    emote->hasZAxisAnimation = config.hasZAxisAnimation;
    emote->hasRotationAnimation = config.hasRotationAnimation;
    emote->hitSfx = config.hitSfx;
    emote->hasHitSound = config.hasHitSound;
    return emote;
}

}  // namespace

std::shared_ptr<BaseAsset> LocalAssetLoader::GetAsset(const std::string& id) {
    if (auto coupon = TryResolveEmoteCouponSprite(id)) return coupon;
    // Several records may share an id; without a kind to choose by, the first loaded is taken.
    const auto records = RecordsOf(id);
    return mapper_.Map(records.empty() ? nullptr : records.front().get());
}

Task<std::shared_ptr<BaseAsset>> LocalAssetLoader::GetAssetAsync(std::string id) {
    co_return GetAsset(id);
}

std::shared_ptr<BaseAsset> LocalAssetLoader::Find(const std::string& id, const AssetKind& kind) {
    if (kind.IsExactlyOneOf<EmoteAsset>()) return TryResolveEmote(id);
    // Includes is false for null, so an id that is no coupon falls through to the records.
    if (auto coupon = TryResolveEmoteCouponSprite(id); kind.Includes(coupon)) return coupon;
    for (const auto& record : RecordsOf(id)) {
        // A record of another kind is passed over: with a card and then an avatar under "2", a
        // request for an avatar skips the card.
        if (auto asset = mapper_.Map(record.get()); kind.Includes(asset)) return asset;
    }
    return TryResolveFromShopSo(id, kind);
}

std::vector<std::shared_ptr<BaseAsset>> LocalAssetLoader::FindAll(const AssetKind& kind) {
    std::vector<std::shared_ptr<BaseAsset>> assets;
    for (const std::string& id : EnsureLoaded().idsInLoadOrder) {
        // Assets of every kind are added here, since the caller filters them. An id held by both a
        // record and the shop appears twice.
        for (const auto& record : RecordsOf(id)) assets.push_back(mapper_.Map(record.get()));
    }
    AppendShopSos(assets, kind);
    return assets;
}

const LocalAssetLoader::RecordIndex& LocalAssetLoader::EnsureLoaded() {
    if (assets_) return *assets_;
    RecordIndex index;
    for (const auto& record : Resources::LoadAll<records::DynamicAsset>(resourcesRoot_)) {
        Records& sameId = index.byId[record->uniqueID];
        // Must come before the push: an empty list means the id is new, so it enters the order
        // once however many records share it.
        if (sameId.empty()) index.idsInLoadOrder.push_back(record->uniqueID);
        sameId.push_back(record);
    }
    return assets_.emplace(std::move(index));
}

std::span<const LocalAssetLoader::Records::value_type> LocalAssetLoader::RecordsOf(const std::string& id) {
    const auto& byId = EnsureLoaded().byId;
    const auto found = byId.find(id);
    if (found == byId.end()) return {};
    // The span points into the index, which does not change once built.
    return found->second;
}

std::shared_ptr<BaseAsset> LocalAssetLoader::TryResolveEmoteCouponSprite(const std::string& id) {
    // Only the suffix test ignores case; the picture lookup and the asset keep the id as given.
    if (!ToLower(id).ends_with(emoteCouponSuffix)) return nullptr;
    const auto pictures = SpriteRepository::OfCoupons();
    const Sprite sprite = pictures ? pictures->GetSprite(id) : Sprite();
    if (!sprite) return nullptr;
    auto coupon = std::make_shared<SpriteAsset>();
    coupon->assetId = id;
    coupon->sprite = sprite;
    return coupon;
}

std::shared_ptr<BaseAsset> LocalAssetLoader::TryResolveEmote(const std::string& id) {
    if (IsBlank(id)) return nullptr;
    if (!emoteConfigs_) emoteConfigs_ = Resources::LoadAll<SpineEmotePresentationConfig>(emoteFolder);
    const auto* config =
        FindIf(*emoteConfigs_, [&id](const auto& each) { return EqualsIgnoringCase(each->emoteName, id); });
    return config ? BuildEmote(**config) : nullptr;
}

}  // namespace dezaz::data
