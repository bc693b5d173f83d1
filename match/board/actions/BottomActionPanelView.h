#pragma once

#include <map>

#include "match/board/actions/BottomActionDefinitions.h"
#include "match/board/actions/BottomActionSegmentView.h"

namespace dezaz {
class CanvasGroup;
}  // namespace dezaz

namespace dezaz::match {

// The strip of buttons below the footer. Its own button is the handle, which stays in sight.
class BottomActionPanelView final : public ButtonView {
public:
    void RegisterSegment(const BottomActionSegmentDefinition& definition, Action onHeaderClick);
    void RegisterButton(const std::string& segmentId, const BottomActionButtonDefinition& definition, Action onClick);
    void SetResetAction(Action onReset) { onReset_ = std::move(onReset); }

    void SetSegmentEnabled(const std::string& segmentId, bool isEnabled);
    void SetButtonInteractable(const std::string& buttonId, bool isInteractable);
    // One segment is expanded at a time.
    void ExpandSegment(const std::string& segmentId);
    void ToggleSegmentExpansion(const std::string& segmentId);
    void CollapseAllSegments();
    void ShowActionTip(std::string text);
    void HideActionTip();
    // Empty for none.
    void SetSelectedButton(const std::string& buttonId);
    void ResetView() override;

    // The part of the handle that turns.
    Ref<SceneObject> arrow;

private:
    REFLECTED(BottomActionPanelView)
    Ref<SceneObject> buttonsHolder;
    Ref<CanvasGroup> tip;
    Ref<Label> tipText;
    float actionTipDuration = 5;
    std::map<std::string, Ref<BottomActionSegmentView>> segments_;
    std::map<std::string, Ref<BottomActionButtonView>> buttons_;
    Action onReset_;
    Sequence tipAnimation_;
};

}  // namespace dezaz::match
