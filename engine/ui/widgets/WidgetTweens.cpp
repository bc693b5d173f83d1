/*
 * Builds tweens for single widget properties by handing To a getter, a setter, a goal and a
 * duration. The getter supplies the value that the widget has at present, and the setter goes
 * through the widget's own methods.
 */
#include "engine/ui/widgets/WidgetTweens.h"

#include <algorithm>

#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "engine/ui/widgets/ScrollView.h"

namespace dezaz {

Tween Tweens::ScrollX(ScrollView& view, float to, float seconds) {
    return To(
        &view, [&view] { return view.NormalizedPosition().x; }, [&view](float x) { view.SetHorizontalPosition(x); }, to,
        seconds);
}

// Position 1 is the top and 0 the end, so a tween towards 0 scrolls down.
Tween Tweens::ScrollY(ScrollView& view, float to, float seconds) {
    return To(
        &view, [&view] { return view.NormalizedPosition().y; }, [&view](float y) { view.SetVerticalPosition(y); }, to,
        seconds);
}

Tween Tweens::PreferredHeight(LayoutElement& element, float to, float seconds) {
    // Starting from the negative mark itself would collapse the element first, as the setter turns
    // it into 0.
    const auto get = [&element] {
        const float wish = element.PreferredSize().y;
        return wish < 0 ? element.GetTransform().Size().y : wish;
    };
    // An ease that overshoots must not reach the negative numbers, which mean no wish.
    const auto set = [&element](float height) { element.SetPreferredHeight(std::max(0.f, height)); };
    return To(&element, get, set, to, seconds);
}

Tween Tweens::Fill(ProgressBar& bar, float value, float seconds) {
    return To(&bar, [&bar] { return bar.Value(); }, [&bar](float share) { bar.SetValue(share); }, value, seconds);
}

}  // namespace dezaz
