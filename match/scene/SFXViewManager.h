#pragma once

#include <set>
#include <vector>

#include "engine/async/Task.h"
#include "engine/base/Signal.h"
#include "match/assets/SoundTypeAssetUniqueIdentifier.h"

namespace dezaz::match {

class MatchScene;
class SoundPlayer;
struct SoundEffectAsset;

// Plays the match's sounds. A task ends when its clips' length has passed, also without a sound card; a sound that
// is missing plays nothing and ends at once.
class SFXViewManager final : public Object {
public:
    using Sound = SoundTypeAssetUniqueIdentifier;

    explicit SFXViewManager(MatchScene& scene) : scene_(scene) {}

    // Stops the menu's music and reads the player's volumes, which hold for the rest of the match.
    void TakeOverFromTheMenu();

    Task<> PlaySFXSound(Sound id);
    void PlayUISound(Sound id);
    void PlayBackGroundSound(Sound id);
    // One after the other. Stopping any channel ends the sequence after its present clip.
    Task<> PlayMultipleSound(const std::vector<Sound>& ids);
    void InterruptSoundPlayer(SFXSoundLayers channel);

    // These play whatever clip the channel holds.
    Task<> PlaySound(SFXSoundLayers channel);
    Task<> PlayLoopSound(SFXSoundLayers channel);

    // For tests and tools: every sound that was asked for.
    Signal<Sound> soundRequested;

private:
    // Puts one of its clips on its channel; false when there is no such sound.
    bool SetSoundConfig(Sound id);
    const SoundEffectAsset* FindSound(Sound id);
    SoundPlayer& Player() const;

    MatchScene& scene_;
    std::set<Sound> reportedMissing_;
};

}  // namespace dezaz::match
