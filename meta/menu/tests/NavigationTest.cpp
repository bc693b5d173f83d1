/*
 * Checks how the menu slides between pages, when it is locked and who gets the back key, on a
 * small scene written as markup. Its pages are ProbePage objects, which count calls and can delay
 * or fail a change when a test asks for it. A tap, event or key reaches the navigator, which calls
 * on the page it leaves and the page it enters, stays locked meanwhile and unlocks when the change
 * is done. DefineMenu has to run before OpenMenu, which loads the scene as it is defined by then.
 */
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/Popup_Message.h"
#include "data/user/tags/ClanActivationService.h"
#include "engine/base/Lists.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Resources.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "foundation/ui/navigation/PagesHolderAndNavigator.h"
#include "foundation/ui/navigation/SinglePageController.h"
#include "foundation/ui/testing/MenuTest.h"
#include "meta/menu/NavigationController.h"
#include "social/clans/ClanDataGetterRequesterService.h"

namespace dezaz::meta {
namespace {

// A page that a test steers through its public fields. With isSlow it keeps the callback of
// PrepareState in answer until the test calls it; with isBroken it throws both on entering and on
// leaving.
struct ProbePage final : foundation::SinglePageController {
    void PrepareState(Action onPrepared) override {
        SetIsFocused(true);
        Expect(!isBroken, "broken page");
        // Both branches of the conditional must be void, hence the cast around the assignment.
        isSlow ? void(answer = onPrepared) : onPrepared();
    }
    void OnBeforeStateChange(Action onFinished) override {
        SetIsFocused(false);
        // A broken page throws before it calls back, so the navigator has to carry on without
        // hearing from it.
        Expect(!isBroken, "broken page");
        onFinished();
    }
    void OnBackButtonPressed() override { ++backPresses; }
    void GoToSection() override { ++sectionCalls; }

    bool isSlow = false, isBroken = false;
    Action answer;
    int backPresses = 0, sectionCalls = 0;
};
// Lets the scene markup attach a ProbePage by its class name.
REFLECT(ProbePage, Base(foundation::SinglePageController))

// The menu's navigation around pages that only count.
struct NavigationTest : foundation::MenuTest {
    NavigationTest() { DefineMenu("ProbePage"); }

    // Writes a scene with one page for each GamePages value, named p0, p1 and so on after its
    // number, and with bar items just for the pages up to LEADERBOARD. Only the class of the last
    // page can be chosen, so the indexes that PageOf uses stay valid for the pages before it.
    static void DefineMenu(std::string_view lastPageClass) {
        std::string pages, items;
        for (const foundation::GamePages page : EnumValues<foundation::GamePages>()) {
            const bool isLast = page == foundation::GamePages::SERVER_AUTHORITATIVE_MATCHMAKING;
            pages += Format(R"(<MenuPage name="p{}" with="{}"/>)", static_cast<int>(page),
                            isLast ? lastPageClass : "ProbePage");
            if (page > foundation::GamePages::LEADERBOARD) continue;
            // The clan item starts inactive, so it shows only if the menu itself turns it on.
            items += Format(R"(<NavigationItem name="{0}" text="{0}" refrencePage="{0}" active="{1}"
                               navigationController="navigation"/>)",
                            EnumName(page), page == foundation::GamePages::CLAN ? "false" : "true");
        }
        // The blocker's canvas sorts above the bar, 2 over 1, so while active it covers the bar's
        // items. The names in pages and navItems must match those given to the pages and items
        // above.
        Resources::Define("Scenes/Meta", Format(R"(<Scene><Object><Camera name="camera"/>{}
            <Canvas name="hud" sortingOrder="1"><Row anchor="fill-bottom" height="200" align="Stretch" expand="true">{}</Row></Canvas>
            <Canvas sortingOrder="2"><Image name="blocker" anchor="fill"/></Canvas>
            <PagesHolderAndNavigator name="navigation" with="NavigationController" pageHolderRefrence="."
              pages="p0, p1, p2, p3, p4, p5, p6, p7" navItems="SHOP, SOCIAL, HOME, CLAN, LEADERBOARD"
              mainCamera="camera" HUDAndNavigationGameObject="hud" touchBlockerObject="blocker"/>
            </Object><PopupCanvas/></Scene>)",
                                                pages, items));
    }

    static ProbePage& PageOf(foundation::GamePages page) {
        // Relies on FindAll listing the pages in the order of the markup, where a page's number is
        // its place. With another class at p7, p0 to p6 keep their indexes.
        return *Scene::FindAll<ProbePage>()[static_cast<int>(page)];
    }
    static bool IsLocked() { return Scene::Find<foundation::PagesHolderAndNavigator>()->IsNavigationLocked(); }
    static bool IsOnShow(foundation::GamePages page) {
        // The lock must be off, the index must name the page and the camera must be within half a
        // unit of its centre. The index alone would not tell a finished slide from one under way.
        return !IsLocked() && foundation::PagesHolderAndNavigator::CurrentPageIndex() == static_cast<int>(page) &&
               std::abs(Camera::View().Center().x - PageOf(page).GetTransform().WorldPosition().x) < 0.5f;
    }
    static void Raise(const foundation::GameEvent& event) { foundation::Events().Propagate(event, nullptr); }
};

TEST_F(NavigationTest, SlidesForTheTimeOfTheDistanceAndCallsTheHookOnce) {
    OpenMenu();
    ASSERT_TRUE(IsOnShow(foundation::GamePages::HOME));
    Player().Tap("SHOP");
    ASSERT_TRUE(RunUntil([] { return IsOnShow(foundation::GamePages::SHOP); }));
    // The hook is set only after the shop is reached, so that first change stays out of its count.
    int hookCalls = 0;
    foundation::PagesHolderAndNavigator::SetOnNavigatePage([&] { ++hookCalls; });

    Raise(foundation::GoToLeaderboardEvent());
    // From the first bar item to the last the slide covers four pages. It is still under way after
    // 1.05 s and has arrived by 1.05 + 1.1 = 2.15 s.
    RunFor(1.05);
    EXPECT_EQ(PageOf(foundation::GamePages::LEADERBOARD).sectionCalls, 0);
    RunFor(1.1);
    EXPECT_EQ(PageOf(foundation::GamePages::LEADERBOARD).sectionCalls, 1);
    // GoToSection is called before the lock is lifted, which follows within the next 0.1 s.
    EXPECT_TRUE(IsLocked());
    RunFor(0.1);
    EXPECT_TRUE(IsOnShow(foundation::GamePages::LEADERBOARD));

    Player().Tap("HOME");
    RunFor(2);
    // Two changes came after the hook was set, but it ran for just one of them.
    EXPECT_EQ(hookCalls, 1);
}

TEST_F(NavigationTest, MatchmakingHidesTheBarAndTheWayHomeBringsItBack) {
    OpenMenu();
    // Page 6 lies beyond the bar's items, so the test enters it by event.
    Raise(foundation::ChangePageEvent(6));
    RunFor(3);
    EXPECT_FALSE(IsShown("HOME"));

    foundation::SceneController().RequestToChangeSlideToMetaHome();
    RunFor(3);
    // After the return this press must reach the home page and not the matchmaking page just left.
    Player().Back();

    EXPECT_TRUE(IsOnShow(foundation::GamePages::HOME) && IsShown("HOME"));
    EXPECT_EQ(PageOf(foundation::GamePages::HOME).backPresses, 1);
    EXPECT_EQ(PageOf(foundation::GamePages::GODMODEMATCHMAKING).backPresses, 0);
}

TEST_F(NavigationTest, TheBackKeyServesAPopupOrThePageButNeverBoth) {
    OpenMenu();
    data::OpenMessagePopup().Setup("title", "text");
    // The message takes this press and closes, so the page's count stays at 0.
    Player().Back();
    EXPECT_EQ(foundation::Popups().GetOpenPopupCount(), 0);
    EXPECT_EQ(PageOf(foundation::GamePages::HOME).backPresses, 0);

    data::Overlay().StartShowingLoadingOverlay();
    // Under the loading overlay a press is neither passed to the page nor kept for later. Of the
    // two presses only the one after the overlay counts, which gives 1.
    Player().Back();
    data::Overlay().StopShowingLoadingOverlay();
    Player().Back();
    EXPECT_EQ(PageOf(foundation::GamePages::HOME).backPresses, 1);
}

TEST_F(NavigationTest, TheLatestRequestWinsAndFailuresDoNotBlock) {
    OpenMenu();
    // The shop holds back its answer, so the change to it is still locked after 5 s.
    PageOf(foundation::GamePages::SHOP).isSlow = true;
    Raise(foundation::GoToShopEvent());
    RunFor(5);
    EXPECT_TRUE(IsLocked());
    Raise(foundation::GoToLeaderboardEvent());
    // This late answer belongs to a change that has been overtaken, so it must not bring the shop
    // up.
    PageOf(foundation::GamePages::SHOP).answer();
    RunFor(3);
    EXPECT_TRUE(IsOnShow(foundation::GamePages::LEADERBOARD));

    // Pages run from 0 to 7, so 8 is the first number out of range, and the error reaches the
    // sender of the event.
    EXPECT_THROW(Raise(foundation::ChangePageEvent(8)), Error);
    // Both ends of the next change fail: the leaderboard throws as it is left, home as it is
    // prepared. The change still completes, and the two errors are collected for TakeExceptions
    // instead of ending the test.
    PageOf(foundation::GamePages::LEADERBOARD).isBroken = PageOf(foundation::GamePages::HOME).isBroken = true;
    Player().Tap("HOME");
    RunFor(3);
    EXPECT_TRUE(IsOnShow(foundation::GamePages::HOME));
    EXPECT_EQ(TakeExceptions().size(), 2u);
}

TEST_F(NavigationTest, PagesDoNotOverlapOnAWideScreen) {
    OpenMenu();
    Screen::SetSize(1536, 2048);
    Step(2);
    EXPECT_TRUE(IsOnShow(foundation::GamePages::HOME));
    // The clan page comes right after home, so this distance is the spacing of neighbouring pages
    // at the new screen size, with 1 unit of tolerance.
    EXPECT_NEAR(PageOf(foundation::GamePages::CLAN).GetTransform().WorldPosition().x - Camera::View().Center().x, 1440,
                1);
}

TEST_F(NavigationTest, TheBackKeyLeadsHomeFromAPageThatIsStillToCome) {
    // Replaces the scene that the constructor defined, so it has to come before OpenMenu.
    DefineMenu("ComingSoonPageController");
    OpenMenu();
    Raise(foundation::ChangePageEvent(static_cast<int>(foundation::GamePages::SERVER_AUTHORITATIVE_MATCHMAKING)));
    // The last page is no ProbePage here, so PageOf and IsOnShow cannot be used on it; the lifted
    // lock marks the arrival instead.
    ASSERT_TRUE(RunUntil([] { return !IsLocked(); }));
    Player().Back();
    EXPECT_TRUE(RunUntil([] { return IsOnShow(foundation::GamePages::HOME); }));
}

// Serves as both clan services at once and reports clans as active. It never answers a data
// request by itself: the failure callback is kept in failures, so a test can count the requests
// and choose when one fails.
struct ClansDouble final : Object, data::ClanActivationService, social::ClanDataGetterRequesterService {
    void SetClanActivationState(bool) override {}
    bool IsActive() const override { return true; }
    void SendClanBaseDataRequest(Action, Action) override {}
    void SendClanDataRequest(Action, Action onFailure) override { failures.push_back(onFailure); }
    std::vector<Action> failures;
};

TEST_F(NavigationTest, TheClanPageLoadsItsDataBehindTheOverlay) {
    OpenMenu();
    EXPECT_FALSE(IsShown("CLAN"));
    const auto clans = std::make_shared<ClansDouble>();
    // Both services are unregistered first, so that the double is the one found for either type.
    foundation::ServiceLocator::UnRegisterAll<data::ClanActivationService>();
    foundation::ServiceLocator::UnRegisterAll<social::ClanDataGetterRequesterService>();
    foundation::ServiceLocator::Register(clans);
    // The menu opened earlier hides the clan item; this one is opened with clans active.
    OpenMenu();

    Player().Tap("CLAN");
    // Asking for the page again while its data is loading must not send a second request.
    Scene::Find<NavigationController>()->NavigateToPage(foundation::GamePages::CLAN);
    ASSERT_EQ(clans->failures.size(), 1u);
    EXPECT_TRUE(IsShown("Popup_Loading"));

    // The page that asked is gone when the failure arrives, yet the callback still has to take the
    // overlay down, or it would stay over the new menu.
    OpenMenu();
    clans->failures[0]();
    EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());
}

}  // namespace

}  // namespace dezaz::meta
