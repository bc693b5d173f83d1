/*
 * Declares a scene component that owns one instance of a voice template and reads its state from
 * that instance's connection and recorder. While those references are empty, it reports no
 * connection, no room and no live microphone. Calls about a player take his logical id, and what
 * they set is kept in two lists, so that it also reaches a speaker that is linked later.
 */
#pragma once

#include "realtime/voice/VoiceChat.h"
#include "realtime/voice/client/ConnectAndJoin.h"
#include "realtime/voice/client/MuteList.h"

namespace dezaz::realtime {

// The voice chat on the room-and-speaker service, where a player's user id is the logical id he joined with. It keeps
// its recorder the only live one of the scene.
class PhotonVoiceChatImpl final : public Component, public VoiceChat {
public:
    std::string Id() const override { return id_; }
    bool IsConnected() const override { return voiceConnection && voiceConnection->Link().IsConnected(); }
    bool InRoom() const override { return voiceConnection && voiceConnection->Link().InRoom(); }
    // False while the application is paused, although isMicEnabled still holds the wish: the pause
    // only turns transmission off.
    bool IsMicrophoneEnabled() const override { return isMicEnabled && recorder && recorder->transmitEnabled; }
    // User ids are the logical ids here, so no map between them is needed.
    void SetMap(std::vector<PlayerVoiceChatDto>) override {}

    Task<> Initialize() override;
    Task<bool> Join(std::string logicalId, std::string roomId) override;
    void Leave() override;
    void EnableMicrophone() override;
    void DisableMicrophone() override;
    void Deafen() override;
    void UnDeafen() override;
    void UnDeafenSpecificPlayer(int logicalId) override;
    void SetMutePlayerLocally(int logicalId) override;
    void SetUnMutePlayerLocally(int logicalId) override;
    void SetMutedLocally(const std::string& logicalId, bool muted) override;
    void Dispose() override;

    // Sets the volume of the audio output as a whole, not of single speakers.
    void SetOutputVolume(float volume01);
    bool IsPlayerSpeaking(const std::string& logicalId);

    Template desiredPrefab;
    Template speakerPrefab;
    bool useSpatialAudio = false;
    float spatialMinDistance = 1.5f;
    float spatialMaxDistance = 25;
    // In seconds; values below 0.05 are raised to that.
    float speakingStatePollInterval = 0.15f;

private:
    void Update() override;
    void OnApplicationPause(bool paused) override { HandleApplicationPauseState(paused); }
    void OnApplicationFocus(bool focused) override { HandleApplicationPauseState(!focused); }

    void ApplyVoiceConnectionSettings();
    void ListenToService();
    Task<> LeaveCurrentRoomBeforeJoin(std::string nextRoomName);
    bool FinishJoin(const VoiceAnswer& answer);

    void PreConnectCleanupRecorders();
    void EnsureSingleRecorder();
    void EnsureRecorderRecording();
    void StopTransmitting();
    void HandleApplicationPauseState(bool paused);

    void HandleSpeakerLinked(Speaker* speaker);
    void RemoveSpeakerForUser(const std::string& userId);
    void PruneDeadSpeakers();
    void RefreshSpeakingStates();
    void ForgetSpeakers();
    Speaker* SpeakerOf(const std::string& userId) const;

    Ref<SceneObject> photonPrefab;
    Ref<VoiceConnection> voiceConnection;
    Ref<ConnectAndJoin> connectAndJoin;
    Ref<Recorder> recorder;
    bool isMicEnabled = false;
    // The key is the user id, in spite of the name.
    std::map<std::string, Ref<Speaker>> speakersByActor;
    // What was last seen of each user, so that only changes are reported.
    std::map<std::string, bool> speakingStateByUser;
    double nextSpeakingStatePollTime = 0;
    bool applicationPaused = false;
    // Whether the resume has to open the microphone. Enabling or disabling it during the pause
    // changes this.
    bool wasMicEnabledBeforePause = false;

    std::string id_;
    MuteList mutes_;
    // Those whose playback is stopped, which unmuting alone does not undo.
    MuteList deafness_;
};

}  // namespace dezaz::realtime
