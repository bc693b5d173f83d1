/*
 * Checks how owned things are turned into assets, how the sticker picker orders its list, and how
 * a wallet request changes the stored wallet. The picker test replaces the asset service with an
 * in-memory shelf, so the test alone decides which stickers exist. The request test signs in and
 * then sends real requests to the test backend, first with its normal reply and then with a broken
 * one.
 */
#include "data/assets/resolution/AssetManagerService.h"
#include "data/assets/resolution/StickerAsset.h"
#include "data/services/presets/WalletDto.h"
#include "data/services/wallet/GetWalletRequest.h"
#include "data/services/wallet/InventoryAssets.h"
#include "data/services/wallet/InventoryContainer.h"
#include "data/services/wallet/Wallet.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/request/testing/BackendTest.h"

using namespace dezaz;
using namespace dezaz::data;
using foundation::ServiceLocator;

namespace {

// An asset manager that is its own loader, so what Add puts in is found by either way of asking.
class StickerShelf final : public Object, public AssetManagerService, public AssetLoader {
public:
    StickerAsset& Add(const char* id) {
        const auto sticker = std::make_shared<StickerSpriteAsset>();
        sticker->assetId = id;
        stickers_.push_back(sticker);
        return *sticker;
    }

    AssetLoader& GetLoader(std::string_view) override { return *this; }
    Task<std::shared_ptr<BaseAsset>> GetAssetAsync(std::string id) override { co_return GetAsset(id); }
    std::shared_ptr<BaseAsset> GetAsset(const std::string& id) override {
        for (const auto& sticker : stickers_) {
            if (sticker->assetId == id) return sticker;
        }
        // An unknown id gives a NullAsset, not a null pointer, so callers have to tell the two
        // kinds of asset apart.
        return std::make_shared<NullAsset>();
    }

private:
    std::shared_ptr<BaseAsset> Find(const std::string& id, const AssetKind&) override { return GetAsset(id); }
    std::vector<std::shared_ptr<BaseAsset>> FindAll(const AssetKind&) override { return stickers_; }

    std::vector<std::shared_ptr<BaseAsset>> stickers_;
};

using InventoryTest = server::BackendTest;

TEST(AssetAdapterTest, TakesOnlyTheAvatarsAndGivesAnUnknownTypeNone) {
    UserWalletDto owned;
    // Type 1 has to come out as an avatar and type 6 as None. The sticker added below must leave
    // no trace, hence two results from three entries.
    for (const int type : {1, 6})
        owned.asset.avatar.push_back({{.id = type, .type = static_cast<CurrenciesType>(type)}});
    owned.asset.sticker.push_back({{.id = 9}});
    const std::vector<AssetImplementation> assets = AssetAdapter::Convert(owned);
    ASSERT_EQ(assets.size(), 2u);
    EXPECT_EQ(assets[0].assetType, AssetType::Avatar);
    EXPECT_EQ(assets[1].assetType, AssetType::None);
}

TEST_F(InventoryTest, ThePickerShowsOwnedStickersFirstAndTheRestById) {
    const auto shelf = std::make_shared<StickerShelf>();
    ServiceLocator::Register(shelf);
    for (const char* id : {"9", "10", "", "owned"}) shelf->Add(id);
    shelf->Add("retired").isActive = false;
    shelf->Add("default").isDefaultAsset = true;
    shelf->Add("retired-but-owned").isActive = false;
    // The stored order differs from the shelf's, where "owned" comes first, so the expected text
    // shows which of the two the picker follows.
    Field<StickerInventory>().SetValue({"retired-but-owned", "unknown", "owned"});

    std::string shown;
    for (const auto& sticker : InventoryStickerContainer().GetStickers())
        shown += sticker->assetId + (sticker->isOwned ? "* " : " ");
    // Owned stickers come first, even an inactive one. The rest are sorted as text, which puts
    // "10" before "9". The empty id, the inactive "retired", the default sticker and the "unknown"
    // id are left out.
    EXPECT_EQ(shown, "retired-but-owned* owned* 10 9 ");
}

TEST_F(InventoryTest, TheWalletRequestFillsTheWalletOrFailsLeavingItAlone) {
    const auto wallet = std::make_shared<data::InventoryWalletContainer>();
    ServiceLocator::Register(wallet);
    ServiceLocator::Register(std::make_shared<InventoryContainer>());
    SignInNewPlayer();

    const int coins = Send(std::make_shared<GetWalletRequest>()).response.value().WalletResponseDeserializer.coinCount;
    EXPECT_GT(coins, 0);

    // The list itself is well formed and just its entry is not, so this reaches the failure of a
    // single entry.
    backend.AnswerOnce("/api/player/wallet/", JsonNode{{"wallet", JsonNode::Array({"no entry"})}});
    EXPECT_EQ(Send(std::make_shared<GetWalletRequest>()).failures.size(), 1u);
    EXPECT_EQ(wallet->RetrieveCurrencyWithReadAccess("coin")->GetAmount(), coins);
}

}  // namespace
