#pragma once

#include <vector>

namespace dezaz::classic {

// The seats that this player has muted for himself. The list is stored, so it outlasts a rejoin; the start of a match
// empties it.
struct MutePlayerLocallyModel {
    void LoadData();
    void SaveData() const;

    // Loads first.
    bool IsPlayerMute(int id);
    void MutePlayer(int id) { mutedPlayerIds.push_back(id); }
    void UnmutePlayer(int id);
    // Saves, and returns the new state.
    bool ChangePlayerMuteState(int id);
    bool GetMutePlayerState(int speakerId, bool isChange);

    std::vector<int> mutedPlayerIds;
};

}  // namespace dezaz::classic
