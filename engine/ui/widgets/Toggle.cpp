/*
 * Switches a control on or off and keeps a group down to one lit member. Changes by tap or code
 * meet in Change, which stores the flag, has the group switch off the rest, updates the looks and
 * gives notice last. A group collects its members as they wake or switch on, and searches its
 * children again whenever it needs the list.
 */
#include "engine/ui/widgets/Toggle.h"

#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Glide.h"

namespace dezaz {

REFLECT(Toggle, Base(Control), isOn_, Optional(group_), Optional(whenOn_), Optional(whenOff_), Optional(knob_),
        knobTravel_, onValueChanged, Operation(SetIsOn))
REFLECT(ToggleGroup, Base(Component), allowSwitchOff, Operation(SetAllTogglesOff))

void Toggle::SetIsOn(bool isOn) {
    Change(isOn, Notice::Give);
}

void Toggle::SetIsOnWithoutNotify(bool isOn) {
    Change(isOn, Notice::Withhold);
}

ToggleGroup* Toggle::Group() const {
    return group_ ? group_.Get() : GetObject().GetComponentInParent<ToggleGroup>();
}

void Toggle::OnPointerClick(PointerEvent&) {
    const ToggleGroup* group = Group();
    if (!AcceptsInput() || (isOn_ && group && !group->allowSwitchOff)) return;
    AnnounceTap();
    SetIsOn(!isOn_);
}

void Toggle::OnEnabled() {
    if (ToggleGroup* group = Group()) group->Admit(*this);
    // Puts the knob at its goal before ShowState starts a glide, so waking shows no slide. A
    // travel of 40 means x = 20 when on and -20 when off.
    if (knob_) knob_->GetTransform().SetAnchoredPosition({KnobTarget(), knob_->GetTransform().AnchoredPosition().y});
    ShowState();
}

void Toggle::Change(bool isOn, Notice notice) {
    // Stores the new state before anyone is told; setting the state it already has ends here,
    // without notice.
    if (std::exchange(isOn_, isOn) == isOn) return;
    if (ToggleGroup* group = Group(); group && isOn) {
        group->Admit(*this);
        // The others give their notices before this one does: moving from a to b reports a off,
        // then b on.
        group->SwitchOffOthers(this, notice);
    }
    ShowState();
    if (notice == Notice::Give) onValueChanged.Emit(isOn_);
}

void Toggle::ShowState() {
    for (const Ref<SceneObject>& look : whenOn_) {
        if (look) look->SetActive(isOn_);
    }
    for (const Ref<SceneObject>& look : whenOff_) {
        if (look) look->SetActive(!isOn_);
    }
    if (!knob_) return;
    const Vec2 from = knob_->GetTransform().AnchoredPosition();
    // An unfinished slide would go on moving the knob against the new one.
    sliding_.Stop();
    sliding_ = StartRoutine(Glide(from.x, KnobTarget(), [knob = knob_, from](float x) {
        if (knob) knob->GetTransform().SetAnchoredPosition({x, from.y});
    }));
}

Toggle* ToggleGroup::ActiveToggle() {
    for (const Ref<Toggle>& toggle : Members()) {
        if (toggle->IsOn()) return toggle.Get();
    }
    return nullptr;
}

void ToggleGroup::Admit(Toggle& toggle) {
    if (!Contains(admitted_, &toggle)) admitted_.emplace_back(&toggle);
}

// Toggles below the group count even before they first wake, since screens are set up while hidden.
std::vector<Ref<Toggle>> ToggleGroup::Members() {
    for (Toggle* toggle : GetObject().GetComponentsInChildren<Toggle>(Inactive::Include)) Admit(*toggle);
    // A child that was given another group is admitted above and dropped again here, as are
    // destroyed toggles.
    std::erase_if(admitted_, [this](const Ref<Toggle>& toggle) { return !toggle || toggle->Group() != this; });
    // Returned as a copy, since listeners called during a loop over it may cause further
    // admissions.
    return admitted_;
}

void ToggleGroup::SwitchOffOthers(const Toggle* kept, Toggle::Notice notice) {
    for (const Ref<Toggle>& toggle : Members()) {
        if (toggle && toggle != kept) toggle->Change(false, notice);
    }
}

}  // namespace dezaz
