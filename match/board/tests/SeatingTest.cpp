/*
 * Checks who sits where and how seats look and respond. The first two tests call the seat
 * assignment, the roster ordering and the cosmetics lookup directly, with tables of cases and no
 * scene. The others run a whole match through SeatingTest, which finds seats by player id and taps
 * them at their place on screen. They cover broken profiles, a repeated start, the choosing of
 * players and the timing of banners.
 */
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/host/Driver.h"
#include "match/board/header/PhaseAnnouncerView.h"
#include "match/board/seats/AvatarIconView.h"
#include "match/board/seats/Cosmetics.h"
#include "match/board/seats/SeatFigures.h"
#include "match/board/seats/SeatLabels.h"
#include "match/board/seats/Seats.h"
#include "match/board/votes/PlayerSelectors.h"
#include "match/testing/MatchTest.h"

namespace dezaz::match {
namespace {

// Returns the message of the Error that the attempt throws, or an empty string when it succeeds.
// Rows without a failure text therefore also assert that nothing was thrown. Exceptions of other
// types pass through and fail the test.
template <class Attempt>
std::string FailureOf(Attempt attempt) {
    try {
        attempt();
    } catch (const Error& failure) {
        return failure.what();
    }
    return {};
}

TEST(SeatAssignment, ThinsTheTableInTheRemovalOrderAndRefusesWhatCannotBeSeated) {
    using enum TableKind;
    // The table has four seats: 0 to 2 are normal and 3 is the game master's. Missing players thin
    // it in removal order, so players {5, 4} with order {1, 2} lose seat 1 and sit on 0 and 2.
    // Players take the remaining seats in the order received.
    const struct {
        std::vector<int> removalOrder, players;
        TableKind kind;
        std::map<int, int> seats;
        std::string_view failure = {};
    } cases[] = {
        {{1, 2}, {5, 6, 4}, Normal, {{5, 0}, {6, 1}, {4, 2}}},
        {{1, 2}, {5, 4}, Normal, {{5, 0}, {4, 2}}},
        {{1, 2}, {5, 4, 11}, WithGameMaster, {{5, 0}, {4, 2}, {11, 3}}},
        {{1, 2}, {}, Normal, {}, "Missing-player count 3 exceeds seat-removal order length 2."},
        {{1, 2}, {0, 1, 2, 3}, Normal, {}, "Received 4 normal players, but only 3 normal seats are configured."},
        {{1, 2}, {2, 1, 2}, Normal, {}, "Duplicate logical player assignments: 2."},
        {{1, 2}, {0, 11}, Normal, {}, "Logical player 11 was received as a normal player."},
        {{1, 2}, {0, 1}, WithGameMaster, {}, "Game Master mode did not receive logical player 11."},
        {{3}, {0, 1, 2}, Normal, {}, "seatRemovalOrder cannot contain the dedicated Game Master seat."},
        {{5}, {0, 1, 2}, Normal, {}, "seatRemovalOrder contains seat 5, outside the normal-seat range 0..2."},
    };
    for (const auto& each : cases) {
        std::map<int, int> seats;
        EXPECT_EQ(
            FailureOf([&] {
                seats =
                    PlayerSeatAssignment::Build(4, each.removalOrder, each.players, each.kind).LogicalIdToSeatIndex();
            }),
            each.failure);
        // After a failure the map is still empty, since Build threw before the assignment.
        EXPECT_EQ(seats, each.seats);
    }
    using Order = std::vector<size_t>;
    // The result lists positions in the roster and not ids. Own player 2 is at position 2, so the
    // order runs 2, 3 and wraps round to 0, 1.
    EXPECT_EQ(OrderRoster({4, 7, 2, 9}, 2), (Order{2, 3, 0, 1}));
    // The game master at position 1 is taken out of the round and put last. In the next line the
    // game master is the own player, so the others keep the order in which they came.
    EXPECT_EQ(OrderGameMasterRoster({4, 11, 2, 9}, 2, 11), (Order{2, 3, 0, 1}));
    EXPECT_EQ(OrderGameMasterRoster({4, 11, 2, 9}, 11, 11), (Order{0, 2, 3, 1}));
    EXPECT_THROW(OrderGameMasterRoster({4, 10}, 4, 10), Error);
}

InventoryItem OwnedItem(int type, const char* kind, std::map<std::string, std::string> urls) {
    return {.Item =
                ItemData{.Currency = CurrencyData{.Config = std::move(urls), .Type = type, .SecondaryTypeId = kind}}};
}

TEST(Cosmetics, AnUnreadableItemCostsOnlyItself) {
    using enum CosmeticItemsType;
    const InventoryItem tableItem = OwnedItem(5, "", {{"None", "cup"}});
    // A chair needs a picture for all four directions: the second row lacks East and yields
    // nothing even for West. In the frame row the empty item and the kind written "Frame" are
    // passed over, and the first proper frame wins over the later one. A table item with nothing
    // but an icon gives way to the next.
    const struct {
        std::vector<InventoryItem> inventory;
        CosmeticItemsType kind;
        Direction direction;
        std::string_view url;
    } cases[] = {
        {{OwnedItem(4, "chair", {{"North", "n"}, {"South", "s"}, {"West", "w"}, {"East", "e"}})},
         ChairItem,
         Direction::West,
         "w"},
        {{OwnedItem(4, "chair", {{"North", "n"}, {"South", "s"}, {"West", "w"}, {"None", "x"}})},
         ChairItem,
         Direction::West,
         ""},
        {{{},
          OwnedItem(4, "Frame", {{"None", "a"}}),
          OwnedItem(4, "frame", {{"None", "b"}, {"Icon", "i"}}),
          OwnedItem(4, "frame", {{"None", "c"}})},
         AvatarFrameItem,
         Direction::None,
         "b"},
        {{OwnedItem(5, "", {{"Icon", "i"}}), tableItem}, TableItem, Direction::None, "cup"},
        {{OwnedItem(2, "", {{"None", "sticker"}}), tableItem}, TableItem, Direction::None, ""},
    };
    for (const auto& each : cases) {
        GameModel model;
        model.Edit<PlayersDecorativeItemsAttribute>().PlayersDecorativeItems[3] =
            ConvertInventoryToCosmetics(each.inventory);
        EXPECT_EQ(CosmeticUrl(model, 3, each.kind, 0, each.direction), each.url);
        // Player 4 has no items in the model, which must give an empty address and not an error.
        EXPECT_EQ(CosmeticUrl(model, 4, each.kind, 0, each.direction), "");
    }
}

class SeatingTest : public MatchTest {
protected:
    static Seats& Table() { return Match().Get<Seats>(); }
    void TapSeat(int id) { Player().Tap(Driver::PlaceOf(Table().Find<AvatarIconView>(id)->GetObject())); }
};

TEST_F(SeatingTest, EverybodyIsSeatedDespiteBrokenProfilesAndASecondStartAddsNothing) {
    auto start = GameMasterStartMessage(3, 8);
    // Three profiles are damaged or unusual: an avatar id that is no number, a name with markup,
    // and a clan. The last profile is missing altogether.
    start.profiles[0].avatarId = "no number";
    start.profiles[1].name = "<b>سارا</b>";
    start.profiles[2].clan = Clan{"GRG", "Owner"};
    start.profiles.pop_back();
    OpenMatch();
    Deliver(start);
    // The round begins with the own player 3, wraps from 7 to 0, and ends with the game master,
    // 11.
    EXPECT_EQ(Table().All(), (std::vector{3, 4, 5, 6, 7, 0, 1, 2, 11}));
    EXPECT_EQ(Table().AttributesOf(3).Direction, Direction::South);
    EXPECT_FALSE(Table().Find<PlayerNumberView>(11));
    RunFor(8);
    EXPECT_TRUE(Driver::IsShown("<b>سارا</b>"));

    // Inactive components are counted too, so a second start that built hidden duplicates would be
    // noticed.
    const size_t objects = Scene::FindAll<Component>(Inactive::Include).size();
    CatchUp(start);
    RunFor(1);
    EXPECT_EQ(Scene::FindAll<Component>(Inactive::Include).size(), objects);
}

TEST_F(SeatingTest, OnlyCandidatesCanBeChosenAndAResetBringsTheOthersBack) {
    SeatPlayers(0);
    auto& selector = Match().Get<PlayerSelectorViewManager>();
    std::vector<int> choices;
    // Player 40 has no seat, and being named as a candidate must not upset the others.
    selector.HighlightPlayersInSelection({2, 5, 40}, SelectionHighlightMode::HideOthers);
    selector.OnPlayerSelectionChanged.Connect([&](int id) { choices.push_back(id); });
    // The second tap on 5 takes the choice back and reports -1. Player 7 is no candidate, so that
    // tap reports nothing, which makes four reports from five taps.
    for (int id : {2, 5, 5, 7, 2}) TapSeat(id);
    EXPECT_EQ(choices, (std::vector{2, 5, -1, 2}));
    EXPECT_FALSE(Table().Find<PlayerSelectionView>(5)->IsShown());

    const auto lookOf = [](int id) {
        return Table().Find<PlayerHighlightView>(id)->GetObject().GetComponentInChildren<SkeletonGraphic>()->Skeleton();
    };
    // Both candidates look alike until the change, which marks player 2, the one chosen last.
    EXPECT_EQ(lookOf(2), lookOf(5));
    selector.ChangeSelectedPlayerHighlight();
    EXPECT_NE(lookOf(2), lookOf(5));

    selector.ResetSelection();
    RunFor(2);
    // Player 7 was hidden as a non-candidate and must be back at full scale. The reset also drops
    // the listeners, so whoever wants the next selection has to connect again.
    EXPECT_EQ(Table().Find<PlayerInfoParentView>(7)->GetTransform().Scale().x, 1);
    EXPECT_TRUE(selector.OnPlayerSelectionChanged.IsEmpty());
}

TEST_F(SeatingTest, ABannerThatIsShownWhileTheLastOneClosesStaysUp) {
    SeatPlayers(0);
    auto& banner = Match().Get<PhaseAnnouncerViewFactory>().GetOrCreate(BannerKind::CustomTitle);
    banner.SetTitleText("اول");
    banner.ShowPhaseAnnouncerView();
    // The banner is hidden after 0.55 seconds and shown again 0.3 seconds into its closing. The
    // two seconds at the end give a leftover of that closing the time to take the second banner
    // down, which it must not do.
    RunFor(0.55);
    banner.HidePhaseAnnouncerView();
    RunFor(0.3);
    banner.SetTitleText("دوم");
    banner.ShowPhaseAnnouncerView();
    RunFor(2);
    EXPECT_TRUE(Driver::IsShown("دوم"));
}

}  // namespace

}  // namespace dezaz::match
