#pragma once

#include "classic/model/Enums.h"

namespace dezaz::classic {

// The few places where the match reaches into its screen past the three ports. A copy without a screen keeps this
// base, which shows nothing.
class MatchScreenHooks {
public:
    virtual ~MatchScreenHooks() = default;

    virtual void HideLoadingOverlay() {}
    virtual void ShowWatcherCount(int /*count*/) {}
    virtual void SetBoardRole(int /*seat*/, RoleList) {}
    virtual void SetGodScoreVisible(bool /*visible*/) {}
};

}  // namespace dezaz::classic
