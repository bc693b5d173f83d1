#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class DissolveEffect;
class ToneEffect;
}  // namespace dezaz

namespace dezaz::meta {

class SpeakingTimeCounter;

// The scenario and the speaking times that the player wishes for. They are kept on the device; no match reads them.
class Popup_FriendlyMatchSetting final : public foundation::BasePopup {
public:
    void Setup();
    // Both do nothing while a change is still moving.
    void OnClickLeftScenarioButton() { ChangeScenario(currentScenario_ - 1); }
    void OnClickRightScenarioButton() { ChangeScenario(currentScenario_ + 1); }

private:
    REFLECTED(Popup_FriendlyMatchSetting)

    bool IsWithinReach(int scenario) const;
    void ChangeScenario(int scenario);
    void ShowScenario(float seconds);
    void SetChanging(bool isChanging);
    void SubmitSetting();

    Ref<Button> leftButton, rightButton;
    Ref<SceneObject> scenariosView;
    // One of each for every scenario.
    std::vector<Ref<ToneEffect>> scenarioCard;
    std::vector<Ref<DissolveEffect>> rolePanel;
    Ref<SpeakingTimeCounter> defenceTime, turnTime, challengeTime;
    int firstComingSoonScenarioIndex = 0;
    float spacingAmount = 130;

    int currentScenario_ = 0;
    bool isChangingScenario = false;
};

}  // namespace dezaz::meta
