/*
 * Sets the canvas's match and, if asked, the offset of its content from the screen's aspect. Both
 * components do this again in their regular updates, so they follow a screen that changes its
 * shape.
 */
#include "classic/ui/CanvasScalerMatchers.h"

#include <cmath>

#include "engine/graphics/CanvasScaler.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {
namespace {

constexpr float aspect9To16 = 0.5625f;
constexpr float aspectTolerance = 0.01f;
constexpr float matchWidth = 0, matchBoth = 0.5f, matchHeight = 1;

void ApplyMatch(SceneObject& canvas, float match) {
    CanvasScaler& scaler = canvas.EnsureComponent<CanvasScaler>();
    // This runs on every update, so the scaler is touched only when the value differs.
    if (scaler.Match() != match) scaler.SetMatch(match);
}

void SetContentOffset(SceneObject& content, int axis, float offset) {
    Vec2 position = content.GetTransform().AnchoredPosition();
    // Only the given axis changes, 0 for x and 1 for y. The other keeps its place.
    position[axis] = offset;
    content.GetTransform().SetAnchoredPosition(position);
}

}  // namespace

REFLECT(CanvasScalerMatcher, Base(Component), Optional(content), changeOffsetDuringMatching, OFFSET_Y)
REFLECT(GameMasterCanvasScalerMatcher, Base(Component), Optional(content), changeOffsetDuringMatching, OFFSET_X_9_16,
        OFFSET_X_Above_9_16, OFFSET_X_Below_9_16)

void CanvasScalerMatcher::UpdateMatch() {
    // Positive on screens narrower than 9:16. An aspect of 0.6 matches the height, 0.56 both and
    // 0.46 the width.
    const float narrower = aspect9To16 - Screen::Aspect();
    ApplyMatch(GetObject(), narrower < 0 ? matchHeight : narrower <= aspectTolerance ? matchBoth : matchWidth);
    if (changeOffsetDuringMatching) SetContentOffset(*content, 1, OFFSET_Y);
}

void GameMasterCanvasScalerMatcher::UpdateMatch() {
    const float aspect = Screen::Aspect();
    // The tolerance holds on both sides here, and the height is matched only from 0.7 on. An
    // aspect of 0.65 therefore still matches the width and takes the offset for below 9:16.
    const auto [match, offset] = std::abs(aspect - aspect9To16) <= aspectTolerance ? std::pair(matchBoth, OFFSET_X_9_16)
                                 : aspect >= 0.7f ? std::pair(matchHeight, OFFSET_X_Above_9_16)
                                                  : std::pair(matchWidth, OFFSET_X_Below_9_16);
    ApplyMatch(GetObject(), match);
    // The content is optional, but it must be set when this flag is on.
    if (changeOffsetDuringMatching) SetContentOffset(*content, 0, offset);
}

}  // namespace dezaz::classic
