#include "devtools/ingame/DevTools.h"
#include "match/scene/SFXViewManager.h"

namespace dezaz::devtools {
namespace {

using namespace match;

void AddSoundTools(DevOptionRegistry& options, SFXViewManager& sounds) {
    using enum SoundTypeAssetUniqueIdentifier;
    options.Add("Play Background Sound", {}, [&sounds] { sounds.PlayBackGroundSound(MainMenuBGMSoundAsset); });
    options.Add("Play SFX Sound", {}, [&sounds] { sounds.PlaySound(SFXSoundLayers::SFXLayer); });
    options.Add("play UI Sound", {}, [&sounds] { sounds.PlayUISound(ButtonClick); });
    options.Add("play Multiple Sound", {}, [&sounds] { sounds.PlayMultipleSound({}); });
}

}  // namespace

void AddPanelTools(DevOptionRegistry& options, MatchScene& scene) {
    AddSoundTools(options, scene.Get<SFXViewManager>());
    options.AddMain("Reconnect", {"ip", "port"},
                    [&scene](std::string ip, int port) { scene.Server().Connect(ip, port); });
}

}  // namespace dezaz::devtools
