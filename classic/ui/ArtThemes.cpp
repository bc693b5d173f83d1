/*
 * Shows either the new or the old art and fits the surroundings to their object. The choice is
 * read in OnCreated alone, while a change of the rectangle only scales and shifts what is there.
 */
#include "classic/ui/ArtThemes.h"

#include "data/services/GamePlayThemeActivator.h"
#include "engine/graphics/Screen.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {
namespace {

// A tablet crops mostly the town's ground, so that sun and moon stay below the header.
constexpr float townSinking = 0.4f;

void ShowChosenArt(SceneObject& newArt, SceneObject& oldArt) {
    const bool isNew = data::ChosenArtTheme() == data::GamePlayTheme::New;
    newArt.SetActive(isNew);
    oldArt.SetActive(!isNew);
}

}  // namespace

REFLECT(SelectEnvirementTheme, Base(Component), newThemeSpine, oldThemeSpine)
REFLECT(SelectTableTheme, Base(Component), newTable, oldTable)

void SelectEnvirementTheme::OnCreated() {
    ShowChosenArt(*newThemeSpine, *oldThemeSpine);
    OnRectChanged();
}

void SelectEnvirementTheme::OnRectChanged() {
    const Vec2 size = GetTransform().Size();
    // The larger ratio covers both directions: with 1.2 across and 1.5 down, the scale is 1.5.
    const float scale = std::max(size.x / Screen::designSize.x, size.y / Screen::designSize.y);
    for (const Ref<SceneObject>& surroundings : {newThemeSpine, oldThemeSpine}) {
        if (surroundings) surroundings->GetTransform().SetScale(scale);
    }
    // Zero when the height decides the scale. With a design height of 1000, a scale of 1.5 and an
    // object 1200 high, 300 hang over and the new art sinks by 120.
    const float overhang = Screen::designSize.y * scale - size.y;
    if (newThemeSpine) newThemeSpine->GetTransform().SetAnchoredPosition({0, -overhang * townSinking});
}

void SelectTableTheme::OnCreated() {
    ShowChosenArt(*newTable, *oldTable);
}

}  // namespace dezaz::classic
