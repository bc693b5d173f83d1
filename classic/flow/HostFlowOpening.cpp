/*
 * Opens the match on the host: setup with or without a voice room, dealing the roles and last
 * moves, a round of talk, and the introduction night. The room callback and a timer compete in
 * SetupGame, and SendSetup lets only the first through. The talk is a loop in which each finished
 * voice turn returns to CheckBlindVoiceChat until the queue is empty.
 */
#include "classic/flow/HostFlow.h"

#include "classic/commands/Payloads.h"
#include "classic/flow/MatchAnalytics.h"
#include "engine/async/Task.h"
#include "engine/async/Waits.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"

namespace dezaz::classic {
namespace {

// How long the setup waits for a voice room before the match goes on without one.
constexpr float voiceRoomPatienceSeconds = 20;

Task<> CallAfter(float seconds, Action action) {
    co_await RealSeconds(seconds);
    action();
}

}  // namespace

void HostFlow::SetupGame() {
    // Used both at once, when there is no voice service, and later by the timer, when the room
    // takes too long.
    const Action goOnWithoutVoice = Bind(this, [this] { SendSetup(std::string(MatchVoice::noRoom)); });
    if (!voice.IsAvailable()) {
        Log::Info("[CommandFlow] There is no voice service; the match starts without voice");
        return goOnWithoutVoice();
    }
    NoteMatchStart(this);
    voice.CreateRoom(Bind(this, &HostFlow::SendSetup));
    (void)CallAfter(voiceRoomPatienceSeconds, goOnWithoutVoice);
}

void HostFlow::SendSetup(const std::string& roomId) {
    // Lets the setup go out once. If the room arrives after 5 seconds, the timer finds the flag
    // set at 20 and does nothing; a room arriving after 25 seconds is ignored in the same way.
    if (std::exchange(hasSentSetup_, true)) return;
    SetupGameCommandData setup = {
        .users = players.GetUsersData(), .playersData = gameModel.GetInMatchUsersData(), .roomId = roomId};
    // This pointer leads into setup.playersData, so the id is copied before setup is moved away.
    // Without a game master it is null and godId keeps its default.
    const realtime::PlayerData* god =
        FindIf(setup.playersData, [](const realtime::PlayerData& player) { return player.userId == gameMasterSeat; });
    if (god) setup.godId = god->uuid;
    Send(std::move(setup));
}

void HostFlow::StartGame() {
    // Stored in the member as well as sent, because HandleDayAnnouncement later builds its
    // speakers from it.
    whoCanSpeak = WhoCanSpeak(players.RegenerateFirstSpeakerId());
    Send(StartGameCommandData{.playerRoles = gameModel.roleCardController.ShuffleAvailableRoles(),
                              .whoCanSpeak = whoCanSpeak,
                              .shuffledLastMoves = players.lastMoveModel.Shuffle()});
}

void HostFlow::InitBlindVoiceSpeakers() {
    // The first speaker is chosen anew here, so the order sent by StartGame does not carry over to
    // this talk.
    whoCanSpeak = WhoCanSpeak(players.RegenerateFirstSpeakerId());
    players.InQueuePlayerList = UpdateRemainSpeakersIfGodExists(whoCanSpeak);
    CheckBlindVoiceChat();
}

void HostFlow::CheckBlindVoiceChat() {
    ClearTimeout();
    // An empty queue closes the talk and starts the introduction night. Otherwise onCompleteVoice
    // is set before the voice is activated, so the end of the turn finds its way back here.
    if (players.PeekNextInQueue(false) == nobody) {
        EndTurns();
        return StartIntroNight();
    }
    hasFirstSpoken = true;
    onCompleteVoice = FlowStep::CheckBlindVoiceChat;
    ActivateVoiceBlind();
}

void HostFlow::ActivateVoiceBlind() {
    // Must come before the payload is built, so that remainSpeakers shows the queue as this call
    // leaves it.
    currentSpeakerId = players.GetInQueuePlayer(true);
    Send(ActivateVoiceNoChallengeCommandData{.currentSpeakerId = currentSpeakerId,
                                             .remainSpeakers = players.InQueuePlayerList,
                                             .utcNow = Now(),
                                             .firstSpeakerId = firstSpeakerId});
}

void HostFlow::StartIntroNight() {
    Send(HandleIntroNightCommandData{.playerRoles = gameModel.roleCardController.GetRoleTypes(),
                                     .utcNow = Now(),
                                     .nightTime = gameModel.Config().timersConfig.IntroNightLength()});
}

void HostFlow::WaitForIntroNightAction() {
    Send(WaitForIntroNightActionCommandData{.playerRoles = gameModel.roleCardController.GetRoleTypes(),
                                            .utcNow = Now(),
                                            .nightTime = gameModel.Config().timersConfig.IntroNightLength()});
}

void HostFlow::EndOfTheIntroNight() {
    // The curse chosen during the introduction night is read from the stored night actions.
    Send(EndOfTheIntroNightCommandData{.cursedId = rules.GetMurrovaneTargetId(players.nightActionsData)});
    Log::Warning("End Of The Intro Night: {}", Now());
}

}  // namespace dezaz::classic
