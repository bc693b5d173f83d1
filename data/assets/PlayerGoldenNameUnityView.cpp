/*
 * Switches a label between its plain and golden look and, while golden, moves the corner colours
 * round on each update. The position comes from the global clock, so golden names with the same
 * duration turn in step.
 */
#include "data/assets/PlayerGoldenNameUnityView.h"

#include <cmath>

#include "data/assets/PlayerGoldenNameTheme.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(PlayerGoldenNameConfig, rotationDuration, normalColor, topLeft, topRight, bottomRight, bottomLeft,
        defaultMaterial, goldenMaterial, normalFontStyle, goldenFontStyle)
REFLECT(PlayerGoldenNameUnityView, Base(Component), text, Required(config), overrideMaterial, isGolden)

void PlayerGoldenNameTheme::Apply(const SceneObject* target, std::string_view profileTheme) {
    if (!target) return;
    if (auto* view = target->GetComponent<PlayerGoldenNameUnityView>()) view->SetGolden(IsGolden(profileTheme));
}

void PlayerGoldenNameUnityView::SetGolden(bool enabled) {
    isGolden = enabled;
    // Without the override the label keeps its own material, and only the font style and colours
    // change.
    if (overrideMaterial) text->SetMaterial(enabled ? config->goldenMaterial : config->defaultMaterial);
    const auto fontStyle = enabled ? config->goldenFontStyle : config->normalFontStyle;
    text->SetBold(fontStyle == PlayerGoldenNameConfig::FontStyle::Bold);
    // Sets the colours at once, which is also the lasting look when the duration is zero and
    // Update does nothing.
    if (enabled) return UpdateGradient(0);
    text->SetGradient(std::nullopt);
    text->SetColor(config->normalColor);
}

void PlayerGoldenNameUnityView::Update() {
    if (!isGolden || config->rotationDuration <= 0) return;
    // Only the part of a turn counts. With a duration of 2 at second 4.5, 2.25 turns leave 0.25,
    // so the progress is 1 and each corner shows the colour of the next one.
    const double turns = Time::Now() / config->rotationDuration;
    UpdateGradient(static_cast<float>(turns - std::floor(turns)) * 4);
}

void PlayerGoldenNameUnityView::UpdateGradient(float progress) {
    const int first = static_cast<int>(progress);
    const float fraction = progress - first;
    text->SetGradient(CornerColors{LerpLoop(first, fraction), LerpLoop(first + 1, fraction),
                                   LerpLoop(first + 2, fraction), LerpLoop(first + 3, fraction)});
}

Color PlayerGoldenNameUnityView::LerpLoop(int corner, float fraction) const {
    const Color colors[] = {config->topLeft, config->topRight, config->bottomRight, config->bottomLeft};
    // The callers pass corners beyond 3, so both indices wrap: corner 3 blends from bottomLeft to
    // topLeft.
    return Lerp(colors[corner % 4], colors[(corner + 1) % 4], fraction);
}

}  // namespace dezaz::data
