/*
 * Stands in for a voice service in tests: some calls change plain public fields that a test can
 * read, and the others do nothing. Join logs the attempt, then clears the mutes and the
 * microphone, so a mute has to be set after joining to count. HeardBy works out from the roster
 * size and the mutes whom a player hears.
 */
#pragma once

#include <set>

#include "realtime/voice/VoiceChat.h"

namespace dezaz::match {

// Remembers what it is told, and like the real services forgets it when the room is entered.
class RecordingVoiceChat final : public Object, public realtime::VoiceChat {
public:
    // Of the seats 0 to 11.
    std::set<int> HeardBy(int me) const {
        std::set<int> heard;
        for (int id = 0; id < 12; ++id) {
            // With a rosterSize of 3, seat 1 muted and me 0, the result is {2}.
            if (id != me && id < rosterSize && !muted.contains(id)) heard.insert(id);
        }
        return heard;
    }

    int rosterSize = 11;
    // How many joins fail before one succeeds: with 1, the first Join returns false and the second
    // true.
    int refusedJoins = 0;
    std::vector<std::string> joins;
    std::vector<realtime::PlayerVoiceChatDto> map;
    std::set<int> muted;
    bool isMicrophoneOn = false;

    Task<bool> Join(std::string logicalId, std::string roomId) override {
        joins.push_back(logicalId + "@" + roomId);
        // A refused join clears these as well.
        muted.clear();
        isMicrophoneOn = false;
        co_return InRoom();
    }
    std::string Id() const override { return {}; }
    bool IsConnected() const override { return true; }
    bool InRoom() const override { return std::ssize(joins) > refusedJoins; }
    Task<> Initialize() override { return {}; }
    void Leave() override {}
    void SetMap(std::vector<realtime::PlayerVoiceChatDto> voices) override { map = std::move(voices); }
    void EnableMicrophone() override { isMicrophoneOn = true; }
    void DisableMicrophone() override { isMicrophoneOn = false; }
    bool IsMicrophoneEnabled() const override { return isMicrophoneOn; }
    void Deafen() override {}
    void UnDeafen() override {}
    void UnDeafenSpecificPlayer(int) override {}
    void SetMutePlayerLocally(int logicalId) override { muted.insert(logicalId); }
    void SetUnMutePlayerLocally(int logicalId) override { muted.erase(logicalId); }
    void Dispose() override {}
};

}  // namespace dezaz::match
