#pragma once

#include <functional>

#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz::match {

struct LotteryOfDeath {
    std::vector<int> participants;
    int victim = -1;
    float scrollSpeed = 2000;
    float closePopupDelay = 0;
    // From the opening of the popup to its closing.
    float decisionDuration = 0;
    // Puts that player's card under the parent. It is called once for each time that he appears on the strip.
    std::function<void(int playerId, SceneObject& parent)> makeCard;
};

// A roulette of the players on death row that stops on the server's choice and closes.
class LotteryOfDeathView final : public PopupView {
public:
    void DoRoulette(const LotteryOfDeath& lottery);

private:
    REFLECTED(LotteryOfDeathView)

    Routine Spin(LotteryOfDeath lottery);
    Tween StopOn(int victimIndex, float speed);
    void ScrollTo(float offset);

    Ref<SceneObject> strip;
    Ref<SceneObject> victimMark;
    float itemWidth = 260;
    float itemScale = 1.15f;
    float delayStartRoulette = 2;
    float stopSettleDuration = 5;
    // Item i lies at offset + i * itemWidth, wrapped around the strip's ends.
    float offset_ = 0;
    int participantCount_ = 0;
};

}  // namespace dezaz::match
