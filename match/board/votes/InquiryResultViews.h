#pragma once

#include <string>

#include "match/board/views/ShownOrHiddenView.h"

namespace dezaz {
class CanvasGroup;
class Label;
}  // namespace dezaz

namespace dezaz::match {

// Opens the last result again; in the header:  scene.Get<InquiryResultButtonView>()
class InquiryResultButtonView final : public ButtonView {
public:
    // Also shows the button.
    void SetOnInputAction(Action action);
};

// How many of one side are out.
class InquirySideResultView final : public UnityView {
public:
    // Slides in from below, then counts up.
    void ShowView(int count, float delay);

private:
    REFLECTED(InquirySideResultView)
    Ref<CanvasGroup> card;
    Ref<Label> countText;
    float verticalOffset = -50;
    float duration = 0.5f;
};

// Instantiate<InquiryResultPopupView>(scene.PopupLayer()). Its button closes it unless it is given another action.
class InquiryResultPopupView final : public PopupView {
public:
    void SetCitizenCount(int count) { citizenCount_ = count; }
    void SetDezazCount(int count) { dezazCount_ = count; }
    void SetWizardCount(int count) { wizardCount_ = count; }
    void SetHeaderTitle(std::string text);
    void SetCloseButtonAction(Action action) { closeAction_ = std::move(action); }
    void ShowContent();

private:
    REFLECTED(InquiryResultPopupView)
    void OnClose();

    Ref<Label> title;
    Ref<InquirySideResultView> citizens;
    Ref<InquirySideResultView> dezaz;
    Ref<InquirySideResultView> wizards;
    int citizenCount_ = 0;
    int dezazCount_ = 0;
    int wizardCount_ = 0;
    Action closeAction_;
};

}  // namespace dezaz::match
