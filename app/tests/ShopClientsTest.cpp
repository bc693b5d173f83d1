#include "app/testing/PlayerSteps.h"
#include "data/services/wallet/Wallet.h"
#include "engine/base/Strings.h"

namespace dezaz::shop {
namespace {

constexpr int lastPiece = 303;

std::string GemsInWallet() {
    return ToText(data::Wallet().AmountOf("gem"));
}

TEST(ShopClientsTest, StockThatOneBuysIsGoneForTheOtherAndAGiftForMoneyArrives) {
    setenv("DEZAZ_POPUPS", "0", true);
    ChildProcess standIns{"dezaz_standin", {"--port", "0"}};
    const std::string backend = ReadBackendAddress(standIns);
    RemoteClient omid(backend, "Omid"), mina(backend, "Mina");
    for (RemoteClient* client : {&omid, &mina}) client->Tap({"shopTab", "currency-section-tab"});
    const int gems = ParseInt(mina.Ask(GemsInWallet)).value();

    steps::GiveFortyGems(omid, mina);
    steps::Buy(omid, lastPiece);
    omid.AwaitShown("package303/soldOutBanner");

    steps::Buy(mina, lastPiece);
    mina.AwaitShown("موجودی این بسته تمام شده است");
    mina.Tap({"Popup_Message/confirm", "homeTab", "claimSingle"});
    EXPECT_TRUE(mina.ComesToSay(GemsInWallet, ToText(gems + 40)));
    EXPECT_EQ(omid.Ask(GemsInWallet), ToText(gems));
}

}  // namespace
}  // namespace dezaz::shop
