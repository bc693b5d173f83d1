/*
 * Ties a scene object to a target key: enabling and disabling it enters it in the registry and
 * takes it out, and a click on its button reports the action step to the tour. Attach may be
 * called again on the same object, for another key or button, so it first undoes the old ties and
 * then makes the new ones. TryInvokeAction goes the other way and presses the button on the tour's
 * behalf.
 */
#include "rooms/tutorial/RoomTutorialTargetBinder.h"

#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/tutorial/RoomTutorialTargetRegistry.h"

namespace dezaz::rooms {

REFLECT(RoomTutorialTargetBinder, Base(Component), targetKey_, actionStepId_, Optional(actionButton_),
        registerInactiveTarget_, preferredTarget_, Optional(interactionArea_))

RoomTutorialTargetBinder& RoomTutorialTargetBinder::Attach(SceneObject& target, std::string targetKey) {
    return Attach(target, std::move(targetKey), Options{});
}

RoomTutorialTargetBinder& RoomTutorialTargetBinder::Attach(SceneObject& target, std::string targetKey,
                                                           const Options& options) {
    auto& binder = target.EnsureComponent<RoomTutorialTargetBinder>();
    // Has to come before the new key is stored, since the registry reads the old one to tell the
    // tour which target is lost.
    if (!EqualsIgnoringCase(binder.targetKey_, targetKey)) RoomTutorialTargetRegistry::Unregister(binder);
    if (binder.actionButton_) binder.actionButton_->onClick.Disconnect(&binder);
    binder.targetKey_ = std::move(targetKey);
    binder.actionStepId_ = options.actionStep;
    binder.actionButton_ = options.actionButton;
    binder.registerInactiveTarget_ = options.registerInactiveTarget;
    binder.preferredTarget_ = options.preferredTarget;
    binder.interactionArea_ = options.interactionArea;
    binder.ListenToButton();
    RoomTutorialTargetRegistry::Register(binder);
    return binder;
}

void RoomTutorialTargetBinder::Clear(SceneObject& target) {
    // An empty key is never registered, and the default options name no step, so the button
    // reports nothing either.
    if (target.GetComponent<RoomTutorialTargetBinder>()) Attach(target, {});
}

bool RoomTutorialTargetBinder::TryInvokeAction() {
    for (Button* button : {actionButton_.Get(), GetObject().GetComponentInChildren<Button>(),
                           GetObject().GetComponentInParent<Button>()}) {
        if (!button || !button->AcceptsInput()) continue;
        button->Click();
        return true;
    }
    return false;
}

void RoomTutorialTargetBinder::OnEnabled() {
    RoomTutorialTargetRegistry::Register(*this);
}

void RoomTutorialTargetBinder::OnDisabled() {
    RoomTutorialTargetRegistry::Unregister(*this);
}

void RoomTutorialTargetBinder::ListenToButton() {
    if (!actionButton_) actionButton_ = GetObject().GetComponent<Button>();
    if (!actionButton_ || actionStepId_ == RoomTutorialStepId::None) return;
    // This method runs both on creation and from Attach; without this line a click could be
    // reported twice.
    actionButton_->onClick.Disconnect(this);
    actionButton_->onClick.Connect(this, [this] { Tutorial().NotifyAction(actionStepId_); });
}

}  // namespace dezaz::rooms
