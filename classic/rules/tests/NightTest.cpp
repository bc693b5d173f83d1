/*
 * Plays whole nights on a dealt table and checks the morning that follows. The fixture's Night
 * takes a list of actions through the same chain of calls each time: calculation, announcement,
 * shields, gun and role updates. It keeps the model between calls, so a test can play several
 * nights in a row, and leaves the results for a closer look. Act and Guess build the records.
 */
#include "classic/model/testing/FullTable.h"
#include "classic/roles/CitizenRoles.h"
#include "classic/xp/IGameActionProcessor.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::classic::night_test {
namespace {

using namespace seat;

// The actor's seat doubles as his index in FullDeck, so this fits only a table dealt from that
// deck in its own order.
RoleActionsData Act(int actor, int target, int abilityData = 0) {
    return {actor, FullDeck()[actor], target, RoleList::Default, abilityData};
}

// The abilityData of 0 makes the guess pass as the boss's main action too, so the guessed seat is
// also the one that the dezaz shoot at.
RoleActionsData Guess(int target, RoleList role) {
    return {boss, RoleList::Brontick, target, role, 0, "SixSense"};
}

struct NightTest : EngineTest {
    // Plays the host's part and then every copy's, as the end of a night does.
    DayAnnouncementData Night(NightActions actions) {
        PlayerController& players = model->playerController;
        GameLogicController& rules = model->gameLogicController;
        // Must come first: the Magician's target on the next line is read from this stored list.
        players.nightActionsData = std::move(actions);
        players.magicianDisabledId = rules.GetMagicianSelectedIdForSecondPartOfTheNight();
        results = rules.HandleNightCalculations(players.nightActionsData);
        DayAnnouncementData morning = rules.GenerateDayAnnouncemntData(results, players.nightActionsData);
        EXPECT_TRUE(morning.IsSound({model->playerCount}));
        // Only now, since the calculation above still had to see the shields unspent.
        rules.SpendShields(results);
        rules.CalculateGunCarrier(results, morning.gunCId, morning.bulletType);
        // Needs the carrier that the line above has set; a gun whose holder was disabled ends up
        // blank.
        rules.ChangeGunCarrierAbility();
        players.UpdateRolesData(rules.GetRoleDataUpdates());
        // Puts the dead in seat order, so the expected lists must be written in seat order too.
        std::sort(morning.lastNightKilledIds.begin(), morning.lastNightKilledIds.end());
        return morning;
    }

    int Used(int seat) const { return model->playerController.GetRole(seat)->limitedAbilityUsed; }

    std::shared_ptr<GameModel> model = Deal(FullDeck());
    NightResultsData results;
};

TEST_F(NightTest, TheActionsDecideWhoDies) {
    struct Case {
        const char* what;
        NightActions actions;
        Seats killed;
    };
    // Each list holds just the actions that matter. An abilityData of -1 or -4 is no shot, and 1
    // is the Magician's disabling or the Kestrune's letter. The letter case carries the same text
    // as a guess, yet the heal still works, so the text alone does not make a sixth sense.
    const Case cases[] = {
        {"a quiet night", {}, {}},
        {"the boss's shot counts first", {Act(magician, doctor), Act(boss, nobody, -1), Act(boss, citizen)}, {citizen}},
        {"the Pemberlow shoots after choosing to",
         {Act(pemberlow, nobody, -1), Act(magician, doctor), Act(pemberlow, citizen)},
         {citizen}},
        {"a negotiation is no shot", {Act(pemberlow, citizen, -4)}, {}},
        {"nor is a disabling", {Act(magician, doctor, 1)}, {}},
        {"the Doctor saves", {Act(boss, citizen), Act(doctor, citizen)}, {}},
        {"but not from the sixth sense", {Guess(gunner, RoleList::Gunner), Act(doctor, gunner)}, {gunner}},
        {"a wrong guess", {Guess(gunner, RoleList::Doctor)}, {}},
        {"the Kestrune cannot be guessed", {Guess(kestrune, RoleList::Kestrune)}, {}},
        {"a letter is no guess",
         {{kestrune, RoleList::Kestrune, gunner, RoleList::Gunner, 1, "SixSense"},
          Act(boss, citizen),
          Act(doctor, citizen)},
         {}},
        {"the Murrovane is proof against shots", {Act(boss, murrovane), Act(professional, murrovane)}, {}},
        {"the Professional hits", {Act(professional, bomber)}, {bomber}},
        {"he pays for a miss", {Act(professional, citizen)}, {professional}},
        {"his target is healed", {Act(professional, bomber), Act(doctor, bomber)}, {}},
        {"he is disabled", {Act(magician, professional, 1), Act(professional, bomber)}, {}},
        {"two shots at one player", {Act(professional, bomber), Act(boss, bomber)}, {bomber}},
        {"the Kestrune hits", {Act(kestrune, boss)}, {boss}},
        {"the Thessamar turns his shot back", {Act(kestrune, thessamar)}, {kestrune}},
        {"the Tavrosk wakes a citizen", {Act(tavrosk, citizen)}, {}},
        {"he wakes a dezaz", {Act(tavrosk, magician)}, {tavrosk}},
        {"the Murrovane follows his victim", {Act(murrovane, citizen), Act(boss, citizen)}, {citizen, murrovane}},
    };
    for (Case test : cases) {
        model = Deal(FullDeck());
        // Gives the Murrovane a fixed victim who dies in none of the cases. Left silent, he would
        // have one drawn and might follow that victim into death. Where a case names his victim
        // itself, that earlier record counts.
        test.actions.push_back(Act(murrovane, dieHard));
        EXPECT_EQ(Night(test.actions).lastNightKilledIds, test.killed) << test.what;
    }
}

TEST_F(NightTest, AShieldHoldsOnce) {
    // Both shots hit a shield on the first night and spend it, so the same actions kill both on
    // the second. The Murrovane's victim is a bystander, which keeps him out of the result.
    const NightActions duel = {Act(boss, professional), Act(professional, boss), Act(murrovane, citizen)};
    EXPECT_EQ(Night(duel).lastNightKilledIds, Seats{});
    EXPECT_EQ(Night(duel).lastNightKilledIds, (Seats{boss, professional}));
}

TEST_F(NightTest, TheMorningTellsOfBombGunLetterAndRevivalAndTheirUsesAreCounted) {
    // The Thessamar can only bring back someone who has left the game.
    model->playerController.AddSpectator(citizen);
    // The Bomber's second record has no password, so the bomb stays with the doctor. The DieHard's
    // 1 is his answer and not a seat.
    const DayAnnouncementData morning = Night({Act(bomber, doctor, 3),
                                               Act(bomber, tavrosk),
                                               Act(gunner, detective, 1),
                                               Act(magician, detective, 1),
                                               Act(thessamar, citizen),
                                               Act(dieHard, 1),
                                               Act(doctor, doctor),
                                               Act(psychiatrist, nobody),
                                               Act(murrovane, boss),
                                               Guess(tavrosk, RoleList::Tavrosk),
                                               {kestrune, RoleList::Kestrune, nobody, RoleList::Default, 1, "سلام"}});

    const PlayerController& players = model->playerController;
    EXPECT_EQ(std::tuple(players.bombId, morning.bombPass), std::tuple(doctor, 3));
    EXPECT_EQ(std::tuple(morning.gunCId, morning.bulletType), std::tuple(detective, BulletType::Real));
    // The morning still announces a real bullet; the disabling changes only the gun that is held.
    EXPECT_EQ(players.gunType, BulletType::Blank) << "its holder was disabled";
    EXPECT_EQ(static_cast<GunnerRole*>(players.GetRole(gunner))->GetRealGunCount(), 0);
    EXPECT_EQ(morning.kestruneLetter, "سلام");
    EXPECT_EQ(morning.revivedId, citizen);
    // A player lost to a right guess is listed apart from those killed.
    EXPECT_EQ(morning.lastNightSlaughteredIds, Seats{tavrosk});
    EXPECT_TRUE(morning.hasDieHardInquired);
    for (const int seat : {bomber, dieHard, doctor, boss}) EXPECT_EQ(Used(seat), 1) << seat;
    // The Psychiatrist chose nobody, and giving a gun is taken from the Gunner's stock of bullets
    // instead of this counter.
    for (const int seat : {gunner, psychiatrist}) EXPECT_EQ(Used(seat), 0) << seat;
}

TEST_F(NightTest, TheQuillardKeepsAnInquiryWhoseTargetDied) {
    Night({Act(quillard, bomber), Act(professional, bomber), Act(murrovane, citizen)});
    // Asks whether there is a record at all, not whether it succeeded. The bomber is a dezaz, so
    // the inquiry would have counted had he lived.
    EXPECT_FALSE(results.detectiveSuccess);
    EXPECT_EQ(Used(quillard), 0);
    Night({Act(quillard, magician), Act(murrovane, citizen)});
    EXPECT_TRUE(Succeeded(results.detectiveSuccess));
    EXPECT_EQ(Used(quillard), 1);
}

TEST_F(NightTest, ASilentMurrovaneCursesEverybodyElseInTurnByOneDrawANight) {
    model = Deal({RoleList::Brontick, RoleList::Murrovane, RoleList::Doctor, RoleList::Gunner});
    // Three nights must curse the three other seats once each. The second round shows that the
    // choice starts afresh when everybody has had his turn.
    for (int round = 0; round < 2; ++round) {
        std::set<int> cursed;
        for (int night = 0; night < 3; ++night) {
            const int announced = Night({}).cursedId;
            // Asking again on the same night must give the same victim, not a new draw.
            EXPECT_EQ(model->gameLogicController.GetMurrovaneTargetId({}), announced);
            // Without this record the next night could draw the same seat again.
            model->RecordCurse(announced);
            cursed.insert(announced);
        }
        EXPECT_EQ(cursed, (std::set{0, 2, 3}));
    }
    // Seat 1 is the Murrovane himself; once he is out, the curse has expired.
    model->playerController.AddSpectator(1);
    EXPECT_EQ(Night({}).cursedId, expired);
}

TEST_F(NightTest, TheMurrovaneChoosesAgainAmongThoseHeCursedOnceTheOthersAreDead) {
    for (const int cursed : {boss, doctor}) model->RecordCurse(cursed);
    PlayerController& players = model->playerController;
    for (const int seat : players.GetInGamePlayerIds()) {
        // Leaves four seats in the game: the two already cursed, one citizen not yet cursed, and
        // the Murrovane.
        if (seat != boss && seat != doctor && seat != citizen && seat != murrovane) players.AddSpectator(seat);
    }
    EXPECT_EQ(model->GetAvailablePlayersForMurrovane(), Seats{citizen});
    players.AddSpectator(citizen);
    EXPECT_EQ(model->GetAvailablePlayersForMurrovane(), (Seats{boss, doctor}));
}

TEST_F(NightTest, AFailingXpSystemHearsEveryDeedAndChangesNothing) {
    struct Failing : IGameActionProcessor {
        void Register(const NightDeed& deed) override {
            // Noted before the failure, so the list shows each call that was made.
            owners.push_back(deed.owner);
            Fail("broken");
        }
        void OnSending(const BasicCommand&) override {}
        Seats owners;
    };
    const auto xp = std::make_shared<Failing>();
    model->ActionProcessor = xp;

    // The Magician appears twice below because his one record gives two deeds: a disabling that
    // was used but failed, and the shot of the dezaz. The Doctor's heal makes the third, and each
    // deed leaves one logged exception.
    EXPECT_EQ(Night({Act(magician, citizen), Act(doctor, gunner), Act(murrovane, boss)}).lastNightKilledIds,
              Seats{citizen});
    EXPECT_EQ(xp->owners, (Seats{magician, magician, doctor}));
    EXPECT_EQ(TakeExceptions().size(), 3u);
}

}  // namespace
}  // namespace dezaz::classic::night_test
