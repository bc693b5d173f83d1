#pragma once

#include "classic/popups/DialogueOption.h"

namespace dezaz {
class Image;
}

namespace dezaz::classic {

// One of a dialogue's choices, which its first button then confirms.
class TogglePresenter : public DialogueOption {
public:
    void Setup(const ToggleEntity& entity, DialogueCallbackModel model, Handler onChosen);
    ToggleId GetToggleId() const { return toggleId; }

private:
    REFLECTED(TogglePresenter)

    void OnValueChanged(bool isOn);

    Ref<Image> icon;
    ToggleId toggleId = ToggleId::Default;
};

// A kind of bullet, and how many of it are left.
class GunnerTogglePresenter final : public TogglePresenter {
public:
    void Init(int count);

private:
    REFLECTED(GunnerTogglePresenter)

    Ref<Label> txtCount;
};

}  // namespace dezaz::classic
