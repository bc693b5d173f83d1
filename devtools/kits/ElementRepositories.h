/*
 * Holds named sprites and fonts in plain lists, and declares the lookups that pick from them by
 * name. The sprite repositories share one base with all the behaviour, while fonts have a second
 * level, the materials of each font.
 */
#pragma once

#include "devtools/kits/ElementConfigurations.h"
#include "engine/base/Object.h"

// Configuration assets that name the elements' sprites and fonts. What is not found gives nothing and a warning.
namespace dezaz::devtools {

struct SpriteConfig {
    std::string name;
    Sprite sprite;
};

struct NamedSpriteRepository : Object {
    Sprite GetSpriteByName(std::string_view name) const;
    std::vector<std::string> GetSpriteNames() const;

    std::vector<SpriteConfig> spriteConfigs;
};

// These add no members; being separate types is what tells them apart in reflection and in
// warnings.
struct ButtonSpriteRepository final : NamedSpriteRepository {};
struct CurrencyIconSpriteRepository final : NamedSpriteRepository {};
struct CurrencyCountBackgroundSpriteRepository final : NamedSpriteRepository {};

struct FontMaterial {
    std::string name;
    std::map<std::string, float> numbers;
};

struct FontConfig {
    std::string name;
    // Only pointed to, and null until it is set.
    const TextStyle* fontAsset = nullptr;
    std::vector<FontMaterial> fontMaterials;
};

struct FontRepository {
    // Without a warning.
    const FontConfig* GetFontConfigByName(std::string_view name) const;
    const TextStyle* GetFontAssetByName(std::string_view name) const;
    std::optional<Material> GetFontMaterial(std::string_view fontName, std::string_view materialName) const;
    std::vector<std::string> GetFontNames() const;
    std::vector<std::string> GetMaterialNamesForFont(std::string_view fontName) const;

    // GetFontConfigByName gives pointers into this list, so changing it can leave them dangling.
    std::vector<FontConfig> FontConfigs;
};

}  // namespace dezaz::devtools
