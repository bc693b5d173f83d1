/*
 * Checks which outcomes the host posts for deeds, cards, votes, mornings, the end of a game and
 * lost players, and how those outcomes become codes in a post. Most tests set up the model, pass a
 * command to the processor through Before and compare the outcomes its callback delivers. The
 * tests share one fixture type, but each gets a fresh model and processor. The last two leave the
 * processor aside and test the key table and the compiled post directly.
 */
#include "classic/commands/Payloads.h"
#include "classic/model/testing/FullTable.h"
#include "classic/xp/MatchHighlights.h"
#include "engine/templates/Resources.h"
#include "engine/testing/EngineTest.h"
#include "standin/books/Acts.h"

namespace dezaz::classic::game_actions_test {
namespace {

using enum OutcomeType;
using enum RoleList;

struct GameActionsTest : EngineTest {
    // What the host posts before this command.
    template <class Data>
    Outcomes Before(Data data) {
        // The callback overwrites posted while OnSending runs. An expected empty list that follows
        // a non-empty one therefore also proves that the processor calls back when nothing was
        // earned.
        processor.OnSending(Command<Data>(*model, std::move(data)));
        return posted;
    }

    std::shared_ptr<GameModel> model = Deal(FullDeck());
    Outcomes posted;
    // Members are initialised in the order of their declaration, so model and posted have to stand
    // above the processor, which is built from the one and writes to the other.
    GameActionProcessor processor{*model, [this](const GameModel&, const Outcomes& outcomes) { posted = outcomes; }};
};

TEST_F(GameActionsTest, ADeedOfTheNightIsPostedOnceWithTheNextCommand) {
    using enum NightDeed::Kind;
    // Each row pairs a deed with what it earns. The number after the kind is the player who is
    // credited, the two roles are the doer and the target, and an empty list means that the deed
    // earns nothing. The flag can decide the result: Pemberlow's shot at a Doctor earns with false
    // and nothing with true. In the first row the closing 2 is a second player, who gets an
    // outcome of their own.
    const std::pair<NightDeed, Outcomes> cases[] = {
        {{QuillardInquiry, 1, Quillard, Magician, true, 2},
         {{1, QuillardCorrectInvestigation}, {2, DezazGotInvestigated}}},
        {{QuillardInquiry, 1, Quillard, Murrovane}, {{1, QuillardIncorrectInvestigation}}},
        {{QuillardInquiry, 1, Quillard, Kestrune}, {}},
        {{Heal, 1, Doctor, Gunner, true}, {{1, DoctorSavesShotCitizen}, {1, DoctorSavesCitizenRole}}},
        {{Heal, 1, Doctor, Bomber, false}, {{1, DoctorSavesDezazRole}}},
        {{Heal, 1, Doctor, Murrovane, true}, {}},
        {{ProfessionalShot, 1, Professional, Brontick}, {{1, ProfessionalShotDezaz}}},
        {{ProfessionalShot, 1, Professional, Doctor}, {{1, ProfessionalShotCitizen}}},
        {{DezazShot, 1, Pemberlow, Doctor, false}, {{1, PemberlowShotHeleadCitizen}}},
        {{DezazShot, 1, Pemberlow, Doctor, true}, {}},
        {{DezazShot, 1, Bomber, Doctor, false}, {}},
        {{BossShot, 1, Brontick, Quillard}, {{1, DravokShotQuillardOrDoctor}}},
        {{SixthSense, 1, Brontick, Doctor, false}, {}},
        {{Disabling, 1, Magician, NormalCitizen1, false}, {{1, MagicianDefusedNormalCitizen}}},
        {{Resurrection, 1, Thessamar, NormalDezaz}, {{1, PriestDezazResurrection}}},
    };
    for (const auto& [deed, earned] : cases) {
        // One deed is registered for each command, so a deed left over from an earlier row would
        // show up in the next comparison.
        processor.Register(deed);
        EXPECT_EQ(Before(EndOfTheNightCommandData{}), earned) << "row " << &deed - &cases[0].first;
    }
    // The last row did earn something, so the empty list here shows that a deed is dropped once it
    // has been posted.
    EXPECT_EQ(Before(EndOfTheNightCommandData{}), Outcomes());
}

TEST_F(GameActionsTest, ACardEarnsByWhoLaysItOnWhom) {
    // A reference into the model: assigning to it changes who is leaving for the commands that
    // follow.
    int& leaving = model->playerController.lastExitPlayerId;
    leaving = seat::doctor;
    EXPECT_EQ(Before(SetVertigoOnPlayerCommandData{.vertigoPlayerId = seat::bomber}),
              (Outcomes{{leaving, CitizenPlacedFaceOffInfrontOfDezaz}}));
    EXPECT_EQ(Before(SetVertigoOnPlayerCommandData{.vertigoPlayerId = seat::citizen}), Outcomes());
    EXPECT_EQ(Before(AnnounceGreenPathCommandData{.greenPathPlayerId = seat::citizen}),
              (Outcomes{{leaving, GreenPathCardSuccess}}));
    // The doctor is still the one leaving, so it is the failure alone that leaves this card
    // without an outcome.
    EXPECT_EQ(Before(AnnounceBeautifulMindCommandData{.success = false}), Outcomes());

    leaving = seat::boss;
    EXPECT_EQ(Before(AnnounceBeautifulMindCommandData{.success = true}),
              (Outcomes{{leaving, DezazBeautifulMindCardSuccess}}));
    // The braces turn the seats into int, because a braced list in a range-for needs a single
    // element type.
    for (const int silenced : {nobody, int{seat::citizen}, int{seat::bomber}})
        EXPECT_EQ(Before(AnnounceSilentOfLambsCommandData{.silentId = silenced}), Outcomes());
    EXPECT_EQ(Before(AnnounceSilentOfLambsCommandData{.silentId = seat::murrovane}),
              (Outcomes{{leaving, DezazSilencesSpecialCitizenOrMurrovane}}));
}

TEST_F(GameActionsTest, VotesMorningsAndTheEndCreditWhomTheyConcern) {
    // The votes are keyed by the accused, with the voters as the value. The magician goes out,
    // which credits the doctor but not the boss, who voted the same way. The gunner stays in, so
    // the gunner is credited for the defence and the citizen's vote earns nothing.
    AnnounceFinalVoteResultsCommandData vote{.exitPlayers = {seat::magician}};
    vote.finalVotes[seat::magician] = {seat::doctor, seat::boss};
    vote.finalVotes[seat::gunner] = {seat::citizen};
    EXPECT_EQ(Before(vote),
              (Outcomes{{seat::doctor, CitizenVotesToExpelDezaz}, {seat::gunner, PlayerSuccessfulDefense}}));
    // With the gunner out as well, the defence is gone and the citizen's vote counts as one
    // against a citizen.
    vote.exitPlayers.push_back(seat::gunner);
    EXPECT_EQ(Before(vote),
              (Outcomes{{seat::doctor, CitizenVotesToExpelDezaz}, {seat::citizen, CitizenVotesToExpelCitizen}}));

    model->playerController.AddSpectator(seat::magician);
    // One list for each morning in turn. The magician, out before the first, is charged on that
    // morning only, and the survivors are credited on the third but not again on the fourth.
    const Outcomes mornings[] = {{{seat::magician, DezazEarlyEliminationNegative}},
                                 {},
                                 {{seat::boss, DravokSurvivesUntilDayThree},
                                  {seat::pemberlow, PemberlowSurvivesUntilDayThree},
                                  {seat::citizen, CitizenSurvivedUntilDay3}},
                                 {}};
    for (const Outcomes& earned : mornings) {
        ++model->dayCounter;
        EXPECT_EQ(Before(DayAnnouncementCommandData{}), earned);
        // The test moves this baseline itself after each morning, so that whoever is already out
        // no longer counts as newly out on the next.
        model->outOnLastMorning = model->playerController.spectatorsId;
    }

    // The murrovane earns twice here, for surviving and for winning, while the citizen earns for
    // survival alone.
    model->winnerSide = TeamsideRole::Joker;
    EXPECT_EQ(Before(FinishGameCommandData{}), (Outcomes{{seat::citizen, CitizenSurvivedUntilEnd},
                                                         {seat::murrovane, WizardSurvivedUntilEnd},
                                                         {seat::murrovane, WinGame}}));
    model->isGameFinished = true;
    EXPECT_EQ(Before(FinishGameCommandData{}), Outcomes()) << "a new host's repeat earns nothing";
}

TEST_F(GameActionsTest, WhoStaysAwayTooLongIsChargedForItOnce) {
    const auto night = [this] { return Before(WaitForFirstPartOfTheNightActionsCommandData{}); };
    PlayerController& players = model->playerController;
    players.AddOffline(seat::doctor);
    EXPECT_EQ(night(), Outcomes());
    // Being offline earned nothing above; the charge comes only with the timeout.
    players.offlineModelList.GetById(seat::doctor)->isTimeout = true;
    EXPECT_EQ(night(), (Outcomes{{seat::doctor, PlayerEliminatedDueToDisconnection}}));
    // The doctor remains offline and timed out, but the announced death ends the charge, which
    // would otherwise come again every night.
    players.offlineModelList.SetAnnouncedDead(seat::doctor);
    EXPECT_EQ(night(), Outcomes());
}

TEST_F(GameActionsTest, TheKeyTableListsItsCodesAndReadsAListOfThemWithAnyLineEnds) {
    OutcomeTypeKeyConfigAdapter table;
    // Mixes \r\n, a lone \r and a lone \n, with a blank line and stray spaces around the keys.
    // Three trimmed keys must come out, and the blank line must not become a fourth.
    table.keyMappingTextFile = " win\r\n\r\nplay \rheal\n";
    table.entries = {{"A", "win"}, {"B", ""}, {"C", "play"}};
    table.ExtractKeysFromTextFile();
    table.PrintEntriesValues();
    EXPECT_EQ(table.availableKeys, (std::vector<std::string>{"win", "play", "heal"}));
    // Entry B has an empty value and is left out of the logged list.
    EXPECT_TRUE(WasLogged("Entry values: win, play"));
}

TEST_F(GameActionsTest, APostHoldsTheCodesOfKnownPlayersAndTheStandInKnowsEveryCode) {
    model->playerController.players[2].playerData.uuid = "two";
    // Of these four only the two WinGame entries of player 2 reach the post, and the repeat is
    // kept. WizardRevealed has no code in the map given here, and no player 40 sits at the table.
    const Outcomes outcomes = {{2, WinGame}, {2, WizardRevealed}, {2, WinGame}, {40, WinGame}};
    EXPECT_EQ(CompileMatchHighlights(*model, outcomes, {{WinGame, "win"}}).Dump(),
              R"({"player_acts":[{"player":"two","acts":["win","win"]}]})");

    const ActCodes codes =
        Resources::Load<OutcomeTypeKeyConfigAdapter>("Configuration/OutcomeKeys")->GetStorageDictionary();
    for (const OutcomeType type : EnumValues<OutcomeType>())
        EXPECT_TRUE(codes.contains(type) && standin::FindAct(codes.at(type))) << EnumName(type);
}

}  // namespace
}  // namespace dezaz::classic::game_actions_test
