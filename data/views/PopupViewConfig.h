#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Ease.h"

namespace dezaz {
class Button;
class Image;
}  // namespace dezaz

namespace dezaz::data {

// How the popup on the same object opens and closes.
struct PopupViewConfig final : Component {
    // A PopupView has curves of its own; the eases and the starting scale are for views that only look like popups.
    Ease openEaseType = Ease::InOutExpo;
    float openDuration = 0.5f;
    Ease closeEaseType = Ease::InOutExpo;
    float closeDuration = 0.2f;
    float startingScale = 0;
    float endingScale = 1;
    Ref<Image> darkBackgroundImage;
    Ref<Button> darkBackgroundButton;
    float darkBackgroundAlpha = 0.7f;
    Ref<SceneObject> content;
    // The close button, the back key and a tap on the dark background close the popup.
    bool canForceClose = false;
    Ref<SceneObject> closeButton;
};

}  // namespace dezaz::data
