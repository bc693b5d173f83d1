/*
 * Plain settings that the factories in ElementFactories.cpp read to build buttons, currency counts
 * and titles. The defaults give a usable element, and a missing sprite or font leads to a fallback
 * and a warning.
 */
#pragma once

#include <optional>

#include "engine/gfx/Sprite.h"
#include "engine/graphics/Material.h"
#include "engine/reflect/Enum.h"
#include "engine/text/TextStyle.h"

// What the elements that are built in code are made from. A font is one of the theme's text styles.
namespace dezaz::devtools {

enum class CurrencyCountType { Gem, Coin, Gold };
REFLECT_ENUM(CurrencyCountType, Gem, Coin, Gold)
enum class CurrencyCountStyle { Standard, Compact, Large };
enum class TitleType { Page, popUp };
// CreateTitle uses the value as an index into its colour table, so a new colour needs an entry
// there at the same position.
enum class TitleColor { White, Black, Red, Green, Blue, Orange, Popup_Yellow };

struct ButtonConfiguration {
    std::string Label;
    Vec2 Size;
    // Size counts only when this is true; otherwise the sprite's size is taken, or 150 by 50
    // without a sprite.
    bool UseCustomSize = false;
    bool HasCurrencyIcon = false;
    Sprite ButtonSprite;
    bool IsInteractable = true;
    bool HasShineEffect = false;
    Sprite CurrencyIconSprite;
    const TextStyle* LabelFontAsset = nullptr;
};

struct CurrencyCountConfiguration {
    CurrencyCountType Type = CurrencyCountType::Gem;
    CurrencyCountStyle Style = CurrencyCountStyle::Standard;
    std::string Value;
    const TextStyle* FontAsset = nullptr;
    // Left empty, the text gets a default Material.
    std::optional<Material> FontMaterial;
    Sprite BackgroundSprite;
    Sprite IconSprite;
};

struct TitleConfiguration {
    std::string label;
    devtools::TitleColor TitleColor = TitleColor::White;
    devtools::TitleType TitleType = TitleType::Page;
    const TextStyle* LabelFontAsset = nullptr;
    std::optional<Material> LabelFontMaterial;
};

}  // namespace dezaz::devtools
