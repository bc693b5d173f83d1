/*
 * Tests the lobby's views against a room whose state the test sets itself. In one direction a test
 * changes the fields of room, pushes the table and reads the outcome from the views; in the other
 * it taps and counts the requests that arrived for a route. The held and refused routes decide
 * when and how such a request is answered, which makes double taps and failures repeatable.
 */
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Button.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/viewmodels/testing/LobbyTest.h"
#include "rooms/views/ViewFactory.h"
#include "rooms/views/lobby/InLobbyPlayerView.h"
#include "rooms/views/lobby/RoomLobbyView.h"
#include "rooms/views/lobby/RoomSeat.h"
#include "rooms/views/panels/InLobbyReportView.h"
#include "rooms/views/panels/RoomInspectorPanelView.h"
#include "rooms/views/panels/RoomInspectorRows.h"
#include "rooms/views/settings/RoomImageButtonView.h"

namespace dezaz::rooms {
namespace {

class RoomLobbyViewTest : public LobbyTest {
protected:
    void Open() {
        Enter();
        Views().GetOrCreateView<RoomLobbyView>()->Initialize(lobby);
        Settle();
    }

    // From the owner's seat to the game master's.
    static std::string Seats() {
        std::vector<std::string> ids;
        for (const RoomSeat* seat : Scene::FindAll<RoomSeat>()) {
            // Checks the views along the way: a taken seat holds exactly one player view and an
            // empty seat none, so a view left behind by an earlier occupant fails the test.
            EXPECT_EQ(seat->GetObject().GetComponentsInChildren<InLobbyPlayerView>().size(),
                      seat->Occupant() ? 1u : 0u);
            ids.push_back(seat->Occupant() ? ToText(seat->Occupant()->Player().Id) : "-");
        }
        return Join(ids, " ");
    }
};

TEST_F(RoomLobbyViewTest, EverybodyAtTheTableHasOneSeatAndTheOwnerHasHisOwn) {
    // The steps build on each other, because players keep their seats where they can. When the
    // owner changes from 1 to 3, those two swap and 2 stays. When 3 also becomes game master he
    // moves to the last seat, and 12 gets the owner's seat as the only one left. When 3 returns to
    // it, 12 takes the seat that 2 gave up, and 13 gets that one once 12 is game master.
    const struct {
        int owner, god;
        std::vector<int> seated;
        const char* seats;
    } steps[] = {
        {1, 0, {1, 2, 3}, "1 2 3 - - - - - - - - -"},
        {3, 0, {1, 2, 3}, "3 2 1 - - - - - - - - -"},
        {3, 3, {1, 2, 4, 5, 6, 7, 8, 9, 10, 11, 12}, "12 2 1 4 5 6 7 8 9 10 11 3"},
        {3, 0, {1, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12}, "3 12 1 4 5 6 7 8 9 10 11 -"},
        {3, 12, {1, 3, 4, 5, 6, 7, 8, 9, 10, 11, 13}, "3 13 1 4 5 6 7 8 9 10 11 12"},
    };
    Open();
    for (const auto& step : steps) {
        room->owner = step.owner, room->god = step.god, room->seated = step.seated, room->ready = {4, 5, 12};
        room->PushTable();
        Settle();
        EXPECT_EQ(Seats(), step.seats);
    }
    SavePicture("RoomLobby_full");
}

TEST_F(RoomLobbyViewTest, TapsDuringACooldownSendNothing) {
    Open();
    // Ten steps are shorter than the cooldown, so the dislike and the sticker fall into the one
    // begun by the like, and the second ready into that of the first.
    for (const char* button : {"like", "dislike", "sticker", "ready", "ready"}) Player().Tap(button), Step(10);
    EXPECT_EQ(room->Count(Route::SendReaction), 1);
    // The button switches between the two routes, so their sum is checked: one request means that
    // the second tap was ignored.
    EXPECT_EQ(room->Count(Route::MarkReady) + room->Count(Route::MarkNotReady), 1);
    EXPECT_FALSE(IsShown("InLobbyStickerPanelView"));
    // Three seconds outlast the cooldown, and the same tap on dislike now goes through as the
    // second reaction.
    RunFor(3);
    Player().Tap("dislike");
    Settle();
    EXPECT_EQ(room->Count(Route::SendReaction), 2);
}

TEST_F(RoomLobbyViewTest, TheInspectorsSectionsFollowTheOwner) {
    room->owner = 2, room->seated = {2, 1}, room->asking = {3};
    // Ids 3 to 100 are 98 watchers; with the two at the table they make the hundred named in the
    // title.
    for (int id = 3; id <= 100; ++id) room->watching.push_back(id);
    Open();
    Views().GetOrCreateView<RoomInspectorPanelView>()->Initialize(lobby);
    Player().WaitFor("حاضرین ۱۰۰ نفر");
    // Player 2 owns the room at this point, so the local player, who is 1, must not see the
    // waiting request.
    EXPECT_FALSE(IsShown("requests"));
    for (const auto* row : Scene::FindAll<InLobbyRoomPlayerSpectatorView>())
        EXPECT_EQ(row->GetObject().GetComponent<Button>()->IsInteractable(), row->Player().Id != 1);

    // Ownership passes to the local player while the panel is open, and the requests have to
    // appear without opening it again.
    room->owner = 1;
    room->PushTable();
    RunFor(9);
    SavePicture("RoomLobby_inspector");
    Player().Tap("requests/toggleHeader");
    Player().Tap("acceptButton");
    Settle();
    EXPECT_EQ(room->Count(Route::AcceptTableJoinRequest), 1);

    Player().Back();
    room->watching.pop_back();
    // A table that arrives after the panel was closed must not bring it back.
    room->PushTable();
    Settle();
    EXPECT_FALSE(IsShown("RoomInspectorPanelView"));
    EXPECT_TRUE(IsShown("RoomLobbyView"));
}

TEST_F(RoomLobbyViewTest, AReportNeedsAReasonGoesOutOnceAndSurvivesARefusal) {
    Views().GetOrCreateView<InLobbyReportView>()->Initialize(2);
    Player().WaitFor("Abusive behavior");
    EXPECT_FALSE(Get<Button>("confirmButton").IsInteractable());
    // Holding the reply keeps the first report under way while the second tap comes. Once released
    // it is refused, so the view is tested for both the double tap and the failure.
    room->held = room->refused = {Route::CreatePlayerReport};
    Play({"Abusive behavior", "confirmButton", "confirmButton"});
    room->held = {};
    Settle();
    EXPECT_EQ(room->Count(Route::CreatePlayerReport), 1);

    room->refused = {};
    // One tap is enough: the view has survived the refusal with its reason still chosen, and
    // closes when the report succeeds.
    Player().Tap("confirmButton");
    Player().WaitUntilGone("InLobbyReportView");
    // The reason travels as a list, even though a single one was chosen.
    EXPECT_EQ(room->calls[Route::CreatePlayerReport].back().body["reason"][0].AsInt(), 1);
}

TEST_F(RoomLobbyViewTest, AnAnsweredRequestToEnterLosesItsRow) {
    Open();
    lobby->RequestAction(RoomActionType::ShowJoinTableRequests);
    Player().WaitFor("name 9");
    Player().Tap("acceptButton");
    // The accepted request was the last one, so this text for an empty list replaces its row.
    Player().WaitFor("درخواستی نرسیده است.");
}

TEST_F(RoomLobbyViewTest, ANoticeAboutAReportGoesByItsButton) {
    // Pointers to member functions let one loop open both notices; waiting until a title is gone
    // keeps the second from being mixed up with the first.
    const std::pair<void (RoomLobbyNavigation::*)(), const char*> notices[] = {
        {&RoomLobbyNavigation::ShowReportWillBeReviewedPopup, "گزارش ثبت شد"},
        {&RoomLobbyNavigation::ShowRoomAlreadyReportedPopup, "گزارش قبلا ثبت شده"},
    };
    for (const auto& [show, title] : notices) {
        std::invoke(show, *Services().lobbyNavigation);
        Player().WaitFor(title);
        Player().Tap("باشه");
        Player().WaitUntilGone(title);
    }
}

TEST_F(RoomLobbyViewTest, APictureThatIsSetUpAgainReportsOnlyItsNewChoice) {
    Open();
    auto& picture = *Instantiate<RoomImageButtonView>(Player().WaitFor("RoomLobbyView"));
    std::string chosen;
    // Set up twice on the same object. If the first callback had stayed connected, the tap would
    // append both ids and give "12" or "21" instead of "2".
    for (const char* avatarId : {"1", "2"}) picture.Setup(avatarId, [&chosen, avatarId] { chosen += avatarId; });
    Player().Tap("RoomImageButtonView");
    EXPECT_EQ(chosen, "2");
}

}  // namespace
}  // namespace dezaz::rooms
