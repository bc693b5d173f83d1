/*
 * Drives reward presentations through a running client and checks the session's phase, the
 * header's coin count and the parent of the coin section. Coins are granted in the backend before
 * the rewards are shown, because the header counts up to what the wallet holds. The short waits
 * between the checks are tuned to the animation's steps, so a change of its timings can upset
 * them. The last test needs no client and checks the ring's radius alone.
 */
#include "data/services/messages/Popup_Message.h"
#include "data/services/messages/Popup_RewardResult.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/rewards/receiver/RewardAnimationTimings.h"
#include "meta/rewards/receiver/RewardItemAnimator.h"
#include "meta/rewards/receiver/RewardReceiverService.h"
#include "meta/rewards/testing/RewardsTest.h"

namespace dezaz::meta::rewards {

namespace {

using Phase = RewardPresentationPhase;

struct RewardReceiverTest : RewardsTest {
    // Static, so that a lambda without captures can call it, as the queue test does.
    static auto Show(std::vector<GrantedRewardPresentationItem> items) {
        return foundation::ServiceLocator::Find<RewardReceiverService>().Show(GrantedRewardsPresentation(items));
    }
    void Await(const std::shared_ptr<RewardPresentationSession>& session, Phase phase) {
        // ASSERT_TRUE needs a void function and returns from this one only, so after a timeout the
        // test goes on with its next line.
        ASSERT_TRUE(RunUntil([&] { return session->Phase() == phase; }, 30));
    }
    // As the shop does before it shows anything. Gives the coins from before.
    int GrantAndRefresh(int coins) {
        // Read before the grant, since the header is expected to show this count until the coins
        // fly in.
        const int before = Held("coin");
        backend.Lock()->holdings.Grant(PlayerId(), {{"coin", coins}});
        // The grant goes straight into the backend's holdings, so the client has to be told to
        // fetch the wallet.
        data::RefreshWalletAndAnnounce();
        AwaitReplies();
        return before;
    }
    static SceneObject& CoinSection() { return foundation::ServiceLocator::Find<MetaHUDController>().CoinSection(); }
    void TapOverlay() { Player().Tap(Vec2{540, 1400}); }
};

// The first tap sends the rewards off one by one and the second hurries the rest. The header must
// read the old count, then 500 more, then 700 more.
TEST_F(RewardReceiverTest, RewardsWaitForATapCountTheHeaderUpAndCanBeHurried) {
    StartAsGuest();
    Play({"shopTab"});
    RunFor(2);
    const int before = GrantAndRefresh(700);
    // Place and parent are kept to show later that the lifted section comes back to exactly where
    // it was.
    const Vec2 place = Driver::PlaceOf(CoinSection());
    const SceneObject* bar = CoinSection().Parent();
    // "Coin" and "COIN" must count like "coin", or the 500 and 200 would not make 700. One item
    // names a place that the header lacks, and the last names none.
    const auto session = Show({
        {CurrencyRewardItem{"coin", 500}, "coin"},
        {CurrencyRewardItem{"Coin", 200}, "COIN"},
        {CurrencyRewardItem{"gem", 20}, "gem"},
        {CurrencyRewardItem{"coupon", 3, CouponVisualAttribute{"6"}}, "avatar"},
        {AssetRewardItem{"9", AssetType::Avatar, {}, LoanDurationAttribute{TimeSpan::FromHours(77)}}, "avatar"},
        {AssetRewardItem{"spine_2", AssetType::Sticker}, "avatar"},
        {AssetRewardItem{"1", AssetType::DecorativeItem}, "nowhere"},
        {AssetRewardItem{"2", AssetType::TableItem,
                         RemoteVisualAttribute{backend.Address() + "/media/tableitems/2.png"}}},
    });
    Await(session, Phase::AwaitInteraction);
    RunFor(5);
    SavePicture("RewardReceiver-ring");
    // 77 hours are 3 days and 5 hours: 3 * 24 = 72, and 5 are left.
    EXPECT_TRUE(IsShown("برای ۳ روز و ۵ ساعت"));

    TapOverlay();
    RunFor(1.2);
    SavePicture("RewardReceiver-centre");
    EXPECT_EQ(HeaderCoins(), PersianNumber(before));
    // Another parent but the same place: the section is lifted over the overlay without a jump to
    // the side.
    EXPECT_NE(CoinSection().Parent(), bar);
    EXPECT_NEAR(Driver::PlaceOf(CoinSection()).x, place.x, 1);
    RunFor(1.05);
    SavePicture("RewardReceiver-flight");
    RunFor(0.35);
    // At 1.2 + 1.05 + 0.35 = 2.6 after the tap, the first 500 have been counted and the 200 have
    // not.
    EXPECT_EQ(HeaderCoins(), PersianNumber(before + 500));

    TapOverlay();
    RunFor(6);
    EXPECT_EQ(session->Phase(), Phase::Completed);
    EXPECT_EQ(HeaderCoins(), PersianNumber(before + 700));
    EXPECT_EQ(CoinSection().Parent(), bar);
    EXPECT_EQ(Driver::PlaceOf(CoinSection()), place);
    Player().Tap("playerInfo");
}

// Each session ends in its own way: by a fault, by a cancel before its turn or in mid-animation,
// or by a change of scene while shown or waiting. A last one, shown after the return to the main
// menu, must still get its turn.
TEST_F(RewardReceiverTest, NoPresentationBlocksTheNext) {
    StartAsGuest();
    const int before = GrantAndRefresh(5);
    const SceneObject* bar = CoinSection().Parent();
    const auto coins = [] { return Show({{CurrencyRewardItem{"coin", 5}, "coin"}}); };
    // "cash" passes the checks of the presentation's constructor, so the failure shows as a
    // Faulted phase and not as a throw from Show.
    const auto broken = Show({{CurrencyRewardItem{"cash", 1}}});
    // The order of declaration is the order in which they queue.
    const auto skipped = coins(), interrupted = coins(), lost = coins(), waiting = coins();
    skipped->Cancel();
    EXPECT_EQ(skipped->Phase(), Phase::Cancelled);
    Await(interrupted, Phase::AwaitInteraction);
    EXPECT_EQ(broken->Phase(), Phase::Faulted);

    TapOverlay();
    RunFor(1);
    // Cancelled after the tap has set it going, so the section has to return to its bar and the
    // header has to show the wallet's full count at once.
    interrupted->Cancel();
    Await(lost, Phase::AwaitInteraction);
    EXPECT_EQ(interrupted->Phase(), Phase::Cancelled);
    EXPECT_EQ(CoinSection().Parent(), bar);
    EXPECT_EQ(HeaderCoins(), PersianNumber(before + 5));

    // The change of scene must cancel both the session on the screen and the one still behind it.
    foundation::SceneController().RequestToChangeSceneToMeta(false);
    Await(lost, Phase::Cancelled);
    EXPECT_EQ(waiting->Phase(), Phase::Cancelled);
    AwaitMainMenu();
    Await(coins(), Phase::AwaitInteraction);
}

// The first Back closes the message and leaves the rewards waiting; the second counts as the tap
// that sends them off.
TEST_F(RewardReceiverTest, TheBackKeyIsATapUnlessAPopupLiesOverTheRewards) {
    StartAsGuest();
    Play({"shopTab"});
    const auto session = Show({{CurrencyRewardItem{"coin", 5}, "coin"}});
    Await(session, Phase::AwaitInteraction);
    data::OpenMessagePopup().Setup("شهر", "سلام");
    RunFor(1);
    Player().Back();
    Player().WaitUntilGone("Popup_Message");
    EXPECT_EQ(session->Phase(), Phase::AwaitInteraction);

    Player().Back();
    Await(session, Phase::Completed);
    RunFor(1);
    // The Back that ended the rewards must not leave the shop page as well. It takes a third one
    // to bring up the inbox button.
    EXPECT_FALSE(IsShown("inboxButton")) << "the page under the rewards has left too";
    Player().Back();
    Player().WaitFor("inboxButton");
}

TEST_F(RewardReceiverTest, TheBurstCountsUpToTheWalletAndNoFurther) {
    StartAsGuest();
    const int before = GrantAndRefresh(1005);
    foundation::Popups().OpenPopup<data::Popup_RewardResult>()->Setup({.items = {{"Coin", 1005}, {"nickname", 7}}});
    RunFor(1);
    SavePicture("RewardResult");
    Player().Back();
    Player().Back();
    // The burst starts from the wallet less the reward: (before + 1005) - 1005 = before.
    EXPECT_EQ(HeaderCoins(), PersianNumber(before));
    RunFor(0.3);
    SavePicture("RewardResult-burst");
    Player().WaitUntilGone("Popup_RewardResult");
    EXPECT_EQ(HeaderCoins(), PersianNumber(before + 1005));

    // More than the wallet holds, so the wallet less the reward would be negative; the count is
    // expected to start at zero instead.
    foundation::Popups().OpenPopup<data::Popup_RewardResult>()->Setup("coin", 1'000'000, "");
    Player().Tap("collect");
    EXPECT_EQ(HeaderCoins(), "۰");
    // Closing the popups cuts the burst short, and the header must still end on the wallet's
    // count, not on the million.
    foundation::Popups().CloseAllPopups();
    RunFor(0.1);
    EXPECT_EQ(HeaderCoins(), PersianNumber(before + 1005));
}

TEST(RewardRing, GrowsToKeepNeighboursApartAndStaysOnTheScreen) {
    const RewardAnimationTimings timings;
    // The radii fit neighbours 260 apart: nine need 260 / (2 * sin 20°) = 380.1 and six need 260.
    // Two would need 130 but get 220. Half the width less 130 is the limit: 540 - 130 = 410 for
    // twelve and 300 - 130 = 170 for six on the narrow screen. For a width of 200 that would be
    // negative, so it becomes 0.
    const std::tuple<int, float, float> cases[] = {{1, 1080, 0},    {2, 1080, 220}, {6, 1080, 260}, {9, 1080, 380.1f},
                                                   {12, 1080, 410}, {6, 600, 170},  {3, 200, 0}};
    for (const auto& [count, width, radius] : cases)
        EXPECT_NEAR(RewardItemAnimator(timings).ComputeEffectiveRadius(count, {width, 1920}), radius, 0.1) << count;
}

}  // namespace

}  // namespace dezaz::meta::rewards
