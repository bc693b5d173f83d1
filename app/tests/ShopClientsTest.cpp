#include "app/testing/RemoteClient.h"
#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/host/Driver.h"
#include "engine/scene/Scene.h"
#include "shop/packages/navigation/TabNavigationUnityController.h"

namespace dezaz::shop {
namespace {

std::string GemsInWallet() {
    return ToText(data::Wallet().AmountOf("gem"));
}

// The page may scroll to a new package by itself meanwhile.
void BuyLastPiece(RemoteClient& client) {
    const auto bringIntoReach = []() -> std::string {
        SceneObject* card = Scene::FindObject("package303");
        if (!card) return "no card";
        auto& tabs = *Scene::Find<packages::TabNavigationUnityController>();
        if (!Driver::IsWithinReach(*card->Find("purchaseButton"))) return tabs.NavigateToRect(*card), "scrolling";
        return "there";
    };
    ASSERT_TRUE(client.ComesToSay(bringIntoReach, "there"));
    client.Tap({"package303/purchaseButton", "shopPackageUnityView/purchaseButton"});
}

TEST(ShopClientsTest, StockThatOneBuysIsGoneForTheOtherAndAGiftForMoneyArrives) {
    setenv("DEZAZ_POPUPS", "0", true);
    ChildProcess standIns{"dezaz_standin", {"--port", "0"}};
    const std::string backend = ReadBackendAddress(standIns);
    RemoteClient omid(backend, "Omid"), mina(backend, "Mina");
    for (RemoteClient* client : {&omid, &mina}) client->Tap({"shopTab", "currency-section-tab"});
    const int gems = ParseInt(mina.Ask(GemsInWallet)).value();

    omid.Tap({"modeButton", "gifting-shop-mode"});
    omid.Fill("velkorIdInputField/input", mina.Ask([] { return data::Field<data::VelkorID>().value; }));
    omid.Tap({"confirmButton", "package1/purchaseButton", "Popup_Message/confirm", "pay"});
    omid.Tap({"Popup_ShowSentGiftSuccessfully/backdrop", "cancelGifting"});
    BuyLastPiece(omid);
    ASSERT_TRUE(omid.ComesToSay([] { return ToText(Driver::IsShown("package303/soldOutBanner")); }, ToText(true)));

    BuyLastPiece(mina);
    ASSERT_TRUE(mina.ComesToSay([] { return ToText(Driver::IsShown("موجودی این بسته تمام شده است")); }, ToText(true)));
    mina.Tap({"Popup_Message/confirm", "homeTab", "claimSingle"});
    EXPECT_TRUE(mina.ComesToSay(GemsInWallet, ToText(gems + 40)));
    EXPECT_EQ(omid.Ask(GemsInWallet), ToText(gems));
}

}  // namespace
}  // namespace dezaz::shop
