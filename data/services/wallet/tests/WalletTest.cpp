/*
 * Tests the wallet alone and then inside a running client. The first test works on a wallet object
 * directly and checks its arithmetic and the pointers it hands out. The client tests change the
 * holdings on the backend or replace its next reply, refresh, and compare what the client has
 * stored. Grant goes through Refresh, so a test can read the stored lists right after it.
 */
#include "data/services/wallet/Wallet.h"
#include "data/store/OwnPlayerId.h"

#include <climits>

#include "app/testing/ClientTest.h"
#include "data/services/wallet/CurrenciesImageConfig.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "data/store/RecordFields.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"

namespace dezaz::data {
namespace {

TEST(Wallet, FollowsDepositsAndReplacementsThroughWhatItHandedOut) {
    InventoryWalletContainer wallet;
    // "Coin" repeats "coin" in another case and the last name is empty. Neither may become a
    // currency, so coins start at 10, not 999.
    wallet.InitializeCurrencies({{1, "coin", 10}, {2, "gem", 50}, {3, "Coin", 999}, {4, "", 1}});
    const CurrencyReadAccess* coins = wallet.RetrieveCurrencyWithReadAccess("COIN");
    const CurrencyReadAccess* gems = wallet.RetrieveCurrencyWithReadAccess("gem");
    wallet.Deposit("Coin", -5);
    wallet.Deposit("egg_coupon", 2);
    // 2 and INT_MAX together do not fit an int. The amount has to stop at 2147483647 instead of
    // wrapping to a negative one.
    wallet.Deposit("egg_coupon", INT_MAX);
    EXPECT_TRUE(wallet.Withdraw("gem", 50));
    std::string held;
    for (const auto* currency : wallet.RetrieveAllCurrencies()) {
        held += Format("{}:{}:{} ", currency->GetID(), currency->GetName(), currency->GetAmount());
    }
    EXPECT_EQ(held, "1:coin:5 2:gem:0 0:egg_coupon:2147483647 ");

    wallet.InitializeCurrencies({{2, "Gem", 7}});
    // Pointers from before the replacement must still be usable: coins are missing from the new
    // list and read 0, while gems read the new 7.
    EXPECT_EQ(Format("{} {}", coins->GetAmount(), gems->GetAmount()), "0 7");
    // A currency that the wallet lacks is not enough even for a price of 0.
    EXPECT_FALSE(wallet.DoIHaveEnoughCurrency("coin", 0));
}

class WalletInClientTest : public ClientTest {
protected:
    WalletInClientTest() { StartAsGuest(); }

    bool Refresh() {
        // The callbacks write to this local by reference, so the function has to wait for one of
        // them before it returns.
        std::optional<bool> succeeded;
        RefreshWalletAndAnnounce([&] { succeeded = true; }, [&] { succeeded = false; });
        EXPECT_TRUE(RunUntil([&] { return succeeded.has_value(); }));
        return *succeeded;
    }

    void Grant(const std::vector<standin::Lot>& lots) {
        backend.Lock()->holdings.Grant(data::OwnPlayerId(), lots);
        ASSERT_TRUE(Refresh());
    }
};

TEST_F(WalletInClientTest, ARefreshFollowsTheServerAndNoBadReplyEmptiesTheWallet) {
    const auto& loans = Field<AvatarWithExpirationInventory>().value;
    Grant({{"coin", 345}, {"sticker_9"}, {"avatar_20", 1, 60}, {"avatar_21", 1, 60}});
    Player().WaitFor(PersianNumber(2345));
    EXPECT_TRUE(Contains(Field<StickerInventory>().value, "9") && Contains(Field<AvatarInventory>().value, "21"));
    // Copied before the next grant, which changes the stored loan.
    const DateTime firstEnd = loans->front().expiresAt;
    Grant({{"avatar_20", 1, 60}, {"avatar_21"}});
    // The second 60 seconds are added to the first end of avatar 20. Avatar 21 is now owned for
    // good and so is no longer a loan.
    EXPECT_EQ(*loans, (std::vector<LoanAvatarInventory>{{"20", firstEnd.AddSeconds(60)}}));

    // Four ways to be unreadable: no list, a number for the list, a number for an entry, and no
    // object at all.
    for (const char* body : {"{}", R"({"wallet":7})", "[5]", "null"}) {
        backend.AnswerOnce("/api/player/wallet/", {200, body});
        EXPECT_FALSE(Refresh()) << body;
        EXPECT_EQ(Wallet().AmountOf("coin"), 2345) << body;
    }
    // An empty list is a valid reply, so this refresh succeeds. The loan that it lacks stays
    // stored.
    backend.AnswerOnce("/api/player/wallet/", JsonNode::Array());
    EXPECT_TRUE(Refresh());
    EXPECT_EQ(Wallet().RetrieveAllCurrencies().at(0)->GetName(), "Gem");
    EXPECT_EQ(loans->size(), 1);
}

TEST_F(WalletInClientTest, AShortageTakesNothingAndOffersTheShop) {
    // One more than the 100 gems held, which must all still be there at the end.
    EXPECT_FALSE(Wallet().Withdraw("Gem", 101));
    Player().WaitFor("کمبود الماس");
    Play({"confirm"});
    EXPECT_EQ(Wallet().AmountOf("gem"), 100);
    EXPECT_NE(CurrencySprite("Axe_Emote_Coupon"), CurrencySprite("other_coupon"));
    EXPECT_TRUE(CurrencySprite("star"));
}

}  // namespace
}  // namespace dezaz::data
