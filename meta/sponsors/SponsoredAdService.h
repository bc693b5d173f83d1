#pragma once

#include "data/services/cache/ServerDocuments.h"
#include "foundation/locator/Service.h"
#include "meta/sponsors/SponsoredAdDto.h"

namespace dezaz::meta {

class SponsoredAdService final : public Object, public foundation::Service {
public:
    // Always from the server, never from the cached common configuration. It also sets the field SponsoredAdActive.
    Task<> Load();

    // The sponsor's icon and popup; empty when there is no sponsor.
    SponsoredAdDto sponsoredAd;
};

}  // namespace dezaz::meta
