/*
 * Tests the rules without a network or a real clock. The pure functions ResolveNight, VotedOut and
 * WinnerAmong are checked against tables of cases. Whole matches are played at a SilentTable,
 * where time jumps from one deadline to the next and people do only what a test sends for them.
 * PlayUntil both moves the match on and empties its deliveries, and the tests rely on that when
 * they check what a later step sends.
 */
#include <gtest/gtest.h>

#include "match/link/Protocol.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/GameMasterRequests.h"
#include "match/link/contract/LastMoveResponses.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/RoleResponses.h"
#include "match/link/contract/VoteResponses.h"
#include "standin/game/check/SeedCheck.h"
#include "standin/game/rules/Deck.h"
#include "standin/game/rules/Match.h"

namespace dezaz::standin::game {
namespace {

using enum RoleType;

// These are seat numbers, and they follow the order of the roles in TenPeople: boss is 0 and gets
// Dravok, otherCitizen is 9 and gets the second Citizen. Change both together.
enum : int { boss, trickster, negotiator, doctor, professional, martyr, wizard, priest, citizen, otherCitizen };

// The forced roles take chance out of the dealing, so that a test can name a seat by its role.
MatchSetup TenPeople() {
    MatchSetup setup;
    for (const RoleType role :
         {Dravok, Trickster, Negotiator, Doctor, Professional, Martyr, Wizard, Priest, Citizen, Citizen}) {
        setup.players.push_back({.isHuman = true, .forcedRole = role});
    }
    return setup;
}

// A match among people who do only what the test does for them.
struct SilentTable {
    explicit SilentTable(const MatchSetup& setup = TenPeople()) : rules(setup, books, DateTime()) {
        for (const int seat : rules.GetTable().seats.Taken()) rules.Join(seat, "");
    }

    // Gives what the seat hears on the way.
    template <class T>
    std::vector<Message> PlayUntil(int seat = citizen) {
        std::vector<Message> heard;
        // The match always advances at least once, even when the awaited message is already
        // waiting for delivery. Whatever else comes in the same batch is kept too, also after the
        // awaited message.
        while (std::ranges::none_of(heard, [](const Message& message) { return message.As<T>(); })) {
            // Jumping to the deadline lets each open prompt run out unless the test answered it
            // before. If the match ends without the message, there is no deadline left and value()
            // throws, which keeps the loop from running forever.
            rules.Advance(rules.NextDeadline().value());
            // This takes the deliveries for all seats, and those for the others are dropped.
            for (const Delivery& delivery : rules.TakeDeliveries()) {
                if (delivery.to[seat]) heard.push_back(delivery.message);
            }
        }
        return heard;
    }
    // Tells whether the rules accepted the request; what it caused stays queued until the next
    // TakeDeliveries or PlayUntil.
    template <class T>
    bool Take(int seat, T request) {
        return rules.Take(seat, Message::Of(Envelope::Request, request));
    }

    // Stands before rules, which is built with it.
    Books books;
    Match rules;
};

TEST(GameRules, TwentySeedsEndSoundly) {
    const SeedCheck check = SeedCheck::Run(20);
    EXPECT_TRUE(check.problems.empty()) << check.Summary();
}

TEST(GameRules, ANightTakesWhomTheChoicesSay) {
    using enum DezazTeamAbility;
    // What is not named keeps its default: both shields are up, nobody is doomed and nobody is
    // exposed. Some rows come in pairs that differ in one thing. A shot at the boss takes nobody
    // while his shield is up, and the boss once it is down. A right guess at the professional's
    // role takes him in spite of shield and healing.
    const struct {
        NightChoices choices;
        SeatList leaving;
        Powers powers;
        int exposed = noPlayer;
    } nights[] = {
        {{.teamTarget = citizen}, {citizen}},
        {{.teamTarget = citizen, .healed = citizen}, {}},
        {{.teamTarget = wizard}, {}},
        {{.teamTarget = otherCitizen}, {wizard, otherCitizen}},
        {{.teamTarget = professional}, {}},
        {{.teamTarget = professional, .professionalTarget = trickster},
         {trickster, professional},
         {.professionalShield = false}},
        {{.teamAbility = SixthSense, .teamTarget = professional, .guessedRole = Professional, .healed = professional},
         {professional}},
        {{.teamAbility = SixthSense, .teamTarget = citizen, .guessedRole = Doctor}, {}},
        {{.professionalTarget = boss}, {}},
        {{.professionalTarget = boss}, {boss}, {.bossShield = false}},
        {{.professionalTarget = doctor}, {professional}},
        {{.teamAbility = DravokNegotiation, .teamTarget = citizen, .professionalTarget = citizen}, {citizen}},
        {{.teamAbility = DravokNegotiation, .teamTarget = doctor, .professionalTarget = doctor}, {professional}},
        {{.martyrTarget = boss}, {}, {}, boss},
        {{.teamTarget = martyr, .martyrTarget = boss}, {martyr}},
        {{}, {martyr}, {.doomedMartyr = martyr}},
    };
    for (int row = 0; auto night : nights) {
        // Each row gets its own table and fates, so that no night can influence the next.
        Books books;
        Table table(TenPeople(), books, DateTime());
        Fates fates(table);
        // The curse shows in the rows about the wizard: a shot at him takes nobody, while a shot
        // at otherCitizen takes both of them.
        fates.cursed = otherCitizen;
        const NightOutcome outcome = ResolveNight(night.choices, {}, table.seats, night.powers, fates);
        // Compared as sets of seats, so the order of leaving does not count.
        EXPECT_EQ(outcome.exits.out.to_string(), Audience(night.leaving).to_string()) << row;
        EXPECT_EQ(outcome.exposed, night.exposed) << row++;
    }
}

TEST(GameRules, VotesAndWinners) {
    // A lone defendant needs half of the table: 4 votes are too few among 9 and enough among 8.
    // Between several the highest count decides, even 2 of 9; equal counts give all who share it,
    // and no votes at all give nobody.
    EXPECT_EQ(VotedOut({{3, 4}}, 9), SeatList());
    EXPECT_EQ(VotedOut({{3, 4}}, 8), SeatList{3});
    EXPECT_EQ(VotedOut({{3, 1}, {5, 2}}, 9), SeatList{5});
    EXPECT_EQ(VotedOut({{3, 2}, {4, 1}, {5, 2}}, 9), (SeatList{3, 5}));
    EXPECT_EQ(VotedOut({{3, 0}, {5, 0}}, 9), SeatList());

    // An empty winner means that the match goes on. The team wins once it is as many as the
    // others, 2 against 2, but not with 1 against 2. In the rows with a Wizard the win is
    // Independent, except when two of the team and one citizen are left beside him.
    const std::pair<std::vector<RoleType>, std::optional<WinnerSide>> tables[] = {
        {{Doctor, Citizen}, WinnerSide::Citizen},
        {{Dravok, Doctor, Citizen}, std::nullopt},
        {{Dravok, NormalDezaz, Doctor, Citizen}, WinnerSide::Dezaz},
        {{Dravok, Trickster, Citizen, Wizard}, std::nullopt},
        {{Dravok, Citizen, Wizard}, WinnerSide::Independent},
        {{Doctor, Priest, Citizen, Wizard}, WinnerSide::Independent},
        {{Dravok, Trickster, Negotiator, Wizard}, WinnerSide::Independent},
    };
    for (const auto& [living, winner] : tables) EXPECT_EQ(WinnerAmong(living), winner);
}

TEST(GameRules, ARequestFromTheWrongSeatOrStepChangesNothing) {
    SilentTable table;
    // A refusal must also send nothing. The check needs an empty queue beforehand, so an accepted
    // request that sends something has to be followed by TakeDeliveries or PlayUntil.
    const auto expectRefused = [&](int seat, auto request) {
        EXPECT_FALSE(table.Take(seat, request)) << typeid(request).name();
        EXPECT_TRUE(table.rules.TakeDeliveries().empty()) << typeid(request).name();
    };
    table.PlayUntil<DayPlayerSpeakingResponse>();
    expectRefused(citizen, SkippingSpeakRequestModel());
    expectRefused(citizen, PlayerPingRequest{.ReceiverId = boss});
    // The seats run from 0 to 9, so nobody sits at 99.
    expectRefused(boss, PlayerPingRequest{.ReceiverId = 99});
    expectRefused(boss, ChallengeAcceptRequest{.challengeDemandant = citizen});
    expectRefused(citizen, DefenseVoteDemandRequest{.Candidate = boss});
    expectRefused(citizen, GameMasterInstantEliminationRequest{.Target = boss});
    expectRefused(citizen, TestLastMoveCardSelection{.CardType = LastMoveCardType::FaceOff});
    expectRefused(gameMasterId, PlayerLikeRequest());
    // Three likes are accepted, for like = 0, 1 and 2, and the fourth is refused.
    for (int like = 0; like < 4; ++like) EXPECT_EQ(table.Take(citizen, PlayerLikeRequest()), like < 3);

    table.PlayUntil<DefenseVotePlayerTurnResponse>();
    // The first vote is on the boss: he has no vote on himself, nobody can vote for a candidate
    // whose turn it is not, and a second vote for the same one is refused.
    expectRefused(boss, DefenseVoteDemandRequest{.Candidate = boss});
    expectRefused(citizen, DefenseVoteDemandRequest{.Candidate = doctor});
    EXPECT_TRUE(table.Take(citizen, DefenseVoteDemandRequest{.Candidate = boss}));
    // Discards what the accepted vote sent, which the next expectRefused would otherwise take for
    // its own.
    table.rules.TakeDeliveries();
    expectRefused(citizen, DefenseVoteDemandRequest{.Candidate = boss});

    table.PlayUntil<NightPartOneAnnouncementResponse>();
    expectRefused(boss, DravokSelectAbilityRequest{.SelectedAbility = DezazTeamAbility::DravokNegotiation});
    expectRefused(trickster, LockAbilityRequest{{.TargetId = boss}});
    // This lock is why the doctor's healing is refused in the second part of the night.
    EXPECT_TRUE(table.Take(trickster, LockAbilityRequest{{.TargetId = doctor}}));
    table.PlayUntil<NightPartTwoAnnouncementResponse>();
    expectRefused(doctor, DoctorHealAbilityRequest{{.TargetId = citizen}});
    expectRefused(citizen, DezazShotAbilityRequest{{.TargetId = doctor}});
    expectRefused(trickster, TricksterShotAbilityRequest{{.TargetId = doctor}});
    EXPECT_TRUE(table.Take(boss, DezazShotAbilityRequest{{.TargetId = citizen}}));
    // The first choice stands: the citizen is the one who is a ghost the next day.
    expectRefused(boss, DezazShotAbilityRequest{{.TargetId = doctor}});

    table.PlayUntil<DayPlayerSpeakingResponse>();
    EXPECT_EQ(table.rules.GetTable().seats[citizen].life, Life::Ghost);
    expectRefused(citizen, PlayerLikeRequest());
}

TEST(GameRules, ACitizenHearsTheSameWhoeverHasTheOtherRoles) {
    // Joins names and contents of all that the citizen hears up to the third part of the night, so
    // a single differing field makes the texts unequal.
    const auto heardByCitizen = [](const MatchSetup& setup) {
        std::string all;
        for (const Message& message : SilentTable(setup).PlayUntil<NightPartThreeAnnouncementResponse>()) {
            all += message.Name() + Protocol::PlainJson(message);
        }
        return all;
    };
    MatchSetup swapped = TenPeople();
    // The boss and the doctor change seats, as do the wizard and the other citizen. Seat 8, which
    // listens, keeps its role, so any difference would tell him something about the others.
    std::swap(swapped.players[boss], swapped.players[doctor]);
    std::swap(swapped.players[wizard], swapped.players[otherCitizen]);
    EXPECT_EQ(heardByCitizen(TenPeople()), heardByCitizen(swapped));
}

TEST(GameRules, WhoComesBackGetsTheMatchAsACatchUpAndThenHisOpenPrompt) {
    SilentTable table;
    table.PlayUntil<UseHealAbilityResponse>(doctor);
    table.rules.Cut(doctor);
    table.rules.Join(doctor, "");

    std::string names;
    // What the return caused is still queued and comes out with the first step. The past arrives
    // in RejoinResponseModel, from the start up to the current part of the night; then come the
    // notice of the return and the prompt, in GeneralResponseModel.
    for (const Message& message : table.PlayUntil<UseHealAbilityResponse>(doctor)) names += message.Name() + " ";
    EXPECT_TRUE(names.starts_with(
        "RejoinResponseModel<StartGameSuccessResponseModel> RejoinResponseModel<RoleDistributionResponse>"));
    EXPECT_TRUE(names.ends_with(
        "RejoinResponseModel<NightPartTwoAnnouncementResponse> GeneralResponseModel<RejoinNotificationResponse> "
        "GeneralResponseModel<UseHealAbilityResponse> "))
        << names;
    // Speaking turns that are over are left out of the catch-up.
    EXPECT_EQ(names.find("Speaking"), std::string::npos);
    EXPECT_TRUE(table.Take(doctor, DoctorHealAbilityRequest{{.TargetId = doctor}}));
}

TEST(GameRules, WhoComesBackDuringALastMoveLearnsThatTheVoteIsOver) {
    SilentTable table;
    table.PlayUntil<DefenseVotePlayerTurnResponse>();
    // Nine voters, everyone but the boss himself, so that he surely becomes a defendant and then,
    // by the votes below, leaves and has a last move.
    for (int seat = trickster; seat <= otherCitizen; ++seat)
        table.Take(seat, DefenseVoteDemandRequest{.Candidate = boss});
    table.PlayUntil<NormalEliminationVotePlayerTurnResponse>();
    for (int seat = trickster; seat <= otherCitizen; ++seat) table.Take(seat, NormalEliminationVoteDemandRequest());
    table.PlayUntil<LastMoveCardAnnouncement>();
    table.rules.Cut(citizen);
    table.rules.Join(citizen, "");
    // PlayUntil has already taken the first announcement and time does not move here, so one found
    // now was sent because of the return.
    EXPECT_TRUE(std::ranges::any_of(table.rules.TakeDeliveries(), [](const Delivery& delivery) {
        return delivery.message.As<LastMoveCardAnnouncement>();
    }));
}

}  // namespace
}  // namespace dezaz::standin::game
