#pragma once

#include "foundation/app/ConfigurationManager.h"
#include "server/request/UnityServerConnectionManager.h"

namespace dezaz::server {

// The configuration asset of the transport.
class ServerConnectionConfigurer final : public foundation::Configurer<UnityServerConnectionManager> {
public:
    void Configure(UnityServerConnectionManager& manager) const override;
    void TrySyncServerUrlDataField() const;

    // Takes the place of the asset's address until the Engine ends: for the command line and for stand-ins.
    static void OverrideUrl(std::string url);
    // Empty until a transport has been configured.
    static const std::string& LastConfiguredUrl();

    std::string url;
    UnityServerConnection conPrefab;

private:
    const std::string& UrlInForce() const;
};

}  // namespace dezaz::server
