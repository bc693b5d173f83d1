/*
 * Exercises the bottom action panel in a running match, with its stances for pinging and its
 * notebook. Each test seats the players, feeds in server messages and taps as the player would. It
 * then compares what is on screen, what was sent to the server and what was stored. Player 3 is
 * the one at the device, except where the game master is.
 */
#include "data/store/DataFields.h"
#include "engine/graphics/Label.h"
#include "engine/ui/widgets/TextInput.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/EndResponses.h"
#include "match/link/contract/VoteResponses.h"
#include "match/panels/notebook/NotebookModel.h"
#include "match/testing/TableTest.h"

namespace dezaz::match {
namespace {

using ActionPanelTest = TableTest;

TEST_F(ActionPanelTest, AnArmedStancePingsLivingPlayersUntilTheTurnEnds) {
    SeatPlayersWithGameMaster(3);
    Eliminate(6);
    BeginTurn(3);
    Player().Tap("ping.accuse");
    // A stance outlasts a tap: seats 5 and 7 are both accused after one press, until the other
    // stance replaces it.
    TapSeat(5, "AvatarIconView");
    TapSeat(7, "PlayerContextMenuView");
    Player().Tap("ping.vindicate");
    TapSeat(5, "AvatarIconView");
    const auto opensTheMenu = [&](int id) {
        TapSeat(id, "AvatarIconView");
        Player().WaitFor("showProfileButton", 1);
        Player().Back();
        Player().WaitUntilGone("InGameBubbleOptionPopupView");
    };
    // Vindicate is still armed here, yet the eliminated player 6 and the game master get the
    // ordinary menu. After the next turn begins even the living player 5 does.
    opensTheMenu(6);
    opensTheMenu(gameMasterId);
    BeginTurn(4);
    opensTheMenu(5);

    std::vector<std::pair<int, PingType>> pings;
    for (const auto& ping : server.Sent<PlayerPingRequest>()) pings.emplace_back(ping.ReceiverId, ping.PingType);
    // Comparing the whole list also proves that the three taps that opened a menu sent no ping.
    EXPECT_EQ(pings, (decltype(pings){{5, PingType::Accuse}, {7, PingType::Accuse}, {5, PingType::Vindicate}}));
}

TEST_F(ActionPanelTest, ThePhaseAfterTheLastSpeechClosesThePanel) {
    SeatPlayers(3);
    for (const Message& phase :
         {Message::Live(IntroNightAnnouncementResponse{}), Message::Live(DefenseVotingAnnouncementResponse{}),
          Message::Live(NormalEliminationVotePlayerTurnResponse{{}, Turn(3, 4, 5), true}),
          Message::Live(NightAnnouncementResponse{})}) {
        // Each phase needs a fresh turn, because the phase before it has closed the panel.
        BeginTurn(3);
        Player().WaitFor("ping.accuse");
        PresenterRegistry::InvokePresenters(phase);
        RunFor(1);
        EXPECT_FALSE(Driver::IsShown("ping.accuse")) << phase.Name();
        EXPECT_FALSE(Driver::IsShown("BottomActionPanelView/tip"));
    }
}

TEST_F(ActionPanelTest, TheEndOfTheMatchClosesAPanelThatThePlayerHasOpened) {
    SeatPlayers(3);
    const auto place = [&] {
        RunFor(1);
        return Driver::PlaceOf(Player().WaitFor("handle")).y;
    };
    // The y of the handle gets smaller as the panel opens. The closed value is kept, so that the
    // end of the match can be checked to bring the handle back to exactly that place.
    const float closed = place();
    Player().Tap("handle");
    EXPECT_LT(place(), closed);
    Deliver(FinishGameResponse{});
    EXPECT_EQ(place(), closed);
}

TEST_F(ActionPanelTest, TheGameMasterHasNoPanel) {
    SeatPlayersWithGameMaster(gameMasterId);
    EXPECT_FALSE(Driver::IsShown("BottomActionPanelView"));
}

TEST_F(ActionPanelTest, NotesAreWrittenForThePresentDayOnlyAndBelongToTheirMatch) {
    auto& stored = data::Field<data::NotebookData>();
    stored.SetValue(Format(R"({"matchId":"{}","notes":[{"dayNumber":1,"note":"کور"}]})", matchId));
    SeatPlayers(3);
    // The 1 in this announcement belongs to the day stored as dayNumber 2. Day 1 is therefore
    // past, and what is typed below must leave its note as it was.
    CatchUp(DayAnnouncementResponse{{}, 1});
    Player().Tap("handle");
    Player().Tap("ActionSegment_notebook/notebook");
    Player().WaitFor("کور");
    ASSERT_TRUE(RunUntil([] { return TextInput::Focused() != nullptr; }, 1));
    Player().Type("5 دزاز است");
    RunFor(1);
    // The label shows the digit in Persian form, while the stored note keeps the 5 as typed.
    EXPECT_EQ(TextInput::Focused()->GetLabel()->Text(), "۵ دزاز است");
    EXPECT_EQ(stored.value,
              Format(R"({"matchId":"{}","notes":[{"dayNumber":1,"note":"کور"},{"dayNumber":2,"note":"5 دزاز است"}]})",
                     matchId));

    // The player's own turn takes the focus from the text field, and the night then removes the
    // notebook altogether.
    BeginTurn(3);
    RunFor(0.5);
    EXPECT_FALSE(TextInput::Focused());
    CatchUp(NightAnnouncementResponse{});
    Player().WaitUntilGone("NotebookUnityView");

    // Neither notebook may be taken over. The first was saved under a different match id. In the
    // second both ids are empty, and being equal is not enough to make the old note count.
    for (const char* other : {"another match", ""}) {
        NotebookModel model;
        model.Initialize(other, 1, NotebookPersistenceData{*other ? matchId : "", {{1, "old"}}});
        EXPECT_EQ(model.Notes().at(0).note, "");
    }
    stored.SetValue("{broken");
    EXPECT_FALSE(NotebookPersistence::Load());
}

}  // namespace

}  // namespace dezaz::match
