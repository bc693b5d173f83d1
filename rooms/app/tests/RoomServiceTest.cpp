// The room services and their composition against the stand-in.
#include "app/testing/ClientTest.h"
#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "engine/base/Global.h"
#include "engine/device/Device.h"
#include "engine/device/RecordingDevice.h"
#include "engine/graphics/Label.h"
#include "engine/loop/Application.h"
#include "engine/loop/MainThread.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "rooms/app/RoomBasedFeatureInitializer.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomListNavigation.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/realtime/ZezuvEviSocketClient.h"
#include "rooms/rest/HttpZezuvEviApi.h"
#include "rooms/service/LoadingOverlayPresenter.h"
#include "rooms/service/RoomMarkers.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "server/account/UserAccountManager.h"
#include "server/account/standin/OneTimeCodes.h"
#include "standin/backend/Routes.h"
#include "standin/socketio/SocketSpace.h"

namespace dezaz::rooms {
namespace {

class RoomServiceTest : public ClientTest {
protected:
    // Another player without a screen or a socket. The arrow goes straight to his REST client.
    // Where only the id is read, api may stay null, as in CoinsOf({self}).
    struct Other {
        int id;
        std::shared_ptr<ZezuvEviApi> api;
        ZezuvEviApi* operator->() const { return api.get(); }
    };

    // The tutorial is completed before the first tap, so that the tests meet the ordinary screens.
    RoomServiceTest() {
        StartAsGuest();
        Tutorial().Complete();
    }

    // Hides the base's Await, so the call inside must name ClientTest or it would find this one
    // again. The OutsideWork lasts exactly as long as the wait; tests that wait for network
    // effects by other means hold one of their own.
    template <class T>
    T Await(Task<T> task) {
        const OutsideWork network;
        return ClientTest::Await(task);
    }
    // Turns a refusal into a number to compare: a second CreateRoom gives 409 here and does not
    // throw.
    template <class T>
    int StatusOf(Reply<T> reply) {
        return Await(reply).StatusCode;
    }

    Other NewPlayer() {
        const auto world = backend.Lock();
        const int id = world->players.Create("")["id"].AsInt();
        return {id, std::make_shared<HttpZezuvEviApi>(std::make_shared<EngineHttpClient>(), backend.Address(),
                                                      world->players.Issue(standin::Token::Access, id))};
    }
    // A private room whose password is "word". The owner must not have a room yet, since a second
    // one is refused with 409.
    CreateRoomResponse RoomOf(const Other& owner) {
        return *Await(owner->CreateRoom({"abc", "normal", 11, "private", true, "word"})).Data;
    }
    // Up to where the room's events reach him.
    void JoinTheOnlyRoom() {
        // Shared with the handler, which stays connected after this method returns; a flag on the
        // stack would be gone by a later RoomJoined, such as the one after a reconnect. It starts
        // as false.
        const auto isListening = std::make_shared<bool>();
        // Connected before the taps, so that a quick join cannot be missed.
        Services().events->RoomJoined.Connect([isListening] { *isListening = true; });
        // The join button is found by its name alone, which is clear only while the list has one
        // room.
        Play({"roomButton", "joinButton", "RoomInspectorPanelView/closeButton"});
        Expect(RunUntil([&] { return *isListening; }), "The socket did not join the room");
    }
    int CoinsOf(const Other& player) { return backend.Lock()->holdings.Amount(player.id, "coin"); }

    // The fields not named keep their defaults.
    const CreateRoomDto wish{.RoomName = "abc", .PlanId = 11};
};

TEST_F(RoomServiceTest, TheStandInGuardsEntrySeatsAndMoney) {
    const Other owner = NewPlayer(), guest = NewPlayer();
    const std::string room = RoomOf(owner).RoomId, table = Await(owner->GetTable()).Data->Uuid;
    EXPECT_EQ(Await(guest->GetRoomById(room)).Data->DeeplinkCode, "");
    // He already owns a room, so even a valid wish is a conflict.
    EXPECT_EQ(StatusOf(owner->CreateRoom({"abc", "normal", 11, "open"})), 409);
    EXPECT_EQ(StatusOf(guest->JoinRoom(room)), 422);
    // "sword" contains "word", so a comparison by part of the text would wrongly let him in.
    EXPECT_EQ(StatusOf(guest->JoinRoomWithPassword(room, {"sword"})), 403);
    EXPECT_EQ(StatusOf(guest->JoinRoomWithDeepLink(room, {""})), 403);
    EXPECT_EQ(StatusOf(guest->JoinRoomWithPassword(room, {"word"})), 200);
    // Entering the room gave him neither a seat nor the owner's rights: he cannot be ready, seat
    // himself or delete the room.
    EXPECT_EQ(StatusOf(guest->MarkReady(table)), 406);
    EXPECT_EQ(StatusOf(guest->ForceJoinTable(table, guest.id)), 403);
    EXPECT_EQ(StatusOf(guest->DeleteRoom()), 403);

    // One payment covers the table. The guest goes from 2000 to 1500, and the owner's later
    // attempt is answered with 208 as already paid.
    EXPECT_EQ(StatusOf(guest->PayForAll(table)), 200);
    EXPECT_EQ(StatusOf(owner->PayForAll(table)), 208);
    EXPECT_EQ(CoinsOf(guest), 1500);
    // A ban gives back the 500 he paid, hence 2000 again, and from then on the right password is
    // refused too.
    EXPECT_EQ(Await(owner->Ban(guest.id)).Data->BanList.size(), 1);
    EXPECT_EQ(CoinsOf(guest), 2000);
    EXPECT_EQ(StatusOf(guest->JoinRoomWithPassword(room, {"word"})), 403);

    backend.Lock()->AdvanceClock(3601);
    EXPECT_EQ(StatusOf(owner->GetMyRoom()), 404);
}

TEST_F(RoomServiceTest, TheStandInKnowsEveryRouteOfTheClient) {
    for (int route = 0; route <= static_cast<int>(Route::CreatePlayerReport); ++route) {
        const ApiCall call{static_cast<Route>(route)};
        // The query is cut off first, then the room's placeholder is filled, then the others:
        // "room/{}/x/{}" becomes "room/R/x/1". The general replacement must come last, or it would
        // take the room's place as well. The list has no room id, so its placeholder becomes
        // nothing.
        const std::string path = ReplaceAll(ReplaceAll(Split(call.Path(), "?").front(), "room/{}",
                                                       call.route == Route::GetRoomList ? "room/" : "room/R"),
                                            "{}", "1");
        standin::Request request{.method = std::string(call.Method()), .path = "/api/" + path};
        // Only the match is tested; no handler is run.
        EXPECT_TRUE(standin::Routes::Match(request)) << request.path;
    }
}

// Two ways into a private room without its password: the invited player accepts for himself, while
// the asking one is accepted by the owner. The count of 3 includes the owner.
TEST_F(RoomServiceTest, InvitationsAndRequestsLetAPlayerIn) {
    const Other owner = NewPlayer(), invited = NewPlayer(), asking = NewPlayer();
    const std::string room = RoomOf(owner).RoomId;
    Await(owner->InviteToRoom(room, {invited.id}));
    Await(invited->AcceptPlayerInvitation(ToText(Await(invited->GetPlayerInvitationList()).Data->Results.at(0).Id)));
    Await(asking->SendJoinToRoomRequest(room));
    Await(owner->AcceptRoomRequest(ToText(Await(owner->GetRoomRequestList()).Data->Results.at(0).Id)));
    EXPECT_EQ(Await(owner->GetMyRoomParticipants(1)).Data->Count, 3);
    EXPECT_TRUE(Await(owner->CreatePlayerReport({"", asking.id, {1}})).Success);
}

// The server makes the room but its answer is lost. The service must find that room and return it,
// not fail or buy another.
TEST_F(RoomServiceTest, ARoomThatWasMadeUnheardIsEnteredAndPaidForOnce) {
    backend.LoseReplies("POST /api/match_hub/room/");
    EXPECT_EQ(Await(Services().createRoomService->CreateRoom(wish))->Name, wish.RoomName);
    // The wallet may still be waiting for an answer, and comparing it earlier could show an old
    // balance.
    AwaitReplies();
    const int id = std::stoi(data::Field<data::ID>().value);
    // A charge that the client never heard of would show as a difference between the two amounts.
    EXPECT_EQ(data::Wallet().AmountOf("coin"), backend.Lock()->holdings.Amount(id, "coin"));
}

TEST_F(RoomServiceTest, APaidRoomIsOfferedAgainThoughItsSocketFailed) {
    const std::string socket = data::Field<data::ZezuvEviSocketUrl>().value;
    // An address where no server is expected to listen, so REST works and only the socket fails.
    data::Field<data::ZezuvEviSocketUrl>().SetValue("http://127.0.0.1:1");
    // A container counts as current by account and token alone. A new socket address is therefore
    // taken up only after Clear.
    Global<RoomComposition>().Clear();
    // The failure comes after the room was made and paid for, so the server keeps a room that the
    // player has not seen.
    EXPECT_THROW(Await(Services().createRoomService->CreateRoom(wish)), Error);

    data::Field<data::ZezuvEviSocketUrl>().SetValue(socket);
    Global<RoomComposition>().Clear();
    const OutsideWork network;
    // The second tap says yes to the offer of the room that is already his; reaching the lobby
    // shows that he need not buy again.
    Play({"roomButton", "بله"});
    Player().WaitFor("RoomLobbyView");
}

TEST_F(RoomServiceTest, TheSocketJoinsItsRoomAgainAfterACut) {
    Await(Services().createRoomService->CreateRoom(wish));
    const OutsideWork network;
    int joins = 0;
    Services().events->RoomJoined.Connect([&joins] { ++joins; });
    // The first join must be seen before the cut. Otherwise a late first join could pass for the
    // one after it.
    ASSERT_TRUE(RunUntil([&] { return joins == 1; }));
    // Cuts only this account's socket on the server's side; the client is not told to reconnect.
    backend.Lock()->Sockets("/match_hub").Cut(Services().player.AccountId);
    EXPECT_TRUE(RunUntil([&] { return joins == 2; }));
}

TEST_F(RoomServiceTest, ALinkClosesThePopupsOverItsRoomAndWaitsForTheEndOfASearch) {
    using foundation::GamePages;
    const OutsideWork network;
    // Emits the link as the device would when a player taps an invitation.
    const auto open = [](const CreateRoomResponse& room) {
        Device::Links().activated.Emit(
            Format("dravok://room/invite?roomId={}&deepLinkCode={}", room.RoomId, room.DeeplinkCode));
    };
    // Changes the page by the event that the app itself listens to, then gives the new page time
    // to settle.
    const auto goTo = [this](GamePages page) {
        foundation::Events().Propagate(foundation::ChangePageEvent(page), nullptr);
        RunFor(2);
    };
    const CreateRoomResponse first = RoomOf(NewPlayer()), second = RoomOf(NewPlayer());
    // Opens a popup that the link then has to close: openLobbyButton must be gone once the lobby
    // stands.
    Play({"friendlyMatchButton"});
    Player().WaitFor("openLobbyButton");
    open(first);
    Player().WaitFor("RoomLobbyView");
    EXPECT_FALSE(IsShown("openLobbyButton"));

    // During the search the second link must wait, so after a while the lobby still has the first
    // room. Going home lets the waiting link through without a second tap.
    goTo(GamePages::MATCHMAKINGINDEX);
    open(second);
    RunFor(2);
    EXPECT_EQ(Services().lobbyNavigation->CurrentRoomId(), first.RoomId);
    goTo(GamePages::HOME);
    EXPECT_TRUE(RunUntil([&] { return Services().lobbyNavigation->CurrentRoomId() == second.RoomId; }));
}

// A client of its own with a dead address, so the services' connection is not touched.
TEST_F(RoomServiceTest, TheSocketGivesUpAfterTenAttemptsUntilItIsAskedAgain) {
    const auto socket = std::make_shared<ZezuvEviSocketClient>("http://127.0.0.1:1", "token");
    // The second round shows that a new Connect starts counting from 1 again after the client gave
    // up.
    for (int round = 0; round < 2; ++round) {
        // Without this the second round would find the first round's lines and pass at once.
        logLines.clear();
        // The first failure reaches the caller, while the further attempts go on behind it and are
        // seen only in the log.
        EXPECT_THROW(Await(socket->Connect()), Error);
        ASSERT_TRUE(RunUntil([&] { return WasLogged("Reconnect failed after 10"); }, 120));
        // Leaves time for an eleventh attempt to betray itself before its absence is checked.
        RunFor(5);
        EXPECT_TRUE(WasLogged("attempt 10/10") && !WasLogged("attempt 11/10"));
    }
}

TEST_F(RoomServiceTest, ALinkMovesAGuestFromOneLobbyToAnotherOrLeavesHimWhereHeIs) {
    const OutsideWork network;
    const auto open = [](const std::string& roomId, const std::string& code) {
        Device::Links().activated.Emit(Format("dravok://room/invite?roomId={}&deepLinkCode={}", roomId, code));
    };
    const auto comesTo = [this](const std::string& roomId) {
        return RunUntil([&] { return Services().lobbyNavigation->CurrentRoomId() == roomId; });
    };
    const CreateRoomResponse first = RoomOf(NewPlayer()), second = RoomOf(NewPlayer());
    open(first.RoomId, first.DeeplinkCode);
    ASSERT_TRUE(comesTo(first.RoomId));

    // A wrong code ends in a message, and the loading overlay must not stay behind to block the
    // lobby.
    open(second.RoomId, "wrong");
    Play({"باشه"});
    EXPECT_FALSE(LoadingOverlayPresenter::IsVisible());
    // The move succeeds on the server but its answer is lost. The client must still arrive in the
    // second lobby, without an error popup.
    backend.LoseReplies("/api/match_hub/room/" + second.RoomId + "/join-by-deeplink/");
    open(second.RoomId, second.DeeplinkCode);
    ASSERT_TRUE(comesTo(second.RoomId));
    RunFor(0.5);
    EXPECT_FALSE(IsShown("ConfirmPopupView"));
    EXPECT_EQ(Await(Services().api->GetMyRole()).StatusCode, 200);
    // Neither the link's code nor the player's token may appear in the log, since both let their
    // holder in.
    EXPECT_FALSE(WasLogged(second.DeeplinkCode) || WasLogged(data::Field<data::AccessToken>().value));

    // Now the question about his own room and the one about the target both fail once. With no
    // room to show for certain, he must end at the list and not in a dead lobby.
    backend.AnswerOnce("/api/match_hub/room/me", standin::Reply::Refusal(500));
    backend.AnswerOnce("/api/match_hub/room/" + first.RoomId + "/", standin::Reply::Refusal(500));
    open(first.RoomId, first.DeeplinkCode);
    Play({"باشه"});
    Player().WaitFor("createRoomButton");
}

TEST_F(RoomServiceTest, EachChoiceOfTheOwnersMenuReachesTheServer) {
    const OutsideWork network;
    const RoomSummary room = *Await(Services().createRoomService->CreateRoom(wish));
    const Other guest = NewPlayer();
    // Set before he joins, because the taps below find him by this name.
    backend.Lock()->players.Get(guest.id).Set("profile_name", "Kian");
    Await(guest->JoinRoom(room.RoomId));
    Services().createNavigation->ShowRoomLobby(room);
    // Taps through a menu, lets the requests finish, then asks the server for the guest's role.
    // With no role in the answer he counts as "outside". A failure prints the last tap, which is
    // the choice that did not work.
    const auto choose = [&](std::initializer_list<std::string_view> taps, std::string_view role) {
        Play(taps);
        RunFor(0.3);
        AwaitReplies();
        EXPECT_EQ(Await(guest->GetMyRole()).Data.value_or(RoleDto{.Name = "outside"}).Name, role) << *std::rbegin(taps);
    };

    choose({"roomInspector", "Kian", "دعوت به میز"}, "player");
    // Promotion is only an offer, so the role is still "player" until the guest accepts it below.
    choose({"RoomInspectorPanelView/closeButton", "Kian", "ارتقا به ناظر"}, "player");
    Await(guest->AcceptGodhoodRequest(Await(guest->GetGodhoodRequests()).Data->Results.at(0).Uuid));
    // The owner's screen must show the new god before his menu can offer the removal.
    Player().WaitFor("godSeat/avatarButton");
    choose({"Kian", "برکناری از نظارت"}, "player");
    // Being kicked leaves the door open, so he can join again with 200; after the ban the same
    // call gives 403.
    choose({"Kian", "اخراج از اتاق"}, "outside");
    EXPECT_EQ(StatusOf(guest->JoinRoom(room.RoomId)), 200);
    choose({"roomInspector", "Kian", "مسدود کردن"}, "outside");
    EXPECT_EQ(StatusOf(guest->JoinRoom(room.RoomId)), 403);
}

TEST_F(RoomServiceTest, AnOwnerRefusesASeatAndHandsHisRoomOver) {
    const OutsideWork network;
    const RoomSummary room = *Await(Services().createRoomService->CreateRoom(wish));
    const Other guest = NewPlayer();
    backend.Lock()->players.Get(guest.id).Set("profile_name", "Kian");
    Await(guest->JoinRoom(room.RoomId));
    Await(guest->SubmitTableJoinRequest(Await(guest->GetTable()).Data->Uuid));
    // Goes straight to the lobby, past the room list.
    Services().createNavigation->ShowRoomLobby(room);

    Play({"roomInspector", "requests/toggleHeader", "rejectButton"});
    Player().WaitFor("درخواست رد شد.");
    // Seats the guest without a new request, since the transfer is chosen from the menu of a
    // seated player.
    Await(Services().api->ForceJoinTable(Await(guest->GetTable()).Data->Uuid, guest.id));
    Play({"RoomInspectorPanelView/closeButton", "playerSeats/avatarButton", "انتقال مالکیت"});
    // The owner's start button has to go without a reload. After that the server must name the
    // guest as owner, and the stored owner's room must be forgotten.
    Player().WaitUntilGone("startGameButton");
    EXPECT_EQ(Await(guest->GetMyRole()).Data->Name, "owner");
    EXPECT_FALSE(RoomOwnerPrefs::HasOwnerRoomId());
}

TEST_F(RoomServiceTest, AGuestDeclinesToBeGameMasterBefriendsTheOwnerAndSpendsACoupon) {
    const OutsideWork network;
    const Other owner = NewPlayer();
    const int self = Services().player.AccountId;
    Await(owner->CreateRoom({"abc", "normal", 11, "open"}));
    const std::string table = Await(owner->GetTable()).Data->Uuid;
    JoinTheOnlyRoom();
    Await(owner->SendGodhoodRequest(table, self));
    // Declining must remove the request on the server, not just close the question.
    Play({"نه"});
    AwaitReplies();
    EXPECT_EQ(Await(owner->GetGodhoodRequests()).Data->Count, 0);

    Play({"ownerSeat/avatarButton", "showProfileButton", "copyButton", "addFriendButton"});
    Player().WaitFor("درخواست دوستی ارسال شد.");
    EXPECT_EQ(Device::Clipboard().GetText(), backend.Lock()->players.Get(owner.id)["velkor_id"].AsString());
    Player().Back();
    // Makes the owner a friend in the client's data only, which is enough for the button to go.
    // Waiting for copyButton first makes sure that the profile is really open.
    data::Field<data::Friends>().AddValue(owner.id);
    Play({"ownerSeat/avatarButton", "showProfileButton", "copyButton"});
    EXPECT_FALSE(IsShown("addFriendButton"));
    Player().Back();

    // Spectators may not send emotes, so he needs a seat first.
    Await(owner->ForceJoinTable(table, self));
    Player().WaitFor("ready");
    // The label counts the coupons in Persian digits, two and then one, so each emote must use up
    // exactly one.
    for (const char* couponsLeft : {"۲", "۱"}) {
        Play({"ownerSeat/emoteBtn"});
        EXPECT_EQ(Player().WaitFor("Emote_tomato").GetComponentInChildren<Label>()->Text(), couponsLeft);
        Play({"Emote_tomato"});
        Player().WaitUntilGone("InLobbyEmotePanelView");
        AwaitReplies();
        RunFor(3.5);
    }
    // Still the full 2000: the coupons paid and no coin was spent.
    EXPECT_EQ(CoinsOf({self}), 2000);
}

TEST_F(RoomServiceTest, AStickerWhoseLoanHasEndedAndAnEmoteThatIsTooDearCannotBeSent) {
    const int self = Services().player.AccountId;
    // A loan of 600, granted before the restart so that the client loads it as his own.
    backend.Lock()->holdings.Grant(self, {{"sticker_9", 1, 600}});
    Restart();
    AwaitMainMenu();
    const OutsideWork network;
    const Other owner = NewPlayer();
    Await(owner->CreateRoom({"abc", "normal", 11, "open"}));
    JoinTheOnlyRoom();
    Await(owner->ForceJoinTable(Await(owner->GetTable()).Data->Uuid, self));
    Player().WaitFor("ready");
    Play({"sticker"});
    Player().WaitFor("Sticker_9");
    Player().Back();

    // 601 is just past the loan of 600. The coins are spent behind the client's back too, so it
    // still believes in both.
    backend.Lock()->AdvanceClock(601);
    EXPECT_TRUE(backend.Lock()->holdings.Spend(self, {{"coin", CoinsOf({self})}}));
    // The refusal tells the client that what it knows of the player is out of date.
    Play({"sticker", "Sticker_9"});
    Player().WaitFor("این استیکر را ندارید.");
    RunFor(3.5);
    // The same tap now gets the bubble for a sticker he does not own, which proves that the
    // refusal brought the client up to date.
    Play({"sticker", "Sticker_9"});
    Player().WaitFor("Sticker_9/nonInventoryBubble");
    RunFor(0.5);
    SavePicture("RoomLobby_sticker-not-owned");
    Player().Back();
    Play({"ownerSeat/emoteBtn"});
    Player().WaitFor("Emote_tomato");
    RunFor(0.5);
    SavePicture("RoomLobby_emote-too-dear");
    // He has no coins left, so an emote that can still be sent must not depend on them.
    for (const auto& [emote, isAffordable] :
         {std::pair{"Emote_tomato", true}, {"Emote_bomb", true}, {"Emote_egg", false}})
        EXPECT_EQ(Scene::FindObject(emote)->GetComponent<Button>()->IsInteractable(), isAffordable) << emote;
}

TEST_F(RoomServiceTest, AGuestLeavesTableAndRoomOrIsToldThatItIsGone) {
    const OutsideWork network;
    const Other owner = NewPlayer();
    const std::string room = Await(owner->CreateRoom({"abc", "normal", 11, "open"})).Data->RoomId;
    JoinTheOnlyRoom();
    Await(owner->ForceJoinTable(Await(owner->GetTable()).Data->Uuid, Services().player.AccountId));
    Player().WaitFor("ready");
    // Leaving the table keeps him in the room: the button that asks for a seat comes back. Only
    // the second choice takes him out, and the count falls to the owner alone.
    Play({"settings", "ترک میز"});
    Player().WaitFor("requestSeat");
    Play({"settings", "خروج از اتاق"});
    Player().WaitFor("createRoomButton");
    EXPECT_EQ(Await(owner->GetMyRoomParticipants(1)).Data->Count, 1);

    Play({"joinButton"});
    Player().WaitFor("RoomLobbyView");
    // The room goes while he is in it. He gets a message, returns to the list, and the stored
    // membership must go too, or he would be led back to a room that is gone.
    Await(owner->DeleteRoom());
    Play({"باشه"});
    Player().WaitFor("createRoomButton");
    EXPECT_FALSE(RoomMembershipPrefs::HasJoinedRoomId());
}

TEST_F(RoomServiceTest, AKickedGuestComesBackToAListThatIsLive) {
    const OutsideWork network;
    const Other owner = NewPlayer();
    Await(owner->CreateRoom({"abc", "normal", 11, "open"}));
    JoinTheOnlyRoom();
    Await(owner->KickPlayer({Services().player.AccountId}));
    Play({"باشه"});
    Player().WaitFor("createRoomButton");
    // Being kicked must not leave the socket down, since the list gets its news through it.
    EXPECT_TRUE(RunUntil([&] { return Services().connection->IsConnected(); }));
}

TEST_F(RoomServiceTest, TheListOpensOnlyWithTheMicrophoneAndItsQuestionEndsNothing) {
    RecordingDevice& device = RecordingDevice::Current();
    // Refused at first: the player sees why the microphone is needed, and the list stays closed.
    device.microphoneGranted = false;
    device.permissionAnswer = PermissionAnswer::Denied;
    Play({"roomButton"});
    Player().WaitFor("اجازه دسترسی به میکروفون");
    EXPECT_FALSE(IsShown("createRoomButton"));

    device.permissionAnswer = PermissionAnswer::Granted;
    Scene::Find<RoomBasedFeatureInitializer>()->ShowRoomListView();
    // The system's question pauses the app, and a pause leads to new services. Sent by hand here,
    // the pause must not end the opening of the list that waits for the answer.
    Global<Application>().pausedChanged.Emit(true);
    RunFor(1);
    Global<Application>().pausedChanged.Emit(false);
    Player().WaitFor("createRoomButton");
}

TEST_F(RoomServiceTest, AFailedSetUpIsTriedAgainAndANewTokenGetsNewServices) {
    auto& token = data::Field<data::AccessToken>();
    const std::string good = token.value;
    token.SetValue("");
    Global<RoomComposition>().Clear();
    // A build that fails must leave nothing half made, so that the next call can try again without
    // a Clear.
    EXPECT_THROW(Services(), Error);
    // This token is good enough to build with; only the server finds it wrong.
    token.SetValue("expired");
    EXPECT_EQ(StatusOf(Services().api->GetRoomList()), 401);

    // No Clear here: opening the rooms has to notice by itself that the token has changed.
    token.SetValue(good);
    Play({"roomButton"});
    EXPECT_EQ(StatusOf(Services().api->GetRoomList()), 200);
}

TEST_F(RoomServiceTest, AnotherAccountHasItsOwnRoomsAndTheFormerFindsHisAgain) {
    const OutsideWork network;
    const auto changeTo = [this](const std::string& number) {
        standin::OneTimeCodes(*backend.Lock()).Send(number, "1234");
        foundation::ServiceLocator::Find<server::UserAccountManager>().VerifyNormalAccountOTP(number, "1234", {}, {});
        AwaitReplies();
    };
    const int first = Services().player.AccountId, second = NewPlayer().id;
    // Both accounts need a number, since changeTo finds them by it.
    backend.Lock()->players.Get(first).Set("mobile_number", "09120000001");
    backend.Lock()->players.Get(second).Set("mobile_number", "09120000002");
    const std::string room = Await(Services().createRoomService->CreateRoom(wish))->RoomId;

    changeTo("09120000002");
    // The first account's membership must not be seen by the second.
    EXPECT_FALSE(RoomMembershipPrefs::HasJoinedRoomId());
    Play({"roomButton", "joinButton", "RoomInspectorPanelView/closeButton", "requestSeat"});
    EXPECT_EQ(Services().player.AccountId, second);
    // Asking for a seat does not give one, so he is still a spectator in the first player's room.
    EXPECT_EQ(Await(Services().api->GetMyRole()).Data->Name, "spectator");
    EXPECT_TRUE(RunUntil([] { return !RoomOwnerPrefs::HasOwnerRoomId(); }));

    changeTo("09120000001");
    Play({"roomButton", "joinButton"});
    // The server still knows him as the owner, so the start button returns and his stored room is
    // filled in again.
    Player().WaitFor("startGameButton");
    EXPECT_TRUE(RunUntil([&] { return RoomOwnerPrefs::GetOwnerRoomId() == room; }));
}

}  // namespace

}  // namespace dezaz::rooms
