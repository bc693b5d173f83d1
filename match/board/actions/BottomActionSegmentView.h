/*
 * Declares a button that shows an icon and a label, and a segment that uses the same kind of
 * button for its header and its children. The segment tracks enabled, expanded and animating
 * separately, and CanExpand combines them.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/tween/Tween.h"
#include "match/board/views/ShownOrHiddenView.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::match {

class BottomActionButtonView final : public ButtonView {
public:
    void Setup(const std::string& id, const std::string& text, const std::string& iconName, Action onClick);
    void SetInteractable(bool isInteractable);
    void SetSelected(bool isSelected);

private:
    REFLECTED(BottomActionButtonView)
    Ref<Image> background;
    Ref<Image> icon;
    Ref<Label> label;
};

// A header that gives its place to its buttons while the segment is expanded.
class BottomActionSegmentView final : public Component {
public:
    BottomActionButtonView& Header() const { return *header; }
    BottomActionButtonView& AddButton();
    void SetSegmentEnabled(bool isEnabled);
    // A running animation blocks expansion, so a segment that is folding up must finish or be
    // stopped first.
    bool CanExpand() const { return isEnabled_ && !isExpanded_ && !animation_.IsActive(); }
    // Turns false as soon as Collapse begins, while the buttons are still shrinking.
    bool IsExpanded() const { return isExpanded_; }
    void Expand();
    void Collapse();
    // Collapses at once.
    void Stop();

private:
    REFLECTED(BottomActionSegmentView)
    void ScaleChildren(float scale, Ease ease, float stagger);

    Ref<BottomActionButtonView> header;
    float childAnimationDuration = 0.18f;
    // In the order of adding, which is also the order of the stagger.
    std::vector<Ref<BottomActionButtonView>> children_;
    bool isEnabled_ = false;
    bool isExpanded_ = false;
    Sequence animation_;
};

}  // namespace dezaz::match
