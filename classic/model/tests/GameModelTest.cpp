/*
 * Checks the rules of the match model on dealt tables without a screen: snapshots and backups, the
 * speaking queue, returning players, the Tavrosk's group, changes of role and the shipped decks.
 * Most tests deal FullDeck, where the seat names match the roles, and then work on the player
 * controller directly. The snapshot tests share PlaySomeDays, which leaves traces in many parts of
 * the state, and compare serialized text before and after.
 */
#include "classic/model/EpochTimeConvertor.h"
#include "classic/model/GameDataManagers.h"
#include "classic/model/testing/FullTable.h"
#include "classic/roles/CitizenRoles.h"
#include "classic/roles/IndependentRoles.h"
#include "classic/session/testing/LiveCopy.h"
#include "engine/device/Device.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::classic::game_model_test {
namespace {

using namespace seat;
using GameModelTest = EngineTest;

// Needs a table dealt from FullDeck, since it addresses seats by role name. Most values differ
// from their defaults, so one that gets lost on the way shows up in the comparison.
void PlaySomeDays(GameModel& model) {
    PlayerController& players = model.playerController;
    players.SetupPlayers(GameModel::GenerateUserData(model.playerCount));
    players.AddOffline(detective);
    players.AddSpectator(tavrosk);
    players.ConvertPlayerRole(citizen, RoleList::NormalDezaz);
    players.GetRole(professional)->UseShield();
    players.GetRole(doctor)->limitedAbilityUsed = 1;
    players.ModifyGodRole(&GodRole::AddGodKickUse);
    players.UpdateGodScore(3, 0);
    players.players[citizen].playerStats.AddSuccessfulGunShot();
    players.SetSilenceId(gunner, 3);
    players.gunCarrierUsedRealGun = true;
    // The seats here and in the next two lines are out of numeric order on purpose: sorting them
    // on the way would change the text.
    players.playersWithEqualVotes = {4, 2};
    players.exposedRolePlayers = {5, 2};
    players.lastRecievedEmoteNames = {{7, "rose"}, {2, "egg"}};
    players.nightActionsData = {{boss, RoleList::Brontick, doctor, RoleList::Doctor, 0, "SixSense"}};
    players.lastMoveModel.RemoveLastMove(LastMove::GreenPath);
    model.dayCounter = 3;
    model.RecordCurse(doctor);
    model.dezazNightActionSelector.SetActionChoice(RoleList::Brontick, DezazAction::sixthSense);
    model.Checker().SetCurrentGameState(GameStates::NightActions);
}

TEST_F(GameModelTest, ASnapshotRebuildsTheMatchForAReturningPlayer) {
    // The returning copy is dealt nothing but Mayors, so the roles found in it later can only come
    // from the snapshot. It sits on the Gunner's seat, which PlaySomeDays has silenced.
    LiveCopy host(FullDeck(), 0), returned(Roles(FullDeck().size(), RoleList::Mayor), gunner);
    PlaySomeDays(host.model);
    const std::string snapshot = host.model.UpdateAndRetreiveGameData().GetSerializeData();
    const std::string backup = host.model.gameStateDataManager.BackupAllData();

    returned.model.gameStateDataManager.RestoreAllData(backup);
    returned.model.RestoreData(*FromJsonText<GameData>(snapshot));

    // Writing the restored match again must give the same text, which covers the fields that have
    // no check of their own below.
    EXPECT_EQ(returned.model.UpdateAndRetreiveGameData().GetSerializeData(), snapshot);
    EXPECT_EQ(returned.model.gameStateDataManager.BackupAllData(), backup);
    const PlayerController& players = returned.model.playerController;
    // The role record has no field for the real bullet; the zero comes from gunCarrierUsedRealGun
    // after the restore.
    EXPECT_EQ(dynamic_cast<GunnerRole&>(players.GetMyRole()).GetRealGunCount(), 0);
    EXPECT_TRUE(players.IsDezaz(citizen));
    EXPECT_FALSE(players.GetRole(professional)->HasShield());
    // Refused because silencedId is this player's own seat.
    EXPECT_FALSE(players.CanGetChallenge());
    EXPECT_EQ(players.godData.score, 14);
    EXPECT_EQ(players.players[citizen].playerStats.playerActs, std::vector<std::string>{"cgccs"});
    // Rebuilt from the exposed seats 5 and 2: positions 2 and 5 are marked and the text ends at
    // the highest seat.
    EXPECT_EQ(players.unreportableRoles, "001001");
    const JsonNode json = *JsonNode::Parse(snapshot);
    EXPECT_EQ(json["pd"]["pl"][doctor]["rmd"].Dump(), R"({"roleType":5,"au":0,"nc":1,"lau":1,"su":0})");
    // Seat 7 was filled before seat 2 and must stay first.
    EXPECT_EQ(json["pd"]["lren"].Dump(), R"({"7":"rose","2":"egg"})");
    EXPECT_EQ((*JsonNode::Parse(backup))["mnasm"].Dump(), R"({"mtc":{"Brontick":-2}})");
}

TEST_F(GameModelTest, ASnapshotOfABrokenTableChangesNothing) {
    LiveCopy host(FullDeck(), 0), returned(FullDeck(), 1);
    PlaySomeDays(host.model);
    const std::string before = returned.model.UpdateAndRetreiveGameData().GetSerializeData();
    // In turn: one record too few, a seat number that record 2 already has, a number beyond the 17
    // seats, and a role that the restore has to refuse.
    const Callback<PlayerControllerData&> damages[] = {
        [](auto& table) { table.players.pop_back(); },
        [](auto& table) { table.players[3].playerData.userId = 2; },
        [](auto& table) { table.players[3].playerData.userId = 40; },
        [](auto& table) { table.players[3].roleModelData.roleType = RoleList::Joker; },
    };
    for (const auto& damage : damages) {
        // Taken anew for each damage, so that every case has a single fault.
        GameData snapshot = host.model.UpdateAndRetreiveGameData();
        damage(snapshot.playerData);
        EXPECT_THROW(returned.model.RestoreData(snapshot), Error);
        // The check after the throw matters most: a restore that fails halfway must not leave some
        // seats already changed.
        EXPECT_EQ(returned.model.UpdateAndRetreiveGameData().GetSerializeData(), before);
    }
}

// Each record stands or falls alone. The first one is dropped whole, so even its readable "iau"
// has no effect, the unknown one is passed over, and the last two are still applied.
TEST_F(GameModelTest, AnUnreadableStateRecordSparesItselfAndTheOthers) {
    const auto model = Deal(FullDeck());
    model->gameStateDataManager.RestoreAllData(
        R"({"tsmd":{"iau":true,"uap":{}},"other":{},"qsm":{"epm":3},"mnasm":{"mtc":{"19":-3}}})");
    EXPECT_FALSE(model->thessamarInfo.isAbilityUsed);
    EXPECT_EQ(model->quillardStatus.exposedDezaz, 3);
    EXPECT_EQ(model->dezazNightActionSelector.DetermineNightAction(), DezazAction::negotiation);
}

// Seat 4 is offline and seat 7 is out by the gun. Peeking leaves the queue alone, so both peeks
// see the same three seats; the first taking then drops 4 and 7 along with 2, and the second finds
// nobody.
TEST_F(GameModelTest, TheSpeakingQueuePassesOverTheAbsentAndTheShotUntilTheyAreBack) {
    const auto model = Deal(FullDeck(), {7});
    PlayerController& players = model->playerController;
    players.AddOffline(4);
    players.playerKilledByTheGunCarrier = 7;
    players.InQueuePlayerList = {4, 7, 2};
    EXPECT_EQ(players.PeekNextInQueue(true), 4);
    EXPECT_EQ(players.PeekNextInQueue(false), 2);
    EXPECT_EQ(players.GetInQueuePlayer(true), 2);
    EXPECT_EQ(players.GetInQueuePlayer(true), nobody);

    players.InQueuePlayerList = {7, 4, 2};
    EXPECT_EQ(players.PeekNextInQueue(false), 2) << "the absent one after the victim has no turn either";
    EXPECT_EQ(players.GetInQueuePlayer(true), 2);

    players.InQueuePlayerList = {4, 7, 2};
    // Coming back must also lift the mark of the gun's victim. If playerKilledByTheGunCarrier were
    // still 7, the last taking would pass over him and return 2.
    players.RemoveFromSpectatorsList(7);
    EXPECT_EQ(players.GetInQueuePlayer(false), 4);
    EXPECT_EQ(players.GetInQueuePlayer(true), 7);
}

TEST_F(GameModelTest, APlayerWhoTimedOutStaysDeadWhenHeComesBack) {
    const auto model = Deal(FullDeck(), {3});
    PlayerController& players = model->playerController;
    // Three cases side by side: 1 returns in time, 2 has timed out, and 3 was out before he went
    // offline. Only the record of 2 outlives the return.
    for (const int seat : {1, 2, 3}) players.AddOffline(seat);
    players.offlineModelList.SetTimedOut(2);
    for (const int seat : {1, 2, 3}) players.RemoveFromOfflinesList(seat);

    EXPECT_EQ(players.offlineModelList.offlinePlayersModels.size(), 1u);
    EXPECT_EQ(players.offlineModelList.GetOfflineDead(), Seats{2});
    // Once announced he is no longer reported, so his death is not told twice.
    players.offlineModelList.SetAnnouncedDead(2);
    EXPECT_EQ(players.offlineModelList.GetOfflineDead(), Seats{});
}

TEST_F(GameModelTest, TheTavroskGroupHoldsEachSeatOnceHoweverOftenItIsStored) {
    const auto model = Deal(FullDeck());
    PlayerController& players = model->playerController;
    // The Tavrosk is already in the group by his role, nobody is no seat, and the second doctor is
    // a repeat, so one doctor is stored.
    players.SetTavroskList({tavrosk, nobody, doctor, doctor});
    // Feeds the full group back in, Tavrosk included, which must not make it grow.
    players.SetTavroskList(players.GetTavroskList());
    EXPECT_EQ(players.GetTavroskList(), (Seats{tavrosk, doctor}));
}

// The seat gets a new role object, so the used shield and the count of 2 have to be carried over;
// otherwise a change of role would refill them.
TEST_F(GameModelTest, AFaceOffKeepsWhatTheSeatHasUsedUp) {
    const auto model = Deal(FullDeck());
    PlayerController& players = model->playerController;
    players.GetRole(boss)->UseShield();
    players.GetRole(boss)->limitedAbilityUsed = 2;
    players.FaceOffPlayerRole(boss, RoleList::Professional);

    EXPECT_TRUE(players.IsOnSide(boss, TeamsideRole::Citizen));
    EXPECT_FALSE(players.GetRole(boss)->HasShield());
    EXPECT_EQ(players.GetRole(boss)->limitedAbilityUsed, 2);

    // The bullet was fired before this seat became Gunner, so the fresh role must learn of it from
    // the table.
    players.gunCarrierUsedRealGun = true;
    players.FaceOffPlayerRole(boss, RoleList::Gunner);
    EXPECT_EQ(dynamic_cast<GunnerRole*>(players.GetRole(boss))->GetRealGunCount(), 0) << "a match has one real bullet";
}

TEST_F(GameModelTest, EveryShippedDeckFillsItsTableWithTheGameMasterLast) {
    const GameConfig config = LoadShippedGameConfig();
    for (const int seats : {11, 12}) {
        GameModel model(seats, config);
        model.roleCardController.HandleRoles(*config.GetSuitableRoles(seats));
        const Roles deck = model.roleCardController.ShuffleAvailableRoles();
        ASSERT_EQ(std::ssize(deck), seats);
        model.gameLogicController.AssignRoles(deck);

        // The smaller deck has no game master; in the larger one he must sit on the fixed seat.
        EXPECT_EQ(model.playerController.GetGodId(), seats == 12 ? gameMasterSeat : nobody);
        // A fresh deal must not already meet a condition that ends the match.
        EXPECT_FALSE(model.gameLogicController.CheckGameFinished());
        // Each dealt role that acts at night must be allowed in the Citizen part, except the game
        // master, who must not be.
        for (const RoleList role : model.playerController.GetInGameNightActiveRoles())
            EXPECT_EQ(config.nightStatesConfig.Authorizes(NightNumber::Citizen, role), role != RoleList::God)
                << EnumName(role);
    }
}

TEST_F(GameModelTest, RemovingTheGameDataEmptiesTheStoredCommands) {
    Device::Preferences().SetString("GameCommandListSaveOffline", "[1]");
    GameModel::RemoveGameData();
    // The fallback tells a key that was removed from one that is still there with its content
    // replaced.
    EXPECT_EQ(Device::Preferences().GetString("GameCommandListSaveOffline", "absent"), "");
}

TEST_F(GameModelTest, AUnixTimeIsToldByTheDevicesClock) {
    Time::SetLocalOffset(TimeSpan::FromHours(3.5));
    // 86400 seconds are exactly one day, which is midnight on 2 January 1970 in UTC; the offset of
    // three and a half hours makes it 3:30.
    EXPECT_EQ(EpochTimeConvertor::ConvertToDateTime(86400), DateTime::FromCivil({1970, 1, 2, 3, 30}));
}

}  // namespace
}  // namespace dezaz::classic::game_model_test
