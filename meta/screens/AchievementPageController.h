#pragma once

#include <optional>

#include "foundation/ui/BasePopup.h"

namespace dezaz::meta {

class AchievementManagerPresenter;

// The page of all achievements.
class AchievementPageController final : public foundation::BasePopup {
public:
    // Without an id, the player's own.
    void Setup(std::optional<int> otherUserId);
    void ClosePopup() { Dismiss(); }

private:
    REFLECTED(AchievementPageController)

    Ref<AchievementManagerPresenter> presenter;
};

}  // namespace dezaz::meta
