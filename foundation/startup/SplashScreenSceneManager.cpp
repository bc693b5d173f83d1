#include "data/analytics/PersistentCacheDataCollector.h"
#include "data/assets/resolution/AssetManagerService.h"
#include "data/services/loading/LoadingBar.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "engine/base/Log.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/Screen.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/startup/GameStartupEvents.h"

namespace dezaz::foundation {

// Stands while the start-up runs, and moves on to the main menu when everything is loaded.
class SplashScreenSceneManager final : public Component, public EventListener {
public:
    void OnEvent(const GameEvent& event, Object*) override {
        constexpr float secondsToMainMenu = 0.5f, secondsToFillBar = 0.4f;
        if (!event.Is<GameIsLoadedAndReady>() || std::exchange(gameIsLoaded, true)) return;
        if (auto* bar = ServiceLocator::TryFind<data::LoadingBar>()) bar->CatchUp(secondsToFillBar);
        // The first look at an avatar reads all their records, which would lengthen the menu's first frame.
        RunAfter(0, [] { data::LocalAssets().GetAssetOfType<data::AvatarAsset>("Default"); });
        RunAfter(secondsToMainMenu, GoToMainMenu);
    }

    Ref<Label> versionText;
    Ref<SceneObject> background;

private:
    void OnStart() override {
        Events().Register(this);
        Events().Propagate(SplashScreenLoaded_GameStartupEvent(), this);
        Events().Propagate(micro_events::SplashLoadingFunnel(), this);
        versionText->SetText(ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetApplicationVersion());
        FitBackground();
    }

    // The artwork is drawn for a phone, and grows with the width of other screens.
    void FitBackground() const {
        constexpr float phoneAspect = 0.5625f, tabletAspect = 0.75f, tabletScale = 1.35f;
        const float ratio = 1 + (tabletScale - 1) * (Screen::Aspect() - phoneAspect) / (tabletAspect - phoneAspect);
        Log::Info("{} {}", Screen::Size().x, Screen::Size().y);
        Log::Info("{}", ratio);
        background->GetTransform().SetScale(std::max(ratio, 1.f));
    }

    static void GoToMainMenu() {
        data::PersistentCacheDataCollector::RecordFirstOpening(
            [] { Events().Propagate(micro_events::FirstAppOpenHappened(), nullptr); });
        SceneController().RequestToChangeSceneToMeta(false);
    }

    bool gameIsLoaded = false;
};

REFLECT(SplashScreenSceneManager, versionText, background)

}  // namespace dezaz::foundation
