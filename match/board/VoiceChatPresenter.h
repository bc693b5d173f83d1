#pragma once

#include "match/bootstrap/LoggerUnityImplementation.h"
#include "match/bootstrap/SharedGameModelInitializer.h"
#include "realtime/voice/VoiceChat.h"

namespace dezaz::match {

// Takes the player into the voice room of a match that has started.
class VoiceChatPresenter final : public Object {
public:
    VoiceChatPresenter(realtime::VoiceChat& voiceChat, GameModel& gameModel, LoggerUnityImplementation logger);

    // Ends with the microphone off, and tells whether the room was entered.
    Task<bool> JoinMatchRoom(int logicalId, std::string matchId, std::vector<realtime::PlayerVoiceChatDto> players);

private:
    Ref<realtime::VoiceChat> voiceChat_;
    Ref<GameModel> gameModel_;
    LoggerUnityImplementation logger_;
};

}  // namespace dezaz::match
