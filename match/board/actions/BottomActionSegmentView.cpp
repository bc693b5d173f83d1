/*
 * Swaps a segment's header for its row of buttons and back. Expand hides the header and scales the
 * buttons up one after another; Collapse scales them down and lets Stop restore the header at the
 * end. Both run through the one animation_.
 */
#include "match/board/actions/BottomActionSegmentView.h"

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::match {

REFLECT(BottomActionButtonView, Base(ButtonView), background, icon, label)
REFLECT(BottomActionSegmentView, header, childAnimationDuration)

void BottomActionButtonView::Setup(const std::string& id, const std::string& text, const std::string& iconName,
                                   Action onClick) {
    GetObject().SetName(id);
    label->SetText(text);
    icon->SetSprite(Sprite::Find(iconName));
    SetClickAction(std::move(onClick));
}

void BottomActionButtonView::SetInteractable(bool isInteractable) {
    button->SetInteractable(isInteractable);
}

void BottomActionButtonView::SetSelected(bool isSelected) {
    background->SetSkin(isSelected ? "gold" : "tile");
}

BottomActionButtonView& BottomActionSegmentView::AddButton() {
    auto& child = *Instantiate<BottomActionButtonView>(this);
    // The header holds the place until Expand; a button added to an expanded segment stays hidden
    // until the next one.
    child.Hide();
    children_.push_back(&child);
    return child;
}

void BottomActionSegmentView::SetSegmentEnabled(bool isEnabled) {
    isEnabled_ = isEnabled;
    header->SetInteractable(isEnabled);
    // Without this, a disabled segment would leave its buttons open.
    if (!isEnabled) Collapse();
}

void BottomActionSegmentView::Expand() {
    if (!CanExpand()) return;
    isExpanded_ = true;
    header->Hide();
    for (const auto& child : children_) {
        // Set before Show, so that no button appears at full size first.
        child->GetTransform().SetScale(0);
        child->Show();
    }
    ScaleChildren(1, Ease::OutBack, 0.025f);
}

void BottomActionSegmentView::Collapse() {
    // A repeated call must not restart the folding, nor animate a segment that is shut.
    if (!std::exchange(isExpanded_, false)) return;
    ScaleChildren(0, Ease::InBack, 0.015f);
    // Attached after ScaleChildren, which replaces animation_ with a new sequence.
    animation_.OnComplete([this] { Stop(); });
}

void BottomActionSegmentView::Stop() {
    animation_.Kill();
    isExpanded_ = false;
    header->Show();
    for (const auto& child : children_) child->Hide();
}

void BottomActionSegmentView::ScaleChildren(float scale, Ease ease, float stagger) {
    animation_.Kill();
    animation_ = Sequence(this);
    for (size_t index = 0; index < children_.size(); ++index) {
        // Starts overlap: with two buttons, a stagger of 0.025 and a duration of 0.18, the second
        // runs from 0.025 to 0.205 seconds.
        animation_.Insert(index * stagger,
                          Tweens::Scale(children_[index]->GetObject(), scale, childAnimationDuration).SetEase(ease));
    }
}

}  // namespace dezaz::match
