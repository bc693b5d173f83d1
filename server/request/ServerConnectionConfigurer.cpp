/*
 * Gives the transport its address and connection prefab, and copies the address to a data field.
 * An overriding address, when set, wins over the asset's own.
 */
#include "server/request/ServerConnectionConfigurer.h"

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::server {

REFLECT(ServerConnectionConfigurer, Base(foundation::ScriptableConfiguration), url, conPrefab)

namespace {

// Kept in Global and not in the asset, because the static functions have no asset at hand.
struct ConfiguredUrls {
    std::string overriding;
    std::string last;
};

}  // namespace

void ServerConnectionConfigurer::Configure(UnityServerConnectionManager& manager) const {
    Global<ConfiguredUrls>().last = UrlInForce();
    manager.SetConnectionPrefab(conPrefab);
    manager.SetUrl(UrlInForce());
    TrySyncServerUrlDataField();
}

void ServerConnectionConfigurer::TrySyncServerUrlDataField() const {
    // The field is secondary here: when it cannot be set, the manager is already configured, and
    // TrySyncServerUrlDataField can be called again later.
    try {
        data::Field<data::ServerUrlField>().SetValue(UrlInForce());
    } catch (const Error& reason) {
        Log::Warning("[ServerConnectionConfigurer] DataManager is not ready yet. ServerUrlField was not synced: {}",
                     reason.what());
    }
}

// Takes effect at the next Configure or sync; an address already given to a manager is not
// changed. An empty text lifts the override.
void ServerConnectionConfigurer::OverrideUrl(std::string url) {
    Global<ConfiguredUrls>().overriding = std::move(url);
}

const std::string& ServerConnectionConfigurer::LastConfiguredUrl() {
    return Global<ConfiguredUrls>().last;
}

const std::string& ServerConnectionConfigurer::UrlInForce() const {
    const std::string& overriding = Global<ConfiguredUrls>().overriding;
    return overriding.empty() ? url : overriding;
}

}  // namespace dezaz::server
