#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/Label.h"
#include "social/hub/friends/FriendSections.h"
#include "social/hub/menus/Pins.h"
#include "social/hub/tabs/CreateTabComponent.h"
#include "social/hub/tabs/SocialTabList.h"
#include "social/hub/testing/SocialTest.h"

namespace dezaz::social {

namespace {

using standin::SamplePlayerId;

struct FriendsTest : SocialTest {
    std::vector<SocialTabSection>& Sections() { return Get<SocialTabList>("friendsPanel/sections").Sections(); }
    // Counts the list's lines, including those that have no object because they are out of sight.
    int LineCount() { return Get<RecyclingListView>("friendsPanel/list").Count(); }
};

TEST(FriendSectionsTest, FriendsAreOrderedByPresenceAndNeverSuggested) {
    const auto user = [](int id, int status = 0) { return SocialUsersDataStructure{id, {.ID = id}, {id}, status}; };
    const auto sections =
        FriendSections({user(8), user(9)}, {user(1, 0), user(2, 1), user(3, 2), user(4, 1), user(5, 3)},
                       {user(5), user(6), user(7), user(1)}, 7, {});
    std::string ids;
    for (const auto& section : sections) {
        for (const auto& item : section.items) ids += ToText(item.UserId);
        ids += " ";
    }
    // The first list comes out reversed, 9 before 8. Of the friends, 4 and 2 share status 1 and
    // the later one leads, then come 3 with status 2 and 1 with status 0; 5 with status 3 is left
    // out. Of the suggestions 5, 6, 7 and 1 just 6 stays: 5 and 1 are in the friends' list, and 7
    // is the id passed beside the lists.
    EXPECT_EQ(ids, "98 4231 6 ");
}

TEST_F(FriendsTest, ARequestComesLiveIsAcceptedAndTheFriendRemovedFromHisCard) {
    const int other = SamplePlayerId(3);
    OpenTab("friendsTab");
    EXPECT_TRUE(IsShown("دوستی وجود ندارد"));
    // The tab is already open at this point, so the request has to reach it without another visit.
    standin::AskForFriendship(*backend.Lock(), other, me);
    Await([] { return IsShown("دریافت درخواست دوستی از طرف"); });
    Play({"accept"});
    Player().WaitFor("دوستان (۱)");
    Player().WaitFor("FriendTabItem/glow", 1);
    EXPECT_TRUE(Sections()[0].items.empty());

    Play({"FriendTabItem", "unfriendBtn", "confirm", "ok"});
    Player().WaitFor("دوستان (۰)");
    EXPECT_FALSE(standin::AreFriends(*backend.Lock(), other, me) || IsBlocked() || IsShown("Popup_Profile"));
    EXPECT_TRUE(data::Field<data::Friends>().value.empty());
}

TEST_F(FriendsTest, AnAnswerThatWasLostShowsInTheListAndEndsInOneTap) {
    const int other = SamplePlayerId(3);
    standin::AskForFriendship(*backend.Lock(), other, me);
    OpenTab("friendsTab");
    // The path holds the request's id, which is known once the tab has filled the first section.
    // The backend still carries out the acceptance and then closes the connection, so the
    // friendship exists although the client saw a failure.
    backend.LoseReplies(Format("/api/social/friendship/request/{}/accept/", Sections()[0].items[0].Id));
    Play({"accept"});
    Player().WaitFor("دوستان (۱)");
    EXPECT_TRUE(Sections()[0].items.empty());

    backend.LoseReplies("/api/player/unfriend/");
    // The first try ends the friendship but loses its answer; the second is answered by the route,
    // for a friendship that is already gone.
    for (int tries = 0; tries < 2; ++tries) {
        Player().WaitUntilGone("Popup_RemoveFriend");
        // After a failed try the card may still be open, and then its row need not be tapped
        // again.
        if (!IsShown("unfriendBtn")) Play({"FriendTabItem"});
        Play({"unfriendBtn", "confirm"});
        AwaitReplies();
    }
    Play({"ok"});
    Player().WaitFor("دوستان (۰)");
    EXPECT_FALSE(IsBlocked() || IsShown("Popup_Profile"));
}

TEST_F(FriendsTest, TheFormSendsOnlyWhatCanNameAnotherPlayer) {
    const std::string path = "POST /api/player/friendship/request/";
    backend.Lock()->players.Get(SamplePlayerId(0)).Set("mobile_number", "09121234567");
    backend.Lock()->AddSamples();
    const struct {
        std::string number, id, shown;
        // Counts the requests since the test began, not those of one case: the first four cases
        // stay in the client, the unknown id makes it 1 and the valid number 2.
        size_t sent;
    } cases[] = {
        {"", "", "شماره تماس نمیتواند خالی باشد.", 0},
        {"09121234567", data::Field<data::VelkorID>().value, "شماره خودتان است.", 0},
        {"08121234567", "", "شماره تماس را به درستی وارد کنید.", 0},
        {"", "VLK-", "شناسه را به درستی وارد کنید.", 0},
        {"", "VLK-0", "بازیکنی با این مشخصات پیدا نشد.", 1},
        {"۰۹۱۲۱۲۳۴۵۶۷", "", "درخواست شما برای شخص مورد نظر ارسال شد", 2},
    };
    OpenTab("friendsTab");
    Play({"addFriend"});
    for (const auto& [number, id, shown, sent] : cases) {
        Player().WaitFor("mobileNumberInput");
        Get<TextInput>("mobileNumberInput").SetText(number);
        Get<TextInput>("velkorIdInput").SetText(id);
        Play({"sendRequest"});
        Player().WaitFor(shown);
        EXPECT_EQ(backend.Requests(path).size(), sent) << shown;
        EXPECT_FALSE(IsBlocked());
    }
    // The other player's acceptance shows after the backend's clock has moved on by two seconds.
    backend.Lock()->AdvanceClock(2);
    Await([] { return IsShown("قبول درخواست دوستی از طرف"); });
}

TEST_F(FriendsTest, SectionsRevealMoreFoldAndKeepTheirRowsWhenAPullFails) {
    Befriend(35);
    OpenTab("friendsTab");
    // Three headers and two placeholders besides the friends.
    EXPECT_EQ(LineCount(), 5 + 20 + 1);
    // The limit grows from 20 to 30 and then to 40, which covers all 35 friends, so the last count
    // has no line for the button.
    for (const int lines : {5 + 30 + 1, 5 + 35}) {
        // The button has an object to tap only while it is in sight.
        Get<RecyclingListView>("friendsPanel/list").ScrollToEnd();
        Play({"viewMore"});
        EXPECT_EQ(LineCount(), lines);
    }
    Get<RecyclingListView>("friendsPanel/list").ScrollTo(0);
    Play({"دوستان (۳۵)"});
    EXPECT_EQ(LineCount(), 5);

    // A well-formed answer without the expected list has to count as a failure too.
    backend.AnswerOnce("/api/player/recently_playmate/", JsonNode{{"no", "list"}});
    Player().Drag({540, 500}, {540, 1100});
    Player().WaitFor("errorMessage");
    EXPECT_EQ(Sections()[1].items.size(), 35u);
    Play({"retryTab"});
    AwaitReplies();
    EXPECT_FALSE(IsShown("errorMessage"));
    // The retry brings new sections, so the fold and the raised limit are gone and 20 friends show
    // again.
    EXPECT_EQ(LineCount(), 5 + 20 + 1);
}

TEST_F(FriendsTest, TheFriendsAreKnownThoughAnotherSectionFails) {
    Befriend(2);
    // One failing request must not keep the friends, which come from another, out of their field.
    backend.AnswerOnce("/api/player/recently_playmate/", standin::Reply(500, ""));
    CreateTabComponent::Rebuild(Identifiers::CreateTab::Friends);
    AwaitReplies();
    EXPECT_EQ(data::Field<data::Friends>().value.size(), 2u);
}

TEST_F(FriendsTest, CallsDuringABuildAreAnsweredOnceByOneMoreBuild) {
    const size_t before = backend.Requests("/api/social/friendship/").size();
    std::string ends;
    for (const char* name : {"a", "b", "c"}) {
        CreateTabComponent::Rebuild(Identifiers::CreateTab::Friends, {{}, [&ends, name](bool) { ends += name; }});
    }
    AwaitReplies();
    EXPECT_EQ(ends, "abc");
    // Three calls make two builds: one for the first call, and one shared by the two that came
    // during it.
    EXPECT_EQ(backend.Requests("/api/social/friendship/").size(), before + 2);
}

TEST_F(FriendsTest, AHoldPinsFiveAtMostAndFormerFriendsFreeTheirPlaces) {
    Befriend(6);
    auto& pins = data::Field<data::PinnedPlayer>();
    // Five pins fill the places, but 9999 is no friend, so 105 takes its place and 106 is refused.
    // Unpinning 101 then leaves 102 to 105.
    pins.SetValue({101, 102, 103, 104, 9999});
    OpenTab("friendsTab");
    for (const int id : {105, 106}) {
        Player().Hold(NameOf(id), 0.5);
        Play({"سنجاق کردن"});
    }
    Player().WaitFor("به حداکثر میزان سنجاق کردن رسیده اید!");
    Player().Hold(NameOf(101), 0.5);
    Play({"آنپین"});
    EXPECT_EQ(pins.value, (std::vector{102, 103, 104, 105}));
}

TEST_F(FriendsTest, TheRankingPutsThePlayerAfterHisEqualsAndDropsAnOldMedal) {
    OpenTab("rankingTab");
    EXPECT_TRUE(IsShown("ownRow/medalIcon"));
    Befriend(3);
    backend.Lock()->players.Get(SamplePlayerId(0)).Set("cup", 0);
    Play({"refreshRanking"});
    Player().WaitUntilGone("ownRow/medalIcon");
    // Fourth place means that all three friends stand before the player, even the one whose cup
    // was just set to 0.
    EXPECT_EQ(Get<Label>("ownRow/rankText").Text(), "۴");
}

}  // namespace

}  // namespace dezaz::social
