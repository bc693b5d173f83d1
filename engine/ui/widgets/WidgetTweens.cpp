#include "engine/ui/widgets/WidgetTweens.h"

#include <algorithm>

#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/layout/LayoutGroup.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "engine/ui/widgets/ScrollView.h"

namespace dezaz {
namespace {

struct WishAccess {
    Vec2 (LayoutElement::*get)() const;
    void (LayoutElement::*set)(Vec2);
    bool isLength;
};

Tween TweenWish(LayoutElement& element, WishAccess wish, Vec2 to, float seconds) {
    return Tweens::Custom(&element, seconds, [&element, wish, to](bool relative) -> Callback<float> {
        Vec2 from = (element.*wish.get)();
        for (const int axis : {0, 1}) {
            if (from[axis] < 0) from[axis] = wish.isLength ? element.GetTransform().Size()[axis] : 0;
        }
        return [&element, wish, from, end = relative ? from + to : to](float t) {
            Vec2 value = (element.*wish.get)();
            for (const int axis : {0, 1}) {
                // An ease that overshoots must not reach the negative numbers, which mean no wish.
                if (end[axis] >= 0) value[axis] = std::max(0.f, Lerp(from[axis], end[axis], t));
            }
            (element.*wish.set)(value);
        };
    });
}

}  // namespace

Tween Tweens::Scroll(ScrollView& view, Vec2 to, float seconds) {
    return To(
        &view, [&view] { return view.NormalizedPosition(); }, [&view](Vec2 at) { view.SetNormalizedPosition(at); }, to,
        seconds);
}

Tween Tweens::ScrollX(ScrollView& view, float to, float seconds) {
    return To(
        &view, [&view] { return view.NormalizedPosition().x; }, [&view](float x) { view.SetHorizontalPosition(x); }, to,
        seconds);
}

Tween Tweens::ScrollY(ScrollView& view, float to, float seconds) {
    return To(
        &view, [&view] { return view.NormalizedPosition().y; }, [&view](float y) { view.SetVerticalPosition(y); }, to,
        seconds);
}

Tween Tweens::PreferredSize(LayoutElement& element, Vec2 to, float seconds) {
    return TweenWish(element, {&LayoutElement::PreferredSize, &LayoutElement::SetPreferredSize, true}, to, seconds);
}

Tween Tweens::MinimumSize(LayoutElement& element, Vec2 to, float seconds) {
    return TweenWish(element, {&LayoutElement::MinimumSize, &LayoutElement::SetMinimumSize, true}, to, seconds);
}

Tween Tweens::FlexibleSize(LayoutElement& element, Vec2 to, float seconds) {
    return TweenWish(element, {&LayoutElement::FlexibleSize, &LayoutElement::SetFlexibleSize, false}, to, seconds);
}

Tween Tweens::Fill(ProgressBar& bar, float value, float seconds) {
    return To(&bar, [&bar] { return bar.Value(); }, [&bar](float share) { bar.SetValue(share); }, value, seconds);
}

}  // namespace dezaz
