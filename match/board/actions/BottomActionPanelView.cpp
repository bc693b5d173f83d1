/*
 * Builds the strip's segments and buttons, finds them again by id and runs the tip's fade. A
 * segment must be registered before its buttons, and both before their state is set, since the
 * lookups use at(), which throws on an unknown id.
 */
#include "match/board/actions/BottomActionPanelView.h"

#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::match {

REFLECT(BottomActionPanelView, Base(ButtonView), arrow, buttonsHolder, tip, tipText, actionTipDuration)

void BottomActionPanelView::RegisterSegment(const BottomActionSegmentDefinition& definition, Action onHeaderClick) {
    auto& segment = *Instantiate<BottomActionSegmentView>(buttonsHolder);
    segment.GetObject().SetName("ActionSegment_" + definition.Id);
    segment.Header().Setup(definition.Id, definition.Label, definition.Icon, std::move(onHeaderClick));
    segments_[definition.Id] = &segment;
}

void BottomActionPanelView::RegisterButton(const std::string& segmentId, const BottomActionButtonDefinition& definition,
                                           Action onClick) {
    auto& added = segments_.at(segmentId)->AddButton();
    added.Setup(definition.Id, definition.Label, definition.Icon, std::move(onClick));
    buttons_[definition.Id] = &added;
}

void BottomActionPanelView::SetSegmentEnabled(const std::string& segmentId, bool isEnabled) {
    segments_.at(segmentId)->SetSegmentEnabled(isEnabled);
}

void BottomActionPanelView::SetButtonInteractable(const std::string& buttonId, bool isInteractable) {
    buttons_.at(buttonId)->SetInteractable(isInteractable);
}

void BottomActionPanelView::ExpandSegment(const std::string& segmentId) {
    BottomActionSegmentView& segment = *segments_.at(segmentId);
    // Tested before the others are collapsed, so a segment that cannot open does not close the one
    // that is open.
    if (!segment.CanExpand()) return;
    CollapseAllSegments();
    segment.Expand();
}

void BottomActionPanelView::ToggleSegmentExpansion(const std::string& segmentId) {
    BottomActionSegmentView& segment = *segments_.at(segmentId);
    // While a segment is still folding up it counts as neither expanded nor expandable, so a tap
    // then does nothing.
    segment.IsExpanded() ? segment.Collapse() : ExpandSegment(segmentId);
}

void BottomActionPanelView::CollapseAllSegments() {
    for (const auto& [id, segment] : segments_) segment->Collapse();
}

void BottomActionPanelView::ShowActionTip(std::string text) {
    tipText->SetText(std::move(text));
    // Otherwise the fade-out of an earlier tip could hide the new one.
    tipAnimation_.Kill();
    // With the default duration a tip lasts 0.18 + 5 + 0.22 = 5.4 seconds.
    tipAnimation_ = Sequence(this)
                        .Append(Tweens::Fade(*tip, 1, 0.18f))
                        .AppendInterval(actionTipDuration)
                        .Append(Tweens::Fade(*tip, 0, 0.22f));
}

void BottomActionPanelView::HideActionTip() {
    tipAnimation_.Kill();
    tip->SetAlpha(0);
}

void BottomActionPanelView::SetSelectedButton(const std::string& buttonId) {
    for (const auto& [id, each] : buttons_) each->SetSelected(id == buttonId);
}

void BottomActionPanelView::ResetView() {
    SetSelectedButton({});
    // Stop instead of Collapse, so that no animation runs on after the reset.
    for (const auto& [id, segment] : segments_) segment->Stop();
    // Comes last because the presenter's handler calls back into this view to refresh its buttons.
    Call(onReset_);
}

}  // namespace dezaz::match
