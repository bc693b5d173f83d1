/*
 * Reads the named colours, skins and text styles and hands out entries of maps that live until the
 * program ends. Each section is loaded on its first use into a function-local static, parsing the
 * file for itself, so a mistake in one section shows only when that section is first needed. The
 * colours are also offered to the reflection code as named values.
 */
#include "engine/graphics/Theme.h"

#include <map>

#include "engine/base/Files.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(Skin, radius, top, bottom, lip, lipColor, border, borderColor, rim, gloss, shadowBlur, shadowDrop, shadowColor)
REFLECT(TextStyle, font, boldFont, size, lineHeight, color, bottomTint, outline, outlineColor, shadowDrop, shadowColor)

namespace {

// The transparent comparison lets a string_view be looked up without building a string.
template <class T>
using ThemeSection = std::map<std::string, T, std::less<>>;

template <class T>
Result<const T*> FindInSection(const ThemeSection<T>& section, std::string_view name) {
    if (const auto found = section.find(name); found != section.end()) return &found->second;
    std::string known;
    for (const auto& entry : section) known += " " + entry.first;
    return Failure{Format("the theme has no \"{}\"; it has{}", name, known)};
}

// An entry may name an earlier one as its "base" and give only what differs.
template <class T>
ThemeSection<T> ReadThemeSection(std::string_view sectionName) {
    const Result<JsonNode> file = JsonNode::Parse(ReadFile(AssetsFolder() + "/resources/Theme.json").value_or(""));
    Expect(file, "Theme.json: {}", file.Message());
    ThemeSection<T> section;
    for (const auto& [name, given] : (*file)[sectionName].Members()) {
        // Starts from a copy of the base, over which the given fields are then read: a base with
        // radius 20 and border 2 and an entry giving border 4 make radius 20, border 4. The
        // section holds only what has been read so far, so a base further down the file counts as
        // unknown.
        T value = given.Contains("base") ? **FindInSection(section, given["base"].AsString()) : T();
        for (const JsonNode::Member& member : given.Members()) {
            // Catches misspelled keys; "base" is let through because it is no field of the type.
            Expect(member.key == "base" || TypeOf<T>().FindField(member.key), "Theme.json: {} has no {}", name,
                   member.key);
        }
        const Result<> read = FromJsonInto(given, value);
        Expect(read, "Theme.json: {}: {}", name, read.Message());
        // Types without a name member skip this at compile time. It comes after the copy, so an
        // entry does not keep its base's name.
        if constexpr (requires { value.name; }) value.name = name;
        section[name] = std::move(value);
    }
    return section;
}

const ThemeSection<Color>& ThemeColors() {
    static const auto colors = ReadThemeSection<Color>("colors");
    return colors;
}

// The file is read when a name is first asked for, not when this object is constructed. An unknown
// name gives an empty optional here, whereas GetColor throws.
const ValueNames<Color> themeColorNames([](std::string_view name) -> std::optional<Color> {
    const auto found = ThemeColors().find(name);
    return found == ThemeColors().end() ? std::nullopt : std::optional(found->second);
});

}  // namespace

Color Theme::GetColor(std::string_view name) {
    return **FindInSection(ThemeColors(), name);
}

const Skin& Theme::GetSkin(std::string_view name) {
    return **FindSkin(name);
}

const TextStyle& Theme::GetTextStyle(std::string_view name) {
    return **FindTextStyle(name);
}

Result<const Skin*> Theme::FindSkin(std::string_view name) {
    static const auto skins = ReadThemeSection<Skin>("skins");
    return FindInSection(skins, name);
}

Result<const TextStyle*> Theme::FindTextStyle(std::string_view name) {
    static const auto styles = ReadThemeSection<TextStyle>("textStyles");
    return FindInSection(styles, name);
}

}  // namespace dezaz
