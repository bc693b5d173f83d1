#pragma once

#include "engine/base/Object.h"
#include "foundation/locator/Service.h"
#include "meta/sponsors/api/GameScreenAd.h"

namespace dezaz::meta {

struct GameScreenAdService final : Object, foundation::Service {
    // Absent until the common configuration has listed them.
    std::optional<GameScreenAdDTO> GameScreenAdDto;
};

// Fetches the sponsors' content ahead of the screens that show it, which never download anything themselves.
void PrefetchSponsoredContent(Object* sender);

}  // namespace dezaz::meta
