/*
 * Shows one of two footer panels, together with the background skin that goes with it.
 */
#include "match/board/footer/GameMasterFooterView.h"

#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::match {

REFLECT(GameMasterFooterView, Base(ShownOrHiddenView), abilityPanelViewPlacement, speakPanelViewPlacement,
        footerBackgroundImage)

void GameMasterFooterView::ShowMode(SceneObject& placement, std::string_view skin) {
    footerBackgroundImage->SetSkin(skin);
    // Comparing addresses turns on the placement that was passed and turns off the other, so the
    // two never show together.
    abilityPanelViewPlacement->SetActive(abilityPanelViewPlacement == &placement);
    speakPanelViewPlacement->SetActive(speakPanelViewPlacement == &placement);
    Show();
}

}  // namespace dezaz::match
