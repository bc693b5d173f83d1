#pragma once

#include <string>

#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::match {

// The sun and the moon that push each other out of the header, and the day's name beside them.
class HeaderDayIndicatorView final : public UnityView {
public:
    void SetDayIndicatorText(std::string text);
    void SetDayIndicator() { Swap(*nightImage, *dayImage, dayTextColor); }
    void SetNightIndicator() { Swap(*dayImage, *nightImage, nightTextColor); }

private:
    REFLECTED(HeaderDayIndicatorView)
    void Swap(SceneObject& leaving, SceneObject& coming, Color textColor);

    Ref<Label> dayIndicatorText;
    Ref<SceneObject> dayImage;
    Ref<SceneObject> nightImage;
    Color dayTextColor;
    Color nightTextColor;
    float transitionDuration = 0.5f;
    float moveOffset = 200;
};

}  // namespace dezaz::match
