/*
 * Answers lookups by name for sprites, fonts and font materials. Each lookup goes through
 * EntryNamed, whose result points into the searched list and holds only while that list stays
 * unchanged. The public methods turn a miss into an empty value or null and decide whether it
 * deserves a warning. The lists of names share NamesOfEntries, which puts a text in place of an
 * empty name or an empty list.
 */
#include "devtools/kits/ElementRepositories.h"

#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::devtools {
namespace {

template <class Entry>
const Entry* EntryNamed(const std::vector<Entry>& entries, std::string_view name) {
    return FindIf(entries, [name](const Entry& entry) { return entry.name == name; });
}

// For a list to choose from, which is never empty.
template <class Entry>
std::vector<std::string> NamesOfEntries(const std::vector<Entry>& entries, const char* ofEmptyEntry,
                                        const char* ofEmptyList) {
    if (entries.empty()) return {ofEmptyList};
    std::vector<std::string> names;
    // The names keep the order of the entries, and an unnamed entry still takes its place: fonts
    // named "Plain" and "" give "Plain", "Null FontConfig".
    for (const Entry& entry : entries) names.push_back(entry.name.empty() ? ofEmptyEntry : entry.name);
    return names;
}

}  // namespace

REFLECT(SpriteConfig, name, sprite)
REFLECT(NamedSpriteRepository, spriteConfigs)
REFLECT(ButtonSpriteRepository, Base(NamedSpriteRepository))
REFLECT(CurrencyIconSpriteRepository, Base(NamedSpriteRepository))
REFLECT(CurrencyCountBackgroundSpriteRepository, Base(NamedSpriteRepository))
REFLECT(FontMaterial, name, numbers)
REFLECT(FontConfig, name, fontAsset, fontMaterials)
REFLECT(FontRepository, FontConfigs)

Sprite NamedSpriteRepository::GetSpriteByName(std::string_view name) const {
    // An entry that is found but has an empty sprite gives that empty sprite without a warning.
    if (const SpriteConfig* found = EntryNamed(spriteConfigs, name)) return found->sprite;
    const std::string problem =
        spriteConfigs.empty() ? "Sprite list is null." : Format("Sprite with name '{}' not found.", name);
    // The type is asked of the object itself, so a ButtonSpriteRepository warns under its own name
    // and not under that of the base.
    Log::Warning("{}: {}", TypeOf(*this).Name(), problem);
    return {};
}

std::vector<std::string> NamedSpriteRepository::GetSpriteNames() const {
    return NamesOfEntries(spriteConfigs, "Null SpriteConfig", "No Sprites Available");
}

const FontConfig* FontRepository::GetFontConfigByName(std::string_view name) const {
    return EntryNamed(FontConfigs, name);
}

const TextStyle* FontRepository::GetFontAssetByName(std::string_view name) const {
    if (const FontConfig* font = GetFontConfigByName(name)) return font->fontAsset;
    Log::Warning("FontRepository: {}",
                 FontConfigs.empty() ? "Font list is null." : Format("Font Asset with name '{}' not found.", name));
    return nullptr;
}

std::optional<Material> FontRepository::GetFontMaterial(std::string_view fontName,
                                                        std::string_view materialName) const {
    const FontConfig* font = GetFontConfigByName(fontName);
    // An unknown font or one without materials gives nothing silently; only a name missing from a
    // filled list is worth the warning below.
    if (!font || font->fontMaterials.empty()) return std::nullopt;
    if (const FontMaterial* material = EntryNamed(font->fontMaterials, materialName))
        return Material{material->numbers};
    Log::Warning("FontRepository: Material '{}' not found for font '{}'.", materialName, fontName);
    return std::nullopt;
}

std::vector<std::string> FontRepository::GetFontNames() const {
    return NamesOfEntries(FontConfigs, "Null FontConfig", "No Fonts Available");
}

std::vector<std::string> FontRepository::GetMaterialNamesForFont(std::string_view fontName) const {
    const FontConfig* font = GetFontConfigByName(fontName);
    // The conditional makes a temporary vector in both cases. It lives until the names, which are
    // strings of their own, have been gathered.
    return NamesOfEntries(font ? font->fontMaterials : std::vector<FontMaterial>(), "Null Material",
                          "No Materials Available");
}

}  // namespace dezaz::devtools
