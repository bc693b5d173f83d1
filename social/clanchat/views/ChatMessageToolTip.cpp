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

void ChatMessageToolTip::Setup(float clickPointY, const Actions& actions) {
    ConfigureButton(*editButton, actions.editAction);
    ConfigureButton(*deleteButton, actions.deleteAction);
    ConfigureButton(*reportButton, actions.reportAction);
    ConfigureButton(*copyButton, actions.copyAction);
    content->SetActive(true);
    FixDividers();
    PositionPanel(clickPointY);
    toolTipPanel->SetAlpha(0);
    FadeTo(1);
}

void ChatMessageToolTip::ConfigureButton(Button& button, const Action& action) {
    button.SetActive(action != nullptr);
    button.SetListener(this, [this, action] {
        Call(action);
        Hide();
    });
}

void ChatMessageToolTip::FixDividers() {
    const auto options = toolTipPanel->GetObject().GetComponentsInChildren<ToolTipSingleOption>();
    for (ToolTipSingleOption* option : options) option->SetDeviderActivationState(option != options.back());
}

void ChatMessageToolTip::PositionPanel(float clickPointY) {
    Layout::Now(toolTipPanel->GetObject());
    Transform& panel = toolTipPanel->GetTransform();
    const Transform& bounds = content->GetTransform();
    const float lowest = bounds.LocalRect().Min().y - panel.LocalRect().Min().y;
    const float highest = bounds.LocalRect().Max().y - panel.LocalRect().Max().y;
    const float wanted = bounds.WorldToLocal().Apply(Vec2{0, clickPointY}).y;
    const float y = lowest <= highest ? std::clamp(wanted, lowest, highest) : (lowest + highest) / 2;
    panel.SetLocalPosition({panel.LocalPosition().x, y});
}

Tween ChatMessageToolTip::FadeTo(float alpha) {
    fadeTween_.Kill();
    return fadeTween_ = Tweens::Fade(*toolTipPanel, alpha, fadeDuration).SetEase(Ease::OutQuad);
}

}  // namespace dezaz::social::clanchat
