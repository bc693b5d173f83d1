#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz::meta {

// The page of all achievements; the achievement manager fills it.
class AchievementPageController final : public foundation::BasePopup {
public:
    void Setup(Action PrepareDoneCallback);
    void ClearContentParent() { ContentParent->DestroyChildren(); }
    void ClosePopup() { Dismiss(); }

private:
    REFLECTED(AchievementPageController)

    Ref<SceneObject> ContentParent;
};

}  // namespace dezaz::meta
