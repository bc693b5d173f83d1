#pragma once

#include "engine/graphics/Label.h"

namespace dezaz::data {

struct PlayerGoldenNameConfig {
    enum class FontStyle { Normal, Bold };

    float rotationDuration = 2;  // Seconds for one full turn of the gradient.
    Color normalColor = Color::White();
    Color topLeft = Color::Clear();
    Color topRight = Color::Clear();
    Color bottomRight = Color::Clear();
    Color bottomLeft = Color::Clear();
    Material defaultMaterial;
    Material goldenMaterial;
    FontStyle normalFontStyle = FontStyle::Normal;
    FontStyle goldenFontStyle = FontStyle::Bold;
};
REFLECT_ENUM(PlayerGoldenNameConfig::FontStyle, Normal, Bold)

// Turns four colours around the corners of a name. The part <PlayerName/> is a label with this on it.
class PlayerGoldenNameUnityView final : public Component {
    REFLECTED(PlayerGoldenNameUnityView)

public:
    void SetGolden(bool enabled);

private:
    void Update() override;
    // The progress runs from 0 to 4, one for each corner.
    void UpdateGradient(float progress);
    Color LerpLoop(int corner, float fraction) const;

    Ref<Label> text;
    std::shared_ptr<const PlayerGoldenNameConfig> config;
    bool overrideMaterial = true;
    bool isGolden = false;
};

}  // namespace dezaz::data
