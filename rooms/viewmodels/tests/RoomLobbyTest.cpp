/*
 * Tests the lobby by what shows from outside: who sits where, which errors appear and which
 * requests go out. A test writes the scripted room's fields, calls Enter, then pushes events, taps
 * or cuts a connection, and lets time pass with Settle or RunFor before it compares. Fields
 * changed after Enter reach the lobby through a pushed event or a new request. The last two tests
 * need no room and check the member menu and the emote offer alone.
 */
#include "rooms/service/LoadingOverlayPresenter.h"
#include "rooms/service/RoomMarkers.h"
#include "rooms/viewmodels/panels/RoomPlayerActionViewModel.h"
#include "rooms/viewmodels/panels/TableGestures.h"
#include "rooms/viewmodels/testing/LobbyTest.h"

namespace dezaz::rooms {
namespace {

// Events name member 3 as U3 while the records say u3, so the lobby has to match uuids regardless
// of case.
constexpr auto About = ScriptedRoom::About;

// Each record differs from the one before, the second from the first by its ready mark alone, so
// each must redraw.
TEST_F(LobbyTest, EveryTableRecordGivesItsPictureAndOnlyAChangeRedraws) {
    const struct {
        std::vector<int> seated, watching;
        int god;
        std::set<int> ready;
        const char* picture;
    } records[] = {
        {{1, 2}, {3, 4}, 0, {2}, "1 2* |  | 3 4"}, {{1, 2}, {3, 4}, 0, {1}, "1* 2 |  | 3 4"},
        {{1, 4}, {3}, 2, {2}, "1 4 | 2* | 3"},     {{2, 4}, {3}, 1, {}, "2 4 | 1 | 3"},
        {{1}, {2, 5}, 0, {}, "1 |  | 2 5"},
    };
    Enter();
    for (const auto& record : records) {
        room->seated = record.seated, room->watching = record.watching, room->god = record.god,
        room->ready = record.ready;
        redraws = 0;
        // The second push repeats the first and must not redraw, hence the count of 1 below.
        for (int twice = 0; twice < 2; ++twice) room->PushTable(), Settle();
        EXPECT_EQ(Picture(), record.picture);
        EXPECT_EQ(redraws, 1) << record.picture;
    }
    // A record of the wrong shape and an event of another room must both change nothing: member 2
    // is still among the spectators.
    room->Events().TableSync.Emit({ScriptedRoom::roomId, ToJson(std::vector{1})});
    room->Events().MemberLeft.Emit({"another room", ScriptedRoom::Member(2)});
    Settle();
    EXPECT_EQ(Picture(), "1 |  | 2 5");
}

TEST_F(LobbyTest, ASlowListNeverUndoesWhatEventsSaidMeanwhile) {
    room->seated = {1, 2, 3}, room->watching = {4};
    Enter();
    // Pushes a table whose participants' answer is held, lets the request go out during the five
    // steps, runs the events, and only then releases the answer. That answer still describes the
    // room as it was before the events.
    const auto duringASlowApply = [this](const Action& events) {
        room->held = {Route::GetMyRoomParticipants};
        room->PushTable();
        Step(5);
        events();
        room->held = {};
        Settle();
    };
    // The held list still has 3 and lacks 5, yet the kick and the join must win. The fields are
    // changed as well, so that later requests agree with the events.
    duringASlowApply([&] {
        room->seated = {1, 2}, room->watching = {4, 5};
        room->Events().MemberKicked.Emit(About(3));
        room->Events().MemberJoined.Emit(About(5));
    });
    EXPECT_EQ(Picture(), "1 2 |  | 4 5");
    // room->god stays 0 here, so the event alone makes 2 the game master, against a table record
    // that still seats him as a player.
    duringASlowApply(
        [&] { room->Events().GodAdded.Emit({.RoomId = ScriptedRoom::roomId, .TargetPlayer = About(2).Player}); });
    EXPECT_EQ(Picture(), "1 | 2 | 4 5");

    room->calls.clear();
    duringASlowApply([&] {
        // Fifty pushes during one held request may cost one more request, not fifty. The last push
        // counts: 50 % 2 + 1 marks member 1 ready, and as its table names no game master, 2 is
        // back among the players.
        for (int id = 1; id <= 50; ++id) room->ready = {id % 2 + 1}, room->PushTable();
    });
    EXPECT_EQ(room->Count(Route::GetMyRoomParticipants), 2);
    EXPECT_EQ(Picture(), "1* 2 |  | 4 5");
}

TEST_F(LobbyTest, ARefusalIsShownOnceAndLeavesTheLobbyAsTheServerHasIt) {
    // Accepting stands here twice because it takes two requests, first the role and then the
    // acceptance, and either may be refused.
    const std::pair<Route, Action> refusals[] = {
        {Route::ChangePlayerRole, [&] { lobby->AcceptTableJoinRequest("r3"); }},
        {Route::AcceptTableJoinRequest, [&] { lobby->AcceptTableJoinRequest("r3"); }},
        {Route::RejectTableJoinRequest, [&] { lobby->RejectTableJoinRequest("r3"); }},
        {Route::KickFromTable, [&] { lobby->KickTablePlayer(ScriptedRoom::Member(2)); }},
        {Route::MarkReady, [&] { lobby->RequestAction(RoomActionType::ReadyForGame); }},
        {Route::PayForAll, [&] { lobby->PayForAllTable(); }},
        {Route::OwnerStart, [&] { lobby->StartMatch(); }},
    };
    room->seated = {1, 2}, room->watching = room->asking = {3};
    Enter();
    for (const auto& [route, tap] : refusals) {
        room->refused = {route};
        room->calls.clear();
        // The second tap comes while the first is still waiting for its answer and must not send
        // the request again.
        tap(), tap();
        Settle();
        EXPECT_EQ(room->Count(route), 1);
        // Emptied while it is compared, so that the next refusal starts without errors.
        EXPECT_EQ(std::exchange(errors, {}), std::vector<std::string>{"refused"});
        EXPECT_EQ(Picture(), "1 2 |  | 3");
        EXPECT_TRUE(lobby->TableJoinRequests().Contains("r3"));
        EXPECT_FALSE(LoadingOverlayPresenter::IsVisible());
        // The role that an accept gives first is taken back.
        if (route == Route::AcceptTableJoinRequest) EXPECT_EQ(room->Count(Route::ChangePlayerRole), 2);
    }
}

TEST_F(LobbyTest, PricesFollowSeatAndDiscountAndAreNeverGuessed) {
    room->refused = {Route::GetTableConfigList};
    Enter();
    int confirmations = 0;
    lobby->ShowPayGameFeeConfirmRequested.Connect([&] { ++confirmations; });
    // The first round runs without the table's configuration and must end in an error instead of a
    // confirmation. The refusal is lifted at the end of that round, so the second one gets its
    // price.
    for (const int expected : {0, 1}) {
        lobby->RequestAction(RoomActionType::PayGameFee);
        Settle();
        EXPECT_EQ(confirmations, expected);
        room->refused = {};
    }
    EXPECT_EQ(errors.size(), 1u);

    lobby->SetReadyActionDiscount(15);
    // 15 percent off 50 is 42.5, which is rounded up to 43.
    EXPECT_EQ(lobby->ReadyActionPrice(), (LobbyPrice{50, 43, "coin"}));
    lobby->PromoteLocalVisiblePlayerToGod();
    EXPECT_EQ(lobby->ReadyActionPrice(), (LobbyPrice{300, 255, "gem"}));
    // Eleven seats at 50 and the game master's 300 make 850; less 15 percent that is 722.5,
    // rounded up to 723.
    EXPECT_EQ(lobby->PayForAllPrice(), (LobbyPrice{850, 723, "coin"}));
    // The promotion was local: room->god is still 0, so the scripted table comes to 11 times 50,
    // or 550, and not to the 850 shown. No payment may go out then.
    lobby->PayForAllTable();
    Settle();
    EXPECT_EQ(room->Count(Route::PayForAll), 0) << "he was asked for 550";
}

TEST_F(LobbyTest, AFullTableWithGameMasterStartsAndADeadLinkStrandsNobody) {
    // Eleven is the MaxPlayer of the scripted configuration, and the game master comes on top of
    // it.
    room->seated = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11}, room->god = 12;
    room->ready = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12};
    Enter();
    EXPECT_TRUE(lobby->CanLocalOwnerStartMatch());

    room->link->isUp = false;
    lobby->StartMatch();
    room->Events().MatchMade.Emit({.RoomId = ScriptedRoom::roomId, .Players = {"U1"}});
    Settle();
    // The overlay may wait for the game server for a while, but has to give way to a single error
    // when the link does not come up.
    EXPECT_TRUE(LoadingOverlayPresenter::IsVisible());
    RunFor(9);
    EXPECT_FALSE(LoadingOverlayPresenter::IsVisible());
    EXPECT_EQ(errors.size(), 1u);
}

TEST_F(LobbyTest, ALobbyThatWasLeftFallsSilentEvenWhenItsSocketFails) {
    room->watching = {2};
    Enter();
    ASSERT_TRUE(RoomOwnerPrefs::HasOwnerRoomId());
    int notices = 0;
    lobby->ShowRoomBannedPopupRequested.Connect([&] { ++notices; });
    lobby->ShowRoomKickedPopupRequested.Connect([&] { ++notices; });
    room->Events().MemberBanned.Emit(About(2));
    // The ban was about member 2, and the local player is member 1.
    EXPECT_EQ(notices, 0);

    // Leaves a request under way, so that its answer arrives after the lobby has ended.
    room->held = {Route::GetMyRoomParticipants};
    lobby->LoadTablePlayers();
    Settle();
    room->socket->fails = true;
    room->Events().MemberKicked.Emit(About(1));
    // Being kicked has already ended the lobby, so this event must not bring a second notice.
    room->Events().MemberLeft.Emit(About(1));
    room->calls.clear();
    room->held = {};
    RunFor(20);
    EXPECT_EQ(notices, 1);
    EXPECT_TRUE(room->calls.empty());
    EXPECT_FALSE(RoomOwnerPrefs::HasOwnerRoomId());
    // The one exception is the socket's failure to leave, which must not stop the rest of the
    // farewell.
    EXPECT_EQ(TakeExceptions().size(), 1u);
}

TEST_F(LobbyTest, AGuestMakesUpForWhatHeMissed) {
    room->owner = 2, room->seated = {2}, room->watching = {1};
    room->refused = {Route::GetTable};
    Enter();
    // Without the table's record the lobby knows of nobody but the guest himself.
    EXPECT_EQ(Picture(), " |  | 1");
    room->refused = {};
    RunFor(9);
    EXPECT_EQ(Picture(), "2 |  | 1");
    room->calls.clear();
    RunFor(9);
    EXPECT_TRUE(room->calls.empty()) << "he is told of changes";

    // No event tells of member 3. The lobby has to reconnect by itself and then ask again to find
    // him.
    room->watching = {1, 3};
    room->socket->Disconnect(false);
    RunFor(9);
    EXPECT_TRUE(room->socket->IsConnected());
    EXPECT_EQ(Picture(), "2 |  | 1 3");

    int notices = 0;
    lobby->ShowRoomKickedPopupRequested.Connect([&] { ++notices; });
    room->socket->Disconnect(false);
    // With 404 for both the table and the room, the lobby must take the room as gone and end, with
    // one notice, instead of trying on.
    room->refused = {Route::GetTable, Route::GetMyRoom}, room->refusalStatus = 404;
    RunFor(20);
    EXPECT_EQ(notices, 1);
    EXPECT_TRUE(lobby->HasEnded());
}

TEST_F(LobbyTest, OnlyTheOwnerResetsADemotedRoleAndNotWhileHeTakesHimOffTheTable) {
    // The local player is member 1, so in the first case he is not the owner and sends nothing. In
    // the last case the kick itself sends "spectator", and a "player" after it would undo that.
    const struct {
        int owner;
        bool isKicked;
        std::string rolesSent;
    } demotions[] = {{3, false, ""}, {1, false, "player"}, {1, true, "spectator"}};
    for (const auto& [owner, isKicked, rolesSent] : demotions) {
        room->owner = owner, room->seated = {1, 3}, room->god = 2;
        Enter();
        room->calls.clear();
        if (isKicked) lobby->KickTablePlayer(ScriptedRoom::Member(2));
        room->Events().GodDemoted.Emit({.RoomId = ScriptedRoom::roomId});
        Settle();
        std::string sent;
        // The roles are strung together, so a surplus request shows as well as a wrong one.
        for (const ApiCall& call : room->calls[Route::ChangePlayerRole]) sent += call.body["role_id"].AsString();
        EXPECT_EQ(sent, rolesSent);
    }
}

TEST_F(LobbyTest, APlayerIsTakenOffTheTableEvenWhenHisRoleCannotBeChanged) {
    room->seated = {1, 2}, room->refused = {Route::ChangePlayerRole};
    Enter();
    lobby->KickTablePlayer(ScriptedRoom::Member(2));
    Settle();
    EXPECT_EQ(room->Count(Route::KickFromTable), 1);
}

TEST(RoomPlayerActionTest, TheOwnersMenuFollowsWhereTheMemberIs) {
    using enum RoomActionType;
    // With onlyGodActions the menu holds promotion or nothing. A game master is offered demotion
    // and removal from the table, even though the flags would allow inviting and promoting him.
    const std::pair<RoomPlayerActionViewModel::Flags, std::set<RoomActionType>> menus[] = {
        {{.isOwner = true, .onlyGodActions = true}, {}},
        {{.isOwner = true, .onlyGodActions = true, .canPromoteToGod = true}, {PromoteToGod}},
        {{.isOwner = true, .isGod = true, .allowInviteToTable = true, .canPromoteToGod = true},
         {KickPlayer, BanPlayer, ViewUserProfile, ReportUser, DemoteFromGod, KickFromTable}},
        {{.isOwner = true, .allowInviteToTable = true, .allowTransferOwnership = true},
         {KickPlayer, BanPlayer, ViewUserProfile, ReportUser, InviteToTable, TransferOwnership}},
    };
    for (const auto& [flags, expected] : menus) {
        const auto actions = RoomPlayerActionViewModel("", flags, {}).Actions;
        EXPECT_EQ(std::set(actions.begin(), actions.end()), expected);
    }
}

TEST(EmoteOfferTest, CouponsComeFirstAndWhatCannotBePaidIsLocked) {
    const auto emote = [](const char* id, const char* currency, int price, bool supportsCoupon, int priority) {
        return EmoteDto{id, {.Currency = currency, .Amount = price}, supportsCoupon, priority};
    };
    // The wallet holds 49 coins and no gems. Bomb comes first, paid by its coupons, which are
    // found under "bomb"; zero coupons do not help the egg. Axe (priority 1) precedes egg (2), and
    // cake comes last in spite of its 0, since it takes no coupon. Its price of exactly 49 can be
    // paid, while 50 is locked.
    const EmoteOffer offer = BuildEmoteOffer({emote("cake", "coin", 49, false, 0), emote("egg", "coin", 50, true, 2),
                                              emote("axe", "gem", 1, true, 1), emote("Bomb", "gem", 5, true, 9)},
                                             {{CurrencyType::Coin, 49}}, {{"bomb", 2}, {"egg", 0}});
    std::vector<std::string> cells;
    for (const EmoteOption& each : offer.Options) {
        cells.push_back(Format("{} {} {}{}", each.OptionId, each.Amount, each.Currency, each.IsOwned ? "" : " locked"));
    }
    EXPECT_EQ(Join(cells, ", "), "Bomb 2 bomb_emote_coupon, axe 1 gem locked, egg 50 coin locked, cake 49 coin");
}

}  // namespace
}  // namespace dezaz::rooms
