#pragma once

#include "engine/base/Action.h"

namespace dezaz::meta {

// What the page needs of the supporters, who have a tab beside the boards.
class SupportersTab {
public:
    virtual ~SupportersTab() = default;
    // Brings their page to the front; the action runs now and whenever their tab or its retry is pressed.
    virtual void Initialize(Action onShown) = 0;
    virtual void Hide() = 0;
};

}  // namespace dezaz::meta
