/*
 * Builds assets from the shop's records. Each shelf pairs a folder with a build function, and
 * ForEachShelf picks the shelves that suit the requested kind. A lookup keeps the first hit, while
 * a listing appends every record of each chosen shelf.
 */
#include "data/assets/resolution/ShopRecords.h"

#include "data/assets/resolution/StickerAsset.h"
#include "data/items/ItemAssetRecords.h"
#include "engine/templates/Resources.h"

namespace dezaz::data {
namespace {

constexpr std::string_view defaultId = "Default";
constexpr std::string_view stickerFolder = "StickerAssets";
// The id is appended directly, so "2" gives "StickerAssets/StickerAsset_2". Hands have no file
// prefix, only their folder.
constexpr std::string_view stickerPathPrefix = "StickerAssets/StickerAsset_";
constexpr std::string_view avatarFolder = "AvatarAssets";
constexpr std::string_view avatarPathPrefix = "AvatarAssets/AvatarAsset_";
constexpr std::string_view handFolder = "HandAssets";
constexpr std::string_view handPathPrefix = "HandAssets/";

// Sets what both sticker kinds share. The order, activity and ownership keep the asset's own
// defaults: 0, active and not owned.
template <class Sticker>
std::shared_ptr<Sticker> NewShopSticker(const std::string& id) {
    auto sticker = std::make_shared<Sticker>();
    sticker->assetId = id;
    // The comparison is exact, so "default" in lower case would not count.
    sticker->isDefaultAsset = id == defaultId;
    return sticker;
}

std::shared_ptr<BaseAsset> BuildStickerSprite(const std::string& id, const UnityStickerImageAsset& record) {
    auto sticker = NewShopSticker<StickerSpriteAsset>(id);
    sticker->sprite = record.sprite;
    return sticker;
}

std::shared_ptr<BaseAsset> BuildStickerSpine(const std::string& id, const UnityStickerAnimationAsset& record) {
    auto sticker = NewShopSticker<StickerSpineAsset>(id);
    sticker->skeletonDataAsset = record.skeletonDataAsset;
    sticker->startingAnimation = record.animationName;
    sticker->spineMaterial = record.spineMaterial;
    return sticker;
}

std::shared_ptr<BaseAsset> BuildAvatar(const std::string& id, const UnityAvatarAsset& record) {
    auto avatar = std::make_shared<AvatarAsset>();
    avatar->assetId = id;
    avatar->sprite = record.icon;
    avatar->fullbody = record.skeletonDataAsset;
    avatar->startingAnimation = record.animationName;
    avatar->spineMaterial = record.spineMaterial;
    avatar->gender = record.gender;
    avatar->activeForGame = record.activeForGame;
    return avatar;
}

std::shared_ptr<BaseAsset> BuildHand(const std::string& id, const UnityHandAsset& record) {
    auto hand = std::make_shared<HandAsset>();
    hand->assetId = id;
    hand->sprite = record.icon;
    hand->skeletonDataAsset = record.skeletonDataAsset;
    hand->spineMaterial = record.spineMaterial;
    // Entries are copied in the record's order, without merging repeated gestures.
    for (const HandGestureEntry& entry : record.gestures)
        hand->gestures.push_back({entry.gesture, entry.animationName});
    return hand;
}

// One family of records: where it lies and what it becomes.
template <class Record>
struct ShopShelf {
    std::string_view folder;
    std::string_view pathPrefix;
    // The record class is deduced from this function's second parameter, so a shelf is written
    // without naming its type.
    std::shared_ptr<BaseAsset> (*build)(const std::string& id, const Record& record);

    std::shared_ptr<BaseAsset> LoadShopSo(const std::string& id) const {
        // The record type matters as much as the path: the two sticker shelves share a folder and
        // prefix, and differ only in the type they ask for.
        const auto record = Resources::Load<Record>(std::string(pathPrefix) + id);
        return record ? build(id, *record) : nullptr;
    }

    void AppendAll(std::vector<std::shared_ptr<BaseAsset>>& assets) const {
        // A listing takes the id from the record itself, whereas a lookup uses the id it was asked
        // for.
        for (const auto& record : Resources::LoadAll<Record>(folder)) assets.push_back(build(record->id, *record));
    }
};

template <class Visitor>
void ForEachShelf(const AssetKind& kind, Visitor visit) {
    // The tests are separate, not alternatives: a StickerAsset request visits the still shelf and
    // then the animated one, a SpriteAsset request only the still one. A kind named in none of
    // them, such as CardAsset, visits no shelf.
    if (kind.IsExactlyOneOf<StickerAsset, StickerSpriteAsset, SpriteAsset>()) {
        visit(ShopShelf{stickerFolder, stickerPathPrefix, BuildStickerSprite});
    }
    if (kind.IsExactlyOneOf<StickerAsset, StickerSpineAsset, SpineAsset>()) {
        visit(ShopShelf{stickerFolder, stickerPathPrefix, BuildStickerSpine});
    }
    if (kind.IsExactlyOneOf<AvatarAsset>()) visit(ShopShelf{avatarFolder, avatarPathPrefix, BuildAvatar});
    if (kind.IsExactlyOneOf<HandAsset>()) visit(ShopShelf{handFolder, handPathPrefix, BuildHand});
}

}  // namespace

std::shared_ptr<BaseAsset> TryResolveFromShopSo(const std::string& id, const AssetKind& kind) {
    std::shared_ptr<BaseAsset> asset;
    ForEachShelf(kind, [&](const auto& shelf) {
        // Once something is found, the remaining shelves are not loaded. For "spine_1" asked for
        // as a StickerAsset, the still shelf gives null and the animated one answers.
        if (!asset) asset = shelf.LoadShopSo(id);
    });
    return asset;
}

void AppendShopSos(std::vector<std::shared_ptr<BaseAsset>>& assets, const AssetKind& kind) {
    ForEachShelf(kind, [&](const auto& shelf) { shelf.AppendAll(assets); });
}

}  // namespace dezaz::data
