#pragma once

#include "engine/scene/Component.h"
#include "foundation/startup/links/DeepLink.h"

namespace dezaz::foundation {

// Makes the links that players share, and follows those that open the application. It lives under the root. Links carry
// payment keys, so only their section is ever logged.
class DeepLinkManager final : public Component {
public:
    // A web address on the backend, which leads on to the application.
    std::string GenerateDeepLinkUrl(DeepLinkType type, DeepLinkParameters linkParams) const;
    void OnDeepLinkActivated(const std::string& url);

private:
    void OnCreated() override;

    Routine TryToHandleDeepLink(DeepLink link, std::string url);
};

}  // namespace dezaz::foundation
