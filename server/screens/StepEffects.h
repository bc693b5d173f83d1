#pragma once

#include <string>
#include <vector>

#include "engine/base/Ref.h"

namespace dezaz {
class Label;
class SceneObject;
}  // namespace dezaz

namespace dezaz::server {

using SceneObjects = std::vector<Ref<SceneObject>>;

// Slides one page down and out while the other comes up. Pages rest at their anchors, so that a slide which cuts
// another short cannot leave one off the screen. The lists apply when the slide has ended.
void FadeOutStepAndFadeInAnotherOne(SceneObject& fromState, SceneObject& toState,
                                    SceneObjects otherObjectsToActivate = {},
                                    SceneObjects otherObjectsToDeactivate = {});

// Fades the message in under a field, shakes it and sounds the error.
void ErrorMassagesSetup(const std::string& errorMassage, Label& errorObject);
void ErrorMassagesRemove(Label& errorObject);

// Sounds the error and opens a message that can only be closed.
void ShowErrorMessagePopup(const std::string& title, const std::string& errorMassage);

}  // namespace dezaz::server
