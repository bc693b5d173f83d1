/*
 * Keeps a value as an index into the options and the caption in step with it, and rebuilds the
 * list's rows at each opening. Both a row's tap and SetValue() pass through
 * SetValueWithoutNotify(), which does the clamping, and onValueChanged is raised only from
 * SetValue().
 */
#include "engine/ui/widgets/Dropdown.h"

#include <algorithm>

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"

namespace dezaz {

REFLECT(Dropdown, Base(Control), options_, value_, caption_, list_, option_, onValueChanged, Operation(Close))

void Dropdown::SetOptions(std::vector<std::string> options) {
    options_ = std::move(options);
    Close();
    SetValueWithoutNotify(value_);
}

void Dropdown::SetValue(int value) {
    const int before = value_;
    SetValueWithoutNotify(value);
    if (value_ != before) onValueChanged.Emit(value_);
}

void Dropdown::SetValueWithoutNotify(int value) {
    // The outer max comes last because no options give an upper bound of -1, which must end as 0.
    // With three options, 5 becomes 2.
    value_ = std::max(0, std::min(value, static_cast<int>(options_.size()) - 1));
    caption_->SetText(options_.empty() ? "" : options_[value_]);
}

bool Dropdown::IsOpen() const {
    return list_->IsActiveSelf();
}

void Dropdown::Open() {
    SceneObject& rows = *option_->GetObject().Parent();
    for (SceneObject* row : rows.Children()) {
        if (row != &option_->GetObject()) row->Destroy();
    }
    for (int index = 0; index < static_cast<int>(options_.size()); ++index) {
        SceneObject& row = *Instantiate(option_->GetObject(), &rows);
        row.GetComponentInChildren<Label>()->SetText(options_[index]);
        row.GetComponent<Button>()->SetListener(this, [this, index] {
            // Closed first, so that a listener of onValueChanged already finds the list shut.
            Close();
            SetValue(index);
        });
        row.SetActive(true);
    }
    list_->SetActive(true);
}

void Dropdown::Close() {
    list_->SetActive(false);
}

void Dropdown::OnPointerClick(PointerEvent&) {
    if (!AcceptsInput()) return;
    AnnounceTap();
    IsOpen() ? Close() : Open();
}

void Dropdown::OnEnabled() {
    Close();
    SetValueWithoutNotify(value_);
}

}  // namespace dezaz
