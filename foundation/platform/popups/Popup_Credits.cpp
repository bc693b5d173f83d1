/*
 * Fills the credits popup with two texts: the people, from the config, and the licences, from the
 * CREDITS file in the assets. The licence text is reflowed first, so that lines broken for a
 * terminal can wrap to the label's width.
 */
#include "foundation/platform/popups/Popup_Credits.h"

#include "engine/base/Files.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/UiSound.h"

namespace dezaz::foundation {
namespace {

// The file is set for a terminal: underlined headings, and lines broken near the 80th column.
std::string ReflowLicences(std::string_view file) {
    constexpr size_t brokenLineLength = 60;
    const std::vector<std::string> lines = Split(file, "\n");
    std::string text;
    // Stops one short, because each line is judged together with the next; the last is added as it
    // stands after the loop.
    for (size_t index = 0; index + 1 < lines.size(); ++index) {
        const std::string &line = lines[index], &next = lines[index + 1];
        // Underlines are dropped; a heading above === was already coloured when its own line was
        // handled.
        if (line.starts_with("===") || line.starts_with("---")) continue;
        // A line over 60 characters is taken as broken by width and joined to the next with a
        // space, unless it ends in a bracket or a blank line follows. So a 75-character line runs
        // on, while a 40-character one keeps its break.
        const bool goesOn = line.size() > brokenLineLength && !line.ends_with(')') && !IsBlank(next);
        if (next.starts_with("===")) {
            text += Format("<color=#FFD34E><b>{}</b></color>", line);
        } else {
            // A leading "# " is cut off and the rest set in bold.
            text += line.starts_with("# ") ? Format("<b>{}</b>", line.substr(2)) : line;
        }
        text += goesOn ? " " : "\n";
    }
    return text + lines.back();
}

}  // namespace

REFLECT(CreditsData, title, participants)
REFLECT(CreditsConfig, aboutData)
REFLECT(Popup_Credits, Base(BasePopup), Required(creditsConfig), detailText, licencesText, Operation(ClosePopup))

Popup_Credits* Popup_Credits::Setup() {
    PlayUiSound(data::SoundType::OpenPopup);
    std::string text;
    for (const auto& [title, participants] : creditsConfig->aboutData) {
        text += "<color=green>" + title + " </color> \n";
        for (const std::string& participant : participants) text += participant + "\n";
        text += "\n\n";
    }
    detailText->SetText(text);
    // If the file cannot be read, an empty text is reflowed in its place.
    licencesText->SetText(ReflowLicences(ReadFile(AssetsFolder() + "/CREDITS").value_or("")));
    return this;
}

}  // namespace dezaz::foundation
