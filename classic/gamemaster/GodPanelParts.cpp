/*
 * Shows, hides and dims the controls of the game master. Panels and sub-menus remember whether
 * they are open and ignore a repeated request. Both are made active before they move, also when
 * closing, because the movement could not be seen otherwise; they are switched off when it ends.
 * The ability buttons remember nothing and are worked out anew from the state at each call.
 */
#include "classic/gamemaster/GodPanelParts.h"

#include <utility>

#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::classic {

namespace {
constexpr float panelSeconds = 0.5f;
}

REFLECT(GodPanelPresenter, Base(Component), infoBoard)
REFLECT(GodAbilityPresenter, Base(Component), onBlindDay, inDefense, onSpeakerOnly)
REFLECT(GodSubMenu, Base(Component), contentTransform, Operation(OnPressed), Operation(Close))

void GodPanelPresenter::SetShown(bool isShown) {
    if (std::exchange(isShowPanel, isShown) == isShown) return;
    SetActive(true);
    // Stops a slide that is still under way, so that two do not pull at the panel at once.
    slide_.Kill();
    slide_ = Sequence(this)
                 .Append(Tweens::AnchoredMoveY(GetObject(), isShown ? 0 : -200, panelSeconds))
                 .Join(Tweens::Fade(GetObject().EnsureComponent<CanvasGroup>(), isShown ? 1 : 0, panelSeconds))
                 .OnComplete([this] { SetActive(isShowPanel); });
}

void GodAbilityPresenter::SetUsable(GodState state, bool isTargetSpeaking) {
    const bool isItsTime = state == GodState::NormalDayGodAbility ||
                           (onBlindDay && state == GodState::BlindDayGodAbility) ||
                           (inDefense && state == GodState::Defense);
    // With inDefense and onSpeakerOnly both set, a button works during Defense only while the
    // target is speaking. An unusable one stays visible but faint and takes no touches.
    const bool isUsable = isItsTime && (isTargetSpeaking || !onSpeakerOnly);
    auto& group = GetObject().EnsureComponent<CanvasGroup>();
    group.SetBlocksTouches(isUsable);
    group.SetAlpha(isUsable ? 1 : 0.35f);
}

void GodSubMenu::SetOpen(bool open) {
    if (std::exchange(isOpen, open) == open) return;
    SceneObject& content = *contentTransform;
    content.SetActive(true);
    // The end of an earlier closing carries its own open value, false, and would hide a menu that
    // has been opened again since.
    Tweens::KillAll(&content);
    Tweens::Scale(content, open ? 1 : 0, panelSeconds).SetEase(Ease::OutQuint).OnComplete([&content, open] {
        content.SetActive(open);
    });
}

}  // namespace dezaz::classic
