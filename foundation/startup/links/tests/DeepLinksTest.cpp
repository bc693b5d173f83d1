#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/ApplicationManager.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/startup/tests/StartupTest.h"
#include "rooms/service/DeeplinkJoinHandler.h"
#include "server/request/testing/EventRecorder.h"
#include "social/groups/share/ShareMatchSpectatorDeepLink.h"
#include "standin/backend/Routes.h"

namespace dezaz::foundation {
namespace {

using data::Field;

TEST(DeepLink, FindsTheSection) {
    // Each pair is a link and the section expected of it. The first four cover the section after
    // "?", slashes before it, a section in the path in mixed case, and the room invitation.
    const std::pair<const char*, const char*> cases[] = {
        {"dravok://game?spectate_match?match!5", "spectate_match"},
        {"dravok://game/?invite_friend?id!V1", "invite_friend"},
        {"dravok://GAME/join_lobby/?id!3", "join_lobby"},
        {"dravok://Room/Invite?code=1", "room_invite"},
        {"dravok://game??id!key", ""},
        {"dravok://game", ""},
        {"dravok:///", ""},
        {"?", ""},
        {"", ""},
    };
    for (const auto& [url, section] : cases) EXPECT_EQ(DeepLink::Parse(url).section, section) << url;
}

// Stands for the rooms.
struct LinkTargets final : Component, rooms::DeeplinkJoinHandler {
    // Gathers every address it is given in one string, so that a link delivered twice or by
    // mistake would show.
    Task<bool> TryJoin(std::string url) override {
        calls += url;
        co_return true;
    }

    std::string calls;
};

class DeepLinksTest : public StartupTest {
protected:
    // Sends the link as the device does for a running application. The two seconds leave room for
    // the routine and for what it sets off.
    void Open(const std::string& url) {
        Device::Links().activated.Emit(url);
        RunFor(2);
    }

    // Call it after the start, as the component is added to the application manager's object.
    static LinkTargets& AddTargets() {
        auto& targets = ServiceLocator::Find<ApplicationManager>().GetObject().AddComponent<LinkTargets>();
        ServiceLocator::Register(&targets);
        return targets;
    }
};

TEST_F(DeepLinksTest, GeneratesAddressesOnTheBackend) {
    Start();
    const auto& root = ServiceLocator::Find<ApplicationManager>();
    const std::string start = backend.Address() + "/api/dl/?dravok://game?";
    EXPECT_EQ(root.GenerateDeepLinkUrl(DeepLinkType::ZarinpalShop, {{"purchase", "OK"}, {"id", "k"}}),
              start + "zarinpal_shop?purchase!OK?id!k");
    // AddFriend has no section, so its parameter follows the "?" of the address directly.
    EXPECT_EQ(root.GenerateDeepLinkUrl(DeepLinkType::AddFriend, {{"id", "7"}}), start + "?id!7");
}

TEST_F(DeepLinksTest, ASharedMatchLeadsThroughTheBackendToTheApplication) {
    const auto follow = [this](const std::string& url) {
        standin::Request request{.method = "GET", .path = "/api/dl/", .queryText = url.substr(url.find('?') + 1)};
        return standin::Routes::Match(request)->handler(*backend.Lock(), request).location;
    };
    StartAsGuest();
    Field<data::LastMatchID>().SetValue("m1");
    Player().WaitFor("menuButton").AddComponent<social::ShareMatchSpectatorDeepLink>().OpenJoinSpectatorPopup();
    Play({"shareLink"});
    // The shared text has the player's name in its second line, the install address in its third
    // and the link in its last.
    const std::vector<std::string> lines = Split(Device::Clipboard().GetText(), "\n");
    EXPECT_TRUE(Contains(lines.at(1), "\"نیلوفر\""));
    EXPECT_EQ(lines.at(2), "https://install.invalid/");
    Player().Back();
    Open(follow(lines.back()));
    AwaitReplies();
    EXPECT_EQ(backend.Requests("/api/match/m1/can_spectate/").size(), 1u);
    // The backend leads on to the application's own links only, and gives no location for others.
    EXPECT_EQ(follow("/api/dl/?https://elsewhere.invalid/"), "");
}

TEST_F(DeepLinksTest, TheLaunchLinkCountsOnceAndAReferralDoesNotWait) {
    Device::Links().startLink = "dravok://game/?invite_friend?id%21V7";
    Start();
    EXPECT_EQ(Field<data::OpenedUsingReferralDeepLink>().value, "V7");
    // With the field cleared, a second pass through the intro would fill it again if the launch
    // link were still there.
    Field<data::OpenedUsingReferralDeepLink>().SetValue("");
    SceneController().RequestToChangeSceneToIntro();
    Step(3);
    EXPECT_EQ(Field<data::OpenedUsingReferralDeepLink>().value, "");
}

TEST_F(DeepLinksTest, ALobbyLinkWaitsForTheMainMenu) {
    Device::Links().startLink = "dravok://game?join_lobby?id!42";
    StartAsGuest("آرش");
    // The message that the room does not exist shows that the link waited for the menu and was
    // then asked about.
    Player().WaitFor("اتاق مورد نظر وجود ندارد");
    EXPECT_EQ(Field<data::OpenedUsingLobbyDeepLink>().value, "");

    // An id that is no number, and then no id at all, must both come to nothing.
    Open("dravok://game?join_lobby?id!many");
    EXPECT_EQ(Field<data::OpenedUsingLobbyDeepLink>().value, "");
    Open("dravok://game?join_lobby");
    // As if the player were in room 42 already: the link to 43 is answered with a message and
    // sends no request. The one request for 42 is that of the launch link.
    Field<data::LastFriendlyLobbyID>().SetValue("42");
    Open("dravok://game?join_lobby?id!43");
    EXPECT_TRUE(IsShown("شما در حال حاضر در یک اتاق قرار دارید."));
    EXPECT_EQ(backend.Requests("/api/lobby/42/can_join/").size(), 1u);
    EXPECT_TRUE(backend.Requests("/api/lobby/43/can_join/").empty());
}

TEST_F(DeepLinksTest, ARoomLinkReachesTheRoomsWhereThoseAre) {
    StartAsGuest();
    // With no handler registered the first link has nowhere to go. It must not be kept for later
    // either, so the targets see only the second.
    ServiceLocator::UnRegisterAll<rooms::DeeplinkJoinHandler>();
    Open("dravok://room/invite?code=1");

    const LinkTargets& targets = AddTargets();
    Open("dravok://room/invite?code=2");
    EXPECT_EQ(targets.calls, "dravok://room/invite?code=2");
}

TEST_F(DeepLinksTest, APaymentReturnNeedsTheKeyAndUsesItUp) {
    // The key stored before the payment, the link that returns from it, and the one event
    // expected, or none.
    struct Case {
        const char *storedKey, *link, *event;
    };
    // The status counts in either case of letters, as "ok" shows. Another id than the stored key,
    // or a status that is neither OK nor NOK, raises nothing.
    const Case cases[] = {
        {"s3cret", "dravok://game?zarinpal_shop?purchase!OK?id!s3cret", "ZarinPalPurchaseSuccessEvent"},
        {"s3cret", "dravok://game/?zarinpal_shop?purchase!NOK?id!s3cret", "ZarinPalPurchaseFailedEvent"},
        {"s3cret", "dravok://game/?fallback_market?purchase!ok?id!s3cret", "FallbackMarketPurchaseSuccessEvent"},
        {"s3cret", "dravok://game?fallback_market?purchase!NOK?id!s3cret", "FallbackMarketPurchaseFailureEvent"},
        {"s3cret", "dravok://game?zarinpal_shop?purchase!OK?id!other", ""},
        {"s3cret", "dravok://game?zarinpal_shop?purchase!maybe?id!s3cret", ""},
        {"", "dravok://game?zarinpal_shop?purchase!OK?id!", ""},
    };
    StartAsGuest();
    RunFor(5);
    // Created only after the start has settled, so that its events do not mix with those of the
    // payments.
    server::EventRecorder events;
    for (const Case& each : cases) {
        Field<data::ZarinPalSecretKey>().SetValue(each.storedKey);
        Field<data::FallbackMarketSecretKey>().SetValue(each.storedKey);
        Open(each.link);
        // The same link again: the first has used up the key, so a second event would fail the
        // comparison.
        Open(each.link);
        auto raised = events.Take();
        // The shop reads the wallet again after a payment.
        std::erase(raised, "WalletDataWasUpdated");
        EXPECT_EQ(Join(raised, " "), each.event) << each.link;
    }
    // Covers all the cases above, refused links included.
    EXPECT_FALSE(WasLogged("s3cret"));
}

using ButtonBlockerTest = ScreenTest;

TEST_F(ButtonBlockerTest, ASecondTapMustWait) {
    Show(R"(<TextButton name="buy" text="خرید" with="ButtonBlocker" button="." delay="2"/>)");
    int clicks = 0;
    Get<Button>("buy").onClick.Connect([&] { ++clicks; });
    // The taps fall at 0, 0.5 and 2.5 seconds. The first blocks the button until 2, so the second
    // is lost and the third counts, which makes 2 clicks.
    for (const double pause : {0.5, 2.0, 0.0}) {
        Player().Tap(Vec2{540, 960});
        RunFor(pause);
    }
    EXPECT_EQ(clicks, 2);
}

}  // namespace
}  // namespace dezaz::foundation
