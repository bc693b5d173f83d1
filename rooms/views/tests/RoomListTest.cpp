/*
 * Tests the room list at three depths: the store of known rooms alone, the view model that loads
 * pages, and the whole screen by taps. ScriptedRoomList lets a test choose the number of rooms,
 * hold back later pages or take the server down. The tests of reporting and joining use the
 * backend's sample rooms instead. On the screen a row's index and its view are separate things,
 * because views are reused while scrolling, so the checks go through RowOf to find the room shown
 * at an index.
 */
#include "engine/graphics/Label.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "rooms/service/LoadingOverlayPresenter.h"
#include "rooms/viewmodels/list/KnownRooms.h"
#include "rooms/viewmodels/list/RoomListViewModel.h"
#include "rooms/viewmodels/testing/ScriptedRoomList.h"
#include "rooms/views/list/RoomRowView.h"
#include "rooms/views/testing/RoomScreensTest.h"

namespace dezaz::rooms {
namespace {

struct RoomListTest : RoomScreensTest {
    // Looked up anew at each call, which also waits for the screen to appear.
    RecyclingListView& List() { return *Player().WaitFor("RoomListView").GetComponentInChildren<RecyclingListView>(); }
};

TEST(KnownRoomsTest, AnUpdateChangesOnlyWhatItSays) {
    KnownRooms rooms;
    rooms.Put({.RoomId = "A",
               .Name = "old",
               .MemberCount = 4,
               .TableParticipantCount = 1,
               .HasGod = true,
               .JoinType = JoinType::Private,
               .Status = RoomStatus::InMatch,
               .IsVip = true});
    // "a" has to find "A", so case doesn't matter in ids. The participants go from 1 by -2 to 0
    // and not to -1, and the fields left out keep their values.
    rooms.Update({.RoomId = "a", .Name = "new", .TableParticipantCountDelta = -2});
    // An update for an unknown room that brings no name is not enough to make an entry, so the
    // size stays 1.
    rooms.Update({.RoomId = "nameless", .TableParticipantCountDelta = 1});
    ASSERT_EQ(rooms.All().size(), 1u);
    const RoomSummary& room = rooms.All()[0];
    EXPECT_EQ(std::tuple(room.Name, room.MemberCount, room.TableParticipantCount), std::tuple("new", 4, 0));
    EXPECT_TRUE(room.IsPrivate() && room.IsVip && room.HasGod && room.Status == RoomStatus::InMatch);

    // A status or join type replaces the old one when the update states it; the first update
    // stated neither and left both alone.
    rooms.Update({.RoomId = "A", .StatedStatus = RoomStatus::Active, .StatedJoinType = JoinType::Public});
    EXPECT_TRUE(!room.IsPrivate() && room.Status == RoomStatus::Active);
}

TEST_F(RoomListTest, PagingSurvivesAnEmptyTabAndARefresh) {
    const auto server = ScriptedRoomList::Install(450);
    const auto list = std::make_shared<RoomListViewModel>();
    // The comma operator fixes the order: run the action, let ten steps pass for the replies, then
    // count the rows.
    const auto after = [&](Action action) { return action(), Step(10), list->RowCount(); };
    EXPECT_EQ(after([&] { list->Initialize(); }), 100u);
    // The empty tab must not be taken for the end of the list. Back in All the first page comes
    // again, and two more make 200 and then 300 rows.
    EXPECT_EQ(after([&] { list->SelectTab(RoomListTabType::Vip); }), 0u);
    EXPECT_EQ(after([&] { list->SelectTab(RoomListTabType::All); }), 100u);
    EXPECT_EQ(after([&] { list->LoadNextPage(); }), 200u);
    EXPECT_EQ(after([&] { list->LoadNextPage(); }), 300u);

    server->holdsLaterPages = true;
    // This page is still held back when the refresh cuts the list to 100 rows. Once released it
    // belongs to the old list and has to be dropped, so the count stays at 100. The next page is
    // then the second one, and row 100, counted from zero, is room100.
    list->LoadNextPage();
    EXPECT_EQ(after([&] { list->Refresh(); }), 100u);
    EXPECT_EQ(after([&] { server->holdsLaterPages = false; }), 100u);
    EXPECT_EQ(after([&] { list->LoadNextPage(); }), 200u);
    EXPECT_EQ(list->Row(100).RoomId, "room100");

    // A search without a match reloads once.
    server->calls.clear();
    // " Nothing " differs from the first query in case and outer spaces alone, so it counts as the
    // same and sends no request.
    for (const char* query : {"nothing", " Nothing "}) EXPECT_EQ(after([&] { list->SetSearchQuery(query); }), 0u);
    EXPECT_EQ(server->calls[Route::GetRoomList].size(), 1u);
}

TEST_F(RoomListTest, ALongListReusesItsRowsAndKeepsItsPlaceWhileRoomsChange) {
    ScriptedRoomList::Install(600);
    OpenList();
    // The first hundred rooms come with opening the list and each scroll to the end brings a
    // hundred more, so 600 need five rounds; the sixth finds nothing further.
    for (int page = 0; page < 6; ++page) {
        List().ScrollToEnd();
        Step(10);
    }
    ASSERT_EQ(List().Count(), 600);
    // Inactive rows are counted too: twelve views at most for 600 rooms show that they are reused
    // and not merely hidden.
    EXPECT_LE(Scene::FindAll<RoomRowView>(Inactive::Include).size(), 12u);

    List().ScrollTo(300);
    Step(5);
    // Remembers which room is being read and where it stands on the screen, to compare both after
    // the list has changed.
    const std::string reading = List().RowOf(300)->GetComponent<RoomRowView>()->RoomId();
    const float place = Driver::PlaceOf(*List().RowOf(300)).y;
    Services().events->RoomUpdated.Emit({.RoomId = reading, .TableParticipantCountDelta = 1});
    // The id is written in capitals on purpose, since the match must ignore case here too.
    Services().events->RoomRemoved.Emit("ROOM7");
    Step(5);
    EXPECT_EQ(List().Count(), 599);
    // The ten VIP rooms of the last page have gone to the top meanwhile.
    ASSERT_TRUE(List().RowOf(309));
    // Index 300 becomes 309: one less for the removed room above it, ten more for the VIP rooms
    // that moved to the top. The scroll position has to make up for this, so the row stays within
    // one unit of its old place.
    EXPECT_EQ(List().RowOf(309)->GetComponent<RoomRowView>()->RoomId(), reading);
    EXPECT_NEAR(Driver::PlaceOf(*List().RowOf(309)).y, place, 1);
    EXPECT_TRUE(IsShown("۴/۱۰"));
}

TEST_F(RoomListTest, AnIdleListIsDrawnOnceASecond) {
    ScriptedRoomList::Install(30);
    OpenList();
    Screen::Attach(MakeSoftwareDevice(90, 160));
    // Two seconds pass before counting, so that frames drawn while the list opens are left out.
    RunFor(2);
    const int before = Screen::PresentedFrames();
    RunFor(5);
    // Five idle seconds should give about five frames; one more or less is allowed for where the
    // interval begins.
    EXPECT_NEAR(Screen::PresentedFrames() - before, 5, 1);
}

TEST_F(RoomListTest, AFailedListIsNotAnEmptyOneAndAFailedRefreshKeepsTheRows) {
    const auto server = ScriptedRoomList::Install(3);
    server->isDown = true;
    OpenList();
    // A failed load has no rows either, but this label would claim that there are no rooms.
    EXPECT_FALSE(IsShown("emptyLabel"));
    server->isDown = false;
    Settle({"RoomListView/retry"});
    server->isDown = true;
    Settle({"refreshButton"});
    // The three rows came with the retry. The failed refresh has to leave them in place and show
    // its error beside them.
    EXPECT_EQ(List().Count(), 3);
    EXPECT_TRUE(IsShown("با خطا همراه شد"));
}

TEST_F(RoomListTest, TheListFollowsTheSocketAndARoomIsReportedOnce) {
    backend.Lock()->AddSamples();
    OpenList();
    // Taken before the search narrows the list, as the reference for the socket checks below.
    const int count = List().Count();
    Fill("searchInput", "باشگاه شب");
    Settle({"reportButton"});
    EXPECT_TRUE(IsShown("گزارش شما ثبت شد"));
    Settle({"reportButton"});
    Player().WaitFor("قبلا گزارش");
    // A blank query brings back the whole list, which makes the counts below comparable with the
    // first one.
    Retype("searchInput", " ");

    const auto plans = Services().roomPlanService->GetPlans();
    Settle();
    const PlanDetail plan = plans.Get().at(0);
    // The room is created and later deleted through the services, without a tap on the list, so
    // the count can change only if the list follows the server.
    Services().createRoomService->CreateRoom(
        {.RoomName = "تازه", .PlanId = plan.PriceOptions.at(0).Id, .RoomTypeName = plan.RoomTypeName});
    EXPECT_TRUE(RunUntil([&] { return List().Count() == count + 1; }));
    Services().roomSettingsService->DeleteRoom();
    EXPECT_TRUE(RunUntil([&] { return List().Count() == count; }));
}

TEST_F(RoomListTest, EveryRefusedJoinEndsInItsMessageAndTheRightPasswordInTheLobby) {
    backend.Lock()->AddSamples();
    OpenList();
    Fill("searchInput", "باشگاه شب");
    Settle();
    const std::string path = Format("/api/match_hub/room/{}/", List().RowOf(0)->GetComponent<RoomRowView>()->RoomId());
    for (const auto& [status, message] : {std::pair{404, "اتاق موردنظر پیدا نشد."},
                                          {406, "ظرفیت اتاق تکمیل شده است."},
                                          {409, "شما در یک روم هستید."},
                                          {403, "امکان ورود به اتاق وجود ندارد."}}) {
        // One refusal per round, on the same room. The message has to be closed at the end of the
        // round, or it would cover the join button in the next one.
        backend.AnswerOnce(path + "can_join/", standin::Reply::Refusal(status));
        Settle({"joinButton"});
        EXPECT_TRUE(IsShown(message)) << status;
        EXPECT_FALSE(LoadingOverlayPresenter::IsVisible());
        Play({"باشه"});
    }

    Settle({"joinButton"});
    // "123" is the wrong password. After the message the dialog is still there, so the right one
    // can be typed without joining again.
    Fill("passwordInput", "123");
    Settle({"confirmBtn"});
    Play({"باشه"});
    Retype("passwordInput", "1234");
    Settle({"confirmBtn"});
    Player().WaitFor("RoomLobbyView");
    EXPECT_FALSE(IsShown("EnterPasswordView"));
}

}  // namespace

}  // namespace dezaz::rooms
