/*
 * Drives two client processes by taps against one backend process and checks that what one player
 * does in the shop reaches the other. The free functions are handed to a client through Ask and
 * Await, read its scene or wallet there, and answer in text for the test to compare. Each test
 * starts its own backend and reads its address before making the clients, so stock and accounts
 * are not shared between tests.
 */
#include "app/testing/PlayerSteps.h"
#include "data/services/wallet/Wallet.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/host/Targets.h"
#include "engine/scene/Scene.h"
#include "standin/holdings/Currencies.h"

namespace dezaz::shop {
namespace {

constexpr int lastPiece = 303, firstAvatarPackage = 100;

std::string GemsInWallet() {
    return ToText(data::Wallet().AmountOf("gem"));
}

TEST(ShopClientsTest, StockThatOneBuysIsGoneForTheOtherAndAGiftForMoneyArrives) {
    setenv("DEZAZ_POPUPS", "0", true);
    ChildProcess standIns{"dezaz_standin", {"--port", "0"}};
    const std::string backend = ReadBackendAddress(standIns);
    RemoteClient omid(backend, "Omid"), mina(backend, "Mina");
    for (RemoteClient* client : {&omid, &mina}) client->Tap({"shopTab", "currency-section-tab"});
    // Mina's opening sum serves both checks at the end: hers must have grown by 40, and Omid's
    // must equal it. The second relies on both new players starting with the same number of gems
    // and on Omid's purchases taking none of his.
    const int gems = ParseInt(mina.Ask(GemsInWallet)).value();

    steps::GiveFortyGems(omid, mina);
    steps::Buy(omid, lastPiece);
    // The banner shows that Omid's purchase has gone through. Without this wait the two purchases
    // could overlap and Mina might get the last piece.
    omid.AwaitShown("package303/soldOutBanner");

    steps::Buy(mina, lastPiece);
    mina.AwaitShown("موجودی این بسته تمام شده است");
    mina.Tap({"Popup_Message/confirm", "homeTab", "claimSingle"});
    EXPECT_TRUE(mina.ComesToSay(GemsInWallet, ToText(gems + 40)));
    EXPECT_EQ(omid.Ask(GemsInWallet), ToText(gems));
}

// The day's first avatar.
std::string PackageWithAvatar() {
    // Counts up from 100 to the first package in the scene. The search ends only at a package that
    // is there, so the daily section has to be open before this is asked.
    int id = firstAvatarPackage;
    while (!Scene::FindObject(Format("package{}", id))) ++id;
    return ToText(id);
}

// In the same row, card or seat as that name; the front-most when there are several.
std::string AvatarBeside(const std::string& name) {
    const std::vector<SceneObject*> labels = FindTargets(name);
    // Climbs from the label towards the root and stops at the first object with an avatar picture
    // below it, so the nearest one wins over those of other rows. With no label, or no avatar on
    // the way up, the answer is "none".
    for (const SceneObject* place = labels.empty() ? nullptr : labels.front(); place; place = place->Parent()) {
        for (const Image* image : place->GetComponentsInChildren<Image>()) {
            const std::string& sprite = image->GetSprite().Name();
            if (sprite.starts_with("avatars/")) return sprite;
        }
    }
    return "none";
}

// The popup must be in the scene when this is asked, so the test awaits Popup_Profile first. A
// figure whose skeleton has not been set yet counts as "none".
std::string FigureOnCard() {
    const SkeletonGraphic* figure = Scene::FindObject("Popup_Profile")->GetComponentInChildren<SkeletonGraphic>();
    return figure && figure->Skeleton() ? figure->Skeleton()->name : "none";
}

TEST(ShopClientsTest, OthersSeeTheAvatarThatAPlayerHasBoughtAndChosen) {
    setenv("DEZAZ_POPUPS", "0", true);
    ChildProcess standIns{"dezaz_standin", {"--port", "0"}};
    const std::string backend = ReadBackendAddress(standIns);
    RemoteClient omid(backend, "Omid"), mina(backend, "Mina");
    for (RemoteClient* client : {&omid, &mina}) steps::AwaitMenu(*client);
    omid.Tap({"shopTab", "daily-section-tab"});
    const int package = *ParseInt(omid.Ask(PackageWithAvatar));
    // Packages and avatars are numbered in step: package 102 holds the avatar freeAvatarCount + 3,
    // the third after the free ones.
    const int avatar = standin::freeAvatarCount + 1 + package - firstAvatarPackage;
    steps::Buy(omid, package);
    omid.AwaitShown("برای دریافت ضربه بزن");
    // The avatar's number also decides the section: an odd one is looked for under "آقایان", an
    // even one under "بانوان".
    omid.Tap({"tapCatcher", "playerAvatar", "تغییر چهره", avatar % 2 ? "آقایان" : "بانوان"});
    omid.Tap({Format("avatar_{}", avatar), "confirmAvatar", "Popup_Profile/closeButton"});

    for (RemoteClient* client : {&omid, &mina}) client->Tap({"socialTab"});
    steps::BecomeFriends(omid, mina);
    const std::string sprite = Format("avatars/{}", avatar);
    // The sprite has to turn up at Mina's three times: beside the name in the friend list, as the
    // figure on the profile card, and at last in the private room.
    mina.Await(AvatarBeside, "Omid", sprite);
    mina.TapInRowOf("Omid", "FriendTabItem");
    mina.AwaitShown("Popup_Profile");
    mina.Await(FigureOnCard, sprite);
    mina.Tap({"Popup_Profile/closeButton"});
    for (RemoteClient* client : {&omid, &mina}) client->Tap({"homeTab", "roomButton", "skipTour"});
    steps::BuyPrivateRoom(omid, "Evening");
    mina.Fill("searchInput", "Even");
    mina.Tap({"searchButton"});
    steps::JoinPrivateRoom(mina, "Evening");
    mina.Await(AvatarBeside, "Omid", sprite);
}

}  // namespace
}  // namespace dezaz::shop
