#pragma once

#include "foundation/app/EventManager.h"
#include "foundation/startup/links/DeepLink.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::foundation {

class ApplicationManagerSceneController;
class DeepLinkManager;
class DevelopmentConsoleHook;
class ToastsParent;
class UnityConfigurationManager;
struct FeaturesConfigurer;

// The root of the client: it builds every service when the first scene creates it, and then outlives all scenes as
// the manager of their popups. Each return to that scene brings a second root, which leaves without a trace.
class ApplicationManager final : public AbstractGameSpecificPopupAndStateManager, public Service, public EventListener {
public:
    ApplicationManagerSceneController& GetSceneController() const { return *sceneController; }
    ToastsParent* GetToastsParent() const { return toastsParent.Get(); }
    std::string GenerateDeepLinkUrl(DeepLinkType type, DeepLinkParameters linkParams) const;
    void WipeAllDataAndRestartTheGame();
    // The copy becomes a child of the root, and so survives scene changes.
    void InstantiatePrefab(const Template& stored);
    void InitDevConsole();
    void OnEvent(const GameEvent&, Object*) override {}

private:
    REFLECTED(ApplicationManager)

    void OnCreated() override;
    void OnSceneLoaded();
    Canvas* FindCanvas() const override;

    void SetUp();
    void SetupBaseManagers();
    void SetupFeatureLayers();
    void SetupGameSpecificMetaGameplayPort() const;
    void SendEventOfAboutSetupCompletion();

    std::shared_ptr<const FeaturesConfigurer> featuresConfigurer;
    Ref<UnityConfigurationManager> configurationManagerObject;
    Ref<DevelopmentConsoleHook> devConsoleInitializer;
    Ref<ApplicationManagerSceneController> sceneController;
    Ref<DeepLinkManager> deepLinkManager;
    Ref<ToastsParent> toastsParent;
};

// Marks, in each scene, the canvas on which popups are placed.
struct PopupsCanvasHolderObject final : Component {
    int id = 0;
    Signal<> Destroyed;

private:
    void OnDestroyed() override { Destroyed.Emit(); }
};

}  // namespace dezaz::foundation
