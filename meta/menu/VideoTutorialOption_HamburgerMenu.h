#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::meta {

// The menu's entry for the video tutorial; hidden while the backend has configured none.
class VideoTutorialOption_HamburgerMenu final : public Component {
public:
    void OnOptionClicked();

private:
    REFLECTED(VideoTutorialOption_HamburgerMenu)

    void OnCreated() override;

    Ref<SceneObject> videoTutorialOption;
};

}  // namespace dezaz::meta
