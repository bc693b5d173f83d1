/*
 * Tests the chat's timeline logic without a screen, from the session up to the use cases and the
 * row window. The session tests apply live messages, replies and pages in awkward orders and
 * compare the timeline as one line of text. The use case tests run against a fake server, where a
 * change in the session refreshes the window, which hands its rows back to the fixture as a delta.
 * Smaller tests cover time texts, clan event sentences, the view binding guard and the name
 * colours.
 */
#include "engine/base/Strings.h"
#include "engine/loop/Time.h"
#include "engine/testing/EngineTest.h"
#include "social/clanchat/adapters/ClanEventTextFactory.h"
#include "social/clanchat/adapters/IncrementalChatTimelinePresenter.h"
#include "social/clanchat/adapters/PooledViewBindingGuard.h"
#include "social/clanchat/application/MessageUseCases.h"
#include "social/clanchat/frameworks/DeterministicFakeChatServer.h"
#include "social/clanchat/views/ChatDeterministicColor.h"

namespace dezaz::social::clanchat {

namespace {

constexpr ChatParticipantId self = 1, other = 2;

ChatServerMessageId Id(int number) {
    return ChatServerMessageId(Format("server-{}", number));
}

// The text is the number itself, so a timeline reads as a list of numbers. Messages by others
// share the client id "theirs" by default, so a client id alone must not make two messages the
// same.
ChatMessage Stored(int number, ChatParticipantId author = other, std::string clientId = "theirs") {
    return ChatMessage::Confirmed(Id(number), ChatClientMessageId(clientId), author, TextChatContent(ToText(number)));
}

ChatMessages StoredRun(int first, int last) {
    ChatMessages run;
    while (first <= last) run.push_back(Stored(first++));
    return run;
}

// "7 8 x? y!" for two messages, a pending and a failed copy; a "+" follows when there are newer ones.
std::string Told(const ChatSession& session) {
    // Indexed by the delivery state's number, so the marks must keep the order pending, failed,
    // confirmed. Reordering that enum would silently change what these tests read.
    constexpr const char* marks[] = {"?", "!", ""};
    std::vector<std::string> words;
    for (const ChatMessage& each : session.Timeline())
        words.push_back(each.As<TextChatContent>()->text + marks[static_cast<int>(each.deliveryState)]);
    if (session.HasNewerMessagesAvailable()) words.push_back("+");
    return Join(words, " ");
}

// Own messages can arrive as a reply, a live echo or part of a page, in different orders.
// Whichever comes first takes the place of the local copy, and the later ones must not add a
// second row.
TEST(ChatSessionTest, NoOrderOfReplyEchoAndPageDoublesAMessageOrLeavesAHole) {
    // The copy and message 9 share author and client id "c", which is what pairs them. Message 8
    // by the other player with the same client id leaves the copy alone.
    const ChatMessage copy = ChatMessage::Pending(ChatClientMessageId("c"), self, TextChatContent("x"));
    const ChatMessage mine = Stored(9, self, "c");
    using S = ChatSession;
    // Every case starts from "5 6 7 x?" with room for six. With a next page of 8 to 10 there would
    // be seven, so 5 falls off the old end; the live 20 is left out and only "+" tells of it,
    // because the page says that more follow. Loading 2 to 4 in front trims the new end instead,
    // and after that a live 8 is not appended, as it would hide a gap.
    const std::pair<std::function<void(S&)>, const char*> cases[] = {
        {[&](S& s) { s.ReceiveLiveConfirmed(mine), s.AddOrReconcileConfirmed(mine); }, "5 6 7 9"},
        {[&](S& s) { s.ReceiveLiveConfirmed(Stored(8, other, "c")); }, "5 6 7 x? 8"},
        {[&](S& s) { s.MarkPendingFailed(copy), s.ReceiveLiveConfirmed(mine); }, "5 6 7 9"},
        {[&](S& s) { s.MarkPendingFailed(copy), s.LoadNextPage({{Stored(8), mine}}, Id(7)); }, "5 6 7 8 9"},
        {[&](S& s) { s.LoadNextPage({{Stored(8)}}, Id(7)); }, "5 6 7 8 x?"},
        {[&](S& s) { s.RemoveConfirmed(Id(7)), s.LoadNextPage({{Stored(8)}}, Id(7)); }, "5 6 8 x?"},
        {[&](S& s) { s.AddOrReconcileConfirmed(mine), s.LoadNextPage({{Stored(8), mine}}, Id(7)); }, "5 6 7 8 9"},
        {[&](S& s) { s.ReceiveLiveConfirmed(Stored(20)), s.LoadNextPage({StoredRun(8, 10), true}, Id(7)); },
         "6 7 8 9 10 x? +"},
        {[&](S& s) { s.MarkNewerMessagesAvailable(), s.LoadNextPage({}, Id(7)); }, "5 6 7 x?"},
        {[&](S& s) { s.ReceiveLiveConfirmed(Stored(20)), s.LoadNextPage({{}, true}, Id(7)); }, "5 6 7 x? +"},
        {[&](S& s) { s.MarkNewerMessagesAvailable(), s.AddOrReconcileConfirmed(mine); }, "5 6 7 x? +"},
        {[&](S& s) { s.MarkNewerMessagesAvailable(), s.ReceiveLiveConfirmed(mine), s.EndPageRequest(); }, "5 6 7 +"},
        {[&](S& s) { s.LoadPreviousPage(StoredRun(2, 4)), s.ReceiveLiveConfirmed(Stored(8)); }, "2 3 4 5 6 7 +"},
        {[&](S& s) { s.LoadNewestPage({Stored(7), Stored(8), Stored(8)}); }, "7 8 x?"},
        {[&](S& s) { s.MarkPendingFailed(copy), s.LoadNewestPage(StoredRun(4, 8)); }, "6 7 8"},
        {[&](S& s) {
             // Changes that come in while a page is requested must survive the page, which may be
             // older than they are. The page brings 8, 9 and 10; the edit turns 8 into "e", the
             // removal takes out 10, and the live 11 is put after them, giving "e 9 11".
             s.MarkNewerMessagesAvailable();
             s.BeginPageRequest();
             s.ReceiveLiveConfirmed(Stored(11));
             s.RemoveConfirmed(Id(10));
             s.ReplaceConfirmed(Stored(8).EditText(TextChatContent("e")));
             s.LoadNewestPage({Stored(8), mine, Stored(10)});
         },
         "e 9 11"},
    };
    for (const auto& [happen, expected] : cases) {
        // A new session for each case, so no case depends on the one before it.
        ChatSession session({.newestPageLimit = 3, .maxTimelineItems = 6});
        session.LoadNewestPage(StoredRun(5, 7));
        // Added after the page, so that the copy stands behind 7.
        session.AddPending(copy);
        happen(session);
        EXPECT_EQ(Told(session), expected);
    }
}

// The use cases on the fake server, with pages of three, under a window of six rows.
struct ChatUseCasesTest : EngineTest, ChatTimelineListOutputPort {
    // The signal is connected before the first load, so that the load already fills the window and
    // delta holds 10, 11 and 12 when a test begins.
    ChatUseCasesTest() {
        server.Seed(StoredRun(1, 12));
        session.Changed.Connect([this] { window.Refresh(ChatScroll::None); });
        newest.ScrollToNewestAsync().Get();
    }
    void ApplyDelta(const ChatTimelineListDelta& applied, ChatViewportRetention) override { delta = applied; }
    void ScrollToBottom(ChatScroll) override {}
    void SetScrollToBottomButtonVisible(bool visible) override { showsButton = visible; }

    // Strips the prefix of confirmed rows, so that "server:server-7" reads as "7".
    std::string Rows() const { return ReplaceAll(Join(delta.orderedViewIds, " "), "server:server-", ""); }
    // Loads from the outermost visible server message in the given direction, then moves the
    // window by the outcome. The window must show at least one confirmed message, since the id is
    // dereferenced unchecked.
    ChatPageNavigationOutcome Turn(ChatHistoryDirection direction) {
        auto& loader = direction == ChatHistoryDirection::Next ? next : previous;
        const auto outcome = loader.LoadAsync(*window.TryGetVisibleServerMessageId(direction)).Get();
        window.Navigate(direction, outcome);
        return outcome;
    }

    // Members are built in the order they are declared: the ports take the session and the server,
    // and the queue and the use cases take the ports. Moving one above what it uses would hand out
    // an object that is not built yet.
    DeterministicFakeChatServer server;
    // Nine messages are three pages, more than the six rows of the window, so that a turn can be
    // served from the session without asking the server.
    ChatSession session{{.newestPageLimit = 3, .maxTimelineItems = 9}};
    bool isSwitchedOn = true, showsButton = false;
    std::vector<std::string> toasts;
    ChatPorts ports{session,
                    server,
                    self,
                    [count = 0]() mutable { return ChatClientMessageId(ToText(++count)); },
                    [] { return true; },
                    [this] { return ChatSendingAvailability{isSwitchedOn}; },
                    [this] { return isSwitchedOn; },
                    [this](const std::string& text) { toasts.push_back(text); }};
    ChatHistoryRequestQueue queue{ports};
    ScrollToNewestMessagesUseCase newest{ports, queue};
    LoadChatMessagesUseCase previous{ports, queue, ChatHistoryDirection::Previous},
        next{ports, queue, ChatHistoryDirection::Next};
    SendChatMessageUseCase send{ports};
    IncrementalChatTimelinePresenter window{session, ChatTimelinePresenter(self), *this};
    ChatTimelineListDelta delta;
};

TEST_F(ChatUseCasesTest, TheWindowPagesToTheOldestMessageAndBack) {
    using enum ChatHistoryDirection;
    using enum ChatPageNavigationOutcome;
    // Away from the bottom the window stays where it was turned to, instead of following new
    // messages.
    window.SetAtBottom(false);
    // The third turn fetches 1 to 3, which makes twelve messages, so the session drops 10 to 12
    // and keeps 1 to 9. Going back, 7 to 9 are therefore still cached, while 10 to 12 must be
    // fetched again. The last turn asks the server too, finds nothing newer and leaves the rows
    // alone.
    const std::tuple<ChatHistoryDirection, ChatPageNavigationOutcome, const char*> turns[] = {
        {Previous, FetchedFromGateway, "7 8 9 10 11 12"}, {Previous, FetchedFromGateway, "4 5 6 7 8 9"},
        {Previous, FetchedFromGateway, "1 2 3 4 5 6"},    {Previous, Exhausted, "1 2 3 4 5 6"},
        {Next, AppliedFromCache, "4 5 6 7 8 9"},          {Next, FetchedFromGateway, "7 8 9 10 11 12"},
        {Next, FetchedFromGateway, "7 8 9 10 11 12"}};
    for (const auto& [direction, outcome, rows] : turns) {
        EXPECT_EQ(Turn(direction), outcome);
        EXPECT_EQ(Rows(), rows);
    }
    EXPECT_FALSE(showsButton);
    // The reader is at the newest row but not marked as at the bottom, so message 13 only brings
    // up the button.
    session.ReceiveLiveConfirmed(Stored(13));
    EXPECT_EQ(Rows(), "7 8 9 10 11 12");
    EXPECT_TRUE(showsButton);
}

TEST_F(ChatUseCasesTest, ALiveMessageTouchesNoOtherRowAndAConfirmedCopyKeepsItsPlace) {
    const ChatMessage copy = ChatMessage::Pending(ChatClientMessageId("c"), self, TextChatContent("x"));
    session.AddPending(copy);
    session.ReceiveLiveConfirmed(Stored(13));
    // One row added and none updated: the rows that were there are not drawn again.
    EXPECT_EQ(std::pair(delta.addedItems.size(), delta.updatedItems.size()), std::pair(size_t{1}, size_t{0}));
    window.SetAtBottom(false);
    session.AddOrReconcileConfirmed(Stored(14, self, "c"));
    // Message 14 stands before 13 because it takes over the place of its pending copy, which was
    // there first.
    EXPECT_EQ(Rows(), "10 11 12 14 13");
    // Confirming a copy is reported as an added row rather than an updated one.
    EXPECT_TRUE(delta.addedItems.at(0).canEdit);
}

TEST_F(ChatUseCasesTest, AResumeAfterAReloadBringsNoOlderMessagesToTheEnd) {
    ResumeChatHistoryUseCase resume(ports, queue);
    // The boundary is message 12. After the reload the timeline holds 18 to 20, so a page fetched
    // from that old boundary would bring 13 and the following ones, which must not be appended
    // after 20.
    resume.CapturePrePauseBoundary();
    server.Seed(StoredRun(1, 20));
    newest.ScrollToNewestAsync().Get();
    server.Seed(StoredRun(1, 21));
    resume.ResumeAsync().Get();
    EXPECT_EQ(Told(session), "18 19 20 21");
}

TEST_F(ChatUseCasesTest, RefusalsAreToldAndChangeNothing) {
    server.RejectNextSend();
    EXPECT_FALSE(send.SendTextAsync("a").Get());
    EXPECT_TRUE(send.SendTextAsync("b").Get());
    // A copy of the confirmed "b", taken before the loop, so both rounds act on the same message.
    const ChatMessage mine = session.Timeline().back();
    // Each refusal holds for one call, so the first round below fails and the second one succeeds.
    server.RejectNextEdit(), server.RejectNextDelete(), server.RejectNextReport();
    // After the refused round "b" is still there with its old text. In the second round the edit
    // and then the delete go through, which leaves the failed "a!" as the last row.
    for (const char* expected : {"10 11 12 a! b", "10 11 12 a!"}) {
        EditChatMessageUseCase(ports).EditAsync(mine, "c").Get();
        DeleteChatMessageUseCase(ports).DeleteAsync(mine).Get();
        ReportChatMessageUseCase(ports).ReportAsync(Stored(12)).Get();
        EXPECT_EQ(Told(session), expected);
    }
    EXPECT_EQ(toasts.size(), 5u);
    // The twelve seeded messages remain, as "b" was stored and deleted again and "a" was refused.
    // Only the accepted report is counted.
    EXPECT_EQ(std::pair(server.Messages().size(), server.Reports().size()), std::pair(size_t{12}, size_t{1}));

    // Both the sending check and the general switch read this flag. Loading a newest page drops
    // failed copies, so "a!" still being there also tells that the scroll loaded none.
    isSwitchedOn = false;
    EXPECT_FALSE(send.SendTextAsync("d").Get());
    newest.ScrollToNewestAsync().Get();
    EXPECT_EQ(Told(session), "10 11 12 a!");
}

TEST_F(ChatUseCasesTest, TheTimeIsToldByTheDevicesCalendar) {
    // Local time is 09:30 on 20 March. 20:35 UTC the day before is 00:05 today and shows a clock
    // time, while 20:25 UTC is 23:55 yesterday.
    Time::SetLocalOffset(TimeSpan::FromHours(3.5));
    Time::SetUtcNow(*DateTime::Parse("2026-03-20T06:00:00Z"));
    // Older dates go by whole calendar days: 13 days are 1 week, 34 days are 4 weeks and 35 days
    // become 1 month. A time on the next day shows its clock time, and a text that is no date
    // gives an empty string.
    const std::pair<const char*, const char*> cases[] = {
        {"2026-03-19T20:35:00.0000000Z", "00:05"}, {"2026-03-21T10:00:00+03:30", "10:00"},
        {"2026-03-19T20:25:00Z", "دیروز"},         {"2026-03-14T10:00:00Z", "6 روز پیش"},
        {"2026-03-07T10:00:00Z", "1 هفته پیش"},    {"2026-02-14T10:00:00Z", "4 هفته پیش"},
        {"2026-02-13T10:00:00Z", "1 ماه پیش"},     {"soon", ""}};
    for (const auto& [sent, text] : cases) EXPECT_EQ(ResolveTimeText(sent), text) << sent;
}

TEST(ClanEventTextTest, PlaceholdersAreFilledOnce) {
    using enum ClanEventKind;
    // A player named "{level}" keeps that name, as filled-in values are not searched for
    // placeholders again. A missing duration becomes "?", and an unknown event with a blank
    // message gets the general sentence.
    const std::pair<ClanEventChatContent, const char*> cases[] = {
        {{LevelReached, {{"player_name", "{level}"}, {"level", "3"}}}, "{level} به سطح 3 رسید"},
        {{TagExtended, {{"player_name", "A"}}}, "A تگ اتحاد را به مدت ? روز تمدید کرد"},
        {{BannerBought, {{"player_name", "A"}}}, "A بنر جدید برای اتحاد خرید"},
        {{Unknown, {{"message", " "}}}, "رویداد اتحاد قابل نمایش نیست"}};
    for (const auto& [event, text] : cases) EXPECT_EQ(ClanEventTextFactory::CreateText(event), text);
}

TEST(ChatViewToolsTest, AGuardDropsLateAnswersAndAColourFollowsItsText) {
    PooledViewBindingGuard guard;
    int sum = 0;
    const auto add = guard.CreateGuarded([&](int amount) { sum += amount; });
    // The callback was made for the first binding, so after Rebind the 2 is ignored and the sum
    // stays 1.
    add(1), guard.Rebind(), add(2);
    EXPECT_EQ(sum, 1);

    // 17 * 31 + 'I' is 600, which gives the hue of blue.
    const Color blue = ChatDeterministicColor::FromString("I");
    // Red is the low channel of blue, brightness times one minus the saturation of 0.42.
    EXPECT_NEAR(blue.r, 0.82 * 0.58, 0.001);
    EXPECT_NEAR(blue.b, 0.82, 0.001);
    EXPECT_EQ(ChatDeterministicColor::FromString(""), ChatDeterministicColor::FromString("chat"));
}

}  // namespace

}  // namespace dezaz::social::clanchat
