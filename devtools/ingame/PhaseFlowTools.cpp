/*
 * Registers operations that walk a match through its phases: day, votes, night, departures,
 * inquiry and chaos. Most build one response from their arguments and send it live to all
 * presenters that take it. A few day operations address a single presenter instead, to show its
 * part alone, and so need the scene. Phases that run for a time get a start and an end by the
 * server's clock, computed when the operation runs. The operations do not depend on each other and
 * enforce no order of phases.
 */
#include "devtools/ingame/DevTools.h"
#include "match/link/contract/ChaosResponses.h"
#include "match/link/contract/InquiryResponses.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/RoleResponses.h"
#include "match/link/contract/StartResponses.h"
#include "match/link/contract/VoteResponses.h"
#include "match/phases/PhaseAnnouncerPresenter.h"
#include "match/phases/day/DayAnnouncerPresenter.h"
#include "match/phases/day/RotationalCosmeticItemsPresenter.h"
#include "match/phases/votes/AnnounceStartVotingPresenter.h"

namespace dezaz::devtools {
namespace {

using namespace match;

void AddDayTools(DevOptionRegistry& options, MatchScene& scene) {
    options.Add("AnnounceStartGamePhase", {}, [&scene] {
        // A start without content goes to this one presenter only. Live would hand it to all
        // others that take a start as well, and they would get a match without its data.
        DeliverTo(scene.Get<PhaseAnnouncerPresenter>(), Message::Live(StartGameSuccessResponseModel{}));
    });
    options.Add("StartDefendSpeakingAnnouncement", {},
                [&scene] { scene.Get<AnnounceStartVotingPresenter>().AnnounceDefenseSpeech(); });
    options.Add("EliminationVoteAnnouncement", {"playerLogicalId"},
                [&scene](int player) { scene.Get<AnnounceStartVotingPresenter>().PresentTitle(player); });
    AddSignal<MidDayEliminationVoteAnnouncementResponse>(options, "MidDaySleepAnnouncer");
    AddSignal<DayToNightTransitionResponse>(options, "DayToNightTransition");
    AddSignal<NightToDayTransitionResponse>(options, "NighToDayTransition");
    // This operation and the next send the same message but to different presenters, so that the
    // announcement and the cosmetic items can be watched separately.
    options.Add("AnnounceStartDayAfterNight", {"dayNumber"}, [&scene](int day) {
        DeliverTo(scene.Get<DayAnnouncerPresenter>(), Message::Live(DayAnnouncementResponse{{}, day}));
    });
    options.Add("AnnounceStartDayAfterNightForCosmeticItems", {"dayNumber"}, [&scene](int day) {
        DeliverTo(scene.Get<RotationalCosmeticItemsPresenter>(), Message::Live(DayAnnouncementResponse{{}, day}));
    });
}

// The turn operations wrap at different seat counts: after seat 9 comes 0 in StartVotingForPlayer,
// which counts ten seats, but 10 in the two that count eleven and twelve. StartVotingForPlayer
// also uses the default 10 seconds, while the others ask for a duration.
void AddVoteTools(DevOptionRegistry& options) {
    AddSignal<DefenseVotingAnnouncementResponse>(options, "AnnounceStartVoting");
    options.Add("StartVotingForPlayer", {"seatId"},
                [](int seatId) { Live(DefenseVotePlayerTurnResponse{{}, Turn(seatId, (seatId + 1) % 10), true}); });
    options.Add("VotingTurn_PlayerTimer", {"currentTurn", "duration"}, [](int current, int duration) {
        Live(DefenseVotePlayerTurnResponse{{}, Turn(current, (current + 1) % 11, duration)});
    });
    options.Add("VotingTurn_VoteToPlayer", {"voterId"}, [](int voterId) { Live(VoteDemandResponse{{}, {}, voterId}); });
    options.Add("NormalEliminationVote", {"eliminatedPlayerId", "eliminationDuration"}, [](int player, int duration) {
        Live(NormalEliminationVotePlayerTurnResponse{{}, Turn(player, (player + 1) % 12, duration)});
    });
    options.Add("ElimminationVotingResult", {},
                [] { Live(NormalEliminationVoteResultResponse{{}, {{1, 3}, {4, 8}}}); });
    options.AddMain("LotteryOfDeath - Ready", {"duration"},
                    [](int duration) { Live(RandomExitAnnouncementResponse{{}, {1, 2, 3}, 2, Now(), In(duration)}); });
    options.AddMain("LotteryOfDeath - Inputs", {"eliminationTargetPlayerId", "onDeathRowPlayerIds", "duration"},
                    [](int victim, PlayerIds participants, int duration) {
                        // The participants come before the victim in the response, though the
                        // victim is asked for first. Nothing checks that the victim is among them.
                        Live(RandomExitAnnouncementResponse{{}, participants, victim, Now(), In(duration)});
                    });
}

// Parts 1 and 3 last 15 seconds and part 2 lasts 45. Any other number sends nothing and raises no
// error.
void AnnounceNightPart(int number) {
    if (number == 1) Live(NightPartOneAnnouncementResponse{{}, Now(), In(15)});
    if (number == 2) Live(NightPartTwoAnnouncementResponse{{}, Now(), In(45)});
    if (number == 3) Live(NightPartThreeAnnouncementResponse{{}, Now(), In(15)});
}

// The boss, the negotiator, the trickster and, if there is a fourth, a plain dezaz.
void RevealTeammates(const PlayerIds& team) {
    constexpr RoleType roles[] = {RoleType::Dravok, RoleType::Negotiator, RoleType::Trickster, RoleType::NormalDezaz};
    IntroNightVisiblePlayersResponse response;
    for (size_t index = 0; index < team.size(); ++index) response.visiblePlayers.push_back({team[index], roles[index]});
    Live(response);
}

void AddNightTools(DevOptionRegistry& options) {
    AddSignal<IntroNightAnnouncementResponse>(options, "AnnounceIntroNight");
    options.Add("RevealTeammates", {"dravokId", "negotiatorId", "tricksterId"},
                [](int boss, int negotiator, int trickster) { RevealTeammates({boss, negotiator, trickster}); });
    options.Add("RevealTeammatesWhenNormalDezazReveal", {"dravokId", "negotiatorId", "tricksterId", "normalId"},
                [](int boss, int negotiator, int trickster, int plain) {
                    RevealTeammates({boss, negotiator, trickster, plain});
                });
    // The wizard has no teammates to see, so the list is empty.
    options.Add("RevealWizardForHimself", {}, [] { RevealTeammates({}); });
    options.Add("AnnounceStartNight", {"nightNumber", "nightDuration"},
                [](int number, int duration) { Live(NightAnnouncementResponse{{}, Now(), In(duration), number}); });
    // The function is registered as it stands and gets its number from the typed argument; the
    // three operations below fix that number, so they need no input.
    options.Add("AnnounceNightPart", {"nightPartNumber"}, AnnounceNightPart);
    options.Add("AnnounceNightPartOne", {}, [] { AnnounceNightPart(1); });
    options.Add("AnnounceNightPartTwo", {}, [] { AnnounceNightPart(2); });
    options.Add("AnnounceNightPartThree", {}, [] { AnnounceNightPart(3); });
    AddSignal<DravokSixthsenseAnnounceResponse>(options, "SixthsenseAnnounce");
    AddSignal<DravokNegotiatorAnnounceResponse>(options, "NegotiationAnnouncement");
    options.Add("AnnounceNightEvents", {"deads", "disconnects"},
                [](PlayerIds dead, PlayerIds absent) { Live(NightActionResultResponse{{}, absent, dead}); });
}

void AddDepartureTools(DevOptionRegistry& options) {
    options.Add("AnnounceDayEliminatedPlayers", {"newDeadPlayers", "newGhostPlayers"},
                [](PlayerIds dead, PlayerIds ghosts) {
                    // Only the newly departed are filled in; the remaining members keep their
                    // defaults. The next operation sets all of them.
                    Live(EliminatedPlayerAnnouncementResponse{.NewDeadPlayers = dead, .NewGhostPlayers = ghosts});
                });
    options.Add("AnnounceDayEliminatedPlayersWhenIamWizard",
                {"deadPlayers", "ghostPlayers", "deadPlayerIds", "ghostPlayerIds", "isWizardDead"},
                [](PlayerIds dead, PlayerIds ghosts, PlayerIds newDead, PlayerIds newGhosts, bool isWizardDead) {
                    // The first two lists are the dead and ghosts as a whole, the next two those
                    // newly added. The labels deadPlayerIds and ghostPlayerIds stand for the new
                    // ones.
                    Live(EliminatedPlayerAnnouncementResponse{{}, dead, ghosts, newDead, newGhosts, isWizardDead});
                });
    options.Add("AnnounceNightEliminatedPlayers", {"deadIds", "ghostIds"}, [](PlayerIds dead, PlayerIds ghosts) {
        Live(NightEliminationResponse{.NewEliminatedPlayers = dead, .NewGhostPlayers = ghosts});
    });
    // The argument is a list despite its singular label, so several players can be given, as in
    // "1,2,3".
    AddMessage<EliminatedGhostedPlayerResponse, PlayerIds>(options, "AnnounceEliminateGhostedPlayer", "targetPlayer");
    options.AddMain("AnnouncePlayerJoined", {"playerId"},
                    [](int playerId) { Live(RejoinNotificationResponse{.RejoinedPlayer = playerId}); });
    // The same response as for a joined player, but sent as a catch-up and filled with everyone
    // online instead of the one who came back.
    options.AddMain("Rejoin_AnnounceOnlinePlayer", {"onlinePlayers"},
                    [](PlayerIds online) { Rejoin(RejoinNotificationResponse{.OnlinePlayers = online}); });
    // AddMessage registers with Add rather than AddMain, so the flag is set on the method that it
    // returns.
    AddMessage<LeftGameResponseModel>(options, "AnnouncePlayerDisconnected", "playerId").IsAMainPresenter = true;
}

void AddInquiryTools(DevOptionRegistry& options) {
    AddSignal<InquiryVoteAnnouncementResponse>(options, "AnnounceInquiryVotingState");
    options.Add("AnnounceInquiryVotingResponse", {"durationInSeconds"},
                [](float duration) { Live(InquiryVotingResponse{{}, Now(), In(duration)}); });
    options.Add("AnnounceAcceptedInquiryVoteResponse", {"voterId"},
                [](int voterId) { Live(AcceptedInquiryVoteResponse{.voterId = voterId}); });
    // The four numbers are passed in the order in which they are asked for: citizens, dezaz,
    // wizards and then the day. All are int, so only the order tells them apart.
    options.Add("AnnounceInquiryVoteResultAnnouncementResponse",
                {"citizenCount", "dezazCount", "wizardCount", "inquiryDayNumber"},
                [](int citizens, int dezaz, int wizards, int day) {
                    Live(InquiryVoteResultAnnouncementResponse{{}, citizens, dezaz, wizards, day});
                });
    AddSignal<InquiryVoteDidNotReachMinimumVotesResponse>(options, "ShowInsufficientInquiryVotes");
}

// Speaking and choosing both run for a fixed 10 seconds from the moment the operation is run; the
// two results carry no times.
void AddChaosTools(DevOptionRegistry& options) {
    options.Add("ShowChaosSpeaking", {"players"},
                [](PlayerIds players) { Live(ChaosStartedAnnouncementResponse{{}, players, Now(), In(10)}); });
    options.Add("ShowChaosPopupForSelect", {"players"},
                [](PlayerIds players) { Live(ChaosHandshakingResponse{{}, players, Now(), In(10)}); });
    options.Add("ShowChaosHandshakeResult", {"voterId", "targetId"},
                [](int voterId, int targetId) { Live(ChaosHandshakeSelectResponse{{}, voterId, targetId}); });
    AddMessage<ChaosHandshakingResultResponse, bool>(options, "ShowChaosResult", "hasChaosOver");
}

}  // namespace

void AddPhaseFlowTools(DevOptionRegistry& options, MatchScene& scene) {
    // Only the day operations address presenters directly, so they alone are given the scene.
    AddDayTools(options, scene);
    AddVoteTools(options);
    AddNightTools(options);
    AddDepartureTools(options);
    AddInquiryTools(options);
    AddChaosTools(options);
}

}  // namespace dezaz::devtools
