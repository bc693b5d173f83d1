/*
 * Gives kept widgets an immediate-mode interface. Each LateUpdate() runs OnGui(), in which every
 * draw call takes the next child of the innermost open container through Next(), and End() drops
 * the children that this frame did not use. An event of a button or text field only notes its
 * widget in worked_, which the matching draw call of the next OnGui() reports.
 */
#include "engine/ui/widgets/ImmediateGui.h"

#include "engine/graphics/Label.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/ScrollView.h"
#include "engine/ui/widgets/TextInput.h"

namespace dezaz {
namespace {

// Taking the child from its parent lowers the count that the loop tests, so it comes before
// Destroy().
void DropChildrenFrom(SceneObject& container, int first) {
    while (container.ChildCount() > first) {
        SceneObject& child = *container.Children().back();
        child.SetActive(false);
        child.SetParent(nullptr);
        child.Destroy();
    }
}

}  // namespace

void ImmediateGui::DrawLabel(const std::string& text) {
    Next("GuiLabel").GetComponent<Label>()->SetText(text);
}

bool ImmediateGui::DrawButton(const std::string& text) {
    SceneObject& widget = Next("GuiButton");
    widget.GetComponentInChildren<Label>()->SetText(text);
    return WasWorked(widget);
}

std::string ImmediateGui::DrawTextField(const std::string& text) {
    SceneObject& widget = Next("InputField");
    TextInput& input = *widget.GetComponent<TextInput>();
    // The caller's text is written back except right after an edit, when it is older than what the
    // player typed.
    if (!WasWorked(widget)) input.SetTextWithoutNotify(text);
    return input.Text();
}

void ImmediateGui::BeginRow() {
    levels_.push_back({&Next("GuiRow")});
}

void ImmediateGui::BeginScroll(float height) {
    SceneObject& widget = Next("ScrollList");
    widget.GetTransform().SetOwnLength(1, height);
    levels_.push_back({&widget.GetComponent<ScrollView>()->Content()});
}

void ImmediateGui::End() {
    Expect(!levels_.empty(), "End without a Begin");
    DropChildrenFrom(*levels_.back().container, levels_.back().used);
    levels_.pop_back();
}

void ImmediateGui::OnDisabled() {
    if (panel_) panel_->Destroy();
    panel_ = nullptr;
}

void ImmediateGui::LateUpdate() {
    if (!panel_) panel_ = Instantiate(Template::Find("GuiPanel"), nullptr);
    const Ref<SceneObject> rows = panel_->Find("rows");
    levels_ = {{rows}};
    OnGui();
    while (!levels_.empty()) End();
    // Cleared after OnGui(), so one tap is reported in one frame only.
    worked_ = nullptr;
    rows->SetActive(rows->ChildCount() > 0);
}

SceneObject& ImmediateGui::Next(const std::string& kind) {
    Expect(!levels_.empty(), "Widgets can only be drawn inside OnGui");
    SceneObject& container = *levels_.back().container;
    const int index = levels_.back().used++;
    if (index < container.ChildCount() && container.Children()[index]->Name() == kind)
        return *container.Children()[index];

    // Kinds are matched by position: after label, button, label, a frame that draws label, label
    // drops both the old button and the label behind it.
    DropChildrenFrom(container, index);
    SceneObject& widget = *Instantiate(Template::Find(kind), &container);
    widget.SetName(kind);
    const auto note = [this, &widget](auto&&...) { worked_ = &widget; };
    if (auto* button = widget.GetComponent<Button>()) button->onClick.Connect(this, note);
    if (auto* input = widget.GetComponent<TextInput>()) input->onValueChanged.Connect(this, note);
    return widget;
}

}  // namespace dezaz
