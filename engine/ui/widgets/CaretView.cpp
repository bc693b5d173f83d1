/*
 * Draws a caret and a selection as images over a label, and scrolls the label when its text
 * outgrows it. Show() only stores positions and restarts the blink; each LateUpdate() lays the
 * label out, reads the rectangles from it, scrolls, and then places the marks. The child objects
 * serve as a pool in which the first is the caret.
 */
#include "engine/ui/widgets/CaretView.h"

#include <algorithm>
#include <cmath>

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/loop/Time.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/layout/LayoutElement.h"

namespace dezaz {
namespace {

constexpr float caretWidth = 4;
constexpr float caretBlinkSeconds = 1.06f;
constexpr float selectionAlpha = 0.3f;

}  // namespace

// Beside the label and not below it: some fields hide the label and show the text through another.
CaretView& CaretView::CreateFor(Label& label) {
    SceneObject& object = SceneObject::Create("Caret", label.GetObject().Parent());
    object.AddComponent<LayoutElement>().SetIgnoreLayout(true);
    return object.AddComponent<CaretView>(label);
}

CaretView::CaretView(Label& label) : label_(&label) {}

void CaretView::Show(int caret, int selectionStart, int selectionEnd) {
    caret_ = caret;
    selectionStart_ = selectionStart;
    selectionEnd_ = selectionEnd;
    shownAt_ = Time::RealNow();
}

Rect CaretView::CaretInWorld() const {
    return GetObject().Children().empty() ? Rect() : GetObject().Children().front()->GetTransform().WorldRect();
}

void CaretView::Dismiss() {
    if (label_) ScrollTo({});
    SetEnabled(false);
    GetObject().Destroy();
}

void CaretView::LateUpdate() {
    if (!label_) return;
    Layout::Now(label_->GetObject());
    const TextLayout& layout = label_->Layout();
    Rect caret = layout.CaretRect(caret_);
    caret = {caret.x - caretWidth / 2, caret.y, caretWidth, caret.height};
    KeepInSight(caret);
    GetTransform().SetLocalPosition(label_->GetTransform().LocalPosition() + label_->DrawnRect().Min());

    // Show() resets shownAt_, so the caret is lit for the first 0.53 seconds after it; at 1.3
    // seconds the remainder is 0.24 and it is lit again.
    const bool isLit = std::fmod(Time::RealNow() - shownAt_, caretBlinkSeconds) < caretBlinkSeconds / 2;
    // Mark 0 must stay the caret, as CaretInWorld() reads the first child. Marks left from a
    // longer selection are kept, emptied and made transparent.
    int marks = 0;
    PlaceMark(marks++, caret, isLit ? 1 : 0);
    for (const Rect& piece : layout.SelectionRects(selectionStart_, selectionEnd_))
        PlaceMark(marks++, piece, selectionAlpha);
    while (marks < GetObject().ChildCount()) PlaceMark(marks++, {}, 0);
}

void CaretView::KeepInSight(const Rect& caret) {
    const Rect view = label_->GetTransform().LocalRect(), text = label_->DrawnRect();
    Vec2 scroll;
    for (const int axis : {0, 1}) {
        if (text.Size()[axis] <= view.Size()[axis] + 1) continue;
        const Vec2 low = view.Min() - text.Min(), high = view.Max() - text.Min();
        // With a view 100 wide, text 300 wide from its left edge and a caret at 150 to 154, scroll
        // goes from 0 to 100 - 154 = -54, the least that shows it.
        scroll[axis] = std::min(std::max(scroll_[axis], low[axis] - caret.Min()[axis]), high[axis] - caret.Max()[axis]);
        scroll[axis] = std::clamp(scroll[axis], high[axis] - text.Size()[axis], low[axis]);
    }
    ScrollTo(scroll);
}

void CaretView::ScrollTo(Vec2 scroll) {
    Transform& transform = label_->GetTransform();
    // Adds only the difference, so that scrolling to zero takes back exactly what was added.
    transform.SetAnchoredPosition(transform.AnchoredPosition() + (scroll - std::exchange(scroll_, scroll)));
}

void CaretView::PlaceMark(int index, const Rect& rect, float alpha) {
    if (index == GetObject().ChildCount()) SceneObject::Create("Mark", &GetObject()).AddComponent<Image>();
    SceneObject& mark = *GetObject().Children()[index];
    mark.GetTransform().SetSize(rect.Size());
    mark.GetTransform().SetLocalPosition(rect.Center());
    mark.GetComponent<Image>()->SetColor(label_->GetColor().WithAlpha(alpha));
}

}  // namespace dezaz
