#pragma once

#include "engine/base/Action.h"
#include "engine/base/DateTime.h"
#include "match/board/views/ShownOrHiddenView.h"

namespace dezaz::match {

class CountdownRing;
class MatchScene;

// The ring of a player whose vote or defence time runs. When it has run out it stays until it is hidden.
class PlayerTimerView final : public ShownOrHiddenView {
public:
    // A countdown that is replaced or hidden does not call its action.
    void StartCountdown(DateTime startTime, DateTime endTime, Action onFinished);
    void Hide() override;

private:
    REFLECTED(PlayerTimerView)
    Routine CountDown(float secondsLeft, float duration, Action onFinished);

    Ref<CountdownRing> ring;
};

class PlayerTimerViewManager {
public:
    explicit PlayerTimerViewManager(MatchScene& scene) : scene_(scene) {}

    void StartPlayerTimer(DateTime startTime, DateTime endTime, int playerId, Action onFinished = {});
    void HidePlayerTimer(int playerId);

private:
    MatchScene& scene_;
};

}  // namespace dezaz::match
