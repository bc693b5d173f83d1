#pragma once

#include <map>
#include <vector>

#include "engine/async/Task.h"
#include "match/bootstrap/MatchPresenter.h"
#include "realtime/voice/PlayerVoiceChatDto.h"

namespace dezaz::match {

// Takes the player into the match's voice room, and says in each phase whether he may speak and whom he hears.
//
// The voice services forget both when somebody enters the room. So the wanted state is kept, in OwnMicrophone and
// AudiblePlayers, and applied again then.
class VoiceChatPresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;

    void Listen(Handlers& handlers) override;

    // Tells whether the room was entered.
    Task<bool> JoinToVoiceChat(std::string matchId);

private:
    using VoiceIds = std::vector<realtime::PlayerVoiceChatDto>;

    Task<> JoinToChatRoom(std::string matchId, std::vector<int> roster, VoiceIds voiceIds);
    void MergeVoiceIds(const VoiceIds& voiceIds);
    Task<> Reapply();

    void LetSpeak(const std::vector<int>& speakers, bool isMyTurn);
    void HandleSingleSpeaker(int speaker);
    void HandleGameMasterTurn(int speaker);
    void HandleNightVoice();
    void Silence();
    void MicrophoneOff();
    std::vector<int> GetDezazTeam() const;

    std::map<int, realtime::PlayerVoiceChatDto> voiceIds_;
    bool hasBegunToJoin_ = false;
};

}  // namespace dezaz::match
