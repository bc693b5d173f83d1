#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/ScrollView.h"
#include "engine/ui/widgets/Toggle.h"
#include "social/groups/roadmap/RewardComponent.h"
#include "social/groups/roadmap/RoadmapFigures.h"
#include "social/groups/tests/GroupPopupsTest.h"

namespace dezaz::social {

namespace {

struct GroupSpendingTest : GroupPopupsTest {
    // Package 303 is what banner_3 buys; the saved settings name it again by that number.
    static constexpr char purchases[] = "/api/social/group/shop_package/303/buy/";

    void OpenBanners() {
        OpenProfile();
        Play({"openGroupShop", "bannersTab"});
        AwaitShown("banner_1");
    }
    int HistoryCount() { return Get<RecyclingListView>("historyPanel/list").Count(); }
};

TEST(RoadmapFiguresTest, PlacesAreIncreasesAndTheBarIsFullAtTheLastLevel) {
    const auto ladderOf = [](std::vector<int> rewards) {
        GroupLadder ladder;
        for (const int reward : rewards) ladder.push_back({.AdditionalMemberReward = reward});
        return ladder;
    };
    // A level counts what it adds over the highest before it. With 15 places at the start, 9 adds
    // nothing, 20 adds 5 and 25 adds 5 more. In the second ladder the rewards lie below 30, yet
    // the rises from 0 to 5 and from 5 to 10 count; the fall to 0 and the return to 5 add nothing.
    EXPECT_EQ(PlacesAddedByLevels(ladderOf({9, 20, 25, 25}), 15), (std::vector{0, 5, 5, 0}));
    EXPECT_EQ(PlacesAddedByLevels(ladderOf({0, 5, 0, 5, 10}), 30), (std::vector{0, 5, 0, 0, 5}));

    const struct {
        int xp, id, threshold, next;
        float fill;
    } cases[] = {{50, 1, 0, 100, 0}, {200, 2, 100, 300, 0.25f}, {300, 3, 300, 600, 0.5f}, {700, 4, 600, 0, 1}};
    // The expected values fit a bar that starts at level 2, so four levels make two stretches. Xp
    // 200 is half way from 100 to 300, which is half of the first stretch, 0.25; level 3 begins at
    // 0.5. On level 1 the bar stays empty.
    for (const auto& [xp, id, threshold, next, fill] : cases) {
        const GroupResponse group{.CurrentXp = xp, .CurrentLevel = {id, "", threshold}, .NextLevel = {0, "", next}};
        EXPECT_FLOAT_EQ(RoadmapFill(GroupLadder(4), group), fill) << xp;
    }
}

TEST_F(GroupSpendingTest, EachDonationTakesItsOwnPriceOnceAndOnlyOnSuccess) {
    Become(Role::Member);
    const int gems = data::Wallet().AmountOf("gem");
    Press(Identifiers::GroupBtn::OpenGiftsTab);
    Play({"gift_6"});
    AwaitShown("کمبود الماس");
    Player().Back();
    FailOnce("/api/social/group/donation/2/donate/");
    Play({"gift_2", GroupStaticTexts::Okay});
    AwaitShown(GroupStaticTexts::BuyFail);

    // Holds back the reply for gift_2, so that gift_1 is confirmed while the other is still under
    // way.
    backend.Delay("/api/social/group/donation/2/donate/", 1.5);
    Play({"gift_2", GroupStaticTexts::Okay, "gift_1"});
    Player().WaitFor("confirm");
    // Two clicks with no frame between them must pay once: 15 is the price of gift_2 and gift_1
    // together.
    Get<Button>("confirm").onClick.Emit();
    Get<Button>("confirm").onClick.Emit();
    AwaitReplies();
    EXPECT_EQ(Stored("gems").AsInt(), 15);
    EXPECT_EQ(data::Wallet().AmountOf("gem"), gems - 15);
    // After a lost reply the client cannot know whether the gift was paid for, so its wallet is
    // compared with the server's holdings and not with a fixed sum.
    backend.LoseReplies("/api/social/group/donation/1/donate/");
    Play({"gift_1", GroupStaticTexts::Okay});
    AwaitShown(GroupStaticTexts::BuyFail);
    EXPECT_EQ(data::Wallet().AmountOf("gem"), backend.Lock()->holdings.Amount(me, "gem"));
    Play({"donorsTab"});
    AwaitShown("thisPlayerLeaderboardItem/medalIcon");
    EXPECT_EQ(TextOf("thisPlayerLeaderboardItem/score/label"), " x ۲۰۰");
    Play({NameOf(mate)});
    AwaitShown("Popup_Profile");
}

TEST_F(GroupSpendingTest, TheHistoryPagesWithoutDoublesAndDropsThePagesOfAClosedTab) {
    Become(Role::Member);
    const auto donate = [&] { standin::GroupBook(*backend.Lock()).Donate(group, mate, 1); };
    for (int each = 0; each < 25; ++each) donate();
    Press(Identifiers::GroupBtn::OpenGiftsTab);
    AwaitShown("gift_1");
    // Leaves the history and returns without a frame between, so a reply to the first visit comes
    // in after its tab was closed.
    for (const char* tab : {"historyTab", "packagesTab", "historyTab"}) Get<Toggle>(tab).SetIsOn(true);
    AwaitShown("DonationHistoryItem");
    // A new entry shifts the older ones, so the next page can repeat one that is already listed.
    donate();
    ASSERT_TRUE(RunUntil([&] {
        // Scrolls again each round, as a page that arrives moves the end further down.
        Get<RecyclingListView>("historyPanel/list").ScrollToEnd();
        return HistoryCount() >= 25;
    }));
    // Leaves time for a stray page, which would lift the count above 25.
    RunFor(1);
    EXPECT_EQ(HistoryCount(), 25);
    EXPECT_EQ(Sent(Path("donation/history/")), 4u);
}

TEST_F(GroupSpendingTest, TheShopBuysOnlyWhatIsTappedAndAllowedAndSavesTheChoice) {
    Become(Role::Member);
    Store("banner", 2);
    OpenBanners();
    Play({"banner_3"});
    AwaitShown("دسترسی تغییر");
    EXPECT_FALSE(IsShown("bannerPanel/SelectionGameObject"));

    Become(Role::Admin);
    // Opened afresh, because the role was changed in the server's record and not through the
    // client.
    OpenBanners();
    Play({"banner_4"});
    AwaitShown(GroupStaticTexts::GroupLevelUnlcoked);
    Play({"banner_3"});
    AwaitShown(GroupStaticTexts::GroupInsufficienFunds);
    EXPECT_EQ(Stored("inventory").Size(), 5u);

    Store("gems", 30);
    OpenBanners();
    backend.AnswerOnce(purchases, standin::Reply(402, "{}"));
    Play({"banner_3", GroupStaticTexts::Okay});
    AwaitReplies();
    // A refused payment shows neither the general error nor a selected banner.
    EXPECT_FALSE(IsShown(GroupStaticTexts::Error) || IsShown("bannerPanel/SelectionGameObject"));
    Play({"banner_3", GroupStaticTexts::Okay});
    AwaitShown("bannerPanel/SelectionGameObject");
    EXPECT_EQ(TextOf("groupGems/label"), "۲۰");
    // The 402 and the success. The earlier taps on banner_3, refused for role and for funds, sent
    // no purchase.
    EXPECT_EQ(Sent(purchases), 2u);
    FailOnce(Path("update_settings/"));
    Play({"saveLook"});
    AwaitShown(GroupStaticTexts::Error);
    Play({"saveLook"});
    Player().WaitUntilGone("Popup_GroupShop");
    EXPECT_EQ(backend.Requests(Path("update_settings/")).back().text, R"({"image":101,"banner":303})");
}

TEST_F(GroupSpendingTest, TheRoadmapWaitsForItsGroupAndCanBeTriedAgain) {
    Store("xp", 300);
    FailOnce(Path());
    Press(Identifiers::GroupBtn::OpenRoadmap);
    AwaitShown("Popup_GroupRoadmap/retry");
    Play({"Popup_GroupRoadmap/retry"});
    AwaitShown("Nickname");
    std::string reached;
    for (SceneObject* row : Get<ScrollView>("Popup_GroupRoadmap/scrollRect").Content().Children()) {
        // The reached rows come last, so the list runs from the highest level down.
        if (SceneObject* done = row->Find("rewardDoneIcon")) reached += done->IsActiveSelf() ? "x" : "-";
    }
    EXPECT_EQ(reached, "----xx");

    Player().Back();
    Player().WaitUntilGone("Popup_GroupRoadmap");
    // A ladder of a single level gives no rows, and no retry either, since nothing failed.
    backend.AnswerOnce("/api/social/group/level/", JsonNode{{"results", JsonNode::Array({JsonNode::Object()})}});
    Press(Identifiers::GroupBtn::OpenRoadmap);
    Await([&] { return Sent(Path()) == 3; });
    AwaitShown("Popup_GroupRoadmap");
    EXPECT_FALSE(IsShown("RoadmapItem") || IsShown("Popup_GroupRoadmap/retry"));
}

TEST_F(GroupSpendingTest, AnOfferIsRecordedForTheLastGroupOnly) {
    auto& reward = SceneObject::Create("reward").AddComponent<RewardComponent>();
    for (const int groupId : {5, 7}) reward.ExecuteAs("PermanentOffer", {groupId});
    reward.ExecuteAs("Searchable");
    // The second offer replaces the first one's group and does not join it.
    EXPECT_EQ(data::Field<data::GroupsThatHavePermanentOffer>().value, std::vector{7});
    EXPECT_TRUE(data::Field<data::HasGroupSearchableOption>().value);
}

}  // namespace

}  // namespace dezaz::social
