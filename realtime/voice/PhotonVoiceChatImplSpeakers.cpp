/*
 * Keeps one speaker for each user id and the mutes that apply to it. A newly linked speaker takes
 * over the mute state recorded so far and stays until its user leaves, the room is left or a newer
 * speaker takes its place. Update polls who is speaking while in a room and reports the changes.
 * Loops that remove speakers or send events run over a copy of the map, since the map may change
 * meanwhile.
 */
#include <algorithm>

#include "engine/audio/AudioOutput.h"
#include "engine/base/Log.h"
#include "engine/loop/Time.h"
#include "realtime/voice/PhotonVoiceChatImpl.h"

namespace dezaz::realtime {
namespace {

constexpr float shortestSpeakingPoll = 0.05f;

}  // namespace

// A speaker without a user id goes under one fixed key, so at most one such speaker is kept. An
// older speaker under the same key is stopped and destroyed first.
void PhotonVoiceChatImpl::HandleSpeakerLinked(Speaker* speaker) {
    const std::string key = speaker->UserId().empty() ? "<null-user>" : speaker->UserId();
    RemoveSpeakerForUser(key);
    speakersByActor[key] = speaker;
    Log::Info("[VoiceChat] Speaker registered for {0} (Dictionary Count: {1})", key, speakersByActor.size());
    if (AudioSource* source = speaker->Source()) {
        source->SetSpatialBlend(useSpatialAudio ? 1 : 0);
        source->SetDistances(spatialMinDistance, spatialMaxDistance);
    } else {
        Log::Warning("[VoiceChat] No AudioSource found on Speaker for {}", key);
    }
    speaker->SetMuted(mutes_.Mutes(key));
    if (deafness_.Mutes(key)) speaker->StopPlayback();
}

void PhotonVoiceChatImpl::RemoveSpeakerForUser(const std::string& userId) {
    if (Speaker* speaker = SpeakerOf(userId)) {
        speaker->StopPlayback();
        speaker->GetObject().Destroy();
    }
    speakersByActor.erase(userId);
    // Otherwise the mark of a player who drops out in mid-sentence would stay on.
    const auto state = speakingStateByUser.extract(userId);
    // The entry is out of the map before the event, so a listener may change the map. A user last
    // seen silent causes no event.
    if (state && state.mapped()) OnPlayerSpeakingChanged.Emit(state.key(), false);
}

void PhotonVoiceChatImpl::PruneDeadSpeakers() {
    for (const auto& [userId, speaker] : std::map(speakersByActor)) {
        if (!speaker) RemoveSpeakerForUser(userId);
    }
}

void PhotonVoiceChatImpl::ForgetSpeakers() {
    for (const auto& [userId, speaker] : std::map(speakersByActor)) RemoveSpeakerForUser(userId);
}

Speaker* PhotonVoiceChatImpl::SpeakerOf(const std::string& userId) const {
    const auto found = speakersByActor.find(userId);
    return found == speakersByActor.end() ? nullptr : found->second.Get();
}

void PhotonVoiceChatImpl::Update() {
    if (!InRoom() || Time::RealNow() < nextSpeakingStatePollTime) return;
    // With an interval of 0.15 a look at 10.00 makes the next one due at 10.15; an interval of 0
    // is raised to 0.05.
    nextSpeakingStatePollTime = Time::RealNow() + std::max(speakingStatePollInterval, shortestSpeakingPoll);
    RefreshSpeakingStates();
}

void PhotonVoiceChatImpl::RefreshSpeakingStates() {
    PruneDeadSpeakers();
    for (const auto& [userId, speaker] : std::map(speakersByActor)) {
        // A listener may have left the room meanwhile.
        if (!SpeakerOf(userId)) continue;
        const bool isPlaying = speaker->IsPlaying();
        const auto [state, isNew] = speakingStateByUser.try_emplace(userId, isPlaying);
        // A new user is reported at once, even when silent. After that, looks that give true,
        // true, false send nothing for the repeated true and one event for the false.
        if (std::exchange(state->second, isPlaying) != isPlaying || isNew)
            OnPlayerSpeakingChanged.Emit(userId, isPlaying);
    }
}

// Asks the speaker itself and not the polled state, so the answer can be ahead of the last event.
bool PhotonVoiceChatImpl::IsPlayerSpeaking(const std::string& logicalId) {
    PruneDeadSpeakers();
    const Speaker* speaker = SpeakerOf(logicalId);
    return speaker && speaker->IsPlaying();
}

void PhotonVoiceChatImpl::SetMutePlayerLocally(int logicalId) {
    SetMutedLocally(ToText(logicalId), true);
}

void PhotonVoiceChatImpl::SetUnMutePlayerLocally(int logicalId) {
    SetMutedLocally(ToText(logicalId), false);
}

void PhotonVoiceChatImpl::SetMutedLocally(const std::string& logicalId, bool muted) {
    const char* verb = muted ? "mute" : "unmute";
    // Recorded before the speaker is looked up, so that a player whose speaker is not linked yet
    // gets it in HandleSpeakerLinked.
    mutes_.Set(logicalId, muted);
    Speaker* speaker = SpeakerOf(logicalId);
    if (!speaker) return Log::Warning("[PhotonVoiceChat] Speaker {} not found to {}.", logicalId, verb);
    speaker->SetMuted(muted);
    Log::Info("client {} has been {}d", logicalId, verb);
}

// Goes further than unmuting: after Deafen, SetUnMutePlayerLocally(7) leaves the playback of
// player 7 stopped, while this starts it again.
void PhotonVoiceChatImpl::UnDeafenSpecificPlayer(int logicalId) {
    mutes_.Set(ToText(logicalId), false);
    deafness_.Set(ToText(logicalId), false);
    Speaker* speaker = SpeakerOf(ToText(logicalId));
    if (!speaker) return Log::Warning("[VoiceChat] UnDeafenSpecificPlayer: logicalId={} not found in map.", logicalId);
    speaker->StartPlayback();
    speaker->SetMuted(false);
}

void PhotonVoiceChatImpl::Deafen() {
    // Marks everyone in both lists, so that speakers linked later are silent too.
    mutes_.SetAll(true);
    deafness_.SetAll(true);
    for (const auto& [userId, speaker] : speakersByActor) {
        if (!speaker) continue;
        speaker->StopPlayback();
        speaker->SetMuted(true);
    }
    Log::Info("try to deafen all speakers");
}

void PhotonVoiceChatImpl::UnDeafen() {
    // Also drops the mutes that were set for single players.
    mutes_ = deafness_ = {};
    for (const auto& [userId, speaker] : speakersByActor) {
        if (!speaker) continue;
        speaker->StartPlayback();
        speaker->SetMuted(false);
    }
    Log::Info("try to undeafen all speakers");
}

void PhotonVoiceChatImpl::SetOutputVolume(float volume01) {
    AudioOutput::Get().SetVolume(volume01);
}

}  // namespace dezaz::realtime
