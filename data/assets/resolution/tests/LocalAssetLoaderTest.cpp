/*
 * Runs the real installer and checks the local loader through the same entry points that callers
 * use. The tests cover the shipped data, the order of the stores, the choice by kind and the
 * handling of letter case. Some define extra resources, which must happen before the first lookup
 * that reads them, because the loader keeps what it has read. The last tests cover unknown sources
 * and path conversion.
 */
#include <algorithm>

#include "data/assets/resolution/AssetManagerServiceImplementation.h"
#include "data/assets/resolution/AssetPath.h"
#include "data/assets/resolution/StickerAsset.h"
#include "engine/graphics/animation/SkeletonData.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::data {
namespace {

class LocalAssetLoaderTest : public EngineTest {
protected:
    // Installing anew for each test gives each a loader with nothing read yet, so definitions from
    // the test body are picked up.
    LocalAssetLoaderTest() { AssetManagerServiceImplementation_Installer().Install(); }

    template <class T>
    static std::shared_ptr<T> Get(const std::string& id) {
        return LocalAssets().GetAssetOfType<T>(id);
    }
};

TEST_F(LocalAssetLoaderTest, EveryShippedFigureHasTheAnimationsThatItsRecordNames) {
    const auto avatars = LocalAssets().GetAllAssetsOfType<AvatarAsset>();
    const auto stickers = LocalAssets().GetAllAssetsOfType<StickerSpineAsset>();
    const auto hands = LocalAssets().GetAllAssetsOfType<HandAsset>();
    // Without this check, an empty list would let the loops below pass without testing anything.
    ASSERT_FALSE(avatars.empty() || stickers.empty() || hands.empty());
    for (const auto& avatar : avatars)
        EXPECT_TRUE(avatar->sprite && avatar->fullbody->FindAnimation(avatar->startingAnimation));
    for (const auto& sticker : stickers)
        EXPECT_TRUE(sticker->skeletonDataAsset->FindAnimation(sticker->startingAnimation));
    for (const auto& hand : hands) {
        // Goes through the enum rather than the hand's entries, so a gesture that a hand lacks
        // fails at value() instead of being skipped.
        for (HandGesture gesture : EnumValues<HandGesture>()) {
            EXPECT_TRUE(hand->skeletonDataAsset->FindAnimation(hand->GetAnimationName(gesture).value()));
        }
    }
    // Emotes are fetched by name because the loader's listing does not include them.
    for (const char* name : {"tomato", "egg", "axe", "soda", "boxing", "heart", "bomb", "slipper"}) {
        const auto emote = Get<EmoteAsset>(name);
        EXPECT_TRUE(emote && emote->hitSfx && emote->skeletonDataAsset->FindAnimation(emote->animationState)) << name;
    }
}

TEST_F(LocalAssetLoaderTest, TheKindThatIsAskedForDecidesAmongShopRecords) {
    // The id "2" belongs to both an avatar and a sticker; the requested kind alone tells them
    // apart.
    EXPECT_EQ(Get<AvatarAsset>("2")->gender, Gender::Woman);
    EXPECT_EQ(Get<SpriteAsset>("2")->sprite.Name(), "stickers/2");
    EXPECT_EQ(Get<StickerAsset>("2")->GetSuitableType(), StickerType::Sprite);
    EXPECT_EQ(Get<StickerAsset>("spine_1")->GetSuitableType(), StickerType::Spine);
    EXPECT_TRUE(Get<StickerAsset>("Default")->isDefaultAsset);
    EXPECT_FALSE(Get<StickerAsset>("2")->isDefaultAsset || Get<StickerAsset>("2")->isOwned);
    EXPECT_TRUE(Get<AvatarAsset>("24"));
    // An AvatarAsset is a SpriteAsset too, yet "24" is not found as one: the exact kind
    // SpriteAsset leads only to the still stickers. The same holds for the animated "spine_1", and
    // cards have no shop shelf.
    EXPECT_FALSE(Get<SpriteAsset>("24") || Get<SpriteAsset>("spine_1") || Get<CardAsset>("2"));
    // The first id forms a path that leads out of the hands' folder to an avatar record, and the
    // second leaves just the folder; neither may yield a hand.
    EXPECT_FALSE(Get<HandAsset>("../AvatarAssets/AvatarAsset_2") || Get<HandAsset>(""));
}

TEST_F(LocalAssetLoaderTest, StoredRecordsComeFirstAndMayShareAnId) {
    // Three records share the id "2" and are expected in the order of their definition, so the
    // card is first.
    Resources::Define("Test/a", R"(<CardAsset uniqueID="2" cardSide="Back"/>)");
    Resources::Define("Test/b", R"(<AvatarAsset uniqueID="2" sprite="icons/coin" activeForGame="false"/>)");
    Resources::Define("Test/c", R"(<StickerAsset uniqueID="2"/>)");
    Resources::Define("Test/d", R"(<StickerAssetSpine uniqueID="dance" order="4" startingAnimation="idle"/>)");
    Resources::Define("Test/e", R"(<NullAsset uniqueID="void"/>)");

    // An untyped request takes the first record, the card. Its probability of 1 is the default, as
    // the record leaves it out.
    const auto card = std::dynamic_pointer_cast<CardAsset>(LocalAssets().GetAssetAsync("2").Get());
    EXPECT_EQ(std::pair(card->side, card->shuffleProbability), std::pair(CardSide::Back, 1.f));
    EXPECT_EQ(Get<AvatarAsset>("2")->sprite.Name(), "icons/coin");
    EXPECT_FALSE(Get<AvatarAsset>("2")->activeForGame);
    // These values show which store answered: a stored sticker defaults to order -1 and owned, a
    // shop sticker to 0 and not owned.
    EXPECT_EQ(std::pair(Get<StickerSpriteAsset>("2")->order, Get<StickerAsset>("2")->isOwned), std::pair(-1, true));
    EXPECT_EQ(Get<StickerSpineAsset>("dance")->order, 4);
    EXPECT_EQ(Get<SpineAsset>("dance")->startingAnimation, "idle");
    EXPECT_TRUE(Get<GroupBannerAsset>("group_banner_1") && !Get<GroupAvatarAsset>("group_banner_1"));

    const auto stickers = LocalAssets().GetAllAssetsOfType<StickerAsset>();
    // Stored records are listed before the shop's. The card and avatar are filtered out, which
    // leaves the sticker "2" at index 0 and "dance" at 1.
    EXPECT_EQ(stickers.at(1)->assetId, "dance");
    // One comes from the stored record and one from the shop, since a listing does not merge equal
    // ids.
    EXPECT_EQ(std::ranges::count(stickers, "2", &BaseAsset::assetId), 2);
    // Three routes to the same answer: a record that is itself null, an id without a record, and
    // an avatar that only the shop has, which GetAsset does not consult.
    for (const char* id : {"void", "unknown", "24"}) {
        const auto nothing = std::dynamic_pointer_cast<NullAsset>(LocalAssets().GetAsset(id));
        EXPECT_TRUE(nothing && nothing->assetId.empty()) << id;
    }
}

TEST_F(LocalAssetLoaderTest, EmotesAndTheirCouponsIgnoreLetterCase) {
    Resources::Define("EmotesConfig/kiss", R"(<SpineEmotePresentationConfig emoteName="Kiss" hasHitAnimation="true"
                                                hitAnimationName="land" throwingAnimationName="fly"/>)");
    EXPECT_EQ(Get<EmoteAsset>("kISS")->assetId, "Kiss");
    // A throwing name is present, but only the hit flag is set, so the hit animation is used.
    EXPECT_EQ(Get<EmoteAsset>("kiss")->animationState, "land");
    EXPECT_EQ(Get<EmoteAsset>("Tomato")->animationState, "throw");
    EXPECT_FALSE(Get<EmoteAsset>(" ") || Get<EmoteAsset>("egg_emote_coupon"));
    EXPECT_EQ(Get<SpriteAsset>("egg_emote_coupon")->sprite.Name(), "coupons/egg");
    // There is no picture of its own for this coupon, and the default one is expected in its
    // place.
    EXPECT_EQ(Get<SpriteAsset>("kiss_EMOTE_Coupon")->sprite.Name(), "coupons/default");
    EXPECT_EQ(LocalAssets().GetAsset("x_emote_coupon")->assetId, "x_emote_coupon");
}

TEST_F(LocalAssetLoaderTest, AnUnknownSourceFails) {
    EXPECT_THROW(foundation::ServiceLocator::Find<AssetManagerService>().GetLoader("disk"), Error);
}

TEST(AssetPathTest, KeepsWhatLiesBetweenTheResourcesFolderAndTheExtension) {
    // The dot in the folder before Resources has no effect, and only the last extension is
    // dropped, so "hat.v2.asset" keeps its "v2".
    EXPECT_EQ(AssetPath::ConvertToResourcesPath("Assets/a.b/Resources/Items/hat.v2.asset"), "Items/hat.v2");
    EXPECT_EQ(AssetPath::ConvertToResourcesPath("Assets/Items/hat.asset"), "");
}

}  // namespace
}  // namespace dezaz::data
