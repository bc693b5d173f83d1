/*
 * Converts stored records into the assets that the rest of the program uses. RecordConverter makes
 * the asset, fills in what all kinds share and leaves the rest to the CopyDetails overload that
 * fits the two types. The checked cast from the general record happens in its base class, so the
 * code here sees the exact type. Each RECORD_CONVERTER line at the end adds one pair of record and
 * asset.
 */
#include "data/assets/records/DynamicAssetConverter.h"
#include "data/assets/resolution/StickerAsset.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {
namespace {

// The id and the picture are the same for all; the overloads of CopyDetails know the rest.
void CopyDetails(const records::PhotoAsset&, BaseAsset&) {}

void CopyDetails(const records::AvatarAsset& record, AvatarAsset& avatar) {
    avatar.fullbody = record.fullbody;
    avatar.startingAnimation = record.startingAnimation;
    avatar.gender = record.gender;
    avatar.spineMaterial = record.spineMaterial;
    avatar.activeForGame = record.activeForGame;
}

// Any value other than Back counts as the front.
CardSide MapSide(records::CardAssetSide side) {
    return side == records::CardAssetSide::Back ? CardSide::Back : CardSide::Front;
}

void CopyDetails(const records::CardAsset& record, CardAsset& card) {
    card.side = MapSide(record.cardSide);
    card.shuffleProbability = record.cardAssetShuffleProbablity;
}

void CopyDetails(const records::StickerAsset& record, StickerAsset& sticker) {
    sticker.order = record.order;
    sticker.isActive = record.isActive;
    sticker.isDefaultAsset = record.isDefaultAsset;
    sticker.isOwned = record.isOwned;
}

void CopyDetails(const records::StickerAssetSpine& record, StickerSpineAsset& sticker) {
    // The cast picks the overload for plain stickers. Without it this overload would fit best
    // again and call itself without end.
    CopyDetails(record, static_cast<StickerAsset&>(sticker));
    sticker.skeletonDataAsset = record.skeletonDataAsset;
    sticker.startingAnimation = record.startingAnimation;
    sticker.spineMaterial = record.spineMaterial;
}

// The overload is chosen at compile time from Record and Asset. A pair without details of its own
// falls back to the one for its base types, which for PhotoAsset copies nothing.
template <class Record, class Asset>
class RecordConverter : public DynamicAssetConverter<Record> {
    std::shared_ptr<BaseAsset> Convert(const Record& record) const override {
        auto asset = std::make_shared<Asset>();
        asset->assetId = record.uniqueID;
        // Decided at compile time, so an asset type that is not a SpriteAsset needs no sprite
        // member.
        if constexpr (std::is_base_of_v<SpriteAsset, Asset>) asset->sprite = record.sprite;
        CopyDetails(record, *asset);
        return asset;
    }
};

}  // namespace

// Defines the converter and reflects it with DynamicAssetConverter<> as its base, which is what
// the mapper looks for. Record is looked up in records and Asset in this namespace, so CardAsset,
// CardAsset names two different types.
#define RECORD_CONVERTER(Name, Record, Asset)                       \
    struct Name final : RecordConverter<records::Record, Asset> {}; \
    REFLECT(Name, Base(DynamicAssetConverter<>))

// A kind of record needs a line here to be converted. Two kinds may share an asset type, as
// StickerAsset and StickerAssetSprite do.
RECORD_CONVERTER(SpriteAssetConverter, PhotoAsset, SpriteAsset)
RECORD_CONVERTER(AvatarAssetConverter, AvatarAsset, AvatarAsset)
RECORD_CONVERTER(CardAssetConverter, CardAsset, CardAsset)
RECORD_CONVERTER(StickerAssetConverter, StickerAsset, StickerSpriteAsset)
RECORD_CONVERTER(StickerSpriteAssetConverter, StickerAssetSprite, StickerSpriteAsset)
RECORD_CONVERTER(StickerSpineAssetConverter, StickerAssetSpine, StickerSpineAsset)
RECORD_CONVERTER(GroupAvatarAssetConverter, GroupAvatarAsset, GroupAvatarAsset)
RECORD_CONVERTER(GroupAvatarFrameAssetConverter, GroupAvatarFrameAsset, GroupAvatarFrameAsset)
RECORD_CONVERTER(GroupBannerAssetConverter, GroupBannerAsset, GroupBannerAsset)
RECORD_CONVERTER(GroupGiftAssetConverter, GroupGiftAsset, GroupGiftAsset)
RECORD_CONVERTER(GroupStickerAssetConverter, GroupStickerAsset, GroupStickerSpriteAsset)
RECORD_CONVERTER(ShopItemAssetConverter, ShopItemAsset, ShopItemAsset)

#undef RECORD_CONVERTER

}  // namespace dezaz::data
