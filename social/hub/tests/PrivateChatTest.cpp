#include "data/user/services/FormerAccount.h"
#include "data/user/services/UserServices.h"
#include "engine/graphics/Label.h"
#include "engine/ui/input/Pointer.h"
#include "engine/ui/widgets/Badge.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/profile/OtherProfile.h"
#include "social/hub/chat/SocialChatMessageView.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/testing/SocialTest.h"

namespace dezaz::social {

namespace {

struct PrivateChatTest : SocialTest {
    static constexpr int other = standin::SamplePlayerId(0);
    static constexpr char history[] = "/api/social/chat/list";

    PrivateChatTest() { Befriend(1); }

    // Numbering goes on over the whole test: 43 messages followed by 2 more end with the text 45.
    void Receive(int count) {
        for (int each = 0; each < count; ++each)
            standin::SendPrivateMessage(*backend.Lock(), other, me, ToText(++sent));
    }
    void AwaitLast(const std::string& text) {
        // There is no chat in the cache until something has opened one, so the pointer is checked
        // first.
        Await([=] { return Chat() && Chat()->lastMessage.message == text; });
        RunFor(0.1);
    }
    void OpenChat() {
        OpenTab("chatsTab");
        Play({"ChatRoomItemView"});
        Player().WaitFor("PrivateChatView");
        AwaitReplies();
        RunFor(0.1);
    }
    void Write(const std::string& text) {
        Get<TextInput>("inputField").SetText(text);
        Play({"send"});
    }
    static ChatCache* Chat() { return PrivateChats()->Find(ToText(other)); }
    RecyclingListView& Rows() { return Get<RecyclingListView>("messages"); }
    std::string Texts() {
        std::string texts;
        for (int index = 0; index < Rows().Count(); ++index) {
            // A row out of sight has no object and is skipped, so the result is complete only for
            // chats that fit on the screen.
            if (const SceneObject* row = Rows().RowOf(index))
                texts += row->GetComponent<SocialChatMessageView>()->Message().message + " ";
        }
        return texts;
    }

    int sent = 0;
};

TEST(ChatCacheTest, ANewestPageLosesAndDoublesNothingThatCameMeanwhile) {
    const auto message = [](char id) { return SocketChatMessageModel{{.id = {id}, .isMyMessage = false}}; };
    const struct {
        std::string known, meanwhile, page;
        // The number of unread messages the server reports. With 3 reported, d came meanwhile and
        // is not on the page, which makes 4; with 2 reported, the four foreign messages kept still
        // make 4. The largest int must stay as it is instead of overflowing.
        int serverCount;
        std::string kept;
        int unread;
    } cases[] = {
        {"a", "", "abc", 30, "abc", 30},
        {"a", "d", "abc", 3, "abcd", 4},
        {"a", "cd", "abc", 2, "abcd", 4},
        {"a", "b", "", 0, "ab", 2},
        {"a", "d", "abc", 2147483647, "abcd", 2147483647},
    };
    for (const auto& given : cases) {
        ChatCache chat;
        for (const char id : given.known) chat.AddMessage(message(id));
        // Taken before the messages that come meanwhile, as it would be when a page is requested;
        // TakeNewestPage can tell from it which messages are newer than the request.
        const auto known = chat.MessageIds();
        // Each of these is added twice, to show that a repeated id is kept once.
        for (const char id : given.meanwhile + given.meanwhile) chat.AddMessage(message(id));
        std::vector<SocketChatMessageModel> page;
        for (const char id : given.page) page.push_back(message(id));
        chat.TakeNewestPage(page, given.serverCount, known);
        std::string kept;
        for (const auto& each : chat.messages) kept += each.id;
        EXPECT_EQ(kept, given.kept);
        // The pointer difference is the index of the case, printed when the check fails.
        EXPECT_EQ(chat.UnreadCount(), given.unread) << &given - cases;
    }
}

TEST_F(PrivateChatTest, FromAFriendsCardMessagesWaitThroughACutWithAnExpiredTokenAndKeepTheirOrder) {
    OpenTab("friendsTab");
    Play({"FriendTabItem", "btnPrivateChat"});
    Player().WaitFor("inputField");
    EXPECT_FALSE(IsShown("socialTab"));
    // An empty text must not be sent; the four messages counted further down leave no room for it.
    Write("");
    Write("<b>a</b>");
    AwaitLast("<b>a</b>");
    EXPECT_FALSE(IsShown("conflict"));

    backend.Lock()->Sockets(standin::socialSpace).Disconnect(me);
    Await([] { return !SocialSocket().Connected(); });
    // Sent by the backend while the client is offline, before b and c are written, so it has to
    // come before them once the client is back.
    Receive(1);
    Write("b");
    Write("c");
    EXPECT_TRUE(IsShown("conflict"));
    // The reconnect starts with an expired token, so the waiting messages go out only if the
    // client gets past that.
    backend.Lock()->players.Expire(standin::Token::Access);
    SocialSocket().ConnectToSocket();
    Await([] { return Chat()->messages.size() == 4; });
    AwaitReplies();
    RunFor(0.1);
    EXPECT_EQ(Texts(), "<b>a</b> 1 b c ");
    EXPECT_FALSE(IsShown("conflict"));

    // After this cut the test does not call ConnectToSocket: the client has to come back by itself
    // and fetch what it missed.
    backend.Lock()->Sockets(standin::socialSpace).Cut(me);
    Await([] { return !SocialSocket().Connected(); });
    Receive(1);
    AwaitLast("2");
    Player().Back();
    Player().WaitFor("socialTab");
    EXPECT_EQ(Chat()->UnreadCount(), 0);
}

TEST_F(PrivateChatTest, TheBadgeLastsOverARestartAndOlderPagesComeWithoutAJump) {
    Receive(43);
    AwaitLast("43");
    SocialSocket().DisconnectSocket();
    // These two arrive while the socket is closed, so the badge has to join them to the 43 from
    // before the restart.
    Receive(2);
    Restart();
    AwaitMainMenu();
    AwaitSocket();
    foundation::Popups().CloseAllPopups();
    OpenTab("chatsTab");
    EXPECT_EQ(Get<Badge>("notSeenMessages").Count(), 45);

    const size_t before = backend.Requests(history).size();
    Play({"ChatRoomItemView"});
    Player().WaitFor("PrivateChatView");
    // Time enough for an unwanted second page: the chat must stay at its 20 newest messages,
    // fetched by one request.
    RunFor(3);
    EXPECT_EQ(Rows().Count(), 20);
    EXPECT_EQ(backend.Requests(history).size(), before + 1);

    backend.AnswerOnce(history, standin::Reply(500, ""));
    Rows().ScrollTo(0);
    Player().WaitFor("خطا در دریافت اطلاعات");
    RunFor(5);
    EXPECT_EQ(Rows().Count(), 20);
    // Holds the object of the topmost message. With 20 older ones put before it, the same object
    // must be row 20.
    const Ref<SceneObject> oldest = Rows().RowOf(0);
    const float place = Driver::PlaceOf(*oldest).y;
    // The finger rests until the page is there: lifted in motion, it would fling the list as far as the timing has it.
    Vec2 finger{540, 1120};
    Pointer::Press(finger);
    // Sixty moves of half a unit shift the finger by 30 in each direction, which the tolerance of
    // 60 below leaves room for.
    for (int move = 0; move < 60; ++move) {
        Step();
        Pointer::Move(finger += Vec2{0.5f, -0.5f});
    }
    ASSERT_TRUE(RunUntil([&] { return Rows().Count() == 40; }));
    RunFor(1);
    Pointer::Release(finger);
    RunFor(1);
    EXPECT_EQ(Rows().RowOf(20), oldest.Get());
    EXPECT_NEAR(Driver::PlaceOf(*oldest).y, place, 60);

    Rows().ScrollTo(0);
    // Pages of 20, 20 and 5 make up the 45 messages, whose texts must then run from 1 to 45.
    ASSERT_TRUE(RunUntil([&] { return Rows().Count() == 45; }));
    for (int number = 0; const auto& message : Chat()->messages) EXPECT_EQ(message.message, ToText(++number));
    EXPECT_EQ(Chat()->UnreadCount(), 0);
}

TEST_F(PrivateChatTest, AFailedOpeningEndsTheOverlayAndCanBeTriedAgain) {
    Receive(1);
    AwaitLast("1");
    OpenTab("chatsTab");
    // Opening a chat depends on all three paths. Each fails once, and its scripted reply is used
    // up by that try, so the tap after the loop succeeds.
    for (const char* path : {"/api/social/chat/conversations/", "/api/social/chat/summary/", history}) {
        backend.AnswerOnce(path, standin::Reply(500, ""));
        Play({"ChatRoomItemView"});
        AwaitReplies();
        EXPECT_FALSE(IsBlocked() || IsShown("PrivateChatView")) << path;
    }
    Play({"ChatRoomItemView"});
    backend.AnswerOnce(Format("/api/social/chat/{}/report/", Chat()->lastMessage.id), standin::Reply(500, ""));
    for (const char* outcome : {"خطا در برقراری ارتباط با سرور", "گزارش شما ثبت و پیگیری خواهد شد."}) {
        // Checked before the tap, so that WaitFor cannot be satisfied by a message left from the
        // round before.
        EXPECT_FALSE(IsShown(outcome));
        Play({"reportBtn", "confirm"});
        Player().WaitFor(outcome);
    }
}

TEST_F(PrivateChatTest, ChatsThatCouldNotBeFetchedAreAskedForAgain) {
    const char* path = "/api/social/chat/conversations/";
    OpenTab("chatsTab");
    EXPECT_FALSE(IsShown("retry"));
    backend.AnswerOnce(path, standin::Reply(500, ""));
    // Emitting the signal makes the client fetch its chats again, and this fetch meets the
    // scripted failure.
    SocialSocket().OnIdentified.Emit();
    AwaitReplies();
    const size_t asked = backend.Requests(path).size();
    Play({"retry"});
    AwaitReplies();
    EXPECT_EQ(backend.Requests(path).size(), asked + 1);
    EXPECT_FALSE(IsShown("retry"));
}

TEST_F(PrivateChatTest, ARepairAsksOnceForEachChatWhateverTheSummaryHolds) {
    const JsonNode twice{{"count", 1}, {"sender", backend.Lock()->players.PublicProfile(other)}};
    // Two entries that are not objects and the same chat twice: the first must be passed over, the
    // second must lead to one history request.
    backend.AnswerOnce("/api/social/chat/summary/", JsonNode::Array({0, 0, twice, twice}));
    SocialSocket().OnIdentified.Emit();
    AwaitReplies();
    EXPECT_EQ(backend.Requests(history).size(), 1u);
}

TEST_F(PrivateChatTest, ARequestForOlderMessagesOnTheBusGoesToTheSocket) {
    foundation::Events().Propagate(RequestToLoadOlderMessages("101", "7", 20), nullptr);
    const auto received = [&] { return backend.Lock()->Sockets(standin::socialSpace).Received("list_chat"); };
    Await([&] { return !received().empty(); });
    // Compared as text, so the order of the keys counts, and so does the limit going out as a
    // string.
    EXPECT_EQ(received().front().Dump(), R"({"offset":"7","direction":"previous","recipient":"101","limit":"20"})");
}

TEST_F(PrivateChatTest, WithoutANumberNothingIsSentAndTheMenuEndsFriendshipAndHistory) {
    foundation::ServiceLocator::Find<data::ChatPhoneNumberRestrictionActivationService>().SetFeatureActivationState(
        true);
    Receive(1);
    AwaitLast("1");
    OpenChat();
    Play({"phoneNumberGate"});
    Player().WaitFor("ثبت شماره موبایل");
    Player().Back();
    Play({"moreMenu", "حذف دوست", "confirm"});
    Player().WaitUntilGone("PrivateChatView");
    // Ending the friendship from the menu also removes the chat from the cache.
    EXPECT_FALSE(Chat() || standin::AreFriends(*backend.Lock(), me, other) || IsBlocked());

    Receive(1);
    AwaitLast("2");
    Play({"ChatRoomItemView"});
    Player().WaitFor("notFriendNotice");
    // A new message brings the chat back, but without the first one, whose history ended with the
    // friendship.
    EXPECT_EQ(Texts(), "2 ");
    EXPECT_FALSE(IsShown("inputField"));
}

TEST_F(PrivateChatTest, TheCardsButtonWorksFromAnotherPageAndAChatLeftEmptyGoes) {
    // Puts the friend into the field directly, as no friends tab has been opened to fill it.
    data::Field<data::Friends>().SetValue({other});
    meta::OpenOtherProfile(&SocialSocket(), other, meta::FriendActions::Shown);
    Play({"btnPrivateChat"});
    Player().WaitFor("emptyNotice");
    EXPECT_FALSE(IsBlocked() || IsShown("socialTab"));
    Play({"closeChat"});
    // Opening the chat put it into the cache; closed without a message, it must not stay there.
    EXPECT_FALSE(Chat());

    Receive(1);
    AwaitLast("1");
    Play({"chatsTab"});
    Player().Hold("ChatRoomItemView", 0.5);
    Play({"سنجاق کردن"});
    Player().WaitFor("ChatRoomItemView/pinIcon", 1);
    // Clearing the history removes the chat even though it was pinned, while the friendship stays.
    Play({"ChatRoomItemView", "moreMenu", "پاک کردن سابقه", "confirm"});
    Player().WaitFor("chatsPanel/empty");
    EXPECT_TRUE(standin::AreFriends(*backend.Lock(), me, other));
}

TEST_F(PrivateChatTest, NothingOfAnAccountRemains) {
    Receive(1);
    AwaitLast("1");
    // Writes the chats to their stored field first, so that forgetting the account has something
    // to clear there.
    PrivateChats()->UpdateChatListCache();
    data::ForgetFormerAccount();
    Await([&] { return !backend.Lock()->Sockets(standin::socialSpace).IsConnected(me); });
    RunFor(0.1);
    EXPECT_FALSE(Chat());
    EXPECT_EQ(data::Field<data::ChatListData>().value, "");
    OpenTab("chatsTab");
    EXPECT_TRUE(IsShown("chatsPanel/failed"));
}

}  // namespace

}  // namespace dezaz::social
