#include "foundation/app/ApplicationManager.h"

#include "data/store/DataFields.h"
#include "data/user/services/FormerAccount.h"
#include "data/user/services/UserServices.h"
#include "data/user/xp/PlayerXpService.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/graphics/Canvas.h"
#include "engine/loop/Application.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Instantiate.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/BasicEventManager.h"
#include "foundation/app/ClientWiring.h"
#include "foundation/app/DevelopmentConsoleHook.h"
#include "foundation/app/FeaturesConfigurer.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/app/LayerManagers.h"
#include "foundation/app/LayerTables.h"
#include "foundation/app/LeftAccount.h"
#include "foundation/startup/links/DeepLinkManager.h"
#include "foundation/ui/toast/ToastsParent.h"

namespace dezaz::foundation {
namespace {

struct LiveRoot : Ref<ApplicationManager> {};

// Those fields keep their values, in memory only.
template <class... Fields>
void ForgetAllDataBut() {
    const std::tuple kept{data::Field<Fields>().value...};
    ServiceLocator::Find<data::DataManager>().ForgetAllData();
    std::tie(data::Field<Fields>().value...) = kept;
}

}  // namespace

REFLECT(FeaturesConfigurer, Required(layerManagersConfigs), Required(gameplayPortClassName),
        Required(configurationMaster))
REFLECT(PopupsCanvasHolderObject, id)
REFLECT(ApplicationManager, FullName("Manager.ApplicationManager"), Required(featuresConfigurer),
        configurationManagerObject, sceneController, deepLinkManager, toastsParent)

void ApplicationManager::OnCreated() {
    Log::SetEnabled(false);
    Ref<ApplicationManager>& instance = Global<LiveRoot>();
    if (instance) {
        // Inactive at once, so that the rest of this root never wakes.
        SetActive(false);
        return DestroyGameObject();
    }
    instance = this;
    GetObject().KeepAcrossScenes();
    Scene::Loaded().Connect(this, [this](const std::string&) { OnSceneLoaded(); });
    try {
        SetUp();
    } catch (const std::exception& failure) {
        // Half a client is of no use, and with the log off nobody would learn why.
        Log::SetEnabled(true);
        Application::Quit();
        Fail("The client could not be set up: {}", failure.what());
    }
}

void ApplicationManager::SetUp() {
    Flags().IsGameSetupAndReady = false;
    ServiceLocator::Init();
    SetupBaseManagers();
    Events().Register(this);
    SetupFeatureLayers();
    SetupGameSpecificMetaGameplayPort();
    InitDevConsole();
    SendEventOfAboutSetupCompletion();
    sceneController->Init();
    toastsParent->Init();
    ClientWiring::OnRootReady(*this);
}

void ApplicationManager::SetupBaseManagers() {
    ServiceLocator::Register(this);
    ServiceLocator::Register(std::make_shared<BasicEventManager>());
    configurationManagerObject->Init(*featuresConfigurer->configurationMaster);
    ServiceLocator::Register(configurationManagerObject.Get());
    BaseLayerManager::Install(layer_tables::serverConnections);
}

void ApplicationManager::SetupFeatureLayers() {
    const auto& configs = featuresConfigurer->layerManagersConfigs;
    Expect(configs.size() >= 2, "layerManagersConfigs must name the core layer's asset and layer one's");
    const auto instantiator = [this](const Template& stored) { InstantiatePrefab(stored); };
    ServiceLocator::Register(std::make_shared<CoreLayerManager>(*configs[0], instantiator));
    ServiceLocator::Register(std::make_shared<GlobalManager>());
    ServiceLocator::Register(std::make_shared<LayerOneManager>(*configs[1], instantiator));
    ServiceLocator::Register(std::make_shared<LayerTwoManager>(*featuresConfigurer->configurationMaster));
    ServiceLocator::Register(std::make_shared<LayerThreeManager>());
}

void ApplicationManager::SetupGameSpecificMetaGameplayPort() const {
    const std::string& name = featuresConfigurer->gameplayPortClassName;
    const TypeInfo* type = FindType(name);
    const std::shared_ptr<Object> port = type ? type->Create() : nullptr;
    Expect(port, "gameplayPortClassName \"{}\" names no class that can be created", name);
    ServiceLocator::Register(port);
}

void ApplicationManager::InitDevConsole() {
    // A release has no such template.
    const Template console = Template::Find("DevelopmentConsole");
    if (console && !devConsoleInitializer) devConsoleInitializer = Instantiate<DevelopmentConsoleHook>(console, this);
    if (devConsoleInitializer) devConsoleInitializer->Init();
}

void ApplicationManager::SendEventOfAboutSetupCompletion() {
    Flags().IsGameSetupAndReady = true;
    Events().Propagate(GameFeaturesSetupSuccess(), this);
}

void ApplicationManager::OnSceneLoaded() {
    // The notice of the next load would come too late: by then that scene's objects may have taken a turn of their own.
    if (auto* holder = Scene::Find<PopupsCanvasHolderObject>())
        holder->Destroyed.Connect(this, [this] { LeaveScene(); });
    ContinueOn(FindCanvas());
}

// Never the scene's first canvas, which is that of the toasts and would carry popups into the next scene.
Canvas* ApplicationManager::FindCanvas() const {
    const auto* holder = Scene::Find<PopupsCanvasHolderObject>();
    return holder ? holder->GetObject().GetComponent<Canvas>() : nullptr;
}

void ApplicationManager::InstantiatePrefab(const Template& stored) {
    Instantiate(stored, this);
}

std::string ApplicationManager::GenerateDeepLinkUrl(DeepLinkType type, DeepLinkParameters linkParams) const {
    return deepLinkManager->GenerateDeepLinkUrl(type, std::move(linkParams));
}

void ApplicationManager::WipeAllDataAndRestartTheGame() {
    // Out of memory too, or a later change would write the old account back.
    // The sign-up scene needs the device's id and some of the server's configuration, which only a start reads.
    ForgetAllDataBut<data::DeviceID, data::IsGuestModeAvailable, data::CreateGuestAccountMessage,
                     data::ServerActiveAvatars, data::IsEmailActiveForNewLogin>();
    ServiceLocator::Find<data::UserModelInitializerService>().Initialize(nullptr);
    ServiceLocator::Find<data::IPlayerXpService>().ForgetPlayerXpData();
    data::AnnounceAccountChange();
    ClearPopupQueue();
    Device::Preferences().DeleteAll();
    Device::ProtectedStorage().DeleteAll();
    Device::Preferences().SetInt(leftAccountKey, 1);
    sceneController->RequestToChangeSceneToSignupSigninFlow();
}

}  // namespace dezaz::foundation
