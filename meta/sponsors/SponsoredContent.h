#pragma once

#include "engine/base/Object.h"
#include "engine/json/JsonNode.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

struct GameScreenAdService final : Object, foundation::Service {
    // The sponsors' pictures for the match, as the common configuration lists them; null until it has.
    JsonNode GameScreenAdDto;
};

// Fetches the sponsors' content ahead of the screens that show it, which never download anything themselves.
void PrefetchSponsoredContent(Object* sender);

}  // namespace dezaz::meta
