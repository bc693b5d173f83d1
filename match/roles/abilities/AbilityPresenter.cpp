/*
 * Gives the ability presenters their countdown window, their popup opening and the header text
 * that follows a sent request.
 */
#include "match/roles/abilities/AbilityPresenter.h"

#include "match/roles/abilities/RoleActionsResultsTexts.h"

namespace dezaz::match {

// Any state but the three night parts gives an empty window, from which the popup gets no
// countdown.
PopupWindow AbilityPresenter::WindowOf(GameplayState nightPart) const {
    switch (nightPart) {
        case NightPartOneState: return Model().Read<NightPartOneAttribute>();
        case NightPartTwoState: return Model().Read<NightPartTwoAttribute>();
        case NightPartThreeState: return Model().Read<NightPartThreeAttribute>();
        default: return {};
    }
}

GameplayPopupView& AbilityPresenter::Open(GameplayPopupView& popup, GameplayState cleanedWith) const {
    popup.OpenPopup();
    scene.Ui().RegisterViewToGetClean(cleanedWith, &popup);
    return popup;
}

void AbilityPresenter::Acknowledge(const Task<>& sending, const std::type_info& told, int target,
                                   std::optional<Sound> sound) const {
    // Looks at the task as it stands now and waits for nothing, so only a failure already known
    // holds back the header and the sound.
    if (sending.HasFailed()) return;
    Header().SetTitle(RoleActionsResultsTexts::GetTargetedAbilityResultText(told, target));
    if (sound) Play(*sound);
}

}  // namespace dezaz::match
