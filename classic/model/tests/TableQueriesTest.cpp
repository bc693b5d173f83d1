/*
 * Checks queries and state updates at the classic table, and the mute setting kept on the player's
 * own side. Two tests deal a full deck with the doctor out, then ask the player controller who may
 * vote and who comes next. Another runs several updaters through one manager and exports the
 * result, and the last reads a mute back through fresh models.
 */
#include "classic/model/MutePlayerLocallyModel.h"
#include "classic/model/testing/FullTable.h"
#include "data/store/testing/StoreTest.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::classic::table_queries_test {
namespace {

using TableQueriesTest = EngineTest;

TEST_F(TableQueriesTest, NeitherTheAccusedNorThoseWhoAreOutMayVote) {
    const auto model = Deal(FullDeck(), {seat::doctor});
    PlayerController& players = model->playerController;
    players.inDefensePlayerIds = {seat::boss};
    for (const int me : {seat::boss, seat::doctor, seat::citizen}) {
        players.myId = me;
        EXPECT_EQ(players.CanIVote(), me == seat::citizen) << me;
    }
}

TEST_F(TableQueriesTest, AQueuePassesOverThoseWhoAreOut) {
    const auto model = Deal(FullDeck(), {seat::doctor});
    PlayerController& players = model->playerController;
    players.InQueuePlayerList = {seat::doctor, seat::citizen, seat::doctor};
    // Peeking leaves the queue alone while the second call takes from it, so their order matters.
    // The first round skips the doctor and finds the citizen; the second has just the last doctor
    // left, hence nobody.
    for (const int next : Seats{seat::citizen, nobody}) {
        EXPECT_EQ(players.PeekNextInQueue(/*ignoreOfflines=*/true), next);
        EXPECT_EQ(players.GetInQueuePlayer(/*isInSpeaking=*/false), next);
    }
}

TEST_F(TableQueriesTest, ARecordIsBroughtUpToDateThoughAnEarlierUpdaterFails) {
    struct Updater final : IGameStateUpdater {
        explicit Updater(Action work) : work(std::move(work)) {}
        void UpdateState() override { work(); }
        Action work;
    };
    DezazNightActionSelector record;
    Updater failing([] { throw std::runtime_error("broken updater"); });
    Updater choosing([&] { record.SetActionChoice(RoleList::Brontick, DezazAction::sixthSense); });
    JsonGameStateDataManager states;
    states.Register(record);
    // Registered ahead of the choosing updater, so that stopping at the exception would leave the
    // record without its choice.
    states.Register(failing);
    states.Register(choosing);

    states.UpdateStates();

    EXPECT_EQ(TakeExceptions().size(), 1u);
    EXPECT_EQ(states.ExportData("mnasm"), R"({"mtc":{"Brontick":-2}})");
    EXPECT_EQ(states.ExportData("unknown"), "");
}

using LocalMuteTest = data::StoreTest;

TEST_F(LocalMuteTest, OnlyAChangeTogglesASeatAndTheNextModelKnowsIt) {
    // A new model for each call means that the state can't come from a member of the previous one.
    EXPECT_FALSE(MutePlayerLocallyModel().GetMutePlayerState(3, /*isChange=*/false));
    EXPECT_TRUE(MutePlayerLocallyModel().GetMutePlayerState(3, /*isChange=*/true));
    EXPECT_TRUE(MutePlayerLocallyModel().GetMutePlayerState(3, /*isChange=*/false));
    EXPECT_FALSE(MutePlayerLocallyModel().GetMutePlayerState(3, /*isChange=*/true));
}

}  // namespace
}  // namespace dezaz::classic::table_queries_test
