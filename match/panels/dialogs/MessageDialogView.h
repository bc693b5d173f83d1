/*
 * Declares the view of a dialog whose texts and buttons are put in first and which is then opened
 * with Show. Opening and closing are left to the popup base.
 */
#pragma once

#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Label;
}

namespace dezaz::match {

class PopupButtonView;

enum class ButtonsLayoutStyle { Horizontal, Vertical };

// The match's question or notice, which MessageDialogBuilder fills. It is shown once.
class MessageDialogView final : public PopupView {
public:
    void Show() { OpenPopup(); }
    void Hide() { ClosePopup(); }

    void SetTitle(const std::string& text);
    void SetMessage(const std::string& text);
    // The caller sets up the returned button, which still has the template's look and no action
    // from here.
    PopupButtonView& AddButton(ButtonsLayoutStyle layout);

private:
    REFLECTED(MessageDialogView)

    Ref<Label> title;
    Ref<Label> message;
    Ref<SceneObject> buttonContainerVertical;
    Ref<SceneObject> buttonContainerHorizontal;
};

}  // namespace dezaz::match
