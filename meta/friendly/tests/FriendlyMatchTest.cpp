/*
 * Plays friendly and group lobbies through the interface, against a local backend and realtime
 * service with agents in the other seats. The tests press buttons by name and read the screen, and
 * reach into the backend to set coins, script single answers or open a sample player's lobby.
 * Whatever depends on the agents is waited for with Await. ExpectNothingLeft holds the rule shared
 * by many endings, that no trace of the lobby remains. The prices behind the numbers are 220 coins
 * for a whole table and 20 for one share.
 */
#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/online/CustomMatch.h"
#include "classic/ui/testing/TablePlayer.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/device/Ports.h"
#include "engine/graphics/Label.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Toggle.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/friendly/FriendlyMatchJoinFlowHandlerService.h"
#include "meta/friendly/Popup_Lobby.h"
#include "meta/matchentry/standin/ClassicMatchServers.h"
#include "meta/matchentry/testing/AgentsTest.h"
#include "realtime/client/Protocol.h"
#include "social/groups/standin/GroupBook.h"
#include "social/hub/link/SocialTexts.h"
#include "social/hub/link/SocketIOManager.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/books/LobbyBook.h"

namespace dezaz::meta {
namespace {

using data::Field;
using standin::LobbyBook;
using standin::Reply;
namespace lobby_texts = data::DialogTexts;

constexpr char canCreatePath[] = "/api/match/type/4/can_create_friendly/";

struct FriendlyMatchTest : AgentsTest {
    FriendlyMatchTest() {
        StartWithAgents();
        Await([] { return social::SocialSocket().Connected(); });
        AwaitReplies();
        // Read only after the replies are in, so the tests compare with a settled balance.
        coinsBefore = Coins();
    }

    // In real time, with the agents acting.
    void Await(const std::function<bool()>& condition) {
        const OutsideWork realTime;
        // The comma lets the agents take a step before each look at the condition; otherwise the
        // wait would go on without them.
        if (!RunUntil([&] { return crew.Step(), condition(); }, 60)) Fail("It did not happen:\n{}", Driver::Dump());
    }
    void AwaitShown(std::string_view target) {
        Await([target] { return IsShown(target); });
    }

    // The former set-up must be gone first, or its button would pass for the new one's. The entry
    // button then has to come on before it is pressed.
    void OpenSetUp() {
        Player().WaitUntilGone("openLobbyButton");
        Expect(RunUntil([this] { return Get<Button>("friendlyMatchButton").IsInteractable(); }),
               "The button stays off");
        Play({"friendlyMatchButton"});
        Player().WaitFor("openLobbyButton");
        AwaitReplies();
    }
    void MakeLobby() {
        // Keeps a set-up that is already open, so a test may choose in it first, as with shared
        // payment.
        if (!IsShown("openLobbyButton")) OpenSetUp();
        Play({"openLobbyButton"});
        AwaitShown("Popup_Lobby");
        Player().WaitUntilGone("openLobbyButton");
    }
    void FillWithSampleFriends() {
        Play({"onlineFriendsButton", "selectAll", "confirmButton"});
        Await([this] { return Get<Button>("startGameButton").IsInteractable(); });
        AwaitReplies();
    }
    void CloseAllMessages() {
        foundation::Popups().CloseAllPopups();
        RunFor(0.5);
    }

    // Empties the purse and grants the amount anew under one lock, so no request in between finds
    // it at zero.
    void SetCoins(int amount) {
        const auto world = backend.Lock();
        ASSERT_TRUE(world->holdings.Spend(PlayerId(), {{"coin", world->holdings.Amount(PlayerId(), "coin")}}));
        world->holdings.Grant(PlayerId(), {{"coin", amount}});
    }
    // Asks the backend and not the screen, as a lobby could stay open there after the popup has
    // closed.
    bool OwnsLobby() {
        const auto lobbies = LobbyBook(*backend.Lock()).All();
        return std::ranges::any_of(lobbies, [this](const JsonNode& lobby) { return lobby["owner"] == PlayerId(); });
    }
    int OpenSampleLobby(int ownerIndex) {
        return LobbyBook(*backend.Lock()).OpenSample(standin::SamplePlayerId(ownerIndex), 0);
    }
    // An ending must leave no popup, no lobby on the backend, no overlay, no realtime manager and
    // no remembered ids. The three texts are joined, so a single one left over fails the check.
    void ExpectNothingLeft() {
        Await([this] { return !IsShown("Popup_Lobby") && !OwnsLobby(); });
        EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());
        EXPECT_FALSE(foundation::ServiceLocator::TryFind<realtime::NakamaManager>());
        EXPECT_EQ(Field<data::LastFriendlyLobbyID>().value + Field<data::LastFriendlyLobbyOwner>().value +
                      Field<data::LastFriendlyMatchID>().value,
                  "");
    }
    static void OpenLinkTo(int lobby) {
        Device::Links().activated.Emit(Format("dravok://game?join_lobby?id!{}", lobby));
    }

    int coinsBefore = 0;
};

TEST_F(FriendlyMatchTest, TheOwnerInvitesHisFriendsAndPaysOnceForAll) {
    MakeLobby();
    Play({"onlineFriendsButton", "shareButton"});
    const std::string shared = Device::Clipboard().GetText();
    EXPECT_TRUE(Contains(shared, "\"نیلوفر\""));
    EXPECT_TRUE(shared.ends_with("?dravok://game?join_lobby?id!" + Field<data::LastFriendlyLobbyID>().value));
    Player().Back();
    FillWithSampleFriends();
    EXPECT_TRUE(IsShown("۱۱ / ۱۱"));

    // One coin short of 220, which the owner pays for the whole table: eleven shares of 20. The
    // backend refuses the start and names the player.
    SetCoins(219);
    Play({"startGameButton"});
    AwaitShown("نیلوفر سکهٔ کافی برای این بازی ندارد.");
    Play({"Popup_Message/closeButton"});
    Player().WaitUntilGone("Popup_Message");
    SetCoins(coinsBefore);
    Button& start = Get<Button>("startGameButton");
    // Two quick clicks must make one start. With the refused one before, the backend has then seen
    // two requests, not three.
    start.Click();
    start.Click();
    AwaitShown("board11");

    EXPECT_EQ(backend.Requests("/api/match/friendly/").size(), 2u);
    EXPECT_EQ(Coins(), coinsBefore - 220);
    EXPECT_TRUE(Field<data::LastFriendlyMatchID>().value.ends_with(realtime::nodeSuffix));
    // Neither the link nor the server's key may turn up in the log.
    EXPECT_FALSE(WasLogged("join_lobby?id") || WasLogged(service.ServerKey()));
}

TEST_F(FriendlyMatchTest, AGuestAcceptsPaysHisShareReturnsAfterAPauseAndPlaysToTheEnd) {
    EXPECT_EQ(Get<Label>("invitationBadge/label").Text(), "۱");
    // The acceptance fails on the backend, yet the lobby must open, since the join went through
    // before it.
    backend.AnswerOnce("/api/lobby/invitation/1/accept/", Reply::Refusal(500));
    OpenSetUp();
    Play({"acceptButton"});
    AwaitShown("Popup_Lobby");
    // Moves the clock past the seconds at which the sample guests are due, one after another.
    backend.Lock()->AdvanceClock(60);
    AwaitShown("۱۱ / ۱۱");
    EXPECT_FALSE(IsShown("startGameButton") || IsShown("onlineFriendsButton"));
    Play({"readyButton"});
    AwaitShown("board11");
    EXPECT_EQ(Coins(), coinsBefore - 20);

    // The outage comes only once the player has a role, so there is a running match to come back
    // to.
    WatchUntil([] { return IsAtTheTable() && Screen()->Model().playerController.GetRole(0); });
    ComeBackAfterAnOutage(Field<data::LastFriendlyMatchID>().value);
    WatchUntil(IsAtTheTable, 90);
    EXPECT_FALSE(Screen()->Boards().AmIWatching());

    ASSERT_TRUE(classic::TablePlayer(*engine).PlayUntil([this] {
        return Exchange(), Scene::FindObject("Popup_MatchResult");
    })) << Driver::Dump();
    Play({"continueButton"});
    AwaitMainMenu();
    ExpectNothingLeft();
    EXPECT_EQ(Coins(), coinsBefore - 20) << "paid once, and nothing is won";
    OpenLinkTo(OpenSampleLobby(30));
    AwaitShown("readyButton");
}

TEST_F(FriendlyMatchTest, WhoeverIsCutOffBetweenTheStartAndTheTableComesBackToIt) {
    MakeLobby();
    FillWithSampleFriends();
    Play({"startGameButton"});
    // The log line marks the moment: the start has been called, but the table is not there yet.
    Await([this] { return WasLogged("OnStartMatch Called"); });
    service.CutPlayer(Field<data::UUID>().value);
    WatchUntil(IsAtTheTable, 90);
    EXPECT_EQ(Coins(), coinsBefore - 220);
}

TEST_F(FriendlyMatchTest, TooFewCoinsNeitherMakeNorJoinALobby) {
    const auto expectRefusal = [this](std::string_view button, bool offersShop) {
        OpenSetUp();
        Play({button});
        AwaitShown(lobby_texts::message_notEnoughCredits);
        EXPECT_EQ(IsShown("Popup_Message/confirm"), offersShop);
        ExpectNothingLeft();
        CloseAllMessages();
    };
    // One less than a share, so neither the owner's price nor a guest's can be paid.
    SetCoins(19);
    expectRefusal("openLobbyButton", true);
    expectRefusal("acceptButton", true);
    // As if he had spent them after the first check.
    const JsonNode allowed{{"servers", standin::ClassicMatchServers(*backend.Lock())}};
    // The scripted answer lets the first question pass, so the refusal comes from the request that
    // opens the lobby, and then no shop is offered.
    backend.AnswerOnce(canCreatePath, allowed);
    expectRefusal("openLobbyButton", false);
}

TEST_F(FriendlyMatchTest, EachRefusalIsExplainedLeavesNothingAndTheNextTryWorks) {
    using namespace lobby_texts;
    // Fifty and a half hours show as 2 days and 2 hours, with half an hour to spare so that the
    // hour does not change during the test.
    const auto blockEnd = backend.Lock()->Now().ToUnixSeconds() + 50 * 3600 + 1800;
    const JsonNode ban{{"code", "you_are_blocked"}, {"block_info", {{"un_block_time", blockEnd}}}};
    const JsonNode oldLobby{{"lobby", {{"id", 99}, {"shared", false}}}};
    // The ban comes once with 403 and once in an ordinary reply, and both must be understood.
    const std::tuple<const char*, Reply, const char*> refusals[] = {
        {"/api/match/type/", Reply::HangUp(), message_LobbyConnectionProblem},
        {canCreatePath, Reply(403, ban.Dump()), "۰۲ روز ۰۲ ساعت"},
        {canCreatePath, ban, title_YouAreBlocked},
        {canCreatePath, Reply::Refusal(503, "maintenance_mode"), message_ServerUpdating},
        {canCreatePath, Reply(208, oldLobby.Dump()), "شما هنوز یک اتاق باز دارید"},
        {"POST /api/lobby/", JsonNode::Object(), message_DataError},
    };
    for (const auto& [path, reply, text] : refusals) {
        SCOPED_TRACE(text);
        OpenSetUp();
        // Scripted after the set-up has opened, so that it is the press of the button that meets
        // the refusal.
        backend.AnswerAlways(path, reply);
        Play({"openLobbyButton"});
        AwaitShown(text);
        ExpectNothingLeft();
        backend.ClearScripts();
        CloseAllMessages();
    }

    // An old lobby with the other way of paying makes room, also when it has just gone by itself.
    for (const Reply& deletion : {Reply(200, "{}"), Reply::Refusal(404, "LOBBY_NOT_FOUND")}) {
        backend.AnswerOnce(canCreatePath, Reply(208, oldLobby.Dump()));
        backend.AnswerOnce("DELETE /api/lobby/99/", deletion);
        OpenSetUp();
        // The lobby found is not shared and this one is, so the app deletes number 99 and makes
        // its own. A 404 to the deletion counts as done.
        Play({"dangiDongiButton"});
        EXPECT_EQ(Get<Label>("createLobbyPriceText").Text(), "۲۰");
        MakeLobby();
        CloseAllMessages();
        ExpectNothingLeft();
    }
    EXPECT_EQ(backend.Requests("DELETE /api/lobby/99/").size(), 2u);
    const JsonNode body = backend.Requests("POST /api/lobby/").back().body;
    // The link is sent before the lobby has an id, so it carries the placeholder {id}.
    EXPECT_TRUE(body["shared"].AsBool() && body["link"].AsString().ends_with("id!{id}"));
    EXPECT_EQ(body["name"].AsString(), body["uuid"].AsString() + std::string(realtime::nodeSuffix));
}

TEST_F(FriendlyMatchTest, NoLobbyIsMadeWithoutTheSocialSocket) {
    OpenSetUp();
    social::SocialSocket().DisconnectSocket();
    Play({"openLobbyButton"});
    Player().WaitFor(lobby_texts::message_LobbyConnectionProblem);
    EXPECT_TRUE(backend.Requests(canCreatePath).empty());

    social::SocialSocket().ConnectToSocket();
    Await([] { return social::SocialSocket().Connected(); });
    CloseAllMessages();
    OpenSetUp();
    // Holds the answer for half a second, so the socket goes while it is on its way. The answer
    // still comes in, but no lobby may follow from it.
    backend.Delay(canCreatePath, 0.5);
    Get<Button>("openLobbyButton").Click();
    social::SocialSocket().DisconnectSocket();
    Player().WaitFor(lobby_texts::message_LobbyConnectionProblem);
    Await([this] { return !backend.Requests(canCreatePath).empty(); });
    AwaitReplies();
    RunFor(0.5);
    ExpectNothingLeft();
    EXPECT_TRUE(backend.Requests("POST /api/lobby/").empty());
}

TEST_F(FriendlyMatchTest, ALinkIsForgottenOnlyWhenItsLobbyIsOutOfReach) {
    const int lobby = OpenSampleLobby(30);
    // Follows the link, waits for the message and the end of loading, and gives back what the app
    // still remembers of the link.
    const auto follow = [&](const char* message) {
        OpenLinkTo(lobby);
        AwaitShown(message);
        Await([] { return !data::Overlay().IsLoadingOverlayBeingShown(); });
        ExpectNothingLeft();
        CloseAllMessages();
        return Field<data::OpenedUsingLobbyDeepLink>().value;
    };
    backend.AnswerOnce(Format("/api/lobby/{}/can_join/", lobby), Reply::Refusal(402, "INSUFFICIENT_FUND"));
    // The lobby still exists and coins can be had, so the link is kept.
    EXPECT_EQ(follow(lobby_texts::message_notEnoughCredits), ToText(lobby));

    // The join is allowed, but with an empty list of servers it leads nowhere and ends as a
    // connection problem.
    const JsonNode nowhere{{"id", lobby}, {"servers", JsonNode::Array()}};
    backend.AnswerOnce(Format("/api/lobby/{}/can_join/", lobby), nowhere);
    OpenLinkTo(lobby);
    Player().WaitFor(lobby_texts::message_LobbyConnectionProblem, 40);
    ExpectNothingLeft();
    CloseAllMessages();

    backend.AnswerOnce(Format("/api/lobby/{}/can_join/", lobby), Reply::Refusal(404, "LOBBY_NOT_FOUND"));
    EXPECT_EQ(follow(lobby_texts::message_LobbyNotFound), "");

    // The backend still knows the lobby, but its room does not exist, which counts as not found
    // and clears the link.
    const JsonNode withoutRoom{
        {"id", lobby}, {"name", "gone"}, {"servers", standin::ClassicMatchServers(*backend.Lock())}};
    backend.AnswerOnce(Format("/api/lobby/{}/can_join/", lobby), withoutRoom);
    EXPECT_EQ(follow(lobby_texts::message_LobbyNotFound), "");

    // Without the owner's profile, the member list names him.
    backend.AnswerAlways(Format("/api/player/{}/", standin::SamplePlayerId(30)), Reply::Refusal(500));
    OpenLinkTo(lobby);
    AwaitShown("readyButton");
    const std::string owner = backend.Lock()->players.Get(standin::SamplePlayerId(30))["profile_name"].AsString();
    Await([&] { return Get<Label>("adminNameText").Text() == owner; });
}

TEST_F(FriendlyMatchTest, NoLinkTakesAPlayerIntoASecondRoom) {
    constexpr char leaveFirst[] = "ابتدا از این اتاق خارج شده";
    MakeLobby();
    // A room link during a lobby, and below a lobby link during a room: both are turned away with
    // the same message.
    Device::Links().activated.Emit("dravok://room/invite?roomId=R-1&deepLinkCode=1");
    Player().WaitFor(leaveFirst);
    CloseAllMessages();

    Play({"roomButton", "skipTour", "joinButton"});
    Player().WaitFor("RoomLobbyView");
    OpenLinkTo(OpenSampleLobby(30));
    Player().WaitFor(leaveFirst);
    // Leaves time for a join that had begun all the same to show up before the check.
    RunFor(2);
    EXPECT_FALSE(FriendlyFlow().Lobby());
}

TEST_F(FriendlyMatchTest, HoweverALobbyEndsItsSessionEndsToo) {
    const auto refuseStart = [this] {
        // Puts the refusal into the room as if the realtime service had sent it.
        service.Inject(Field<data::LastFriendlyRoomName>().value, realtime::opcode::startFailed, "");
    };
    const std::pair<Action, const char*> ends[] = {
        {[this] { Player().Back(), Play({"خیر"}), RunFor(0.5), Player().Back(), Play({"بله"}); },
         "friendlyMatchButton"},
        {[] { foundation::Popups().CloseAllClosablePopup(); }, "friendlyMatchButton"},
        {refuseStart, lobby_texts::message_MatchNotAllowedToPlay},
        {[this] { service.Skip(31 * 60); }, "زمان اتاق به اتمام رسید"},
        {[this] { service.CutPlayer(Field<data::UUID>().value); }, lobby_texts::message_LobbyConnectionProblem},
    };
    for (const auto& [end, text] : ends) {
        SCOPED_TRACE(text);
        MakeLobby();
        end();
        AwaitShown(text);
        ExpectNothingLeft();
        CloseAllMessages();
    }
    // None of these lobbies came to a match, so no coins have moved.
    EXPECT_EQ(Coins(), coinsBefore);
}

TEST_F(FriendlyMatchTest, InvitationsComeLiveOneForEachOwnerAndCanBeDeclined) {
    // The list fails until the scripts are cleared; the retry button then loads the sample
    // invitation, which is declined.
    backend.AnswerAlways("GET /api/lobby/invitation/", Reply::Refusal(500));
    OpenSetUp();
    backend.ClearScripts();
    Play({"invitationSection/retry", "declineButton"});
    Player().WaitFor("دعوتنامه‌ای ندارید.");
    Player().WaitUntilGone("invitationBadge");

    const int lobby = OpenSampleLobby(3);
    // Twice to the same lobby: its owner keeps one item, now with the newer id. After the sample's
    // 1, these are 2 and 3.
    for (int times = 0; times < 2; ++times) LobbyBook(*backend.Lock()).Invite(lobby, PlayerId());
    Await([] { return IsShown("invitationBadge"); });
    backend.CutSockets(PlayerId());
    // Sent right after the cut. The list is fetched again once the socket is back, so this one
    // must appear as well.
    LobbyBook(*backend.Lock()).Invite(OpenSampleLobby(4), PlayerId());
    Await([this] { return IsShown("invitationBadge") && Get<Label>("invitationBadge/label").Text() == "۲"; });
    Await([this] { return IsShown("invitations") && Player().WaitFor("invitations/content").ChildCount() == 2; });
    // Half a second each, as an answered item takes 0.4 s to shrink away.
    for (int item = 0; item < 2; ++item) Play({"declineButton"}), RunFor(0.5);
    AwaitReplies();
    EXPECT_EQ(backend.Requests("/api/lobby/invitation/3/decline/").size(), 1u) << "the newer of the two";
}

TEST_F(FriendlyMatchTest, TheFriendChoiceKeepsItsMarkAndTellsOfFailures) {
    MakeLobby();
    AwaitReplies();
    backend.AnswerOnce("/api/social/friendship/", Reply::Refusal(500));
    Play({"onlineFriendsButton"});
    Player().WaitFor(social::fetchFailedText);
    // The failure does not stick: a second tap loads the friends. Taking one friend out clears the
    // select-all mark, and putting him back restores it.
    Play({"onlineFriendsButton", "selectAll", "FriendChoiceCell"});
    EXPECT_FALSE(Get<Toggle>("selectAll").IsOn());
    Play({"FriendChoiceCell"});
    EXPECT_TRUE(Get<Toggle>("selectAll").IsOn());

    backend.AnswerAlways("POST /api/lobby/invitation/", Reply::Refusal(500));
    // The mark is on, so pressing it clears all; one friend is then picked, and the message must
    // count 1.
    Play({"selectAll", "FriendChoiceCell", "confirmButton"});
    Player().WaitFor("ارسال ۱ دعوتنامه انجام نشد.");
}

TEST_F(FriendlyMatchTest, SettingsKeepTheirBoundsAndOutlastARestartWhichForgetsTheLobby) {
    MakeLobby();
    // The step up is cancelled and must not be kept, otherwise the step down below would end at 45
    // and not 40.
    Play({"settingButton", "turnTime/up", "cancelButton"});
    Player().WaitUntilGone("turnTime");
    Play({"settingButton", "turnTime/down", "challengeTime/down", "ScenarioRole", "Popup_RoleDescription/closeButton"});
    Player().WaitUntilGone("Popup_RoleDescription");
    const Vec2 strip = Driver::PlaceOf(Player().WaitFor("strip"));
    // 80 to the left is well past the shortest swipe of 10. Half a second lets the 0.3 s change
    // end, since steps during it are ignored.
    for (int swipe = 0; swipe < 2; ++swipe) Player().Drag(strip, strip - Vec2{80, 0}), RunFor(0.5);
    Player().Tap(strip - Vec2{240, 0});
    RunFor(0.5);
    Play({"submitButton"});
    EXPECT_EQ(Field<data::FriendlyMatchSettingScenario>().value, 0) << "two steps on, one refused, and one back";
    Player().WaitUntilGone("turnTime");
    Play({"settingButton", "rightButton", "submitButton"});

    Restart();
    AwaitMainMenu();
    EXPECT_EQ(Field<data::FriendlyMatchSettingScenario>().value, 1);
    // 45 less one step of 5. The challenge time was already at its lower bound of 20, so its step
    // down left it there.
    EXPECT_EQ(Field<data::FriendlyMatchSettingTurnTime>().value, 40);
    EXPECT_EQ(Field<data::FriendlyMatchSettingChallengeTime>().value, 20);
    EXPECT_TRUE(IsShown("invitationBadge"));
    ExpectNothingLeft();
}

TEST_F(FriendlyMatchTest, OnlyTheOpenGroupsRunningOfferLowersThePriceOfItsLobby) {
    // Founds a new group each time, gives it an offer and returns the price that the set-up shows.
    const auto openFor = [this](double hoursLeft) {
        const int id = standin::GroupBook(*backend.Lock()).Found(PlayerId(), "یاران");
        {
            // The lock lasts for these lines only and is let go before the app goes on and asks
            // the backend.
            const auto world = backend.Lock();
            JsonNode& group = standin::GroupBook(*world).Get(id);
            group.Set("discount", 0.2);
            group.Set("discount_end", (world->Now() + TimeSpan::FromMinutes(60 * hoursLeft)).ToIso());
        }
        CloseAllMessages();
        Field<data::LastOpenedGroup>().SetValue(id);
        OrdinaryJoinFlow().CheckIfCanUserCanJoinFriendlyLobby(SetupLobby::Group);
        Player().WaitFor("openLobbyButton");
        AwaitReplies();
        return Get<Label>("createLobbyPriceText").Text();
    };
    // A fifth off 220 is 176. With 26.5 hours left the countdown begins with 26, half an hour from
    // its edge.
    EXPECT_EQ(openFor(26.5), "۱۷۶");
    EXPECT_TRUE(IsShown("۲۶:") && !IsShown("invitationSection"));
    EXPECT_EQ(openFor(-1), "۲۲۰");

    MakeLobby();
    // Read before closing, which forgets the id. A group's lobby is deleted on a path of its own.
    const std::string deletion = Format("DELETE /api/group_lobby/{}/", Field<data::LastFriendlyLobbyID>().value);
    Play({"Popup_Lobby/closeButton", "بله"});
    ExpectNothingLeft();
    AwaitReplies();
    EXPECT_EQ(backend.Requests(deletion).size(), 1u);

    EXPECT_EQ(openFor(1), "۱۷۶");
    MakeLobby();
    EXPECT_FALSE(IsShown("onlineFriendsButton"));
    // Group lobbies take no invitations; sample players come by themselves 3 seconds apart, and a
    // minute is enough for them.
    backend.Lock()->AdvanceClock(60);
    Await([this] { return Get<Button>("startGameButton").IsInteractable(); });
    Play({"startGameButton"});
    AwaitShown("board11");
    EXPECT_EQ(Coins(), coinsBefore - 176);
    EXPECT_EQ(LobbyBook(*backend.Lock()).PlayingIn(Field<data::LastOpenedGroup>().value).size(), 1u);
}

TEST_F(FriendlyMatchTest, AGroupsLobbyCalledABadRequestCountsOnlyWhenItWasMade) {
    const int group = standin::GroupBook(*backend.Lock()).Found(PlayerId(), "یاران");
    Field<data::LastOpenedGroup>().SetValue(group);
    Field<data::GroupsThatHavePermanentOffer>().AddValue(group);
    OrdinaryJoinFlow().CheckIfCanUserCanJoinFriendlyLobby(SetupLobby::Group);
    Player().WaitFor("permanentOffer");

    JsonNode refusal{{"detail", "BAD REQUEST"}};
    // The same 400 comes twice. Without a lobby in it the creation has failed; with one, below,
    // the lobby was made and is entered.
    backend.AnswerOnce("POST /api/group_lobby/", Reply(400, refusal.Dump()));
    Play({"openLobbyButton"});
    AwaitShown(lobby_texts::message_DataError);
    ExpectNothingLeft();
    Play({"Popup_Message/closeButton"});

    refusal.Set("lobby", {{"id", 77}, {"owner", {{"id", PlayerId()}}}});
    backend.AnswerOnce("POST /api/group_lobby/", Reply(400, refusal.Dump()));
    Play({"openLobbyButton"});
    AwaitShown("startGameButton");
    EXPECT_EQ(Field<data::LastFriendlyLobbyID>().value, "77");
}

TEST_F(FriendlyMatchTest, OnlyItsMembersGetIntoAGroupsLobby) {
    const int group = standin::GroupBook(*backend.Lock()).Found(standin::SamplePlayerId(40), "یاران");
    const int lobby = LobbyBook(*backend.Lock()).OpenSample(standin::SamplePlayerId(40), group);
    const auto join = [lobby] {
        FriendlyFlow().TryJoinALobby(SetupLobby::Group, lobby, [] { Popup_Lobby::Open(SetupLobby::Group); }, {});
    };
    join();
    AwaitShown(lobby_texts::message_DataError);
    CloseAllMessages();

    standin::GroupBook(*backend.Lock()).Admit(group, PlayerId());
    join();
    AwaitShown("readyButton");
    EXPECT_TRUE(IsShown("friendsContent/guest")) << "he is shown even before the first list of members";
    EXPECT_EQ(Field<data::LastFriendlyLobbyOwner>().value, ToText(standin::SamplePlayerId(40)));
}

}  // namespace
}  // namespace dezaz::meta
