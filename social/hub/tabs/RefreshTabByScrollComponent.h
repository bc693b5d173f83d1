#pragma once

#include <optional>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerEvent.h"

namespace dezaz {
class ScrollView;
}

namespace dezaz::social {

// On a tab's scroll view: pulling it down from its top rebuilds the tab.
class RefreshTabByScrollComponent final : public Component, public IDragHandler {
public:
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;

    // For a list that is no CreateTabComponent's. It calls the action when it is done.
    Callback<Action> reload;

private:
    REFLECTED(RefreshTabByScrollComponent)

    void Refresh();

    Ref<ScrollView> scrollRect;
    Ref<SceneObject> refreshIcon;
    std::optional<float> startDrag_;
    // One pull is one rebuild.
    bool isLocked_ = false;
};

}  // namespace dezaz::social
