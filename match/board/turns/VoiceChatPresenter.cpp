/*
 * Turns the messages of a match into two settings: which players are heard and whether the
 * player's own microphone may open. Listen ties each message to a handler; the handlers for turns,
 * chaos and night end in LetSpeak, which sets both, while MicrophoneOff touches the microphone
 * alone. A start message also leads through JoinToChatRoom into the voice room. Reapply then sends
 * the stored settings again, so a turn handled while the join was still waiting is not lost.
 */
#include "match/board/turns/VoiceChatPresenter.h"

#include "engine/async/Tasks.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "match/board/seats/Seats.h"
#include "match/board/turns/AudiblePlayers.h"
#include "match/board/turns/OwnMicrophone.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/link/contract/ChallengeResponses.h"
#include "match/link/contract/ChaosResponses.h"
#include "match/link/contract/GameMasterResponses.h"
#include "match/link/contract/InquiryResponses.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/StartResponses.h"
#include "match/link/contract/VoteResponses.h"
#include "realtime/voice/VoiceChat.h"

namespace dezaz::match {
namespace {

// Three attempts have two pauses of 1500 ms between them, so a join that is refused each time
// gives up after at least 1000 + 3000 = 4000 ms.
constexpr int voiceJoinAttempts = 3;
constexpr int millisecondsBeforeVoiceJoin = 1000;
constexpr int millisecondsBetweenVoiceJoins = 1500;
constexpr int millisecondsForVoicesToSettle = 3000;

template <class... Responses>
void TakeEach(Handlers& handlers, void (VoiceChatPresenter::*effect)()) {
    (handlers.Both<Responses>(effect), ...);
}

}  // namespace

void VoiceChatPresenter::Listen(Handlers& handlers) {
    const auto start = [this](const auto& match) {
        JoinToChatRoom(match.MatchId, match.allPlayerLogicalIds, match.playersVoiceChats);
    };
    const auto turn = [this](const auto& message) { HandleSingleSpeaker(message.PlayerTurnDto.CurrentTurn); };
    // NightToDayTransitionResponse has two handlers: live it closes only the microphone and leaves
    // the audible players as they are, in catch-up it silences everybody.
    handlers.Both<StartGameSuccessResponseModel>(start)
        .Both<GameMasterModeStartGameSuccessResponseModel>(start)
        .Both<RejoinNotificationResponse>([this](const RejoinNotificationResponse& notice) {
            // The new ids must be in the voice map before the settings are applied again.
            MergeVoiceIds(notice.PlayersVoiceChats);
            Reapply();
        })
        .Both<DayPlayerSpeakingResponse>(turn)
        .Both<BlindDayPlayerSpeakingResponse>(turn)
        .Both<SpecialChallengeSpeakingResponse>(turn)
        .Both<DefenseSpeakingTurnResponse>(
            [this](const DefenseSpeakingTurnResponse& defence) { HandleSingleSpeaker(defence.TurnDto.CurrentTurn); })
        .Both<GameMasterChallengeSpeakingResponse>([this](const GameMasterChallengeSpeakingResponse& speech) {
            HandleGameMasterTurn(speech.PlayerTurnDto.CurrentTurn);
        })
        .Both<ChaosStartedAnnouncementResponse>([this](const ChaosStartedAnnouncementResponse& chaos) {
            LetSpeak(chaos.InChaosPlayers, Contains(chaos.InChaosPlayers, scene.Me()));
        })
        .Both<NightAnnouncementResponse>(&VoiceChatPresenter::HandleNightVoice)
        .Live<NightToDayTransitionResponse>(&VoiceChatPresenter::MicrophoneOff)
        .CatchUp<NightToDayTransitionResponse>(&VoiceChatPresenter::Silence);
    TakeEach<IntroNightAnnouncementResponse, NightActionResultResponse, ChaosHandshakingResponse>(
        handlers, &VoiceChatPresenter::MicrophoneOff);
    TakeEach<NightPartThreeAnnouncementResponse, InquiryVoteAnnouncementResponse, InquiryVotingResponse,
             AcceptedInquiryVoteResponse, InquiryVoteResultAnnouncementResponse,
             NormalEliminationVotePlayerTurnResponse, NormalEliminationVoteResultResponse,
             DefenseVotingAnnouncementResponse, MidDayEliminationVoteAnnouncementResponse,
             MidDayEliminationVotingResponse, EliminatedPlayerAnnouncementResponse,
             GameMasterInstantEliminationResponse, ChaosHandshakeSelectResponse, ChaosHandshakingResultResponse,
             SpecialChallengeAuctionEndedResponse>(handlers, &VoiceChatPresenter::Silence);
}

// The arguments are taken by value because the coroutine goes on after its first delay, when the
// message that brought them may be gone.
Task<> VoiceChatPresenter::JoinToChatRoom(std::string matchId, std::vector<int> roster, VoiceIds voiceIds) {
    scene.Get<AudiblePlayers>().AddToRoster(roster);
    MergeVoiceIds(voiceIds);
    // The roster and the ids are merged before this check, so a repeated start message still
    // refreshes them without starting a second join.
    if (!scene.Voice() || std::exchange(hasBegunToJoin_, true)) co_return;
    scene.Voice()->OnUserJoinedRoom.Connect(this, &VoiceChatPresenter::Reapply);
    co_await Delay(millisecondsBeforeVoiceJoin);
    // A failed join clears the flag, so that a later start message can try again.
    hasBegunToJoin_ = co_await JoinToVoiceChat(ToLower(matchId));
    Reapply();
}

Task<bool> VoiceChatPresenter::JoinToVoiceChat(std::string matchId) {
    try {
        for (int attempt = 1; scene.Voice(); ++attempt) {
            if (co_await scene.Voice()->Join(ToText(scene.Me()), matchId)) co_return true;
            // Leaves before the delay, so that no pause follows the last attempt.
            if (attempt == voiceJoinAttempts) break;
            co_await Delay(millisecondsBetweenVoiceJoins);
        }
    } catch (const Error& failure) {
        // An Error ends the attempts at once, since the try block encloses the whole loop; the
        // caller gets the same false as after three refusals.
        Log::Warning("[voice chat presenter] the match goes on without voice: {0}", failure.what());
    }
    co_return false;
}

// A player who returns has a new voice id, and a notice need not name the others.
void VoiceChatPresenter::MergeVoiceIds(const VoiceIds& voiceIds) {
    for (const auto& voice : voiceIds) voiceIds_[voice.playerId] = voice;
    // The whole merged map is sent, not just the notice: with players 1, 2 and 3 known and a
    // notice for 2, the list holds the new entry of 2 and the old ones of 1 and 3.
    VoiceIds all;
    for (const auto& [player, voice] : voiceIds_) all.push_back(voice);
    if (scene.Voice()) scene.Voice()->SetMap(std::move(all));
}

Task<> VoiceChatPresenter::Reapply() {
    const auto apply = [this] {
        scene.Get<AudiblePlayers>().Reapply();
        scene.Get<OwnMicrophone>().Reapply();
    };
    apply();
    co_await Delay(millisecondsForVoicesToSettle);
    apply();
}

// The flag decides only about the microphone. The list replaces the former audible players, so an
// empty one leaves nobody to hear.
void VoiceChatPresenter::LetSpeak(const std::vector<int>& speakers, bool isMyTurn) {
    isMyTurn ? scene.Get<OwnMicrophone>().Open() : MicrophoneOff();
    scene.Get<AudiblePlayers>().UnmuteOnlyThesePlayers(speakers);
}

void VoiceChatPresenter::HandleSingleSpeaker(int speaker) {
    const Seats& seats = scene.Get<Seats>();
    // For the player in seat 4, a turn of 4 opens the microphone unless he is out; a turn of 7
    // closes it and makes 7 heard.
    LetSpeak({speaker}, speaker == seats.Me() && !seats.IsOut(speaker));
}

// His button keeps its state from one of his turns to the next.
void VoiceChatPresenter::HandleGameMasterTurn(int speaker) {
    // This forbids the microphone for everyone, so the game master's permission has to come after
    // it.
    LetSpeak({speaker}, false);
    if (scene.Get<Seats>().AmIGameMaster()) scene.Get<OwnMicrophone>().AllowAsLeft();
}

void VoiceChatPresenter::HandleNightVoice() {
    const Seats& seats = scene.Get<Seats>();
    // The game master listens to the whole Dezaz team without speaking; players of the other sides
    // hear nobody.
    if (seats.AmIGameMaster()) return LetSpeak(GetDezazTeam(), false);
    if (scene.Model().Read<MySideAttribute>().Side != WinnerSide::Dezaz) return Silence();
    std::vector<int> team;
    for (const PlayerRoleDto& mate : scene.Model().Read<MyTeammatesAttribute>().GetTeammates())
        team.push_back(mate.PlayerId);
    // A member who is out still hears his team but cannot speak.
    LetSpeak(team, !seats.IsOut(seats.Me()));
}

void VoiceChatPresenter::Silence() {
    LetSpeak({}, false);
}

void VoiceChatPresenter::MicrophoneOff() {
    scene.Get<OwnMicrophone>().Forbid();
}

std::vector<int> VoiceChatPresenter::GetDezazTeam() const {
    std::vector<int> team;
    for (const auto& [id, role] : scene.Model().Read<PlayersRoleAttribute>().PlayerRoles) {
        if (IsDezaz(role)) team.push_back(id);
    }
    return team;
}

}  // namespace dezaz::match
