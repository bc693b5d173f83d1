/*
 * Turns an application's or developer's identifier into the link its store understands, and opens
 * it. Links meant for a store's own app go out as intents that name its package; the others go
 * through OpenUrl. The hosts for Google Play and the App Store come from StoreLinksConfig, which
 * is loaded at each use, so a build without it fails only when one of them is needed.
 */
#include "foundation/platform/Stores.h"

#include "data/store/ApplicationMetaDataContainer.h"
#include "engine/base/Error.h"
#include "engine/device/Device.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"

namespace dezaz::foundation {
namespace {

constexpr const char* cafeBazaarPackage = "com.farsitel.bazaar";
constexpr const char* myketPackage = "ir.mservices.market";
constexpr const char* googlePlayPackage = "com.android.vending";

StoreLinksConfig StoreLinks() {
    // Fails here rather than let a link be built without a host.
    const auto links = Resources::Load<StoreLinksConfig>("StoreLinksConfig");
    Expect(links, "The build has no StoreLinksConfig");
    return *links;
}

void ViewInStoreApp(const char* package, std::string link) {
    Device::Launcher().StartIntent({Intent::Verb::View, std::move(link), package});
}

}  // namespace

// The game's id is not marked as required, since only AppStoreFunctionalityManager reads it.
REFLECT(StoreLinksConfig, Required(googlePlayHost), Required(appStoreHost), appStoreGameId)

std::unique_ptr<StoreFunctionalityManager> CreateStoreOfMarket(data::MarketType market) {
    switch (market) {
        case data::MarketType::Bazaar: return std::make_unique<CafeBazaarFunctionalityManager>("");
        case data::MarketType::MYKET: return std::make_unique<MyketFunctionalityManager>("");
        case data::MarketType::Hillapay: return std::make_unique<GooglePlayFunctionalityManager>("");
        // Callers must check for null: each market not named above ends here. No case makes an
        // AppStoreFunctionalityManager.
        default: return nullptr;
    }
}

// The game starts out known by its package name, so requests without an argument are about this
// build.
BasicStoreFunctionalityManager::BasicStoreFunctionalityManager(std::string developerId)
    : gameURL(data::ApplicationMetaDataContainer::GetPackageName()), developerId(std::move(developerId)) {}

void CafeBazaarFunctionalityManager::InternalRequestRatingFor(const std::string& url) {
    Device::Launcher().StartIntent({Intent::Verb::Edit, "bazaar://details?id=" + url, cafeBazaarPackage});
}

void CafeBazaarFunctionalityManager::InternalRequestVisitPageFor(const std::string& url) {
    ViewInStoreApp(cafeBazaarPackage, "bazaar://details?id=" + url);
}

void CafeBazaarFunctionalityManager::InternalRequestVisitDeveloperPage(const std::string& devId) {
    ViewInStoreApp(cafeBazaarPackage, "bazaar://collection?slug=by_author&aid=" + devId);
}

void MyketFunctionalityManager::InternalRequestRatingFor(const std::string& url) {
    // Here the link and not the verb tells a rating from a visit: "comment" against "details".
    ViewInStoreApp(myketPackage, "myket://comment?id=" + url);
}

void MyketFunctionalityManager::InternalRequestVisitPageFor(const std::string& url) {
    ViewInStoreApp(myketPackage, "myket://details?id=" + url);
}

void MyketFunctionalityManager::InternalRequestVisitDeveloperPage(const std::string& devId) {
    ViewInStoreApp(myketPackage, "myket://developer/" + devId);
}

void GooglePlayFunctionalityManager::InternalRequestRatingFor(const std::string& url) {
    // There is no separate link for a rating, so the player lands on the application's page.
    InternalRequestVisitPageFor(url);
}

void GooglePlayFunctionalityManager::InternalRequestVisitPageFor(const std::string& url) {
    ViewInStoreApp(googlePlayPackage, Format("https://{}/store/apps/details?id={}", StoreLinks().googlePlayHost, url));
}

void GooglePlayFunctionalityManager::InternalRequestVisitDeveloperPage(const std::string& devId) {
    // Names no package, unlike the link to an application's page.
    Device::Launcher().OpenUrl(Format("https://{}/store/apps/dev?id={}", StoreLinks().googlePlayHost, devId));
}

AppStoreFunctionalityManager::AppStoreFunctionalityManager(std::string developerId)
    : BasicStoreFunctionalityManager(std::move(developerId)) {
    // The App Store knows the game by an id of its own, so the package name set by the base class
    // is replaced. Without a StoreLinksConfig the constructor throws.
    SetGameURL(StoreLinks().appStoreGameId);
}

std::string AppStoreFunctionalityManager::StoreBaseURL() const {
    // Ends in "id" so that a number can follow directly: 123 makes "/app/id123".
    return Format("https://{}/app/id", StoreLinks().appStoreHost);
}

std::string AppStoreFunctionalityManager::LastAvailableApplicationVersion() const {
    Fail("Asking the App Store for its last version is not implemented");
}

void AppStoreFunctionalityManager::InternalRequestRatingFor(const std::string& url) {
    InternalRequestVisitPageFor(url);
}

void AppStoreFunctionalityManager::InternalRequestVisitPageFor(const std::string& url) {
    // The itms-apps scheme leads straight to the App Store's app, where https would go by way of
    // the browser.
    Device::Launcher().OpenUrl(Format("itms-apps://{}/app/id{}", StoreLinks().appStoreHost, url));
}

void AppStoreFunctionalityManager::InternalRequestVisitDeveloperPage(const std::string& devId) {
    Device::Launcher().OpenUrl(Format("https://{}/us/developer/id{}", StoreLinks().appStoreHost, devId));
}

}  // namespace dezaz::foundation
