/*
 * Lets a match scene run alone, without a real server or the usual start. A launch step calls
 * Install when the match scene is the first one; other code can call InstallFor with its own
 * scene. Either way the mocks are registered, the root is made on top of them, and then fields,
 * switches, shop, wallet and items are filled. The order of these steps matters, as the later ones
 * use what the earlier ones set up.
 */
#include "devtools/feature_mocks/FeatureMockerInitializer.h"

#include "data/store/DataFields.h"
#include "data/store/RecordFields.h"
#include "data/store/ScratchStorage.h"
#include "data/user/tags/ClanActivationService.h"
#include "devtools/feature_mocks/MockedDataManagerService.h"
#include "devtools/feature_mocks/MockedGameServerConnectionService.h"
#include "devtools/feature_mocks/MockedMatchItemFeature.h"
#include "devtools/feature_mocks/MockedRequesters.h"
#include "devtools/feature_mocks/MockedServerConnection.h"
#include "devtools/feature_mocks/MockedWalletFeature.h"
#include "devtools/ingame/DevOptionInitializer.h"
#include "engine/base/Log.h"
#include "engine/host/Launch.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"
#include "match/scene/MatchFeatureSwitches.h"
#include "shop/feature/ShopFeatureSwitches.h"

namespace dezaz::devtools {
namespace {

using foundation::ServiceLocator;

// Three packages of coins, for gems.
void StockTheShop() {
    const auto currency = [](int id, const char* name) {
        return JsonNode{{"id", id}, {"type", 0}, {"name", name}, {"monetary_type", "in_app"}};
    };
    data::InGameShopPackageDto stock{.Status = "ENABLED"};
    // Size 1 is 500 coins for 20 gems, size 2 is 1000 for 40, and size 3 is 1500 for 60.
    for (int size = 1; size <= 3; ++size) {
        JsonNode items = JsonNode::Array();
        items.Add({{"amount", 500 * size}, {"display_amount", 500 * size}, {"currency", currency(1, "coin")}});
        stock.ShopPackages.push_back({{"id", size},
                                      {"type", 0},
                                      {"priority", size},
                                      {"price", 20 * size},
                                      {"display_price", 20 * size},
                                      {"price_unit", currency(2, "gem")},
                                      {"items", items}});
    }
    // Stored as the cached response, in the place where a server's answer would be kept.
    data::Field<data::InGameShopPerGameplayCachedResponseData>().SetValue(stock);
}

// What the common configuration would have done.
void SwitchMatchFeaturesOn() {
    // Find needs these services to be registered, so this runs only after the root has been made.
    ServiceLocator::Find<data::ClanActivationService>().SetClanActivationState(true);
    ServiceLocator::Find<match::NotebookActivationService>().SetFeatureActivationState(true);
    ServiceLocator::Find<match::PingingActivationService>().SetFeatureActivationState(true);
    ServiceLocator::Find<match::ButtomActionPanelActivationService>().SetFeatureActivationState(true);
    ServiceLocator::Find<shop::InGameShopActivationService>().SetFeatureActivationState(true);
}

// The menu is of no use without an account, so whoever leaves for it is led back.
void ReturnFromTheMenuTo(const std::string& homeScene) {
    // The handler outlives this call, so it holds its own copy of the scene's name.
    Scene::Loaded().Connect([homeScene](const std::string& name) {
        if (name == "Meta") Scene::Load(homeScene);
    });
}

// Runs at each launch but acts only if the match scene is opened first; a normal start keeps its
// real services.
void MockTheMatchOpenedAlone(Launch& launch) {
    if (launch.firstScene == match::ServerAuthoritativeGameInitializer::sceneName) FeatureMockerInitializer::Install();
}

// After the step that chooses the backend, which the root reads.
const LaunchStep featureMockerStep(LaunchPhase::BeforeFirstScene, MockTheMatchOpenedAlone, 100);

}  // namespace

void FeatureMockerInitializer::Install() {
    InstallFor(match::ServerAuthoritativeGameInitializer::sceneName);
}

// Sets everything up once. homeScene is where a player who leaves for the menu is brought back to.
void FeatureMockerInitializer::InstallFor(const std::string& homeScene) {
    // With services already there, from a real root or an earlier call, nothing is changed; the
    // homeScene of a second call is ignored too.
    if (ServiceLocator::IsInited()) return;
    // Comes before the services and the root, so that the sample values written below don't end up
    // in the real store.
    data::UseScratchStorage();
    // The first service of a kind is the one that is found, so the mocks go before the root's own.
    ServiceLocator::Init();
    ServiceLocator::Register(std::make_shared<MockedGameServerConnectionService>());
    ServiceLocator::Register(std::make_shared<MockedMatchItemFeature>());
    ServiceLocator::Register(std::make_shared<MockedServerConnection>());
    RegisterMockedRequesters();
    // Has to follow the registrations above: a service that the root registers for a kind already
    // mocked comes second and is not found.
    Instantiate(Template::Find("ApplicationRoot"));

    // From here on the sample data is filled in, on top of whatever the root has set up by itself.
    MockedDataManagerService::FillFields();
    SwitchMatchFeaturesOn();
    StockTheShop();
    MockedWalletFeature::Initialize(1000);
    // The text is split at the spaces into eleven item names.
    MockedMatchItemFeature::Initialize(Split("bomb egg heart butter soda tomato kiss shake boxing slipper axe", " "),
                                       500);
    ReturnFromTheMenuTo(homeScene);
    DevOptionInitializer::AddToEveryMatch();
}

}  // namespace dezaz::devtools
