/*
 * Opens a small menu beside a chat message with a button for each action given. Setup fills the
 * buttons, places the panel inside the bounds of content and fades it in; a chosen button runs its
 * action and hides the menu.
 */
#include "social/clanchat/views/ChatMessageToolTip.h"

#include <algorithm>
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::social::clanchat {

REFLECT(ButtonPointerDown, Base(Component))
REFLECT(ToolTipSingleOption, Base(Component), devider)
REFLECT(ChatMessageToolTip, Base(Component), content, outsidePanel, toolTipPanel, deleteButton, editButton,
        reportButton, copyButton, fadeDuration)

void ChatMessageToolTip::OnCreated() {
    outsidePanel->PointerDown.Connect(this, [this] { FadeTo(0).OnComplete([this] { Hide(); }); });
}

void ChatMessageToolTip::Setup(const Rect& message, const Actions& actions) {
    ConfigureButton(*editButton, actions.editAction);
    ConfigureButton(*deleteButton, actions.deleteAction);
    ConfigureButton(*reportButton, actions.reportAction);
    ConfigureButton(*copyButton, actions.copyAction);
    content->SetActive(true);
    FixDividers();
    PositionPanel(message);
    toolTipPanel->SetAlpha(0);
    FadeTo(1);
}

void ChatMessageToolTip::ConfigureButton(Button& button, const Action& action) {
    button.SetActive(action != nullptr);
    // The action is copied, since the caller's Actions may be gone by the time of the tap.
    button.SetListener(this, [this, action] {
        Call(action);
        Hide();
    });
}

void ChatMessageToolTip::FixDividers() {
    const auto options = toolTipPanel->GetObject().GetComponentsInChildren<ToolTipSingleOption>();
    // With no options the loop does not run, so back is not called on an empty list.
    for (ToolTipSingleOption* option : options) option->SetDeviderActivationState(option != options.back());
}

void ChatMessageToolTip::PositionPanel(const Rect& message) {
    constexpr float gap = 12;
    Layout::Now(toolTipPanel->GetObject());
    Transform& panel = toolTipPanel->GetTransform();
    const Transform& bounds = content->GetTransform();
    const Vec2 lowest = bounds.LocalRect().Min() - panel.LocalRect().Min();
    const Vec2 highest = bounds.LocalRect().Max() - panel.LocalRect().Max();
    const Rect beside = bounds.WorldToLocal().Apply(message);
    const bool isAtRight = beside.Center().x > bounds.LocalRect().Center().x;
    // For bounds from 0 to 1000, a panel reaching 100 to either side and a message from 600 to
    // 900, the panel goes to the left, at 600 - 12 - 100 = 488.
    const float x =
        isAtRight ? beside.Min().x - gap - panel.LocalRect().Max().x : beside.Max().x + gap - panel.LocalRect().Min().x;
    const auto within = [](float value, float least, float most) {
        // std::clamp needs least <= most; a panel too large for the bounds is centred instead.
        return least <= most ? std::clamp(value, least, most) : (least + most) / 2;
    };
    panel.SetLocalPosition({within(x, lowest.x, highest.x), within(beside.Center().y, lowest.y, highest.y)});
}

Tween ChatMessageToolTip::FadeTo(float alpha) {
    // Otherwise a fade out under way would write the alpha along with the new fade.
    fadeTween_.Kill();
    return fadeTween_ = Tweens::Fade(*toolTipPanel, alpha, fadeDuration).SetEase(Ease::OutQuad);
}

}  // namespace dezaz::social::clanchat
