/*
 * Fetches the common configuration and prepares the sponsors' content for later use. Flags and
 * addresses go to the device's preferences, where ADPresenter and SoundAdPresenter look for them,
 * and the pictures go to the image cache. The table for the game screen is handed to
 * GameScreenAdService and isn't stored here.
 */
#include "meta/sponsors/SponsoredContent.h"

#include "data/assets/images/ImageLoadManager.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/device/KeyValueStore.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::meta {

PLAIN_INSTALLER(GameScreenAdService_ServiceInstaller, GameScreenAdService)

namespace {

// All four advertisements are entries of the one document, so one request serves them.
struct GetSponsoredContentRequest final : server::GeneralPurposeMainServerRequest<JsonNode> {
    GetSponsoredContentRequest() : GeneralPurposeMainServerRequest(Get("/api/common/configuration/")) {}
};

// Returns the address.
std::string RememberAd(const JsonNode& entry, const char* activeKey, const char* urlMember, const char* urlKey) {
    // Written for inactive entries too, so that an advertisement switched off on the server gets a
    // 0 and is no longer shown. An entry missing from the reply leaves its old settings in place.
    const std::string url = server::GetString(entry["config"], urlMember);
    Device::Preferences().SetInt(activeKey, server::GetBoolean(entry, "is_active"));
    Device::Preferences().SetString(urlKey, url);
    return url;
}

void CacheAdImage(const std::string& url) {
    // Only the caching is wanted, so the callback ignores the texture. ADPresenter later reads the
    // file by the same address.
    if (!url.empty()) foundation::ServiceLocator::Find<data::ImageLoadManager>().SetImage(url, [](const Texture&) {});
}

void StoreSponsoredContent(const JsonNode& reply) {
    for (const JsonNode& entry : reply[0]["json_config"].Items()) {
        const std::string& name = entry["name"].AsString();
        // The names are compared letter for letter, so their spelling and capitals must stay as
        // the server sends them.
        if (name == "advertiesement_splash_screen") {
            // Kept as text; ADPresenter turns it into a number and has a default for text that is
            // none.
            Device::Preferences().SetString("ImagePlace", server::GetString(entry["config"], "ad_image_place"));
            CacheAdImage(RememberAd(entry, "IsSplashScreenADActive", "ad_image_url", "ImageUrl"));
        } else if (name == "advertiesement_Loading_screen") {
            CacheAdImage(RememberAd(entry, "IsLoadingScreenADActive", "ad_image_url", "ImageLoadingUrl"));
        } else if (name == "advertiesement_sound") {
            // Only the address is kept, as SoundAdPresenter downloads the sound itself.
            RememberAd(entry, "IsSoundADActive", "ad_sound_url", "SoundUrl");
        }
    }
    // Without a table in the reply the service keeps the one it has.
    if (const auto table = GameScreenAdDTO::FindIn(reply))
        foundation::ServiceLocator::Find<GameScreenAdService>().GameScreenAdDto = table;
}

}  // namespace

void PrefetchSponsoredContent(Object* sender) {
    using namespace foundation;
    // The three events go out before the request and don't depend on its answer.
    Events().Propagate(micro_events::SplashScreenADShown(), sender);
    Events().Propagate(micro_events::LoadingScreenADShown(), sender);
    Events().Propagate(micro_events::GameScreenADShown(), sender);
    // A failure is only logged, so the settings and pictures of the last successful fetch stay in
    // use.
    std::make_shared<GetSponsoredContentRequest>()->SendRequest(
        StoreSponsoredContent, [](const std::string&) { Log::Error("Couldn't get sponsored ad data"); });
}

}  // namespace dezaz::meta
