#pragma once

#include "match/board/views/ShownOrHiddenView.h"

namespace dezaz {
class Image;
}  // namespace dezaz

namespace dezaz::match {

// Covers the player's footer with one of the game master's two panels:  scene.Get<GameMasterFooterView>()
class GameMasterFooterView final : public ShownOrHiddenView {
public:
    void ShowAbilityMode() { ShowMode(*abilityPanelViewPlacement, "bottomBar"); }
    void ShowSpeechMode() { ShowMode(*speakPanelViewPlacement, "speakingBottomBar"); }
    SceneObject& GetViewPlacementForAbilityPanel() const { return *abilityPanelViewPlacement; }
    SceneObject& GetViewPlacementForSpeakPanel() const { return *speakPanelViewPlacement; }

private:
    REFLECTED(GameMasterFooterView)
    void ShowMode(SceneObject& placement, std::string_view skin);

    Ref<SceneObject> abilityPanelViewPlacement;
    Ref<SceneObject> speakPanelViewPlacement;
    Ref<Image> footerBackgroundImage;
};

}  // namespace dezaz::match
