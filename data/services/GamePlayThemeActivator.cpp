/*
 * Asks the selection service which art to show and turns its answer into a GamePlayTheme.
 * GamePlayThemeActivator compares that with its own theme when it is created, so a later choice
 * does not by itself switch existing objects.
 */
#include "data/services/GamePlayThemeActivator.h"

#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {

REFLECT(GamePlayThemeActivator, Base(Component), shouldBeActiveAtTheme)

GamePlayTheme ChosenArtTheme() {
    try {
        const auto& service = foundation::ServiceLocator::Find<GamePlayThemeSelectionService>();
        return service.ShouldShowNewArtThemeForGamePlay() ? GamePlayTheme::New : GamePlayTheme::Old;
    } catch (const std::exception& error) {
        Log::Warning("there was exception on trying to change art theme: {0}", error.what());
        return GamePlayTheme::Old;
    }
}

}  // namespace dezaz::data
