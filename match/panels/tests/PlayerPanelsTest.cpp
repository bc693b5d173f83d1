#include "engine/device/Device.h"
#include "engine/device/Ports.h"
#include "match/link/PresenterRegistry.h"
#include "match/link/contract/ChatMessages.h"
#include "match/link/contract/EndResponses.h"
#include "match/panels/chat/MatchChatViews.h"
#include "match/panels/player/ProfileRequesters.h"
#include "match/testing/TableTest.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/World.h"

namespace dezaz::match {
namespace {

class PlayerPanelsTest : public TableTest {
protected:
    // Seat 5 belongs to a real account, seat 6 to none.
    PlayerPanelsTest() : me(SignIn()), other(CreateOtherPlayer("profile_name", "همبازی")) {
        // The seats must carry their account ids before the match opens, since the panels ask the
        // backend for a player by that id.
        auto start = StartMessage(3);
        start.profiles[5].sId = other;
        start.profiles[6].sId = 987654;
        OpenMatch({Message::Live(start)});
    }

    void Choose(int seat, std::string_view entry) {
        TapSeat(seat, "PlayerContextMenuView");
        Player().Tap(entry);
        // Without this a test would look at the panel before the backend's answer has reached it.
        AwaitReplies();
    }

    // Read afresh at each call, so a test sees reports that have arrived since the last one.
    std::vector<JsonNode> Reports() { return standin::ValuesOf(backend.Lock()->State("reports")); }

    // Initialised in this order, so the player is signed in before the other account is made.
    int me, other;
};

TEST_F(PlayerPanelsTest, TheProfileShowsAndLeadsToAFriendRequestOrGoesAwayWhenItCannotBeHad) {
    // A profile without a maturity level must still open.
    backend.Lock()->players.Get(other).Set("maturity_level", nullptr);
    Choose(5, "showProfileButton");
    Player().WaitFor("همبازی");
    Player().Tap("velkorIdButton");
    // For account 12 this would be VLK-12. The last check of this test sends the same form to the
    // lookup service and gets the account back.
    EXPECT_EQ(Device::Clipboard().GetText(), Format("VLK-{}", other));
    Player().Tap("sendFriendRequestButton");
    Player().WaitFor("درخواست دوستی شما ارسال شد");
    Player().Back();
    Player().WaitUntilGone("InGameProfileView");

    // Nobody closes this view: it has to go away by itself once the account is not found.
    Choose(6, "showProfileButton");
    Player().WaitUntilGone("InGameProfileView");
    Choose(6, "addFriendButton");
    Player().WaitFor("درخواست دوستی شما با خطا همراه شد");

    auto& profiles = foundation::ServiceLocator::Find<PlayerProfileGetterWithOrganizationIdRequestService>();
    EXPECT_EQ(Await(profiles.SendRequest(Format("VLK-{}", other)))->Id, other);
}

TEST_F(PlayerPanelsTest, TheMenuAndTheProfileMakeWayForTheNight) {
    TapSeat(5, "PlayerContextMenuView");
    Player().WaitFor("showProfileButton");
    // The night closes an open menu but does not lock it; the next Choose opens it again, and the
    // later transition closes the profile.
    Deliver(DayToNightTransitionResponse{});
    Player().WaitUntilGone("InGameBubbleOptionPopupView");
    Choose(5, "showProfileButton");
    Player().WaitFor("همبازی");
    Deliver(NightPartOneToTwoTransitionResponse{});
    Player().WaitUntilGone("InGameProfileView");
}

TEST_F(PlayerPanelsTest, AReasonCountsOnceAndAPauseLiesBetweenTwoReports) {
    Choose(5, "reportButton");
    Player().Tap("توهین و بی احترامی");
    EXPECT_FALSE(Driver::IsShown("رفتار نا عادلانه"));
    Player().Tap("sendButton");
    Player().WaitUntilGone("InGameReportView");
    // An assertion that ends the test, since the next line reads the first element.
    ASSERT_EQ(Reports().size(), 1);
    // The whole node is compared, so a field too many fails as well as a wrong one.
    EXPECT_EQ(Reports()[0], (JsonNode{{"description", ""},
                                      {"reported", other},
                                      {"match_uuid", matchId},
                                      {"reason", JsonNode::Array({2})},
                                      {"reporter", me}}));

    Choose(5, "reportButton");
    // Tapped by its place on the screen. This reason has been reported already, so it must add
    // nothing: the second report is expected to hold 6 alone and not 2 and 6.
    Player().Tap(Driver::PlaceOf(Player().WaitFor("توهین و بی احترامی")));
    Player().Tap("اطلاق نقش");
    Player().Tap("sendButton");
    // Sent too soon after the first report, it is answered with the seconds left. After 20 more
    // seconds the same button gets through.
    Player().WaitFor("ثانیه دیگر");
    RunFor(20);
    Player().Tap("sendButton");
    // The reason about a role asks for confirmation before the report leaves.
    Player().Tap("GuessRolePopup/PopupButtonView");
    Player().WaitUntilGone("InGameReportView");
    EXPECT_EQ(Reports().at(1)["reason"], JsonNode::Array({6}));
}

TEST_F(PlayerPanelsTest, TheBackKeyReachesOnlyWhatLiesInFront) {
    const auto pressBack = [&] {
        Player().Back();
        // Gives a closing view the time to disappear before the next check.
        RunFor(0.5);
    };
    Choose(5, "reportButton");
    Player().Tap("اطلاق نقش");
    Player().Tap("sendButton");
    Player().WaitFor("GuessRolePopup");
    pressBack();
    EXPECT_FALSE(IsShown("GuessRolePopup"));
    EXPECT_TRUE(IsShown("InGameReportView"));

    // While the text field is being edited, the back key must not close the panel that holds it.
    Player().Tap("inputField");
    pressBack();
    EXPECT_TRUE(IsShown("InGameReportView"));

    // This one needs its answer.
    PresenterRegistry::InvokePresenters(Message::Bare(CancelGameNotification()));
    RunFor(0.5);
    pressBack();
    EXPECT_TRUE(IsShown("MessageDialogView") && IsShown("InGameReportView"));
}

TEST_F(PlayerPanelsTest, ReasonsThatCannotBeHadAreAskedForAgain) {
    // Each call spoils one answer, so two requests fail before the retry gets the real list.
    for (int list = 0; list < 2; ++list) backend.AnswerOnce("/api/reason/", {500, ""});
    Choose(5, "reportButton");
    Player().Tap("تلاش دوباره");
    Player().WaitFor("توهین و بی احترامی");
}

TEST_F(PlayerPanelsTest, TheChatWritesIntoTheNewestChannelAndReportsNewMessagesToo) {
    const auto from = [](int id, const char* text) {
        return ChatMessage{text, {}, {"نام", "1", id, RoleType::Doctor}};
    };
    // Joined by seat 5, so neither this nor the message after it may bring up the player's own
    // chat.
    Deliver(JoinedChatResponse{{}, 5, "not mine"});
    Deliver(SendMessageResponse{{}, from(5, "زود")});
    EXPECT_FALSE(Driver::IsShown("MatchChatPanelView"));
    Deliver(JoinedChatResponse{{}, 3, "old", {{from(3, "سلام")}}});
    // Joined after the old channel, so what is written from here on must go to this one.
    Deliver(JoinedChatResponse{{}, 3, "new"});
    Player().Tap("inputField");
    Player().Type("  درود ");
    // Arrives while a draft stands in the field, and the draft must survive it.
    Deliver(SendMessageResponse{{}, from(5, "<b>بد</b>")});
    Player().Tap("sendButton");
    const SendMessageRequest sent = server.Sent<SendMessageRequest>().at(0);
    // Text and channel are checked in one string: the blanks around the draft are gone and the
    // newer channel is named.
    EXPECT_EQ(sent.Message + sent.ChannelId, "درودnew");

    Player().Tap("OthersMatchChatMessage/reportButton");
    Player().WaitFor("گزارش شما با موفقیت ارسال شد");
    // The report carries the text as it was written, markup included.
    EXPECT_EQ(Reports().at(0)["description"], "<b>بد</b>");
    // Whole hours are counted: 90 minutes is one hour, not two.
    EXPECT_EQ(MatchChatMessageView::AgeText(TimeSpan::FromMinutes(90)), "۱ ساعت پیش");
}

}  // namespace

}  // namespace dezaz::match
