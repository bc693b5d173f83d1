#include <regex>
#include <source_location>
#include "app/testing/ClientTest.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "data/user/services/UserServices.h"
#include "engine/device/Device.h"
#include "engine/graphics/Screen.h"
#include "engine/loop/Application.h"
#include "engine/scene/Scene.h"
#include "engine/ui/input/Pointer.h"
#include "engine/ui/widgets/ScrollView.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/link/api/LinkEvents.h"
#include "social/clanchat/frameworks/ChatFeatureBootstrap.h"
#include "social/clanchat/frameworks/ChatFeatureRuntimeContext.h"
#include "social/clanchat/standin/ChatBook.h"
#include "social/clanchat/views/ChatMessageListUnityView.h"
#include "social/clanchat/views/ChatScreenUnityBinder.h"
#include "social/clans/ClanChatActivationService.h"
#include "social/clans/rules/ClanContainer.h"
#include "social/clans/standin/ClanBook.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/socketio/SocketSpace.h"

namespace dezaz::social::clanchat {

namespace {

namespace clanBook = standin::clans;
namespace chatBook = standin::clanchat;
using standin::Reply;

// A member of a clan whose leader is a sample player.
struct ClanChatTest : ClientTest {
    ClanChatTest() {
        // The guest must be started before the own player id is read.
        StartAsGuest();
        me = data::OwnPlayerId();
    }
    void JoinClanWith(int messageCount) {
        // LeaderWrites takes the lock again while it is held here, so the lock has to allow that
        // on the same thread.
        auto world = backend.Lock();
        clanBook::AddMember(*world, clanBook::FoundClan(*world, leader, "گرگ‌های شب", "open"), me);
        for (int number = 1; number <= messageCount; ++number) LeaderWrites(Format("old {}.", number));
    }
    void LeaderPosts(const JsonNode& message) {
        auto world = backend.Lock();
        chatBook::PostMessage(*world, *clanBook::ClanOf(*world, leader), leader, message);
    }
    void LeaderWrites(const std::string& text) {
        auto world = backend.Lock();
        chatBook::PostText(*world, *clanBook::ClanOf(*world, leader), leader, text, world->Now());
    }
    void AwaitShown(std::string_view target, std::source_location caller = std::source_location::current()) {
        Await([&] { return IsShown(target); }, caller);
    }
    void AwaitIdle() {
        Await([] { return Scene::Find<ChatScreenUnityBinder>()->IsIdle(); });
    }
    // Looks at the room of the leader's clan, not the player's, so it also shows whether the
    // client has left that room after changing clans.
    bool IsInRoom() {
        auto world = backend.Lock();
        return world->Sockets("/clan")
            .PlayersIn((*clanBook::ClanOf(*world, leader))["clan_id"].AsString())
            .contains(me);
    }
    // Being in the room comes first, since messages written before that arrive through the history
    // and not live.
    void AwaitLiveChat() {
        Await([this] { return IsInRoom() && !data::Overlay().IsLoadingOverlayBeingShown(); });
        AwaitIdle();
    }
    // Goes by way of the home tab, so that the clan tab is opened anew even when it was the
    // current one.
    void VisitClanTab() {
        Play({"homeTab"});
        RunFor(1);
        Play({"clanTab"});
        AwaitReplies();
        RunFor(1);
    }
    // The messages are written before the tab is opened, so they come with the first page.
    void OpenChat(int messageCount) {
        JoinClanWith(messageCount);
        VisitClanTab();
        AwaitLiveChat();
    }
    void Write(const std::string& text) {
        Fill("chatField", text);
        Play({"sendButton"});
    }
    void Choose(const char* message, const char* option) {
        Play({message});
        RunFor(0.4);
        Play({option});
    }
    // Position 1 is the oldest end and 0 the newest. The first step lets the list notice the move,
    // which may start a page request; the last one lets the loaded rows be laid out.
    void ScrollTo(float position) {
        Get<ScrollView>("messageList").SetVerticalPosition(position);
        Step();
        AwaitIdle();
        Step();
    }
    const std::string& Typed() { return Get<TextInput>("chatField").Text(); }
    // A row can be in the list and still lie outside the visible part, so its parent must also be
    // within reach of a tap.
    bool IsInSight(const char* text) {
        return IsShown(text) && Driver::IsWithinReach(*Player().WaitFor(text).Parent());
    }
    // Inactive objects are searched too, because the timeline is also read after the chat has been
    // left.
    static const ChatMessages& Timeline() {
        return Scene::Find<ChatFeatureBootstrap>(Inactive::Include)->Context().session.Timeline();
    }
    static void SetPaused(bool paused) { Global<Application>().pausedChanged.Emit(paused); }

    const int leader = standin::SamplePlayerId(0);
    int me = 0;
};

TEST_F(ClanChatTest, AMemberWritesEditsCopiesReportsAndDeletes) {
    OpenChat(2);
    Write("<b>first</b>");
    // The tags are shown as typed instead of being applied as formatting.
    EXPECT_TRUE(IsShown("<b>first</b>"));
    AwaitIdle();
    EXPECT_EQ(Typed(), "");
    // Pins the request body: the order of the fields, a client id that ends in the counter 1, and
    // a UTC time with seven decimals.
    EXPECT_TRUE(std::regex_match(
        backend.Requests("POST /api/clan/chat/").at(0).text,
        std::regex(
            R"(\{"message":.*,"message_type":"text","metadata":\{"client_message_id":"client-runtime-.+-1"\},"client_sent_time":"[-\d]+T[:\d]+\.\d{7}Z"\})")));

    // The two old messages are m1 and m2, so the new one is m3. Only the first edit is refused,
    // and the second tap on send goes through.
    backend.AnswerOnce("PUT /api/clan/chat/m3/", Reply::Refusal(400));
    Choose("first", "editButton");
    Get<TextInput>("chatField").SetText("second");
    Play({"sendButton"});
    AwaitShown("خطا در ارتباط با سرور");
    AwaitIdle();
    // A refused edit keeps the typed text, so that the player can simply send again.
    EXPECT_EQ(Typed(), "second");
    SavePicture("ClanChat-editing");
    Play({"sendButton"});
    Await([] { return IsShown("ویرایش شده") && !IsShown("editingStrip"); });

    Choose("old 2.", "copyButton");
    EXPECT_EQ(Device::Clipboard().GetText(), "old 2.");
    backend.AnswerOnce("/api/clan/chat/m2/report-chat/", Reply::Refusal(503));
    // The first report meets the scripted 503, the second is accepted, and the third is answered
    // as a repeat. Time passes before each one because the first expected text was already shown
    // for the failed edit.
    for (const char* toast : {"خطا در ارتباط با سرور", "گزارش پیام ثبت شد.", "شما قبلا این پیام را گزارش کردید."}) {
        RunFor(4);
        Choose("old 2.", "reportButton");
        AwaitShown(toast);
    }

    // Back closes the sticker grid and the message options without leaving the chat.
    for (const auto& [opener, panel] : {std::pair("stickerButton", "gridRoot"), std::pair("second", "toolTipPanel")}) {
        Play({opener});
        AwaitShown(panel);
        Player().Back();
        Await([panel] { return !IsShown(panel); });
    }
    Play({"stickerButton", "ClanChatStickerCell"});
    AwaitIdle();
    EXPECT_TRUE(Timeline().back().As<StickerChatContent>() && Timeline().back().serverMessageId);
    // Deletes the very message that is being edited, which must end the edit as well.
    Choose("second", "editButton");
    Get<TextInput>("chatField").SetText("third");
    Choose("second", "deleteButton");
    Play({"Popup_Message/confirm"});
    AwaitShown("پیام با موفقیت حذف شد.");
    // Two old messages and the sticker are left.
    EXPECT_EQ(Timeline().size(), 3u);
    EXPECT_FALSE(IsShown("editingStrip"));

    Play({"avatarButton"});
    AwaitShown("Popup_Profile");
    // Message texts and tokens must stay out of the log.
    for (const std::string& secret :
         {std::string("second"), std::string("old 2."), data::Field<data::AccessToken>().value,
          data::Field<data::ClanChatSocketAdditionalToken>().value})
        EXPECT_FALSE(WasLogged(secret)) << secret;
}

TEST_F(ClanChatTest, WhatCannotBeSentStaysAndWhatIsTypedOrDeletedMeanwhileIsNotLost) {
    OpenChat(0);
    EXPECT_TRUE(IsShown("هنوز پیامی نیست. سلام کن!"));
    Write("doomed");
    AwaitIdle();
    // The reply reports success but has no message id, and comes after two seconds. Such a reply
    // counts as a failed send.
    backend.AnswerOnce("POST /api/clan/chat/", Reply(201, R"({"message_type": "text"})").After(2));
    Choose("doomed", "deleteButton");
    // Behind the question, as a send that was made just before it.
    Get<TextInput>("chatField").SetText("unlucky");
    // Submits through the signal, since the question covers the send button.
    Get<TextInput>("chatField").onSubmit.Emit("");
    EXPECT_TRUE(IsShown("در حال ارسال"));
    // Typed while the send is under way, so neither its failure nor the deletion may clear it.
    Get<TextInput>("chatField").SetText("next");
    Play({"Popup_Message/confirm"});
    // "doomed" is gone, and the one message left is the failed one.
    Await([] { return IsShown("ارسال نشده") && Timeline().size() == 1; });
    EXPECT_EQ(Typed(), "next");
}

TEST_F(ClanChatTest, AStickerThatIsChosenDuringASendIsStillThereToBeTapped) {
    OpenChat(0);
    Play({"stickerButton"});
    AwaitShown("gridRoot");
    // The delayed refusal leaves two seconds in which a send is under way.
    backend.AnswerOnce("POST /api/clan/chat/", Reply::Refusal(500).After(2));
    Get<TextInput>("chatField").SetText("slow");
    Get<TextInput>("chatField").onSubmit.Emit("");
    Play({"ClanChatStickerCell"});
    // The tap during the send is not taken, and the grid stays open so that the same sticker can
    // be tapped again once the send is over.
    EXPECT_TRUE(IsShown("gridRoot"));
    AwaitShown("ارسال نشده");
    AwaitIdle();
    Play({"ClanChatStickerCell"});
    EXPECT_FALSE(IsShown("gridRoot"));
    // A server id on the last message shows that the sticker was stored and not merely added
    // locally.
    Await([] { return Timeline().back().As<StickerChatContent>() && Timeline().back().serverMessageId; });
}

TEST_F(ClanChatTest, OlderPagesComeInAboveWithoutMovingTheRowsAndASendLeavesNoHole) {
    OpenChat(260);
    EXPECT_TRUE(IsInSight("old 260."));
    ScrollView& list = Get<ScrollView>("messageList");
    // Close to the oldest end, but short of it, so that the drag below has room to move.
    list.SetVerticalPosition(0.96f);
    Step();
    const Vec2 place = Screen::FromWorld(list.GetTransform().WorldRect().Center());
    Pointer::Press(place);
    // One step between moves, so that the list sees a drag over several frames and not one jump.
    for (const float pull : {30, 90, 150}) Step(), Pointer::Move(place - Vec2{0, pull});
    Step();
    // Measured with the finger still down. Older rows that are put in above must not shift this
    // row by more than a pixel, or the list would jump under the finger.
    const Vec2 before = Driver::PlaceOf(Player().WaitFor("old 232."));
    AwaitShown("old 201.");
    EXPECT_NEAR(Driver::PlaceOf(Player().WaitFor("old 232.")).y, before.y, 1);
    Pointer::Release(place - Vec2{0, 150});
    RunFor(3);

    // Leaving the end before going back to it makes each round a new arrival there, which brings
    // the next page.
    for (int page = 0; page < 9; ++page) ScrollTo(0.5f), ScrollTo(1);
    EXPECT_TRUE(IsInSight("old 1."));
    // The number of rows stays at 60 however many messages were loaded.
    EXPECT_EQ(list.Content().ChildCount(), 60);
    // Written while the reader is at the oldest messages, so the button has to bring the list to a
    // message that was not in view.
    LeaderWrites("news");
    Play({"scrollToBottomButton"});
    Await([this] { return IsInSight("news"); });

    // Going up and then down again must lead back to the newest message without a gap.
    for (int page = 0; page < 7; ++page) ScrollTo(0.5f), ScrollTo(1);
    for (int page = 0; page < 9; ++page) ScrollTo(0.5f), ScrollTo(0);
    EXPECT_TRUE(IsInSight("news"));

    for (int page = 0; page < 2; ++page) ScrollTo(0.5f), ScrollTo(1);
    EXPECT_FALSE(IsShown("news"));
    // Sending from among older messages leads to the newest end, where "news" must appear along
    // with the new message.
    Write("mine");
    AwaitIdle();
    Await([this] { return IsInSight("mine") && IsInSight("news"); });

    // 220 live messages exceed the session's limit, so the oldest are dropped and 200 stay.
    for (int number = 0; number < 220; ++number) LeaderWrites(Format("live {}.", number));
    Await([this] { return IsInSight("live 219."); });
    EXPECT_EQ(Timeline().size(), 200u);
}

TEST_F(ClanChatTest, MissedMessagesComeAfterAPauseACutAndAnExpiredToken) {
    OpenChat(40);
    SetPaused(true);
    // Taken out of the room, the client gets nothing live, so what follows can only come from the
    // history.
    backend.Lock()->Sockets("/clan").RemovePlayer(me, "C1001");
    // Of a kind that this client does not show.
    LeaderPosts({{"message_type", "poll"}});
    // The unsupported record lies before these, so catching up has to get past it.
    for (int number = 0; number < 35; ++number) LeaderWrites(Format("paused {}.", number));
    SetPaused(false);
    Await([this] { return IsInSight("paused 34."); });

    // One lock covers the removal, the cut and the message, so the client cannot rejoin in between
    // and receive the message live.
    const auto cut = [this](const char* missed) {
        auto world = backend.Lock();
        world->Sockets("/clan").RemovePlayer(me, "C1001");
        world->Sockets("/clan").Cut(me);
        LeaderWrites(missed);
    };
    // With the stored tokens gone, the client's old token is no longer known, and it needs a new
    // one to connect.
    backend.Lock()->State("clan_chat_tokens") = JsonNode::Object();
    cut("expired");
    Await([this] { return IsInSight("expired"); });
    AwaitLiveChat();

    // A reader of older messages is left in peace, and finds the missed ones in their place.
    ScrollTo(0.5f);
    cut("missed");
    AwaitLiveChat();
    LeaderWrites("after");
    ScrollTo(0);
    AwaitShown("after");
    // "missed" must stand right before "after", although it came through the history and not live.
    EXPECT_EQ(Timeline().end()[-2].As<TextChatContent>()->text, "missed");

    // One event whose name contradicts its payload and one that is no object. Both are logged and
    // passed over, and later messages still arrive.
    backend.Lock()->Sockets("/clan").ToPlayer(me, "message_created", {{"event_name", "message_updated"}});
    backend.Lock()->Sockets("/clan").ToPlayer(me, "message_deleted", "nonsense");
    ScrollTo(0);
    LeaderWrites("still here");
    AwaitShown("still here");
    EXPECT_TRUE(WasLogged("[ClanChat] Invalid clan socket event: "));
}

TEST_F(ClanChatTest, AMessageSentWithoutTheSocketWaitsForThoseBeforeItThoughTheirPageFails) {
    JoinClanWith(1);
    // Without a token there is no socket, so "missed" is not delivered live.
    backend.AnswerAlways("/api/clan/socket-token/", Reply::Refusal(500));
    VisitClanTab();
    AwaitShown("old 1.");
    LeaderWrites("missed");
    // Only reading is refused, so the send itself succeeds.
    backend.AnswerAlways("GET /api/clan/chat/", Reply::Refusal(500));
    Write("mine");
    AwaitIdle();
    // Showing "mine" now would hide that "missed" belongs before it, so the timeline keeps to "old
    // 1." until a page can be read.
    EXPECT_EQ(Timeline().size(), 1u);
    backend.ClearScripts();
    Await([this] { return IsInSight("missed") && IsInSight("mine"); });
    // "old 1.", "missed" and "mine", with no double of the own message.
    EXPECT_EQ(Timeline().size(), 3u);
}

TEST_F(ClanChatTest, AFailedOpeningIsTriedAgainAndAnotherClanGetsAnotherRoom) {
    JoinClanWith(1);
    backend.AnswerAlways("/api/clan/socket-token/", Reply::Refusal(500));
    backend.AnswerAlways("/api/clan/chat/", Reply::Refusal(500));
    VisitClanTab();
    // Both the history and the socket fail, and the screen offers a retry for them.
    Await([this] { return IsShown("loadState/retry") && WasLogged("[ClanChat] Socket token request failed"); });
    backend.ClearScripts();
    Play({"loadState/retry"});
    AwaitLiveChat();
    EXPECT_TRUE(IsShown("old 1."));

    // A match that starts takes the client out of the room and empties the timeline. A later visit
    // must connect again.
    foundation::Events().Propagate(match::ReceivedMatchMadeFromGameServer(), nullptr);
    Await([this] { return !IsInRoom() && Timeline().empty(); });
    VisitClanTab();
    AwaitLiveChat();

    {
        // Both changes are made under one lock, so no request finds the player without a clan.
        auto world = backend.Lock();
        clanBook::RemoveMember(*world, *clanBook::ClanOf(*world, me), me);
        clanBook::FoundClan(*world, me, "شیرها", "open");
    }
    VisitClanTab();
    // C1002 is the room of the new clan; the old clan's room must have been left as well.
    Await([this] { return backend.Lock()->Sockets("/clan").PlayersIn("C1002").contains(me) && !IsInRoom(); });
    EXPECT_TRUE(Timeline().empty());
}

TEST_F(ClanChatTest, AKickedPlayerIsToldAndLosesTheMembersListToo) {
    OpenChat(1);
    Play({"manageClan"});
    AwaitShown("Popup_ManageClan");
    {
        auto world = backend.Lock();
        // Looked up before the removal, since afterwards the player's id no longer leads to this
        // clan, and the notice still needs it.
        JsonNode& clan = *clanBook::ClanOf(*world, me);
        clanBook::RemoveMember(*world, clan, me);
        clanBook::AddNotice(*world, clan, "user_kicked", leader, me);
    }
    AwaitShown("شما از اتحاد اخراج شدید.");
    Play({"باشه"});
    // The members list belongs to the lost clan, so its popup must close too, leaving the offer to
    // found one.
    Await([] { return !IsShown("Popup_ManageClan"); });
    EXPECT_TRUE(IsShown("foundClan"));
}

TEST_F(ClanChatTest, TheGatesKeepAPlayerFromWriting) {
    using foundation::ServiceLocator;
    OpenChat(1);
    ServiceLocator::Find<data::ChatPhoneNumberRestrictionActivationService>().SetFeatureActivationState(true);
    Play({"chatField"});
    // The touch on the field opens a question instead of giving it the keyboard, and confirming
    // leads to the profile.
    EXPECT_FALSE(TextInput::Focused());
    Play({"تاييد"});
    AwaitShown("Popup_Profile");
    Player().Back();

    ServiceLocator::Find<data::ChatPhoneNumberRestrictionActivationService>().SetFeatureActivationState(false);
    ServiceLocator::Find<ClanChatActivationService>().SetActivationStates(false, false);
    // Closed and opened again so that the chat starts with the new activation states.
    ChatFeatureBootstrap::CloseActive();
    ChatFeatureBootstrap::OpenActive();
    EXPECT_FALSE(Get<TextInput>("chatField").IsInteractable());
    EXPECT_TRUE(IsShown("گفتگو موقتاً در دسترس نیست."));
}

}  // namespace

}  // namespace dezaz::social::clanchat
