#include "classic/ui/ArtThemes.h"

#include "engine/base/Log.h"
#include "engine/graphics/Screen.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::classic {
namespace {

void ShowChosenArt(SceneObject& newArt, SceneObject& oldArt) {
    const bool isNew = ChosenArtTheme() == data::GamePlayTheme::New;
    newArt.SetActive(isNew);
    oldArt.SetActive(!isNew);
}

}  // namespace

REFLECT(GamePlayThemeActivator, Base(Component), shouldBeActiveAtTheme)
REFLECT(SelectEnvirementTheme, Base(Component), newThemeSpine, oldThemeSpine)
REFLECT(SelectTableTheme, Base(Component), newTable, oldTable)

data::GamePlayTheme ChosenArtTheme() {
    try {
        const auto& service = foundation::ServiceLocator::Find<data::GamePlayThemeSelectionService>();
        return service.ShouldShowNewArtThemeForGamePlay() ? data::GamePlayTheme::New : data::GamePlayTheme::Old;
    } catch (const std::exception& error) {
        Log::Warning("there was exception on trying to change art theme: {0}", error.what());
        return data::GamePlayTheme::Old;
    }
}

void SelectEnvirementTheme::OnCreated() {
    ShowChosenArt(*newThemeSpine, *oldThemeSpine);
    OnRectChanged();
}

void SelectEnvirementTheme::OnRectChanged() {
    const Vec2 size = GetTransform().Size();
    const float scale = std::max(size.x / Screen::designSize.x, size.y / Screen::designSize.y);
    for (const Ref<SceneObject>& surroundings : {newThemeSpine, oldThemeSpine}) {
        if (surroundings) surroundings->GetTransform().SetScale(scale);
    }
}

void SelectTableTheme::OnCreated() {
    ShowChosenArt(*newTable, *oldTable);
}

}  // namespace dezaz::classic
