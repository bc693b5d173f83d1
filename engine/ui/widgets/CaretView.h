#pragma once

#include "engine/scene/Component.h"

namespace dezaz {

class Label;

// The blinking caret and the selection over a label, which it also shifts to keep the caret inside the label's parent.
class CaretView final : public Component {
public:
    static CaretView& CreateFor(Label& label);
    explicit CaretView(Label& label);

    // Positions count the label's code points.
    void Show(int caret, int selectionStart, int selectionEnd);
    Rect CaretInWorld() const;
    // Puts the label back and goes.
    void Dismiss();

private:
    void LateUpdate() override;
    void KeepInSight(const Rect& caret);
    void ScrollTo(Vec2 scroll);
    void PlaceMark(int index, const Rect& rect, float alpha);

    Ref<Label> label_;
    int caret_ = 0, selectionStart_ = 0, selectionEnd_ = 0;
    double shownAt_ = 0;
    Vec2 scroll_;
};

}  // namespace dezaz
