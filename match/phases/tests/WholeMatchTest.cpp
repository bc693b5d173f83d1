#include "data/services/loading/LoadingOverlay.h"
#include "data/services/wallet/Wallet.h"
#include "engine/base/Strings.h"
#include "match/board/seats/PlayerEliminatedView.h"
#include "match/board/seats/SeatFigures.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchScene.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"
#include "match/link/PresenterRegistry.h"
#include "match/link/contract/ChallengeResponses.h"
#include "match/link/contract/ChaosResponses.h"
#include "match/link/contract/GameMasterResponses.h"
#include "match/link/contract/InquiryResponses.h"
#include "match/link/contract/LastMoveResponses.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/RoleResponses.h"
#include "match/link/contract/VoteResponses.h"
#include "match/testing/TapPlayer.h"
#include "meta/matchentry/testing/MatchEntryTest.h"
#include "meta/seasonpass/SeasonPassService.h"
#include "standin/books/Seasons.h"
#include "standin/game/GameDesk.h"
#include "standin/game/GameFront.h"
#include "standin/game/rules/Match.h"

namespace dezaz::match {
namespace {

// From the menu's play button to the menu again, by taps, against the stand-in game server.
class WholeMatch : public meta::MatchEntryTest {
protected:
    // The season and the coins are set up on the server before play, and the log is emptied last
    // so that only lines written after the setup are judged.
    void SetUp() override {
        standin::BeginSeasons(*backend.Lock(), 5);
        StartAtHome();
        backend.Lock()->holdings.Grant(PlayerId(), {{"coin", 5000}});
        logLines.clear();
    }

    // Seed and role together fix the match, so the settings must be in place before the menu
    // starts it.
    void EnterMatch(RoleType role, std::uint64_t seed) {
        backend.Lock()->Memory<standin::game::GameDesk>().settings = {.seed = seed, .lobbySeconds = 0, .role = role};
        Choose({"withoutGodButton", "ServerAuthModeButton"});
        AwaitTable();
    }

    // A ready root is not enough: the seats must be filled too, since the tests read players from
    // them straight away.
    void AwaitTable() {
        Expect(RunUntil([] { return Root() && Root()->IsReady() && !Table().All().empty(); }, 60),
               "There is no table: {}", Driver::Dump());
    }

    // Goes from the result screen to the main menu. The experience popup may or may not appear, so
    // it is closed only if it is there. The season score must be above zero and equal on server
    // and client, and no log line may be worse than a warning.
    void LeaveThroughTheResult() {
        Player().Tap("openResultButton");
        RunFor(3.5);
        if (IsShown("XpReportPopupView")) Player().Back();
        Player().Tap("continueButton");
        AwaitMainMenu();
        RunFor(3.1);
        const int points = standin::SeasonStanding(*backend.Lock(), PlayerId())["score"].AsInt();
        EXPECT_GT(points, 0);
        EXPECT_EQ(meta::season::SeasonPass().RetrieveSeasonPass()->model.score, points);
        // The exchange hands over the lines and leaves the log empty, so they are not judged
        // twice.
        for (const LogEntry& line : std::exchange(logLines, {})) {
            EXPECT_TRUE(line.kind == LogKind::Log || line.kind == LogKind::Warning) << line.text;
        }
    }

    // Null while no match scene exists, which the disconnection test uses to notice that the table
    // is gone.
    static ServerAuthoritativeGameInitializer* Root() { return Scene::Find<ServerAuthoritativeGameInitializer>(); }
    static Seats& Table() { return Root()->GetMatchScene().Get<Seats>(); }

    standin::game::GameFront& front = standIns.Companion<standin::game::GameFront>("game");
    TapPlayer player{*engine};
};

// Notes the first coming of each of those messages.
template <class... Phases>
struct PhaseWatch : Object {
    // Has to be called again for each new match scene, as the disconnection test does after every
    // return. What was seen before is kept, so a message that is repeated on the new table is no
    // news.
    void ListenToTheNewScene() {
        // In the handler below the insertion stands left of the "or", so it runs even when there
        // is already news; the other way round a second message type would be lost. The flag stays
        // up until the test lowers it.
        Handlers handlers(this);
        (handlers.Live<Phases>([this] { hasNews = seen.insert(TypeOf<Phases>().Name()).second || hasNews; }), ...);
        PresenterRegistry::Register(handlers);
    }

    std::set<std::string_view> seen;
    bool hasNews = false;
};

// One row of the role test: a role, the seed to play it with, and the controls that must have been
// tapped by the end.
struct RolePlay {
    RoleType role;
    // One in which he lives long enough.
    std::uint64_t seed;
    std::vector<std::string> mustUse;
};

class EachRole : public WholeMatch, public testing::WithParamInterface<RolePlay> {};

TEST_P(EachRole, PlaysToTheEndAndBackToTheMenu) {
    EnterMatch(GetParam().role, GetParam().seed);
    // Taken while the scene is alive, to show after the return to the menu that the scene was
    // really destroyed.
    const Ref<MatchScene> match = &Root()->GetMatchScene();
    ASSERT_TRUE(player.PlayToTheFinish()) << Driver::Dump();
    // Reaching the end alone would not prove that the role's own ability was offered and used.
    for (const std::string& control : GetParam().mustUse) EXPECT_TRUE(player.used.contains(control)) << control;
    LeaveThroughTheResult();
    EXPECT_FALSE(match);
}

// The test name comes from the role, so each role can stand here once; a second row for the same
// role would give a duplicate name. A change in the rules or in the random order may require other
// seeds.
INSTANTIATE_TEST_SUITE_P(WholeMatch, EachRole,
                         testing::ValuesIn(std::vector<RolePlay>{
                             {RoleType::Dravok, 1, {"تصمیم دراوک"}},
                             {RoleType::Negotiator, 36, {"شلیک دزاز", "مذاکره", "pickableCard"}},
                             {RoleType::Trickster, 3, {"ترفند تردست"}},
                             {RoleType::NormalDezaz, 3, {"شلیک دزاز"}},
                             {RoleType::Doctor, 4, {"نجات دکتر"}},
                             {RoleType::Professional, 5, {"شلیک حرفه‌ای"}},
                             {RoleType::Martyr, 6, {"استعلام فداکار"}},
                             {RoleType::Priest, 7, {"دعای کشیش"}},
                             {RoleType::Wizard, 8, {"طلسم جادوگر"}},
                             {RoleType::Citizen, 9, {"myVote", "skipTurn"}},
                         }),
                         [](const auto& info) { return std::string(EnumName(info.param.role)); });

TEST_F(WholeMatch, TheGameMasterUsesHisPowersAndSeesTheMatchThrough) {
    backend.Lock()->players.Get(PlayerId()).Set("cup", 5000);
    // No role is set here, because this player enters as game master.
    backend.Lock()->Memory<standin::game::GameDesk>().settings = {.seed = 3, .lobbySeconds = 0};
    Choose({"withGodButton", "ServerAuthModeButton", "godButton"});
    AwaitTable();
    const Ref<MatchScene> match = &Root()->GetMatchScene();
    // The powers are aimed at whoever is speaking, so the test waits for a numbered day on which
    // somebody has the floor.
    ASSERT_TRUE(player.PlayUntil([&] {
        return match->Model().Read<CurrentDayTimeSection>().Indicator > 0 &&
               match->Model().Read<DaySpeakingAttribute>().CurrentSpeakerId != -1;
    }));
    PhaseWatch<GameMasterPublicWarningResponse, GameMasterPublicRevokedVotePermissionResponse,
               GameMasterChallengeSpeakingResponse>
        watch;
    watch.ListenToTheNewScene();
    // Three powers in a row, each ending in a confirmation: a public warning, the loss of the vote
    // and a direct kick. The pause before each tap gives the popups time to open or close.
    for (const char* control : {"warning/button", "publicWarning", "تایید", "revokeVote/button", "تایید", "kick/button",
                                "directKick", "تایید"}) {
        RunFor(0.6);
        Player().Tap(control);
    }
    // The speaker is read afresh at each check rather than remembered from before the kick.
    EXPECT_TRUE(RunUntil(
        [&] { return Table().IsEliminated(match->Model().Read<DaySpeakingAttribute>().CurrentSpeakerId); }, 5));
    RunFor(15);
    Player().Hold("speech", 2.2);
    // All three watched messages must come: the warning, the revoked vote and the challenge
    // speech. Play goes on meanwhile, for at most 120 seconds.
    EXPECT_TRUE(player.PlayUntil([&] { return watch.seen.size() == 3; }, 120)) << Join(watch.seen, ", ");
    ASSERT_TRUE(player.PlayToTheFinish()) << Driver::Dump();
    LeaveThroughTheResult();
}

TEST_F(WholeMatch, OnlyTheWinningBidOfAnAuctionStaysPaid) {
    EnterMatch(RoleType::Citizen, 9);
    // What the server has booked, as opposed to the wallet on the client, which is compared with
    // it at the end.
    const auto booked = [&] { return backend.Lock()->holdings.Amount(PlayerId(), "coin"); };
    PhaseWatch<SpecialChallengeSpeakingResponse> watch;
    watch.ListenToTheNewScene();
    // Derives from Object because the handlers need one as their owner. It counts accepted bids
    // from all players, not only his own.
    struct Bids : Object {
        int owner = noPlayer, count = 0;
    } bids;
    Handlers handlers(&bids);
    handlers.Live<SpecialChallengeBidAcceptedResponse>([&](const SpecialChallengeBidAcceptedResponse& bid) {
        bids.owner = bid.newOwnerPlayerId;
        ++bids.count;
    });
    PresenterRegistry::Register(handlers);

    ASSERT_TRUE(player.PlayUntil([&] { return bids.count > 0; }));
    // The balance is read once the first bid is in, and the final price is measured from here.
    const int before = booked();
    // Each round plays on until he is no longer the highest bidder or the challenge speech begins.
    // If he was outbid, he waits for the old button to go, opens the auction and bids again; the
    // speech ends the loop, as the auction is over by then.
    while (player.PlayUntil([&] { return watch.hasNews || bids.owner != Table().Me(); }) && !watch.hasNews) {
        Player().WaitUntilGone("buyButton", 10);
        Player().Tap("auctionButton");
        RunFor(0.6);
        Player().Tap("buyButton");
        RunFor(1);
    }
    EXPECT_EQ(Root()->GetMatchScene().Model().Read<DaySpeakingAttribute>().CurrentSpeakerId, Table().Me());
    // Each accepted bid, whoever made it, raises the price by 10, and only the last is kept. After
    // 4 accepted bids he has paid 40 in all, even if two of them were his, since the earlier one
    // was returned.
    EXPECT_EQ(booked(), before - 10 * bids.count);
    EXPECT_EQ(data::Wallet().AmountOf("coin"), booked());
}

// Cuts the connection at the first coming of each watched message and expects a usable table after
// every return. At the end the seats must agree with the server, so nothing may have been lost or
// doubled by the many catch-ups.
TEST_F(WholeMatch, ACutInEachPhaseBringsThePlayerBackToTheTableAsItIs) {
    PhaseWatch<RoleDistributionResponse, BlindDayPlayerSpeakingResponse, IntroNightAnnouncementResponse,
               DayAnnouncementResponse, InquiryVotingResponse, DayPlayerSpeakingResponse, DefenseVotePlayerTurnResponse,
               DefenseSpeakingTurnResponse, NormalEliminationVotePlayerTurnResponse,
               NormalEliminationVoteResultResponse, LastMoveCardAnnouncement, LastMoveCardSelectionResultResponse,
               EliminatedPlayerAnnouncementResponse, NightAnnouncementResponse, UseHealAbilityResponse,
               NightPartThreeAnnouncementResponse, NightActionResultResponse, ChaosStartedAnnouncementResponse,
               FinishGameResponse>
        watch;
    EnterMatch(RoleType::Doctor, 4);
    for (;;) {
        watch.ListenToTheNewScene();
        ASSERT_TRUE(player.PlayUntil([&] { return watch.hasNews; }));
        // Lowered before the cut, so that only a message type not seen so far stops the play
        // again.
        watch.hasNews = false;
        // Once the match has finished there is no table to come back to, so the loop ends before
        // another cut.
        if (watch.seen.contains("FinishGameResponse")) break;
        front.Cut(PlayerId());
        // The old scene must be gone first, or the wait for a table would be satisfied by the one
        // just cut off.
        ASSERT_TRUE(RunUntil([] { return !Root(); }));
        AwaitTable();
        Player().WaitFor("roleButton", 2);
        EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown()) << "the next request would run without one";
    }
    // Nineteen types are watched, but sixteen are enough, as a match need not pass through all of
    // them.
    EXPECT_GE(watch.seen.size(), 16) << Join(watch.seen, ", ");
    EXPECT_TRUE(player.used.contains("نجات دکتر"));

    ASSERT_TRUE(player.PlayToTheFinish());
    for (int id : Table().All()) {
        // The server's own record of each seat decides: a grave shows exactly for the dead and a
        // ghost exactly for the ghosts, and a view that was never created counts as hidden.
        const standin::game::Life life = front.LatestMatch()->GetTable().seats[id].life;
        const auto* grave = Table().Find<PlayerEliminatedView>(id);
        const auto* ghost = Table().Find<PlayerGhostView>(id);
        EXPECT_EQ(grave && grave->IsShown(), life == standin::game::Life::Dead) << id;
        EXPECT_EQ(ghost && ghost->IsShown(), life == standin::game::Life::Ghost) << id;
    }
    LeaveThroughTheResult();
}

}  // namespace
}  // namespace dezaz::match
