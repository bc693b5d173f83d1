#pragma once

#include <string>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "rooms/tutorial/RoomTutorialStep.h"
#include "rooms/tutorial/RoomTutorialTargetKeys.h"

namespace dezaz {
class Button;
}

namespace dezaz::rooms {

// Marks its object as what the steps with that key point at.
//
//   RoomTutorialTargetBinder::Attach(ready->GetObject(), RoomTutorialTargetKeys::ReadyButton, {.actionStep = Ready});
//   <TextButton with="RoomTutorialTargetBinder" targetKey="ready_button" actionStepId="Ready"/>
class RoomTutorialTargetBinder final : public Component {
public:
    struct Options {
        // A click on the action button ends this step.
        RoomTutorialStepId actionStep = RoomTutorialStepId::None;
        // By default the object's own.
        Button* actionButton = nullptr;
        bool registerInactiveTarget = false;
        // Stands for its key alone, whoever else carries it.
        bool preferredTarget = false;
        // What is lifted and stays touchable, if not the object itself.
        SceneObject* interactionArea = nullptr;
    };

    // Attach after the button's SetListener, which would drop the binder's.
    static RoomTutorialTargetBinder& Attach(SceneObject& target, std::string targetKey, const Options& options);
    static RoomTutorialTargetBinder& Attach(SceneObject& target, std::string targetKey);
    // For a row that is used again for something else.
    static void Clear(SceneObject& target);

    const std::string& TargetKey() const { return targetKey_; }
    bool IsPreferred() const { return preferredTarget_; }
    bool IsAvailable() const { return registerInactiveTarget_ || IsActive(); }
    SceneObject& InteractionArea() const { return interactionArea_ ? *interactionArea_ : GetObject(); }
    // Clicks the nearest button that can be clicked, and says whether there was one.
    bool TryInvokeAction();

private:
    REFLECTED(RoomTutorialTargetBinder)
    void OnCreated() override { ListenToButton(); }
    void OnEnabled() override;
    void OnDisabled() override;
    void ListenToButton();

    std::string targetKey_;
    RoomTutorialStepId actionStepId_ = RoomTutorialStepId::None;
    Ref<Button> actionButton_;
    bool registerInactiveTarget_ = false;
    bool preferredTarget_ = false;
    Ref<SceneObject> interactionArea_;
};

}  // namespace dezaz::rooms
