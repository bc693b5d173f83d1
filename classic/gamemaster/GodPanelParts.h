#pragma once

#include "classic/model/Enums.h"
#include "data/services/widgets/BasePresenter.h"
#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class CanvasGroup;
}

namespace dezaz::classic {

// One of the game master's two panels, which slide in from below.
class GodPanelPresenter final : public data::BasePresenter {
public:
    void SetShown(bool isShown);

    // Where the board of his target stands.
    Ref<SceneObject> infoBoard;

private:
    REFLECTED(GodPanelPresenter)

    bool isShowPanel = false;
    Tween slide_;
};

// The button of one ability, or of a menu of them.
class GodAbilityPresenter final : public data::BasePresenter {
public:
    void SetUsable(GodState state, bool isTargetSpeaking);

private:
    REFLECTED(GodAbilityPresenter)

    // Every ability can be used on a normal day.
    bool onBlindDay = false;
    bool inDefense = false;
    bool onSpeakerOnly = false;
};

// The two kinds of warning, or of kick, which unfold above their button.
class GodSubMenu final : public Component {
public:
    void Close() { SetOpen(false); }

private:
    REFLECTED(GodSubMenu)

    void OnPressed() { SetOpen(!isOpen); }
    void SetOpen(bool open);

    Ref<SceneObject> contentTransform;
    bool isOpen = false;
};

}  // namespace dezaz::classic
