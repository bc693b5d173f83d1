/*
 * Turns swipes and taps on the strip into the two step calls of the settings popup above it, which
 * decides whether a step is allowed.
 */
#include "engine/reflect/Reflect.h"
#include "engine/ui/input/PointerEvent.h"
#include "meta/friendly/settings/Popup_FriendlyMatchSetting.h"

namespace dezaz::meta {

// The strip of scenarios follows a swipe, and a tap on its outer thirds.
class GameScenariosView final : public Component, public IPressHandler, public IDragHandler {
public:
    void OnBeginDrag(PointerEvent& event) override { event.used = true; }

    void OnEndDrag(PointerEvent& event) override {
        constexpr float shortestSwipe = 10;
        // Press minus release: from 300 to 220 gives 80, past 10, so a swipe to the left steps
        // right.
        Turn(event.pressPosition.x - event.position.x, shortestSwipe);
    }

    void OnPointerClick(PointerEvent& event) override {
        // Measured from the middle: on a strip 300 wide, taps beyond 50 either way count.
        Turn(event.PositionIn(GetObject()).x, GetTransform().Size().x / 6);
    }

private:
    void Turn(float towardsRight, float threshold) const {
        auto* popup = GetObject().GetComponentInParent<Popup_FriendlyMatchSetting>();
        if (towardsRight < -threshold) popup->OnClickLeftScenarioButton();
        if (towardsRight > threshold) popup->OnClickRightScenarioButton();
    }
};

REFLECT(GameScenariosView)

}  // namespace dezaz::meta
