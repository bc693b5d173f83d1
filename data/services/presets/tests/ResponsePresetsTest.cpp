/*
 * Checks that building a response deserializer is enough to fill the store and the wallet service.
 * Replies are put together with Entry or parsed from text, and the results are read back through
 * store fields and Amount. The wallet and token tests feed several replies in a row, so their
 * later checks depend on what the earlier replies left behind.
 */
#include "data/services/presets/ProfileResponseDeserializer.h"
#include "data/services/wallet/InventoryContainer.h"
#include "data/services/wallet/Wallet.h"
#include "data/store/RecordFields.h"
#include "data/store/testing/StoreTest.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"

using namespace dezaz;
using namespace dezaz::data;

namespace {

// Builds one wallet entry whose name doubles as its image id, so tests can look for the same word
// among currencies and inventories. Without expiresAt the key is present but null.
JsonNode Entry(int type, const char* name, int amount = 1, const char* expiresAt = nullptr) {
    return {{"currency", {{"id", 1}, {"type", type}, {"name", name}, {"image", {{"id", name}}}}},
            {"amount", amount},
            {"expires_at", expiresAt ? JsonNode(expiresAt) : JsonNode()}};
}

// Registers the services before each test body. The wallet member is initialised before the
// constructor body runs, so the object registered is the one that Amount reads.
class ResponsePresetsTest : public StoreTest {
protected:
    ResponsePresetsTest() {
        foundation::ServiceLocator::Register(wallet);
        foundation::ServiceLocator::Register(std::make_shared<InventoryContainer>());
    }

    // Gives -1 for a currency that the wallet lacks, which keeps it apart from one with amount 0.
    int Amount(const char* name) const {
        const auto* currency = wallet->RetrieveCurrencyWithReadAccess(name);
        return currency ? currency->GetAmount() : -1;
    }

    std::shared_ptr<data::InventoryWalletContainer> wallet = std::make_shared<data::InventoryWalletContainer>();
};

TEST_F(ResponsePresetsTest, AWalletReplacesCurrenciesWhileInventoriesAndLoansStay) {
    Field<DefaultAvatars>().SetValue({"d1", "d2"});
    const WalletResponseDeserializer first(
        JsonNode{{"wallet", JsonNode::Array({Entry(0, "Coin", 50), Entry(0, "GEM", 7)})},
                 {"asset",
                  {{"avatar", JsonNode::Array({Entry(1, "own"), Entry(1, "lent", 1, "2030-01-01T03:30:00+03:30"),
                                               Entry(1, "odd", 1, "?")})},
                   {"sticker", JsonNode::Array({Entry(2, "cat")})},
                   {"frame", JsonNode::Array({Entry(5, "gold")})},
                   {"nameplate", "no list"},
                   {"token", JsonNode::Array({Entry(3, "coupon", 2)})}}}});
    // Eight entries: two currencies, three avatars, one sticker, one frame and one token. The
    // nameplate value is no list and adds none.
    EXPECT_EQ(Format("{} {} {}", first.coinCount, first.gemCount, first.walletDto.size()), "50 7 8");
    // The frame is owned but is no currency, hence -1 for "gold".
    EXPECT_EQ(Format("{} {} {}", Amount("coin"), Amount("coupon"), Amount("gold")), "50 2 -1");
    EXPECT_EQ(Join(Field<AvatarInventory>().value, " "), "own lent odd d1 d2");
    // 03:30 at offset +03:30 is midnight UTC. The unreadable "?" still makes a loan, with an empty
    // date.
    const std::vector<LoanAvatarInventory> loans{{"lent", *DateTime::Parse("2030-01-01T00:00:00Z")}, {"odd", {}}};
    EXPECT_EQ(Field<AvatarWithExpirationInventory>().value, loans);

    const WalletResponseDeserializer bareList(JsonNode::Array({Entry(0, "coin", 9), Entry(2, "dog")}));
    // A bare list fills no counts, though its coins do reach the wallet service.
    EXPECT_EQ(bareList.coinCount, 0);
    // Currencies are replaced, so the gem is gone, while the sticker "dog" below joins "cat".
    EXPECT_EQ(Format("{} {}", Amount("coin"), Amount("gem")), "9 -1");
    EXPECT_EQ(Join(Field<AvatarInventory>().value, " "), "own lent odd d1 d2");
    EXPECT_EQ(Join(Field<StickerInventory>().value, " "), "cat dog");
    EXPECT_EQ(Field<AvatarWithExpirationInventory>().value, loans);

    // The stray 5 makes the reading throw before CacheData, so the coin amount stays 9.
    EXPECT_THROW(WalletResponseDeserializer(JsonNode::Array({Entry(0, "coin", 1), 5})), Error);
    EXPECT_EQ(Amount("coin"), 9);
}

TEST_F(ResponsePresetsTest, AProfileFillsTheStore) {
    const ProfileResponseDeserializer profile(*JsonNode::Parse(R"({
        "id": 42, "credentials": {"access": "a", "refresh": "r", "jwt": "j", "token": "t"}, "cohort": {"name": "c"},
        "mobile_number": null, "profile_name": "sara", "avatar": {"current": "7"}, "mode": "trial", "cup": 30,
        "is_searchable": true, "dezaz_wins": 1, "city_wins": 2, "kestrune_wins": 4, "magician_loses": 8,
        "maturity": 120, "maturity_level": {"id": 3, "index": 2, "start_maturity": 100}})"));

    EXPECT_EQ(Field<ID>().value + Field<ProfileName>().value + Field<AvatarID>().value, "42sara7");
    EXPECT_EQ(Field<AccessToken>().value + Field<RefreshToken>().value + Field<JwtToken>().value +
                  Field<PasswordToken>().value,
              "arjt");
    EXPECT_EQ(Field<IsSearchable>().value, "True");
    // 1 + 2 + 4 wins and 8 losses. The 4 comes from "kestrune_wins", as the reply has no
    // "magician_wins".
    EXPECT_EQ(Field<TotalPlayedGamesCount>().value, 15);
    EXPECT_EQ(Field<IsUserOnTrialMode>().value, 1);
    // The reply has no "live_logging", which reads as false and is stored as -1.
    EXPECT_EQ(Field<IsLiveLoggingActive>().value, -1);
    EXPECT_EQ(profile.PlayerXpData.CurrentXp, 120);
}

TEST_F(ResponsePresetsTest, OnlyAReplyWithCredentialsTouchesTheTokens) {
    // The temporaries are dropped at once; their constructors have done the storing. The second
    // reply has no credentials and must leave the tokens alone.
    AuthDataResponseDeserializer(JsonNode{{"credentials", {{"access", "a"}, {"jwt", "j"}}}, {"app_id", "app"}});
    AuthDataResponseDeserializer(JsonNode{{"id", 42}});
    EXPECT_EQ(Field<AccessToken>().value + Field<JwtToken>().value + Field<GameAppId>().value, "ajapp");
    EXPECT_EQ(Field<CohortName>().value, "NaN");

    AuthDataResponseDeserializer(JsonNode{{"credentials", {{"access", "other account"}}}});
    // New credentials without a "jwt" must clear the old one, or it would stay beside another
    // account's access token.
    EXPECT_EQ(Field<JwtToken>().value, "");
}

}  // namespace
