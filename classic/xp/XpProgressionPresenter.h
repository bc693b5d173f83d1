#pragma once

#include <vector>

#include "classic/xp/XpLevelService.h"
#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "engine/base/Ref.h"

namespace dezaz::classic {

class XpPresentation;

// Fills the home page's bar, level by level, with what the player has gained since it was last shown.
class XpProgressionPresenter final : public Object {
public:
    // With an initialXp of -1 nothing counts as gained.
    XpProgressionPresenter(Ref<XpPresentation> xpPresentation, int initialXp,
                           Callback<int /*xp*/, int /*level*/> onXpUpdated);
    // Hides the bar while the experience system is off, or the player's experience or the levels are unknown.
    void Setup();

private:
    struct Stretch {
        int level = 0;
        int startXp = 0;
        int length = 0;  // 0 at the last level
    };

    Stretch FetchCurrentLevel() const;
    void UpdateProgressBar();
    Task<> SyncWithPlayerData(int playerXp);

    Ref<XpPresentation> _xpPresentation;
    std::vector<XpLevelData> _xpLevelData;
    Callback<int, int> _onXpUpdated;
    int _currentXp;
};

}  // namespace dezaz::classic
