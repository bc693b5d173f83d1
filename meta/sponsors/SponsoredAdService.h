#pragma once

#include "data/services/cache/ServerDocuments.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

class SponsoredAdService final : public Object, public foundation::Service {
public:
    // Always from the server, never from the cached common configuration. It also sets the field SponsoredAdActive.
    Task<> Load();

    // The sponsor's icon and popup; null when there is no sponsor.
    JsonNode sponsoredAd;
};

}  // namespace dezaz::meta
