/*
 * Shows one scenario at a time with its role panel and three speaking times, and stores them when
 * submitted. Setup reads the stored values and shows them at once; each later step goes through
 * ChangeScenario, which locks the arrows until its movement ends. Stepping alone stores nothing,
 * so leaving without SubmitSetting keeps the former values.
 */
#include "meta/friendly/settings/Popup_FriendlyMatchSetting.h"

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/graphics/Effects.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"
#include "meta/friendly/settings/SpeakingTimeCounter.h"

namespace dezaz::meta {

using data::Field;

namespace {

void StoreMatchSettings(int scenario, int turnTime, int challengeTime, int defenceTime) {
    Field<data::FriendlyMatchSettingScenario>().SetValue(scenario);
    Field<data::FriendlyMatchSettingTurnTime>().SetValue(turnTime);
    Field<data::FriendlyMatchSettingChallengeTime>().SetValue(challengeTime);
    Field<data::FriendlyMatchSettingDefenceTime>().SetValue(defenceTime);
}

void TweenFactor(Effect& effect, float to, float seconds) {
    // Starts from the present factor after stopping the running tween, so an interrupted fade goes
    // on without a jump.
    Tweens::KillAll(&effect);
    Tweens::FromTo(&effect, effect.Factor(), to, seconds, [&effect](float factor) { effect.SetFactor(factor); });
}

}  // namespace

REFLECT(Popup_FriendlyMatchSetting, Base(foundation::BasePopup), leftButton, rightButton, scenariosView, scenarioCard,
        rolePanel, defenceTime, turnTime, challengeTime, firstComingSoonScenarioIndex, spacingAmount,
        Operation(OnClickLeftScenarioButton), Operation(OnClickRightScenarioButton), Operation(SubmitSetting))

void Popup_FriendlyMatchSetting::Setup() {
    const int& scenario = Field<data::FriendlyMatchSettingScenario>().value;
    // A stored -1 brings in the defaults: scenario 0 and 45, 20 and 30 seconds.
    if (scenario == -1) StoreMatchSettings(0, /*turnTime=*/45, /*challengeTime=*/20, /*defenceTime=*/30);
    turnTime->SetSeconds(Field<data::FriendlyMatchSettingTurnTime>().value);
    challengeTime->SetSeconds(Field<data::FriendlyMatchSettingChallengeTime>().value);
    defenceTime->SetSeconds(Field<data::FriendlyMatchSettingDefenceTime>().value);
    // A stored scenario that is out of reach falls back to the first.
    currentScenario_ = IsWithinReach(scenario) ? scenario : 0;
    ShowScenario(0);
}

// Needs a role panel as well as a place before the first one coming soon: with 2 panels and that
// index at 3, scenario 2 is refused.
bool Popup_FriendlyMatchSetting::IsWithinReach(int scenario) const {
    return scenario >= 0 && scenario < firstComingSoonScenarioIndex && scenario < std::ssize(rolePanel);
}

void Popup_FriendlyMatchSetting::ChangeScenario(int scenario) {
    constexpr float seconds = 0.3f;
    if (isChangingScenario || !IsWithinReach(scenario)) return;
    // The exchange yields the old index, since the delayed call must switch off the panel that was
    // left.
    SceneObject& formerRoles = rolePanel[std::exchange(currentScenario_, scenario)]->GetObject();
    SetChanging(true);
    ShowScenario(seconds);
    Tweens::DelayedCall(this, seconds, [this, &formerRoles] {
        SetChanging(false);
        formerRoles.SetActive(false);
    });
}

void Popup_FriendlyMatchSetting::ShowScenario(float seconds) {
    constexpr float chosenScale = 1.25f;
    // With a spacing of 130, scenario 2 puts the strip at -260.
    Tweens::AnchoredMoveX(*scenariosView, -spacingAmount * currentScenario_, seconds);
    rolePanel[currentScenario_]->SetActive(true);
    for (int index = 0; index < std::ssize(scenarioCard); ++index) {
        const bool isChosen = index == currentScenario_;
        Tweens::Scale(scenarioCard[index]->GetObject(), isChosen ? chosenScale : 1.f, seconds);
        TweenFactor(*scenarioCard[index], isChosen ? 0 : 1, seconds);
        // Cards may outnumber role panels. The panels fade four times as long, 1.2 s for a step of
        // 0.3 s.
        if (index < std::ssize(rolePanel)) TweenFactor(*rolePanel[index], isChosen ? 0 : 1, 4 * seconds);
    }
}

void Popup_FriendlyMatchSetting::SetChanging(bool isChanging) {
    isChangingScenario = isChanging;
    leftButton->SetInteractable(!isChanging);
    rightButton->SetInteractable(!isChanging);
}

void Popup_FriendlyMatchSetting::SubmitSetting() {
    StoreMatchSettings(currentScenario_, turnTime->Seconds(), challengeTime->Seconds(), defenceTime->Seconds());
    Dismiss();
}

}  // namespace dezaz::meta
