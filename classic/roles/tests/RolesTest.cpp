/*
 * Checks what each role asks through the ports and which message its answer becomes. A test seats
 * a role at a small table, calls one step on it, feeds an answer through the fake ports, and
 * compares the recorded questions and the sent messages with literal text. Both records build up
 * within one table, so nearly every case builds its own. The tests cover the candidates and spent
 * abilities of the night, the countdown that each part must open, the boss's choices, a change of
 * sides, and the steps of the day.
 */
#include "classic/model/testing/FullTable.h"
#include "classic/roles/DezazRoles.h"
#include "classic/session/testing/LiveCopy.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::classic::roles_test {
namespace {

using enum RoleList;
using RolesTest = EngineTest;
using Texts = std::vector<std::string>;
using NightStep = void (RoleModel::*)(const NightPart&);

// These point to virtual methods, so a call through them still reaches the override of the role
// under test.
constexpr NightStep intro = &RoleModel::WaitForIntroNightAction;
constexpr NightStep first = &RoleModel::WaitForFirstPartOfTheNightAction;
constexpr NightStep second = &RoleModel::WaitForSecondPartOfTheNightAction;
constexpr NightStep third = &RoleModel::WaitForThirdPartOfTheNightAction;
// A length of 10 differs from the 30 of the default wait, so the expected text shows which of the
// two a role used.
const NightPart awake = {.canAction = true, .timer = 10};

// I sit on seat 1. Seat 2 is the exposed Murrovane, and seats 5 and 6 are out.
struct Table : LiveCopy {
    // The role under test may repeat one that another seat holds: Detective then sits on both 1
    // and 6.
    explicit Table(RoleList mine)
        : LiveCopy({NormalCitizen1, mine, Murrovane, Bomber, Kestrune, Magician, Detective, God}, 1) {
        // With 5 and 6 out, seats 0 to 4 are playing, and the others seen from seat 1 are 0, 2, 3
        // and 4. Most of the expected lists below start from these.
        players.AddSpectator(5);
        players.AddSpectator(6);
        players.exposedRolePlayers = {2};
    }

    // The kind and the value of the last message.
    std::string Sent() const {
        // An empty text stands for silence, so a case that expects "" proves that nothing was
        // sent.
        if (channel->sent.empty()) return "";
        const JsonNode& json = channel->sent.back().json;
        return Format("{} {}", json["messageOpcode"].AsInt(), json["message"].AsString());
    }

    // Bound after the base has built the model, and so ready for use in the constructor's body.
    PlayerController& players = model.playerController;
    RoleModel& Me() const { return players.GetMyRole(); }
};

TEST_F(RolesTest, EachRoleOffersItsCandidatesAndSendsItsChoice) {
    struct Case {
        RoleList role;
        NightStep step;
        // How often the limited ability was used before the step. Professional still shoots after
        // 1 use and merely waits after 2.
        int used;
        std::string asked;
        // Left empty where the role may only wait; the test then demands that no message goes out.
        std::optional<MessageOpcodes> kind;
        int abilityData = 0;
    };
    using Kind = MessageOpcodes;
    // The lists show each role's own rule. Doctor may heal himself on seat 1 until he has used
    // that once, and never gets the exposed seat 2. Thessamar is offered the two who are out, and
    // Psychiatrist's list ends with -1 for a skip.
    const Case cases[] = {
        {Detective, second, 0, "WaitForSelectToInquire [0 2 3 4]", Kind::DetectiveInquiry},
        {Doctor, second, 0, "WaitForSelectToHeal [0 1 3 4]", Kind::DoctorHeal},
        {Doctor, second, 1, "WaitForSelectToHeal [0 3 4]", Kind::DoctorHeal},
        {Professional, second, 1, "WaitForSelectToSnipe [0] [3]", Kind::SniperShot},
        {Professional, second, 2, "StartTimer 30"},
        {Psychiatrist, second, 1, "WaitForSelectToSilence [0 2 3 4 -1]", Kind::PsychiatristSilence},
        {Psychiatrist, second, 2, "StartTimer 30"},
        {DieHard, second, 1, "WaitForDeadAnnounceInquiry", Kind::DieHardInquiry},
        {DieHard, second, 2, "StartTimer 10"},
        {Tavrosk, second, 2, "WaitForSelectTavrosk true [0 2 3 4]", Kind::Tavrosk},
        {Thessamar, second, 0, "WaitForSelectToRevive [5 6]", Kind::ThessamarRevive},
        {Quillard, second, 0, "WaitForSelectToInquire [0 3 4]", Kind::DetectiveInquiry},
        {Quillard, second, 1, "StartTimer 10"},
        {Gunner, second, 0, "WaitForGivingGun [0 1 2 3 4]", Kind::Gunner, 1},
        {Brontick, second, 0, "WaitForShotOrSixSense [0 1 3]", Kind::DezazTarget},
        {Magician, first, 0, "WaitForSelectToDisableAbility [0 2]", Kind::DezazTarget, 1},
        {NormalDezaz, second, 0, "WaitForSelectToDezazTarget [0 2 1 3]", Kind::DezazTarget},
        {Pemberlow, first, 1, "StartTimer 10"},
        {Pemberlow, second, 0, "WaitForSelectToDezazTarget [0 1 3]", Kind::DezazTarget},
        {Bomber, first, 0, "WaitForSelectToAttachBomb [0 1 2 3 4]", Kind::DezazTarget, 1},
        {Bomber, first, 1, "StartTimer 10"},
        {TempDezaz, first, 0, "WaitForSelectToFinalShot [0 2 3 4]", Kind::FinalShot},
        {Murrovane, intro, 0, "WaitForSelectMurrovaneTarget [0 3 4]", Kind::MurrovaneCursed},
        {Kestrune, first, 0, "WaitForKestruneLetter", Kind::KestruneLetter, 1},
        {Kestrune, second, 0, "WaitForSelectKestruneTarget [0 2 3 4]", Kind::KestruneShot},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.asked);
        Table table(test.role);
        table.Me().limitedAbilityUsed = test.used;
        (table.Me().*test.step)(awake);
        // The answer is seat 1 even where the list does not hold it, because the role sends on
        // what the dialogue returns without checking it against the candidates.
        table.ports->Reply(1, 1);

        EXPECT_EQ(table.ports->asked, Texts{test.asked});
        // An assertion and not an expectation, since the code below reads the first message and
        // must not run without one.
        ASSERT_EQ(table.channel->sent.size(), test.kind ? 1u : 0u);
        if (!test.kind) continue;
        const auto message = *FromJson<MessageCommandData>(table.channel->sent[0].json);
        const auto action = *FromJsonText<RoleActionsData>(message.message);
        // The selector is seat 1, where the role under test sits. KestruneLetter is the one kind
        // that carries no target seat, so nobody is expected there, and its answer travels as
        // abilityData.
        EXPECT_EQ(
            std::tuple(message.messageOpcode, action.selectorId, action.role, action.selectedId, action.abilityData),
            std::tuple(*test.kind, 1, test.role, test.kind == Kind::KestruneLetter ? nobody : 1, test.abilityData));
    }
}

// On the host nothing but that countdown ends a part of the night.
TEST_F(RolesTest, EveryRoleOpensExactlyOneCountdownInEveryPartOfEveryNight) {
    for (const RoleList role : EnumValues<RoleList>()) {
        // The game master is skipped because he has no action at night.
        if (!CanBeDealt(role) || role == God) continue;
        for (const NightStep step : {intro, first, second, third}) {
            // The boss's plan decides what some roles do later in the night, so every part is
            // tried under each plan. With four steps, three plans and three kinds of part, that
            // makes 36 tables for a role.
            for (const int plan : {DezazAction::shot, DezazAction::sixthSense, DezazAction::negotiation}) {
                // The three kinds follow the paths through OpensChoice: a real choice, a bare
                // countdown, and the notice of a disabled ability.
                for (const NightPart& part :
                     {awake, NightPart(), NightPart{.canAction = true, .isDisableAbility = true}}) {
                    Table table(role);
                    table.model.dezazNightActionSelector.SetActionChoice(Brontick, plan);
                    if (plan == DezazAction::negotiation)
                        table.players.nightActionsData = {{3, Pemberlow, 0, Default, -4}};
                    (table.Me().*step)(part);
                    // No answer is given, so this counts just what the step itself opens. None
                    // would leave the host waiting, and two would run side by side.
                    EXPECT_EQ(table.ports->asked.size(), 1u) << EnumName(role) << " " << plan;
                }
            }
        }
    }
}

TEST_F(RolesTest, TheBossGuessesInTheSamePartInWhichHeChoosesTo) {
    Table table(Brontick);
    table.Me().WaitForFirstPartOfTheNightAction(awake);
    table.ports->Reply(DezazAction::sixthSense);
    // The plan goes out first and names no seat, hence selectedId -1. The guess follows as a
    // second message after the next answer, without another call of a night step.
    EXPECT_EQ(table.Sent(), R"(5 {"si":1,"sr":3,"selectedId":-1,"snd":13,"p":-2,"message":null})");
    table.ports->Reply(0, static_cast<int>(Doctor));
    // Doctor is not in this deck, yet the guess is sent as it was made.
    EXPECT_EQ(table.Sent(), R"(5 {"si":1,"sr":3,"selectedId":0,"snd":5,"p":0,"message":"SixSense"})");

    const SixthSenseData offered = static_cast<DravokRole&>(table.Me()).GetAvailablePlayersForSixthSense();
    // Of the playing seats only 0 is left: 2 is exposed, 3 and 4 are not offered, and 1 is the
    // boss himself.
    EXPECT_EQ(offered.players, Seats{0});
    // Detective stays on offer although his seat 6 is out, so the list of roles does not reveal
    // who has left.
    EXPECT_EQ(offered.roles, (Roles{NormalCitizen1, Detective}));
}

TEST_F(RolesTest, TheBossIsOfferedANegotiationOnlyWhileALivingPemberlowMayStillFillAGap) {
    using enum NightActionState;
    struct Case {
        // An empty list means that there is no gap to fill.
        Seats out;
        int guesses;
        int negotiations;
        NightActionState dialogue;
    };
    // Two guesses use up the sixth sense and leave the shot. A negotiation needs a gap, a living
    // Pemberlow and an unused negotiation; with Pemberlow himself out there is a gap but nobody to
    // negotiate.
    const Case cases[] = {
        {{}, 0, 0, DezazAbilities},
        {{seat::bomber}, 0, 0, DezazAndPemberlowAbilities},
        {{seat::bomber}, 0, 1, DezazAbilities},
        {{seat::pemberlow}, 0, 0, DezazAbilities},
        {{}, 2, 0, DezazShotAbilities},
        {{seat::bomber}, 2, 0, DezazShotAndNegotiationAbilities},
        {{seat::bomber}, 2, 1, DezazShotAbilities},
    };
    for (const auto& [out, guesses, negotiations, dialogue] : cases) {
        LiveCopy copy(FullDeck(), seat::boss);
        PlayerController& players = copy.model.playerController;
        for (const int seat : out) players.AddSpectator(seat);
        players.GetMyRole().limitedAbilityUsed = guesses;
        // The negotiations are counted on Pemberlow's role and the guesses on the boss's, so the
        // dialogue depends on the counters of two seats.
        players.GetRole(RoleList::Pemberlow)->limitedAbilityUsed = negotiations;
        players.GetMyRole().WaitForFirstPartOfTheNightAction(awake);
        EXPECT_EQ(copy.ports->asked, Texts{Format("WaitForSelectNightActionAbility {}", dialogue)});
    }
}

TEST_F(RolesTest, OnlyALivingQuillardIsToldThatHeWillDieForWhatHeFound) {
    for (const bool isOut : {false, true}) {
        Table table(Quillard);
        table.model.moderatorEliminatedPlayersModel.moderatorEliminatedPlayerIds = {1};
        if (isOut) table.players.AddSpectator(1);
        // canAction stays false, so the notice must appear even in a part in which he does not
        // act.
        table.Me().WaitForFirstPartOfTheNightAction({.timer = 10});
        // Once he is out, the same entry in the list gives him the plain countdown of 10.
        EXPECT_EQ(table.ports->asked.front(), isOut ? "StartTimer 10" : "NotifyQuillardModeratorElimination");
    }
}

TEST_F(RolesTest, APlainCitizenWhoIsWonOverChangesSides) {
    Table table(NormalCitizen2);
    // Names seat 1 as the target and says that the offer was taken, which is what the third part
    // looks for.
    table.players.nightActionsData = {{3, Pemberlow, 1, Default, DezazAction::negotiationTaken}};
    table.Me().WaitForThirdPartOfTheNightAction(awake);

    EXPECT_EQ(table.ports->asked, Texts{"ShowSuccessfulNegotiationPopupForCitizen"});
    EXPECT_EQ(table.Me().roleType, NormalDezaz);
    // He now sees his new team mates, Bomber on 3 and Magician on 5, even though the latter is
    // already out.
    EXPECT_EQ(table.players.GetVisiblePlayers(1), (Seats{3, 5}));
}

TEST_F(RolesTest, TheStepsOfTheDayAskAndAnswer) {
    struct Case {
        Callback<RoleModel&> step;
        // Also stands for a flag: true reaches ActivateVoice as the speaker ending his own turn.
        int reply;
        std::string asked;
        std::string sent;
    };
    // The rows come in contrasts: the same step with and without the right to choose, or with an
    // answer that must be turned into another value. The second row votes on the player himself,
    // so the dialogue is closed to him but his 0 still goes out. A skip of -2 is sent as -1, both
    // for a card and for the mayor.
    const Case cases[] = {
        {[](auto& me) { me.WaitForInitialVote(3, 4, false, 0, true, {}); }, 1, "WaitForInitialVote true",
         R"(9 {"Item1":1,"Item2":1,"Item3":3})"},
        {[](auto& me) { me.WaitForInitialVote(1, 4, false, 0, true, {}); }, 0, "WaitForInitialVote false",
         R"(9 {"Item1":0,"Item2":1,"Item3":1})"},
        {[](auto& me) { me.WaitForInitialVote(3, 4, true, 0, false, {}); }, 0, "WaitForInitialVote false",
         R"(11 {"Item1":1,"Item2":-1})"},
        {[](auto& me) { me.WaitForInquiryVote(false, 0); }, 1, "WaitForInquiryVote true",
         R"(10 {"Item1":1,"Item2":1})"},
        {[](auto& me) { me.ActivateVoice({.currentSpeakerId = 1, .isDefence = true}, {}, {}); }, true, "ActivateVoice",
         R"(21 {"Item1":true,"Item2":1,"Item3":false})"},
        {[](auto& me) { me.ActivateVoice({.currentSpeakerId = 1}, {}, {}); }, false, "ActivateVoice", ""},
        {[](auto& me) { me.WaitForLastMoveCommand(0, true, 1); }, 4, "WaitForLastMoveCommand",
         R"(12 {"Item1":1,"Item2":4})"},
        {[](auto& me) { me.WaitForLastMoveCommand(0, false, 3); }, 4, "WaitForLastMoveCommand", ""},
        {[](auto& me) { me.WaitForVertigoSelect(0, true); }, 3, "WaitForVertigoSelect [0 3 4]", "13 3"},
        {[](auto& me) { me.WaitForGreenPathSelect(0, true); }, -2, "WaitForGreenPathSelect [0 2 3 4]", "14 -1"},
        {[](auto& me) { me.WaitForRedCarpetSelect(0, false); }, 3, "StartTimer 30", ""},
        {[](auto& me) { me.WaitForBeautifulMindSelect(0, true); }, 4, "WaitForBeautifulMindSelect [0 1 3 4]",
         R"(16 {"Item1":4,"Item2":22})"},
        {[](auto& me) { me.WaitForHandshake(0, {1, 3}, 0, false); }, 3, "WaitForHandshake [1 3]", ""},
        {[](auto& me) { me.WaitForSelectToChoosePassword(true, 0, -1); }, 2, "WaitForSelectToChoosePassword",
         R"(28 {"Item1":2,"Item2":1})"},
        {[](auto& me) { me.WaitForSelectToChoosePassword(false, 0, -1); }, 2, "WaitForSelectToChoosePassword", ""},
        {[](auto& me) { me.WaitForMayorAction(0, true, {}); }, -2, "WaitForMayorAction []",
         R"(8 {"abilityUsed":true,"selectedId":-1})"},
    };
    for (const Case& test : cases) {
        // Mayor is used throughout because he has his own WaitForMayorAction, which sends a
        // message where the base sends none; the other steps are common to all roles.
        Table table(Mayor);
        test.step(table.Me());
        // Given even when the player may not choose, to prove that such an answer is dropped where
        // it must be.
        table.ports->Reply(test.reply);
        EXPECT_EQ(table.ports->asked, Texts{test.asked});
        EXPECT_EQ(table.Sent(), test.sent);
    }
}

}  // namespace
}  // namespace dezaz::classic::roles_test
