#include "data/store/RecordFields.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/ui/widgets/Badge.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "foundation/app/ApplicationEvents.h"
#include "social/groups/api/GroupScreens.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/standin/GroupBook.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/tabs/SocialTabList.h"
#include "social/hub/testing/SocialTest.h"

namespace dezaz::social {

namespace {

using standin::GroupBook;
using standin::GroupRole;

// A guest who is a member of one group and listens to it, on the groups tab.
struct GroupChatTest : SocialTest {
    static constexpr int founder = standin::SamplePlayerId(0);
    static constexpr char history[] = "/api/social/group/chat";

    // The group must exist before the tab opens, so that the first room join is the one for this
    // group.
    GroupChatTest() {
        group = FoundGroup("یاران", GroupRole::Member);
        OpenTab("groupsTab");
        AwaitRooms(1);
    }

    // The founder is made a member by Found; the player gets a role of his own unless he is to
    // stay an outsider.
    int FoundGroup(const char* name, GroupRole myRole) {
        const int id = GroupBook(*backend.Lock()).Found(founder, name);
        if (myRole != GroupRole::Outsider) GroupBook(*backend.Lock()).SetRole(id, me, myRole);
        return id;
    }
    // Until the socket has been let into rooms so often, and the repair that follows is over.
    void AwaitRooms(int joins) {
        // The count is a total since the test began, not since the last call: after the
        // constructor's AwaitRooms(1), the next join is awaited with AwaitRooms(2).
        Await([=, this] { return *roomJoins >= joins; });
        AwaitReplies();
    }
    void Receive(int count) {
        // The texts are running numbers that continue over calls: Receive(30) and then Receive(12)
        // send "1" to "42", so a text also tells a message's place.
        for (int each = 0; each < count; ++each) GroupBook(*backend.Lock()).Say(group, founder, ToText(++sent));
    }
    // Group 0 stands for the fixture's own group. The wait looks at the chat record, and the short
    // run afterwards gives the screen time to follow.
    void AwaitLast(const std::string& text, int groupId = 0) {
        const std::string id = ToText(groupId ? groupId : group);
        Await([=] { return GroupChats()->Find(id) && GroupChats()->Find(id)->lastMessage.message == text; });
        RunFor(0.1);
    }
    void OpenChat() {
        Play({"یاران"});
        Player().WaitFor("GroupChatView");
        AwaitReplies();
        RunFor(0.1);
    }
    void Write(const std::string& text) {
        Get<TextInput>("inputField").SetText(text);
        Play({"send"});
    }
    RecyclingListView& Rows() { return Get<RecyclingListView>("messages"); }
    std::string Texts() {
        std::string texts;
        for (const auto& message : GroupChats()->Find(ToText(group))->messages) texts += message.message + " ";
        return texts;
    }
    std::string LastLine() { return Get<Label>("groupCommentText").Text(); }
    int Unread() { return IsShown("unseenMessages") ? Get<Badge>("unseenMessages").Count() : 0; }

    // The handler shares ownership of the counter, so a join that is signalled after the fixture
    // has gone still finds it.
    static std::shared_ptr<int> CountRoomJoins() {
        const auto count = std::make_shared<int>(0);
        SocialSocket().OnJoinRoom.Connect([count] { ++*count; });
        return count;
    }

    // Initialized before the constructor's body runs, so the join that follows from opening the
    // tab is already counted.
    std::shared_ptr<int> roomJoins = CountRoomJoins();
    int group = 0;
    int sent = 0;
};

TEST_F(GroupChatTest, AMessageShowsOnceAndOnlyInItsOwnGroup) {
    const int other = FoundGroup("دیگران", GroupRole::Member);
    RebuildGroupsTab();
    AwaitRooms(2);
    OpenChat();
    GroupBook(*backend.Lock()).Say(other, founder, "elsewhere");
    // Four events go out: the same message twice, an empty one, and one with an id but no room.
    // The chat takes the message once, and the empty event accounts for the single exception. With
    // "1" from Receive that makes two messages and two rows.
    const JsonNode twice{{"id", "900"}, {"room", ToText(group)}, {"sender", {{"id", founder}}}, {"message", "<b>a"}};
    for (const JsonNode& event : {twice, twice, JsonNode(), JsonNode{{"id", "901"}}})
        GroupBook(*backend.Lock()).ToGroup(group, "get_chat__group", event);
    Receive(1);
    AwaitLast("1");
    EXPECT_EQ(TakeExceptions(), std::vector<std::string>{"A message has no id"});
    EXPECT_EQ(Texts(), "<b>a 1 ");
    EXPECT_EQ(Rows().Count(), 2);
    EXPECT_TRUE(IsShown(GroupStaticTexts::OwnerMessage));
    // The open chat counts as read while it receives, but the message to the other group stays
    // unread there.
    EXPECT_EQ(GroupChats()->Find(ToText(group))->UnreadCount(), 0);
    EXPECT_EQ(GroupChats()->Find(ToText(other))->UnreadCount(), 1);
}

TEST_F(GroupChatTest, OwnMessagesWaitInOrderAndStickersOfTheGroupCanBeSent) {
    // A donation of 4 lifts the group to level 2, which the awaited notice says. The sticker
    // spine_2 can then be chosen below.
    GroupBook(*backend.Lock()).Donate(group, founder, 4);
    AwaitLast("گروه به سطح ۲ رسید");
    OpenChat();
    SocialSocket().DisconnectSocket();
    for (const char* text : {"", "a", "b", "$t1ck6r=unknown#", "$t1ck6r=3"}) Write(text);
    Play({"openStickers", "sticker_spine_2"});
    Player().WaitUntilGone("Popup_ChoseSticker");
    // Three rows were there before the writing. Of the five texts the empty one is dropped, which
    // leaves four, and the chosen sticker makes five. They show at once although the socket is
    // down.
    EXPECT_EQ(Rows().Count(), 3 + 5);
    EXPECT_TRUE(IsShown("conflict") && IsShown("stickerSpine"));
    EXPECT_EQ(Get<Image>("image").GetSprite().Name(), "stickers/Default");

    SocialSocket().ConnectToSocket();
    AwaitRooms(2);
    AwaitLast("$t1ck6r=spine_2#");
    // The waiting messages go out in the order of writing. The row count stays at 3 + 5, so each
    // confirmed message takes the place of its waiting row instead of adding another.
    EXPECT_TRUE(Texts().ends_with(" a b $t1ck6r=unknown# $t1ck6r=3 $t1ck6r=spine_2# ")) << Texts();
    EXPECT_EQ(Rows().Count(), 3 + 5);
    EXPECT_FALSE(IsShown("conflict"));
}

TEST_F(GroupChatTest, ReadCountsLastOverARestartAndOlderPagesLoadAtTheTop) {
    Receive(30);
    AwaitLast("30");
    EXPECT_EQ(Unread(), 30);
    OpenChat();
    Receive(12);
    AwaitLast("42");
    // The chat has had 42 messages by now, but the list shows 20 rows, so the older ones have to
    // be asked for.
    EXPECT_EQ(Rows().Count(), 20);
    Player().Back();
    AwaitReplies();
    // These three messages come while the socket is down, after the first 42 were read. The unread
    // count of 3 after the restart therefore needs both the stored read state and the messages
    // that were missed.
    SocialSocket().DisconnectSocket();
    Receive(3);
    Restart();
    AwaitMainMenu();
    AwaitSocket();
    AwaitLast("45");
    foundation::Popups().CloseAllPopups();
    OpenTab("groupsTab");
    EXPECT_EQ(Unread(), 3);
    EXPECT_EQ(LastLine(), Isolate(NameOf(founder)) + ": 45");

    OpenChat();
    // The first request for an older page fails and shows the error that data could not be
    // received. A drag at the top of the list then asks again, so one failure does not end the
    // paging.
    backend.AnswerOnce(history, standin::Reply(500, ""));
    Rows().ScrollTo(0);
    Player().WaitFor("خطا در دریافت اطلاعات");
    RunFor(3);
    Player().Drag({540, 900}, {570, 930}, 1);
    ASSERT_TRUE(RunUntil([&] { return Rows().Count() == 40; }));
    Rows().ScrollTo(0);
    // Pages bring 20 rows each: 20 become 40, and the last page adds the remaining 5.
    ASSERT_TRUE(RunUntil([&] { return Rows().Count() == 45; }));
    // The texts must run from 1 to 45, which shows that no message was lost, doubled or misplaced
    // where the pages meet.
    for (int number = 0; const auto& message : GroupChats()->Find(ToText(group))->messages)
        EXPECT_EQ(message.message, ToText(++number));
}

TEST_F(GroupChatTest, FailuresEndTheOverlayAndOnlyASuccessfulBuildDropsARecord) {
    Receive(1);
    AwaitLast("1");
    // Opening a chat makes several requests. Each of these three fails once in turn, and each time
    // the overlay must end without a chat view, so that the next tap can work.
    for (const char* path : {"/api/social/group/", "/api/social/group/chat/summary/", history}) {
        backend.AnswerOnce(path, standin::Reply(500, ""));
        Play({"یاران"});
        AwaitReplies();
        EXPECT_FALSE(IsBlocked() || IsShown("GroupChatView")) << path;
    }
    // A failed rebuild says nothing about membership, so the chat record has to stay: message "2"
    // still joins "1" in it.
    backend.AnswerOnce("/api/social/group/", standin::Reply(500, ""));
    RebuildGroupsTab();
    Player().WaitFor("errorMessage");
    Receive(1);
    AwaitLast("2");
    EXPECT_EQ(Texts(), "1 2 ");

    // Now the list loads and is empty, so the tab says that the player is in no group yet, and the
    // chat record goes with it.
    GroupBook(*backend.Lock()).Delete(group);
    Play({"یاران"});
    Player().WaitFor("هنوز عضو گروهی نیستید");
    EXPECT_FALSE(IsBlocked() || IsShown("GroupChatView"));
    EXPECT_TRUE(GroupChats()->ChatLists().empty());
}

// Works on the manager directly, because the order of page and socket messages matters here and
// could not be fixed through the screens.
TEST_F(GroupChatTest, ALateFirstPageKeepsWhatCameMeanwhile) {
    GroupManager& chats = *GroupChats();
    const std::string id = ToText(group);
    const auto message = [&](const char* number) { return SocketGroupMessageModel{{{number, number}}, id}; };
    chats.AddMessage(message("1"));
    // The ids known before the page was asked for. Message 4 is neither among them nor in the
    // page, so it must have come meanwhile and is kept; 3 is in both page and chat and appears
    // once.
    const std::set<std::string> known = chats.Find(id)->MessageIds();
    for (const char* number : {"3", "4"}) chats.AddMessage(message(number));
    chats.AddNewestPage(id, 4, {{message("1"), message("2"), message("3")}}, known);
    EXPECT_EQ(Texts(), "1 2 3 4 ");
    EXPECT_EQ(chats.Find(id)->UnreadCount(), 4);
    chats.ReadChat(id);
    // The count of 2 that comes with this page is out of date, since its message 4 has been read
    // already. It must not bring the unread badge back.
    chats.AddNewestPage(id, 2, {{message("4")}}, {});
    EXPECT_EQ(chats.Find(id)->UnreadCount(), 0);
}

TEST_F(GroupChatTest, InvitationsAreAnsweredAndANewMemberHearsTheNextMessage) {
    const int declined = FoundGroup("نخواستنی", GroupRole::Outsider), accepted = FoundGroup("آری", GroupRole::Outsider);
    GroupBook(*backend.Lock()).Invite(declined, founder, me);
    Play({"refreshSocialButton"});
    // The declined invitation must survive a failed answer: the tab is rebuilt and the second tap
    // on ignore finds it again.
    backend.AnswerOnce(Format("/api/social/group/{}/decline_invitation/", declined), standin::Reply(500, ""));
    Play({"ignore"});
    Player().WaitFor(GroupStaticTexts::Error);
    RunFor(10);
    Play({"ignore"});
    Player().WaitUntilGone("نخواستنی");
    AwaitReplies();

    // Sent after the first invitation has left the tab, so that "accept" can mean no other row.
    GroupBook(*backend.Lock()).Invite(accepted, founder, me);
    Play({"refreshSocialButton", "accept"});
    // Accepting has to lead into the new group's room as well; otherwise the welcome below would
    // not be heard.
    AwaitRooms(2);
    GroupBook(*backend.Lock()).Say(accepted, founder, "welcome");
    AwaitLast("welcome", accepted);
    EXPECT_EQ(Unread(), 1);
    EXPECT_FALSE(IsBlocked() || IsShown("accept"));
}

TEST_F(GroupChatTest, AnAcceptedRequestBringsTheGroupAndItsMessagesWithoutATap) {
    backend.Lock()->AddSamples();
    group = FoundGroup("خصوصی", GroupRole::Outsider);
    // The group lets players in by request, so JoinGroup leaves the player outside at first.
    // Advancing the backend's clock gets the request accepted, and the second room join shows that
    // the client has learned of it by itself.
    GroupBook(*backend.Lock()).Get(group).Set("join_member_state", "request_only");
    GroupServer().JoinGroup(group, {}, {});
    AwaitReplies();
    backend.Lock()->AdvanceClock(2);
    AwaitRooms(2);
    Play({"خصوصی"});
    Player().WaitFor("GroupChatView");
    Write("hello");
    // The notice of his joining and his own text; then a sample member's answer.
    Await([&] { return Contains(Texts(), "hello"); });
    backend.Lock()->AdvanceClock(2);
    Await([&] { return Rows().Count() == 3; });
}

TEST_F(GroupChatTest, TheTabListsPinnedThenIdleGroupsFirstAndTwentyAtOnce) {
    JsonNode groups = JsonNode::Array();
    // Ids 100 to 129 get the statuses 0, 1, 2 and 3 in turn, which makes 8, 8, 7 and 7 groups. The
    // 7 with status 3 are left out, so 23 remain.
    for (int id = 0; id < 30; ++id) groups.Add({{"id", 100 + id}, {"name", Format("g{}", id)}, {"status", id % 4}});
    data::Field<data::PinnedGroup>().AddValue(128);
    backend.AnswerOnce("/api/social/group/", groups);
    RebuildGroupsTab();
    AwaitRooms(2);
    const SocialTabSection& section = Get<SocialTabList>("sections").Sections().back();
    ASSERT_EQ(section.items.size(), 23u);
    // The section is ordered by status, from 2 down to 0: places 0 to 6 hold status 2, from 102
    // on, 7 to 14 hold status 1, and 15 to 22 hold status 0.
    EXPECT_EQ(Format("{} {} {}", section.items[0].Id, section.items[7].Id, section.items[15].Id), "102 101 100");
    // Twenty of the 23 groups get rows, with three rows ahead of them and one after. The pinned
    // group 128 takes the first place, row 3, although its status puts it in the last part of the
    // section.
    EXPECT_EQ(Get<RecyclingListView>("list").Count(), 3 + 20 + 1);
    EXPECT_EQ(Get<RecyclingListView>("list").RowOf(3)->GetComponentInChildren<Label>()->Text(), "g28");
}

TEST_F(GroupChatTest, OnlyManagersDeleteAndADeletedMessageLeavesTheTab) {
    Receive(2);
    AwaitLast("2");
    OpenChat();
    EXPECT_FALSE(IsShown("AddMemberBtn"));
    // For a plain member the message menu offers reporting but not deletion.
    Play({"reportBtn"});
    EXPECT_FALSE(IsShown("حذف پیام"));
    Play({"گزارش پیام", "confirm"});
    Player().WaitFor(GroupStaticTexts::RepoortMessageSuccessful);

    GroupBook(*backend.Lock()).SetRole(group, me, GroupRole::Admin);
    // The open chat has to fetch the new role; the button for adding members shows that it has
    // arrived.
    RefreshGroupChat();
    Player().WaitFor("AddMemberBtn");
    backend.AnswerOnce("/api/social/group/chat/", standin::Reply(500, ""));
    // The first deletion meets the failed reply prepared above and the second succeeds. Both start
    // from "1 2 ", so the failed one must have removed nothing.
    for (const char* outcome : {GroupStaticTexts::ErrorMessage, GroupStaticTexts::DeleteMessageSuccessful}) {
        Player().WaitUntilGone("Popup_Message");
        EXPECT_EQ(Texts(), "1 2 ");
        Player().Tap(Driver::PlaceOf(Rows().RowOf(1)->GetComponentInChildren<Button>()->GetObject()));
        Play({"حذف پیام", "confirm"});
        Player().WaitFor(outcome);
    }
    Play({"closeChat"});
    AwaitReplies();
    // The deleted message was the newest, so the row's last line has to fall back to "1".
    EXPECT_TRUE(LastLine().ends_with(": 1")) << LastLine();
}

TEST_F(GroupChatTest, AnAdminInvitesByIdAndAnswersJoinRequests) {
    const int one = founder + 1, other = founder + 2;
    const std::string invited = backend.Lock()->players.Create("other")["velkor_id"].AsString();
    GroupBook(*backend.Lock()).SetRole(group, me, GroupRole::Admin);
    GroupBook(*backend.Lock()).Get(group).Set("requests", {{ToText(one), ""}, {ToText(other), ""}});
    OpenChat();
    // One request is accepted and the other ignored. The members are then the founder, the player
    // and the accepted one, and no request is left.
    Play({"AddMemberBtn", "accept"});
    AwaitReplies();
    Play({"ignore"});
    AwaitReplies();
    EXPECT_FALSE(IsShown("GroupJoinRequestItem"));
    const JsonNode answered = GroupBook(*backend.Lock()).Get(group);
    EXPECT_EQ(answered["members"].Size(), 3u);
    EXPECT_EQ(answered["requests"].Size(), 0u);

    // With both fields filled, the search says that no player matches. Once the number is cleared,
    // the id alone finds the player, and one invitation is stored.
    Fill("mobileNumberInput", "09120000000");
    Fill("velkorIdInput", invited);
    Play({"sendRequest"});
    Player().WaitFor("بازیکنی با این مشخصات پیدا نشد.");
    Get<TextInput>("mobileNumberInput").SetText("");
    Play({"sendRequest", "ok"});
    EXPECT_EQ(GroupBook(*backend.Lock()).Get(group)["invitations"].Size(), 1u);
}

TEST_F(GroupChatTest, NoticesMoveTheLevelBarAndAKickEndsTheWriting) {
    OpenChat();
    GroupBook(*backend.Lock()).Donate(group, founder, 3);
    // A donation of 3 fills half of the bar and leaves the level at 1.
    Await([&] { return Get<ProgressBar>("xpBar").Value() == 0.5f; });
    EXPECT_EQ(Get<Label>("groupLevel").Text(), "۱");
    EXPECT_EQ(Get<Image>("gift").GetSprite().Name(), "groups/group_gift_3");
    Play({"openProfile"});
    Player().WaitFor("leaveGroup");
    GroupBook(*backend.Lock()).Remove(group, me, true);
    // The kick reaches two screens at once: the chat swaps its input for a notice, and the profile
    // above it offers joining again.
    Await([&] { return IsShown("notMemberNotice") && IsShown("guestSectionPublicGroup"); });
    EXPECT_FALSE(IsShown("send"));
    Play({"Popup_GroupProfile/closeButton"});
    Player().WaitUntilGone("Popup_GroupProfile");
    Player().Back();
    Player().WaitFor("هنوز عضو گروهی نیستید");
}

TEST_F(GroupChatTest, AConnectionThatReturnsTellsWhatTheOpenChatHasMissed) {
    const JsonNode lobby{{"id", 1}, {"group", group}, {"owner", {{"id", founder}}}};
    backend.AnswerOnce("/api/group_lobby/", JsonNode{{"results", JsonNode::Array({lobby})}});
    OpenChat();
    Player().WaitFor("joinLobby");
    // The removal happens while the socket is down, so no event tells of it. The chat has to find
    // out after reconnecting, and then drop both the input and the lobby strip.
    SocialSocket().DisconnectSocket();
    GroupBook(*backend.Lock()).Remove(group, me, true);
    SocialSocket().ConnectToSocket();
    Await([] { return IsShown("notMemberNotice") && !IsShown("joinLobby"); });
    EXPECT_FALSE(IsShown("send"));
}

TEST_F(GroupChatTest, ADeletedGroupEndsTheWritingAtTheNextConnection) {
    OpenChat();
    GroupBook(*backend.Lock()).Delete(group);
    // Connects without disconnecting first; the new connection alone must make the open chat check
    // its group.
    SocialSocket().ConnectToSocket();
    Await([] { return IsShown("notMemberNotice"); });
    EXPECT_FALSE(IsShown("send"));
}

TEST_F(GroupChatTest, AChatFetchesTheLadderThatBrokeOff) {
    GroupBook(*backend.Lock()).Donate(group, founder, 4);
    // Empties the stored level thresholds, without which the donation of 4 cannot be turned into a
    // level. Opening the chat has to fetch them again before it can show level 2.
    data::Field<data::groupThresholds>().WipeList();
    AwaitLast("گروه به سطح ۲ رسید");
    OpenChat();
    Await([&] { return Get<Label>("groupLevel").Text() == "۲"; });
}

TEST_F(GroupChatTest, TheStripAnnouncesTheNewestLobbyOfAnotherMember) {
    const auto lobby = [&](int owner, const char* name, const char* time) {
        return JsonNode{
            {"id", 1}, {"group", group}, {"created_at", time}, {"owner", {{"id", owner}, {"profile_name", name}}}};
    };
    // Sends an event and waits until the lobbies have been asked for once more. The earlier
    // requests are counted first; without that count an old request could end the wait before the
    // strip has changed.
    const auto tell = [&](const char* event, const JsonNode& about, std::vector<JsonNode> lobbies) {
        AwaitReplies();
        const size_t asked = backend.Requests("/api/group_lobby/").size();
        backend.AnswerAlways("/api/group_lobby/", JsonNode{{"results", JsonNode::Array(std::move(lobbies))}});
        GroupBook(*backend.Lock()).ToGroup(group, event, {{"group", about}});
        Await([&] { return backend.Requests("/api/group_lobby/").size() > asked; });
        AwaitReplies();
    };
    OpenChat();
    const JsonNode mine{{"id", group}};
    // Both lobbies are the founder's; "late" wins by its creation time of "2" against "1".
    tell("group_game_lobby_created", mine, {lobby(founder, "late", "2"), lobby(founder, "early", "1")});
    EXPECT_TRUE(IsShown("بازیکن " + Isolate("late") + " میزبان یک بازی شده"));
    // The deletion event carries the bare group id, while the others carry an object with the id
    // in it. Both forms have to be understood.
    tell("group_game_lobby_deleted", group, {});
    EXPECT_FALSE(IsShown("joinLobby"));
    tell("group_game_lobby_created", mine, {lobby(founder, "late", "2")});
    // The player's own lobby is newer, but it is not announced to him.
    tell("group_game_started", mine, {lobby(me, "me", "3")});
    EXPECT_FALSE(IsShown("joinLobby"));
}

TEST_F(GroupChatTest, TheNextAccountFindsNoMessages) {
    Receive(1);
    AwaitLast("1");
    // Both the chats in memory and the stored group list must be emptied, or the next account
    // would see the last one's groups.
    foundation::Events().Propagate(foundation::AccountChanged(), nullptr);
    RunFor(0.1);
    EXPECT_TRUE(GroupChats()->ChatLists().empty());
    EXPECT_EQ(data::Field<data::GroupListData>().value, "");
}

}  // namespace

}  // namespace dezaz::social
