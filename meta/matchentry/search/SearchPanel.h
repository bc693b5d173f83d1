#pragma once

#include <memory>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
}

namespace dezaz::meta {

class FoundPlayerIndicatorIcon;
struct TipBarConfig;

// What every search page shows: a table whose seats fill, the time spent, and a tip.
class SearchPanel final : public Component {
public:
    // Empties the seats and starts the tips.
    void Begin();
    void End() { StopAllRoutines(); }
    void ShowSeconds(int seconds);
    // At most SeatCount.
    void ShowFound(int count);
    // One after another.
    void CompleteTheRemainingFoundPlayersIndicator();
    int FoundCount() const { return activatedPlayerFoundIndicatorIconsCount; }
    int SeatCount() const { return static_cast<int>(foundPlayerIndicators.size()); }

private:
    REFLECTED(SearchPanel)

    Routine ShowTips();
    Routine Sweep();
    Routine FillSeats();

    std::shared_ptr<const TipBarConfig> tipBarConfig;
    Ref<Label> tipText;
    Ref<Label> timerText;
    Ref<SceneObject> magnifier;
    std::vector<Ref<FoundPlayerIndicatorIcon>> foundPlayerIndicators;
    int activatedPlayerFoundIndicatorIconsCount = 0;
};

}  // namespace dezaz::meta
