/*
 * Plays through the menu's header, side menu and profile card as a player would, against a backend
 * whose next answer a test can replace. The fixture first loads a player and opens the menu, so a
 * test body starts with both in place. Tests then write to the data store, tap objects by name or
 * visible text, or queue a refusal with AnswerOnce. Replies and animations take time, so
 * AwaitReplies, WaitFor or RunFor often stand between an action and the check that depends on it.
 */
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "data/user/model/UserAttributes.h"
#include "data/user/services/UserServices.h"
#include "engine/device/RecordingDevice.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Resources.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/FeatureInitBufferService.h"
#include "foundation/ui/BasePopup.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "foundation/ui/navigation/PagesHolderAndNavigator.h"
#include "foundation/ui/testing/MenuTest.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/menu/MetaHUDController.h"
#include "meta/menu/OwnProfile.h"

namespace dezaz::meta {
namespace {

struct MetaHudTest : foundation::MenuTest {
    MetaHudTest() {
        // The player comes first, so that the menu opens over a filled data store.
        LoadPlayer();
        OpenMenu();
    }

    // Logging out unregisters the controller, so it is looked up on use rather than kept.
    static MetaHUDController& Hud() { return foundation::ServiceLocator::Find<MetaHUDController>(); }
    static void SetWallet(int coins, int gems) {
        foundation::ServiceLocator::Find<data::WalletInitializerService>().InitializeCurrencies(
            {{1, "coin", coins}, {2, "gem", gems}});
        // The event goes out after the amounts are in place, so a listener that reads the wallet
        // finds the new ones.
        foundation::Events().Propagate(foundation::WalletDataWasUpdated(), nullptr);
    }
    std::string Coins() { return Get<Label>("coinSection/label").Text(); }
};

TEST_F(MetaHudTest, FollowsTheStoreWithoutARequestAndKeepsTheAccountId) {
    const auto& fetcher = foundation::ServiceLocator::Find<data::UserModelAttributeFetcherService>();
    // Read before the store changes, to show below that a new name, avatar and cup count leave the
    // identifier as it was.
    const std::string accountId = fetcher.FetchFirst<data::UserProfile>()->GetOrganizationID();
    SavePicture("Meta");
    data::Field<data::ProfileName>().SetValue("شهروند بسیار بسیار بی‌گناه Sara_98");
    data::Field<data::AvatarID>().SetValue("4");
    data::Field<data::CupCount>().SetValue(1234567);
    SetWallet(123456789, 987654);
    Step();

    // Numbers appear in Persian digits with a separator per thousand: 1234567 cups read ۱٬۲۳۴٬۵۶۷.
    EXPECT_TRUE(IsShown("شهروند بسیار بسیار بی‌گناه Sara_98") && IsShown("۱٬۲۳۴٬۵۶۷") &&
                IsShown("۹۸۷٬۶۵۴"));
    EXPECT_NE(accountId, "");
    EXPECT_EQ(fetcher.FetchFirst<data::UserProfile>()->GetOrganizationID(), accountId);
    SavePicture("Meta-long");
}

TEST_F(MetaHudTest, CountsUpWhileRefreshesAreSuspended) {
    OpenMenu();
    SetWallet(100, 0);
    Hud().SetCurrencyRefreshSuspended(false);
    Hud().SetCurrencyRefreshSuspended(true);
    // While refreshes are suspended, the 300 reaches the wallet but not the label, which stays at
    // 100.
    SetWallet(300, 0);
    // The label counts on from what it shows: 100 + 50 = 150, not 350. The 7 tickets must leave
    // the coins alone.
    Hud().IncreseCoinOrGemCount(50, "coin", true);
    Hud().IncreseCoinOrGemCount(7, "ticket", true);
    EXPECT_EQ(Coins(), "۱۵۰");

    // Once the suspension is lifted, an update replaces the counted 150 with the wallet's 300.
    Hud().SetCurrencyRefreshSuspended(false);
    Hud().UpdateHUDData();
    EXPECT_EQ(Coins(), "۳۰۰");
}

TEST_F(MetaHudTest, TheHeaderLeadsToThePages) {
    foundation::ServiceLocator::Find<foundation::FeatureInitBufferService>().MarkReady(
        foundation::feature_keys::shopConfiguration);
    // The second tap is made from the shop, so the header has to work away from the home page too.
    for (const auto& [target, page] :
         {std::pair{"gemSection/add", foundation::GamePages::SHOP}, {"trophies", foundation::GamePages::LEADERBOARD}}) {
        Player().Tap(target);
        Player().WaitUntilGone("Popup_Loading");
        RunFor(2.5);
        EXPECT_EQ(foundation::PagesHolderAndNavigator::CurrentPageIndex(), static_cast<int>(page));
    }
    // Back on the leaderboard leads home, not to the shop visited before it.
    Player().Back();
    EXPECT_EQ(foundation::PagesHolderAndNavigator::CurrentPageIndex(), static_cast<int>(foundation::GamePages::HOME));
}

TEST_F(MetaHudTest, EveryWayOutClosesTheMenu) {
    data::Field<data::VideoTutorialLink>().SetValue("https://video.example/learn");
    const auto refresh = [&] {
        Player().Tap("updateData");
        AwaitReplies();
    };
    // The order matters in two places: the loop takes its picture on the first entry, and a
    // failure prints the entry's index, from 0 for the back key to 7 for the dismissed logout.
    const Action waysOut[] = {
        [&] { Player().Back(); },
        [&] { Player().Tap("closeMenu"); },
        [&] { Player().Tap(Vec2{1000, 1200}); },
        [&] { foundation::Events().Propagate(foundation::GoToHomeEvent(), nullptr); },
        [&] { Player().Tap("videoTutorialOption"); },
        refresh,
        [&] {
            // A refresh that the server refuses must close the menu as well. The refusal is queued
            // inside the action, so that the plain refresh before it does not use it up.
            backend.AnswerOnce(Format("/api/player/{}/", data::Field<data::ID>().value),
                               standin::Reply::Refusal(500, "down"));
            refresh();
        },
        [&] {
            Player().Tap("logout");
            // The button with this text turns the logout down, and after it neither the question
            // nor the menu may stay open.
            Player().Tap("انصراف");
        },
    };
    for (const Action& leave : waysOut) {
        Player().Tap("menuButton");
        RunFor(0.6);
        if (&leave == waysOut) SavePicture("Meta-menu");
        leave();
        RunFor(0.6);
        EXPECT_EQ(foundation::Popups().GetOpenPopupCount(), 0) << &leave - waysOut;
    }
    // Of the eight ways out just the video entry opens an address, and it does so once.
    EXPECT_EQ(RecordingDevice::Current().openedUrls, std::vector<std::string>{"https://video.example/learn"});
}

TEST_F(MetaHudTest, TheMenuMakesWayForThePopupsOfItsEntries) {
    for (const auto& [entry, popup] : {std::pair{"settings", "Popup_UserCostumeSettings_Settings"},
                                       {"rules", "Popup_Rules"},
                                       {"reportReasons", "Popup_BanInformations"},
                                       {"textTutorial", "Popup_Tutorial"}}) {
        Player().Tap("menuButton");
        Player().Tap(std::string("entries/") + entry);
        RunFor(0.6);
        // The entry's popup replaces the menu instead of lying over it.
        EXPECT_TRUE(IsShown(popup) && !IsShown("HamburgerMenu")) << entry;
        // Closes the popup, so that the next round can reach the menu button again.
        Player().Back();
    }
}

TEST_F(MetaHudTest, LoggingOutLeavesTheAccount) {
    Player().Tap("menuButton");
    Player().Tap("logout");
    RunFor(0.5);
    SavePicture("Meta-logout");
    // Tapping the object named cancel goes through with the logout, as the checks below show. The
    // test of the ways out turns it down by tapping a button's text instead.
    Player().Tap("cancel");
    Step(2);
    EXPECT_EQ(Scene::Name(), "PhoneSignupVerification");
    EXPECT_EQ(data::Field<data::ID>().value, "");
    EXPECT_FALSE(foundation::ServiceLocator::TryFind<MetaHUDController>());
}

TEST_F(MetaHudTest, AFailedMatchHistoryCanOnlyBeTriedAgain) {
    // Only the first request is refused, so the retry below gets the usual answer.
    backend.AnswerOnce("/api/match/result/history/", standin::Reply::Refusal(500, "down"));
    Player().Tap("menuButton");
    Player().Tap("matchHistory");
    Player().WaitFor("تلاش دوباره");
    // The back key must not dismiss the message: the retry button is still there to be tapped
    // afterwards.
    Player().Back();
    Player().Tap("تلاش دوباره");
    Player().WaitFor("MatchHistoryPopup");
    RunFor(0.6);
    // One open popup means that the history is there and the retry message is gone.
    EXPECT_EQ(foundation::Popups().GetOpenPopupCount(), 1);
}

TEST_F(MetaHudTest, TheProfileOpensOnlyWithBothListsOfAchievements) {
    // With one list refused, the first attempt ends in the error message and must not count as an
    // opening. The refusal is then used up, and the second attempt succeeds.
    backend.AnswerOnce("/api/match/achievement/", standin::Reply::Refusal(500, "down"));
    int openings = 0;

    OpenOwnProfile(&Hud(), [&] { ++openings; });
    Player().WaitFor("خطا در دریافت اطلاعات");
    OpenOwnProfile(&Hud(), [&] { ++openings; });
    AwaitReplies();

    RunFor(0.6);
    // Stops the test on failure, because the label read next is part of the opened card.
    ASSERT_EQ(openings, 1);
    EXPECT_EQ(Get<Label>("Popup_Profile/profileName").Text(), data::Field<data::ProfileName>().value);
    EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());
}

}  // namespace

}  // namespace dezaz::meta
