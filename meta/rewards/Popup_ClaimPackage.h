#pragma once

#include "engine/json/JsonNode.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz::meta {

// In a build without its template the packages stay on the server, unclaimed.
class Popup_ClaimPackage : public foundation::BasePopup {
public:
    virtual void Setup(std::vector<JsonNode> packages) = 0;
};

}  // namespace dezaz::meta
