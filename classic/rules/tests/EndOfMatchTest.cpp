/*
 * Checks how a match ends: which side wins with the players who are left, and which acts each
 * player is given. The first test asks CheckGameFinished alone. The others run
 * UpdateFinalMatchStats and then SetupPlayerMatchStats, in that order, because the second reads
 * the wins that the first enters in the tally.
 */
#include "classic/model/testing/FullTable.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::classic::end_of_match_test {
namespace {

using enum RoleList;
using EndOfMatchTest = EngineTest;
using Acts = std::vector<std::string>;

TEST_F(EndOfMatchTest, WhoIsLeftDecidesTheWinner) {
    // Two dezaz against two others win, but not while the Murrovane is one of the four. With three
    // or fewer left he wins himself, and with more once no dezaz remains. The game master is not
    // counted among those left.
    const std::pair<Roles, TeamsideRole> cases[] = {
        {{Brontick, NormalDezaz, Doctor, Detective}, TeamsideRole::Dezaz},
        {{Brontick, Doctor, Detective}, TeamsideRole::None},
        {{Brontick, Doctor, Detective, Kestrune}, TeamsideRole::None},
        {{Brontick, Bomber, Doctor, Murrovane}, TeamsideRole::None},
        {{Doctor, Kestrune}, TeamsideRole::Citizen},
        {{Kestrune, God}, TeamsideRole::Citizen},
        {{Doctor, Detective, Gunner, Murrovane}, TeamsideRole::Independent},
        {{Brontick, Doctor, Murrovane}, TeamsideRole::Independent},
        {{Brontick, Murrovane, God}, TeamsideRole::Independent},
        {{Brontick, Murrovane}, TeamsideRole::Independent},
    };
    // Taken by value, because the deck is added to below.
    for (auto [left, winner] : cases) {
        // One dead player from each side takes seats 0 and 1, so those under test start at seat 2
        // and are all in the game.
        left.insert(left.begin(), {Magician, Professional});
        const auto model = Deal(left, {0, 1});
        EXPECT_EQ(model->gameLogicController.CheckGameFinished(), winner != TeamsideRole::None);
        EXPECT_EQ(model->winnerSide, winner) << testing::PrintToString(left);
    }
}

TEST_F(EndOfMatchTest, TheTallyBecomesEachPlayersActs) {
    struct Case {
        Seats out;
        std::vector<Acts> acts;
    };
    // Two successful nights make each count 2, hence the letter b. The Detective earns "aisad" as
    // well, since it asks for exactly two.
    const Acts boss = {"ssam-b"}, magician = {"mms-b", "ssam-b"}, doctor = {"dsh-b"}, detective = {"dsi-b", "aisad"};
    // Works on its own copy, so the base lists stay as they are. The act goes in front because win
    // acts are entered before role acts.
    const auto with = [](std::string act, Acts acts) { return acts.insert(acts.begin(), act), acts; };
    // Seats 0 and 1 are dezaz, the rest citizens. A side that lost nobody wins with a clean sheet:
    // three are left in the first and third case. With two left it is a handshake, which goes to
    // the one dezaz or to both citizens.
    const Case cases[] = {
        {{2, 3}, {with("wcsam", boss), with("wcsam", magician), doctor, detective, {"tvsw2"}}},
        {{0, 2, 3}, {boss, with("wham", magician), doctor, detective, {"tvsw2"}}},
        {{0, 1}, {boss, magician, with("wcsac", doctor), with("wcsac", detective), {"wcsac", "tvsw2"}}},
        {{0, 1, 4}, {boss, magician, with("whac", doctor), with("whac", detective), {"tvsw2"}}},
    };
    const AbilityUse success = {true, true};
    for (const Case& test : cases) {
        const auto model = Deal({Brontick, Magician, Doctor, Detective, Tavrosk}, test.out);
        GameLogicController& rules = model->gameLogicController;
        for (int night = 0; night < 2; ++night) {
            rules.UpdateNightMatchStats({.doctorSuccess = success,
                                         .detectiveSuccess = success,
                                         .dezazKillSuccess = success,
                                         .magicainSuccess = success,
                                         .tavroskAwakening = success});
        }
        // A heal that failed must not be counted; otherwise the Doctor would end with "dsh-c".
        rules.UpdateNightMatchStats({.doctorSuccess = AbilityUse{true, false}});
        rules.UpdateFinalMatchStats();
        rules.overalMatchStats.SetupPlayerMatchStats(model->playerController.players);

        std::vector<Acts> acts;
        for (const PlayerModel& player : model->playerController.players) acts.push_back(player.playerStats.playerActs);
        EXPECT_EQ(acts, test.acts);
    }
}

// Three seats are left, but the game master is not counted, so the Doctor and the Gunner win as
// the last two. The Gunner gets no role act, as he gave no gun.
TEST_F(EndOfMatchTest, AHandshakeIsWonBesideAGameMasterWhoHasNoPartInIt) {
    const auto model = Deal({Brontick, Magician, Doctor, Gunner, God}, {0, 1});
    GameLogicController& rules = model->gameLogicController;
    rules.UpdateFinalMatchStats();
    rules.overalMatchStats.SetupPlayerMatchStats(model->playerController.players);
    for (const PlayerModel& player : model->playerController.players) {
        const bool isLeft = player.GetId() == 2 || player.GetId() == 3;
        EXPECT_EQ(player.playerStats.playerActs, isLeft ? Acts{"whac"} : Acts()) << player.GetId();
    }
}

}  // namespace
}  // namespace dezaz::classic::end_of_match_test
