/*
 * Drives the main menu as a player would, against a scripted backend, and checks the labels,
 * popups, stored fields and sent requests that follow. A test logs in with StartAsGuest and, where
 * it has changed answers, profile values or services since then, calls ReturnToMenu so that the
 * page is built anew and picks them up. RunFor gives animations and countdowns their time, and
 * AwaitReplies waits for the backend. The scripted answers, the service locator and the stored
 * data fields are the state that a test shares with the page.
 */
#include "app/testing/ClientTest.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "data/store/OwnPlayerId.h"
#include "engine/device/Device.h"
#include "engine/device/KeyValueStore.h"
#include "engine/graphics/Label.h"
#include "engine/loop/Application.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/standin/Configuration.h"
#include "foundation/ui/BasePopup.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/matchentry/MetaUtilitty.h"
#include "meta/notifications/LiveNotifyResponseCache.h"
#include "meta/supporters/UnusedBanners.h"
#include "shop/feature/ShopFeatureSwitches.h"
#include "shop/feature/ShopMenuContracts.h"

namespace dezaz::meta {
namespace {

using data::Field;
using foundation::Events;
using foundation::ServiceLocator;

// All the features that the page leads to; it notes what it is asked.
struct FeaturesDouble final : Object, UnusedBannersService, shop::ReceivedGiftsControllerService {
    // Offers two banners, of which HasDraft claims only the first, so each branch of the page's
    // choice has a case.
    Task<std::vector<int>> Request(std::string) override { co_return std::vector{1, 2}; }
    bool HasDraft(int id) const override { return id == 1; }
    void PresentWithDraftData(int id) override { calls += Format("banner{} ", id); }
    void ShowReceivedGiftIfAny() override { calls += "gift "; }

    // Hands over the notes and empties them, so that the next check sees just the calls made
    // since.
    std::string Take() { return std::exchange(calls, ""); }
    std::string calls;
};

struct HomePageTest : ClientTest {
    // As after a match.
    void ReturnToMenu(bool autoStartMatch = false) {
        foundation::SceneController().RequestToChangeSceneToMeta(autoStartMatch);
        Step(3);
        AwaitMainMenu();
    }
    // Puts the double in place of the registered banner service. The locator's shared pointer
    // keeps it alive, so the returned reference must not be used once the double is unregistered.
    // Call this before ReturnToMenu, which makes the page look its services up again.
    FeaturesDouble& AddFeatures() {
        const auto features = std::make_shared<FeaturesDouble>();
        ServiceLocator::UnRegister<UnusedBannersService>();
        ServiceLocator::Register(features);
        return *features;
    }
    // Changes the player's record on the backend and not the client's fields, so it shows once the
    // profile is loaded again.
    void SetInProfile(const char* member, JsonNode value) {
        backend.Lock()->players.Get(data::OwnPlayerId()).Set(member, std::move(value));
    }
    std::string Text(std::string_view label) { return Get<Label>(label).Text(); }

    // Builds a match type whose discount window opened 50 seconds ago by the server's clock. Slot
    // 1, with 99 percent, lasts just those 50 seconds and is over; slot 2 follows it with the
    // given percentage and duration. The slots are listed in reverse, so a reader that trusts the
    // list order instead of the index gets the wrong one.
    static JsonNode Discounted(const char* name, int percent, int seconds) {
        const JsonNode slots =
            JsonNode::Array({JsonNode{{"index", 2}, {"duration_seconds", seconds}, {"discount_percent", percent}},
                             JsonNode{{"index", 1}, {"duration_seconds", 50}, {"discount_percent", 99}}});
        const JsonNode window{{"start_time_timestamp", MetaUtilitty::GetTimeUtcBasedOnServer() - 50}, {"slots", slots}};
        // The price has a fraction to show that it is cut off: the label must read 70 and not 71.
        return {{"name", name}, {"entry_cost", {{"amount", 70.9}}}, {"current_discount_window", window}};
    }
};

TEST_F(HomePageTest, ThePlayButtonAsksTheAgeOnce) {
    StartAsGuest();
    EXPECT_TRUE(foundation::Flags().IsMainMenuLoaded);
    RunFor(3.1);
    SavePicture("Home");

    Player().Tap("شروع بازی");
    RunFor(0.6);
    // Neither the no button, a tap elsewhere nor the back key may do away with the question, since
    // yesButton must still be there to tap afterwards.
    Player().Tap(Driver::PlaceOf(Player().WaitFor("noButton")));
    Player().Tap(Vec2{20, 300});
    Player().Back();
    RunFor(2);
    SavePicture("Home-age");
    Player().Tap("yesButton");
    AwaitReplies();
    // Yes is stored as code 2; the field is read after the replies are in.
    EXPECT_EQ(Field<data::AgeClassificationCode>().value, 2);
    RunFor(0.6);
    Player().Tap("closeButton");
    // With the age known, the same button leads on to withGodButton without asking again.
    Player().Tap("شروع بازی");
    Player().WaitFor("withGodButton", 1);
}

TEST_F(HomePageTest, TheBackKeyAsksBeforeLeaving) {
    StartAsGuest();
    Player().Back();
    // The button labelled "انصراف" stays in the game, while the object named "cancel" is the one
    // that quits, so the two must not be mixed up.
    Player().Tap("انصراف");
    RunFor(0.5);
    EXPECT_FALSE(Global<Application>().quitRequested);
    Player().Back();
    Player().Tap("cancel");
    EXPECT_TRUE(Global<Application>().quitRequested);
}

TEST_F(HomePageTest, TheRibbonShowsTheLargerDiscountUntilItEnds) {
    // With the god mode unavailable, its 30 percent must not count, or the ribbon would still be
    // there after 42 seconds. The 80 percent of "simple" must not show either. That leaves the
    // offer whose slot ends after 40 seconds.
    SetConfigurationEntry(*backend.Lock(), "god_active_v3", {{"isAvailable", false}});
    backend.AnswerAlways("/api/match/type/", JsonNode::Array({Discounted("server_authoritative_god", 30, 90000),
                                                              Discounted("server_authoritative", 30, 40),
                                                              Discounted("simple", 80, 90000)}));
    StartAsGuest();
    const size_t requests = backend.Requests("/api/match/type/").size();
    ReturnToMenu();
    // Coming back must make do with the match types already loaded, so the number of requests
    // stays the same.
    EXPECT_EQ(backend.Requests("/api/match/type/").size(), requests);
    EXPECT_EQ(Text("startMatchButtonCost"), "۷۰x");
    EXPECT_EQ(Text("discountRibbonPercentLabel"), "۳۰%");
    RunFor(42);
    EXPECT_FALSE(IsShown("discountRibbonContainer"));
}

TEST_F(HomePageTest, ThePageComesUpWhenEveryRequestFails) {
    StartAsGuest();
    // The refusals begin after the login, because the last path needs the player's id, which the
    // login provides.
    for (const std::string& path :
         {std::string("/api/player/wallet/"), std::string("/api/event/"), std::string("/api/common/configuration/"),
          Format("/api/player/{}/", Field<data::ID>().value)}) {
        backend.AnswerAlways(path, standin::Reply::Refusal(500, "down"));
    }
    ReturnToMenu();
    Player().WaitFor("xpPresentation", 2);
    // A failed load must take the loading overlay away too, or it would cover the page for good.
    EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());
}

TEST_F(HomePageTest, TheBarCatchesUpOverSeveralLevels) {
    // Level n takes n times 100 points. 450 less 100 and 200 leaves 150 of 300 on level 3, 600 is
    // exactly the start of level 4, and 20 brings the bar back down to level 1.
    const std::tuple<int, int, const char*> gains[] = {{450, 3, "۱۵۰/۳۰۰"}, {600, 4, "۰/۴۰۰"}, {20, 1, "۲۰/۱۰۰"}};
    StartAsGuest();
    for (const auto& [xp, level, progress] : gains) {
        SetInProfile("maturity", xp);
        ReturnToMenu();
        RunFor(5);
        EXPECT_EQ(Text("progressionText"), progress);
        EXPECT_EQ(Field<data::Xp>().value, xp);
        EXPECT_EQ(Field<data::Level>().value, level);
    }
}

TEST_F(HomePageTest, TheNameIsAskedBeforeANewOfferAndLeadsToTheAvatar) {
    StartAsGuest();
    foundation::Flags().IsFirstTimeGettingOccasionalOffer = true;
    // The automatic start asks whether match type 1 may be joined, and this answers that one
    // request.
    backend.AnswerOnce("/api/match/type/1/can_join/", JsonNode::Object());
    ReturnToMenu(true);
    EXPECT_FALSE(IsShown("Popup_SpecialOffer")) << "the next match comes first";

    // The backend's record and the client's own field are set alike, so that loading the profile
    // again does not bring back another name.
    SetInProfile("profile_name", "");
    Field<data::ProfileName>().SetValue("");
    Field<data::IsThisUsersFirstGameplaySession>().SetValue(0);
    ReturnToMenu();
    Player().Tap("profileNameInputField");
    Player().Type("سارا");
    Player().Tap("acceptRules");
    Player().Tap("saveName");
    Player().WaitFor("confirmAvatar");
    RunFor(1);
    // The offer waits behind the avatar choice and comes up after the two presses of Back below.
    EXPECT_FALSE(IsShown("Popup_SpecialOffer"));
    Player().Back();
    Player().Back();
    Player().WaitFor("Popup_SpecialOffer", 3);
}

TEST_F(HomePageTest, WhatTheServerSwitchesOnGetsItsIcon) {
    const std::string media = backend.Address() + "/media/icons/";
    const JsonNode offer{{"image", {{"icon_title", "حراج یلدا"}, {"presenter_url", media + "money-bag.png"}}}};
    const JsonNode ad{{"ad_sound_url", "https://ads.example/a.ogg"}};
    backend.AnswerAlways("/v1/api/shop/package/occasional/", JsonNode::Array({offer}));
    backend.AnswerAlways(
        "/api/event/",
        JsonNode::Array({JsonNode{{"id", 1}, {"name", "لیگ شبانه"}, {"config", {{"icon_url", media + "swords.png"}}}},
                         JsonNode{{"id", 1}, {"name", "جام بزرگ قهرمانان زمستان"}}}));
    // The switches are set before the login, as this test does not load the page a second time.
    SetConfigurationEntry(*backend.Lock(), "features_active_list", {{"referral", true}, {"occasional", true}});
    SetConfigurationEntry(*backend.Lock(), "advertiesement_sound", ad);
    SetConfigurationEntry(*backend.Lock(), "sponsored_ad", ad);
    SetConfigurationEntry(*backend.Lock(), "god_active_v3", {{"isActive", true}, {"isAvailable", true}});
    StartAsGuest();
    RunFor(1);
    SavePicture("Home-full");

    // The event and the offer are found by the titles that the backend gave them.
    EXPECT_TRUE(IsShown("ReferralIcon") && IsShown("لیگ شبانه") && IsShown("حراج یلدا"));
    EXPECT_TRUE(IsShown("SponsoredOfferIcon"));
    EXPECT_FALSE(IsShown("priceBadge"));
    EXPECT_EQ(Device::Preferences().GetString("SoundUrl"), "https://ads.example/a.ogg");
    // The purchase event alone must remove the offer's icon, without a reload.
    Events().Propagate(shop::OccasionalSpecialOfferPurchaseSucceeded(), nullptr);
    EXPECT_FALSE(IsShown("حراج یلدا"));
    backend.AnswerOnce("/api/lucky_wheel/", standin::Reply::Refusal(400));
    Player().Tap("luckyWheelIcon");
    Player().WaitFor("خطا در جمع اوری داده ها");
}

TEST_F(HomePageTest, GiftedBannersWithoutADraftAreOffered) {
    StartAsGuest();
    FeaturesDouble& features = AddFeatures();
    ReturnToMenu();
    // Banner 1 is passed over for its draft. The exact text also proves that banner 2 is presented
    // once and that no gift is shown.
    EXPECT_EQ(features.Take(), "banner2 ");
}

TEST_F(HomePageTest, ASpectatorLinkAsksForItsMatch) {
    StartAsGuest();
    Device::Links().activated.Emit("dravok://game?spectate_match?match!m1");
    RunFor(2);
    AwaitReplies();
    // The match id is what follows the last exclamation mark of the link, here m1.
    EXPECT_EQ(backend.Requests("/api/match/m1/can_spectate/").size(), 1u);
    EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());
}

TEST_F(HomePageTest, ComingHomeBringsTheShopBadgeAndTheGiftsBack) {
    StartAsGuest();
    FeaturesDouble& features = AddFeatures();
    ReturnToMenu();
    ServiceLocator::Find<shop::GiftingFeatureActivationService>().SetFeatureActivationState(true);
    // Throws away the notes from ReturnToMenu, so that the last check sees only what leaving the
    // shop calls.
    features.Take();
    // A shop without cards leaves the new packages unseen.
    backend.AnswerOnce("/api/shop/section/", JsonNode::Object());
    Player().Tap("shopTab");
    AwaitReplies();
    RunFor(2.5);
    // The badge is hidden while the shop is open, even though packages remain unseen.
    EXPECT_FALSE(IsShown("shopBadge"));

    LiveNotifications().MarkNotificationAsSeen("shop:1");
    Player().Back();
    RunFor(2.5);
    EXPECT_EQ(Text("shopBadgeCount"), "۱");
    EXPECT_EQ(features.Take(), "gift ");

    for (int press = 0; press < 50; ++press) Player().Tap("hiddenButton");
    // The event is sent here without opening the shop tab, and the badge must stay.
    Events().Propagate(foundation::micro_events::VisitShopPage(), nullptr);
    EXPECT_TRUE(IsShown("shopBadge"));
}

}  // namespace
}  // namespace dezaz::meta
