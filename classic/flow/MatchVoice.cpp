/*
 * Passes what the match wants of voice chat on to the voice service, which is looked up once, in
 * the constructor. Calls that need the service first test that it was found and otherwise do
 * nothing, so callers need no test of their own. SetupVoiceChat joins a room and picks the first
 * state of hearing from the phase. After that, hearing and talking are switched separately, and
 * ActivateVoiceWhen combines the two by a rule about the local player's seat.
 */
#include "classic/flow/MatchVoice.h"

#include "classic/commands/CommandChecker.h"
#include "classic/model/GameModel.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/voice/IVoiceChatService.h"

namespace dezaz::classic {

MatchVoice::MatchVoice(GameModel& model)
    : gameModel(model), voiceSystem(foundation::ServiceLocator::TryFind<realtime::IVoiceChatService>()) {
    if (!voiceSystem) Log::Warning("could not find Voice System ");
}

void MatchVoice::CreateRoom(Callback<const std::string&> onCreateRoomComplete) {
    if (voiceSystem) voiceSystem->CreateRoom(std::move(onCreateRoomComplete));
}

void MatchVoice::SetupVoiceChat(const std::string& roomId) {
    // Stored before the early return, so a snapshot taken here names the room even if this client
    // cannot join it.
    voiceChatRoomId = roomId;
    // Joining the placeholder would put the players of all such matches into one room.
    if (!voiceSystem || roomId == noRoom) return;
    const GameStates phase = gameModel.Checker().GetCurrentGameState();
    Log::Info("Current Game State => {}", EnumName(phase));
    // Whoever joins in DaySpeaking or DefenseSpeaking hears at once; joining in another phase
    // starts deaf until Undeafen is called.
    const bool joinDeaf = phase != GameStates::DaySpeaking && phase != GameStates::DefenseSpeaking;
    voiceSystem->JoinRoom(roomId, joinDeaf, [] { Log::Info("Joined Voice Room Successfully"); });
}

void MatchVoice::SetTalkAbilityActive(bool state) {
    if (!voiceSystem) return;
    state ? ActivateTalkAbility() : DeactivateTalkAbility();
    Log::Info(state ? "Start Talk" : "Stop Talk");
}

void MatchVoice::ActivateTalkAbility() {
    if (voiceSystem) voiceSystem->ActivateUserTalkAbility();
}

void MatchVoice::DeactivateTalkAbility() {
    if (voiceSystem) voiceSystem->DeactivateUserTalkAbility();
}

void MatchVoice::MakeEveryoneHear() {
    if (voiceSystem) voiceSystem->Undeafen();
}

void MatchVoice::MakeEveryoneDeaf() {
    if (voiceSystem) voiceSystem->Deafen();
}

void MatchVoice::CheckOtherVoiceAtNight() {
    ActivateVoiceWhen([this](int seat) { return gameModel.playerController.IsDezaz(seat); });
}

void MatchVoice::ActivateVoiceWhen(const std::function<bool(int)>& predicate) {
    if (!voiceSystem) return;
    const PlayerController& players = gameModel.playerController;
    // The predicate is asked only about a seat that is still in the game, so it need not handle a
    // player who is out.
    if (!Contains(players.GetInGamePlayerIds(), players.myId) || !predicate(players.myId)) return MakeEveryoneDeaf();
    MakeEveryoneHear();
    ActivateTalkAbility();
}

}  // namespace dezaz::classic
